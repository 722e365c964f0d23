/*
 * Compares the versions in the picture table with those the device recorded, queues the newer
 * names and fetches them one after another to the device's own storage. LoadImageUpdateJson fills
 * the queues and starts a single download run, which handles outfits, then themes, then the
 * billboard bundle. The version of a kind is recorded only once its queue has been worked off
 * without giving up on a picture.
 */
#include "game/startup/image_update_mgr.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/draw/sprite.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/web/bundle.h"
#include "engine/web/web.h"
#include "game/core/global_data.h"
#include "game/core/joined.h"
#include "game/startup/async_task_loader.h"

namespace {

constexpr float kTimeout = 4;
constexpr int kMostFailures = 7;  // in a row; then the picture waits for another start

}  // namespace

void ImageUpdateMgr::OnCreate() {
    if (Instance) {
        node->Destroy();
        return;
    }
    Instance = this;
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

void ImageUpdateMgr::LoadImageUpdateJson(const std::string& content) {
    if (content.empty()) return;
    const Json table = ParseJson(content);
    Read(ValueIn(table, "Skin"), skins, isNeedDownloadSkinAll);
    Read(ValueIn(table, "Appearance"), themes, isNeedDownloadAppearanceAll);
    for (const Json& entry : ListIn(table, "AppearanceAssets"))
        billboardVersion = std::max(billboardVersion, IntIn(entry, "version"));
    // A table that comes during a run only adds to the queues. Without a server address the names
    // stay queued and nothing starts.
    if (!isFetching && !GlobalData::resHost().empty()) StartDownloadTexture();
}

// A device that never got any pictures wants them all; any other what is newer than its own.
void ImageUpdateMgr::Read(const Json& entries, Kind& kind, bool& needsAll) {
    const int present = Preferences::GetInt(kind.versionKey, -1);
    kind.newest = present;
    // A missing list also asks for all pictures, whereas a list that is there but empty does not.
    needsAll = present == -1 && (!entries.is_array() || !entries.empty());
    if (!entries.is_array()) return;
    for (const Json& entry : entries) {
        const int version = IntIn(entry, "version");
        // With version 3 on the device, entries 2 and 3 are passed over, 4 and 5 are queued, and
        // newest becomes 5.
        if (version <= present) continue;
        kind.newest = std::max(kind.newest, version);
        if (present != -1) AddImageNameToQueue(TextIn(entry, "content"), kind.queue);
    }
}

Task<> ImageUpdateMgr::StartDownloadTexture() {
    isFetching = true;
    TaskSource<> tablesRead;  // other tables, read in the same frame, may queue more
    After(0, [tablesRead] { tablesRead.Finish(); });
    co_await tablesRead.GetTask();
    co_await Fetch(skins);
    co_await Fetch(themes);
    const std::string billboards = GlobalData::resHost() + "/resource/iorbisk/test_level/Android/dengpai";
    billBoardBundle = co_await Bundle::Load(billboards, billboardVersion);
    isFetching = false;
}

Task<> ImageUpdateMgr::Fetch(Kind& kind) {
    while (!kind.queue.empty()) {
        const std::string name = kind.queue.front();
        kind.queue.pop_front();
        // The name becomes part of a path on the device, so one that is not plain is dropped,
        // without counting as a failure.
        if (!Files::IsPlainName(name)) continue;
        const std::string file = std::string(kind.folder) + "/" + name + ".png";
        if (co_await FetchPicture(URL() + file, Files::Persistent() + "/" + file)) {
            kind.failures = 0;
        } else if (++kind.failures < kMostFailures) {
            // Goes to the back, so one bad picture does not hold up the others. After the seventh
            // failure in a row each further one is dropped at once, until a success sets the count
            // to 0.
            kind.queue.push_back(name);
        } else {
            kind.isComplete = false;
        }
    }
    // With a picture missing, the next start shall ask for this update again.
    if (!kind.isComplete) co_return;
    // Stores at least 0, so the device no longer counts as one that never got pictures, which is
    // what -1 means.
    Preferences::SetInt(kind.versionKey, std::max(kind.newest, 0));
    Preferences::Save();
}

Task<bool> ImageUpdateMgr::FetchPicture(std::string url, std::string file) {
    const WebResponse reply = co_await Web::Get(url, kTimeout);
    if (!reply.Ok()) co_return false;
    // Decoded only as a test: a reply that is no picture must not replace the file, and what is
    // written are the bytes as received.
    const Texture picture = co_await Texture::FromBytes(reply.body);
    if (!picture || !Files::Write(file, reply.body)) co_return false;
    if (AsyncTaskLoader::inst) AsyncTaskLoader::inst->Forget(url);
    co_return true;
}
