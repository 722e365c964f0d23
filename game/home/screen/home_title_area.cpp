/*
 * Shows the star count at the top of the home screen, counting up from the number shown last time,
 * and fits the bar's picture to the screen.
 */
#include "game/home/screen/home_title_area.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/screen_tools.h"

void HomeTitleArea::OnStart() {
    constexpr float lineHeight = 140;
    topBarBgImage->SetSprite(SAUtil::isWidthSreen() ? padBarSprite : phoneBarSprite);
    coinRect->SetAnchoredPosition(
        {coinRect->AnchoredPosition().x, starRect->AnchoredPosition().y - lineHeight});
}

void HomeTitleArea::ShowStars() {
    // Static, so the number outlives the screen; -1 means none shown yet. With 12 seen and 15 now,
    // the text starts at 12 and runs to 15 after half a second; without a gain it is set at once.
    static int lastSeen = -1;
    const int stars = ScenePath::Instance->allStarCount;
    const int before = std::exchange(lastSeen, stars);
    starNum->SetText(Format("{}", before >= 0 && before < stars ? before : stars));
    if (before < 0 || before >= stars) return;
    TweenNumber(
        static_cast<float>(before), static_cast<float>(stars), 0.6f,
        [this](float value) { starNum->SetText(Format("{:.0f}", value)); }, this)
        .SetDelay(0.5f)
        .OnStart([this] { Jump(starRect); });
}

void HomeTitleArea::Jump(Ref<Node> counter) {
    // Ends a jump still running, so two don't pull at the scale at once.
    Tweens::Kill(counter.Get(), true);
    PunchScale(counter, {0.12f, 0.12f}, 0.4f, 6, 0.4f);
}
