#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/geometry.h"
#include "engine/core/object.h"
#include "engine/scene/component.h"

// One thing of the scene: a rectangle with a place in its parent, components and children.
// Lengths are canvas units, y points up; 100 canvas units are one world unit, whose origin is the screen's
// middle.
class Node : public Object {
public:
    std::string name;

    // A new node, active, last child of `parent` (of the scene's root when there is none).
    static Ref<Node> Make(std::string name, Ref<Node> parent = nullptr);
    ~Node() override;

    // ---- family
    Ref<Node> Parent() const { return parent; }
    int ChildCount() const { return static_cast<int>(children.size()); }
    const std::vector<std::unique_ptr<Node>>& Children() const { return children; }
    Ref<Node> Child(int index) const;                 // none when there is none
    Ref<Node> Find(std::string_view path) const;      // "a/b": children by name; the first in order wins
    Ref<Node> FindDeep(std::string_view name) const;  // anywhere below
    int SiblingIndex() const;                         // also the order of drawing: the last is in front
    void SetSiblingIndex(int index);
    void SetAsLastSibling() { SetSiblingIndex(1 << 30); }
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetParent(Ref<Node> parent, bool keepOnScreen = true);
    bool IsBelow(const Node* ancestor) const;  // or the same
    std::string Path() const;

    // ---- life
    bool IsActiveSelf() const { return activeSelf; }
    bool IsActive() const { return active; }  // and all above it
    void SetActive(bool on);
    void Destroy();  // reads as none at once
    void DestroyAfter(float seconds);
    void SurviveScenes();                              // becomes a root that scene changes leave alone
    Ref<Node> Copy(Ref<Node> parent = nullptr) const;  // beside the original unless told otherwise

    // ---- components
    template <class T>
    Ref<T> Get() const {
        for (const auto& component : components)
            if (T* found = dynamic_cast<T*>(component.get())) return found;
        return nullptr;
    }
    template <class T>
    Ref<T> GetInParents() const {
        for (const Node* at = this; at; at = at->parent)
            if (Ref<T> found = at->Get<T>()) return found;
        return nullptr;
    }
    template <class T>
    Ref<T> GetInChildren(bool inactiveToo = true) const {  // itself first
        if (!active && !inactiveToo) return nullptr;
        if (Ref<T> found = Get<T>()) return found;
        for (const auto& child : children)
            if (Ref<T> found = child->GetInChildren<T>(inactiveToo)) return found;
        return nullptr;
    }
    template <class T>
    std::vector<Ref<T>> GetAllInChildren(bool inactiveToo = true) const {
        std::vector<Ref<T>> all;
        ForEachBelow([&](const Node& at) {
            if (!at.active && !inactiveToo) return;
            for (const auto& component : at.components)
                if (T* found = dynamic_cast<T*>(component.get())) all.push_back(found);
        });
        return all;
    }
    // Created before the call returns, if the node is active; started before its first frame.
    template <class T>
    Ref<T> Add() {
        return static_cast<T*>(AddComponent(ComponentClass::Of<T>()));
    }
    Component* AddComponent(const ComponentClass& kind);
    const std::vector<std::unique_ptr<Component>>& Components() const { return components; }
    void ForEachBelow(const std::function<void(const Node&)>& visit) const;  // itself first

    // ---- rectangle. Anchors are shares of the parent's rectangle, the pivot of the own one.
    Vec2 AnchorMin() const { return anchorMin; }
    Vec2 AnchorMax() const { return anchorMax; }
    Vec2 Pivot() const { return pivot; }
    Vec2 AnchoredPosition() const { return anchoredPosition; }  // of the pivot, from the anchors
    Vec2 SizeDelta() const { return sizeDelta; }                // the size beyond the anchors' distance
    Vec2 OffsetMin() const {
        return anchoredPosition - sizeDelta * pivot;
    }  // lower left corner from its anchor
    Vec2 OffsetMax() const { return anchoredPosition + sizeDelta * (Vec2{1, 1} - pivot); }
    void SetAnchors(Vec2 min, Vec2 max);
    void SetPivot(Vec2 pivot);
    void SetAnchoredPosition(Vec2 position);
    void SetSizeDelta(Vec2 size);
    void SetOffsets(Vec2 min, Vec2 max);
    void SetSize(Vec2 size);  // whatever the anchors are
    Vec2 Size() const;
    Rect LocalRect() const;  // around the pivot: the node's own coordinates

    Vec2 LocalPosition() const;  // of the pivot, in the parent's coordinates
    void SetLocalPosition(Vec2 position);
    Vec2 Scale() const { return scale; }
    void SetScale(Vec2 scale);
    void SetScale(float both) { SetScale({both, both}); }
    float Rotation() const { return rotation; }  // degrees, counter-clockwise
    void SetRotation(float degrees);

    // ---- on the screen
    Vec2 CanvasPosition() const;  // canvas units from the screen's middle
    Vec2 WorldPosition() const { return CanvasPosition() / 100; }
    void SetWorldPosition(Vec2 position);
    Vec2 WorldScale() const;                 // the product of all scales, times 0.01
    Rect WorldRect() const;                  // size times world scale, around the rectangle's middle
    std::vector<Vec2> WorldCorners() const;  // lower left, upper left, upper right, lower right
    const Matrix& ToCanvas() const;          // own coordinates to canvas units from the screen's middle
    Vec2 FromCanvas(Vec2 point) const { return ToCanvas().Inverse() * point; }
    bool ContainsCanvasPoint(Vec2 point) const { return LocalRect().Contains(FromCanvas(point)); }

    // The layout group or fitter above must look again before the next drawing.
    void RequestLayout();

private:
    friend class Stage;
    friend class SceneBuilder;
    Node() = default;
    void RefreshActive();
    void MarkActive(bool on, std::vector<Ref<Component>>& components);
    void Moved();
    std::unique_ptr<Node> Detach();
    void Adopt(std::unique_ptr<Node> child, int index = 1 << 30);
    void CopyInto(Node& copy, CopyMap& copies) const;
    std::vector<Ref<Component>> AllComponents() const;

    Node* parent = nullptr;
    std::vector<std::unique_ptr<Node>> children;
    std::vector<std::unique_ptr<Component>> components;
    bool activeSelf = true;
    bool active = false;
    bool dying = false;
    bool survives = false;

    Vec2 anchorMin{.5f, .5f}, anchorMax{.5f, .5f}, pivot{.5f, .5f};
    Vec2 anchoredPosition, sizeDelta{100, 100}, scale{1, 1};
    float rotation = 0;
    mutable bool placed = false;  // is toCanvas up to date? If not, none below is either
    mutable Matrix toCanvas;
};
