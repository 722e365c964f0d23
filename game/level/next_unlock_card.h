#pragma once
#include "engine/scene/component.h"

class Image;
class RawImage;
class Text;
struct NeedUnlockItemInfo;

// On the result: what the player's stars open next, and how many are missing. With nothing more to open it
// shows the picture just played.
class NextUnlockCard : public Component {
public:
    void Show();
    void CountUp();  // the bar grows to where the stars are now

private:
    void ShowGoal(const NeedUnlockItemInfo& goal);
    void ShowLevel();

    Ref<Node> goalPart;
    Ref<Image> item;
    Ref<Text> nameText, starText;
    Ref<Image> fill;
    float reached = 0;  // share of the goal

    Ref<Node> levelPart;
    Ref<RawImage> picture;
    Ref<Text> levelText;

    FIELDS(goalPart, item, nameText, starText, fill, levelPart, picture, levelText)
};
