#pragma once
#include <map>
#include <memory>
#include <string>

#include "engine/draw/sprite.h"

class Bundle;
struct PuzzleTemplate;
struct SkeletonData;

// The pictures and figures of a story level, all decoded before it opens: an action needs them at once.
class StoryAssets {
public:
    // Throws a ScriptFault when a picture is damaged, or the level would fill the phone's memory.
    static Task<std::shared_ptr<const StoryAssets>> Load(std::shared_ptr<Bundle> bundle,
                                                         std::shared_ptr<const PuzzleTemplate> level);

    Sprite Picture(const std::string& name) const;  // without ".png"; a clear one when there is none
    std::shared_ptr<const SkeletonData> Figure(const std::string& name) const;  // none when there is none

private:
    std::map<std::string, Sprite> pictures;  // by lower-case name
    std::map<std::string, std::shared_ptr<const SkeletonData>> figures;
    Sprite clear;
};
