/*
 * Starts downloads of packages and bundles at once and works through text files one at a time.
 * Jobs from LoadPkg and DownloadBundle are handed to the caller and not kept here, while texts
 * wait in downloadTxts until OnFrame gets to them. Init supplies the addresses once and then
 * raises onConfigured.
 */
#include "game/startup/packages/data_down_loader.h"

#include "engine/scene/node.h"
#include "game/core/tools/first_instance.h"

namespace {

constexpr int kMostTries = 3;

}  // namespace

void DataDownLoader::OnCreate() {
    if (!FirstWins(Instance, this)) return;
    node->SurviveScenes();
}

void DataDownLoader::Init(const UrlConfig& urls, const std::string& levels, bool needRefresh) {
    // Only the first call counts; later ones change nothing and raise nothing.
    if (inited) return;
    inited = true;
    config = urls;
    levelRemoteUrl = levels;
    needRefreshLevelContent = needRefresh;
    // Comes last, so listeners find every field set.
    onConfigured.Raise();
}

std::shared_ptr<DownloadPkgObj> DataDownLoader::LoadPkg(const std::string& filename,
                                                        DownloadPkgObj::Complete complete, bool loadLocal) {
    auto job = std::make_shared<DownloadPkgObj>(filename, loadLocal, std::move(complete));
    job->BeginDownload();
    return job;
}

std::shared_ptr<DownloadBundleObj> DataDownLoader::DownloadBundle(
    const std::string& filename, unsigned version, DownloadBundleObj::BundleComplete complete) {
    auto job = std::make_shared<DownloadBundleObj>(filename, std::move(complete), version);
    job->BeginDownload();
    return job;
}

void DataDownLoader::createDownloadTxtObj(const std::string& weburl, const std::string& filePath,
                                          DownloadTxt::Complete complete) {
    downloadTxts.push_back(std::make_shared<DownloadTxt>(weburl, filePath, std::move(complete)));
}

void DataDownLoader::OnFrame() {
    if (downloadTxts.empty()) return;
    const std::shared_ptr<DownloadTxt> first = downloadTxts.front();
    // With three tries allowed, a text that failed with TryTimes at 2 is started again, and at 3
    // it is dropped.
    const bool isGivenUp = first->state == DownloadState::fail && first->TryTimes >= kMostTries;
    if (first->state == DownloadState::finish || isGivenUp) {
        // The local pointer keeps the job alive after it leaves the queue. The next text starts in
        // a later frame.
        downloadTxts.pop_front();
        if (isGivenUp) first->NotDownloadAnyMore();
    } else if (first->state != DownloadState::downloading) {
        first->downloadTxt();
    }
}
