/*
 * Shows the levels of one chapter, or all levels with questions, as rows of a list view. Both ways
 * remember the chapter, initialise the view on first use with a callback for its rows, set the row
 * count and let the list rise. The chapter way also sets the title, scrolls to the current level
 * and reports a video offer, kept in OnUnClickedReward until Reward505ErrorCodeMD uses it up. As
 * clickItem points at the caller's chapter, that object must outlive its use here.
 */
#include "game/home/chapters/content_list.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/ui/list_view.h"
#include "game/core/board/scene_path.h"
#include "game/core/seams/game_events.h"
#include "game/core/texts/localize.h"
#include "game/home/chapters/content_list_item_cell.h"
#include "game/home/chapters/content_stage_title.h"
#include "game/home/chapters/content_title.h"
#include "game/home/lists/list_reward_item.h"
#include "game/level/catalogue/level_table.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/platform/phone/native_app.h"
#include "game/platform/reports/tga_event.h"

static constexpr const char* videoPlace = "storyunlock";
static constexpr int perRow = 2;
static constexpr int spacers = 2;  // above and below the levels with questions

void ContentList::OnCreate() {
    GameEvents::AccountReplaced.Add(this, [this] { After(0, [this] { chapterListView->RefreshShown(); }); });
}

void ContentList::InitContentListDate(const ChapterItemData& chapter, contentType listKind) {
    clickItem = &chapter;
    kind = listKind;
    topTitle->SetUI(kind, chapter.sortStage, GPLocalizeMgr::GetLocalizedValue(chapter.name));
    CreateContentGallery();
    RewardLocationMD();
}

void ContentList::CreateContentGallery() {
    // One title row plus the levels in pairs, rounded up: 5 levels give 6 / 2 + 1 = 4 rows, and
    // none still give 1.
    const int rows = (static_cast<int>(clickItem->jigSawItemData.size()) + 1) / perRow + 1;
    if (!chapterListView->IsReady()) {
        Log::Write("init view ------ ");
        chapterListView->Init(0,
                              [this](ListView& view, int index) { return OnGetContentByIndex(view, index); });
    }
    rise.Finish();
    chapterListView->SetCount(rows, true);
    // The clamp keeps a board index of 0, or one too large for this chapter, inside the list.
    chapterListView->MoveTo(std::clamp(Board().game4CurrentItemIndex - 1, 0, rows - 1));
    rise.ListPosUp(chapterListView, [] {});
    ExternalMethodManager::InvokeAndroidMethod("ShowNative");
}

// With the row before it at the top.
void ContentList::BringIntoView(int level) {
    rise.Finish();
    // Level 5 sits in row 3; (5 - 1) / 2 = 2 puts row 2, with levels 3 and 4, at the top, and
    // level 1 gives the title row.
    chapterListView->MoveTo((level - 1) / perRow);
    rise.ListPosUp(chapterListView, [] {});
}

void ContentList::RewardLocationMD() {
    const LevelPtr first = LevelTable::At(clickItem->jigSawItemData, 0);
    OnUnClickedReward = !Board().isFullUnlock && first && first->unlockType == 1;
    if (OnUnClickedReward) TGAEvent::RewardADLocationEvent(videoPlace);
}

void ContentList::Reward505ErrorCodeMD() {
    if (std::exchange(OnUnClickedReward, false)) TGAEvent::RewardADErrorCodeEvent(videoPlace, "505");
}

Ref<Node> ContentList::MakeTitle(ListView& view) {
    using GPLocalizeMgr::GetLocalizedValue;
    const Ref<Node> row = view.NewRow(titleItemName);
    row->Get<SetContentTitle>()->SetUI(clickItem->sortStage, GetLocalizedValue(clickItem->newStageDes),
                                       GetLocalizedValue(clickItem->name), kind);
    return row;
}

Ref<Node> ContentList::OnGetContentByIndex(ListView& view, int index) {
    if (index == 0) return MakeTitle(view);
    const Ref<Node> row = view.NewRow(listItemName);
    // Row 0 is the title, so row 1 starts at level index 0 and row 3 at 4.
    int place = perRow * (index - 1);
    for (const Ref<ContentListItemCell>& cell : row->GetAllInChildren<ContentListItemCell>(true)) {
        const LevelPtr level = LevelTable::At(clickItem->jigSawItemData, place++);
        cell->node->SetActive(level != nullptr);
        if (level) cell->SetItemData(kind, *clickItem, level);
    }
    return row;
}

// ---- levels with questions

void ContentList::InitSpecialListDate(const ChapterItemData& chapter) {
    clickItem = &chapter;
    kind = contentType::question;
    CreateSpecialContent();
}

void ContentList::CreateSpecialContent() {
    // The row callback is set only here, at first use, so one list cannot serve both chapters and
    // questions.
    if (!chapterListView->IsReady()) {
        Log::Write("init view ------ ");
        chapterListView->Init(0,
                              [this](ListView& view, int index) { return OnGetSpecialByIndex(view, index); });
    }
    rise.Finish();
    // 10 levels make 14 rows, the first two and last two of them empty.
    chapterListView->SetCount(static_cast<int>(MyDataSourceMgr::game1QuestionList.size()) + 2 * spacers,
                              true);
    rise.ListPosUp(chapterListView, [] {});
}

Ref<Node> ContentList::OnGetSpecialByIndex(ListView& view, int index) {
    // Rows 0 and 1 ask for -2 and -1, which find no level, just like the rows past the end.
    const LevelPtr level = LevelTable::At(MyDataSourceMgr::game1QuestionList, index - spacers);
    if (!level) return view.NewRow("Home/ListEmptyItem");
    const Ref<Node> row = view.NewRow(listItemName);
    row->Get<ListRewardItem>()->SetItem(level);
    return row;
}
