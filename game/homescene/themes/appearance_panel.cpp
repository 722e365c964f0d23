/*
 * Shows the panel of themes from its making to its closing. ShowAppearancePanel hands the new
 * panel to AppearanceController, whose CatchUp is called once the tabs are drawn. After that
 * currentType decides which tab is lit and which list is active. A list is built when its tab is
 * first shown and only refreshed later.
 */
#include "game/homescene/themes/appearance_panel.h"

#include <utility>

#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "game/core/board/scene_path.h"
#include "game/homescene/themes/appearance_controller.h"
#include "game/homescene/themes/appearance_data_mgr.h"
#include "game/homescene/themes/theme_list.h"
#include "game/platform/reports/tga_event.h"

static constexpr float startFadeTime = 0.1f, fadeTime = 0.5f, delayTime = 0.5f;

static void ReportTab(int type) {
    // A type that is neither of the two kinds is reported as "default".
    TGAEvent::TrackAppearanceOpenEvent("room_reward_click", type == ThemeKind::weather      ? "weather"
                                                            : type == ThemeKind::appearance ? "room"
                                                                                            : "default");
}

void Panels::ShowAppearancePanel() {
    const Ref<Node> panel = Template("Themes/AppearancePanel").Make();
    AppearanceController::Instance->SetAppearancePanel(panel->Get<UIAppearancePanel>());
}

void UIAppearancePanel::OnStart() {
    ScenePath::isPanelShowing = true;
    // The panel can't be seen or touched until Appear has waited its 0.2 seconds.
    canvasGroup->alpha = 0;
    canvasGroup->touchable = false;
    appearing = StartRoutine(Appear());
    Init();
}

Routine UIAppearancePanel::Appear() {
    co_await Seconds(0.2f);
    FadeTo(canvasGroup, 1, startFadeTime);
    canvasGroup->touchable = true;
    moveAbleDialogue->SetScale(0.5f);
    ScaleTo(moveAbleDialogue, 1, 0.35f).SetEase(Ease::Linear);
}

void UIAppearancePanel::Init() {
    SetCurrentTagState(currentType);
    ReportTab(currentType);
    AppearanceController::Instance->CatchUp();  // it also fills the list
}

void UIAppearancePanel::SetCurrentTagState(int type) {
    const auto show = [&](Image& sign, Image& back, size_t index, bool chosen) {
        // The calls of at() throw when a sprite is missing: each of the three lists needs two.
        sign.SetSprite((chosen ? tag_lights : tag_greys).at(index));
        back.SetSprite(tag_bgs.at(chosen ? 0 : 1));
    };
    show(*tag_1, *tag_bg_1, 0, type == ThemeKind::appearance);
    show(*tag_2, *tag_bg_2, 1, type == ThemeKind::weather);
}

void UIAppearancePanel::RefreshUI() {
    const auto show = [](UIListViews& list, const std::vector<ItemPtr>& themes, bool chosen) {
        list.node->SetActive(chosen);
        // A hidden list is left as it is. It catches up when its tab is chosen, because that calls
        // RefreshUI again.
        if (!chosen) return;
        list.isInit ? list.RefreshCurrentItemList() : list.InitData(themes);
    };
    const AppearanceDataMgr& tables = *AppearanceDataMgr::Instance;
    show(*appearanceListView, tables.appearanceDataList, currentType == ThemeKind::appearance);
    show(*weatherListView, tables.weatherDataList, currentType == ThemeKind::weather);
}

void UIAppearancePanel::OnClickToggleCallBack(int type) {
    SetCurrentTagState(type);
    // The exchange stores the new type and gives back the old one, so a tap on the open tab stops
    // here without a report or a refresh.
    if (std::exchange(currentType, type) == type) return;
    ReportTab(type);
    RefreshUI();
}

void UIAppearancePanel::Hide() {
    // The routine has to stop first. If the panel is closed within the first 0.2 seconds, Appear
    // would otherwise wake up, make it touchable again and scale the dialogue back to 1.
    appearing.Stop();
    Tweens::Kill(moveAbleDialogue.Get());
    canvasGroup->touchable = false;
    FadeTo(canvasGroup, 0, fadeTime).SetDelay(delayTime);
    ScaleTo(moveAbleDialogue, 0.6f, 0.2f).SetEase(Ease::Linear).OnComplete([this] {
        node->SetActive(false);
        node->DestroyAfter(0.18f);
    });
}

void UIAppearancePanel::ImmediateClose() { node->Destroy(); }

void UIAppearancePanel::OnDisable() {
    ScenePath::isPanelShowing = false;
    // The controller may be gone before the panel is, hence the check.
    if (AppearanceController::Instance) AppearanceController::Instance->isOpen = false;
}
