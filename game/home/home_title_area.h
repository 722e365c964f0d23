#pragma once
#include "engine/scene/component.h"

class Text;

// The awning over the home screen with the player's stars and coins.
class HomeTitleArea : public Component {
public:
    // Counts up what the last levels have brought.
    void ShowStars();
    void Jump(Ref<Node> counter);

private:
    Ref<Text> starNum;
    Ref<Node> starRect;
    FIELDS(starNum, starRect)
};
