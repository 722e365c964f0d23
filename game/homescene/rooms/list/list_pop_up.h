#pragma once
#include <functional>

#include "engine/scene/fields.h"

class Image;

// How a list of all furniture comes and goes, on its node: it grows out of the darkening screen.
struct ListPopUp {
    Ref<Node> darkBg, contentTF;
    Ref<Image> bgImg;

    void Open(Node& panel, std::function<void()> done = {}) const;
    void Close(std::function<void()> done) const;
};
