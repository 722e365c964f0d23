#pragma once
#include <deque>
#include <functional>
#include <string>
#include <unordered_map>

#include "engine/core/task.h"
#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class Bundle;
class DownloadBundleObj;
class DownloadObj;
class Graphic;
class Node;

// Every picture that isn't part of the app reaches the screen through here: from memory, from the player's
// folder, or from the network. An image that asks for another picture meanwhile never shows the first one.
class AsyncTaskLoader : public Component {
public:
    static inline Ref<AsyncTaskLoader> inst;
    using Done = std::function<void(bool shown)>;

    // Shows the picture on an Image or RawImage and hides `loading` then. `folder`, below the persistent
    // folder, keeps pictures apart whose addresses end alike. A picture in memory shows before the call
    // returns.
    Task<bool> pictureLoader(std::string path, Ref<Graphic> showObj, Ref<Node> loading, std::string folder,
                             Done action = {});
    // The image shows something else now: what it was waiting for must not land on it.
    void Cancel(const Ref<Graphic>& showObj);
    // Only fetches it, so that it is there later.
    Task<bool> pictureLoader(std::string path, std::string folder, Done action);
    // For a picture job, with or without an image of its own.
    Task<bool> pictureLoader(std::shared_ptr<DownloadObj> job, std::string folder);

    // The text of a file below the persistent folder; empty when it can't be read.
    Task<std::string> txtLoader(std::string path);
    Task<bool> txtLoader(std::shared_ptr<DownloadObj> job);
    Task<std::shared_ptr<Bundle>> DownloadBundle(std::shared_ptr<DownloadBundleObj> job);

    bool Has(const std::string& path) const { return _dictRES.contains(path); }  // in memory
    // A newer picture lies in the player's folder: what is in memory is out of date.
    void DictDelete(const std::string& path);

private:
    struct LoadInfo {
        Ref<Graphic> obj;
        std::string path;
    };
    struct Cached {
        Texture texture;
        size_t bytes;
    };
    using Key = const Graphic*;
    using Progress = std::function<void(float)>;

    Task<bool> ShowWhenLoaded(std::string path, Ref<Graphic> showObj, std::string folder, Progress progress);
    Task<bool> Prefetch(std::string path, std::string folder, Progress progress);
    void Show(const Ref<Graphic>& showObj, const Texture& texture);
    void DictAdd(const std::string& path, const Texture& texture);
    void CheckMax();

    std::unordered_map<Key, LoadInfo> _dictObject;  // which picture each image wants now
    std::unordered_map<std::string, Cached> _dictRES;
    std::deque<std::string> _listRES;  // of `_dictRES`, oldest first
    size_t bytesInMemory = 0;
};
