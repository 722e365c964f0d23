/*
 * Turns one row of the mission table into a MissionData. Plain columns are read in the initializer
 * list; the packed texts for animations and places are then split by role into maps. The talk and
 * the furniture stay packed and are split anew at each call.
 */
#include "game/characters/missions/mission_data.h"

#include "game/core/tools/conversions.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/strict_table.h"

std::string NameOf(MissionType type) {
    using enum MissionType;
    static const std::map<MissionType, const char*> names{
        {SpendMoney, "SpendMoney"}, {UseDecorate, "UseDecorate"}, {Dialogue, "Dialogue"},
        {BuyLottery, "BuyLottery"}, {CountDown, "CountDown"},     {RotateLevel, "RotateLevel"},
        {DarkLevel, "DarkLevel"},   {FindHair, "FindHair"},       {ChangePicPos, "ChangePicPos"}};
    const auto found = names.find(type);
    // setMissionType casts without checking, so a number with no enumerator can come in; 8 gives
    // "8".
    return found == names.end() ? std::to_string(static_cast<int>(type)) : found->second;
}

// "role,a,b|role,a,b"
static std::map<int, std::pair<std::string, std::string>> ByRole(const std::string& text) {
    std::map<int, std::pair<std::string, std::string>> entries;
    // An entry with fewer than three columns is skipped, and a later entry for the same role
    // replaces the earlier one. "2,-1,wave" is kept under 2 as the pair "-1" and "wave".
    for (const std::string& entry : Joined::Entries(text, '|'))
        if (const auto columns = Joined::Split(entry, ','); columns.size() >= 3)
            entries[StrictTable::Number(columns[0])] = {columns[1], columns[2]};
    return entries;
}

MissionData::MissionData(const Json& row)
    : missionid(IntIn(row, "missionid")),
      missionstar(IntIn(row, "missionstar")),
      mission_star_limit(IntIn(row, "mission_star_limit")),
      mission_favorable_limit(IntIn(row, "mission_favorable_limit")),
      type(IntIn(row, "type")),
      dialogue(TextIn(row, "dialogue")),
      spendvalue(IntIn(row, "spendvalue")),
      checkdecorate(TextIn(row, "checkdecorate")),
      rewardid(TextIn(row, "rewardid")),
      reward_favorable(IntIn(row, "reward_favorable")),
      missionPosIndex(StrictTable::Numbers(TextIn(row, "missionPosIndex"))),
      missionTIme(IntIn(row, "missionTIme")),
      b_groupMission(StrictTable::Number(TextIn(row, "groupmission")) == 1),
      otherroleid(TextIn(row, "otherroleid")) {
    setMissionType(type);
    for (const auto& [role, pose] : ByRole(TextIn(row, "animation")))
        animdatas[role] = {role, StrictTable::Number(pose.first), pose.second};
    // "3,1.5,-2" sends role 3 to x 1.5, y -2.
    for (const auto& [role, place] : ByRole(TextIn(row, "missionPos")))
        Pathdatas[role] = {role, {CFunc::ObjToFloat(place.first), CFunc::ObjToFloat(place.second)}};
}

std::vector<std::string> MissionData::dialogueArr() const { return Joined::Split(dialogue, '|'); }
std::vector<std::string> MissionData::getOtherRoleIds() const { return Joined::Entries(otherroleid, '|'); }

std::string MissionData::DecoratePart(size_t index) const {
    const std::vector<std::string> parts = Joined::Split(checkdecorate, '|');
    // A text with too few parts gives an empty string rather than an error: "room1|bed" has no
    // part 2.
    return index < parts.size() ? parts[index] : "";
}
