/*
 * Fetches pictures by URL, with a folder on the device as the first place to look, and puts them
 * into images. RequestPicture does the loading. RequestTexture and RequestSprit draw a number for
 * their image before they wait, and set the picture only if that number is still the image's
 * latest. Both share one map of numbers, keyed by the image's address.
 */
#include "game/core/remote_picture.h"

#include <map>
#include <utility>

#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/files/files.h"
#include "engine/web/web.h"
#include "game/core/sa_util.h"

namespace SAUtil {

// The file name is what follows the last slash: "a/cat.png" gives "cat.png". Without a slash rfind
// returns npos, and npos + 1 is 0, so the whole text is the name.
Task<Texture> RequestPicture(std::string url, std::string folder) {
    const std::string name = url.substr(url.rfind('/') + 1);
    // An empty place switches the folder off, for reading and for writing, when the name isn't a
    // plain one.
    const std::string place = Files::IsPlainName(name) ? GetFolderInPersist(folder) : "";
    const std::string kept = place + "/" + name;
    // A kept file that gives no texture isn't the end: the picture is then fetched again and the
    // file overwritten.
    if (!place.empty() && Files::Exists(kept))
        if (const Texture known = co_await Texture::FromFile(kept)) co_return known;

    const WebResponse answer = co_await Web::Get(url);
    Texture picture;
    if (answer.Ok()) picture = co_await Texture::FromBytes(answer.body);
    // Only bytes that became a picture are kept, so a failed answer can't settle in the folder.
    if (!picture)
        Log::Warn("RequestTexture Error " + url);
    else if (!place.empty() && url.starts_with("http"))
        Files::Write(kept, answer.body);
    co_return picture;
}

// ---- which request an image waits for

static std::map<const Graphic*, int>& Waiting() {
    static std::map<const Graphic*, int>& waiting = *new std::map<const Graphic*, int>;
    return waiting;
}
static int Ask(const Ref<Graphic>& image) {
    static int number = 0;
    // One counter serves all images. If an image asks for A (1) and then for B (2), A's arrival
    // finds 2 in the map and is dropped, while the entry stays for B.
    return Waiting()[image.Get()] = ++number;
}
// Also forgets images that are gone.
static bool IsStillWanted(const Graphic* key, int request) {
    const auto found = Waiting().find(key);
    if (found == Waiting().end() || found->second != request) return false;
    Waiting().erase(found);
    return true;
}

Task<> RequestTexture(std::string url, Ref<RawImage> thumbnail, std::string cachedFolderName) {
    const Graphic* const key = thumbnail.Get();
    const int request = Ask(thumbnail);
    const Texture picture = co_await RequestPicture(std::move(url), "thumbnail/" + cachedFolderName);
    // IsStillWanted comes first because it also erases the entry; after a failed picture the &&
    // would skip it and the entry would stay.
    if (IsStillWanted(key, request) && picture && thumbnail) thumbnail->SetTexture(picture);
}

Task<> RequestSprit(std::string url, Ref<Image> thumbnail, std::string cachedFolderName,
                    std::function<void()> complete) {
    const Graphic* const key = thumbnail.Get();
    const int request = Ask(thumbnail);
    const Texture picture = co_await RequestPicture(std::move(url), "thumbnail/" + cachedFolderName);
    if (IsStillWanted(key, request) && picture && thumbnail) thumbnail->SetSprite(Sprite(picture));
    if (complete) complete();
}

}  // namespace SAUtil
