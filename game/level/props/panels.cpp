/*
 * Makes shared pop-ups from their templates and fills them in before the caller gets them. Open
 * makes the node and OpenAs picks the component on it; where that gives none, the setup is skipped
 * and the caller receives none. The pause panel and the advert question are remembered between
 * calls, and the state of the rating question is kept both on the board and in the preferences.
 */
#include "game/level/props/panels.h"

#include <utility>

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/prefs_key.h"
#include "game/level/props/get_reward_panel.h"
#include "game/platform/adverts/ad_confirm.h"
#include "game/platform/adverts/ads_not_ready_panel.h"
#include "game/platform/phone/phone_utilities.h"
#include "game/platform/reports/tga_event.h"

namespace Panels {

Ref<Node> Open(const std::string& name) { return Template(name).Make(); }

template <class T>
static Ref<T> OpenAs(const std::string& name) {
    const Ref<Node> opened = Open(name);
    return opened ? opened->Get<T>() : nullptr;
}

Ref<GetRewardPanel> ShowGetRewardPanel(int propSource, int propNum, int rewardIconIndex, int rewardType) {
    const auto panel = OpenAs<GetRewardPanel>("GetRewardPanel");
    if (panel) panel->PanelInit(propSource, propNum, rewardIconIndex, rewardType);
    return panel;
}
Ref<GetRewardPanel> ShowGetRewardPanel(int propSource, int propNum, GameDataManager::PropType propType,
                                       std::function<void()> callback) {
    const auto panel = OpenAs<GetRewardPanel>("GetRewardPanel");
    if (panel) panel->PanelInit(propSource, propNum, propType, std::move(callback));
    return panel;
}

Ref<Node> ShowSettingPanel() {
    // Read afresh at each opening. The variant with a login needs both this stored 1 and the
    // board's permission.
    Board().IsOpenLogin = Preferences::GetInt(PrefsKey::loginOffered);
    return Open(Board().IsOpenLogin == 1 && Board().isCanOpenLogin ? "SettingUI_AndroidLianYun"
                                                                   : "SettingUI");
}

// The last pause panel made, so that IsPauseOpen can ask about it; a hidden one counts as closed.
static Ref<Node> pausePanel;
Ref<Node> ShowPausePanel() { return pausePanel = Open("PauseUI"); }
bool IsPauseOpen() { return pausePanel && pausePanel->IsActive(); }

Ref<ADSNotReadyPanel> ShowADSNotReadyPanel() { return OpenAs<ADSNotReadyPanel>("ADSNotReadyPanel"); }

// ---- used again

void ShowAdConfirm(const std::string& tips, std::function<void()> action) {
    static Ref<Adconfirm> adConfirm;
    // Made only when there is none to use. A panel that is still there just gets the new tips and
    // action, which replace those of the call before.
    if (!adConfirm) adConfirm = OpenAs<Adconfirm>("Platform/AdConfirm");
    if (adConfirm) adConfirm->init(tips, std::move(action));
}

// ---- rating

void ShowCommentDialog() {
    if (!Board().commentDialogEnable) return;
    TGAEvent::CommonTrackEvent("comment_dialog_show");
    Log::Write("==========弹出IOS原生评论框");
    ZorvSDK::CommomUtils::ShowAppleSystemCommentDialog();
    // The call above returns no answer, so asking once is enough to end the matter. The game's own
    // dialog checks the same flag and stays away too.
    Board().commentDialogEnable = false;
    Preferences::SetInt(PrefsKey::commentDialogEnableKey, 0);
    Preferences::Save();
}

Ref<RatingPanel> ShowCommentDialog(bool firstState) {
    if (!Board().commentDialogEnable) return nullptr;
    const auto dialog = OpenAs<RatingPanel>("CommentDialog");
    // Leaving before the marks below means that a missing template doesn't count as shown. A
    // dialog that does open is marked as shown, but commentDialogEnable stays on, so it may be
    // asked for again.
    if (!dialog) return nullptr;
    dialog->isFirstShown = firstState;
    Board().commentDialogShown = true;
    Preferences::SetInt(PrefsKey::commentDialogShownKey, 1);
    Preferences::Save();
    TGAEvent::CommonTrackEvent("comment_dialog_show");
    return dialog;
}

}  // namespace Panels
