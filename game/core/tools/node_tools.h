#pragma once
#include <functional>
#include <string_view>
#include <vector>

#include "engine/core/object.h"

class Node;

namespace Fun {

// By name, anywhere from `top` down, itself included.
Ref<Node> FindNamed(Ref<Node> top, std::string_view name);
std::vector<Ref<Node>> FindAllNamed(Ref<Node> top, std::string_view name);

}  // namespace Fun

namespace CFunc {

// The new page takes the middle at once, the old one slides there. Each reports when its time is up.
void UIPageMove(Ref<Node> oldRect, Ref<Node> newRect, std::function<void()> oldCall,
                std::function<void()> newCall);

}  // namespace CFunc
