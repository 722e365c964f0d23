/*
 * Shows a short message by scaling its node up, waiting and scaling it down again. The node's
 * active flag doubles as the lock: Show returns while it is on, and PlayShow turns it off at the
 * end.
 */
#include "game/core/widgets/panel_tip.h"

#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/texts/localize.h"

void PanelTip::Show(const std::string& message) {
    if (node->IsActiveSelf()) return;
    const std::string localized = GPLocalizeMgr::GetLocalizedValue(message);
    // An empty result means there is no translation to show, so the message itself appears.
    node->GetInChildren<Text>()->SetText(localized.empty() ? message : localized);
    node->SetActive(true);
    StartRoutine(PlayShow());
}

Routine PanelTip::PlayShow() {
    // With the default times the whole run takes 0.4 + 1.3 + 0.4 = 2.1 seconds.
    node->SetScale(startScaleSize);
    co_await ScaleTo(node, startCompletedScaleSize, startScaleTime).SetEase(Ease::OutBack).Finished();
    co_await Seconds(showTime);
    co_await ScaleTo(node, endScaleSize, endScaleTime).SetEase(Ease::InBack).Finished();
    node->SetActive(false);
}
