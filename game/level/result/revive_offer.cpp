/*
 * Lays out the result's buttons for the running level and runs the countdown of the offer to go
 * on. SetUpRegion reads the story's state and, while the offer stands, starts timerCountDown. When
 * time runs out, that routine clears the offer and calls SetUpRegion again for the lost level.
 */
#include "game/level/result/revive_offer.h"

#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/level/play/level_report.h"
#include "game/level/play/story_level_in_play.h"
#include "game/level/props/panels.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/adverts/reward_video_button.h"

static constexpr float timeToDecide = 3;
static constexpr float timeToArrive = 1;  // the result's, until the offer can be seen

void ReviveOffer::SetUpRegion(int startCount) {
    // A countdown left from an earlier layout would later replace this one with the lost level's.
    Stop();
    const auto story = StoryLevelInPlay::Running();
    const bool reborn = story && story->reBorn;
    const bool timed = story && story->gameType == StoryLevelInPlay::timed;
    reStartBG->SetActive(reborn);
    for (const Ref<Node>& part : usual) part->SetActive(!reborn);
    nextButton->SetActive(!reborn && !timed);
    backHomeButton->SetActive(!reborn && !timed);
    RestartBtn->SetActive(!reborn && timed && startCount == 0);
    NextLevel->SetActive(!reborn && timed && startCount > 0);
    // A timed level with three stars cannot be closed; with 0 to 2 stars it can.
    closeButton->SetActive(!reborn && (!timed || startCount < 3));
    const bool videos = timed && !reborn && Board().allAdsEnableState;
    restartAndGetItem->node->SetActive(videos && startCount == 0);
    ThreeStarAndNext->node->SetActive(videos && startCount == 3);
    if (reborn) {
        LevelReport::ReviveOffered();
        timerCountDownCortine = StartRoutine(timerCountDown());
    } else if (timed && startCount == 0) {
        LevelReport::TimeOver();
    }
}

void ReviveOffer::Stop() { timerCountDownCortine.Stop(); }

Routine ReviveOffer::timerCountDown() {
    countDownTxt->SetText("3");
    countDownSprite->SetFill(1);
    co_await Seconds(timeToArrive);
    for (float left = timeToDecide; left > 0;) {
        // Rounding up shows 3 for 2.4 seconds left and 1 for 0.1, so 0 appears only when time is
        // over.
        countDownTxt->SetText(Format("{}", static_cast<int>(std::ceil(left))));
        countDownSprite->SetFill(left / timeToDecide);
        co_await NextFrame();
        // Time stands still during an advert or a pause, though the loop goes on each frame.
        if (!ADSStateManager::IsAdvertOpen() && !Panels::IsPauseOpen()) left -= Clock::FrameTime();
    }
    countDownTxt->SetText("0");
    // This has to come before the new layout, which would otherwise find the offer still standing
    // and start another countdown.
    if (const auto story = StoryLevelInPlay::Running()) story->reBorn = false;
    SetUpRegion(0);
}
