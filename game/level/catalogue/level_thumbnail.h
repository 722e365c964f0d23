#pragma once
#include <string>

#include "engine/core/object.h"

class Node;
class RawImage;

// The small picture of a level that a video opens: the one that came with the app, else the server's.
namespace LevelThumbnail {

enum class Size { Row, Small };

// Where the server's are kept. A list's card of the same level has the same file name, and lies in no folder.
inline constexpr const char* folder = "new_thumbnail";

std::string BuiltInPath(int gameIndex, const std::string& templateName, bool isLight);
// `loadingPic`, if there is one, shows until the picture does.
void LoadGameThumb(int gameIndex, const std::string& templateName, Ref<RawImage> target, bool isLight,
                   Ref<Node> loadingPic, Size size = Size::Row);

}  // namespace LevelThumbnail
