#pragma once
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class Image;
class Text;
class TravelUI;

// A card in one of the preparation screen's lists: something that can go into the backpack.
class TravelItem : public Component {
public:
    int itemID = 0;
    Ref<Node> itemBtn;

    const Sprite& Picture() const;
    void SetChosen(bool chosen);

    void OnItemClick();
    void OnCancelItemClick();
    void OnConsumeItem();

protected:
    // What has never been found isn't shown.
    void Show(const std::string& name, const std::string& info, int place);
    int ShowCount();
    TravelUI& Screen() const;
    virtual void Pack(int id) = 0;  // 0 takes it out
    virtual const char* NoneLeftTip() const = 0;

    Ref<Text> itemName, itemNum, itemInfo;
    Ref<Image> itemImg;
    Ref<Node> chooseBtn;           // the mark of the packed one; a tap takes it out
    Ref<Node> packSign;            // while there is one to pack
    std::vector<Sprite> pictures;  // of all of its kind
    FIELDS(itemBtn, itemName, itemNum, itemInfo, itemImg, chooseBtn, packSign, pictures)
    CALLS(OnItemClick, OnCancelItemClick, OnConsumeItem)
};
