#include "game/story/player/idle_tips.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/texts/localize.h"
#include "game/story/player/story_tutorial.h"

static constexpr float pauseSeconds = 8, showSeconds = 8;
static constexpr int tipsInRound = 6;

void IdleTips::setTipsInGame(int tipsCount) {
    if (!GPLocalizeMgr::GetIsReady()) return;
    for (int i = 1; i <= tipsCount; i++)
        tips.push_back(GPLocalizeMgr::GetLocalizedValue(
            Format("ID_StoryMode_C1_Mission{}_tips{}", Board().curItemData->sequence, i)));
}

void IdleTips::setTipsBubbleInit() {
    tipsIndex = 0;
    bubbleWaitTime = bubbleShowTime = 0;
    bubbleShowed = false;
    tipsBubble->node->Parent()->SetActive(false);
}

void IdleTips::BubbleUpdateCheck() {
    if (tips.empty()) return;
    bubbleWaitTime += Clock::FrameTime();
    if (bubbleWaitTime > pauseSeconds && !bubbleShowed) showTipsBubble();
    if (!bubbleShowed) return;
    bubbleShowTime += Clock::FrameTime();
    if (bubbleShowTime > showSeconds) HideTipsBubble();
}

void IdleTips::showTipsBubble() {
    bubbleShowed = true;
    bubbleShowTime = 0;
    const int round = std::min(tipsInRound, static_cast<int>(tips.size()));
    if (std::ssize(showedIndex) >= round) showedIndex.clear();
    do tipsIndex = Random::Range(0, round);
    while (!showedIndex.insert(tipsIndex).second);
    tipsBubble->SetText(tips[static_cast<size_t>(tipsIndex)]);
    tipsBubble->node->Parent()->SetActive(true);
}

void IdleTips::HideTipsBubble() {
    if (tutorial->IsRunning()) return;
    if (std::exchange(bubbleShowed, false)) bubbleWaitTime = 0;
    tipsBubble->node->Parent()->SetActive(false);
}
