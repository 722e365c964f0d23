/*
 * Builds an item picture's served address from a path such as UI/armoire/role1_bow.png.
 */
#include "game/characters/outfits/armoire_item_info.h"

#include "game/core/phone/picture_cache.h"

std::string armoireItemInfo::PictureUrl() const {
    return PictureCache::ServedUrl("UI/armoire/" + roleName + "_" + spriteName + ".png");
}
