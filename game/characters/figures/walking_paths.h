#pragma once
#include <optional>
#include <vector>

#include "engine/core/geometry.h"
#include "game/characters/figures/character_pos_type.h"

// One straight stretch of a friend's way.
struct CharacterMoveInfo {
    Vec2 targetPos;
    std::optional<Vec2> comesOutAt{};  // it ends at a door: the friend vanishes there, and appears here

    friend bool operator==(const CharacterMoveInfo&, const CharacterMoveInfo&) = default;
};

// Where friends stand on the home map, and how they get from place to place.
namespace WalkingPaths {

Vec2 SpotOf(CharacterPosType place);
CharacterPosType HomeFloorOf(int roleID);
// All stretches but the last, which leads to wherever the friend is to stand.
std::vector<CharacterMoveInfo> Between(CharacterPosType from, CharacterPosType to, Vec2 transitPos);

}  // namespace WalkingPaths
