/*
 * Gives the image on its own node the Chinese sprite when the system language's name contains
 * "Chinese", and the English one otherwise.
 */
#include "game/startup/boot/splash_image.h"

#include "engine/draw/image.h"
#include "engine/scene/node.h"
#include "game/core/texts/localize.h"

void SplashImage::OnCreate() {
    const bool isChinese = GPLocalizeMgr::SystemLanguage().find("Chinese") != std::string::npos;
    selfImage = node->Get<Image>();
    selfImage->SetSprite(isChinese ? chinaSplashSprite : englishSplashSprite);
}
