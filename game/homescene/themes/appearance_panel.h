#pragma once
#include "engine/draw/sprite.h"
#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "game/homescene/themes/appearance_info.h"

class CanvasGroup;
class Image;
class UIListViews;

// The panel of themes, with a tab for the house's styles and one for the weathers. It leaves the upper part
// of the map in view, so that the player sees what a choice does.
class UIAppearancePanel : public Component {
public:
    void RefreshUI();
    void OnClickToggleCallBack(int type);  // a ThemeKind
    void OnClickBtnCloseCallback() { Hide(); }
    void Hide();
    void ImmediateClose();

private:
    void OnStart() override;
    void OnDisable() override;
    Routine Appear();
    void Init();
    void SetCurrentTagState(int type);

    Ref<Node> moveAbleDialogue;
    Ref<CanvasGroup> canvasGroup;
    Ref<UIListViews> weatherListView, appearanceListView;
    Ref<Image> tag_1, tag_bg_1, tag_2, tag_bg_2;  // the styles' tab, the weathers'
    std::vector<Sprite> tag_lights, tag_greys;    // their signs, in that order
    std::vector<Sprite> tag_bgs;                  // chosen, not chosen
    int currentType = ThemeKind::appearance;
    RoutineHandle appearing;

    FIELDS(moveAbleDialogue, canvasGroup, weatherListView, appearanceListView, tag_1, tag_bg_1, tag_2,
           tag_bg_2, tag_lights, tag_greys, tag_bgs)
    CALLS(OnClickToggleCallBack, OnClickBtnCloseCallback)
};

namespace Panels {
void ShowAppearancePanel();
}
