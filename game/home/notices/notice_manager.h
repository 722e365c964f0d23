#pragma once
#include "engine/scene/component.h"
#include "game/core/tools/json.h"

class Image;

// A picture on the notice board that tells of a feature or a festival.
struct NoticeItem {
    std::string startTime, endTime;  // Unix seconds
    std::string imageName;
    std::string type;     // what it tells of
    bool isOpen = false;  // in use
    bool isSkip = false;  // a tap leads there; else it comes with a later version
};

// The notices that the configuration has, and their pictures.
class NoticeManager : public Component {
public:
    static inline Ref<NoticeManager> Instance;
    static NoticeManager& Get();  // made when first needed; lives as long as the app

    std::vector<NoticeItem> noticeItemList;

    void InitNoticeList();  // the built-in ones instead
    static void LoadGameThumb(const std::string& templateName, Ref<Image> targetRawImage);

private:
    void OnCreate() override;
};

namespace MyDataSourceMgr {

void LoadNoticeData(const std::string& json);
std::vector<NoticeItem> ConvertNoticeItemList(const Json& rows);  // those that lack something are left out

}  // namespace MyDataSourceMgr
