/*
 * Turns places into map positions and works out the stops on the way between them. One table holds
 * where friends stand, the other the doors they pass through. Between picks its stretches from the
 * fork and one door pair, which DoorOf looks up for both ends. All of it is constant data and pure
 * functions, so calls may come in any order.
 */
#include "game/characters/figures/walking_paths.h"

#include <map>

namespace WalkingPaths {

using enum CharacterPosType;

static const std::map<CharacterPosType, Vec2> fixedDic{{GardenMiddle, {-5, -61}}, {GardenLeft, {-376, 595}},
                                                       {GardenRight, {423, 560}}, {FirstFloor, {-148, 1742}},
                                                       {SecondFloor, {-32, 966}}, {ThirdFloor, {95, 2622}},
                                                       {Roof, {-275, 3504}}};

static const std::map<CharacterPosType, Vec2> transitionDic{{GardenMiddle, {494, 647}},
                                                            {FirstFloor, {125, 1758}},
                                                            {SecondFloor, {-98, 992}},
                                                            {ThirdFloor, {205, 2639}},
                                                            {Roof, {-228, 3465}}};

// Relies on the enum order: a value from FirstFloor to Roof needs its own entry in transitionDic,
// or at() throws in DoorOf.
static bool IsInHouse(CharacterPosType place) { return place >= FirstFloor && place <= Roof; }
static Vec2 DoorOf(CharacterPosType place) {
    return transitionDic.at(IsInHouse(place) ? place : GardenMiddle);
}

Vec2 SpotOf(CharacterPosType place) { return fixedDic.at(fixedDic.contains(place) ? place : GardenMiddle); }

// Role 1 lives on FirstFloor, role 3 two values further on.
CharacterPosType HomeFloorOf(int roleID) {
    return static_cast<CharacterPosType>(static_cast<int>(FirstFloor) + roleID - 1);
}

// The steps to the house are at the garden's right; from its middle and left, the path leads over the fork.
std::vector<CharacterMoveInfo> Between(CharacterPosType from, CharacterPosType to, Vec2 transitPos) {
    if (from == to || from == None || to == None) return {};
    const auto isBeyondFork = [](CharacterPosType place) {
        return place == GardenMiddle || place == GardenLeft;
    };
    // From GardenLeft to SecondFloor the door stretch ends at {494, 647} and comes out at {-98,
    // 992}.
    const CharacterMoveInfo fork{transitPos}, door{DoorOf(from), DoorOf(to)};

    if (IsInHouse(from) && IsInHouse(to))
        return from == Roof || to == Roof ? std::vector{door} : std::vector<CharacterMoveInfo>{};
    // Order follows the walk: leaving the house the door comes before the fork, entering it the
    // fork comes first.
    if (IsInHouse(from)) return isBeyondFork(to) ? std::vector{door, fork} : std::vector{door};
    if (IsInHouse(to)) return isBeyondFork(from) ? std::vector{fork, door} : std::vector{door};
    if (isBeyondFork(from) != isBeyondFork(to)) return {fork};
    return {};
}

}  // namespace WalkingPaths
