#pragma once
#include <deque>
#include <memory>
#include <string>

#include "engine/scene/component.h"
#include "game/startup/config/main_url.h"
#include "game/startup/packages/download_pkg_obj.h"
#include "game/startup/packages/download_txt.h"
#include "game/startup/pictures/download_bundle_obj.h"

// Where the game asks for its packages and bundles; texts are fetched one after the other.
class DataDownLoader : public Component {
public:
    static inline Ref<DataDownLoader> Instance;

    // Raised once, when the configuration tables can be read: the story's chapters are built from them.
    BoundEvent<> onConfigured;
    void Init(const UrlConfig& config, const std::string& levelRemoteUrl, bool needRefreshLevelContent);

    // Each call is a job of its own. It may end before the call returns.
    std::shared_ptr<DownloadPkgObj> LoadPkg(const std::string& filename, DownloadPkgObj::Complete complete,
                                            bool loadLocal);
    std::shared_ptr<DownloadBundleObj> DownloadBundle(const std::string& filename, unsigned version,
                                                      DownloadBundleObj::BundleComplete complete);
    void createDownloadTxtObj(const std::string& weburl, const std::string& filePath,
                              DownloadTxt::Complete complete);

private:
    void OnCreate() override;
    void OnFrame() override;

    std::deque<std::shared_ptr<DownloadTxt>> downloadTxts;
    UrlConfig config;
    std::string levelRemoteUrl;
    bool needRefreshLevelContent = false;
    bool inited = false;

    FIELDS(onConfigured)
};
