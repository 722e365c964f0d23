/*
 * Lets a garden coin grow, wait and fly to the purse. Init sets its worth and place, then spawns
 * it at once or runs the flower's timed show; both ways end in Ripen, which hands it to the click
 * manager. Collect starts the flight to the coin label, and the value is reported only on landing,
 * just before the node is destroyed.
 */
#include "game/homescene/garden/coin.h"

#include <utility>

#include "engine/audio/audio_source.h"
#include "engine/core/random.h"
#include "engine/draw/image.h"
#include "engine/files/preferences.h"
#include "engine/motion/particles.h"
#include "engine/motion/tween.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/sound_settings.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/home_controller.h"
#include "game/homescene/garden/coin_anim_controller.h"
#include "game/homescene/garden/coin_produce_mgr.h"
#include "game/homescene/garden/garden_click_manager.h"
#include "game/homescene/garden/garden_keys.h"
#include "game/homescene/garden/garden_layout.h"

namespace {

constexpr float kBatchStagger = 0.1f;
constexpr float kFlightSeconds = 0.75f, kSparksSeconds = 0.9f, kLandingScale = 0.05f;
constexpr float kThinTrail = 30, kWideTrail = 50;

bool IsGardenShowing() { return Board().curGameIndex == HomePage::rooms; }

int WithHoney(int value) {
    constexpr int kDefaultPercent = 200;
    // At the default 200 percent 15 becomes 30; at 150 it becomes 22, the half cut off. The 64-bit
    // product keeps a large value from overflowing before the division.
    return static_cast<int>(int64_t{value} * Preferences::GetInt(PrefsKey::beeCoinPercent, kDefaultPercent) /
                            100);
}

void Play(AudioSource& sound) {
    sound.SetVolume(SoundSettings::SoundVolume());
    sound.Play();
}

}  // namespace

void Coin::Init(bool delay, int plainValue, int place, bool isRich) {
    value = isRich ? WithHoney(plainValue) : plainValue;
    index = place;
    isBeeCoin = isRich;
    Show();
    // The timed show is kept for a garden page that is showing and a node that is active.
    if (!delay || !IsGardenShowing() || !node->IsActive()) return SpawnAtOnce();
    // Stays set until Ripen, so that OnDisable can tell a show that was cut short.
    produce = true;
    StartRoutine(Spawn(CoinProduceMgr::instance->ProduceDelay));
    // Each coin of a batch waits 0.1 seconds longer than the one before: starting from 0, the
    // third waits 0.2.
    CoinProduceMgr::instance->ProduceDelay += kBatchStagger;
}

void Coin::Show() {
    const float trailWidth = Random::Range(0, 2) == 1 ? kThinTrail : kWideTrail;
    trail->SetStartSize(trailWidth / 2, trailWidth);
    isBeeCoin ? coinAnim->DoIdleAnim2() : coinAnim->DoIdleAnim();
    // If the place has no data, origin and flowerID keep what they had.
    if (const CoinData* place = CoinDataManager::getCoinData(std::to_string(index))) {
        origin = place->Place();
        flowerID = place->flowerID;
    }
    node->SetAnchoredPosition(origin);
    node->SetScale(0);
}

// ---- growing

void Coin::SpawnAtOnce() {
    constexpr Vec2 from{0, -20}, to{0, 120};
    Tweens::Kill(node);
    node->SetScale(0);
    ScaleTo(node, 1, 0.5f).SetEase(Ease::OutBack);
    node->SetAnchoredPosition(origin + from);
    // The random time puts coins that spawn together out of step.
    MoveAnchored(node, origin + to, Random::Range(0.f, 1.f)).SetEase(Ease::Linear).OnComplete([this] {
        IdleAnim();
    });
    Ripen();
}

// The flower bows first, and throws the coin up as it rises again.
Routine Coin::Spawn(float delay) {
    constexpr float showsAt = 1.23f, halfSwell = 0.2f, risesAt = 1.5f, riseSeconds = 0.2f, rest = 0.5f;
    constexpr Vec2 rise{0, 110};
    // Counted from the end of the delay, the flower is told at 0, the coin swells from 1.23
    // seconds, rises from 1.5, begins to bob at 2.0 and can be collected from 2.5.
    co_await Seconds(delay);
    CoinProduceMgr::instance->CoinProduceFinish(flowerID);
    co_await Seconds(showsAt);
    Play(*produceSound);
    ScaleTo(node, 0.5f, halfSwell).SetEase(Ease::InCirc).OnComplete([this] {
        ScaleTo(node, 1, halfSwell).SetEase(Ease::OutCirc);
    });
    co_await Seconds(risesAt - showsAt);
    MoveAnchored(node, origin + rise, riseSeconds).SetEase(Ease::Linear);
    co_await Seconds(rest);
    IdleAnim();
    co_await Seconds(rest);
    Ripen();
}

void Coin::OnDisable() {
    // A coin hidden in mid-show would stay half grown, so it is finished the short way.
    if (produce) SpawnAtOnce();
}

void Coin::Ripen() {
    produce = false;
    if (GardenClickManager::Instance) GardenClickManager::Instance->Add(node);
}

void Coin::IdleAnim() {
    constexpr float dip = 25, seconds = 1.2f;
    // It swings without end between its present height and 25 below, so the rise must be over
    // before this is called.
    MoveAnchoredY(node, node->AnchoredPosition().y - dip, seconds)
        .SetEase(Ease::InOutQuad)
        .SetLoops(-1, Loop::Yoyo);
}

void Coin::BeeCoin() {
    // The honey counts once: at 200 percent a coin of 10 becomes 20 and stays 20, however often
    // the bee comes.
    if (std::exchange(isBeeCoin, true)) return;
    IsGardenShowing() ? coinAnim->DoLvUpAnim() : coinAnim->DoIdleAnim2();
    value = WithHoney(value);
}

void Coin::enableImage() {
    coinAnim->node->SetActive(false);
    node->Get<Image>()->SetEnabled(true);
}

// ---- into the purse

void Coin::Collect() {
    // The flag is not cleared again, so a second tap cannot pay the same coin twice.
    if (std::exchange(isFlying, true)) return;
    Play(*CollectSound);
    FlyToLbl();
}

void Coin::FlyToLbl() {
    const HomeController& home = *HomeController::Instance;
    const Vec2 lblPos = home.coinLblBG->WorldPosition();
    // The bobbing never ends by itself and would pull against the flight.
    Tweens::Kill(node);
    // The sparks fly as a node of their own because they take 0.9 seconds, and the coin is gone
    // after 0.75.
    const Ref<Node> starOnAir = starOnAirPrefeb.Make(home.uiCanvasTF);
    starOnAir->SetWorldPosition(node->WorldPosition());
    MoveWorld(starOnAir, lblPos, kSparksSeconds).OnComplete([starOnAir] { starOnAir->Destroy(); });

    node->SetParent(home.uiCanvasTF);
    trail->Play();
    ScaleTo(node, kLandingScale, kFlightSeconds).SetEase(Ease::InExpo);
    MoveWorld(node, lblPos, kFlightSeconds).OnComplete([this] { FlyFinish(); });
}

void Coin::FlyFinish() {
    CoinProduceMgr::instance->CoinCollectFinish(index, value);
    node->Destroy();
}
