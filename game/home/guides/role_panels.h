#pragma once
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/scenes.h"

class Image;

// The first friend says hello.
class UIRoleGuide : public Component {
public:
    void Init();
    void OnClickBtnNextCallback();

    CALLS(OnClickBtnNextCallback)
};

// Another friend has moved in.
class UIUnlockRolePanel : public Component {
public:
    void Init(int roleID);
    void OnClickNextCallback();

private:
    int roleID = 0;
    Template role2, role3;  // their figures
    Ref<Node> trans;        // where the figure stands
    Ref<Node> roleObj;
    Ref<Image> image;  // what this friend is fond of
    std::vector<Sprite> sprites;
    FIELDS(role2, role3, trans, image, sprites)
    CALLS(OnClickNextCallback)
};
