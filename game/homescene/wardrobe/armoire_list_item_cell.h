#pragma once
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"
#include "game/characters/outfits/armoire_item_info.h"

class Image;
class Text;

// One thing in the wardrobe: a tap puts it on, or tells its price.
class ArmoireListItemCell : public Component {
public:
    // The table's own record: while adverts are off, a video's item costs coins from here on.
    void Init(armoireItemInfo& item);
    void OnPointerClick() { ClickOnItem(); }
    void ClickOnItem();
    void refresh();     // it may be the player's now
    void UnlockItem();  // for nothing
    void HideHighlight();
    const armoireItemInfo& Item() const { return itemUnlockInfo; }

private:
    enum Background { Locked, Unlocked, Worn };

    void setUpLockImage();
    void Highlight();
    void Wear();

    Ref<Image> BG, showImage;
    std::vector<Sprite> bgSprite;  // by Background
    Ref<Text> nameText;
    Ref<Node> level, signIcon, video;  // its price in coins, in coupons, as a video
    Ref<Node> newIcon, highLight, loadingPic;
    FIELDS(BG, showImage, bgSprite, nameText, level, signIcon, video, newIcon, highLight, loadingPic)
    CALLS(OnPointerClick)

    armoireItemInfo itemUnlockInfo;
    bool unLock = true;
};
