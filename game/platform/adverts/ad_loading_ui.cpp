/*
 * Keeps a request for a reward video waiting behind a panel until a video is ready, five seconds
 * pass or the player closes it. ShowAdLoading finds or makes the panel, Init stores the request,
 * and OnFrame settles it. The request leaves `waiting` before a handler runs, so a handler may ask
 * again at once.
 */
#include "game/platform/adverts/ad_loading_ui.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "game/platform/adverts/ads_manager.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/phone/kept_panel.h"

static constexpr float IntervalTime = 0.5f, WaitTime = 5;
static constexpr const char* closing = "closing";

void AdLoadingUI::ShowAdLoading(const std::string& source, RewardHandle successAction, Handler<> failAction,
                                std::optional<RewardHandle> closedAction) {
    // Made again if the earlier panel is gone. If none can be made, the failure is reported half a
    // second later.
    if (!adLoading)
        if (const Ref<Node> made = Template("Platform/AdLoading").Make())
            adLoading = made->Get<AdLoadingUI>();
    if (adLoading)
        return adLoading->Init(source, std::move(successAction), std::move(failAction),
                               std::move(closedAction));
    CallAfter(IntervalTime, [fail = std::move(failAction)] {  // an answer never comes inside the question
        if (fail.IsAlive()) fail();
    });
}

void AdLoadingUI::Init(const std::string& source, RewardHandle successAction, Handler<> failAction,
                       std::optional<RewardHandle> closedAction) {
    GiveUp();  // whoever waited before
    waiting = Request{source, std::move(successAction), std::move(failAction), std::move(closedAction)};
    _currentTime = _stepTime = 0;
    // Without this the first frame would add all the time since the last request and could end the
    // wait at once.
    lastLook = Clock::UnscaledSeconds();
    Show();
}

void AdLoadingUI::OnFrame() {
    if (!waiting) return;
    const double now = Clock::UnscaledSeconds();
    // Stores the new time and takes the old one in a single step: from 12.0 to 12.4 adds 0.4
    // seconds.
    const auto passed = static_cast<float>(now - std::exchange(lastLook, now));
    _currentTime += passed;
    _stepTime += passed;
    progressBarImage->SetFill(std::min(_currentTime / WaitTime, 1.f));
    timeText->SetText(Format("{}", std::lround(std::min(_currentTime, WaitTime))));

    // The deadline is tested first, so at five seconds no further look is taken.
    if (_currentTime >= WaitTime) {
        // Comes before GiveUp: if the fail handler asks again, Init reaches Show, which cancels
        // this hide.
        HideSoon();
        GiveUp();
        // Made only when the wait runs out; a player who closes the panel doesn't get this notice.
        Template("ADSNotReadyPanel").Make();
    } else if (_stepTime > IntervalTime) {
        _stepTime = 0;
        if (!ZorvSDK::AdsManager::IsAvailableRewardVideo()) return;
        HideSoon();
        // Emptied before the video is asked for, so the next frame finds nothing to wait for and
        // can't ask twice.
        const Request ready = *std::exchange(waiting, {});
        if (ready._successAction.IsAlive())
            ADSStateManager::ShowRewardAd(ready._source, ready._successAction, ready._failAction,
                                          ready._closedAction);
    }
}

void AdLoadingUI::GiveUp() {
    const std::optional<Request> request = std::exchange(waiting, {});
    if (request && request->_failAction.IsAlive()) request->_failAction();
}

// Hides first, so that a fail handler which opens the panel again has the last word.
void AdLoadingUI::Click() {
    Hide();
    GiveUp();
}

void AdLoadingUI::Show() {
    CancelAfter(closing);
    KeptPanel::Show(*node, moveParent);
}
// Leaves the panel up for another half second. The name `closing` lets Show or an earlier Hide
// call this off.
void AdLoadingUI::HideSoon() {
    const auto hide = [this] { Hide(); };
    After(0.5f, hide, closing);
}
void AdLoadingUI::Hide() {
    CancelAfter(closing);
    KeptPanel::Hide(*node, moveParent);
}
