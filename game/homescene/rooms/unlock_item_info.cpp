/*
 * Builds the picture addresses of a style; the locked look is a separate file.
 */
#include "game/homescene/rooms/unlock_item_info.h"

#include "game/core/phone/picture_cache.h"

static std::string FileName(const std::string& sprite, bool unlocked) {
    return sprite + (unlocked ? ".png" : "-lock.png");
}

// Sprite "sofa1" of "room2", locked, gives "UI/room_small/room2_sofa1-lock.png"; the showcase has
// a folder per room instead.
std::string unlockItemInfo::ThumbnailUrl(bool unlocked) const {
    return PictureCache::ServedUrl("UI/room_small/" + roomName + "_" + FileName(spriteName, unlocked));
}

std::string unlockItemInfo::ShowcaseUrl(bool unlocked) const {
    return PictureCache::ServedUrl("UI/" + roomName + "/" + FileName(spriteName, unlocked));
}
