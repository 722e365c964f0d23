#include "game/startup/boot/splash_image.h"

#include "engine/device/device.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"

void SplashImage::OnCreate() {
    const bool isChinese =
        Settings::Get("language", "ChineseSimplified").find("Chinese") != std::string::npos;
    selfImage = node->Get<Image>();
    selfImage->SetSprite(isChinese ? chinaSplashSprite : englishSplashSprite);
}
