/*
 * Fetches a zip from the web or the disk cache, indexes its names and hands out texts and decoded
 * sprites. Load chooses between cached copy and address, opens the bytes in the background and
 * caches a download only once it has opened. The opened content is shared and const, so a decoding
 * job can hold on to it after the bundle has let go.
 */
#include "engine/web/bundle.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/draw/pictures_ahead.h"
#include "engine/draw/texture_data.h"
#include "engine/files/files.h"
#include "engine/files/zip.h"
#include "engine/web/web.h"

namespace {

// Without a slash rfind gives npos, and npos + 1 wraps to 0: the whole path stays.
std::string BareName(const std::string& path) { return path.substr(path.rfind('/') + 1); }

// The same on every machine and in every version, as cached files outlive both.
uint64_t Fingerprint(std::string_view text) {
    uint64_t hash = 0xcbf29ce484222325;
    // Any change to the constants or to the order of xor and multiplication would leave files
    // already cached under names that are no longer looked up.
    for (const unsigned char c : text) hash = (hash ^ c) * 0x100000001b3;
    return hash;
}

std::string CacheFolder(const std::string& name) {
    const std::string folder = Files::Persistent() + "/bundles/";
    return folder + (Files::IsPlainName(name) ? name : Format("{:016x}", Fingerprint(name)));
}

std::string CachePath(const std::string& url, int version) {
    // The folder ignores the query but the fingerprint takes it in: "a/b.zip?x=1" and
    // "a/b.zip?x=2" share the folder of "b.zip" and have a file each.
    const std::string name = BareName(url.substr(0, url.find('?')));
    return Format("{}/{:016x}-{}", CacheFolder(name), Fingerprint(url), version);
}

bool IsFile(const std::string& url) { return url.starts_with("file://"); }

}  // namespace

std::string Bundle::LowerCase(std::string text) {
    for (char& c : text)
        if (c >= 'A' && c <= 'Z') c = static_cast<char>(c - 'A' + 'a');
    return text;
}

struct Bundle::Content {
    ZipFile zip;
    // In the order of the zip's own names, as an index found here is handed to zip.Read.
    std::vector<std::string> lowerNames;

    static std::shared_ptr<const Content> Open(std::string bytes) {
        auto zip = ZipFile::Open(std::move(bytes));
        if (!zip) return nullptr;
        auto content = std::make_shared<Content>(Content{std::move(*zip), {}});
        for (const std::string& name : content->zip.Names()) content->lowerNames.push_back(LowerCase(name));
        return content;
    }

    std::optional<size_t> Find(const std::string& name) const {
        const std::string wanted = LowerCase(name);
        // Full paths are tried first, so "a.png" finds the one at the root even when "x/a.png" is
        // listed before it.
        for (size_t i = 0; i < lowerNames.size(); i++)
            if (lowerNames[i] == wanted) return i;
        for (size_t i = 0; i < lowerNames.size(); i++)
            if (BareName(lowerNames[i]) == wanted) return i;
        return std::nullopt;
    }
    std::string Read(const std::string& name) const {
        const auto index = Find(name);
        return index ? zip.Read(*index).value_or("") : "";
    }
};

Task<std::shared_ptr<Bundle>> Bundle::Load(std::string url, int version, float timeout,
                                           std::function<void(float)> progress) {
    const std::string cached = CachePath(url, version);
    const bool fromCache = IsCached(url, version);
    WebRequest request{fromCache ? "file://" + cached : url, {}, false, {}, timeout, progress,
                       WebRequest::mostBytesOfPackage};
    const WebResponse response = co_await Web::Send(std::move(request));
    if (!response.Ok()) {
        Log::Warn(Format("no bundle {}: {}", url, response.error));
        co_return nullptr;
    }
    const auto bundle = std::make_shared<Bundle>();
    bundle->content = co_await InBackground([&] {
        // Open gets a copy of the bytes, as the body is still needed to write the cache.
        auto content = Content::Open(response.body);
        if (content && !fromCache && !IsFile(url)) Files::Write(cached, response.body);
        return content;
    });
    if (bundle->content) co_return bundle;
    Log::Error(Format("bundle {} is damaged", url));
    if (!fromCache) co_return nullptr;
    // With the cached copy gone, the second Load goes to the address. If that download is damaged
    // too, it ends in null, as it didn't come from the cache.
    Files::Delete(cached);
    co_return co_await Load(url, version, timeout, progress);
}

bool Bundle::IsCached(const std::string& url, int version) {
    return !IsFile(url) && Files::Exists(CachePath(url, version));
}
void Bundle::ForgetAll(const std::string& name) { Files::Delete(CacheFolder(name)); }

std::string Bundle::Text(const std::string& name) const { return content ? content->Read(name) : ""; }
bool Bundle::Has(const std::string& name) const { return content && content->Find(name); }

Task<Sprite> Bundle::LoadSprite(std::string name) const {
    if (!Has(name)) co_return Sprite();
    const std::shared_ptr<const Content> kept = content;  // a release meanwhile does no harm
    // Tasks hand out copies of their results: the file's bytes stay with the worker.
    Sprite sprite(Texture(co_await InBackground([&] { return TextureData::Decoded(kept->Read(name)); })));
    if (sprite) PicturesAhead::Add(sprite.texture.data);
    sprite.name = BareName(name);
    // Cuts the extension at the last dot: "a.b.png" becomes "a.b". Without a dot rfind gives the
    // largest size, and the name stays whole.
    sprite.name.resize(std::min(sprite.name.size(), sprite.name.rfind('.')));
    co_return sprite;
}

Task<std::vector<Sprite>> Bundle::LoadSprites(std::vector<std::string> names, float mostPixels) const {
    constexpr size_t together = 4;  // no more than a phone's memory holds
    // The copy shares the content, so a Release during the waits doesn't empty the sprites still
    // to come.
    const Bundle kept = *this;
    std::vector<Sprite> sprites(names.size());
    std::vector<Task<Sprite>> decoding;
    for (size_t i = 0; i < names.size(); i++) {
        // The size of `decoding` is the index of the next name to start. With ten names, 0 to 3
        // start at once, and 4 once the first is done.
        while (decoding.size() < std::min(names.size(), i + together))
            decoding.push_back(kept.LoadSprite(names[decoding.size()]));
        const Sprite sprite = co_await std::exchange(decoding[i], {});
        mostPixels -= sprite.Size().x * sprite.Size().y;
        // The sprite that breaks the limit is dropped as well: with 100 pixels allowed, pictures
        // of 60 and 50 leave 40, then -10, and only the first is kept.
        if (mostPixels < 0) break;
        sprites[i] = sprite;
    }
    co_return sprites;
}

std::vector<std::string> Bundle::Names() const {
    return content ? content->zip.Names() : std::vector<std::string>();
}
void Bundle::Release() { content = nullptr; }
