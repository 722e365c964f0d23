/*
 * Shows a count as text at once, while the bar glides after it: DisplayProgress sets the goal and
 * OnFrame moves the fill towards it.
 */
#include "game/modes/spot_difference/template_progress.h"

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/smooth_damp.h"

void TemplateProgress::DisplayProgress(int finishedNum, int totalNum) {
    progressText->SetText(Format("{} / {}", finishedNum, totalNum));
    // 3 of 5 gives 0.6. A total of zero gives an empty bar instead of a division by zero.
    targetFillAmount = totalNum > 0 ? static_cast<float>(finishedNum) / static_cast<float>(totalNum) : 0;
}

void TemplateProgress::OnFrame() {
    constexpr float smoothing = 0.2f, closeEnough = 0.001f;
    if (fillImage->Fill() == targetFillAmount) return;
    const float fill =
        SmoothDamp(fillImage->Fill(), targetFillAmount, currentFillVelocity, smoothing, Clock::FrameTime());
    // Smoothing only creeps closer, so the last 0.001 is jumped; the equality test above can then
    // end the work.
    fillImage->SetFill(std::abs(fill - targetFillAmount) < closeEnough ? targetFillAmount : fill);
}
