#pragma once
#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class GalleryList;
class HomeTabs;
class TeachRect;

// Leads a new player's finger over the lists: first to the first level, on a later visit to the story. Each
// guide comes once.
class HomeGuides : public Component {
public:
    static bool galleryTutorialEnable();  // the first guide is still to come

    // ---- the list stands
    void BeginOnFindList();
    void BeginOnClueList();
    void BeginUnhurried();        // on the find-items list, at the clue list's pace
    void PointAtTravelStories();  // the first trip has brought levels

    // ---- for the other guides too
    static void ShowTappingHand(Vec2 worldPosition);
    static void ForgoStoryGuide();

private:
    Routine TutorialRoutineWithNoCountinue();
    Routine TutorialRoutine();
    Routine storyGuideTutor();
    Routine showTraveStoryBtnTutor();
    Ref<GalleryList> HoldList();
    Ref<Node> LightFirstLevel(const GalleryList& list);
    void AskForTap(const Node& target);

    Ref<HomeTabs> tabs;
    Ref<TeachRect> teachRect;
    Ref<Node> startClickTip;  // "begin here"
    Sprite game4_N;           // drawn over the story's tab, if it needs that to stand out
    Ref<Node> travelStoryBtn;
    FIELDS(tabs, teachRect, startClickTip, game4_N, travelStoryBtn)
};
