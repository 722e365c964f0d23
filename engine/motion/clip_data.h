#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/motion/keys.h"
#include "engine/motion/motion_file.h"

// The short motions of one clip file.
struct ClipData {
    struct Part {      // what happens to one node
        int node = 0;  // its place in `nodes`
        Track<Vec2> move, scale;
        Track<float> rotate, fade;
        Track<bool> active;
    };
    struct Clip {
        std::string name;
        float seconds = 1;
        bool loop = false;
        std::vector<Part> parts;
    };

    // Read once a run; none, with a log line, when there is no such file.
    static std::shared_ptr<const ClipData> Find(const std::string& name);
    explicit ClipData(const MotionFile& file);
    const Clip* FindClip(const std::string& name) const;

    std::vector<std::string> nodes;  // paths below the player's node; "." is itself
    std::vector<Clip> clips;

private:
    void AddTrack(const MotionFile& file, const MotionFile::Line& line);
    Part& PartOf(const std::string& node);
};
