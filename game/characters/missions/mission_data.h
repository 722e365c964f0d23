#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/core/geometry.h"
#include "game/core/tools/json.h"

enum class MissionType {
    SpendMoney = 1,
    UseDecorate = 2,
    Dialogue = 3,
    BuyLottery = 4,
    // ---- a find-items level with a twist
    CountDown = 5,
    RotateLevel = 6,
    DarkLevel = 7,
    FindHair = 10,
    ChangePicPos = 11,
};
std::string NameOf(MissionType type);

struct MissionAnimData {
    int roleID = 0;
    int faceDir = 1;  // -1: to the left
    std::string animName;
};

struct MissionPathData {
    int roleID = 0;
    Vec2 destination;
};

// A favour that a friend may ask of the player: one row of the mission table.
struct MissionData {
    static constexpr int noTimeLimit = -1;

    int missionid = 0;
    int missionstar = 0;                                      // its tier, 1 to 5
    int mission_star_limit = 0, mission_favorable_limit = 0;  // what a main mission waits for
    int type = 0;
    MissionType missiontype{};
    std::string dialogue;       // "introduction|...|request|thanks"
    int spendvalue = 0;         // the price, or the bet
    std::string checkdecorate;  // "room1|bed|bed2"
    std::string rewardid;       // rows of the reward table
    int reward_favorable = 0;
    std::vector<int> missionPosIndex;  // where it may take place
    int missionTIme = noTimeLimit;     // seconds
    std::map<int, MissionAnimData> animdatas;

    // ---- of a mission that several friends come to
    bool b_groupMission = false;
    std::string otherroleid;
    std::map<int, MissionPathData> Pathdatas;

    MissionData() = default;
    explicit MissionData(const Json& row);  // throws when the row is broken

    std::vector<std::string> dialogueArr() const;
    std::vector<std::string> getOtherRoleIds() const;
    std::string getDecorateRoom() const { return DecoratePart(0); }
    std::string getDecorateType() const { return DecoratePart(1); }
    std::string getDecorateName() const { return DecoratePart(2); }
    void setMissionType(int number) { missiontype = static_cast<MissionType>(number); }
    bool CostsCoins() const {
        return missiontype == MissionType::SpendMoney || missiontype == MissionType::BuyLottery;
    }

private:
    std::string DecoratePart(size_t index) const;
};

// Which rows of the mission table are one friend's: "1|2|3", counted from 1.
struct RoleMisionData {
    std::string roleID, mainMission, sideMission, travelMission;
};
