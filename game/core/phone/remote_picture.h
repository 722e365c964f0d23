#pragma once
#include <deque>
#include <functional>
#include <string>

#include "engine/core/task.h"
#include "engine/draw/sprite.h"
#include "game/core/phone/picture_cache.h"

class Graphic;
class Image;
class RawImage;

// Pictures of things that didn't come with the app, kept in a folder of the player's once they were fetched.
// A request is abandoned without a trace when its image asks for another picture meanwhile, or is gone.
namespace SAUtil {

// Ends what the image has asked for so far. The answer is true until it asks again, or is gone.
std::function<bool()> NewPictureWish(const Ref<Graphic>& image);

Task<> RequestTexture(std::string url, Ref<RawImage> thumbnail, std::string cachedFolderName);
// `complete` is called also when the picture can't be had.
Task<> RequestSprit(std::string url, Ref<Image> thumbnail, std::string cachedFolderName,
                    std::function<void()> complete = {});

template <class Skin>
using SkinArrived = std::function<void(Skin skinData, Sprite picture)>;

// One link of a chain of an outfit's pictures: `reloadCallback` goes on with the rest, also after a failure.
// The chain ends when its owner is gone; the queue must live as long.
template <class Skin>
Task<> RequestSprite(
    const Object& /*owner*/, std::string url, std::string cachedFolderName, Skin skinData,
    std::deque<Skin>& skinDatas, std::type_identity_t<SkinArrived<Skin>> complete,
    std::type_identity_t<std::function<void(std::deque<Skin>&, SkinArrived<Skin>)>> reloadCallback) {
    const Task<Texture> loading = PictureCache::Load(url, PictureCache::FileOf(url, cachedFolderName));
    const Texture picture = co_await loading;
    if (picture && complete) complete(skinData, Sprite(picture));
    if (reloadCallback) reloadCallback(skinDatas, complete);
    if (!picture) Log::Write("RequestSprite==> RequestTexture Error");
}

}  // namespace SAUtil
