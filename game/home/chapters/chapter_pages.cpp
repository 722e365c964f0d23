#include "game/home/chapters/chapter_pages.h"

#include "engine/ui/list_view.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/level_progress.h"
#include "game/home/chapters/story_tab_hint.h"
#include "game/home/guides/home_guides.h"
#include "game/level/catalogue/my_data_source_mgr.h"

// The player is home since the next level of a chapter wants a video.
static bool IsAdStoryReturn() { return Board().curItemData->unlockType == 1 && Board().isAdStoryReturn; }

// What still waits to be built is no longer wanted.
void ChapterPages::Show(bool story, bool special) {
    StopRoutines();
    if (!lists) return;
    lists->storyChapterObj->SetActive(story);
    lists->game4List->node->SetActive(story);
    lists->game1_SpecialList->SetActive(special);
}

void ChapterPages::OpenStory() { StartRoutine(CreatGame4View()); }

Routine ChapterPages::CreatGame4View() {
    if (!lists->dataLoadState()) {
        onInPlace.Raise();  // no other tab has to wait for it
        co_await Until([this] { return lists->dataLoadState(); });
    }
    if (IsAdStoryReturn()) {
        lists->ReturnAdStory();
    } else {
        lists->OpenLastUsedList();
        storyHint->HideBubble();
        if (TutorMgr::instance && TutorMgr::instance->currentTutorIndex == TutorMgr::travelDone)
            guides->PointAtTravelStories();
    }
    if (IsAdStoryReturn() || Board().isFullUnlock || !lists->game4List->IsReady()) {
        onInPlace.Raise();
    } else {
        MoveToIndexPos(Game4DataManager::GetCurrentPlayLevel());
        storyRise.ListPosUp(lists->game4List, [this] { onInPlace.Raise(); });
    }
    Board().isAdStoryReturn = false;
}

// The second stage's title has a row of its own.
void ChapterPages::MoveToIndexPos(int playLevel) {
    if (playLevel == 1) return lists->game4List->MoveTo(1, 500);
    const auto& stages = MyDataSourceMgr::StageTitleIndex;
    lists->game4List->MoveTo(stages.size() > 1 && playLevel - 1 >= stages[1] ? playLevel + 1 : playLevel);
}

void ChapterPages::OpenSpecial() {
    if (!game1_SpecialCreatComplete)
        StartRoutine(CreatGame1_SpecialView());
    else if (lists->game1_SpecialContent)
        specialRise.ListPosUp(lists->game1_SpecialContent, [this] { onInPlace.Raise(); });
}

Routine ChapterPages::CreatGame1_SpecialView() {
    const auto areKnown = [] { return !MyDataSourceMgr::game1QuestionList.empty(); };
    if (!areKnown()) co_await Until(areKnown);
    if (IsAdStoryReturn()) co_return;
    lists->OnClickGame1_SpecialBtn(0);
    game1_SpecialCreatComplete = true;
}
