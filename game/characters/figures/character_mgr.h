#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/scenes.h"
#include "game/characters/figures/character_pos_type.h"

class Mission;
class OrderedCounts;
class UICharacterBase;

// The friends on the home map. None while a level is played.
class CharacterMgr : public Component {
public:
    static inline Ref<CharacterMgr> Instance;

    std::map<int, Ref<UICharacterBase>> roleDic;  // those who are there, by role

    void CreateRole(int roleID);
    void CharacterUpdate();    // each frame, whichever page shows
    static void DismissAll();  // they were the former player's
    static Vec2 GetPosByType(CharacterPosType type);
    void PlayTween();
    void PauseTween();

    // ---- missions
    bool GetRoleState(int roleID) const;  // is free for one
    bool GetCharacterMissionState(int roleID) const;
    bool IsAskedFor(const std::string& furniture) const;  // "room1|bed|bed2"
    void SetMissionByRoleID(int roleID, std::shared_ptr<Mission> mission);
    void OnClickBtnRoleRequestMissionCallback(int roleID);  // for developers: ends the present one
    void ShowFavorable(const OrderedCounts& favourByRole);

    // ---- trips; state 1: away. The static one works without a map too.
    void SetCharacterTravelState(const std::vector<int>& roleIDs, int travelState);
    static void StaticSetCharacterTravelState(const std::vector<int>& roleIDs, int travelState);
    static bool IsAway(int roleID);

    // ---- outfits
    void ChangeSkinByIdAndName(const std::string& roleID, const std::string& name);
    void RandomChangeSkin();  // these two try things on the first friend
    void ResetSkin();

private:
    void OnCreate() override;
    Ref<UICharacterBase> CharacterOf(int roleID) const;

    Template role1ObjPrefab, role2ObjPrefab, role3ObjPrefab;
    Ref<Node> trans;  // their parent
    FIELDS(role1ObjPrefab, role2ObjPrefab, role3ObjPrefab, trans)
    CALLS(PlayTween, PauseTween, RandomChangeSkin, ResetSkin, OnClickBtnRoleRequestMissionCallback)
};
