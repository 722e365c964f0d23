#pragma once
#include "engine/scene/component.h"

class BottomScrollView;
class StoryPicture;

// The hand that leads through the very first story level: a chip, the mat, the key to the letter box, the
// letter.
class StoryTutorial : public Component {
public:
    static bool IsTwinDue();  // the first level has a twin for it, whose first hint is free

    void startTutor();  // once a player, and only in that level
    void showTutor();   // the next step
    bool IsRunning() const;

private:
    static constexpr int none = -1;

    void OnDestroy() override;
    bool checkTutor();
    void End();

    Ref<StoryPicture> picture;
    Ref<BottomScrollView> bottomScrollView;
    int tutorindex = none;

    FIELDS(picture, bottomScrollView)
};
