#pragma once
#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "game/home/lists/list_rise.h"

class HomeGuides;
class ListView;
class StoryTabHint;

// The lists of chapters, as the pages that hold them need them.
class ChapterLists : public Component {
public:
    Ref<Node> storyChapterObj;
    Ref<ListView> game4List;
    Ref<Node> game1_SpecialList;
    Ref<ListView> game1_SpecialContent;  // the question chapters, once they are built

    virtual bool dataLoadState() const = 0;  // the story's catalogue is there
    virtual void OpenLastUsedList() = 0;     // story, friends or travels
    virtual void ReturnAdStory() = 0;        // straight into the chapter just played
    virtual void OnClickGame1_SpecialBtn(int index) = 0;

    FIELDS(storyChapterObj, game4List, game1_SpecialList)
};

// The two pages that show chapters: the story's, and those of the levels with questions.
class ChapterPages : public Component {
public:
    Ref<ChapterLists> lists;  // none: there are no such pages
    Event<> onInPlace;        // the list has slid into place, or has nothing to show yet

    bool HasStory() const { return lists != nullptr; }
    void Show(bool story, bool special);
    void OpenStory();  // built anew at every visit
    void OpenSpecial();

private:
    Routine CreatGame4View();
    Routine CreatGame1_SpecialView();
    void MoveToIndexPos(int playLevel);

    Ref<StoryTabHint> storyHint;
    Ref<HomeGuides> guides;
    bool game1_SpecialCreatComplete = false;
    ListRise storyRise, specialRise;
    FIELDS(lists, storyHint, guides)
};
