/*
 * Builds one mode's scrolling list of levels and brings it to the row where the player left off.
 * Open builds at once if the levels are known, else waits for them; ArrangeRows turns the level
 * lists into rows, and the list view asks for each by index. SaveScrollPostions writes the middle
 * row to the board, and StartRow reads it when the list is built. After a change to the level
 * lists, ArrangeRows must run again before the view gets its new count.
 */
#include "game/home/gallery_list.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/format.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/list_view.h"
#include "game/core/game_data_manager.h"
#include "game/core/home_controller.h"
#include "game/core/scene_path.h"
#include "game/home/level_state.h"
#include "game/home/list_item_cell.h"
#include "game/home/list_item_line.h"
#include "game/home/new_pictures.h"
#include "game/level/level_table.h"
#include "game/level/my_data_source_mgr.h"

static ScenePath& Board() { return *ScenePath::Instance; }

// Given by reference, since SaveScrollPostions writes through it and StartRow reads it.
static int& SavedRow(int gameIndex) {
    switch (gameIndex) {
        case 2:
            return Board().game2CurrentItemIndex;
        case 3:
            return Board().game3CurrentItemIndex;
        case 9:
            return Board().game9CurrentItemIndex;
        default:
            return Board().game1CurrentItemIndex;
    }
}

static bool IsFirstGuideDue() { return GameDataManager::GetBoolFromPrefs("galleryTutorialEnableKey", true); }

// ---- making it

void GalleryList::Open() {
    if (built) return ListPosUp();
    if (!MyDataSourceMgr::ListOf(gameIndex).empty()) return CreatAllGalleryItems();
    onInPlace.Raise();  // nobody has to wait here
    // A second Open during the wait would otherwise leave two routines, each building the list.
    StopRoutines();
    StartRoutine(CreatWhenKnown());
}

Routine GalleryList::CreatWhenKnown() {
    co_await Until([this] { return !MyDataSourceMgr::ListOf(gameIndex).empty(); });
    CreatAllGalleryItems();
}

void GalleryList::CreatAllGalleryItems() {
    ArrangeRows();
    list->Init(static_cast<int>(rows.size()),
               [this](ListView& view, int index) { return OnGetGalleryItemByIndex(view, index); });
    built = true;
    if (IsFirstGuideDue()) {
        onInPlace.Raise();
    } else {
        // The starting row comes second: for row 10, row 9 is put under the awning. This has to
        // precede ListPosUp, which takes the content's position at that moment as its resting
        // place.
        const int above = std::max(StartRow() - 1, 0);
        list->MoveTo(above, RestingOffset(above));
        ListPosUp();
    }
    onBuilt.Raise(gameIndex);
}

void GalleryList::ArrangeRows() {
    ListContents contents;
    contents.older = static_cast<int>(MyDataSourceMgr::ListOf(gameIndex).size());
    contents.perRow = Screen::IsWide() ? 3 : 2;
    if (gameIndex == 1) {
        // With 120 levels and an oldFreeCount of 100, 20 count as arrived and 100 as older; an
        // oldFreeCount above 120 gives 0 arrived.
        contents.arrived = std::max(0, contents.older - Board().oldFreeCount);
        contents.older -= contents.arrived;
        contents.rewards = static_cast<int>(LevelLists::game1CurrentRewardList.size());
        contents.interval = Board().rewardTemplateIntervalRow;
        contents.banner = Board().specialTabwitch == 1 || !MyDataSourceMgr::game1TopUpdateList->empty();
    }
    rows = CalcGame1ListItemTypeAndIndexList(contents);
}

// Where the last level was started. Whoever played on from there, or has just opened the game, finds the
// level they have reached.
int GalleryList::StartRow() const {
    const LevelPtr& last = Board().curItemData;
    const int saved = SavedRow(gameIndex);
    if (!LevelTable::Holds(MyDataSourceMgr::ListOf(gameIndex), last))
        return saved > 0 ? saved : GetCurrentGameMaxUnLockLevelIndex();
    const int played = RowOfLevel(rows, last->sequence - 1);
    // The saved row is the one from the middle of the screen, so a difference of one row is let
    // pass: saved 10 and played 11 gives 10, but played 14 gives 14.
    return std::abs(played - saved) > 1 ? played : saved;
}

Ref<Node> GalleryList::OnGetGalleryItemByIndex(ListView& view, int index) {
    using Kind = ListRow::Kind;
    const ListRow& row = rows[static_cast<size_t>(index)];
    const bool wide = Screen::IsWide();
    switch (row.kind) {
        case Kind::Title:
            return view.NewRow("DailyNew");
        case Kind::ComingSoon:
            return view.NewRow("CommingSoon");
        case Kind::Banner:
            return view.NewRow(wide ? "BottomBarIpad" : "BottomBar");
        case Kind::Reward:
            return view.NewRow(wide ? "ListRewardItemIpad" : "ListRewardItem");
        case Kind::Levels:
            break;
    }
    const Ref<Node> made = view.NewRow(Format("ListItemLine{}{}", wide ? "Triple" : "Double", gameIndex));
    if (made) made->Get<ListItemLine>()->Show(row.first, row.count);
    return made;
}

// ---- places

// Tabs and levels lead back to a list that rises into place.
void GalleryList::ListPosUp() {
    const Ref<Node> content = list->Content();
    // During a slide the content is still below its place, so the place noted before is kept;
    // reading it anew would let the list sink with each quick change of tabs.
    if (!slide.IsRunning()) restingPlace = content->AnchoredPosition();
    slide.Kill();
    list->Stop();
    list->SetFree(true);
    content->SetAnchoredPosition(restingPlace - Vec2{0, 400});
    slide = MoveAnchored(content, restingPlace, 0.3f).SetEase(Ease::OutCirc).OnComplete([this] {
        list->SetFree(false);
        onInPlace.Raise();
    });
}

int GalleryList::GetScreenCenterItem() const {
    // The centre of the canvas, measured down from the list's upper edge. With rows starting at
    // 300, 700 and 1100 and a middle of 900, the one at 700 is returned.
    const float middle = list->node->LocalRect().Top() - list->node->FromCanvas({}).y;
    int row = std::max(0, list->FirstShown());
    while (row < LastRow() && list->OffsetOf(row + 1) <= middle) row++;
    return row;
}

void GalleryList::SaveScrollPostions() const {
    // A list that was never built has no rows to measure, so the board keeps its older value.
    if (built) SavedRow(gameIndex) = GetScreenCenterItem();
}

int GalleryList::GetCurrentGameMaxUnLockLevelIndex() const {
    return RowOfLevel(rows, LevelState::CurrentLevelIndex(gameIndex));
}

// Content that fits the window is at both ends.
bool GalleryList::IsAtTop() const { return list->Content()->AnchoredPosition().y <= 1; }
bool GalleryList::IsAtEnd() const {
    // Content 3000 high in a window of 1200 is at its end from a position of 1799 on.
    return list->Content()->Size().y - list->Content()->AnchoredPosition().y <= list->node->Size().y + 1;
}

// A row comes to rest below the awning; the first one shows what stands above it.
float GalleryList::RestingOffset(int row) const { return row > 0 ? underAwning : list->TopOf(0); }

// From far away it jumps first: the glide is short, wherever it leads.
Tween GalleryList::MoveToIndex(int row) {
    constexpr float farthest = 1500;
    // A row 6000 below starts its glide at 1500, one 6000 above at -1500; nearer ones start where
    // they are.
    const float from = std::clamp(list->OffsetOf(row), -farthest, farthest);
    list->Stop();
    return TweenNumber(
        from, RestingOffset(row), 0.3f, [this, row](float offset) { list->MoveTo(row, offset); }, this);
}

void GalleryList::SetScrolling(bool on) { list->SetDirections(false, on); }

// Gives null if no row of levels is on screen at the moment, so callers must wait until the list
// is laid out.
Ref<ListItemCell> GalleryList::FirstCell() const {
    for (int row = 0; row <= LastRow(); row++)
        if (rows[static_cast<size_t>(row)].kind == ListRow::Kind::Levels)
            if (const Ref<Node> shown = list->ShownRow(row)) return shown->GetInChildren<ListItemCell>();
    return nullptr;
}

// ---- a new picture

void GalleryList::ResetCountDown(const LevelPtr& level) {
    HomeController::curcountDown_Game1 = NewPictures::maxCountDown;
    NewPictures::SaveFindingGameNewPic(level);
    MyDataSourceMgr::HandOut(level);
    GameDataManager::setDailyLevel(level->name, true);
    Board().acquireLevelCount++;
    GameDataManager::setAddedLevel();
    if (clock) clock->Restart();

    // Comes after HandOut, so the rows are worked out from the lists as it leaves them, and before
    // SetCount, since the view looks its rows up by index.
    ArrangeRows();
    level->needScale = true;
    list->SetCount(static_cast<int>(rows.size()));
    // sequence counts from 1, RowOfLevel from 0. Gliding to the row above leaves the new picture's
    // row second from the top, as when the list is first built.
    MoveToIndex(RowOfLevel(rows, level->sequence - 1) - 1);
}
