/*
 * Starts one attempt at a picture or a text by handing the job itself to AsyncTaskLoader, which
 * reports back through state, progress and completeAction. The job must belong to a shared_ptr,
 * because shared_from_this throws otherwise.
 */
#include "game/startup/pictures/download_obj.h"

#include "engine/draw/graphic.h"
#include "game/core/phone/keep_download.h"
#include "game/core/saves/progress_folders.h"
#include "game/startup/pictures/async_task_loader.h"

namespace {

constexpr int kMostTries = 3;

}  // namespace

DownloadObj::DownloadObj(std::string url, std::string localAddress, DownloadType downloadType,
                         std::string folderName, Complete completeAction)
    : downloadUrl(std::move(url)),
      localSaveAddress(std::move(localAddress)),
      downloadType(downloadType),
      completeAction(std::move(completeAction)),
      folderName(std::move(folderName)) {}

void DownloadObj::BeginDownload() {
    state = DownloadState::downloading;
    // Three calls start a load; the fourth raises TryTimes to 4 and gives up, so a completeAction
    // that simply begins again after each failure comes to an end.
    if (++TryTimes > kMostTries) return NotDownloadAnyMore();
    if (downloadType == DownloadType::Texture)
        AsyncTaskLoader::inst->pictureLoader(shared_from_this(), folderName);
    else if (downloadType == DownloadType::Text)
        AsyncTaskLoader::inst->txtLoader(shared_from_this());
}

void DownloadObj::NotDownloadAnyMore() {
    state = DownloadState::NotDownLoadAnymore;
    if (completeAction) completeAction(*this);
}

Task<bool> DownloadObj::saveToFile(const std::string& text) {
    content = text;
    return KeepDownload(DownloadPath(localSaveAddress), text);
}
