#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/object.h"
#include "game/characters/figures/character_pos_type.h"
#include "game/characters/missions/mission_data.h"
#include "game/core/board/scene_path.h"

// A mission in a friend's hands: how far the talk has come, and whether the player has done what was asked.
// The same object serves each time its row is drawn.
class Mission : public Object, public LevelMission, public std::enable_shared_from_this<Mission> {
public:
    explicit Mission(MissionData data) : data(std::move(data)) {}

    const MissionData data;
    std::string roleId;  // who holds it
    bool complete = false;
    bool isOver = true;  // collected, run out, or never handed out
    int dialogueIndex = 0;
    bool canShowDetail = false;  // the talk has reached the request
    bool hasShowDetail = false;  // ... and the request has been on the screen
    CharacterPosType currentMissionPosIndex = CharacterPosType::GardenMiddle;
    int reachCount = 0, groupSize = 1;  // friends who have arrived, of how many

    void Init(const std::string& role);
    void Resume();  // with what the device remembers of it
    bool isComplete() override;
    void End();

    int Holder() const;
    bool Is(MissionType type) const { return data.missiontype == type; }
    std::vector<std::string> getFavorRoleID() const;

    // ---- where and how the friends stand
    void getPosIndex();  // takes a spot that no other mission has
    void RemoveOisIndex();
    std::optional<Vec2> getMissionPos(int role) const;  // in a group
    std::string getAnim(int role) const;
    int Facing(int role) const;  // -1: to the left

    // ---- the talk
    std::string getCurDialogue();  // and goes on; a conversation's last line completes it
    void hideDialogue();
    int getNeedMoneyIcon() const;  // 0 to 2 one friend, 3 to 5 two, 6 all three

    // ---- the task
    void Pay();
    bool isUseDecorate();  // completes it when the furniture is in place
    void PlaySpecialLevel();
    void startMissionLv();
    void endMissionLv() override;
    int levelCostSeconds() const { return static_cast<int>(costTime); }
    int TakeLevelSeconds();  // the same, once

private:
    void doMission(int id, MissionType type, int spendValue, const std::string& decorate);
    void TakeSpot(CharacterPosType spot);
    void MarkComplete();
    int LineCount() const;

    static inline const Mission* payer = nullptr;  // a payment names a row only, which two friends may share
    bool holdsSpot = false;
    double startTime = 0, costTime = 0;  // of its level
};

using MissionPtr = std::shared_ptr<Mission>;
