#pragma once
#include "engine/core/event.h"
#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "game/home/lists/list_rise.h"

class ChapterListController;
class HomeGuides;
class ListView;
class QuestionChapters;
class StoryTabHint;

// The two pages that show chapters: the story's, and those of the levels with questions.
class ChapterPages : public Component {
public:
    Event<> onInPlace;  // the list has slid into place, or has nothing to show yet

    void Show(bool story, bool special);
    void OpenStory();  // built anew at every visit
    void OpenSpecial();

private:
    void OnCreate() override;
    Routine CreatGame4View();
    Routine CreatGame1_SpecialView();
    Routine ReturnAdStory();
    void ReturnStoryStage();
    void MoveToIndexPos(int playLevel);
    void TellInPlace() { onInPlace.Raise(); }

    Ref<ChapterListController> storyChapterObj;
    Ref<ListView> game4List;  // the whole story in one list; no tab fills it
    Ref<QuestionChapters> game1_SpecialList;
    Ref<StoryTabHint> storyHint;
    Ref<HomeGuides> guides;
    bool game1_SpecialCreatComplete = false;
    ListRise storyRise;
    FIELDS(storyChapterObj, game4List, game1_SpecialList, storyHint, guides)
};
