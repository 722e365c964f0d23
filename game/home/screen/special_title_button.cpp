/*
 * Passes taps on the two halves to the tabs and shows which half is chosen.
 */
#include "game/home/screen/special_title_button.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/home/screen/home_tabs.h"

// The tabs light the button, if they do switch.
void SpecialTitleButton::OnGame1BtnClick(int index) {
    if (index == 0) tabs->OnClickGame1Button();
    if (index == 1) tabs->OnClickGame1Button_Special();
}

void SpecialTitleButton::Light(bool special) {
    for (const Ref<Node>& button : btnArray) {
        // The last button stands for the special levels: with special false, the first gives false
        // == false and is lit, the last true == false and is not.
        const bool lit = (button == btnArray.back()) == special;
        button->Get<Image>()->SetSprite(lit ? hightLight : darkLight);
        button->GetInChildren<Text>()->SetColour(HomeTabs::LabelColour(lit));
    }
}
