#pragma once
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/scenes.h"
#include "game/characters/travel/first_trip.h"
#include "game/core/widgets/sliding_panel.h"

class FoodItem;
class Image;
class Mission;
class PanelTip;
class PostcardItem;
class SnackBuyDialog;
class Text;
class TravelSeats;

// The preparation screen: fare, snack and postcard go into the backpack, and off they go. What is packed is
// TravelManager's; this only shows it. Closed, it outlives its scene.
class TravelUI : public SlidingPanel {
public:
    static const Mission* Offer();  // none while there is nothing to pack for
    static std::string FormatTime(float totalSeconds);

    void ShowPacked();
    void UnlockTipMessage(const std::string& message);
    void ShowTravelGuide();

    void OnCoinBtnClick();
    void CancelMoneyBtnClick();
    void OnFoodBtnClick();
    void OnPostcardBtnClick();
    void OnFoodMaskClick();
    void OnPostMaskClick();
    void OnBuyBtnClick(FoodItem& snack);
    void OnLeaveBtnClick();
    void OnCantLeaveBtnClick();

    void OnClickCloseBtn() override;
    void CloseForVideo();
    void RewardLocationMD();  // a snack's video is on show

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnFrame() override;
    void OnDestroy() override;
    void OnSlidOut() override;

    void FillLists();
    void ShowSlots();
    void ShowSeats();
    void setTravelDesc();
    void MarkSlot(const Ref<Node>& mark);
    void OpenList(const Ref<Node>& page, const Ref<Node>& gift, FirstTrip::Step step);
    void CloseLists(const Ref<Node>& next, FirstTrip::Step step);
    void PointAfter(float seconds, const Ref<Node>& target, FirstTrip::Step step);
    void PlayLeaveAnim();

    Ref<TravelSeats> seats;
    Ref<Text> travelDesc, purse;
    Ref<Node> descHint;  // while there is nothing to describe
    std::vector<Ref<Node>> trabelGuidesObj;

    // ---- the three slots
    Ref<Node> moneyBtn, moneyChooseBtn, foodBtn, postcardBtn;
    Ref<Image> coinBg, foodImg, postcardImg;
    Ref<Text> travelMoney, setTravelMoney;  // asked, and paid
    Sprite travel_money, travel_money_added, travel_add, travel_added;
    Ref<Node> foodChoose, postcardChoose;  // around the slot whose list is open

    // ---- the lists
    Ref<Node> ItemListBg, foodListBg, postcardListBg, foodMaskBtn;
    Template foodCell, postcardCell;
    std::vector<Ref<FoodItem>> foodList;
    std::vector<Ref<PostcardItem>> postcardList;

    Ref<Node> leaveBtn, leaveCantBtn;
    Ref<Text> leaveDeltaTimeText;
    Ref<SnackBuyDialog> buyUI;
    Ref<PanelTip> unlockPop;
    Template travelPrefeb;  // the departure

    FIELDS_WITH(SlidingPanel, seats, travelDesc, purse, descHint, trabelGuidesObj, moneyBtn, moneyChooseBtn,
                foodBtn, postcardBtn, coinBg, foodImg, postcardImg, travelMoney, setTravelMoney, travel_money,
                travel_money_added, travel_add, travel_added, foodChoose, postcardChoose, ItemListBg,
                foodListBg, postcardListBg, foodMaskBtn, foodCell, postcardCell, leaveBtn, leaveCantBtn,
                leaveDeltaTimeText, buyUI, unlockPop, travelPrefeb)
    CALLS_WITH(SlidingPanel, ShowTravelGuide, OnCoinBtnClick, CancelMoneyBtnClick, OnFoodBtnClick,
               OnPostcardBtnClick, OnFoodMaskClick, OnLeaveBtnClick, OnCantLeaveBtnClick)

    bool isLocation = false;     // the snack's video has been reported as offered, and not yet as passed over
    bool isWantedAgain = false;  // opened while it was still leaving
};

namespace Panels {
Ref<Node> ShowTravelUIPanel();  // the same one each time, refreshed
}
