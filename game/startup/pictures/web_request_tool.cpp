/*
 * Builds a figure from the motion text and pictures of an open bundle, and opens bundles by
 * address, keeping the file too if a local path is given.
 */
#include "game/startup/pictures/web_request_tool.h"

#include <strings.h>

#include <filesystem>

#include "engine/motion/skeleton_data.h"
#include "engine/web/bundle.h"
#include "engine/web/web.h"
#include "game/core/phone/keep_download.h"
#include "game/core/tools/loader_tools.h"

namespace WebRequestTool {

Task<std::shared_ptr<const SkeletonData>> LoadAssetsContent(std::string contentPath,
                                                            std::shared_ptr<Bundle> tagetAB) {
    if (!tagetAB || !tagetAB->Has(contentPath)) co_return nullptr;
    const auto figure = std::make_shared<SkeletonData>(MotionFile(contentPath, tagetAB->Text(contentPath)));
    const std::string folder = std::filesystem::path(contentPath).replace_extension().string() + "/";
    std::vector<std::string> names = tagetAB->Names();
    // For "Figures/Hero.json" the folder is "Figures/Hero/". "figures/hero/arm.png" stays, since
    // case doesn't matter, and "figures/hero2/arm.png" goes, thanks to the slash at the end.
    std::erase_if(names, [&](const std::string& name) {
        return strncasecmp(name.c_str(), folder.c_str(), folder.size()) != 0;
    });
    const std::vector<Sprite> pictures = co_await tagetAB->LoadSprites(std::move(names));
    for (const Sprite& picture : pictures)
        if (picture) figure->pictures[picture.name] = picture;
    co_return figure;
}

static Task<WebResponse> GetOrComplain(std::string url) {
    WebResponse response = co_await Web::Get(url);
    if (!response.Ok()) Log::Write(response.error);
    co_return response;
}

Task<> DoLoadBundle(std::string urlPath, std::function<void(std::shared_ptr<Bundle>)> chapterCallback,
                    std::string localPath) {
    constexpr int version = 2;
    const std::shared_ptr<Bundle> bundle = co_await Bundle::Load(urlPath, version);
    // The callback isn't called when the bundle can't be opened, so a caller that waits for it
    // hears nothing.
    if (!bundle) co_return;
    chapterCallback(bundle);
    Log::Write(urlPath.substr(urlPath.rfind('/') + 1));
    if (localPath.empty()) co_return;
    // Requests the address again for the raw bytes to be kept. The callback has had its bundle by
    // now, so a failure here costs only the local copy.
    const WebResponse file = co_await GetOrComplain(urlPath);
    if (file.Ok()) co_await KeepDownload(localPath, file.body);
}

Task<> DoLoadFile() { co_await GetOrComplain(Fun::GetBuiltInAssetPath() + "/test.txt"); }
Task<> DoLoadTexture() { co_await GetOrComplain(Fun::GetBuiltInAssetPath() + "/test.png"); }

}  // namespace WebRequestTool
