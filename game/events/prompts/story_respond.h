#pragma once
#include "engine/scene/scenes.h"

class Button;
class Text;

// The button at the end of a level list that asks what the player thinks, once a minute at most.
class StoryRespond : public Component {
public:
    int respondChannel = 0;  // the list's mode

    void Init(int channel) { respondChannel = channel; }
    void ShowAdvice();
    void CoolDown();  // the player has just said something

private:
    void OnCreate() override;
    void OnFrame() override;

    Ref<Button> respondBtn;
    Ref<Text> CoolDownLbl;
    Template advicePanelPrefeb;
    Ref<Node> advicePanel;  // made when first wanted
    float coolDown = 0;     // seconds
    FIELDS(respondBtn, CoolDownLbl, advicePanelPrefeb)
};
