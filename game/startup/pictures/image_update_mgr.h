#pragma once
#include <deque>
#include <memory>
#include <string>

#include "engine/core/task.h"
#include "engine/scene/component.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/json.h"

class Bundle;

// Outfits and themes get new pictures without a new version of the app: fetched one at a time, while the
// player plays. An update that didn't arrive whole is asked for again at the next start.
class ImageUpdateMgr : public Component {
public:
    static inline Ref<ImageUpdateMgr> Instance;
    using Names = std::deque<std::string>;

    Names imageSkinNameList, imageAppearanceList, assetAppearanceList;  // to be fetched
    // This device never got any: whoever reads the themes' table queues all their pictures.
    bool isNeedDownloadSkinAll = false, isNeedDownloadAppearanceAll = false;
    std::shared_ptr<Bundle> billBoardBundle;  // the themes' moving billboards; none until it is here

    static void LoadImageUpdateDataJson(const std::string& content);  // the next two, for the list of tables
    void LoadImageUpdateJson(const std::string& content);  // queues what is new since the last update
    void StartDownloadTexture();  // in a later frame, so that the other tables may queue more
    static void AddImageNameToQueue(const std::string& content, Names& queue);  // "a|b"; each name once

    static std::string URL();                   // of all these pictures
    static std::string GetUrlByType(int type);  // 0 outfits, 1 themes

    static int GetVersionCodeByKey(const std::string& key);  // -1: never updated
    static void SetVersionCodeByKey(const std::string& key, int code);

private:
    // One kind of picture, and how new the device's are.
    struct Kind {
        const char* folder;      // on the server and on the device
        const char* versionKey;  // among the preferences
        Names& queue;
        int& versionCode;
        bool isComplete = true;  // no picture was given up since the table was read
    };

    void OnCreate() override;
    static void ConvertImageUpdateDataItem(const Json& data, Kind& kind, bool& isNeedDownloadAll);
    Routine BeginWhenConfigured();
    Task<> LoadAssets();
    Task<> FetchNext(Kind& kind);
    Task<> FetchBillboards();
    bool Retry(const std::string& name, Names& queue);  // false when it is given up

    int skinVersionCode = -1, appearanceVersionCode = -1,
        appearanceAssetsVersionCode = -1;  // the newest known
    Kind skins{"role_fashion", PrefsKey::SkinImageUpdateVersionCode, imageSkinNameList, skinVersionCode};
    Kind themes{"appearance", PrefsKey::AppearanceImageUpdateVersionCode, imageAppearanceList,
                appearanceVersionCode};
    int errorCount = 0;  // in a row
    bool isFetching = false;
};
