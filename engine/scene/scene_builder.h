#pragma once
#include <memory>
#include <set>
#include <vector>

#include "engine/scene/node.h"
#include "engine/scene/scene_file.h"

// Makes nodes from a parsed scene file. Nothing is alive until the result joins the stage.
class SceneBuilder {
public:
    // One root that holds the file's nodes.
    static std::unique_ptr<Node> BuildScene(const SceneFile& file);
    // A template's single node; none when the file holds none.
    static std::unique_ptr<Node> BuildTemplate(const SceneFile& file);
    // For tools: hears of each node that is made from a template, also of one inside another.
    static inline void (*onCopy)(Node& copy, const SceneFile& original) = nullptr;

private:
    struct Pending {
        Component* component;
        const SceneComponent* source;
        const SceneFile* file;
        const Node* scope;  // references are looked up no further out than this
    };

    void Fill(Node& node, const SceneNode& source, const SceneFile& file, const Node& scope);
    std::unique_ptr<Node> Make(const SceneNode& source, const SceneFile& file, const Node* scope);
    void SetPlace(Node& node, const SceneSetting& setting, const SceneFile& file);
    void AddComponents(Node& node, const SceneNode& source, const SceneFile& file, const Node& scope);
    void SetFields();

    std::vector<Pending> pending;           // in file order; fields are set when all nodes stand
    std::vector<const SceneFile*> copying;  // the templates that the node being made lies in
    int made = 0;
};

// A parsed template, read once a run; none when there is no such file.
const SceneFile* FindTemplate(const std::string& path);
