/*
 * Opens a bundle by trying three places in turn: the bundles already open in GameAssets, the copy
 * inside the app, and last downloadUrl by way of AsyncTaskLoader. The first that has it fills
 * `asset`. Each path through Open ends in one call of completeAction, if there is one, and only
 * those that get as far as the download count in TryTimes.
 */
#include "game/startup/pictures/download_bundle_obj.h"

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/web/bundle.h"
#include "game/core/tools/loader_tools.h"
#include "game/startup/pictures/async_task_loader.h"
#include "game/startup/pictures/game_assets.h"

namespace {

constexpr int kMostTries = 3;

}  // namespace

// The base is initialised before the members, so `name` is still whole when the address is built
// from it; only assetName, the last member, takes it over.
DownloadBundleObj::DownloadBundleObj(std::string name, BundleComplete completeAction, unsigned version)
    : DownloadObj(CFunc::GetLocalPath() + "/" + name, "", DownloadType::Bundle, "", {}),
      completeAction(std::move(completeAction)),
      version(version),
      assetName(std::move(name)) {}

void DownloadBundleObj::BeginDownload() {
    // The job must already belong to a shared_ptr. Open holds its own share, so the job outlives
    // the awaits even if the caller lets go.
    Open(std::static_pointer_cast<DownloadBundleObj>(shared_from_this()));
}

Task<> DownloadBundleObj::Open(std::shared_ptr<DownloadBundleObj> job) {
    job->asset = GameAssets::getAsset(job->assetName);
    if (job->asset) {
        job->Finish();
        Log::Write("load local true");
        co_return;
    }

    job->state = DownloadState::downloading;
    const std::string inApp = Fun::GetBuiltInAssetPath() + "/Android/" + job->assetName;
    Log::Write("current load local path ====>" + inApp);
    job->asset = co_await Bundle::Load(inApp, 0);
    if (job->asset) {
        GameAssets::setAsset(job->assetName, job->asset);
        job->Finish();
        Log::Write("load local true==>" + inApp);
        co_return;
    }
    Log::Write("load local false");

    Log::Write("download: " + job->downloadUrl);
    // The fourth attempt to download ends here, and the callback finds `asset` empty.
    if (++job->TryTimes > kMostTries) {
        job->state = DownloadState::NotDownLoadAnymore;
        if (job->completeAction) job->completeAction(*job);
        co_return;
    }
    Log::Write("asset bundle download");
    co_await AsyncTaskLoader::inst->DownloadBundle(job);
}

void DownloadBundleObj::Finish() {
    state = DownloadState::finish;
    if (completeAction) completeAction(*this);
}
