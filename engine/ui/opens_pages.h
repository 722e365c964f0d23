#pragma once
#include <vector>

#include "engine/input/pointer.h"
#include "engine/scene/component.h"

// Beside a button that shows pages: their pictures are decoded while the finger is still down, so that none
// has to be waited for.
class OpensPages : public Component, public TouchListener {
public:
    void OnTouchDown(const Pointer&) override;

private:
    std::vector<Ref<Node>> pages;
    FIELDS(pages)
};
