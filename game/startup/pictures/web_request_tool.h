#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/core/task.h"

class Bundle;
struct SkeletonData;

// Moving figures that didn't come with the app: the themes' billboards, the chapters' covers.
namespace WebRequestTool {

// The figure "a/NAME.skeleton" of a bundle with its pictures from "a/NAME/", for Skeleton::SetData. None when
// there is no bundle or no such figure.
Task<std::shared_ptr<const SkeletonData>> LoadAssetsContent(std::string contentPath,
                                                            std::shared_ptr<Bundle> tagetAB);

// Calls back only with a bundle. `localPath`, unless empty, gets a copy of its file.
Task<> DoLoadBundle(std::string urlPath, std::function<void(std::shared_ptr<Bundle>)> chapterCallback,
                    std::string localPath);

// For developers: the log tells when the app's own files can't be read.
Task<> DoLoadFile();
Task<> DoLoadTexture();

}  // namespace WebRequestTool
