#pragma once
#include "engine/core/task.h"
#include "game/startup/pictures/download_obj.h"

class Bundle;

// A bundle of a level's pictures being opened: it may be open already, part of the app, or in the player's
// folder.
class DownloadBundleObj : public DownloadObj {
public:
    using BundleComplete = std::function<void(DownloadBundleObj&)>;

    DownloadBundleObj(std::string assetName, BundleComplete completeAction, unsigned version);
    void BeginDownload() override;

    std::shared_ptr<Bundle> asset;  // none until it is open
    BundleComplete completeAction;  // instead of the base class's
    unsigned version;
    std::string assetName;  // below the persistent folder

private:
    static Task<> Open(std::shared_ptr<DownloadBundleObj> job);
    void Finish();
};
