/*
 * Passes the game's advert requests to AdsManager and turns the events that come back into log
 * lines, analytics, counters, the music's pause and calls to the asker's handlers. ShowRewardAd
 * parks its handlers in two static events. The phone's later complete, interrupt or play-error
 * event picks one of them through EndVideo, which empties both. An interstitial has a single
 * ending, raised in OnInterstitialClose. OnCreate has to run before OnStart, because
 * AdsStateMonitor dereferences the bridge that OnCreate makes sure of.
 */
#include "game/platform/adverts/ads_state_manager.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/tools/first_instance.h"
#include "game/platform/adverts/ad_loading_ui.h"
#include "game/platform/adverts/ads_manager.h"
#include "game/platform/adverts/advert_books.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/rules/attribution.h"

using ZorvSDK::AdsManager;

void ADSStateManager::OnCreate() {
    if (!FirstWins(Instance, this)) return;
    node->SurviveScenes();
    // Placed on this node, the bridge shares its survival across scenes.
    if (!AdsManager::instance) node->Add<AdsManager>();
}
void ADSStateManager::OnStart() { AdsStateMonitor(); }

// ---- requests
void ADSStateManager::ShowRewardAd(const std::string& placement, RewardHandle success, Handler<> fail,
                                   std::optional<RewardHandle> closed) {
    TGAEvent::TrackRewardVideoEvent("reward_trigger", RewardTypeName(currentADSRewardType));
    Log::Write(Format("reward_trigger:{}", RewardTypeName(currentADSRewardType)));
    // Without a video all three handlers move on to AdLoadingUI, and those parked by an earlier
    // request stay untouched. This is the one path that uses `fail`: once a video is shown, the
    // request can only end in `success` or `closed`.
    if (!AdsManager::IsAvailableRewardVideo()) {
        Log::Write("激励广告没有准备好");
        TGAEvent::RewardADErrorCodeEvent(placement, "302");
        AdLoadingUI::ShowAdLoading(placement, std::move(success), std::move(fail), std::move(closed));
        return;
    }
    // A request that is still open hears `closed` here. This has to come before the Set calls
    // below, or the new handlers would be the ones raised and cleared.
    EndVideo(RewardedClosedCallBack);  // whoever asked before gets nothing any more
    RewardedCompletedCallBack.Set(std::move(success));
    // Left out, the event stays empty after EndVideo, and an interrupted video then calls nobody.
    if (closed) RewardedClosedCallBack.Set(std::move(*closed));
    AdsManager::ShowRewardVideo(placement);
    Log::Write("展示激励广告");
    TGAEvent::TrackRewardVideoEvent("reward_open", "1");
}

bool ADSStateManager::ShowInterstitial(const std::string& placement, InterstitialHandle closed) {
    InterstitialClosedCallBack.Set(std::move(closed));
    // On false the caller has to go on by itself, since no close event will follow to do it.
    if (!AdsManager::IsAvailableInterstitial()) {
        TGAEvent::InterstitialADErrorCodeEvent(placement, "302");
        return false;
    }
    AdsManager::ShowInterstitial(placement);
    return true;
}

void ADSStateManager::ShowBanner(bool isTop) { AdsManager::ShowBanner(isTop); }
void ADSStateManager::HideBanner() { AdsManager::HideBanner(); }

void ADSStateManager::RequestPermissions(const std::function<void()>& goOn) {
    Log::Write("RequestPermissions=========>");
    if (goOn) goOn();
}
void ADSStateManager::PermissionRequestCallback(std::string str) {
    Log::Write("PermissionRequestCallback ==>" + str);
    // The answer is only logged: whoever waits goes on whatever it says. Emptying callback before
    // the call lets the waiting function set a new one, and makes a second answer do nothing.
    if (const auto waiting = std::exchange(callback, {})) waiting();
}

// ---- what becomes of them
void ADSStateManager::AdsStateMonitor() {
    // Runs once, from OnStart. Most listeners are added and not set, so a second run would log and
    // count twice.
    AdsManager& ads = *AdsManager::instance;
    // The helper may capture by reference because it is used only within this method. The handler
    // it adds lives on, so that one holds its own copy of the line pointer.
    const auto note = [&](Event<>& event, const char* line) {
        event.Add(Handler<>(this, [line] { Log::Write(line); }));
    };
    const auto click = [&](Event<>& event, void (*track)(const std::string&), const char* name) {
        event.Add(Handler<>(this, [track, name] { track(name); }));
    };
    // Impression adds to running totals, so it must hear each report once.
    ads.onImpressionDataCallback.Set(&AdvertBooks::Impression);
    ads.onGetAdvertismentID.Set(Handler<std::string>(this, [](std::string id) {
        // The id itself names the player's phone.
        Log::Error(Format("获取到的广告id: {} letters", id.size()));
    }));
    ads.onReyunAttributionCallback.Add(&Attribution::OnAnswer);

    note(ads.onBannerLoadedFailed, "Banner加载失败");
    ads.onBannerImpression.Add(this, &ADSStateManager::OnBannerShown);
    click(ads.onBannerClick, TGAEvent::TrackBannerClickEvent, "banner_click");

    note(ads.onInterstitialLoaded, "插屏广告加载成功");
    note(ads.onInterstitialLoadedFailed, "插屏广告加载失败");
    ads.onInterstitialOpen.Add(this, &ADSStateManager::OnInterstitialOpen);
    ads.onInterstitialClose.Add(this, &ADSStateManager::OnInterstitialClose);
    click(ads.onInterstitialClick, TGAEvent::TrackInterstitialClickEvent, "interstitial_click");

    note(ads.onRewardLoadFialed, "激励视频加载失败");
    ads.onRewardLoaded.Add(this, &ADSStateManager::OnRewardLoaded);
    ads.onRewardOpen.Add(this, &ADSStateManager::OnRewardOpen);
    ads.onRewardComplete.Add(this, &ADSStateManager::OnRewardComplete);
    ads.onRewardInterrupt.Add(this, &ADSStateManager::OnRewardInterrupt);
    ads.onRewardPlayError.Add(this, &ADSStateManager::OnRewardPlayError);
    click(ads.onRewardClick, TGAEvent::TrackRewardVideoClickEvent, "reward_click");
}

// Counts one more and tells analytics how many there were.
static void CountOneMore(const char* name) {
    // Analytics gets the new number, not the stored one: with 4 stored, 5 is sent and then saved.
    const int count = Preferences::GetInt(name) + 1;
    TGAEvent::TrackUserUpdateProperty(name, count);
    Preferences::SetInt(name, count);
}

// The two open events raise this and the four endings lower it: interstitial closed, video
// completed, interrupted or failed. An ending that forgot it would leave the music paused and
// IsAdvertOpen true, holding up the clocks that ask there.
void ADSStateManager::SetAdvertOpen(bool open) {
    isAdvertOpen = open;
    open ? AudioManager::PauseMusic() : AudioManager::ResumeMusic();
}

void ADSStateManager::OnBannerShown() { BannerShewCallBack.Raise(); }

void ADSStateManager::OnInterstitialOpen() {
    Log::Write("插屏广告打开");
    TGAEvent::TrackInterstitialADEvent("interstitial_open", "");
    Log::Write("interstitial_open");
    SetAdvertOpen(true);
}

void ADSStateManager::OnInterstitialClose() {
    TGAEvent::TrackInterstitialADEvent("interstitial_impression", "");
    Log::Write("interstitial_impression");
    Log::Write("插屏广告关闭");
    CountOneMore("interstitial_frequency");
    // The asker's handler runs before SetAdvertOpen(false), so within it IsAdvertOpen still says
    // true. The kind passed is the one set at this moment, not the one remembered from the
    // request.
    InterstitialClosedCallBack.Raise(currentInterType);
    TGAEvent::CommonTrackEvent("interstitial_show");
    SetAdvertOpen(false);
}

void ADSStateManager::OnRewardLoaded() {
    Log::Write("激励加载成功");
    RewardLoadedCallBack.Raise(currentADSRewardType);
}

void ADSStateManager::OnRewardOpen() {
    TGAEvent::TrackRewardVideoEvent("reward_open", "");
    Log::Write("reward_open:");
    Log::Write("激励打开");
    TGAEvent::TrackCommonEvent("reward_open");
    SetAdvertOpen(true);
}

// A video has one outcome, however often the phone tells it.
void ADSStateManager::EndVideo(Event<RewardType>& outcome) {
    // The copy is needed because `outcome` is itself one of the two events cleared next. Clearing
    // before raising lets a handler ask for another video without losing its new handlers, and
    // leaves a repeated event nothing to raise: an interrupt that follows a completion calls
    // nobody.
    const Event<RewardType> handlers = outcome;
    RewardedCompletedCallBack.Clear();
    RewardedClosedCallBack.Clear();
    handlers.Raise(currentADSRewardType);
}

void ADSStateManager::OnRewardComplete() {
    TGAEvent::TrackRewardVideoEvent("reward_imperssion", RewardTypeName(currentADSRewardType));
    Log::Write("reward_imperssion:");
    Log::Write("激励观看完成");
    CountOneMore("reward_frequency");
    // Only this ending raises the success handlers; the others drop them unheard.
    EndVideo(RewardedCompletedCallBack);
    SetAdvertOpen(false);
}

void ADSStateManager::OnRewardInterrupt() {
    Log::Write("激励观看打断");
    EndVideo(RewardedClosedCallBack);
    TGAEvent::TrackCommonEvent("reward_break");
    SetAdvertOpen(false);
}

void ADSStateManager::OnRewardPlayError() {
    Log::Write("激励视频播放失败");
    // A video that fails while playing ends like one closed early: no reward, but the asker hears
    // of it and can go on.
    EndVideo(RewardedClosedCallBack);
    SetAdvertOpen(false);
}
