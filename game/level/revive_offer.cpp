/*
 * Lays out the result of a story level and, while the level's reBorn flag is set, offers to go on
 * for three seconds. SetUpRegion picks the layout and starts the countdown; when that runs out,
 * the routine calls the same method again for a lost level, and the layout without an offer
 * appears.
 */
#include "game/level/revive_offer.h"

#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/level/level_report.h"
#include "game/level/story_level_in_play.h"

static constexpr float timeToDecide = 3;

static void SetActive(const std::vector<Ref<Node>>& nodes, bool on) {
    for (const Ref<Node>& node : nodes) node->SetActive(on);
}

void ReviveOffer::Show(bool offer) {
    SetActive(offered, offer);
    SetActive(usual, !offer);
}

bool ReviveOffer::SetUpRegion(int stars) {
    Stop();
    const auto story = StoryLevelInPlay::Running();
    const bool offer = story && story->reBorn;
    Show(offer);
    if (offer) {
        LevelReport::ReviveOffered();
        countDown = StartRoutine(timerCountDown());
    } else if (story && story->gameType == StoryLevelInPlay::timed) {
        SetActive(leaving, false);
        if (stars == 0) LevelReport::TimeOver();
        closeButton->SetActive(stars < 3);
    }
    return offer;
}

void ReviveOffer::Stop() { countDown.Stop(); }

Routine ReviveOffer::timerCountDown() {
    for (float left = timeToDecide; left > 0; left -= Clock::FrameTime()) {
        // Rounded up, so 2.4 seconds left reads 3 while the sprite is filled to 0.8; the 0 comes
        // only after the loop.
        countDownTxt->SetText(Format("{}", static_cast<int>(std::ceil(left))));
        countDownSprite->SetFill(left / timeToDecide);
        co_await NextFrame();
    }
    countDownTxt->SetText("0");
    // Cleared first, or SetUpRegion would start the offer anew.
    if (const auto story = StoryLevelInPlay::Running()) story->reBorn = false;
    SetUpRegion(0);
}
