/*
 * Compares the versions in an update table with those in the preferences, queues the names of
 * newer pictures and fetches them one by one into the persistent folder. Once the table is read, a
 * routine waits for the configuration and then runs LoadAssets, which drains the queues of
 * outfits, themes and billboards. isFetching keeps a second LoadAssets from running beside the
 * first. New version numbers are stored only when the queues are empty, and only for a kind of
 * which no picture was given up.
 */
#include "game/startup/pictures/image_update_mgr.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/draw/sprite.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/scene/routine.h"
#include "engine/web/bundle.h"
#include "engine/web/web.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/keep_download.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/joined.h"
#include "game/startup/pictures/async_task_loader.h"

namespace {

constexpr float kTimeout = 4;
constexpr int kMostRetries = 6;  // in a row; then what fails waits for another start
constexpr const char* netAssetsBundleName = "dengpai";

// The old picture stays unless what comes really is one.
Task<bool> FetchPicture(std::string url, std::string file) {
    const WebResponse reply = co_await Web::Get(url, kTimeout);
    if (!reply.Ok()) co_return false;
    // Decoded before anything is written, so that a reply that isn't a picture can't replace a
    // good file.
    const Texture picture = co_await Texture::FromBytes(reply.body);
    if (!picture || !co_await KeepDownload(file, reply.body)) co_return false;
    // Comes after the writing: dropped earlier, the old file could be read into memory again
    // before the new one is in place.
    if (AsyncTaskLoader::inst) AsyncTaskLoader::inst->DictDelete(url);
    co_return true;
}

}  // namespace

void ImageUpdateMgr::OnCreate() {
    if (!FirstWins(Instance, this)) return;
    node->SurviveScenes();
}

std::string ImageUpdateMgr::URL() { return GlobalData::resHost() + "/resource/iorbisk/UI/"; }

std::string ImageUpdateMgr::GetUrlByType(int type) {
    return type == 0 ? URL() + "role_fashion" : type == 1 ? URL() + "appearance" : "";
}

void ImageUpdateMgr::AddImageNameToQueue(const std::string& content, Names& queue) {
    for (const std::string& name : Joined::Entries(content, '|'))
        if (std::find(queue.begin(), queue.end(), name) == queue.end()) queue.push_back(name);
}

int ImageUpdateMgr::GetVersionCodeByKey(const std::string& key) { return Preferences::GetInt(key, -1); }

void ImageUpdateMgr::SetVersionCodeByKey(const std::string& key, int code) {
    // -1 is let through and makes the device count as never updated.
    if (code < -1) return;
    Preferences::SetInt(key, code);
    Preferences::Save();
}

// ---- what is new

void ImageUpdateMgr::LoadImageUpdateDataJson(const std::string& content) {
    if (!Instance) return;
    Instance->LoadImageUpdateJson(content);
    Instance->StartDownloadTexture();
}

void ImageUpdateMgr::LoadImageUpdateJson(const std::string& content) {
    if (content.empty()) return;
    const Json table = ParseJson(content);
    ConvertImageUpdateDataItem(ValueIn(table, "Skin"), skins, isNeedDownloadSkinAll);
    ConvertImageUpdateDataItem(ValueIn(table, "Appearance"), themes, isNeedDownloadAppearanceAll);
    if (!table.is_object()) return;

    // There is one bundle, whatever the entries call it; the device keeps it by its version.
    appearanceAssetsVersionCode =
        std::max(GetVersionCodeByKey(PrefsKey::AppearanceAssetUpdateVersionCode), 0);
    // With 2 stored and entries of 3 and 1 this ends at 3; with nothing stored it starts from 0,
    // not -1.
    for (const Json& entry : ListIn(table, "AppearanceAssets"))
        appearanceAssetsVersionCode = std::max(appearanceAssetsVersionCode, IntIn(entry, "version"));
    AddImageNameToQueue(netAssetsBundleName, assetAppearanceList);
}

// A device that never got any pictures wants them all; any other what is newer than its own.
void ImageUpdateMgr::ConvertImageUpdateDataItem(const Json& data, Kind& kind, bool& isNeedDownloadAll) {
    const int present = GetVersionCodeByKey(kind.versionKey);
    kind.versionCode = present;
    kind.isComplete = true;
    // An empty list leaves nothing to want, so the flag stays false; a list that is missing
    // altogether still sets it on a new device.
    isNeedDownloadAll = present == -1 && (!data.is_array() || !data.empty());
    if (!data.is_array()) return;
    for (const Json& entry : data) {
        const int version = IntIn(entry, "version");
        // With 3 on the device and entries 2, 4 and 5, the names of 4 and 5 are queued and
        // versionCode becomes 5. A device at -1 queues nothing here and only raises the flag
        // above.
        if (version <= present) continue;
        kind.versionCode = std::max(kind.versionCode, version);
        if (present != -1) AddImageNameToQueue(TextIn(entry, "content"), kind.queue);
    }
}

// ---- fetching

void ImageUpdateMgr::StartDownloadTexture() {
    if (!GlobalData::resHost().empty()) StartRoutine(BeginWhenConfigured());
}

Routine ImageUpdateMgr::BeginWhenConfigured() {
    co_await Until([] { return ScenePath::Instance->loadConfigFinished; });
    // Asked after the wait, because several tables may each have started a routine, and all of
    // them wake once the configuration is there.
    if (!isFetching) LoadAssets();
}

Task<> ImageUpdateMgr::LoadAssets() {
    isFetching = true;
    for (;;) {
        // The queues are looked at afresh in each round, so names put back by Retry or added
        // during an await are still fetched in this run.
        if (!skins.queue.empty())
            co_await FetchNext(skins);
        else if (!themes.queue.empty())
            co_await FetchNext(themes);
        else if (!assetAppearanceList.empty())
            co_await FetchBillboards();
        else
            break;
    }
    isFetching = false;
    // The braces hold copies of the two kinds, which is enough for reading; a change made to
    // `kind` here would be lost.
    for (const Kind& kind : {skins, themes})
        if (kind.isComplete)
            SetVersionCodeByKey(kind.versionKey,
                                std::max({kind.versionCode, GetVersionCodeByKey(kind.versionKey), 0}));
}

Task<> ImageUpdateMgr::FetchNext(Kind& kind) {
    const std::string name = kind.queue.front();
    // Taken out before the await, so that a failed name goes back to the end and the others have
    // their turn first.
    kind.queue.pop_front();
    // Such a name is dropped without touching isComplete, so it doesn't hold the version back.
    if (!Files::IsPlainName(name)) co_return;
    const std::string file = std::string(kind.folder) + "/" + name + ".png";
    if (co_await FetchPicture(URL() + file, Files::Persistent() + "/" + file))
        errorCount = 0;
    else if (!Retry(name, kind.queue))
        kind.isComplete = false;
}

Task<> ImageUpdateMgr::FetchBillboards() {
    // Emptied before the await, so that Retry can put the name in again.
    assetAppearanceList.clear();
    const std::string netAssetsBundleUrl =
        GlobalData::resHost() + "/resource/iorbisk/test_level/Android/" + netAssetsBundleName;
    if (const auto bundle = co_await Bundle::Load(netAssetsBundleUrl, appearanceAssetsVersionCode)) {
        billBoardBundle = bundle;
        errorCount = 0;
    } else {
        Retry(netAssetsBundleName, assetAppearanceList);
    }
}

bool ImageUpdateMgr::Retry(const std::string& name, Names& queue) {
    // The count is shared by outfits, themes and billboards. Six failures in a row are queued
    // again and the seventh is given up, as is each one after it until some fetch succeeds and
    // sets the count to 0.
    if (errorCount >= kMostRetries) return false;
    errorCount++;
    AddImageNameToQueue(name, queue);
    return true;
}
