#pragma once
#include "engine/draw/sprite.h"
#include "game/core/tools/screen_singleton.h"

class Image;
class Text;

// The awning over the home screen with the player's stars and, among the rooms, coins.
class HomeTitleArea : public ScreenSingleton<HomeTitleArea> {
public:
    // Counts up what the last levels have brought.
    void ShowStars();
    void Jump(Ref<Node> counter);

private:
    void OnStart() override;

    Ref<Image> topBarBgImage;
    Sprite phoneBarSprite, padBarSprite;
    Ref<Text> starNum;
    Ref<Node> starRect, coinRect;
    FIELDS(topBarBgImage, phoneBarSprite, padBarSprite, starNum, starRect, coinRect)
};
