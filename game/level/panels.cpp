/*
 * Makes the shared pop-ups from their templates and does what belongs to each opening: fills a
 * reward panel, tracks an event, sets a mark on the board or saves a preference. Panels are made
 * through Open, whose empty result is passed on to the caller. The role and armoire panels are
 * held to one at a time by marks that are only set here, and the rating dialogs depend on a flag
 * on the board.
 */
#include "game/level/panels.h"

#include <utility>

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "game/core/scene_path.h"
#include "game/level/get_reward_panel.h"
#include "game/platform/tga_event.h"

namespace Panels {

static ScenePath& Board() { return *ScenePath::Instance; }

Ref<Node> Open(const std::string& name) { return Template(name).Make(); }

template <class... Values>
static Ref<GetRewardPanel> OpenReward(Values... values) {
    // An opened node without the component stays open, but the caller gets none.
    const auto opened = Open("GetRewardPanel");
    const auto panel = opened ? opened->Get<GetRewardPanel>() : nullptr;
    if (panel) panel->PanelInit(values...);
    return panel;
}
Ref<GetRewardPanel> ShowGetRewardPanel(int propSource, int propNum, int rewardIconIndex, int rewardType) {
    return OpenReward(propSource, propNum, rewardIconIndex, rewardType);
}
Ref<GetRewardPanel> ShowGetRewardPanel(int propSource, int propNum, GameDataManager::PropType propType) {
    return OpenReward(propSource, propNum, propType);
}

Ref<Node> ShowSettingPanel() {
    // Read anew at each opening, so a value saved since the last one counts.
    Board().IsOpenLogin = Preferences::GetInt("isOpenLogin");
    return Open(Board().IsOpenLogin == 1 && Board().isCanOpenLogin ? "SettingUI_AndroidLianYun"
                                                                   : "SettingUI");
}
Ref<Node> ShowPausePanel() { return Open("PauseUI"); }

Ref<Node> ShowRoleUIPanel() {
    // The exchange sets the mark and tells whether it was set already. While the map is held, the
    // short circuit leaves the mark untouched.
    if (!homeMapMoves || std::exchange(Board().roleUIOpen, true)) return nullptr;
    TGAEvent::CommonTrackEvent("click_favorable");
    return Open("RoleFavoraUI");
}

Ref<Node> ShowArmoireUIPanel() {
    if (!homeMapMoves || std::exchange(Board().armoireUIOpen, true)) return nullptr;
    return Open("ArmoireUI");
}

Ref<Node> ShowTravelUIPanel() {
    static Ref<Node> panel;
    // Switching the panel off and on again within one call makes it run its activation anew.
    if (panel)
        panel->SetActive(false);
    else
        panel = Open("TravelUI");
    if (panel) panel->SetActive(true);
    return panel;
}

Ref<Node> ShowSlotUIPanel() {
    TGAEvent::CommonTrackEvent("lottery_open");
    return Open("SlotUI");
}

void ShowSystemCommentDialog() {
    if (!Board().commentDialogEnable) return;
    TGAEvent::CommonTrackEvent("comment_dialog_show");
    Log::Write("==========弹出IOS原生评论框");
    Log::Write("当前平台调用无效");
    // Cleared on the board and in the preferences, so the question isn't put again after a restart
    // either.
    Board().commentDialogEnable = false;
    Preferences::SetInt("CommentDialogEnable", 0);
    Preferences::Save();
}

Ref<Node> ShowCommentDialog(bool firstState) {
    if (!Board().commentDialogEnable) return nullptr;
    // Set before the dialog is made, so that it can be read from its very first step.
    commentDialogIsFirst = firstState;
    const auto dialog = Open("CommentDialog");
    if (!dialog) return nullptr;
    Board().commentDialogShown = true;
    Preferences::SetInt("CommentDialogShown", 1);
    Preferences::Save();
    TGAEvent::CommonTrackEvent("comment_dialog_show");
    return dialog;
}

}  // namespace Panels
