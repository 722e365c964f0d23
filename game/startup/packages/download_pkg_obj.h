#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/core/task.h"
#include "game/startup/packages/download_state.h"
#include "game/startup/packages/json_package.h"

// Brings one package onto the device, from wherever it can be had, and unpacks it. One job, one load.
class DownloadPkgObj : public std::enable_shared_from_this<DownloadPkgObj> {
public:
    using Complete = std::function<void(DownloadPkgObj&)>;

    DownloadPkgObj(std::string fileName, bool loadLocal, Complete completeAction);

    // Ends once, with `completeAction`; at once when the package was unpacked before.
    void BeginDownload();
    // 0 to 1 for the source being read; it may fall back when the next one is tried.
    float getProgress() const;

    DownloadState state = DownloadState::idle;
    Complete completeAction;
    const std::string fileName;  // without folder and extension
    const bool loadLocal;        // the copy that came with the app, whatever the server has

private:
    static Task<> Run(std::shared_ptr<DownloadPkgObj> job);
    Task<int> LoadPkg(std::string name);
    Task<int> LoadLocalPkg(std::string name);
    Task<bool> Fetch(std::string url, float timeout);                                 // into `received`
    Task<bool> ProcessPKG(std::string name);                                          // what was received
    Task<std::optional<PkgInfo>> Unpack(const std::string& bytes, std::string name);  // off the frame
    Task<> FileTables(PkgInfo tables);

    std::optional<float> progress;  // none until something is read
    std::string received;
    std::string lastError;
    bool isBuiltIn = false;  // what was received
};
