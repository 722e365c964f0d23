/*
 * Flattens rooms, suits and styles into one run of entries, which the scroll view shows as lines.
 * Init builds them once; after that refreshList only redraws the rows in view. Show and Hide run
 * the shared pop-up animation, and RealHide switches the node off when the closing has ended.
 * `isLocation` lets many cells ask for the report of video offers while one is sent, and makes
 * Hide send its own report only after that one.
 */
#include "game/homescene/rooms/list/decorate_list_view.h"

#include <utility>

#include "engine/scene/node.h"
#include "engine/ui/list_view.h"
#include "game/homescene/rooms/list/decorate_title_cell.h"
#include "game/homescene/rooms/room_manager.h"
#include "game/homescene/rooms/rooms_manager.h"
#include "game/platform/reports/tga_event.h"

using Entry = DecorateListCellData;

void DecorateListView::Init() {
    if (std::exchange(Inited, true)) return;
    loadJson();
}

Entry& DecorateListView::AddEntry(Entry::Kind kind) {
    const auto entry = std::make_shared<Entry>();
    entry->type = kind;
    allDecorateCells.push_back(entry);
    return *entry;
}

void DecorateListView::loadJson() {
    allDecorateCells.clear();
    for (const Room& room : RoomManager::instance->rooms) {
        AddEntry(Entry::room).roomName = room.name;
        for (const auto& [suit, styles] : room.suitLockInfos) {
            AddEntry(Entry::title).name = DecorateTitleCell::TitleOf(room.name, suit);
            // The index starts at 0 again for each suit, so it tells a style's place within its
            // suit and not within the list.
            for (int index = 0; const StylePtr& style : styles) {
                Entry& entry = AddEntry(Entry::style);
                entry.iteminfo = style;
                entry.itemobj = RoomsMannager::Instance->PieceOf(*style);
                entry.dataGroupIndex = index++;
            }
        }
        // A joint links a room to the next one, and room3 closes the list.
        if (room.name != "room3") AddEntry(Entry::joint);
    }
    InitData();
}

void DecorateListView::InitData() {
    MakeLines(allDecorateCells, {{Entry::room, {"RoomLine"}},
                                 {Entry::title, {"TitleLine"}},
                                 {Entry::style, {"DecorateLine", 4, 4}},
                                 {Entry::joint, {"JointLine"}}});
    InitListView(static_cast<int>(lines.size()), collections);
}

void DecorateListView::Show() {
    // Asked before Open, which may already bring up rows; a list that has shown none yet has
    // nothing outdated to refresh.
    const bool wasOpenBefore = collections->FirstShown() >= 0;
    Open(*node, [this] { IsShowComplete = true; });
    if (wasOpenBefore) refreshList();  // the strip may have changed what its rows show
}

void DecorateListView::Hide() {
    if (std::exchange(isLocation, false)) TGAEvent::RewardADErrorCodeEvent("furlist", "505");
    Close([this] { RealHide(); });
    // An opening that was cut short can't set this to true afterwards, since Close has killed its
    // animation.
    IsShowComplete = false;
}

void DecorateListView::RealHide() { node->SetActive(false); }
void DecorateListView::refreshList() { collections->RefreshShown(); }

void DecorateListView::RewardLocationMD() {
    if (!std::exchange(isLocation, true)) TGAEvent::RewardADLocationEvent("furlist");
}

void DecorateListView::OnClickReward() {
    // Going off and on again runs OnEnable in the cells.
    node->SetActive(false);
    node->SetActive(true);
}
