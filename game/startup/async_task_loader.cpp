/*
 * Fetches pictures, texts and bundles in coroutines, and keeps pictures both decoded in memory and
 * as files in the player's folder. A picture is looked for in memory, then in its file, then on
 * the network, and what Load brings goes into memory through Remember. The map waiting holds the
 * picture each graphic was last asked to show, so a slow, older load can't replace a newer one.
 * Jobs carry their outcome themselves: Finish sets it, then calls their action.
 */
#include "game/startup/async_task_loader.h"

#include <typeinfo>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/files/files.h"
#include "engine/scene/node.h"
#include "engine/web/bundle.h"
#include "engine/web/web.h"
#include "game/startup/download_bundle_obj.h"
#include "game/startup/download_obj.h"
#include "game/startup/game_assets.h"

namespace {

constexpr size_t memMax = 1000;                        // pictures
constexpr size_t kMostBytes = size_t{192} << 20;       // of decoded pictures, so that small phones get along
constexpr float kTextTimeout = 2, kBundleTimeout = 5;  // seconds

// Without a slash, rfind gives npos, and npos + 1 wraps to 0, so the whole text is the name;
// "pics/a.png" gives "a.png".
std::string FileNameOf(const std::string& url) { return url.substr(url.rfind('/') + 1); }

// Where a picture is kept; empty when its address has no usable file name.
std::string CacheFile(const std::string& url, const std::string& folder) {
    const std::string name = FileNameOf(url);
    if (!Files::IsPlainName(name)) return {};
    return Files::Persistent() + "/" + (folder.empty() ? "" : folder + "/") + name;
}

// A picture from the player's folder, else from the network; it is kept only if it is one, and still wanted.
Task<Texture> Load(std::string path, std::string folder, std::function<bool()> isWanted) {
    // A file that no longer decodes isn't the end: the picture is fetched again and the file
    // overwritten.
    const std::string file = CacheFile(path, folder);
    if (!file.empty() && Files::Exists(file))
        if (Texture kept = co_await Texture::FromFile(file)) co_return kept;
    if (!isWanted()) co_return Texture();

    const WebResponse response = co_await Web::Get(path);
    // isWanted is asked again after each wait on the network or the decoder, since the graphic may
    // have been given another picture meanwhile.
    if (!response.Ok() || !isWanted()) co_return Texture();
    const Texture fetched = co_await Texture::FromBytes(response.body);
    if (fetched && isWanted() && !file.empty()) Files::Write(file, response.body);
    co_return fetched;
}

template <class Job>
void Finish(Job& job, bool ok) {
    // The state is set first because the action gets the job and may read it.
    job.state = ok ? DownloadState::finish : DownloadState::fail;
    if (job.completeAction) job.completeAction(job);
}

}  // namespace

// ---- pictures
Task<bool> AsyncTaskLoader::pictureLoader(std::string path, Ref<Graphic> showObj, Ref<Node> loading,
                                          std::string folder, Done action) {
    Log::Write("LoadGameThumb-10-1 ");
    const bool shown = co_await ShowWhenLoaded(path, showObj, folder);
    if (action) action(shown);
    // After a failure the loading sign stays; the action has been told by then.
    if (shown && loading) loading->SetActive(false);
    co_return shown;
}

Task<bool> AsyncTaskLoader::pictureLoader(std::string path, std::string folder, Done action) {
    const bool there = co_await Prefetch(path, folder);
    if (action) action(there);
    co_return there;
}

Task<bool> AsyncTaskLoader::pictureLoader(std::shared_ptr<DownloadObj> job, std::string folder) {
    const bool ok = job->showObj ? co_await ShowWhenLoaded(job->downloadUrl, job->showObj, folder)
                                 : co_await Prefetch(job->downloadUrl, folder);
    Finish(*job, ok);
    co_return ok;
}

Task<bool> AsyncTaskLoader::ShowWhenLoaded(std::string path, Ref<Graphic> showObj, std::string folder) {
    CheckMax();
    const Key key = showObj.Get();
    if (const auto kept = memory.find(path); kept != memory.end()) {
        // A load still under way for this graphic finds its entry gone and gives up, so it can't
        // cover the picture shown now.
        waiting.erase(key);
        Show(showObj, kept->second.texture);
        co_return true;
    }
    // A graphic has one entry, and a new request overwrites it. If a.png is asked for and then
    // b.png, the load of a.png finds b.png here and returns false without showing anything.
    waiting[key] = {showObj, path};
    const auto stillWaits = [this, key, showObj, path] {
        const auto now = waiting.find(key);
        return now != waiting.end() && now->second.path == path && now->second.obj == showObj;
    };
    const Texture texture = co_await Load(path, folder, stillWaits);
    if (!stillWaits()) co_return false;
    // Erased before the texture is checked, so that a failed load leaves no entry behind.
    waiting.erase(key);
    if (!texture) co_return false;
    Remember(path, texture);
    Show(showObj, texture);
    Log::Write("LoadGameThumb-10-2 ");
    co_return true;
}

Task<bool> AsyncTaskLoader::Prefetch(std::string path, std::string folder) {
    CheckMax();
    if (memory.contains(path)) co_return true;
    // No graphic is tied to a prefetch, so nothing can make it unwanted.
    const Texture texture = co_await Load(path, folder, [] { return true; });
    if (texture) Remember(path, texture);
    co_return static_cast<bool>(texture);
}

// typeid compares the exact class: an object of a class derived from Image or RawImage ends in the
// error branch.
void AsyncTaskLoader::Show(const Ref<Graphic>& showObj, const Texture& texture) {
    Graphic* const target = showObj.Get();
    if (!target)
        Log::Write("show obj null");
    else if (typeid(*target) == typeid(RawImage))
        static_cast<RawImage*>(target)->SetTexture(texture);
    else if (typeid(*target) == typeid(Image))
        static_cast<Image*>(target)->SetSprite(Sprite(texture));
    else
        Log::Error("no downloaded picture can be shown on " + target->node->Path());
}

// ---- memory
void AsyncTaskLoader::Remember(const std::string& path, const Texture& texture) {
    const Vec2 size = texture.Size();
    // Counted at four bytes a pixel: 1024 by 1024 comes to 4 MiB, and 48 such pictures fill
    // kMostBytes exactly.
    const size_t bytes = static_cast<size_t>(size.x * size.y * 4);
    // Two loads of one address can overlap. The second emplace fails, and leaving here keeps order
    // and bytesInMemory from counting the picture twice.
    if (!memory.emplace(path, Cached{texture, bytes}).second) return;
    order.push_back(path);
    bytesInMemory += bytes;
}

// Drops the pictures remembered longest ago; being shown again doesn't renew a picture's place. It
// runs before a load, not after, so memory can stand above the limits until the next request.
void AsyncTaskLoader::CheckMax() {
    while (!order.empty() && (order.size() > memMax || bytesInMemory > kMostBytes)) Forget(order.front());
}

void AsyncTaskLoader::Forget(const std::string& path) {
    const auto kept = memory.find(path);
    if (kept == memory.end()) return;
    // path may refer to the front element of order, which the erase below removes. From there on
    // only the iterator kept may be used, not path.
    bytesInMemory -= kept->second.bytes;
    order.erase(std::find(order.begin(), order.end(), path));
    memory.erase(kept);
}

// ---- texts and bundles
Task<std::string> AsyncTaskLoader::txtLoader(std::string path) {
    const std::string file = Files::Persistent() + "/" + path;
    if (Files::Exists(file)) co_return (co_await Web::Get("file://" + file)).body;

    const WebResponse response = co_await Web::Get(path);
    // A failed request comes back as an empty text, and nothing is written.
    if (!response.Ok()) co_return std::string();
    if (const std::string kept = CacheFile(path, ""); !kept.empty()) Files::Write(kept, response.body);
    co_return response.body;
}

Task<bool> AsyncTaskLoader::txtLoader(std::shared_ptr<DownloadObj> job) {
    const WebResponse response = co_await Web::Get(job->downloadUrl, kTextTimeout);
    // A text that arrives but can't be saved counts as failed too.
    const bool ok = response.Ok() && job->saveToFile(response.body);
    Finish(*job, ok);
    co_return ok;
}

Task<std::shared_ptr<Bundle>> AsyncTaskLoader::DownloadBundle(std::shared_ptr<DownloadBundleObj> job) {
    // The callback holds the shared job, so the job lives as long as progress can be reported to
    // it.
    const std::function<void(float)> watch = [job](float share) { job->progress = share; };
    const int version = static_cast<int>(job->version);
    job->asset = co_await Bundle::Load(job->downloadUrl, version, kBundleTimeout, watch);
    if (job->asset)
        GameAssets::setAsset(job->assetName, job->asset);
    else
        Log::Write("request error: " + job->downloadUrl);
    // By now the asset is in the job and in GameAssets, so the job's action can use either.
    Finish(*job, job->asset != nullptr);
    co_return job->asset;
}
