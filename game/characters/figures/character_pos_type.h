#pragma once

// The places on the home map where a friend may stand. Mission tables name them by number.
enum class CharacterPosType {
    GardenMiddle,
    GardenLeft,
    GardenRight,
    FirstFloor,
    SecondFloor,
    ThirdFloor,
    Roof,
    None
};
