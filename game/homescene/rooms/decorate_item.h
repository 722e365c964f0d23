#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "game/homescene/rooms/unlock_item_info.h"

class Particles;
class RawImage;

// A piece of furniture in its room: the style that the player chose, or its outline and what the first style
// costs. Its node has the piece's name.
class DecorateItem : public Component {
public:
    std::string id;  // the style it shows; the piece's name while there is none

    void ChangeImage(const StylePtr& info);  // the player has chosen this style
    void CatchUp();                          // with what was won or chosen elsewhere
    void HasNewItem();                       // the "new" mark, and the red dot that counts such marks
    void playAnim();                         // it was tapped

    const Styles& AllStyles() const;
    bool CanBeTapped() const;

private:
    void OnCreate() override;
    void OnStart() override;
    void OnEnable() override { CatchUp(); }
    void OnFrame() override;
    void Load();
    void Init(bool unlock);
    void SetSpriteAttribute(const StylePtr& info);
    void setUpImageContent(const std::string& spriteName, bool isUnLock);
    void ShowOutline(const std::string& spriteName);
    void ShowPrice();
    void LoadImage(const std::string& roomName, const std::string& picName);
    void loadComplete(bool success);
    void PopUp(float from, float seconds);
    void StarParticleObjIns();
    void backtoNormal();

    Ref<RawImage> currenImage, mask;
    Ref<Node> newImage, loadingPic, priceTag;
    Ref<Node> backing;  // of a wall: the map has nothing else behind it
    Template StarParticleObj;

    Ref<Node> rootParent;    // the room
    std::string saveString;  // room + piece; empty until it has started
    StylePtr currentInfo;
    Ref<Particles> StarParticle;
    Tween scaling;
    int lastRequest = 0;  // one that was overtaken reports a failure, which is none

    FIELDS(currenImage, mask, newImage, loadingPic, priceTag, backing, StarParticleObj)
};
