#pragma once
#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class Image;

// The red panel that the knot pulls down over the home screen.
class NewYearPanel : public Component {
public:
    static constexpr float height = 2560;

    void CreateFinish();  // down for a player who returns from a New Year level, else out of sight
    void ShowNewYearPanel();
    void HideTops();
    void SwitchTopBotImg();

private:
    void OnStart() override;

    std::vector<Ref<Image>> tops;  // of the home screen
    Ref<Image> newYearTitleImg, newYearButtomImg;
    std::vector<Sprite> ipadOrXImg;  // for tablets, for phones

    FIELDS(tops, newYearTitleImg, newYearButtomImg, ipadOrXImg)
};
