/*
 * Scales the panel's parent to the canvas, dresses both edges in the sprite for the screen's
 * shape, and leaves the panel open at its origin or one height above its place.
 */
#include "game/events/new_year/new_year_panel.h"

#include "engine/draw/image.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/screen_tools.h"

// The panel moves in a frame that counts the same height on every screen.
void NewYearPanel::OnStart() {
    // A canvas 1920 high gives 0.75, so the panel's 2560 units fill it exactly.
    node->Parent()->SetScale(Screen::CanvasSize().y / height);
    SwitchTopBotImg();
    CreateFinish();
}

void NewYearPanel::CreateFinish() {
    if (Board().newNewYearMode) return ShowNewYearPanel();
    // Added to the present position, so a second call would lift it further.
    node->SetAnchoredPosition(node->AnchoredPosition() + Vec2{0, height});
}

void NewYearPanel::ShowNewYearPanel() {
    HideTops();
    node->SetAnchoredPosition({});
}

void NewYearPanel::HideTops() {
    for (const Ref<Image>& top : tops) top->SetColour({1, 1, 1, 0});
}

void NewYearPanel::SwitchTopBotImg() {
    for (const Ref<Image>& edge : {newYearTitleImg, newYearButtomImg}) {
        edge->SetSprite(ipadOrXImg.at(SAUtil::isWidthSreen() ? 0 : 1));
        edge->SetNativeSize();
    }
}
