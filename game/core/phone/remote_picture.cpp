/*
 * Loads pictures for images that may ask for another one, or vanish, while a request is under way.
 * Each request on an image draws a number from the PictureWish attached to it, and its check
 * compares that number with the latest. The check goes along into PictureCache::Load and is asked
 * again after the wait, before the image is touched.
 */
#include "game/core/phone/remote_picture.h"

#include <utility>

#include "engine/draw/image.h"
#include "engine/scene/node.h"

namespace {

// Stays with an image, and knows which of its requests is the latest.
class PictureWish : public Component {
public:
    // True as long as the image is there and asks for nothing else. Without an image, always.
    static std::function<bool()> Make(const Ref<Graphic>& image) {
        if (!image) return [] { return true; };
        // One component per image is reused, so that textures and sprites count on the same
        // counter.
        Ref<PictureWish> wish = image->node->Get<PictureWish>();
        if (!wish) wish = image->node->Add<PictureWish>();
        // The first request holds 1; a second raises `latest` to 2, and from then on the first
        // one's check is false.
        return [wish, mine = ++wish->latest] { return wish && wish->latest == mine; };
    }

private:
    int latest = 0;
};

Task<Texture> LoadThumbnail(const std::string& url, const std::string& folder,
                            const std::function<bool()>& isWanted) {
    return PictureCache::Load(url, PictureCache::FileOf(url, "thumbnail/" + folder), isWanted);
}

}  // namespace

namespace SAUtil {

std::function<bool()> NewPictureWish(const Ref<Graphic>& image) { return PictureWish::Make(image); }

Task<> RequestTexture(std::string url, Ref<RawImage> thumbnail, std::string cachedFolderName) {
    const auto isWanted = PictureWish::Make(thumbnail);
    const Texture picture = co_await LoadThumbnail(url, cachedFolderName, isWanted);
    // Comes before the log line, so a request that was merely replaced isn't reported as an error.
    if (!isWanted()) co_return;
    // The image is tested as well, because without one the check is true all the time.
    if (picture && thumbnail) thumbnail->SetTexture(picture);
    if (!picture) Log::Write("RequestTexture Error");
}

Task<> RequestSprit(std::string url, Ref<Image> thumbnail, std::string cachedFolderName,
                    std::function<void()> complete) {
    const auto isWanted = PictureWish::Make(thumbnail);
    Sprite picture(co_await LoadThumbnail(url, cachedFolderName, isWanted));
    // An abandoned request leaves here without calling `complete`, so nobody may count on that
    // call for cleaning up.
    if (!isWanted()) co_return;
    picture.pivot = {0, 0};
    if (picture && thumbnail) thumbnail->SetSprite(picture);
    if (complete) complete();
    if (!picture) Log::Write("RequestTexture Error");
}

}  // namespace SAUtil
