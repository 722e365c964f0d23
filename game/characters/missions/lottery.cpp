/*
 * Plays the ball machine of a lottery mission. Show rebuilds the state from the stored balls,
 * PlayLottery settles and stores the next ball before the animation runs, and AnimComplete adds it
 * to the winnings. CollectMoney pays out and completes the mission. Between draw and display
 * playTimes is one ahead of balls, which blocks collecting.
 */
#include "game/characters/missions/lottery.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/skeleton.h"
#include "game/characters/missions/mission_store.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/currency_mgr.h"

static constexpr const char *atRest = "jingtai", *shaking = "dongtai";
static constexpr int luckyFactor = 3;

void Lottery::OnCreate() { skg->onComplete.Add(this, &Lottery::AnimComplete); }

void Lottery::Show(MissionPtr mission) {
    curMission = std::move(mission);
    node->SetActive(true);
    skg->Play(atRest, true);
    for (const Ref<Node>& ball : std::exchange(qiuclones, {})) ball->Destroy();
    balls.clear();
    moneyMul = lotteryMoney = 0;
    luckyMul = 1;
    canPlay = true;
    betMoney = static_cast<float>(curMission->data.spendvalue);
    betMoneyLbl->SetText(std::to_string(curMission->data.spendvalue));

    // Stored values are cut to four balls from Half to Triple, since they index ballRoute and
    // ballPrefebs.
    for (const int ball : MissionStore::BallsOf(curMission->Holder()).value_or(std::vector<int>{}))
        if (balls.size() < mostDraws) AddBall(std::clamp<int>(ball, Half, Triple));
    playTimes = static_cast<int>(balls.size());
    Refresh();
}

void Lottery::Refresh() {
    const bool isOver = playTimes == mostDraws, hasWon = lotteryMoney >= 1;  // the first ball may only triple
    firstPlayBtn->SetActive(!isOver && !hasWon);
    giveUpBtn->SetActive(!isOver && hasWon);
    continueBtn->SetActive(!isOver && hasWon);
    getLotteryBtn->SetActive(isOver);
    lottery->SetText(std::to_string(static_cast<int>(lotteryMoney)));
    mulImage->node->SetActive(luckyMul > 1);
    // One Triple makes luckyMul 3 and shows the first badge, two make it 9 and show the second.
    // The sum beside it is not yet multiplied.
    mulImage->SetSprite(muls.at(luckyMul > luckyFactor ? 1 : 0));
    leftTimes->node->SetActive(playTimes < mostDraws);
    leftTimes->SetText(Format("剩余抽奖次数: {}", mostDraws - playTimes));
}

// ---- a draw

void Lottery::PlayLottery() {
    if (!curMission || !canPlay || playTimes == mostDraws) return;
    AudioManager::PlayNamed(playSound);
    skg->Play(shaking, false);
    canPlay = false;
    playTimes++;
    coming = Roll();
    std::vector<int> drawn = balls;
    drawn.push_back(coming);
    // balls itself stays unchanged until AddBall, which uses its size to choose the place.
    MissionStore::SetBalls(curMission->Holder(), drawn);
}

Lottery::Ball Lottery::Roll() {
    constexpr int lastHalf = 60, lastWhole = 95, mostLuckyBalls = 2;
    // Up to 60 is Half, 61 to 95 Whole, above that Triple. After two Triples the bound drops to
    // 95, so no third can come.
    const int roll = Random::Range(1, luckyBall < mostLuckyBalls ? 101 : lastWhole);
    const Ball ball = roll <= lastHalf ? Half : roll <= lastWhole ? Whole : Triple;
    getLuck = ball != Whole;
    if (ball == Triple) luckyBall++;
    return ball;
}

Ref<Node> Lottery::AddBall(int ball) {
    if (ball == Triple)
        luckyMul *= luckyFactor;
    else
        moneyMul += ball == Half ? 0.5f : 1;
    // A bet of 100 with Half, Whole and Triple gives 150 here and luckyMul 3, so 450 is paid.
    lotteryMoney = betMoney * moneyMul;
    qiuclones.push_back(ballPrefebs.at(static_cast<size_t>(ball - 1)).Make(ballRoute.at(balls.size())));
    balls.push_back(ball);
    return qiuclones.back();
}

void Lottery::AnimComplete(int /*track*/, const std::string& animation) {
    constexpr float rollSeconds = 0.3f;
    if (animation == atRest) return;
    // Two clips follow each other: shaking ends in the clip named after the draw's number, and the
    // end of that one allows the next draw.
    if (animation != shaking) {
        AudioManager::PlayNamed(getLuck ? LuckyBallSound : normalBallSound);
        canPlay = true;
        return;
    }
    skg->Play(std::to_string(playTimes), false);
    const Ref<Node> ball = AddBall(coming);
    Refresh();
    ball->SetActive(false);
    // Show may have destroyed the ball before the delay is over.
    After(rollSeconds, [ball] {
        if (ball) ball->SetActive(true);
    });
}

void Lottery::CollectMoney() {
    const bool isBallComing = playTimes > std::ssize(balls);
    if (!curMission || isBallComing) return;
    // The fraction goes before multiplying: 12.5 with one Triple pays 36.
    CurrencyMgr::AddCoin(luckyMul * static_cast<int>(lotteryMoney));
    AudioManager::PlayCollectCoinSound();
    // Cleared first, so a second tap finds no mission and pays nothing.
    std::exchange(curMission, nullptr)->isComplete();
    node->SetActive(false);
}
