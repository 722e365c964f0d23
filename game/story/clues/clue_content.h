#pragma once
#include <map>
#include <memory>
#include <string>

#include "engine/core/task.h"
#include "engine/draw/sprite.h"
#include "engine/scene/scene_file.h"
#include "game/story/clues/level_rule.h"

class Bundle;
class Node;
struct SkeletonData;

// All that a clue level's bundle holds, decoded before the level opens. It comes from a server, so its scene
// is data: drawing components and the level's items, no templates, no bound calls, and only so much of it.
class ClueContent {
public:
    LevelRule rule;

    // None, with a log line, when it is damaged or asks for more than a level may.
    static Task<std::shared_ptr<const ClueContent>> Load(std::string levelName,
                                                         std::shared_ptr<Bundle> bundle);

    Ref<Node> MakePicture(Ref<Node> parent) const;  // none when its scene has mistakes
    Sprite Icon(const std::string& name) const;     // empty when there is none
    Sprite Hint() const;
    std::string Sound(const std::string& name) const;  // its bytes; empty when there is none

private:
    Task<bool> Decode();
    std::string FileOf(const std::string& picture) const;  // in the bundle; empty when it has none
    void NotePicture(const std::string& path);             // as one to be decoded
    void NoteAllOf(const SceneNode& source);
    void LeaveOutOwnPictures(SceneNode& source) const;
    void Dress(Node& node, const SceneNode& source) const;
    Sprite Picture(const std::string& path) const;

    std::string folder;  // in the bundle
    std::shared_ptr<Bundle> bundle;
    SceneFile scene;
    std::map<std::string, Sprite> pictures;  // by their lower-case path below the folder, without ending
    std::map<std::string, std::shared_ptr<const SkeletonData>> figures;
};
