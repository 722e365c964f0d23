#pragma once
#include <vector>

#include "engine/scene/component.h"

class Text;

// All stars the player has. It waits unseen in a level's top bar; on a result the new stars fly to it.
class StarTotal : public Component {
public:
    void Show(Ref<Node> layer, int stars);  // in front of all else there
    void Hide();
    // A copy of the star sets out after a moment; the number rises when it arrives.
    void FlyHere(Ref<Node> star);

private:
    void SetOut(Ref<Node> flying);
    void StarFinishFly(Ref<Node> flying);

    Ref<Text> number;
    Ref<Node> layer;
    std::vector<Ref<Node>> allFlyStarClone;
    int shown = 0;
    FIELDS(number)
};
