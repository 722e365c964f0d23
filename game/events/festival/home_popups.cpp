#include "game/events/festival/home_popups.h"

#include "engine/core/clock.h"
#include "game/core/guide/calm_screen.h"

// Longer than the home screen waits before it shows what the stars have opened.
static constexpr float patience = 0.5f;

void HomePopups::OnFrame() {
    calmSeconds = !waiting.empty() && CalmScreen::IsCalm() ? calmSeconds + Clock::FrameTime() : 0;
    if (calmSeconds < patience) return;
    const std::function<void()> open = std::move(waiting.front());
    waiting.pop_front();
    open();
}
