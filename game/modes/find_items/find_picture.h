#pragma once
#include <string>
#include <vector>

#include "engine/core/task.h"
#include "engine/scene/component.h"
#include "engine/scene/scenes.h"

class FindVariant;
struct LayerRect;

// The picture of a level with everything hidden in it, one element a thing, and the marks around what was
// found.
class FindPicture : public Component {
public:
    float reach = 1.5f;  // a tap finds a thing within a square so many times its size

    // Puts the layers of the level loaded last in their places; false when one of their pictures can't be
    // had.
    Task<bool> Build(std::string levelName, Ref<FindVariant> variant);
    Vec2 MapSize() const;  // at zoom 1

    Ref<Node> FindChip(const std::string& name) const;  // the element of that name
    static bool IsHit(const Node& element, Vec2 canvasPoint);
    static Vec2 FullSize(const Node& element);         // also while it pops up under the scan
    Ref<Node> Lift(const Node& element) const;         // a copy in front of everything, at its full size
    static void BringIntoLight(Ref<Node> element);     // in front of a dark level's night: a prop shows it
    static Ref<Node> ScanRingOf(const Node& element);  // none unless a scan has shown it

    // A ring that grows round an element, right behind it.
    Ref<Node> HilightSource(Ref<Node> element, float seconds) const;
    static void PlayDestroyHilightAnim(Ref<Node> ring, float seconds);
    static void PlayDestroyHilightAnim2(Ref<Node> ring, float seconds);  // softer, for what was found before
    void Burst(Ref<Node> element) const;
    void MarkFound(Ref<Node> element, bool atOnce) const;

private:
    void OnDestroy() override;
    Task<bool> AddElement(const std::string& name, const LayerRect& rect);

    Ref<Node> frame;
    Template elementTemplate, ringTemplate, markTemplate, clickParticle;
    std::string levelName;
    std::vector<std::string> pictures;  // paths of what is in memory for this level

    FIELDS(frame, elementTemplate, ringTemplate, markTemplate, clickParticle)
};
