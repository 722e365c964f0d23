#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/core/task.h"
#include "game/startup/packages/download_state.h"

class Graphic;

enum class DownloadType { Text = 1, Texture, Bundle, PKG };

// A picture or a text on its way into the player's folder, and onto an image if it has one.
class DownloadObj : public std::enable_shared_from_this<DownloadObj> {
public:
    using Complete = std::function<void(DownloadObj&)>;

    DownloadObj(std::string url, std::string localAddress, DownloadType downloadType, std::string folderName,
                Complete completeAction);
    virtual ~DownloadObj() = default;

    virtual void BeginDownload();  // one attempt; after three it gives up
    void NotDownloadAnyMore();
    float getProgress() const { return progress; }
    Task<bool> saveToFile(const std::string& text);  // off the frame; `content` has it at once
    void setShowObj(Ref<Graphic> image) { showObj = image; }

    std::string downloadUrl;
    std::string localSaveAddress;  // of a text, below the persistent folder
    int TryTimes = 0;
    DownloadState state = DownloadState::idle;
    DownloadType downloadType;
    Complete completeAction;
    std::string content;  // the text
    Ref<Graphic> showObj;
    std::string fileName;    // for whoever asked
    std::string folderName;  // of a picture, below the persistent folder
    float progress = 1;
};
