#pragma once
#include <functional>

#include "engine/scene/component.h"

class ClipPlayer;

// A notice with one button: no advert, or no network. What follows runs once the player has confirmed it.
class ADSNotReadyPanel : public Component {
public:
    std::function<void()> completeFun;

    void OnConfirmButtonClick();

private:
    void OnStart() override;
    void OnDestroy() override;
    Ref<ClipPlayer> selfAnim;
    bool confirmed = false;

    CALLS(OnConfirmButtonClick)
};
