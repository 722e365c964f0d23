/*
 * Fetches one text from the web and stores it on the device. downloadTxt counts the attempt and
 * starts Fetch, which passes a good reply to saveToFile, sets the state and then calls back.
 * Trying again is left to the caller, who has TryTimes to go by. The object must be owned by a
 * shared_ptr.
 */
#include "game/startup/packages/download_txt.h"

#include "engine/web/web.h"
#include "game/core/phone/keep_download.h"
#include "game/core/saves/progress_folders.h"

DownloadTxt::DownloadTxt(std::string url, std::string localAdd, Complete completeAction)
    : downloadUrl(std::move(url)),
      localSaveAdd(std::move(localAdd)),
      completeAction(std::move(completeAction)) {}

void DownloadTxt::downloadTxt() {
    TryTimes++;
    state = DownloadState::downloading;
    Fetch(shared_from_this());
}

Task<> DownloadTxt::Fetch(std::shared_ptr<DownloadTxt> job) {
    const WebResponse reply = co_await Web::Get(job->downloadUrl);
    // Both steps must succeed: a text that arrived but couldn't be stored counts as failed.
    const bool ok = reply.Ok() && co_await job->saveToFile(reply.body);
    job->state = ok ? DownloadState::finish : DownloadState::fail;
    if (job->completeAction) job->completeAction(*job);
}

void DownloadTxt::NotDownloadAnyMore() {
    state = DownloadState::NotDownLoadAnymore;
    if (completeAction) completeAction(*this);
}

Task<bool> DownloadTxt::saveToFile(const std::string& text) {
    content = text;
    // A path that starts with '/' is used as it is; others go through DownloadPath.
    const std::string path = localSaveAdd.starts_with('/') ? localSaveAdd : DownloadPath(localSaveAdd);
    return KeepDownload(path, text);
}
