#include "engine/motion/motion.h"

#include <algorithm>
#include <vector>

#include "engine/core/clock.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"

namespace {

// What a slow frame brings to the screen must still show its first part.
constexpr float longestFirstStep = 1.f / 60;

struct Moving {
    Ref<Component> component;
    Mover* mover;
    bool fresh = true;
};
std::vector<Moving>& All() {
    static auto& all = *new std::vector<Moving>;
    return all;
}

}  // namespace

namespace Motion {

void Add(Component* component, Mover* mover) {
    for (const Moving& it : All())
        if (it.component == component) return;
    All().push_back({component, mover});
}

void Run() {
    Tweens::Run();
    const size_t count = All().size();  // those that a mover's call adds begin in the next frame
    for (size_t i = 0; i < count; i++) {
        const Moving it = All()[i];
        All()[i].fresh = false;
        const float seconds = Clock::FrameTime();
        if (it.component && it.component->IsActive())
            Guarded([&] { return it.component->node->Path() + " motion"; },
                    [&] { it.mover->Move(it.fresh ? std::min(seconds, longestFirstStep) : seconds); });
    }
    std::erase_if(All(), [](const Moving& it) { return !it.component || !it.component->IsActive(); });
}

}  // namespace Motion
