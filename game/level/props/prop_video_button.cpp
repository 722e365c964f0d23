/*
 * Switches a prop between its counter and a video. ShowCount picks the side: a count above zero
 * shows the number and turns the video button off, zero or less does the reverse. Every callback
 * of the video makes the button tappable again, and a completed one goes on to Reward.
 */
#include "game/level/props/prop_video_button.h"

#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/core/progress/game_data_manager.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/video_reward.h"
#include "game/platform/adverts/reward_video_button.h"

void PropVideoButton::OnCreate() {
    if (!selfRewardVideoButton) selfRewardVideoButton = node->Get<RewardVideoButton>();
    selfRewardVideoButton->targetRewardVideoButtonHandle = this;
}

void PropVideoButton::ShowCount(int num, Ref<Text> label, Ref<Node> background, Ref<Node> videoTag) {
    if (label) {
        label->SetText(num == GameDataManager::unlimitedProps ? "∞" : Format("{}", num));
        label->node->SetActive(num > 0);
    }
    if (background) background->SetActive(num > 0);
    if (videoTag) videoTag->SetActive(num <= 0);
    selfRewardVideoButton->SetEnabled(num <= 0);
}

void PropVideoButton::SetInteractable(bool on) {
    if (const auto button = selfRewardVideoButton->node->Get<Button>()) button->SetInteractable(on);
}

void PropVideoButton::AwaitVideo() {
    // While MustWait holds, the button stays tappable.
    if (!selfRewardVideoButton->MustWait()) SetInteractable(false);
}

void PropVideoButton::RewardVideoCompleted(RewardType kind) {
    SetInteractable(true);
    Reward(kind);
}

void PropVideoButton::Reward(RewardType kind) {
    // Other kinds give nothing here; a subclass handles its own first and passes the rest down.
    if (kind == RewardType::Seek)
        VideoReward::Give("prop", GetRewardPanel::Prop, VideoReward::HintsPerVideo(), 0,
                          GetRewardPanel::Hint);
}
