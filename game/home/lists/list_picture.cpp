/*
 * Fills a reused row's image with the app's own picture, or asks the loader for the one on the
 * host.
 */
#include "game/home/lists/list_picture.h"

#include "engine/device/device.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"
#include "game/core/tools/global_data.h"
#include "game/level/catalogue/level_thumbnail.h"
#include "game/startup/pictures/async_task_loader.h"

bool ListPicture::Show(const Ref<RawImage>& image, const Ref<Node>& loading, const std::string& builtIn,
                       const std::string& served) {
    const Sprite own = Sprite::BuiltIn(builtIn);
    image->SetTexture(own.texture);
    loading->SetActive(!own);
    if (const Ref<AsyncTaskLoader> loader = AsyncTaskLoader::inst) {
        // Needed even when the app has the picture, or a late download for the row's former level
        // could replace it. It must also precede the new request for the same image.
        loader->Cancel(image);
        const std::string host = Settings::Get("thumbnails", GlobalData::resHost());
        const char* const folder = served.starts_with(LevelThumbnail::folder) ? LevelThumbnail::folder : "";
        if (!own && !host.empty())
            loader->pictureLoader(host + "/resource/iorbisk/" + served, image, loading, folder);
    }
    return static_cast<bool>(own);
}
