#pragma once
#include <functional>
#include <string>

#include "engine/scene/component.h"

class Text;

// Tells what a video will bring, before it begins. Only "yes" goes on.
class Adconfirm : public Component {
public:
    void init(const std::string& tips, std::function<void()> action);
    void Click();
    void ClickClose();

private:
    Ref<Node> moveParent;
    Ref<Text> tips;
    std::function<void()> curAction;

    FIELDS(moveParent, tips)
    CALLS(Click, ClickClose)
};
