/*
 * Gives a level's image the sprite bundled under its name, or puts a placeholder there and asks
 * the resource server for the picture. Cards and the pop-up differ in server folder and in the
 * loader that is asked.
 */
#include "game/characters/roles/role_level_picture.h"

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "game/core/phone/remote_picture.h"
#include "game/core/texts/localize.h"
#include "game/level/catalogue/level_thumbnail.h"
#include "game/startup/pictures/async_task_loader.h"

namespace RoleLevelPicture {

// Without one, the picture of the level before must not stay.
static bool ShowBuiltIn(const std::string& name, Image& image) {
    const std::string path = "Thumbnail/" + name;
    const bool exists = Sprite::Exists(path);
    image.SetSprite(Sprite::BuiltIn(exists ? path : "Friends/no_picture"));
    return exists;
}

void ShowOnCard(const std::string& name, const Ref<Image>& image) {
    // The placeholder is already set here, so without a loader the card simply keeps it.
    if (ShowBuiltIn(name, *image) || !AsyncTaskLoader::inst) return;
    AsyncTaskLoader::inst->pictureLoader(PictureCache::ServedUrl("new_thumbnail/light/" + name + ".png"),
                                         image, nullptr, LevelThumbnail::folder);
}

void ShowInPopUp(const std::string& name, const Ref<Image>& image) {
    if (ShowBuiltIn(name, *image)) return;
    SAUtil::RequestSprit(PictureCache::ServedUrl("thumbnail/light/" + name + ".png"), image, "light");
}

std::string TitleOf(int roleID, int sequence) {
    // For role 2 and sequence 5 the key is ID_Role2Story_mission5_name.
    return GPLocalizeMgr::GetLocalizedValue(Format("ID_Role{}Story_mission{}_name", roleID, sequence));
}

}  // namespace RoleLevelPicture
