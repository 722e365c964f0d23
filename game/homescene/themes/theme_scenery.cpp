/*
 * Puts a theme's pictures and its billboard on the home map. Prepare switches clouds and land at
 * once and queues the parts, each with a ticket for its place, and StartChange loads them one by
 * one. A load may take long enough for another theme to be chosen, so a part is checked against
 * lastTickets before its load and again before a fetched one is shown.
 */
#include "game/homescene/themes/theme_scenery.h"

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"
#include "game/core/phone/picture_cache.h"
#include "game/startup/pictures/image_update_mgr.h"
#include "game/startup/pictures/web_request_tool.h"

void ThemeScenery::SetCloudState(int type, int isShow) {
    if (type != ThemeKind::weather) return;
    // Only 1 shows the clouds; any other number hides them.
    for (const Ref<Image>& cloud : clouds) cloud->node->SetActive(isShow == 1);
}

void ThemeScenery::SetDistantViewState(int type, int isShow) {
    if (type == ThemeKind::weather) sceneImg->node->SetActive(isShow == 1);
}

void ThemeScenery::Prepare(const AppearanceInfo& theme, Queue& queue) {
    SetCloudState(theme.type, theme.useCloud);
    SetDistantViewState(theme.type, theme.useDistantView);
    // A part without either name takes no ticket, so it doesn't call off a load that is under way
    // for the same place.
    for (const AppearanceDataInfo& part : theme.useList)
        if (!part.imageName.empty() || !part.assetName.empty())
            queue.push_back({part, ++lastTickets[part.type]});
}

bool ThemeScenery::IsWanted(const Queued& queued) const {
    // If two themes queue a Floor_1 part with tickets 4 and 5, lastTickets holds 5 and the first
    // part is dropped. The entry exists for whatever Prepare has queued, so at() finds it.
    return lastTickets.at(queued.part.type) == queued.ticket;
}

// The queue is taken by value because the coroutine still needs it after the caller has gone on.
Task<> ThemeScenery::StartChange(Queue queue) {
    for (const Queued& queued : queue)
        if (!queued.part.imageName.empty() && IsWanted(queued)) co_await LoadTexture(queued);
    // A part with both names has had its picture loaded above and is left out here.
    for (const Queued& queued : queue)
        if (queued.part.imageName.empty() && IsWanted(queued)) co_await LoadAsset(queued);
}

std::vector<Ref<Image>> ThemeScenery::ImagesOf(AppearanceType type) const {
    using enum AppearanceType;
    switch (type) {
        case Weather:
            return {Bg};
        case DistantView:
            return {sceneImg};
        case Cloud:
            return clouds;
        case Floor_1:
            return {floor_1};
        case Floor_2:
            return {floor_2};
        case Floor_3:
            return {floor_3};
        case Floor_Roof:
            return {floor_roof};
        // The billboard has no image, and a type cast from the table may be no place at all.
        // LoadTexture returns early on the empty list.
        default:
            return {};
    }
}

// The picture that it replaces is freed with its last holder.
Task<> ThemeScenery::LoadTexture(Queued queued) {
    const std::string& name = queued.part.imageName;
    const std::string url = ThemePictureUrl(name), file = PictureCache::FileOf(url, themeFolder);
    const bool isLocal = Files::Exists(file);
    const std::vector<Ref<Image>> images = ImagesOf(queued.part.type);
    // The map begins with the app's own copies of the defaults; only the device may have newer ones.
    if (images.empty() || (!isLocal && images.front()->GetSprite().name == name)) co_return;

    Sprite picture(co_await PictureCache::Load(url, file));
    // The check above compares this name with the next part's, so the sprite has to carry it.
    picture.name = name;
    if (!picture)
        Log::Write(Format("RequestSprite==> RequestTexture Error==>url===>{}||local ===>{}",
                          isLocal ? "file://" + file : url, isLocal ? "True" : "False"));
    else if (IsWanted(queued))
        for (const Ref<Image>& image : images) image->SetSprite(picture);
}

Task<> ThemeScenery::LoadAsset(Queued queued) {
    // An assetName of "lamp" gives "dengpai/lamp/lamp_SkeletonData".
    const std::string path = Format("dengpai/{0}/{0}_SkeletonData", queued.part.assetName);
    // The same figure is only switched on again; its animation isn't restarted.
    if (billboard->Data() == path) co_return billboard->node->SetActive(true);

    // A built-in figure is set without waiting, so its ticket needs no second look, unlike that of
    // a fetched one.
    if (!BuiltIn::PathOf(path + ".skeleton").empty()) {
        billboard->SetData(path);
    } else {
        Log::Write("no built-in billboard " + path);
        const auto bundle = ImageUpdateMgr::Instance ? ImageUpdateMgr::Instance->billBoardBundle : nullptr;
        const auto fetched =
            co_await WebRequestTool::LoadAssetsContent("resources/" + path + ".skeleton", bundle);
        if (!fetched) co_return Log::Write("local load:  load assets is null! ");
        if (!IsWanted(queued)) co_return;
        billboard->SetData(path, fetched);
    }
    Log::Write("local load:  load assets success! ");
    billboard->Play("animation", true);
    billboard->node->SetActive(true);
}
