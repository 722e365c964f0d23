#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "game/core/board/activity_data.h"

// One thing in a festival's gift. Tables write a gift as "coin_50|room1-lamp-lamp4_1|role1-hat-winter_1".
struct present {
    enum class Kind { Item, Furniture, Outfit, Appearance };

    std::string name;
    int Count = 0;

    Kind GetKind() const;
    friend bool operator==(const present&, const present&) = default;
};

// Empty when an entry of the gift can't be read.
using Presents = std::vector<present>;

// A gift that is shown with the count of its first thing, where a count says anything.
struct CountedPresent {
    std::string present;
    int ShowCount = 0;
    bool _canShowCount = true;

protected:
    void NoteCount(const Presents& entries);
};

// A day of the sign-in calendar.
struct NationDaySignCellData : ItemData, CountedPresent {
    int canDouble = 0;
    std::string SignTime;  // "2026-10-01"

    Presents getPresent();
    bool CanDoublePresent() const { return canDouble == 1; }
    bool CanShowCount() { return getPresent().size() == 1 && _canShowCount; }
};

// A present on the Christmas tree.
struct ChrismasPresentData {
    static constexpr int forSnowman = 1, forVideo = 2;

    std::string id, present;
    int type = 0;

    Presents getPresent() const;
};

// A prize of the Spring Festival's draw. Its outfits and themes are written without a count.
struct NewYearPresent : CountedPresent {
    static constexpr int wonOnce = 2;

    std::string id;
    int type = 0;

    Presents getPresent();
    bool CanShowCount() { return getPresent().size() == 1 && _canShowCount; }
};
