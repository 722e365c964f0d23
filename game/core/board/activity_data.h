#pragma once
#include <memory>
#include <string>

#include "game/core/board/level_descriptor.h"

// The dates of a festival, and where its own table lies.
struct ActivityData {
    std::string opentime;
    std::string closetime;
    std::string activityjson;
    std::string descrption;
};

// The dates of the daily sign-in.
struct DailyData : ActivityData {};

// What every cell of a list screen is filled from.
struct ItemData {
    virtual ~ItemData() = default;
    int id = 0;
    std::string imageName;
    std::string name;
    int type = 0;  // the kind of row; a new kind begins a new row
    int dataGroupIndex = 0;
};

// A level of a festival's chain.
struct ActivityLevelData : ItemData {
    std::string LevelShowName;
    int sequence = 0;
    int gametype = 0;
    int snowManCount = 0;  // given for the first three stars
    std::string leveldec;
    std::shared_ptr<ActivityLevelData> NextLevelData;

    const LevelPtr& getJigsawItemData();  // always the same one
    bool IsFindItems() const { return name.find("g1") != std::string::npos; }
    bool IsStory() const { return name.find("g4") != std::string::npos; }
    int receivedStar() const;  // the best so far

private:
    LevelPtr jigSawData;
};
