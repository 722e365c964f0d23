#pragma once
#include <string>

#include "engine/scene/component.h"

// Furniture or an outfit that the player doesn't own yet. Their own records derive from it.
struct LockedItem {
    virtual ~LockedItem() = default;
    int lockType = 0;  // what it costs, as its own table counts
};

enum class UnLockItemType { None, Appearance };

// A pop-up of the rooms that names a price. The home screen opens it and shows the way to pay that fits.
class UnlockPopUp : public Component {
public:
    // What was tapped; each kind of pop-up reads what concerns it.
    struct Request {
        const LockedItem* info = nullptr;
        Ref<Component> cell{}, armoireUI{};  // to be drawn anew afterwards
        bool isUnLock = false;
        int fromFlag = 0, type = 0;
        std::string itemName{};  // of a theme; an unknown one leaves the pop-up as it is
    };

    Ref<Node> coinParent, CouponParent, videoBtn;               // the ways to pay
    Ref<Node> NoUnLockTipObj, GoCollectGoldCoinBtn, UnLockBtn;  // with coins: no garden yet, too few, enough

    virtual void InitMyself(const Request& request) = 0;
    virtual void RealHide() = 0;

    FIELDS(coinParent, CouponParent, videoBtn, NoUnLockTipObj, GoCollectGoldCoinBtn, UnLockBtn)
};
