/*
 * Serves the images that wait for a chapter's picture one at a time, from the app's own pictures
 * or else from the server. The command being served stays at the front until it is done, so a list
 * that isn't empty means that the loop is already running.
 */
#include "game/startup/pictures/res_load.h"

#include <filesystem>

#include "engine/draw/image.h"
#include "engine/files/files.h"
#include "engine/scene/node.h"
#include "engine/web/web.h"
#include "game/core/phone/keep_download.h"
#include "game/core/phone/picture_cache.h"
#include "game/core/tools/global_data.h"

void ResLoad::OnCreate() {
    ScreenSingleton::OnCreate();
    node->SurviveScenes();
}

void ResLoad::ReceiveGetTextureCommand(const std::string& templateName, Ref<RawImage> thumbnailRawImage) {
    for (GetTextureCommand& command : getTextureCommandList)
        if (command.thumbnailRawImage == thumbnailRawImage && !command.executingState) {
            command.templateName = templateName;
            return;
        }
    getTextureCommandList.push_back({templateName, thumbnailRawImage});
    // Only the command that finds the list empty starts the loop; with a longer list the running
    // loop gets to it.
    if (getTextureCommandList.size() == 1) ExecuteGetTextureCommandRoutine();
}

Task<> ResLoad::ExecuteGetTextureCommandRoutine() {
    const std::string urlPrefix = GlobalData::resHost() + "/resource/iorbisk/thumbnail/";
    // The pop stands in the loop's header so that `continue` reaches it too.
    for (; !getTextureCommandList.empty(); getTextureCommandList.pop_front()) {
        GetTextureCommand& command = getTextureCommandList.front();
        command.executingState = true;
        Log::Write("模版名称： " + command.templateName);
        if (const Sprite own = Sprite::BuiltIn("Game4Thumbnail/GameChapter/" + command.templateName)) {
            if (command.thumbnailRawImage) command.thumbnailRawImage->SetTexture(own.texture);
            continue;
        }
        Log::Error("本地没有文件缓冲～");
        co_await RequestTexture(urlPrefix + "light/" + command.templateName + ".png",
                                command.thumbnailRawImage);
    }
}

Task<> ResLoad::RequestTexture(std::string url, Ref<RawImage> thumbnail) {
    const WebResponse reply = co_await Web::Get(url);
    if (!reply.Ok()) co_return Log::Error("RequestTexture Error: " + reply.error + ";   URL:  " + url);
    const Texture picture = co_await Texture::FromBytes(reply.body);
    // Bytes that aren't a picture leave the image as it was, and nothing is kept.
    if (!picture) co_return;
    if (thumbnail) thumbnail->SetTexture(picture);
    // An address ending in "light/12.png" is kept as "12", without its extension.
    const std::string name = std::filesystem::path(url).stem();
    if (PictureCache::IsOnTheWeb(url) && Files::IsPlainName(name))
        co_await KeepDownload(Files::Temporary() + "/" + name, reply.body);
}
