#pragma once
#include "engine/scene/component.h"
#include "game/core/progress/game_data_manager.h"

class Button;

// The props at the bar of chips, in a level against the clock: there the top bar has no room for them.
class PropArea : public Component {
public:
    void BottomAreaInit();
    void SetPopAreaInteractableState(bool state);

private:
    void OnUsePropSuccess(GameDataManager::PropType propType);

    Ref<Node> bottomAreaBgImage, propAreaRT;
    Ref<Node> scrollContent;  // the chips, which make way
    Ref<Button> seekPropButton, timerPropButton;

    FIELDS(bottomAreaBgImage, propAreaRT, scrollContent, seekPropButton, timerPropButton)
};
