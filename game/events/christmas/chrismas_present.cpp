/*
 * Takes a tap on a present through payment to its prize. Collect chooses snowman or video by the
 * record's type, and both ways meet in getPresent, which notes the prize as owed, records the id
 * and has the tree refill the place. They differ in the payout: the snowman's waits for the
 * opening box to finish, the video's comes at once.
 */
#include "game/events/christmas/chrismas_present.h"

#include "engine/core/random.h"
#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "game/core/progress/game_data_manager.h"
#include "game/events/christmas/chrismas_tree.h"
#include "game/events/christmas/tree_panel.h"
#include "game/events/festival/festival_tools.h"
#include "game/events/festival/owed_prize.h"
#include "game/events/festival/present_bundle.h"
#include "game/platform/reports/tga_event.h"

void ChrismasPresent::init(const ChrismasPresentData& record, ChrismasTree& tree) {
    mydata = record;
    treeView = &tree;
    showimage->SetSprite(node->Parent()->Get<Image>()->GetSprite());
    showimage->SetNativeSize();
    adIcon->SetActive(mydata.type == ChrismasPresentData::forVideo);
    ClickMe->SetActive(false);
}

// ---- taking it

void ChrismasPresent::Collect() {
    // A gift that can't be read is turned away here, before a snowman or a video is spent on it.
    if (treeView->treePanel->IsUnwrapping() || mydata.getPresent().empty()) return;
    treeView->HideClickAnim();
    mydata.type == ChrismasPresentData::forSnowman ? BuyWithSnowman() : showAd();
}

void ChrismasPresent::BuyWithSnowman() {
    // Held in a local because getPresent has the tree destroy this present's node, and the panel
    // is still needed afterwards.
    const Ref<TreePanel> panel = treeView->treePanel;
    if (!GameDataManager::costSnowManCount(1)) return panel->snowManNeedMore();
    TGAEvent::TrackFestionalRewardEvent("sd_festional_reward", "item");
    getPresent();
    panel->refresh();
    panel->playPresntBox();
}

void ChrismasPresent::showAd() {
    Festival::AskForVideo(RewardType::ChrismasPresent, "ChrismasPresent",
                          {this, &ChrismasPresent::RewardVideoCompleted});
}

void ChrismasPresent::RewardVideoCompleted(RewardType kind) {
    if (kind != RewardType::ChrismasPresent) return;
    TGAEvent::TrackFestionalRewardEvent("sd_festional_reward", "ads");
    getPresent();
    OwedPrize::Pay();
}

void ChrismasPresent::getPresent() {
    std::optional<RewardBundle> prize = Unwrap(mydata.getPresent());
    if (!prize) return;
    prize->isChrismas = true;
    // Noted as owed before the id is recorded, so that a stop in between can't mark the present as
    // had without its prize.
    OwedPrize::Promise(*prize);
    ChrismasTree::record(mydata.id);
    treeView->refreshView(node->Parent(), mydata.type);
}

// ---- calling for a tap

static constexpr float hintGrowSeconds = 0.2f;

void ChrismasPresent::ShowClickAnim() {
    // A present hanging alone is called again after 0.8 seconds, while its shrinking runs until
    // 1.0; left alive, that would hide the new hint.
    Tweens::Kill(ClickMe.Get());
    ClickMe->SetActive(true);
    ClickMe->SetScale(0);
    ScaleTo(ClickMe, 1, hintGrowSeconds);
    ScaleTo(ClickMe, 0, hintGrowSeconds).SetDelay(hintSeconds).OnComplete([this] { HideClickAnim(); });
}

void ChrismasPresent::HideClickAnim() { ClickMe->SetActive(false); }

// Eleven swings to alternating sides, 0.05 seconds out and 0.05 back, take 1.1 seconds and end
// upright, within the tree's shortest pause of 3 seconds.
void ChrismasPresent::ShakeAnim() {
    constexpr int swings = 11;
    constexpr float swingSeconds = 0.05f;
    Sequence shake;
    for (int rotateCount = 0; rotateCount < swings; rotateCount++) {
        const float angle = Random::Range(2.f, 6.f) * (rotateCount % 2 == 0 ? -1.f : 1.f);
        shake.Append(RotateTo(showimage->node, angle, swingSeconds))
            .Append(RotateTo(showimage->node, 0, swingSeconds));
    }
}
