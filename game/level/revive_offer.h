#pragma once
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/routine.h"

class Image;
class Text;

// Time is up in a story level: three seconds to decide on going on. After that the level is lost.
class ReviveOffer : public Component {
public:
    // Lays the result out for the running level; `stars` is 0 for a lost one. True while the offer stands.
    bool SetUpRegion(int stars);
    void Stop();

private:
    Routine timerCountDown();
    void Show(bool offer);

    std::vector<Ref<Node>> offered;  // only while the offer stands
    std::vector<Ref<Node>> usual;    // only without it
    std::vector<Ref<Node>> leaving;  // next and home: not in timed levels, which end with the close button
    Ref<Node> closeButton;
    Ref<Image> countDownSprite;
    Ref<Text> countDownTxt;
    RoutineHandle countDown;

    FIELDS(offered, usual, leaving, closeButton, countDownSprite, countDownTxt)
};
