#pragma once
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/motion/keys.h"
#include "engine/motion/motion_file.h"

// A figure as its file describes it: bones, slots in drawing order, outfits and animations.
struct SkeletonData {
    struct Bone {
        std::string name;
        int parent = -1;  // it stands before its children
        Vec2 position, scale{1, 1};
        float rotation = 0;
    };
    struct Slot {
        std::string name, picture = "-";  // "-" stands for none
        int bone = 0;
        Vec2 position;
        float rotation = 0;
    };
    struct Skin {
        std::string name;
        std::vector<std::pair<int, std::string>> pictures;  // by slot
    };
    struct Animation {
        template <class V>
        using Tracks = std::vector<std::pair<int, Track<V>>>;  // by bone or slot

        std::string name;
        float seconds = 1;
        bool loop = false;
        // From the figure's resting pose: degrees more, units further, times as large.
        Tracks<float> rotations;
        Tracks<Vec2> moves, scales;
        Tracks<std::string> pictures;
        Tracks<Colour> colours;
    };

    // Read once a run; none, with a log line, when there is no such file.
    static std::shared_ptr<const SkeletonData> Find(const std::string& path);
    explicit SkeletonData(const MotionFile& file);

    const Animation* FindAnimation(const std::string& name) const;
    const Skin* FindSkin(const std::string& name) const;
    int SlotIndex(const std::string& name) const;  // -1 when there is none
    int BoneIndex(const std::string& name) const;

    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::vector<Skin> skins;
    std::vector<Animation> animations;
    std::map<std::string, Sprite> pictures;  // of a figure that is not built in, by name

private:
    void AddBone(const MotionFile& file, const MotionFile::Line& line);
    void AddSlot(const MotionFile& file, const MotionFile::Line& line);
    void AddSkin(const MotionFile& file, const MotionFile::Line& line);
    void AddAnimation(const MotionFile& file, const MotionFile::Line& line);
    void AddTrack(const MotionFile& file, const MotionFile::Line& line);
};
