#pragma once
#include <functional>
#include <string>

#include "engine/scene/component.h"

class Image;
class RawImage;
class Text;
struct JigSawItemData;
struct NeedUnlockItemInfo;

// On the result: what the player's stars open next, and how many are missing. Where stars open nothing it
// shows the level that this one has opened, and after the last one the picture just played.
class NextUnlockCard : public Component {
public:
    void Show(int starCount);
    void CountUp();  // the bar grows to where the stars are now

    static std::string NameOf(const JigSawItemData& level);  // its title, else its number
    // Furniture is fetched: `complete` tells when that is over, with or without a picture.
    static void ShowPicture(const NeedUnlockItemInfo& goal, Ref<Image> image,
                            std::function<void()> complete = {});

private:
    void ShowGoal(const NeedUnlockItemInfo& goal);
    void ShowLevel(int starCount);

    Ref<Node> goalPart;
    Ref<Image> item;
    Ref<RawImage> room;  // in place of the corner that an item stands in
    Ref<Text> nameText, starText;
    Ref<Image> fill;
    float reached = 0;  // share of the goal

    Ref<Node> levelPart;
    Ref<RawImage> picture;
    Ref<Text> levelText, stateText;

    FIELDS(goalPart, item, room, nameText, starText, fill, levelPart, picture, levelText, stateText)
};
