#pragma once
#include <functional>
#include <string>

#include "engine/core/task.h"
#include "engine/draw/sprite.h"

// Pictures that were fetched once stay on the device, under the last part of their address.
namespace PictureCache {

// `folder` lies below the persistent one, and may be empty. No path when the address ends in no file name,
// or the folder is no place for downloads.
std::string FileOf(const std::string& url, const std::string& folder);

bool IsOnTheWeb(const std::string& url);

// The address of a picture on the resource server, like "UI/room1/bed1.png". Good without a server too: the
// app ships a copy of those that it was built with.
std::string ServedUrl(const std::string& path);
bool IsShipped(const std::string& url);

// From `file`, else from the app's own copy, else from the address. What comes from the web is kept in `file`
// if it really is a picture and is still wanted. An empty texture when it can't be had.
Task<Texture> Load(std::string url, std::string file, std::function<bool()> isWanted = {},
                   std::function<void(float)> progress = {});

}  // namespace PictureCache
