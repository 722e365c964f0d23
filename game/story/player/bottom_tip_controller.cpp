/*
 * Decides what the hint bubble shows and pays for opening a hint. The level's hintIndex picks the
 * chip, its record and its words alike, so it must be set before the bubble is used. With props
 * left, a click on the hint button can lead straight to hintSuccessCallBack; otherwise the button
 * waits for a video, whose result comes back through the RewardVideo callbacks and is sorted by
 * requestType. Opened hints live in records, which Init loads and which some kinds of story save
 * per template.
 */
#include "game/story/player/bottom_tip_controller.h"

#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/button.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/joined.h"
#include "game/level/play/level_report.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/video_reward.h"
#include "game/level/result/finish_ui.h"
#include "game/level/result/revive_offer.h"
#include "game/platform/adverts/reward_video_button.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/reports/vlr_data_mgr.h"
#include "game/story/player/puzzle_level_controller.h"
#include "game/story/player/story_keys.h"
#include "game/story/player/story_tutorial.h"

static constexpr size_t recordedHints = 20;
static constexpr const char* offerPoint = "storyitem";

static PuzzleLevelController& Level() { return *PuzzleLevelController::Instance; }
static std::string RecordKey() { return Board().templateName + StoryKey::hintRecord; }
static int LevelStars() {
    return Game4DataManager::GetTemplateMaxStarNum(Game4DataManager::currentTemplateName);
}

// ---- set-up

void BottomTipController::Init() {
    seekPropertyRewardVideoButton->targetRewardVideoButtonHandle = this;
    DisplaySeekPropertyNum(GameDataManager::GetTotalSeekPropertyNum());
    GameDataManager::OnSeekPropertyNumChanged.Add(this, &BottomTipController::DisplaySeekPropertyNum);
    records = Joined::Entries(Preferences::GetString(RecordKey()), ',');
    // Saved records win; without them twenty entries are written, all closed but the first, which
    // is open if IsTwinDue holds.
    if (!records.empty()) return;
    records.assign(recordedHints, "0");
    if (StoryTutorial::IsTwinDue()) records[0] = "1";
    Preferences::SetString(RecordKey(), Joined::Join(records, ','));
}

void BottomTipController::Serve(const ResultScreen& result) {
    const Ref<ReviveOffer> offer = result.node->GetInChildren<ReviveOffer>();
    if (!offer) return;
    finishRewardVideoButton = offer->ThreeStarAndNext;
    // Each button of the result gets its own request, copied into the click handler, so
    // RewardVideoCompleted later knows which reward is meant.
    for (const auto& [video, request] : {std::pair{offer->ThreeStarAndNext, FinishReward},
                                         {offer->restartAndGetItem, Restart},
                                         {offer->rebornBtn, Revive},
                                         {offer->getItem, FailProp}}) {
        video->targetRewardVideoButtonHandle = this;
        video->node->Get<Button>()->onClick.Add(this,
                                                [this, request] { OnSeekPropertyButtonClick(request); });
    }
}

// This clears the saved copy alone; records stays as it is until Init, and opening another hint
// may write it back.
void BottomTipController::CloseAllHints() { Preferences::Delete(RecordKey()); }

// With none left the same tap plays a video.
void BottomTipController::DisplaySeekPropertyNum(int num) {
    seekPropertyNumText->SetText(num == GameDataManager::unlimitedProps ? "∞" : Format("{}", num));
    seekPropertyNumText->node->SetActive(num > 0);
    seekPropertyNumBgImage->SetActive(num > 0);
    seekPropertyVideoTagImage->SetActive(num <= 0);
    seekPropertyRewardVideoButton->SetEnabled(num <= 0);
}

// ---- the bubble

Ref<Node> BottomTipController::PressedChip() const { return btnHolder->Child(Level().hintIndex); }

bool BottomTipController::IsLocked() const {
    const auto index = static_cast<size_t>(Level().hintIndex);
    // An index past the end counts as closed, since records may be shorter than the row of chips.
    const bool open = index < records.size() && records[index] == "1";
    return !open && !Level().IsTaken(PressedChip()->name);
}

bool BottomTipController::canShowTips() const { return Level().gameType < StoryKind::normal || IsLocked(); }

void BottomTipController::showTips() {
    constexpr float edge = 50, buttonRoom = 300;
    const bool locked = IsLocked();
    const auto index = static_cast<size_t>(Level().hintIndex);
    seekPropertyButton->node->Parent()->SetActive(locked);
    Node& words = *hintText->node;
    // The right edge stays 300 in while the button is shown, and 50 without it.
    words.SetOffsets(words.OffsetMin(), {locked ? -buttonRoom : -edge, words.OffsetMax().y});
    if (!locked) return hintText->SetText(index < hint.size() ? hint[index] : "");
    hintText->SetText(GPLocalizeMgr::GetLocalizedValue("ID_StoryMode_C1_Mission1_ItemLocked"));
    RewardLocationMD();
}

void BottomTipController::ShowBubble() {
    // Read before SetActive, which would make it true every time.
    const bool wasOpen = node->IsActiveSelf();
    node->SetActive(true);
    node->Get<ClipPlayer>()->Play(wasOpen ? "Nudge" : "Open");
    // Places the tail now rather than at the next frame.
    OnFrame();
}

// The bar may scroll under the bubble.
void BottomTipController::OnFrame() {
    // A bubble 600 wide with a tail of 40 gives a reach of 300 - 60 = 240. The bubble has to be at
    // least three tails wide, as clamp needs a lower bound that isn't above the upper.
    const float reach = node->Size().x / 2 - tail->Size().x * 1.5f;
    const float x = node->Parent()->FromCanvas(PressedChip()->CanvasPosition()).x + tail->Size().x / 3;
    tail->SetAnchoredPosition({std::clamp(x, -reach, reach), tail->AnchoredPosition().y});
}

// ---- opening a hint

void BottomTipController::OnSeekPropertyButtonClick(int type) {
    requestType = type;
    // Only a hint with a prop in hand goes on to pay; the rest waits for a video.
    if (type != Hint || GameDataManager::GetTotalSeekPropertyNum() <= 0) {
        // A click on the offer counts as taking it, so OnDisable won't report it as missed.
        if (type == Hint) TakeOffer();
        return seekPropertyButton->SetInteractable(false);  // until the video's end
    }
    // Nobody pays for a deed that the element would refuse.
    if (Level().gameType != StoryKind::puzzle && !Level().CanPerformHint(*PressedChip()))
        return Level().HideHintBubble();
    const JigSawItemData& level = *Board().curItemData;
    TGAEvent::TrackUsePropEvent("g4", level.isLocalTemp, Board().templateName, LevelStars(), level.sequence,
                                Level().allHintIndex);
    AudioManager::PlayPropSound();
    hintSuccessCallBack();
}

void BottomTipController::hintSuccessCallBack() {
    const auto index = static_cast<size_t>(Level().hintIndex);
    // Twenty entries may be too few: index 22 grows the list to 23, with the new ones closed.
    if (index >= records.size()) records.resize(index + 1, "0");
    records[index] = "1";
    // Later kinds keep an opened hint in memory alone.
    if (Level().gameType <= StoryKind::normal)
        Preferences::SetString(RecordKey(), Joined::Join(records, ','));
    GameDataManager::ConsumeSeekProperty(1);
    VlrDataMgr::UserPropEvent(Board().curItemData->name, "4", "magnifier");
    Level().HideHintBubble();
    // The record is open by now, so IsLocked is false and showTips gives the words.
    if (Level().gameType == StoryKind::puzzle)
        Level().ShowHintBubble();
    else
        Level().HintCallBackSuccess(*PressedChip());
    Log::Write("show hint");
}

// ---- videos

void BottomTipController::RewardLocationMD() {
    // The offer is reported once per opening, and just when no prop is left.
    if (!isFristShow || GameDataManager::GetTotalSeekPropertyNum() != 0) return;
    isFristShow = false;
    TGAEvent::RewardADLocationEvent(offerPoint);
    OnUnClickRewardBtnAction = [] { TGAEvent::RewardADErrorCodeEvent(offerPoint, "505"); };
}

void BottomTipController::OnDisable() {
    isFristShow = true;
    // Emptied before the call, so one missed offer is reported once.
    if (const auto report = std::exchange(OnUnClickRewardBtnAction, nullptr)) report();
}

// Each of the three endings frees the button that OnSeekPropertyButtonClick locked; without that
// it would stay dead.
void BottomTipController::RewardVideoNotAvailable() { seekPropertyButton->SetInteractable(true); }
void BottomTipController::RewardVideoClosed(RewardType) { seekPropertyButton->SetInteractable(true); }

void BottomTipController::RewardVideoCompleted(RewardType rewardType) {
    seekPropertyButton->SetInteractable(true);
    // The two choices are independent: rewardType may hand out hints, then requestType serves the
    // button that asked, with nothing more for Hint.
    if (rewardType == RewardType::Seek)
        VideoReward::Give("prop", GetRewardPanel::Prop, VideoReward::HintsPerVideo(), 0,
                          GetRewardPanel::Hint);
    if (requestType == FinishReward) {
        finishRewardVideoButton->node->SetActive(false);
    } else if (requestType == Restart) {
        GameDataManager::GetSeekProperty(1);
        Scenes::Load(SceneName::story);
    } else if (requestType == Revive) {
        FinishUI::Instance->RebornSuccessCallBack();
    } else if (requestType == FailProp) {
        LevelReport::PropAfterFailure();
    }
}
