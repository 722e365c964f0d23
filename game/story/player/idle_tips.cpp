/*
 * Counts frame time in two clocks, one for the pause between tips and one for the tip on show, and
 * picks at random among tips whose find is still open. Until setTipsInGame has filled the tips,
 * the frame check returns at once. Speech in the picture hides a tip, and an item's hint covers it
 * without ending it.
 */
#include "game/story/player/idle_tips.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/texts/localize.h"
#include "game/story/player/puzzle_level_controller.h"
#include "game/story/player/story_picture.h"
#include "game/story/player/story_tutorial.h"

static constexpr float pauseSeconds = 8, showSeconds = 8;
static constexpr size_t tipsInRound = 6;

void IdleTips::setTipsInGame(int tipsCount, std::vector<std::string> leadsTo) {
    finds = std::move(leadsTo);
    // Without texts the list stays empty and no bubble ever comes up.
    if (!GPLocalizeMgr::GetIsReady()) return;
    for (int i = 1; i <= tipsCount; i++)
        tips.push_back(GPLocalizeMgr::GetLocalizedValue(
            Format("ID_StoryMode_C1_Mission{}_tips{}", Board().curItemData->sequence, i)));
}

void IdleTips::setTipsBubbleInit() {
    bubbleWaitTime = bubbleShowTime = 0;
    bubbleShowed = false;
    tipsBubble->node->Parent()->SetActive(false);
}

// An item's hint has the same place, and goes first.
void IdleTips::OnFrame() {
    BubbleUpdateCheck();
    tipsBubble->node->Parent()->SetActive(bubbleShowed && !hintBubble->IsActiveSelf());
}

void IdleTips::BubbleUpdateCheck() {
    if (tips.empty()) return;
    bubbleWaitTime += Clock::FrameTime();
    // The pause goes on counting during speech, so a tip may follow as soon as the speech has
    // gone.
    if (picture->Speech()) return HideTipsBubble();  // a friend's answer is read first
    if (bubbleWaitTime > pauseSeconds && !bubbleShowed) showTipsBubble();
    if (!bubbleShowed) return;
    bubbleShowTime += Clock::FrameTime();
    if (bubbleShowTime > showSeconds) HideTipsBubble();
}

bool IdleTips::IsOfUse(size_t tip) const {
    // A tip beyond the known finds can't be checked and counts as useful.
    return tip >= finds.size() || !PuzzleLevelController::Instance->IsTaken(finds[tip]);
}

void IdleTips::showTipsBubble() {
    std::vector<size_t> useful, fresh;
    for (size_t tip = 0; tip < std::min(tipsInRound, tips.size()); tip++)
        if (IsOfUse(tip)) useful.push_back(tip);
    if (useful.empty()) return;
    const auto isFresh = [this](size_t tip) { return !showedIndex.contains(tip); };
    std::ranges::copy_if(useful, std::back_inserter(fresh), isFresh);
    // Every useful tip has been shown, so a new round begins with all of them. Its first tip may
    // be the one shown last.
    if (fresh.empty()) {
        showedIndex.clear();
        fresh = useful;
    }
    const size_t tip = fresh[static_cast<size_t>(Random::Range(0, static_cast<int>(fresh.size())))];
    showedIndex.insert(tip);
    bubbleShowed = true;
    bubbleShowTime = 0;
    tipsBubble->SetText(tips[tip]);
    tipsBubble->node->Parent()->SetActive(true);
}

void IdleTips::HideTipsBubble() {
    if (tutorial->IsRunning()) return;
    // The pause restarts only if a bubble was up. Otherwise each tap, which also ends here, would
    // put off the next tip.
    if (std::exchange(bubbleShowed, false)) bubbleWaitTime = 0;
    tipsBubble->node->Parent()->SetActive(false);
}
