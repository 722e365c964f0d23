/*
 * Works through decorateDownLoadList one entry at a time: BeginLoadDecorateImage fetches the front
 * one into memory, and Loaded starts the next. An entry stays in front until it has arrived or
 * failed four times in a row.
 */
#include "game/startup/pictures/furniture_prefetch.h"

#include "engine/scene/node.h"
#include "game/core/phone/picture_cache.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/joined.h"
#include "game/startup/pictures/async_task_loader.h"

namespace {

constexpr int kMostTries = 4;

}  // namespace

void SpriteAltasMgr::OnCreate() {
    instance = this;
    node->SurviveScenes();
    // Others reach the loader through this pointer, so nothing may be asked of it before this has
    // run.
    AsyncTaskLoader::inst = node->Get<AsyncTaskLoader>();
}

std::string SpriteAltasMgr::PictureUrl(const std::string& room, const std::string& picture) {
    return PictureCache::ServedUrl("UI/room_BG/" + room + "_" + picture + "_real.png");
}

static std::string UrlOf(const std::string& entry) {
    // "kitchen|sofa" becomes the address of UI/room_BG/kitchen_sofa_real.png.
    const auto names = Joined::Split(entry, '|');
    return SpriteAltasMgr::PictureUrl(names.front(), names.back());
}

// The app's own pictures are at hand anyway, and would only fill the memory.
void SpriteAltasMgr::BeginLoadDecorateImage() {
    if (isLoading || GlobalData::resHost().empty()) return;
    std::erase_if(decorateDownLoadList,
                  [](const std::string& entry) { return PictureCache::IsShipped(UrlOf(entry)); });
    if (decorateDownLoadList.empty()) return;
    const std::string url = UrlOf(decorateDownLoadList.front());
    // Set before the call, since a picture already in memory can finish within it; set afterwards,
    // it would undo what Loaded did and stop the queue for good.
    isLoading = true;
    AsyncTaskLoader::inst->pictureLoader(url, "", [this](bool ok) { Loaded(ok); });
}

void SpriteAltasMgr::Loaded(bool ok) {
    isLoading = false;
    wrongTime = ok ? 0 : wrongTime + 1;
    if (ok || wrongTime >= kMostTries) {
        // The front must still be the entry that was fetched, so new ones belong at the back.
        decorateDownLoadList.pop_front();
        wrongTime = 0;
    }
    BeginLoadDecorateImage();
}
