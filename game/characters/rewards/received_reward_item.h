#pragma once
#include <string>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class Image;
class Text;

// One card of the rewards panel: a picture and how many.
class ReceivedRewardItem : public Component {
public:
    enum class Type { Decorate, Armoire, Appearance };  // pictures that the resource server has

    void Show(int count);
    void ShowPicture(const Sprite& picture, float scale, bool nativeSize);
    void loadThumbil(const std::string& name, const std::string& roomName, Type type);

private:
    void loadComplete(float scale);

    Ref<Image> rewardImg;  // its parent is the room that the card has for it
    Ref<Text> num;
    Ref<Node> loading;
    FIELDS(rewardImg, num, loading)
};
