/*
 * Holds a request for a reward video until one is ready, the wait runs out or the player closes
 * the panel. Open stores the request through Init, and OnFrame counts the time and looks for a
 * video. One request waits at a time, and `waiting` is emptied before any handler is called.
 */
#include "game/platform/ad_loading_ui.h"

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
#include "game/platform/ads_manager.h"
#include "game/platform/ads_state_manager.h"

static constexpr float IntervalTime = 0.5f, WaitTime = 5;
static constexpr const char* closing = "closing";

void AdLoadingUI::Open(const std::string& source, Handler<RewardType> successAction, Handler<> failAction,
                       std::optional<Handler<RewardType>> closedAction) {
    if (!open) {
        const auto made = Template("Platform/AdLoading").Make();
        open = made ? made->Get<AdLoadingUI>() : nullptr;
    }
    if (open)
        return open->Init({source, std::move(successAction), std::move(failAction), std::move(closedAction)});
    CallAfter(IntervalTime, [fail = std::move(failAction)] {  // an answer never comes inside the question
        if (fail.IsAlive()) fail();
    });
}

void AdLoadingUI::Init(Request request) {
    // The earlier asker hears of the failure before its request is overwritten.
    GiveUp();  // whoever waited before
    // A hide still due from the last request would otherwise close the panel on the new one, as
    // would the end of a slide already running.
    CancelAfter(closing);
    waiting = std::move(request);
    _currentTime = _stepTime = 0;
    Tweens::Kill(moveParent.Get());
    moveParent->SetLocalPosition({});
    node->SetActive(false);  // so that it opens anew
    node->SetActive(true);
    node->SetAsLastSibling();
}

void AdLoadingUI::OnFrame() {
    if (!waiting) return;
    _currentTime += Clock::UnscaledFrameTime();
    _stepTime += Clock::UnscaledFrameTime();
    progressBarImage->SetFill(std::min(_currentTime / WaitTime, 1.f));
    // After 2.6 seconds the text reads 3 and the bar stands at 0.52.
    timeText->SetText(Format("{}", std::lround(std::min(_currentTime, WaitTime))));

    if (_currentTime >= WaitTime) {
        // The hide is scheduled before GiveUp, so that a fail handler which opens the panel again
        // can cancel it in Init.
        After(
            0.5f, [this] { Hide(); }, closing);
        GiveUp();
    } else if (_stepTime > IntervalTime) {
        _stepTime = 0;
        if (!ZorvSDK::AdsManager::IsAvailableRewardVideo()) return;
        After(
            0.5f, [this] { Hide(); }, closing);
        const Request ready = *std::exchange(waiting, {});
        // If the asker is gone by now, no video is shown, as nobody is left to reward.
        if (ready.success.IsAlive())
            ADSStateManager::ShowRewardAd(ready.source, ready.success, ready.fail, ready.closed);
    }
}

void AdLoadingUI::GiveUp() {
    // Taken out first: a handler may call Open again, and its new request must not be wiped.
    const std::optional<Request> request = std::exchange(waiting, {});
    if (request && request->fail.IsAlive()) request->fail();
}

void AdLoadingUI::Click() {
    Hide();
    GiveUp();
}

void AdLoadingUI::Hide() {
    CancelAfter(closing);
    MoveLocalY(moveParent, 2560, 0.2f).SetEase(Ease::InBack).OnComplete([this] { node->SetActive(false); });
}
