/*
 * Looks nodes up by name and changes pages by sliding them to the middle.
 */
#include "game/core/tools/node_tools.h"

#include "engine/motion/tween.h"
#include "engine/scene/node.h"

Ref<Node> Fun::FindNamed(Ref<Node> top, std::string_view name) {
    return top->name == name ? top : top->FindDeep(name);
}

std::vector<Ref<Node>> Fun::FindAllNamed(Ref<Node> top, std::string_view name) {
    std::vector<Ref<Node>> all;
    top->ForEachBelow([&](const Node& at) {
        // The walk hands out const nodes, while callers get references they can change.
        if (at.name == name) all.push_back(const_cast<Node*>(&at));
    });
    return all;
}

static void SlideToMiddle(Ref<Node> page, std::function<void()> done) {
    constexpr float seconds = 0.3f;
    // Ends tweens already running on the page, so that they don't pull against the new slide.
    Tweens::Kill(&*page);
    MoveAnchoredX(page, 0, seconds).SetEase(Ease::Linear).OnComplete(std::move(done));
}

void CFunc::UIPageMove(Ref<Node> oldRect, Ref<Node> newRect, std::function<void()> oldCall,
                       std::function<void()> newCall) {
    newRect->SetAnchoredPosition({0, newRect->AnchoredPosition().y});
    SlideToMiddle(oldRect, std::move(oldCall));
    // The new page is at x 0 already, so this slide moves nothing and serves as a timer: newCall
    // comes after 0.3 seconds.
    SlideToMiddle(newRect, std::move(newCall));
}
