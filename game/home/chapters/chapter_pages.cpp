/*
 * Builds the story page and the question page, and passes on through onInPlace what their lists
 * report. OpenStory runs a routine that waits for the catalogue, then opens either the last used
 * tab or, after a return for a video, the chapter just played. OpenSpecial builds its page once
 * and afterwards only slides it up. Show switches pages and stops the routines, so it has to come
 * before an Open call, not after.
 */
#include "game/home/chapters/chapter_pages.h"

#include <utility>

#include "engine/ui/list_view.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/level_progress.h"
#include "game/home/chapters/chapter_list.h"
#include "game/home/chapters/chapter_list_controller.h"
#include "game/home/chapters/content_list.h"
#include "game/home/chapters/content_list_controller.h"
#include "game/home/chapters/question_chapters.h"
#include "game/home/chapters/story_tab_hint.h"
#include "game/home/guides/home_guides.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/story/catalogue/game4_story.h"

// The player is home since the next level of a chapter wants a video.
static bool IsAdStoryReturn() { return Board().curItemData->unlockType == 1 && Board().isAdStoryReturn; }

void ChapterPages::OnCreate() {
    for (const Ref<ChapterList>& list :
         {storyChapterObj->storyChapterList, storyChapterObj->characterChapterList,
          storyChapterObj->travelChapterList, game1_SpecialList->questionChapterList})
        list->onInPlace.Add(this, &ChapterPages::TellInPlace);
}

// What still waits to be built is no longer wanted.
void ChapterPages::Show(bool story, bool special) {
    StopRoutines();
    storyChapterObj->node->SetActive(story);
    game4List->node->SetActive(story && game4List->IsReady());
    game1_SpecialList->node->SetActive(special);
}

void ChapterPages::OpenStory() { StartRoutine(CreatGame4View()); }

Routine ChapterPages::CreatGame4View() {
    if (!Game4Story::dataLoadState) {
        TellInPlace();  // no other tab has to wait for it
        co_await Until([] { return Game4Story::dataLoadState; });
    }
    // Read before the flag is cleared, since the test itself looks at it; the clearing lets the
    // next visit open normally.
    const bool returnsToChapter = IsAdStoryReturn();
    Board().isAdStoryReturn = false;
    if (returnsToChapter) {
        co_await ReturnAdStory();
        co_return;
    }
    storyChapterObj->OpenLastUsedList();
    storyHint->HideBubble();
    if (TutorMgr::instance && TutorMgr::instance->currentTutorIndex == TutorMgr::travelDone)
        guides->PointAtTravelStories();
    if (Board().isFullUnlock || !game4List->IsReady()) co_return;
    MoveToIndexPos(Game4DataManager::GetCurrentPlayLevel());
    storyRise.ListPosUp(game4List, [this] { TellInPlace(); });
}

// Straight into the chapter just played, where the level that wants a video lies.
Routine ChapterPages::ReturnAdStory() {
    // Hides the three lists and the tabs for the wait; the kind does not matter for that when the
    // state is false.
    storyChapterObj->SetListViewState(false, contentType::story);
    co_await Seconds(0.2f);
    TellInPlace();
    ReturnStoryStage();
}

void ChapterPages::ReturnStoryStage() {
    const JigSawItemData& locked = *Board().curItemData;
    // Stages count from 1 and list entries from 0, so stage 3 is entry 2.
    const auto* chapter = Game4Story::GetItemDataById(Game4Story::game4StoryList, locked.stage - 1);
    if (!chapter) return storyChapterObj->OpenLastUsedList();
    storyChapterObj->OpenChapter(contentType::story, *chapter);
    // OpenChapter has placed the list by the board's current index; this moves it on to the locked
    // level.
    ContentListController::Instance->SetContentListViewState(true, contentType::story)
        ->BringIntoView(locked.level);
}

// The second stage's title has a row of its own.
void ChapterPages::MoveToIndexPos(int playLevel) {
    if (playLevel == 1) return game4List->MoveTo(1, 500);
    const auto& stages = MyDataSourceMgr::StageTitleIndex;
    // If stages[1] is 10, level 10 goes to row 10 and level 11, past the extra title, to row 12.
    game4List->MoveTo(stages.size() > 1 && playLevel - 1 >= stages[1] ? playLevel + 1 : playLevel);
}

void ChapterPages::OpenSpecial() {
    if (game1_SpecialCreatComplete)
        game1_SpecialList->questionChapterList->ListPosUp();
    else
        StartRoutine(CreatGame1_SpecialView());
}

Routine ChapterPages::CreatGame1_SpecialView() {
    const auto areKnown = [] { return !MyDataSourceMgr::game1QuestionList.empty(); };
    if (!areKnown()) co_await Until(areKnown);
    // Leaves the page unmarked as built, so the next OpenSpecial starts over.
    if (IsAdStoryReturn()) co_return;
    game1_SpecialList->OnClickGame1_SpecialBtn();
    game1_SpecialCreatComplete = true;
}
