#include "game/startup/packages/download_txt.h"

#include "engine/files/files.h"
#include "engine/web/web.h"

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
    const bool ok = reply.Ok() && job->saveToFile(reply.body);
    job->state = ok ? DownloadState::finish : DownloadState::fail;
    if (job->completeAction) job->completeAction(*job);
}

void DownloadTxt::NotDownloadAnyMore() {
    state = DownloadState::NotDownLoadAnymore;
    if (completeAction) completeAction(*this);
}

bool DownloadTxt::saveToFile(const std::string& text) {
    content = text;
    const bool isFullPath = localSaveAdd.starts_with('/');
    return Files::Write(isFullPath ? localSaveAdd : Files::Persistent() + "/" + localSaveAdd, text);
}
