#pragma once
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/routine.h"

class Image;
class RewardVideoButton;
class Text;

// Time is up in a story level: three seconds to decide on going on. After that the level is lost.
class ReviveOffer : public Component {
public:
    void SetUpRegion(int startCount);  // lays the result out for the running level; no stars: it is lost
    void Stop();

    // ---- videos; the level rewards them
    Ref<RewardVideoButton> rebornBtn;          // goes on without the clock
    Ref<RewardVideoButton> getItem;            // a hint, while the offer stands
    Ref<RewardVideoButton> restartAndGetItem;  // a hint and another try, once the level is lost
    Ref<RewardVideoButton> ThreeStarAndNext;   // a hint for the way on, after three stars in time

private:
    Routine timerCountDown();

    Ref<Node> reStartBG;           // the offer's own page
    std::vector<Ref<Node>> usual;  // what it replaces
    Ref<Node> nextButton, backHomeButton, closeButton;
    Ref<Node> RestartBtn, NextLevel;  // in timed levels, instead of next and home
    Ref<Image> countDownSprite;
    Ref<Text> countDownTxt;
    RoutineHandle timerCountDownCortine;

    FIELDS(reStartBG, usual, nextButton, backHomeButton, closeButton, RestartBtn, NextLevel, countDownSprite,
           countDownTxt, rebornBtn, getItem, restartAndGetItem, ThreeStarAndNext)
};
