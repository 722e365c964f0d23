/*
 * Keeps the list of notices and puts pictures on their tiles. The list comes either from JSON that
 * is handed in or from a built-in file; both go through the same conversion and replace the former
 * list as a whole. Pictures are looked for among the built-in sprites first and requested if they
 * aren't there.
 */
#include "game/home/notices/notice_manager.h"

#include "engine/draw/image.h"
#include "engine/files/built_in.h"
#include "engine/scene/node.h"
#include "game/core/phone/remote_picture.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/strict_table.h"

NoticeManager& NoticeManager::Get() {
    return Instance ? *Instance : *Node::Make("NoticeManager")->Add<NoticeManager>();
}

void NoticeManager::OnCreate() {
    if (FirstWins(Instance, this)) node->SurviveScenes();
}

void NoticeManager::InitNoticeList() {
    constexpr const char* testUrl = "RewardJson/notice_data.json";
    noticeItemList = MyDataSourceMgr::ConvertNoticeItemList(ParseJson(BuiltIn::Read(testUrl).value_or("")));
}

void NoticeManager::LoadGameThumb(const std::string& templateName, Ref<Image> targetRawImage) {
    if (const std::string own = "Thumbnail/" + templateName; Sprite::Exists(own))
        return targetRawImage->SetSprite(Sprite::BuiltIn(own));
    SAUtil::RequestSprit(PictureCache::ServedUrl("new_thumbnail/light/" + templateName), targetRawImage,
                         "light");
}

namespace MyDataSourceMgr {

std::vector<NoticeItem> ConvertNoticeItemList(const Json& rows) {
    using namespace StrictTable;
    std::vector<NoticeItem> notices;
    for (const Json& row : rows) {
        if (!HasKeys(row, {"noticeTime", "image", "type", "isopen", "isskip"})) continue;
        // Start and end share one field: "100|200" gives 100 and 200. A text without the bar has
        // no end, and its row is left out.
        const std::vector<std::string> window = Joined::Split(Text(row, "noticeTime"), '|');
        if (window.size() < 2) continue;
        // The order follows the fields of NoticeItem. A flag is on for the exact text "true" and
        // off for any other.
        notices.push_back({window[0], window[1], Text(row, "image"), Text(row, "type"),
                           Text(row, "isopen") == "true", Text(row, "isskip") == "true"});
    }
    return notices;
}

void LoadNoticeData(const std::string& json) {
    NoticeManager::Get().noticeItemList = ConvertNoticeItemList(StrictTable::Rows(json));
}

}  // namespace MyDataSourceMgr
