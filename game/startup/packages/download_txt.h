#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/core/task.h"
#include "game/startup/packages/download_state.h"

// A text on its way into the player's folder.
class DownloadTxt : public std::enable_shared_from_this<DownloadTxt> {
public:
    using Complete = std::function<void(DownloadTxt&)>;

    DownloadTxt(std::string url, std::string localAdd, Complete completeAction);

    void downloadTxt();  // one attempt; tells how it ended
    void NotDownloadAnyMore();
    Task<bool> saveToFile(const std::string& text);  // off the frame; `content` has it at once

    std::string downloadUrl;
    std::string localSaveAdd;  // below the persistent folder, or a full path
    int TryTimes = 0;
    DownloadState state = DownloadState::idle;
    Complete completeAction;
    std::string content;

private:
    static Task<> Fetch(std::shared_ptr<DownloadTxt> job);
};
