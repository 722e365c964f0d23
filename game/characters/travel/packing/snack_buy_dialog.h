#pragma once
#include "engine/scene/component.h"

class FoodItem;
class Image;
class PanelTip;
class Text;

// "Buy one of these?", over the preparation screen.
class SnackBuyDialog : public Component {
public:
    void Open(FoodItem& snack);
    void OnBuyConfirm();
    void OnBuyCancel();

private:
    void Close(const char* tip);

    Ref<Node> buyItemPanel;
    Ref<Image> board, buyMaskBg, buyItemImg;
    Ref<Text> buyItemName, buyItemInfo, buyItemPirce;
    Ref<PanelTip> unlockPop;
    FIELDS(buyItemPanel, board, buyMaskBg, buyItemImg, buyItemName, buyItemInfo, buyItemPirce, unlockPop)
    CALLS(OnBuyConfirm, OnBuyCancel)

    Ref<FoodItem> onOffer;  // none once the player has answered
};
