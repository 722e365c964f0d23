#pragma once
#include <string>

#include "engine/scene/component.h"

class ClipPlayer;
class Text;

// A tab of the bottom bar: it rises when its page opens and sinks back, greyed, when another one does. Its
// clips: "1" at rest, "2" rising, "3" sinking, "4" chosen.
class GameTabAnimController : public Component {
public:
    void Play(bool isStart);

private:
    void OnCreate() override;
    void Wear();
    void DoGrayIdle();
    void DoAction();
    void DoIdle();
    void DoCloseAction();
    void AnimComplete(const std::string& clip);

    bool isCurrent = false;
    Ref<Node> block;  // the coral block behind the open page's icon
    Ref<Text> label;
    Ref<ClipPlayer> motion;
    FIELDS(block, label, motion)
};
