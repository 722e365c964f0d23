#include "engine/draw/calm.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/clock.h"

namespace {

constexpr double shortestPause = 1.5 / 60;  // between two pictures: every second frame is left out
constexpr float fast = 0.25f;               // screen widths a second, in place or in size

}  // namespace

void Calm::Set(bool alone) {
    if (alone && !isAlone) isLively = true;  // nothing has been measured yet
    isAlone = alone;
}

bool Calm::SkipsFrame() const {
    return isAlone && !isLively && std::abs(Clock::UnscaledSeconds() - lastWalk) < shortestPause;
}

void Calm::BeginWalk() {
    before.swap(spots);
    spots.clear();
}

void Calm::Note(const Matrix& m, const Rect& rect) {
    if (!isAlone) return;
    const float scale = std::sqrt(std::abs(m.a * m.d - m.b * m.c));
    spots.push_back({m * rect.Centre(), scale * std::max(rect.width, rect.height)});
}

// Where something has appeared or gone, nobody knows yet how fast it is.
void Calm::EndWalk(float screenWidth) {
    const double now = Clock::UnscaledSeconds();
    const float most = fast * screenWidth * static_cast<float>(now - std::exchange(lastWalk, now));
    isLively = !std::ranges::equal(spots, before, [&](const Spot& a, const Spot& b) {
        return std::abs(a.middle.x - b.middle.x) + std::abs(a.middle.y - b.middle.y) +
                   std::abs(a.size - b.size) <=
               most;
    });
}
