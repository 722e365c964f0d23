#pragma once
#include "engine/core/event.h"
#include "engine/scene/component.h"

class CanvasGroup;

// For developers: a window over every screen, with a button for each friend that ends their mission.
class UIGMToolsWindow : public Component {
public:
    static inline Event<int>
        EndMission;  // of this friend, as if it were done; whoever keeps missions listens

    void OnClickBtnOpenGMWindowCallback() { Open(true); }
    void OnClickBtnCloseCallback() { Open(false); }
    void OnClickBtnAddAlphaCallback();
    void OnClickBtnSubAlphaCallback();
    void OnClickBtnRoleRequestMissionCallback(int roleID) { EndMission.Raise(roleID); }

private:
    void OnCreate() override;
    void Open(bool open);

    Ref<Node> btnGM;
    Ref<Node> content;
    Ref<CanvasGroup> canvasGroup;
    float alphaValue = 0.1f;  // a press on lighter or darker
    FIELDS(btnGM, content, canvasGroup, alphaValue)
    CALLS(OnClickBtnOpenGMWindowCallback, OnClickBtnCloseCallback, OnClickBtnAddAlphaCallback,
          OnClickBtnSubAlphaCallback, OnClickBtnRoleRequestMissionCallback)
};
