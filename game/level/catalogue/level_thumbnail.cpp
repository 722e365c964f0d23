/*
 * Puts a level's small picture into an image: the built-in one at once if there is one, otherwise
 * a served one through AsyncTaskLoader. Both ways use the same target, so the older load has to be
 * cancelled when a built-in picture is shown.
 */
#include "game/level/catalogue/level_thumbnail.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/files/files.h"
#include "engine/scene/node.h"
#include "game/core/phone/picture_cache.h"
#include "game/startup/pictures/async_task_loader.h"

namespace LevelThumbnail {

std::string BuiltInPath(int gameIndex, const std::string& templateName, bool isLight) {
    return Format("Game{}Thumbnail/{}/{}", gameIndex, isLight ? "Bright" : "Gray", templateName);
}

void LoadGameThumb(int gameIndex, const std::string& templateName, Ref<RawImage> target, bool isLight,
                   Ref<Node> loadingPic, Size size) {
    const std::string path = BuiltInPath(gameIndex, templateName, isLight);
    const bool isBuiltIn = Files::IsPlainName(templateName) && Sprite::Exists(path);
    // Without a built-in picture the texture is emptied, so that a reused target doesn't show the
    // previous level while loading.
    target->SetTexture(isBuiltIn ? Sprite::BuiltIn(path).texture : Texture());
    if (loadingPic) loadingPic->SetActive(!isBuiltIn);
    if (!AsyncTaskLoader::inst) return;
    // An earlier load for this target could otherwise finish late and cover the built-in picture.
    if (isBuiltIn) return AsyncTaskLoader::inst->Cancel(target);

    const bool small = size == Size::Small;
    // A light, small "abc" becomes new_thumbnail/light/abc-small.png.
    const std::string address = PictureCache::ServedUrl(Format(
        "new_thumbnail/{}/{}{}.png", isLight ? "light" : "black", templateName, small ? "-small" : ""));
    if (small) Log::Error("remoteURL: " + address);
    AsyncTaskLoader::inst->pictureLoader(address, target, loadingPic, small ? "" : folder);
}

}  // namespace LevelThumbnail
