#pragma once
#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class Image;

// A splash picture with words in it, in the player's language.
class SplashImage : public Component {
private:
    void OnCreate() override;

    Sprite chinaSplashSprite, englishSplashSprite;
    Ref<Image> selfImage;

    FIELDS(chinaSplashSprite, englishSplashSprite)
};
