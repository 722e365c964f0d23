#pragma once
#include <functional>
#include <string>

#include "engine/scene/component.h"

class Text;

// Tells what a video will bring, before it begins. Only "yes" goes on.
class Adconfirm : public Component {
public:
    static void ShowAdConfirm(const std::string& tips,
                              std::function<void()> action);  // in the scene's own panel

    void init(const std::string& tips, std::function<void()> action);
    void Click();
    void ClickClose();

private:
    static inline Ref<Adconfirm> adConfirm;

    Ref<Node> moveParent;
    Ref<Text> tips;
    std::function<void()> curAction;

    FIELDS(moveParent, tips)
    CALLS(Click, ClickClose)
};
