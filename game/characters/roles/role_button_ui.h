#pragma once
#include "engine/scene/component.h"

// A friend's tab in the role panel: the face, or a shadow with a lock.
class RoleButtonUI : public Component {
public:
    int roleID = 0;

    void CkeckBtnState();
    void OnClick();

private:
    void OnEnable() override { CkeckBtnState(); }

    Ref<Node> UnlockImage, LockImage, redDot;
    bool isLock = false;
    FIELDS(roleID, UnlockImage, LockImage, redDot)
    CALLS(OnClick)
};
