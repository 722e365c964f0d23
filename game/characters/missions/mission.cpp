/*
 * Carries one mission from hand-out to its end: it holds a standing spot, gives out the talk line
 * by line and listens for the player's progress. Init subscribes to doingMissionCallBack;
 * completing or ending the mission unsubscribes and returns the spot to the shared posIndexes.
 * Init must come before a spot is taken, because it gives back the one held. Progress arrives
 * through doMission, and isComplete then updates the bubble and the store and tells the listeners.
 */
#include "game/characters/missions/mission.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/files/preferences.h"
#include "game/characters/missions/mission_bubble.h"
#include "game/characters/missions/mission_manager.h"
#include "game/characters/missions/mission_store.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/saves/furniture_key.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/dates.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/platform/reports/tga_event.h"

using MissionManager::doingMissionCallBack, MissionManager::posIndexes;

int Mission::Holder() const { return CFunc::ObjToInt32(roleId); }

std::vector<std::string> Mission::getFavorRoleID() const {
    std::vector<std::string> roles =
        data.b_groupMission ? data.getOtherRoleIds() : std::vector<std::string>{};
    roles.insert(roles.begin(), roleId);
    return roles;
}

// ---- its life

void Mission::Init(const std::string& role) {
    // Drops the spot and the subscription of an earlier hand-out, so that a reused object does not
    // listen twice. It sets isOver, so the resets must follow it.
    End();
    roleId = role;
    isOver = complete = canShowDetail = hasShowDetail = false;
    dialogueIndex = reachCount = 0;
    groupSize = 1;
    costTime = 0;
    doingMissionCallBack.Add(this, &Mission::doMission);
}

void Mission::Resume() {
    if (const auto spot = MissionStore::SpotOf(Holder()))
        TakeSpot(static_cast<CharacterPosType>(*spot));
    else
        getPosIndex();
    // isComplete() would report the completion and raise missionCompleteHandler a second time, so
    // the state is set directly.
    if (MissionStore::IsComplete(Holder())) MarkComplete();
}

void Mission::MarkComplete() {
    dialogueIndex = LineCount() - 1;
    complete = true;
    RemoveOisIndex();
    doingMissionCallBack.Remove(this, &Mission::doMission);
}

bool Mission::isComplete() {
    // A completed mission keeps answering true after End; one that ended undone answers false and
    // cannot be completed until the next Init.
    if (complete || isOver) return complete;
    Log::Write(Format("mission complete: {}", data.missionid));
    TGAEvent::TrackUserOnceProperty("first_complete_mission_time", Dates::ToText(Clock::Now()));
    MissionBubble::Get().addOrDelMission(roleId, false);
    TGAEvent::MissionEvent("complete_mission", data.type);
    TGAEvent::TrackUserCumulativeProperty("task_complete_num", 1);
    MarkComplete();
    // The friend's stored mission may be another one, which must not be marked.
    if (MissionStore::MissionOf(Holder()) == data.missionid) MissionStore::Complete(Holder());
    MissionManager::missionCompleteHandler.Raise(*this);
    return true;
}

void Mission::End() {
    isOver = true;
    RemoveOisIndex();
    doingMissionCallBack.Remove(this, &Mission::doMission);
}

// ---- where and how the friends stand

void Mission::TakeSpot(CharacterPosType spot) {
    currentMissionPosIndex = spot;
    posIndexes.push_back(spot);
    holdsSpot = true;
}

void Mission::getPosIndex() {
    std::vector<CharacterPosType> free;
    for (const int number : data.missionPosIndex)
        if (const auto spot = static_cast<CharacterPosType>(number);
            std::ranges::count(posIndexes, spot) == 0)
            free.push_back(spot);
    if (free.empty()) return Log::Error(Format("all spots of mission {} are taken", data.missionid));
    // Counts on Range leaving out its upper bound: with two free spots it must give 0 or 1.
    TakeSpot(free[static_cast<size_t>(Random::Range(0, static_cast<int>(free.size())))]);
}

void Mission::RemoveOisIndex() {
    // End may follow MarkComplete, and by then another mission may stand on the spot. The flag
    // keeps the second call from giving that away.
    if (std::exchange(holdsSpot, false)) std::erase(posIndexes, currentMissionPosIndex);
}

std::optional<Vec2> Mission::getMissionPos(int role) const {
    if (!data.b_groupMission || !data.Pathdatas.contains(role)) return std::nullopt;
    return data.Pathdatas.at(role).destination;
}

std::string Mission::getAnim(int role) const {
    return data.animdatas.contains(role) ? data.animdatas.at(role).animName : "daiji";
}

int Mission::Facing(int role) const {
    if (data.b_groupMission && data.animdatas.contains(role))
        return data.animdatas.at(role).faceDir < 0 ? -1 : 1;
    return currentMissionPosIndex == CharacterPosType::GardenRight ? -1 : 1;
}

// ---- the talk

int Mission::LineCount() const { return static_cast<int>(data.dialogueArr().size()); }

// With four lines and calls in a row, the third call sets canShowDetail, the fourth hasShowDetail,
// and from the fifth on the text is empty.
std::string Mission::getCurDialogue() {
    const int lines = LineCount();
    if (dialogueIndex == lines - 2) canShowDetail = true;
    if (dialogueIndex == lines - 1) hasShowDetail = true;
    if (dialogueIndex >= lines) return "";
    // Completing comes before reading because MarkComplete sets the index to the last line. Done
    // after the increment, it would set it back and the line would come again.
    if (Is(MissionType::Dialogue) && dialogueIndex == lines - 1) isComplete();
    return data.dialogueArr().at(static_cast<size_t>(dialogueIndex++));
}

void Mission::hideDialogue() {
    if (!canShowDetail && !complete) dialogueIndex = 0;
}

int Mission::getNeedMoneyIcon() const {
    // Continues after the solo icons 0 to 2. Roles "1" and "3" give FirstAndThird, which is 4.
    enum { FirstAndSecond = 3, FirstAndThird, SecondAndThird, AllThree };
    if (!data.b_groupMission) return Holder() - 1;
    const std::vector<std::string> roles = getFavorRoleID();
    const auto has = [&](const char* role) { return std::ranges::count(roles, role) > 0; };
    if (roles.size() == 3) return AllThree;
    if (!has("3")) return FirstAndSecond;
    return has("2") ? SecondAndThird : FirstAndThird;
}

// ---- the task

void Mission::Pay() {
    // Set while missionCost runs, so that another friend's mission with the same row ignores this
    // payment in doMission. It must be cleared afterwards, or the others would ignore later calls
    // too.
    payer = this;
    CurrencyMgr::missionCost(data.missionid, data.spendvalue);
    payer = nullptr;
}

void Mission::doMission(int id, MissionType type, int /*spendValue*/, const std::string& decorate) {
    if (id != data.missionid || !Is(type) || (payer && payer != this)) return;
    if (Is(MissionType::SpendMoney) || (Is(MissionType::UseDecorate) && decorate == data.checkdecorate))
        isComplete();
}

bool Mission::isUseDecorate() {
    const std::string inPlace =
        Preferences::GetString(FurnitureKey::PictureInUse(data.getDecorateRoom() + data.getDecorateType()));
    // The furniture is compared first, so nothing is completed while another piece is in place.
    // For "room1|bed|bed2" the key is made from "room1bed" and the value must be "bed2".
    return inPlace == data.getDecorateName() && isComplete();
}

void Mission::PlaySpecialLevel() {
    static const std::map<MissionType, GameType> variants{{MissionType::CountDown, GameType::CountDown},
                                                          {MissionType::RotateLevel, GameType::RotateLevel},
                                                          {MissionType::DarkLevel, GameType::DarkMode},
                                                          {MissionType::FindHair, GameType::FindHair},
                                                          {MissionType::ChangePicPos, GameType::ChangePos}};
    startMissionLv();
    if (variants.contains(data.missiontype))
        LevelNavigation::PlaySpecialLevel(variants.at(data.missiontype), shared_from_this());
}

void Mission::startMissionLv() { startTime = Clock::UnscaledSeconds(); }
void Mission::endMissionLv() { costTime = Clock::UnscaledSeconds() - startTime; }

int Mission::TakeLevelSeconds() {
    // Read before the reset: 75.8 seconds give 75, and a second call gives 0.
    const int seconds = levelCostSeconds();
    costTime = 0;
    return seconds;
}
