/*
 * Builds the travel guide's list once and shows or hides it. Init starts a routine that waits a
 * frame, parses the guide table, keeps the rows of the shown type and hands them to InitData,
 * which makes the lines. Show may come before that has finished, and then leaves the list alone.
 */
#include "game/characters/travel/panels/travel_guide_view.h"

#include <utility>

#include "engine/draw/backdrop_blur.h"
#include "engine/scene/routine.h"
#include "engine/ui/list_view.h"
#include "game/characters/travel/panels/travel_guide_cell.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/json.h"
#include "game/core/widgets/drop_in.h"
#include "game/platform/reports/tga_event.h"
#include "game/startup/config/main_url.h"

static constexpr int guideRow = 1;  // rows of another type aren't shown

void TravelGuideView::Init() {
    if (!std::exchange(Inited, true)) LoadJson();
}

void TravelGuideView::LoadJson() { StartRoutine(LoadActivityData()); }

static ItemPtr ReadRow(const Json& row) {
    const auto data = std::make_shared<TravelGuideData>();
    data->id = IntIn(row, "id");
    data->imageName = TextIn(row, "imageName");
    data->name = TextIn(row, "name");
    data->type = guideRow;
    data->dataGroupIndex = 1;
    data->descrption1 = TextIn(row, "descrption1");
    data->descrption2 = TextIn(row, "descrption2");
    return data;
}

Routine TravelGuideView::LoadActivityData() {
    co_await NextFrame();
    const Json table = ParseJson(GlobalData::GetDictValue(MainURL().TRAVEL_GUIDE_URL));
    // A repeated LoadJson replaces the rows instead of doubling them.
    allTravelGuideCells.clear();
    // Anything but an array gives an empty list.
    if (table.is_array())
        for (const Json& row : table)
            if (IntIn(row, "type") == guideRow) allTravelGuideCells.push_back(ReadRow(row));
    InitData();
}

void TravelGuideView::InitData() {
    MakeLines(allTravelGuideCells, {{guideRow, {"TravelGuideLine"}}});
    InitListView(static_cast<int>(lines.size()), collections);
}

void TravelGuideView::refreshList() { collections->RefreshShown(); }

void TravelGuideView::Show() {
    DropIn::Enter(MoveParent, backdrop, 0.5f);
    node->SetActive(true);
    node->SetAsLastSibling();
    // Without lines there is no list built yet to refresh.
    if (!lines.empty()) refreshList();  // a trip may have opened a level since
    TGAEvent::CommonTrackEvent("travel_method");
}

void TravelGuideView::Hide() {
    // Switched off after the exit, which would otherwise not be seen.
    DropIn::Leave(MoveParent, [this] { node->SetActive(false); });
}
