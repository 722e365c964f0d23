/*
 * Builds the server address of a theme's picture from its bare name.
 */
#include "game/homescene/themes/appearance_info.h"

#include "game/startup/pictures/image_update_mgr.h"

std::string ThemePictureUrl(const std::string& imageName) {
    return ImageUpdateMgr::URL() + themeFolder + "/" + imageName + ".png";
}
