#pragma once
#include <deque>
#include <functional>

#include "engine/scene/component.h"

// What opens by itself on the home screen waits here for its turn: never over a guide, never over another
// pop-up.
class HomePopups : public Component {
public:
    // `open` may find that it has nothing to show any more. It is forgotten when the player leaves before its
    // turn.
    void Enqueue(std::function<void()> open) { waiting.push_back(std::move(open)); }

private:
    void OnFrame() override;

    std::deque<std::function<void()>> waiting;
    float calmSeconds = 0;
};
