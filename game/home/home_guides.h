#pragma once
#include "engine/scene/component.h"

class HomeTabs;
class TeachRect;
class TutorialGroup;

// Leads a new player's finger: first to the first level, on a later visit to the story. Each guide comes
// once.
class HomeGuides : public Component {
public:
    void Begin();  // the open list stands

private:
    Routine TutorialRoutine();
    Routine storyGuideTutor();

    Ref<HomeTabs> tabs;
    Ref<TeachRect> teachRect;
    Ref<Node> startClickTip;  // "begin here"
    Ref<Node> currentTutorialUIGroup;
    Vec2 tipFromTarget{0.34f, 2.6f};  // world units
    FIELDS(tabs, teachRect, startClickTip, tipFromTarget)
};
