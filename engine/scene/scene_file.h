#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/fields.h"

// The text of a scene or template, taken apart but not yet alive. docs/scene-files.md tells how to write one.

struct SceneSetting {
    std::string name;
    SceneValue value;
    int line = 0;
};

struct SceneComponent {
    std::string type;
    std::vector<SceneSetting> settings;
    int line = 0;
};

struct SceneNode {
    std::string name;
    std::string copyOf;    // the template it starts from
    bool changes = false;  // "~ path": changes a node that came with the template
    std::vector<SceneSetting> settings;
    std::vector<SceneComponent> components;
    std::vector<SceneNode> children;
    int line = 0;
};

struct SceneFile {
    std::string path;
    std::vector<SceneSetting> canvas;  // the first line of a scene may set its canvas
    std::vector<SceneNode> nodes;

    // Mistakes are logged with file and line; what can be read is kept.
    static SceneFile Parse(std::string path, std::string_view text);
};

// "text", word, [a, b] or 1,2 as in `pos=1,2`.
SceneValue ParseSceneValue(std::string_view text);
