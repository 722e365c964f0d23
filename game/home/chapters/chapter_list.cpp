/*
 * Fills a scrolling list with one card per chapter and slides it into place. The first Create call
 * initialises the list view with a callback that builds the row for an index; later calls reuse
 * the view and bring it up again. onInPlace is raised by ListPosUp's callback or, on the first
 * travel visit, by moveToIndex at its start.
 */
#include "game/home/chapters/chapter_list.h"

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "engine/ui/list_view.h"
#include "game/core/seams/game_events.h"
#include "game/home/chapters/list_chapter_cell.h"
#include "game/story/catalogue/game4_story.h"

static constexpr const char* travelSeenKey = "FisterEnterTrvael";
static constexpr int firstTripRow = 2;  // the guided first trip opens the third destination

const Chapters& ChapterList::chapterList() const { return Game4Story::ChaptersOf(kind); }

// A login may bring levels and friends of another phone.
void ChapterList::OnCreate() {
    GameEvents::AccountReplaced.Add(this, [this] { After(0, [this] { RefreshUI(); }); });
}

// Favour may have risen since the friends' cards were drawn.
void ChapterList::CreateChapterGallery() {
    if (!chapterListView->IsReady())
        chapterListView->Init(static_cast<int>(chapterList().size()),
                              [this](ListView& view, int index) { return OnGetChapterByIndex(view, index); });
    else if (kind == contentType::character)
        RefreshUI();

    // Only a travel list whose preference is still 0 goes on to the guided scroll; every other
    // case rises as usual.
    if (kind != contentType::travel || Preferences::GetInt(travelSeenKey) != 0) return ListPosUp();
    Log::Write("FisterEnterTrvael===> ");
    StartRoutine(moveToIndex(firstTripRow));
    // Set as soon as the routine starts, so a scroll cut short is not played again.
    Preferences::SetInt(travelSeenKey, 1);
}

void ChapterList::CreateGame1SpecialChapterGallery() {
    if (!chapterListView->IsReady())
        chapterListView->Init(static_cast<int>(chapterList().size()),
                              [this](ListView& view, int index) { return OnGetSpecialByIndex(view, index); });
    ListPosUp();
}

void ChapterList::RefreshUI() { chapterListView->RefreshShown(); }

void ChapterList::ListPosUp() {
    // The callback may run after this component is gone, hence the Ref that is tested before use.
    rise.ListPosUp(chapterListView, [self = Ref<ChapterList>(this)] {
        if (self) self->onInPlace.Raise();
    });
}

// The row comes to rest where the first one stood, below the tabs.
Routine ChapterList::moveToIndex(int index) {
    // This path skips ListPosUp, so listeners have to be told here.
    onInPlace.Raise();
    co_await NextFrame();
    // With two destinations or fewer there is no row 2 to scroll to.
    if (index >= chapterListView->Count()) co_return;
    const auto place = [this, index](float offset) { chapterListView->MoveTo(index, offset); };
    TweenNumber(chapterListView->OffsetOf(index), chapterListView->TopOf(0), 0.3f, place, this);
}

Ref<Node> ChapterList::OnGetChapterByIndex(ListView& view, int index) {
    const Ref<Node> row = view.NewRow("Chapters/ListItemChapter");
    // An index without a chapter yields a bare row, as the lookup's null is skipped.
    if (const ChapterItemData* chapter = Game4Story::GetItemDataById(chapterList(), index))
        row->GetInChildren<ListChapterCell>(true)->SetItemData(kind, *chapter);
    return row;
}

Ref<Node> ChapterList::OnGetSpecialByIndex(ListView& view, int index) {
    const Ref<Node> row = view.NewRow("Chapters/ListItemSpecial");
    if (const ChapterItemData* chapter = Game4Story::GetItemDataById(chapterList(), index))
        row->GetInChildren<ListChapterCell>(true)->SetSpecialItemData(*chapter);
    return row;
}
