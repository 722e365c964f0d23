/*
 * Looks for a picture in the nearest place first: the file kept earlier, the copy shipped with the
 * app, then its address. FileOf and ServedUrl make the paths and addresses for this. Load asks
 * isWanted between its slow steps, so that an abandoned request stops early.
 */
#include "game/core/phone/picture_cache.h"

#include <strings.h>

#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/web/web.h"
#include "game/core/phone/keep_download.h"
#include "game/core/saves/progress_folders.h"
#include "game/core/tools/global_data.h"

namespace PictureCache {

std::string FileOf(const std::string& url, const std::string& folder) {
    // Without a slash, npos + 1 wraps to 0 and the whole address is the name. Addresses with the
    // same last part share one file within a folder.
    const std::string name = url.substr(url.rfind('/') + 1);
    if (!Files::IsPlainName(name)) return {};
    return DownloadPath(folder.empty() || folder.ends_with('/') ? folder + name : folder + "/" + name);
}

// Compares four letters in either case, so "https" and "HTTP" pass too.
bool IsOnTheWeb(const std::string& url) { return strncasecmp(url.c_str(), "http", 4) == 0; }

std::string ServedUrl(const std::string& path) { return GlobalData::resHost() + "/resource/iorbisk/" + path; }

static std::string ShippedCopyOf(const std::string& url) {
    const std::string base = ServedUrl("");
    // "UI/room1/bed1.png" below the server's base is looked up as "served/UI/room1/bed1.png".
    return url.starts_with(base) ? BuiltIn::PathOf("served/" + url.substr(base.size())) : "";
}

bool IsShipped(const std::string& url) { return !ShippedCopyOf(url).empty(); }

Task<Texture> Load(std::string url, std::string file, std::function<bool()> isWanted,
                   std::function<void(float)> progress) {
    if (!isWanted) isWanted = [] { return true; };
    // A kept file that can't be read as a picture doesn't end the search; the next source is
    // tried.
    if (!file.empty() && Files::Exists(file))
        if (Texture kept = co_await Texture::FromFile(file)) co_return kept;
    if (const std::string shipped = ShippedCopyOf(url); !shipped.empty())
        if (Texture own = co_await Texture::FromFile(shipped)) co_return own;
    if (!isWanted()) co_return Texture();

    WebRequest request{.url = url, .progress = std::move(progress)};
    const WebResponse response = co_await Web::Send(std::move(request));
    if (!response.Ok() || !isWanted()) co_return Texture();
    // Decoded before it is kept, so that an error page never lands in the cache.
    const Texture fetched = co_await Texture::FromBytes(response.body);
    if (fetched && isWanted() && IsOnTheWeb(url)) co_await KeepDownload(file, response.body);
    co_return fetched;
}

}  // namespace PictureCache
