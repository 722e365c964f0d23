/*
 * Turns addresses into textures, texts and bundles, and keeps decoded textures in memory. The
 * picture loads, with an image or without, first trim that memory, then look there, and only then
 * await PictureCache. _dictObject records what each image wants at the moment, and a finished load
 * is checked against it before it is shown. _dictRES and _listRES hold the same addresses and must
 * change together, with bytesInMemory as the sum of their sizes. Loads that belong to a job leave
 * their outcome in its state and report it through its completeAction.
 */
#include "game/startup/pictures/async_task_loader.h"

#include <typeinfo>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/draw/texture_data.h"
#include "engine/files/files.h"
#include "engine/scene/node.h"
#include "engine/web/bundle.h"
#include "engine/web/web.h"
#include "game/core/phone/keep_download.h"
#include "game/core/phone/picture_cache.h"
#include "game/startup/pictures/download_bundle_obj.h"
#include "game/startup/pictures/download_obj.h"
#include "game/startup/pictures/game_assets.h"

namespace {

constexpr size_t memMax = 1000;                        // pictures
// A picture of 1024 by 1024 counts as 4 MB here, so 48 of them just fit and the 49th makes
// CheckMax drop the oldest.
constexpr size_t kMostBytes = size_t{192} << 20;       // of decoded pictures, so that small phones get along
constexpr float kTextTimeout = 2, kBundleTimeout = 5;  // seconds

// From now on the job tells how far its request has come.
std::function<void(float)> Watch(const std::shared_ptr<DownloadObj>& job) {
    // A new job stands at 1, so it must go back to 0 before the request reports. The returned
    // function shares ownership of the job, which therefore lives as long as the request can call
    // it.
    job->progress = 0;
    return [job](float share) { job->progress = share; };
}

// A template instead of a DownloadObj&, because DownloadBundleObj has a completeAction of its own
// that hides the base's; through the base its callback wouldn't be found. Progress and state are
// set first, so that the callback sees the final ones.
template <class Job>
void Finish(Job& job, bool ok) {
    job.progress = 1;
    job.state = ok ? DownloadState::finish : DownloadState::fail;
    if (job.completeAction) job.completeAction(job);
}

}  // namespace

// ---- pictures
Task<bool> AsyncTaskLoader::pictureLoader(std::string path, Ref<Graphic> showObj, Ref<Node> loading,
                                          std::string folder, Done action) {
    Log::Write("LoadGameThumb-10-1 ");
    const bool shown = co_await ShowWhenLoaded(path, showObj, folder, nullptr);
    if (action) action(shown);
    // After a failure, or when the image turned to another picture meanwhile, `loading` stays as
    // it is; only `action` hears of it.
    if (shown && loading) loading->SetActive(false);
    co_return shown;
}

// Dropping the entry is enough: the waiting ShowWhenLoaded no longer finds its key and returns
// false, without showing the picture or adding it to the memory.
void AsyncTaskLoader::Cancel(const Ref<Graphic>& showObj) { _dictObject.erase(showObj.Get()); }

Task<bool> AsyncTaskLoader::pictureLoader(std::string path, std::string folder, Done action) {
    const bool there = co_await Prefetch(path, folder, nullptr);
    if (action) action(there);
    co_return there;
}

Task<bool> AsyncTaskLoader::pictureLoader(std::shared_ptr<DownloadObj> job, std::string folder) {
    const Task<bool> loading = job->showObj
                                   ? ShowWhenLoaded(job->downloadUrl, job->showObj, folder, Watch(job))
                                   : Prefetch(job->downloadUrl, folder, Watch(job));
    const bool ok = co_await loading;
    // `ok` is also false when the image gave up this picture during the load, so such a job ends
    // as fail even if its request succeeded.
    Finish(*job, ok);
    co_return ok;
}

Task<bool> AsyncTaskLoader::ShowWhenLoaded(std::string path, Ref<Graphic> showObj, std::string folder,
                                           Progress progress) {
    // Trimming comes before the lookup, since it may remove the very picture asked for and would
    // leave an iterator found earlier dangling.
    CheckMax();
    const Key key = showObj.Get();
    auto kept = _dictRES.find(path);
    if (kept != _dictRES.end() && !kept->second.texture.data->IsReady()) {  // no frame waits for it
        // This erases the element `kept` points to, so `kept` has to become end() before it is
        // tested again.
        DictDelete(path);
        kept = _dictRES.end();
    }
    if (kept != _dictRES.end()) {
        // The image may still be waiting for another picture, which must not replace this one
        // later.
        _dictObject.erase(key);
        Show(showObj, kept->second.texture);
        co_return true;
    }
    _dictObject[key] = {showObj, path};
    // If an image asks for A and then for B, its entry names B; A's load finds another path and
    // leaves B's entry alone. If it asks for A twice, the load that finishes first erases the
    // entry and the other returns false.
    const std::function<bool()> stillWaits = [this, key, showObj, path] {
        const auto now = _dictObject.find(key);
        return now != _dictObject.end() && now->second.path == path && now->second.obj == showObj;
    };
    const std::string file = PictureCache::FileOf(path, folder);
    // Asked before the load, so that the log below tells whether the file was there already when
    // this call began.
    const bool wasKept = Files::Exists(file);
    const Texture texture = co_await PictureCache::Load(path, file, stillWaits, progress);
    // Must come before the erase, which would otherwise remove the newer wish of the same image.
    if (!stillWaits()) co_return false;
    _dictObject.erase(key);
    if (!texture) co_return false;
    DictAdd(path, texture);
    Show(showObj, texture);
    if (wasKept) Log::Write("LoadGameThumb-10-2 ");
    co_return true;
}

Task<bool> AsyncTaskLoader::Prefetch(std::string path, std::string folder, Progress progress) {
    CheckMax();
    if (Has(path)) co_return true;
    const std::string file = PictureCache::FileOf(path, folder);
    Log::Write(Format("{} file://{}", Files::Exists(file), file));
    const Texture texture = co_await PictureCache::Load(path, file, nullptr, progress);
    if (texture)
        DictAdd(path, texture);
    else
        Log::Write("fail");
    co_return static_cast<bool>(texture);
}

void AsyncTaskLoader::Show(const Ref<Graphic>& showObj, const Texture& texture) {
    // typeid compares exact types, so an object of a class derived from RawImage or Image ends in
    // the fault below.
    Graphic* const target = showObj.Get();
    if (!target)
        Log::Write("show obj null");
    else if (typeid(*target) == typeid(RawImage))
        static_cast<RawImage*>(target)->SetTexture(texture);
    else if (typeid(*target) == typeid(Image))
        static_cast<Image*>(target)->SetSprite(Sprite(texture));
    else
        Log::Fault("no downloaded picture can be shown on " + target->node->Path());
}

// ---- memory
void AsyncTaskLoader::DictAdd(const std::string& path, const Texture& texture) {
    const Vec2 size = texture.Size();
    const size_t bytes = static_cast<size_t>(size.x * size.y * 4);
    // Two loads of one address can be under way together. The second to arrive finds the address
    // taken and leaves here, so that the list and the byte count have it once.
    if (!_dictRES.emplace(path, Cached{texture, bytes}).second) return;
    _listRES.push_back(path);
    bytesInMemory += bytes;
}

// Runs before a load, not after it, so the limits can be exceeded until the next call. Age counts
// from when a picture was added; showing it again doesn't make it younger.
void AsyncTaskLoader::CheckMax() {
    while (!_listRES.empty() && (_listRES.size() > memMax || bytesInMemory > kMostBytes))
        DictDelete(_listRES.front());
}

void AsyncTaskLoader::DictDelete(const std::string& path) {
    const auto kept = _dictRES.find(path);
    if (kept == _dictRES.end()) return;
    bytesInMemory -= kept->second.bytes;
    _listRES.erase(std::find(_listRES.begin(), _listRES.end(), path));
    // Erased by iterator, because `path` may refer to the front of _listRES, as it does when
    // CheckMax calls, and that string was destroyed just above.
    _dictRES.erase(kept);
}

// ---- texts and bundles
Task<std::string> AsyncTaskLoader::txtLoader(std::string path) {
    const std::string file = Files::Persistent() + "/" + path;
    if (Files::Exists(file)) co_return (co_await Web::Get("file://" + file)).body;

    // The same argument serves twice: as a name below the persistent folder, and, when no such
    // file exists, as the address to request.
    const WebResponse response = co_await Web::Get(path);
    if (!response.Ok()) co_return std::string();
    co_await KeepDownload(PictureCache::FileOf(path, ""), response.body);
    co_return response.body;
}

Task<bool> AsyncTaskLoader::txtLoader(std::shared_ptr<DownloadObj> job) {
    WebRequest request{.url = job->downloadUrl, .timeout = kTextTimeout, .progress = Watch(job)};
    const WebResponse response = co_await Web::Send(std::move(request));
    // A text that arrived but couldn't be kept counts as a failure, although `content` holds it by
    // then.
    const bool ok = response.Ok() && co_await job->saveToFile(response.body);
    Finish(*job, ok);
    co_return ok;
}

Task<std::shared_ptr<Bundle>> AsyncTaskLoader::DownloadBundle(std::shared_ptr<DownloadBundleObj> job) {
    const Progress watch = Watch(job);
    const int version = static_cast<int>(job->version);
    job->asset = co_await Bundle::Load(job->downloadUrl, version, kBundleTimeout, watch);
    if (job->asset)
        GameAssets::setAsset(job->assetName, job->asset);
    else
        Log::Write("request error: " + job->downloadUrl);
    Finish(*job, job->asset != nullptr);
    co_return job->asset;
}
