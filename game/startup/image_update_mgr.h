#pragma once
#include <deque>
#include <memory>
#include <string>

#include "engine/core/task.h"
#include "engine/scene/component.h"
#include "game/core/json.h"

class Bundle;

// Outfits and themes get new pictures without a new version of the app: fetched one at a time, while the
// player plays.
class ImageUpdateMgr : public Component {
public:
    static inline Ref<ImageUpdateMgr> Instance;
    using Names = std::deque<std::string>;

    Names imageSkinNameList, imageAppearanceList;  // to be fetched
    // This device never got any: whoever reads the themes' table queues all their pictures.
    bool isNeedDownloadSkinAll = false, isNeedDownloadAppearanceAll = false;
    std::shared_ptr<Bundle> billBoardBundle;  // the themes' moving billboards; none until it is here

    // Queues what is new since the last update, and begins to fetch it.
    void LoadImageUpdateJson(const std::string& content);
    static void ReadTable(const std::string& content) {
        if (Instance) Instance->LoadImageUpdateJson(content);
    }
    static void AddImageNameToQueue(const std::string& content, Names& queue);  // "a|b"; each name once

    static std::string URL();                   // of all these pictures
    static std::string GetUrlByType(int type);  // 0 outfits, 1 themes

private:
    // One kind of picture, and how new the device's are.
    struct Kind {
        const char* folder;      // on the server and on the device
        const char* versionKey;  // among the preferences
        Names& queue;
        int newest = -1;
        int failures = 0;  // in a row
        bool isComplete = true;
    };

    void OnCreate() override;
    void Read(const Json& entries, Kind& kind, bool& needsAll);
    Task<> StartDownloadTexture();
    Task<> Fetch(Kind& kind);
    Task<bool> FetchPicture(std::string url, std::string file);

    Kind skins{"role_fashion", "skinImageUpdateVersionCode", imageSkinNameList};
    Kind themes{"appearance", "appearanceImageUpdateVersionCode", imageAppearanceList};
    int billboardVersion = 0;
    bool isFetching = false;
};
