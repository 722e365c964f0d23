#pragma once
#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class Image;

// One switch of the settings: a ball that slides along its sunken pill.
class SettingSwitch : public Component {
public:
    bool IsOn() const { return on; }
    void Show(bool on);  // at once
    void Slide(bool on);

private:
    void Wear();

    Ref<Image> background, ball;
    std::vector<Sprite> btnImageBg, btnImageBall;  // off, on
    bool on = true;
    FIELDS(background, ball, btnImageBg, btnImageBall)
};
