#pragma once
#include "engine/scene/component.h"

class ClipPlayer;
class Text;

// A tab of the bottom bar: it rises when its page opens and sinks back, greyed, when another one does.
class GameTabAnimController : public Component {
public:
    void Play(bool isStart);

private:
    void OnCreate() override { Wear(); }
    void Wear();

    bool isCurrent = false;
    Ref<Node> block;  // the coral block behind the open page's icon
    Ref<Text> label;
    Ref<ClipPlayer> motion;
    FIELDS(block, label, motion)
};
