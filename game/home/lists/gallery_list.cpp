/*
 * Turns one mode's levels into a scrolling list of rows and keeps track of the player's place in
 * it. Open starts a routine that waits for the levels, has ArrangeRows work out the rows, and then
 * lets the list view ask OnGetGalleryItemByIndex for a node per row. Saved places, the rows vector
 * and the list view share one numbering, so after ArrangeRows the view has to be told the new
 * count. The countdown reaches the banner through bannerBar, and a picture taken there comes back
 * through ResetCountDown, which arranges the rows again.
 */
#include "game/home/lists/gallery_list.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/list_view.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/guide.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/game_events.h"
#include "game/core/seams/home_controller.h"
#include "game/events/prompts/story_respond.h"
#include "game/home/chapters/content_title.h"
#include "game/home/guides/home_guides.h"
#include "game/home/lists/level_state.h"
#include "game/home/lists/list_banner_bar.h"
#include "game/home/lists/list_item_cell.h"
#include "game/home/lists/list_item_line.h"
#include "game/home/lists/list_reward_item.h"
#include "game/home/lists/new_pictures.h"
#include "game/level/catalogue/level_table.h"
#include "game/level/catalogue/my_data_source_mgr.h"

// Gives a reference, so that SaveScrollPostions can write through it. Collections 1 to 3 have
// places of their own; any other flag, or no collection on show, falls back to the plain list's
// place.
static int& SavedFindRow() {
    ScenePath& board = Board();
    const int collection = board.isCollectionShow ? board.currentCollectionFlag : 0;
    return collection == 1   ? board.game1CurrentConllectionIndex1
           : collection == 2 ? board.game1CurrentConllectionIndex2
           : collection == 3 ? board.game1CurrentConllectionIndex3
                             : board.game1CurrentItemIndex;
}

// Modes without a case of their own, the story among them, share the game4 place.
static int& SavedRow(int gameIndex) {
    switch (gameIndex) {
        case ListNumber::findItems:
            return SavedFindRow();
        case ListNumber::jigsaw:
            return Board().game2CurrentItemIndex;
        case ListNumber::difference:
            return Board().game3CurrentItemIndex;
        case ListNumber::clues:
            return Board().game9CurrentItemIndex;
        default:
            return Board().game4CurrentItemIndex;
    }
}

// Compares numbers, so it depends on the order of ListNumber. For modes beyond difference the
// stored row is used as it is in StartRow, and SaveScrollPostions leaves it alone.
static bool KeepsItsPlace(int gameIndex) { return gameIndex <= ListNumber::difference; }
static std::string PathOf(const std::string& row) { return "Home/" + row; }

// ---- making it

void GalleryList::OnCreate() {
    if (clock) clock->onSecond.Add(this, &GalleryList::RefreshCountDown);
    GameEvents::AccountReplaced.Add(this, &GalleryList::OnAccountReplaced);
}

// The catalogue has to take the account over first.
void GalleryList::OnAccountReplaced() {
    After(0, [this] {
        // Before the first build there is nothing to correct: CreatAllGalleryItems arranges the
        // rows itself.
        if (!built) return;
        ArrangeRows();
        list->SetCount(static_cast<int>(rows.size()));
    });
}

const LevelList& GalleryList::Levels() const {
    return gameIndex == ListNumber::nationalDay ? MyDataSourceMgr::game6FreeList
                                                : MyDataSourceMgr::ListOf(gameIndex);
}

void GalleryList::Open() {
    // A tab that opens again keeps its rows and only slides into place.
    if (built) return ListPosUp();
    // Opening again during the wait drops the earlier StartMission, so that two of them can't both
    // build the list.
    StopRoutines();
    StartRoutine(StartMission());
}

Routine GalleryList::StartMission() {
    if (Levels().empty()) {
        onInPlace.Raise();  // no other tab has to wait for them
        if (waiting) waiting->SetActive(true);
        co_await Until([this] { return !Levels().empty(); });
        if (waiting) waiting->SetActive(false);
    }
    CreatAllGalleryItems();
}

void GalleryList::CreatAllGalleryItems() {
    // The rows have to stand before Init, since the callback given to it looks them up by index.
    ArrangeRows();
    if (gameIndex == ListNumber::findItems)
        Log::Write(Format("CreatAllGalleryItems-10 {} totalRowNum {} OnGetGame1GalleryItemByIndex ",
                          list->Count(), rows.size()));
    list->Init(static_cast<int>(rows.size()),
               [this](ListView& view, int index) { return OnGetGalleryItemByIndex(view, index); });
    // Set before the events below are raised, so that IsBuilt already says yes to their listeners.
    built = true;
    // The first guide wants the first level at rest and in view, however many reward rows stand before it.
    const bool isGuided = gameIndex == ListNumber::findItems && HomeGuides::galleryTutorialEnable();
    // The row before the wanted one comes to rest at the top, which leaves the wanted one in view
    // beneath it. Row 7 rests the list at row 6; row 0 has none before it and stays at 0.
    const int above = std::max((isGuided ? RowOfLevel(rows, 0) : StartRow()) - 1, 0);
    list->MoveTo(above, RestingOffset(above));
    isGuided ? onInPlace.Raise() : ListPosUp();
    onBuilt.Raise(gameIndex);
}

void GalleryList::ArrangeRows() {
    const bool special = Board().specialTabwitch == 1;
    // The templates come first because they decide how many levels share a row.
    templates = RowTemplatesOf(gameIndex, Screen::IsWide(), special);
    ListContents contents{.older = static_cast<int>(Levels().size()), .perRow = templates.itemCountPerRow};
    if (gameIndex == ListNumber::findItems) {
        // With 120 levels and an oldFreeCount of 100, 20 have arrived and 100 are older. With only
        // 90 levels the difference is negative, so none have arrived and all 90 count as older.
        contents.arrived = std::max(0, contents.older - Board().oldFreeCount);
        contents.older -= contents.arrived;
        contents.rewards = static_cast<int>(LevelLists::game1CurrentRewardList.size());
        contents.interval = Board().rewardTemplateIntervalRow;
        contents.banner = special || !MyDataSourceMgr::game1TopUpdateList->empty();
    }
    // The story is divided by the stage titles, the other modes by the counts gathered above.
    rows = gameIndex == ListNumber::story
               ? StoryRows(contents.older, MyDataSourceMgr::StageTitleIndex, contents.perRow)
               : CalcGame1ListItemTypeAndIndexList(contents);
}

// On top, where nobody would look who is shown the level they have reached.
bool GalleryList::IsNewPictureReady() const {
    // The front row may only be read when there are rows. Under the special switch the banner
    // offers a reward level, so it doesn't count as a waiting picture.
    return !rows.empty() && rows.front().kind == ListRow::Kind::Banner && Board().specialTabwitch != 1 &&
           HomeController::curcountDown_Game1 <= 0;
}

// Where the last level was started. Whoever played on from there, or has just opened the game, finds the
// level they have reached, or the picture of the day if it waits.
int GalleryList::StartRow() const {
    const LevelPtr& last = Board().curItemData;
    const int saved = SavedRow(gameIndex);
    if (!KeepsItsPlace(gameIndex)) return saved;
    // Without a last level from this list, a saved row of 0 counts as no place at all, unless the
    // waiting picture is the reason to stay on top.
    if (!LevelTable::Holds(Levels(), last))
        return saved > 0 || IsNewPictureReady() ? saved : GetCurrentGameMaxUnLockLevelIndex();
    const int played = RowOfLevel(rows, last->sequence - 1);
    // The saved row is the one in mid-screen, so it may differ by one from the row that was
    // played. Played 12 and saved 11 keeps 11; played 15 and saved 11 goes to 15.
    return std::abs(played - saved) > 1 ? played : saved;
}

void GalleryList::RefreshAllShowItem() {
    if (built) list->RefreshShown();
}

// ---- rows

// A row from its template, filled if it carries what is asked for.
template <class Part, class Fill>
static Ref<Node> MakeRow(ListView& view, const std::string& name, Fill fill) {
    const Ref<Node> row = view.NewRow(PathOf(name));
    // A row that couldn't be made, or that lacks the part, is passed on unfilled.
    if (const Ref<Part> part = row ? row->Get<Part>() : nullptr) fill(*part);
    return row;
}

Ref<Node> GalleryList::OnGetGalleryItemByIndex(ListView& view, int index) {
    // The index isn't checked here; it stays in range because SetCount follows each new
    // arrangement.
    const ListRow& row = rows[static_cast<size_t>(index)];
    // What row.first counts depends on the kind: a reward, a stage title counted from 1, or the
    // first level of the row.
    switch (row.kind) {
        case ListRow::Kind::Banner:
            return MakeBanner(view);
        case ListRow::Kind::Reward:
            return MakeRow<ListRewardItem>(view, templates.reward, [&](ListRewardItem& reward) {
                reward.SetItem(MyDataSourceMgr::GetRewardItemDataByIndex(row.first));
            });
        case ListRow::Kind::Title:
            return MakeRow<StageTitle>(view, templates.title,
                                       [&](StageTitle& title) { title.setTitle(row.first - 1); });
        case ListRow::Kind::ComingSoon:
            return MakeRow<StoryRespond>(view, templates.closing,
                                         [&](StoryRespond& end) { end.Init(gameIndex); });
        case ListRow::Kind::Levels:
            break;
    }
    return MakeRow<ListItemLine>(view, templates.levels,
                                 [&](ListItemLine& line) { line.Show(Levels(), row.first, row.count); });
}

Ref<Node> GalleryList::MakeBanner(ListView& view) {
    const bool special = Board().specialTabwitch == 1;
    const LevelPtr offer = special ? MyDataSourceMgr::FirstLocked(MyDataSourceMgr::game1NewRewardList)
                                   : LevelTable::At(*MyDataSourceMgr::game1TopUpdateList, 0);
    // Under the special switch ArrangeRows puts in a banner row even if no reward level is left to
    // offer. An empty row then fills its place, and the rows below keep their numbers.
    if (!offer) return view.NewRow(PathOf("ListEmptyItem"));
    return MakeRow<ListBannerBar>(view, templates.banner, [&](ListBannerBar& banner) {
        bannerBar = &banner;
        if (special)
            banner.SetSpecialBanner(offer, HomeController::curcountDown_Game1);
        else
            banner.SetBanner(offer, HomeController::curcountDown_Game1);
    });
}

void GalleryList::RefreshCountDown(int second) {
    if (bannerBar) bannerBar->RefreshCountDown(second);
}

// ---- places

void GalleryList::ListPosUp() {
    rise.ListPosUp(list, [this] { onInPlace.Raise(); });
}

int GalleryList::GetScreenCenterItem() const {
    // How far the middle of the canvas lies below the list's upper edge, in the list's own units.
    const float middle = list->node->LocalRect().Top() - list->node->FromCanvas({}).y;
    // Walks down from the first shown row to the last one that begins at or above the middle. With
    // the middle at 900 and rows beginning at 700 and 1000, it is the one at 700. An empty list
    // gives 0.
    int row = std::max(0, list->FirstShown());
    while (row < LastRow() && list->OffsetOf(row + 1) <= middle) row++;
    return row;
}

void GalleryList::SaveScrollPostions() const {
    if (built && KeepsItsPlace(gameIndex)) SavedRow(gameIndex) = GetScreenCenterItem();
}

int GalleryList::GetCurrentGameMaxUnLockLevelIndex() const {
    return RowOfLevel(rows, LevelState::CurrentLevelIndex(gameIndex));
}

// Content that fits the window is at both ends.
bool GalleryList::IsAtTop() const { return list->Content()->AnchoredPosition().y <= 1; }
bool GalleryList::IsAtEnd() const {
    // A content height of 3000 scrolled by 2000 in a window of 1000 leaves 1000, which is the end.
    // The extra 1 absorbs rounding, as it does at the top.
    return list->Content()->Size().y - list->Content()->AnchoredPosition().y <= list->node->Size().y + 1;
}

// A row comes to rest below the awning; the first one shows what stands above it.
float GalleryList::RestingOffset(int row) const { return row > 0 ? underAwning : list->TopOf(0); }

// From far away it jumps first: the glide is short, wherever it leads.
Tween GalleryList::moveToIndex(int row) {
    constexpr float farthest = 1500;
    // The slide has to be over before the row's offset is measured, or the glide would start from
    // a place still in motion.
    rise.Finish();
    // A row 6000 below is first put 1500 below and glides from there; one 400 away starts from
    // where it is.
    const float from = std::clamp(list->OffsetOf(row), -farthest, farthest);
    list->Stop();
    return TweenNumber(
        from, RestingOffset(row), 0.3f, [this, row](float offset) { list->MoveTo(row, offset); }, this);
}

void GalleryList::HoldForGuide() { Guide::HoldList(list); }

Ref<ListItemCell> GalleryList::FirstCell() const {
    // Reward, banner and title rows are passed over, and so are level rows that aren't on screen.
    // Null means that no level row is shown.
    for (int row = 0; row <= LastRow(); row++)
        if (rows[static_cast<size_t>(row)].kind == ListRow::Kind::Levels)
            if (const Ref<Node> shown = list->ShownRow(row)) return shown->GetInChildren<ListItemCell>();
    return nullptr;
}

// ---- a new picture

void GalleryList::ResetCountDown(const LevelPtr& level) {
    // The new wait is set and saved before the picture is handed out.
    HomeController::curcountDown_Game1 = NewPictures::maxCountDown;
    HomeController::SaveCountDownTimeWithView();
    NewPictures::SaveFindingGameNewPic(level);
    MyDataSourceMgr::HandOut(level);
    HomeController::ResetCountDown1();
    HomeController::Instance->SetStarNumText();
    // ArrangeRows fills the templates, so the list has to be built before anyone calls this.
    const int perRow = templates.itemCountPerRow;
    // Rounds up to whole rows: 101 older levels at two per row make 51.
    Log::Write(Format("free num2222222: {}", (Board().oldFreeCount + perRow - 1) / perRow));
    GameDataManager::setDailyLevel(level->name, true);
    Board().acquireLevelCount++;
    GameDataManager::setAddedLevel();
    if (clock) clock->Restart();

    // Comes after HandOut, so that the rows are counted from the catalogue as it is now.
    ArrangeRows();
    // Has to be set before SetCount fills the cards: the card that shows this level uses the mark
    // up and pops up.
    level->needScale = true;
    list->SetCount(static_cast<int>(rows.size()));
    moveToIndex(RowOfLevel(rows, level->sequence - 1) - 1);
}

// Until one was taken, the daily picture above the list is all there is of them.
void GalleryList::NoticeMoveToGame1IndexPos() {
    const bool hasArrived = std::ssize(Levels()) > Board().oldFreeCount;
    // With 5 reward levels and 100 older ones this gives 5 + 50 + 1 = 56.
    const int first =
        static_cast<int>(MyDataSourceMgr::game1RewardList.size()) + Board().oldFreeCount / 2 + 1;
    const int row = hasArrived ? first : 0;
    // Saved one row further on, because CreatAllGalleryItems rests the list one row before the
    // saved one: 57 leads back to 56.
    Board().game1CurrentItemIndex = row + 1;
    After(0.15f, [this, row] {
        rise.Finish();
        list->MoveTo(row, RestingOffset(row));
    });
}
