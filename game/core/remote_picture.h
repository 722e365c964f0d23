#pragma once
#include <functional>
#include <string>

#include "engine/core/task.h"
#include "engine/draw/sprite.h"

class Image;
class RawImage;

// Pictures of things that didn't come with the app, kept in a folder of the player's once they were fetched.
// An image that asks for another one meanwhile never shows the first.
namespace SAUtil {

// An empty texture when it can't be had.
Task<Texture> RequestPicture(std::string url, std::string folder);

Task<> RequestTexture(std::string url, Ref<RawImage> thumbnail, std::string cachedFolderName);
// `complete` is called in any case.
Task<> RequestSprit(std::string url, Ref<Image> thumbnail, std::string cachedFolderName,
                    std::function<void()> complete = {});

}  // namespace SAUtil
