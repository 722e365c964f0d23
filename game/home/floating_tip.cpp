/*
 * Shows one short message in a bubble that grows in, stays and shrinks away. Show starts PlayShow
 * as a routine, and the bubble's active state doubles as the sign that a tip is running.
 */
#include "game/home/floating_tip.h"

#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/stage.h"
#include "game/core/localize.h"

void FloatingTip::OnCreate() { bubble->SetActive(false); }

void FloatingTip::Show(const std::string& message, float leaving) {
    if (bubble->IsActiveSelf()) return;
    const std::string localized = GPLocalizeMgr::GetLocalizedValue(message);
    // A message without a translation is shown as it came.
    text->SetText(localized.empty() ? message : localized);
    node->SetParent(Stage::Scene());  // dialogs ask for tips too: it shows over them
    node->SetAsLastSibling();
    showing = StartRoutine(PlayShow(leaving));
}

void FloatingTip::Hide() {
    showing.Stop();
    // The scaling runs as a tween on the bubble, so it is ended along with the routine.
    Tweens::Kill(bubble.Get());
    bubble->SetActive(false);
}

Routine FloatingTip::PlayShow(float leaving) {
    bubble->SetActive(true);
    bubble->SetScale(startScaleSize);
    co_await ScaleTo(bubble, 1, startScaleTime).SetEase(Ease::OutBack).Finished();
    co_await Seconds(showTime);
    co_await ScaleTo(bubble, endScaleSize, leaving).SetEase(Ease::InBack).Finished();
    bubble->SetActive(false);
}
