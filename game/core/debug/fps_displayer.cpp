/*
 * Counts frames and real time until updateInterval is over, then writes frames divided by seconds
 * into the Text on its own node, which must have one.
 */
#include "game/core/debug/fps_displayer.h"

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"

void FPSDisplayer::OnCreate() { fpsText = node->Get<Text>(); }

void FPSDisplayer::OnFrame() {
    timeCounter += Clock::UnscaledFrameTime();
    frameCounter++;
    // The second test matters when updateInterval is 0: no time passed would mean a division by
    // zero. 30 frames in 0.5 seconds show 60.00.
    if (timeCounter < updateInterval || timeCounter <= 0) return;
    fpsText->SetText(Format("FPS: {:.2f}", static_cast<float>(frameCounter) / timeCounter));
    timeCounter = 0;
    frameCounter = 0;
}
