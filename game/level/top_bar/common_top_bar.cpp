/*
 * Runs the strip over a level: it draws stars, clock and prop counts, and turns taps into
 * callbacks that the level has set. Counts come from GameDataManager, drawn once at the start and
 * then on its change events; video results come back through the RewardVideo handlers. Two pieces
 * of state run through it: isPropLocationMD marks a reported video offer that is still open, and
 * lastHintTime with hitErrorCount lets a routine judge whether to point at the hint button.
 */
#include "game/level/top_bar/common_top_bar.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/level_in_play.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/screen_tools.h"
#include "game/level/play/next_playable_level.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/panels.h"
#include "game/level/props/video_reward.h"
#include "game/level/result/result_screen.h"
#include "game/platform/adverts/reward_video_button.h"
#include "game/platform/reports/tga_event.h"

using GameDataManager::GameMode;
using GameDataManager::unlimitedProps;

static constexpr float tipSeconds = 3;
static constexpr int stuckSeconds = 5,
                     stuckMisses = 2;   // without a find: then the hint button is pointed out
static constexpr int lastSeconds = 10;  // of a clock, which shows them in red

static bool In(const char* scene) { return Scenes::Active() == scene; }
static bool IsTimed() { return GameDataManager::currentGameMode == GameMode::CountDown; }

// Before the table of texts is there the built-in words do.
static std::string Words(const std::string& key, const char* otherwise) {
    // An empty text counts as missing: a jigsaw tries the key with _JIGSAW first, then the plain
    // key, then `otherwise`.
    std::string words;
    if (In(SceneName::jigsaw)) words = GPLocalizeMgr::GetLocalizedValue(key + "_JIGSAW");  // no finds there
    if (words.empty()) words = GPLocalizeMgr::GetLocalizedValue(key);
    return words.empty() ? otherwise : words;
}

void CommonTopBar::OnStart() {
    node->Get<Image>()->SetSprite(SAUtil::isWidthSreen() ? padBarSprite : phoneBarSprite);
    if (IsTimed()) {
        countDownTimerRT->SetActive(true);
        for (const Ref<Node>& part : {starsRT, nextLvBtn, Ref<Node>(seekPropertyButton->node)})
            part->SetActive(false);
    }
    ScanRewardVideoButton->node->SetActive(In(SceneName::findItems) &&
                                           Preferences::GetInt(PrefsKey::scanGroup) != 0);
    // Comes after the buttons are shown or hidden, since Arrange gives no room to an inactive one.
    Arrange();
    ListenToCounts();
    onGettingPropsDynamicsCallBack = [this] { GettingPropsDynamics(); };
    if (In(SceneName::difference) && LevelInPlay::Instance)
        LevelInPlay::Instance->SetTemplateProgressBarPosition();
    if (!In(SceneName::findItems)) return;
    // Starts the idle time from now; lastHintTime is still 0, and CheckProps could otherwise see a
    // long wait at its first look.
    ResetProps();
    StartRoutine(CheckProps());
}

void CommonTopBar::OnDestroy() {
    if (std::exchange(isPropLocationMD, false)) TGAEvent::RewardADErrorCodeEvent("levelitem", "505");
}

// The stars, or the clock, take the room that the buttons leave them.
void CommonTopBar::Arrange() {
    constexpr float side = 44, gap = 28, widestStars = 680;
    // Distance from the bar's right edge to the next free place. With a bar 1080 wide, and the
    // back button and two right-hand ones each 88 wide, left is 160 and right ends at 276, which
    // leaves a room of 644; the stars get a width of 588 and the middle parts stand at x -58.
    float right = side;
    for (const Ref<Node>& button : rightButtons) {
        if (!button->IsActiveSelf()) continue;
        const float width = button->Size().x;
        button->SetAnchoredPosition({-right - width / 2, button->AnchoredPosition().y});
        right += width + gap;
    }
    const float left = side + backButton->Size().x + gap;
    const float room = node->Size().x - left - right;
    starsRT->SetSize({std::min(room - 2 * gap, widestStars), starsRT->Size().y});
    for (const Ref<Node>& middle : {starsRT, countDownTimerRT})
        middle->SetAnchoredPosition({(left - right) / 2, middle->AnchoredPosition().y});
}

// ---- counts of props

void CommonTopBar::ListenToCounts() {
    using namespace GameDataManager;
    // Drawn before subscribing, so the bar is right before the first change. A level that begins
    // without hints can report its video offer right here, through PropRewardLocationMD.
    DisplaySeekPropertyNum(GetTotalSeekPropertyNum());
    DisplayScanBtnBun(getScanBtnNum());
    DisplayClocknum(getClockCount());
    DisplayLightNum(getCandleCount());
    for (const Ref<RewardVideoButton>& button :
         {seekPropertyRewardVideoButton, ScanRewardVideoButton, timeBtn, lightBtn})
        button->targetRewardVideoButtonHandle = this;
    OnSeekPropertyNumChanged.Add(this, &CommonTopBar::DisplaySeekPropertyNum);
    OnScanPropertyNumChanged.Add(this, &CommonTopBar::DisplayScanBtnBun);
    OnClockPropertyNumChanged.Add(this, &CommonTopBar::DisplayClocknum);
    OnLigfhtPropertyNumChanged.Add(this, &CommonTopBar::DisplayLightNum);
}

// With none left the same tap plays a video.
void CommonTopBar::DisplaySeekPropertyNum(int num) {
    const bool unlimited = num == unlimitedProps;
    seekPropertyNumText->SetText(unlimited ? "∞" : Format("{}", num));
    seekPropertyNumText->node->SetActive(num > 0);
    seekPropertyVideoTagImage->SetActive(num <= 0);
    seekPropertyRewardVideoButton->SetEnabled(num <= 0);
    PropRewardLocationMD();
}

static void ShowCount(const RewardVideoButton& button, int num) {
    button.rewardNum->SetText(Format("{}", num));
    button.rewardNum->node->SetActive(num > 0 && num != unlimitedProps);
    button.node->Find("Video")->SetActive(num <= 0);
}

void CommonTopBar::DisplayScanBtnBun(int num) {
    ShowCount(*ScanRewardVideoButton, num);
    ScanRewardVideoButton->infinityImage->SetActive(num == unlimitedProps);
    PropRewardLocationMD();
}

void CommonTopBar::DisplayClocknum(int num) { ShowCount(*timeBtn, num); }
void CommonTopBar::DisplayLightNum(int num) { ShowCount(*lightBtn, num); }

// A tap with hints left only asks the level, through the callback, to use one; nothing here lowers
// the count. With none left the video button handles the same tap, so this method just locks the
// hint button until VideoEnded, unless MustWait is true.
void CommonTopBar::OnSeekPropertyButtonClick() {
    ResetProps();
    if (GameDataManager::GetTotalSeekPropertyNum() > 0) {
        AudioManager::PlayPropSound();
        if (clickPropertySuccessCallBack) clickPropertySuccessCallBack();
    } else if (seekPropertyRewardVideoButton->MustWait()) {
        return;
    } else {
        seekPropertyButton->SetInteractable(false);  // until the video's end
    }
    PropRewardLocationMD();
}

// ---- videos

void CommonTopBar::VideoEnded() { seekPropertyButton->SetInteractable(true); }

void CommonTopBar::RewardVideoNotAvailable() { VideoEnded(); }

void CommonTopBar::RewardVideoClosed(RewardType) {
    VideoEnded();
    VideoReward::LogMissedProp();
}

void CommonTopBar::RewardVideoCompleted(RewardType kind) {
    VideoEnded();
    // Cleared before the reward, so that OnDestroy sends no 505 for a video that was watched, and
    // the next time a prop runs out is reported again.
    isPropLocationMD = false;
    static constexpr struct {
        RewardType kind;
        const char* position;
        int icon, grant;
    } rewards[] = {{RewardType::Seek, "prop", 0, GetRewardPanel::Hint},
                   {RewardType::Scan, "scan", 2, GetRewardPanel::Scan},
                   {RewardType::addTime, "addTime", 6, GetRewardPanel::AddTime},
                   {RewardType::light, "light", 7, GetRewardPanel::Light}};
    // A kind outside the table gives nothing, though the button is free again and the offer closed
    // by then.
    const auto reward = std::ranges::find(rewards, kind, [](const auto& entry) { return entry.kind; });
    if (reward == std::end(rewards)) return;
    VideoReward::Give(reward->position, GetRewardPanel::Prop,
                      kind == RewardType::Seek ? VideoReward::HintsPerVideo() : 1, reward->icon,
                      reward->grant);
}

// Called after count changes and taps alike; the flag lets just the first call through while an
// offer is open. Hints count in three scenes, scans only in findItems.
void CommonTopBar::PropRewardLocationMD() {
    if (isPropLocationMD) return;
    const bool find = In(SceneName::findItems);
    const bool offered = ((find || In(SceneName::jigsaw) || In(SceneName::difference)) &&
                          GameDataManager::GetTotalSeekPropertyNum() == 0) ||
                         (find && GameDataManager::getScanBtnNum() == 0);
    if (!offered) return;
    TGAEvent::RewardADLocationEvent("levelitem");
    isPropLocationMD = true;
}

void CommonTopBar::GettingPropsDynamics() {
    // With no scans left another video offer still stands, so the report stays open.
    if (!isPropLocationMD || (In(SceneName::findItems) && GameDataManager::getScanBtnNum() == 0)) return;
    isPropLocationMD = false;
    TGAEvent::RewardADErrorCodeEvent("levelitem", "505");
}

// ---- stars and the way on

void CommonTopBar::SetProgress(float share, float firstStar, float secondStar) {
    // The stars stand where they are earned.
    constexpr float places[] = {0, 0.28f, 0.61f, 1};
    const float earned[] = {0, firstStar, secondStar, 1};
    // `next` is the first star not yet earned, at most 3. With the default shares, 0.65 passes 0.5
    // but not 0.8, so next is 2, between is 0.15 / 0.3 = 0.5 and the bar fills to 0.445, halfway
    // from 0.28 to 0.61.
    size_t next = 1;
    while (next < 3 && share >= earned[next]) next++;
    // A full share skips the division, which could be 0 / 0 if secondStar were 1.
    const float between = share >= 1 ? 1 : (share - earned[next - 1]) / (earned[next] - earned[next - 1]);
    FillTo(progressFill, std::lerp(places[next - 1], places[next], std::clamp(between, 0.f, 1.f)), 0.4f);
}

void CommonTopBar::SetStars(int starNum, bool successTipEnableState) {
    // Repeated calls end here, so the pop and the record come only when the number changes.
    if (starNum == finishedStars) return;
    for (int i = 0; i < 3; i++) {
        const Ref<Node> star = stars[static_cast<size_t>(i)];
        const bool lit = starNum > i;
        if (lit && !star->IsActiveSelf() && successTipEnableState) {
            star->SetScale(1.8f);
            ScaleTo(star, 1, 0.38f).SetEase(Ease::OutBack);
        }
        star->SetActive(lit);
    }
    finishedStars = starNum;
    nextLvBtn->Get<Image>()->SetSprite(starNum > 0 ? nextOpenSprite : nextClosedSprite);
    nextLvBtn->Get<Button>()->SetCalling(starNum > 0);
    if (starNum <= 0 || !successTipEnableState || Board().newNewYearMode) return;
    NextPlayableLevel::Record(starNum);
    if (!std::exchange(successTipShowed, true)) ShowTip(Words("ID_CAN_NEXT_LEVEL", "可以去下一关啦"));
}

void CommonTopBar::OnClickNext() {
    ResetProps();
    if (finishedStars > 0) {
        finishUIFromNextButton = true;
        TGAEvent::TrackUserCumulativeProperty("level_next_step", 1);
        TGAEvent::CommonTrackEvent("level_next_step");
        if (clickNextSuccessCallBack) clickNextSuccessCallBack(finishedStars);
    } else if (!std::exchange(failTipShowed, true)) {
        // failTipShowed stays set until the tip hides, so further taps neither restart nor prolong
        // it.
        const bool lateStory = In(SceneName::story) && Board().curItemData->stage >= 20;
        ShowTip(lateStory ? "找齐一半物品才可以完成关卡" : Words("ID_COMPLETE_HALF", "找到一半就可以过关啦"));
    }
}

void CommonTopBar::OnClickSetting() {
    ResetProps();
    Panels::ShowPausePanel();
}

// A new tip gets its full time, whatever was left of the last one's.
void CommonTopBar::ShowTip(const std::string& words) {
    tipContentText->SetText(words);
    tipGo->SetActive(true);
    const auto hide = [this] {
        tipGo->SetActive(false);
        failTipShowed = false;
    };
    CancelAfter("tip");
    After(tipSeconds, hide, "tip");
}

// ---- a nudge for who seems stuck

void CommonTopBar::RecordUserTouch(bool finded) {
    if (finded)
        ResetProps();
    else
        hitErrorCount++;
}

// A find and a tap on one of the bar's handled buttons both come here to restart the wait and hide
// the pointer; in a jigsaw nothing is done.
void CommonTopBar::ResetProps() {
    if (In(SceneName::jigsaw)) return;
    lastHintTime = Clock::GameSeconds();
    hitErrorCount = 0;
    findTip->SetActive(false);
}

// Looks once a second and nudges after more than 5 seconds without a find, or after 2 misses. The
// pass after a nudge restarts time and misses, even when ShowProps was left out, so an idle player
// is nudged again some six or seven seconds later. Without allAdsEnableState it ends at once and
// no nudge appears.
Routine CommonTopBar::CheckProps() {
    if (!Board().allAdsEnableState) co_return;
    for (bool hintShow = false;;) {
        co_await Seconds(1);
        if (std::exchange(hintShow, false)) {
            lastHintTime = Clock::GameSeconds();
            hitErrorCount = 0;
        }
        if (Clock::GameSeconds() - lastHintTime <= stuckSeconds && hitErrorCount < stuckMisses) continue;
        hintShow = true;
        if (!IsTimed() && finishedStars < 3) ShowProps();  // three stars: nothing is left to find
    }
}

void CommonTopBar::ShowProps() {
    ResetProps();
    if (const auto motion = seekPropertyButton->node->GetInChildren<ClipPlayer>()) motion->Play("Wag");
    findTip->SetActive(true);
    const auto hide = [this] { findTip->SetActive(false); };
    CancelAfter("nudge");
    After(tipSeconds, hide, "nudge");
}

// ---- levels with a clock, or in the dark

void CommonTopBar::ShowTimerLbl() {
    starsRT->SetActive(false);
    nextLvBtn->SetActive(false);
    const bool clock = Board().gameType == GameType::CountDown;
    countDownTimerRT->SetActive(clock || In(SceneName::story));
    timeBtn->node->SetActive(clock);
    lightBtn->node->SetActive(Board().gameType == GameType::DarkMode);
    // Again, because the clock and light buttons may have changed the room on the right.
    Arrange();
}

void CommonTopBar::showCountDown(float seconds) {
    constexpr Colour calm{0.35f, 0.18f, 0.1f, 1}, urgent{0.93f, 0.26f, 0.18f, 1};
    // Rounded to the nearest second and never below 0: 75.4 reads 01:15, and red begins once the
    // rounded value is 10. Minutes wrap at 60, so the label suits clocks under an hour.
    const int left = static_cast<int>(std::nearbyint(std::max(seconds, 0.f)));
    CountDownLbl->SetText(Format("{:02}:{:02}", left / 60 % 60, left % 60));
    CountDownLbl->SetColour(left <= lastSeconds ? urgent : calm);
}
