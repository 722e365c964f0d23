#pragma once
#include <string>

#include "engine/scene/component.h"
#include "engine/scene/routine.h"

class ItemBar;

// The guide through the very first level: look closer, look around, read the bar, and find the first thing.
class Game1Tutorial : public Component {
public:
    static inline Ref<Game1Tutorial> instance;
    static bool IsTutorialEnabled();  // it is still to come, for this kind of level
    static bool IsRunning() { return instance && instance->tutorialEnabled; }

    bool tutorialEnabled = false;
    bool isTapped = false;           // the player did what the hand asked for
    Ref<Node> zoomTipRT, moveTipRT;  // the words of the first two steps

    void StartTutorial();

private:
    void OnCreate() override;
    void OnFrame() override;
    void Finish();
    Ref<Node> Target() const;
    void SetControls(bool on);
    Routine PlayTutorialAnimation();
    Routine PlayZoomAnimation();
    Routine PlayMoveAnimation();
    Routine PlayTapAnimation();
    Routine ShowChip(Ref<Node> target);
    Routine ShowTarget(Ref<Node> target);

    Ref<Node> zoom, move, tap;  // the hints of the three steps
    Ref<Node> moveHand, tapHand, tapTip, tapWords;
    Ref<ItemBar> bottomScrollView;

    FIELDS(zoom, move, tap, moveHand, tapHand, tapTip, tapWords, zoomTipRT, moveTipRT, bottomScrollView)
};
