#include "game/startup/pictures/furniture_prefetch.h"

#include "engine/scene/node.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/joined.h"
#include "game/startup/pictures/async_task_loader.h"

namespace {

constexpr int kMostTries = 4;

}  // namespace

void SpriteAltasMgr::OnCreate() {
    instance = this;
    node->SurviveScenes();
    AsyncTaskLoader::inst = node->Get<AsyncTaskLoader>();
}

void SpriteAltasMgr::BeginLoadDecorateImage() {
    // Without a server there is nothing to fetch ahead; the app's own pictures are at hand anyway.
    if (decorateDownLoadList.empty() || isLoading || GlobalData::resHost().empty()) return;
    const auto names = Joined::Split(decorateDownLoadList.front(), '|');
    const std::string url = GlobalData::resHost() + "/resource/iorbisk/UI/room_BG/" + names.front() + "_" +
                            names.back() + "_real.png";
    isLoading = true;
    AsyncTaskLoader::inst->pictureLoader(url, "", [this](bool ok) { Loaded(ok); });
}

void SpriteAltasMgr::Loaded(bool ok) {
    isLoading = false;
    wrongTime = ok ? 0 : wrongTime + 1;
    if (ok || wrongTime >= kMostTries) {
        decorateDownLoadList.pop_front();
        wrongTime = 0;
    }
    BeginLoadDecorateImage();
}
