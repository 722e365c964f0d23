#pragma once
#include <string>

#include "engine/core/object.h"

class Graphic;
class Image;
class Node;

// Pictures of things to be had, on cells and pop-ups that show one thing after another. The spinner turns
// until the picture is there or can't be had; the former thing's picture never shows meanwhile.
namespace Thumbnail {

// Through the picture loader, which keeps it in memory. `folder`: where the device keeps it.
void Load(const std::string& url, const Ref<Graphic>& picture, const Ref<Node>& spinner,
          const std::string& folder);
// For what is seldom shown. A present stands in for a picture that can't be had.
void Request(const std::string& url, const Ref<Image>& picture, const Ref<Node>& spinner,
             const std::string& folder);
// A picture of the app's own; what was asked for earlier no longer arrives.
void ShowBuiltIn(const std::string& path, const Ref<Image>& picture, const Ref<Node>& spinner);

}  // namespace Thumbnail
