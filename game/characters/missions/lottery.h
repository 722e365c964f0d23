#pragma once
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/scenes.h"
#include "game/characters/missions/mission.h"

class Image;
class Skeleton;
class Text;

// The ball machine of a lottery mission: up to four draws for one bet, each of which raises the winnings.
class Lottery : public Component {
public:
    enum Ball { Half = 1, Whole, Triple };  // of the bet; the last triples all
    static constexpr int mostDraws = 4;

    // The bet is paid. Balls that were drawn before a restart are still there.
    void Show(MissionPtr mission);
    void PlayLottery();
    void CollectMoney();

private:
    void OnCreate() override;
    void AnimComplete(int track, const std::string& animation);
    Ball Roll();
    Ref<Node> AddBall(int ball);
    void Refresh();

    std::vector<Template> ballPrefebs;
    std::vector<Ref<Node>> ballRoute;  // where the drawn balls lie
    std::vector<Sprite> muls;          // the badge for three times, and for more
    Ref<Skeleton> skg;
    Ref<Text> lottery, leftTimes, betMoneyLbl;
    Ref<Image> mulImage;
    Ref<Node> giveUpBtn, continueBtn, getLotteryBtn, firstPlayBtn;
    std::string playSound, normalBallSound, LuckyBallSound;

    MissionPtr curMission;
    std::vector<int> balls;
    std::vector<Ref<Node>> qiuclones;
    int playTimes = 0;  // one more than the balls while the machine shakes
    int coming = Half;  // the ball that it shakes out; it is the player's already
    float betMoney = 0, moneyMul = 0, lotteryMoney = 0;
    int luckyMul = 1;
    int luckyBall = 0;  // of all series since the home screen opened
    bool canPlay = true, getLuck = false;

    FIELDS(ballPrefebs, ballRoute, muls, skg, lottery, leftTimes, betMoneyLbl, mulImage, giveUpBtn,
           continueBtn, getLotteryBtn, firstPlayBtn, playSound, normalBallSound, LuckyBallSound)
    CALLS(PlayLottery, CollectMoney)
};
