#pragma once
#include <string>

#include "engine/core/object.h"

class Node;
class RawImage;

// A picture on a row that is used again and again.
namespace ListPicture {

// The app's own, else the one at `served` on the host of the thumbnails; `loading` shows meanwhile. What the
// image was still waiting for is forgotten. True when it is the app's own.
bool Show(const Ref<RawImage>& image, const Ref<Node>& loading, const std::string& builtIn,
          const std::string& served);

}  // namespace ListPicture
