#pragma once
#include <memory>
#include <vector>

#include "engine/input/pointer.h"
#include "engine/scene/component.h"
#include "engine/scene/scenes.h"

// Beside a button that shows pages: their pictures come while the finger is still down, so that none has to
// be waited for.
class OpensPages : public Component, public TouchListener {
public:
    void OnTouchDown(const Pointer&) override;

private:
    std::vector<Ref<Node>> pages;
    std::vector<Template> templates;  // of pages that are made when they open
    FIELDS(pages, templates)

    std::vector<std::unique_ptr<Node>> expected;  // they hold the pictures until the page does
};
