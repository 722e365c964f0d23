#pragma once
#include <string>

#include "engine/scene/component.h"

class Text;

// A slot below a clue level's picture: a question mark until a find flies into it.
class CollectItem : public Component {
public:
    bool isFind = false;  // something is on its way, or has landed
    Ref<Node> bg1;        // where it lands

    void StartFly(Ref<Node> flyObject, const std::string& name);

private:
    void OnFrame() override;
    void OnDestroy() override;
    void Land();

    Ref<Node> flyGo;
    std::string nameDes;
    bool isFlying = false;
    float elapsedTime = 0;

    Ref<Node> filled;  // the card that it turns into
    Ref<Text> nameTxt;
    float lerpTime = 0.5f;
    FIELDS(bg1, filled, nameTxt, lerpTime)
};
