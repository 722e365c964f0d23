/*
 * Looks up what varies with the store: service keys come from the settings, where the channel's
 * own entry goes before the general one. The getters without a parameter pass the current channel
 * name to the functions that take one. The addresses of the privacy policy and the terms come from
 * the phone's activity instead. Besides this, it counts the app's starts and supplies the texts
 * that go with a video.
 */
#include "game/platform/rules/common_data.h"

#include "engine/device/device.h"
#include "engine/files/preferences.h"
#include "game/core/phone/phone.h"
#include "game/core/tools/conversions.h"

namespace CommonData {

std::string getPrivacyUrl() { return Device::Call("activity", "retrieveUrlForPrivacyPolicy"); }
std::string getServiceUrl() { return Device::Call("activity", "retrieveUrlForTermOfUse"); }
std::string getAddictUrl() {
    return Settings::Get("law", "https://www.gov.cn") + "/zhengce/zhengceku/2021-09/01/content_5634661.htm";
}

static std::string ForStore(const std::string& name, const std::string& channel) {
    // An empty channel asks for the name with a bare point at the end, and so gets the general
    // entry unless one is written that way.
    return Settings::Get(name + "." + channel, Settings::Get(name));
}
std::string getThinkDataID() {
    // All channels with "mivotra" somewhere in their name share the entry "thinkDataID.mivotra";
    // the others use the general one.
    const bool partner = CommonUtils::GetChannelName().find("mivotra") != std::string::npos;
    return ForStore("thinkDataID", partner ? "mivotra" : "");
}
std::string adjustID(const std::string& channel) { return ForStore("adjustToken", channel); }
std::string getAdjustID() { return adjustID(CommonUtils::GetChannelName()); }
std::vector<int> adjustCode(const std::string& channel) {
    std::vector<int> code;
    // The setting holds the numbers as one text, and their order is kept.
    for (const std::string& number : CFunc::strToList(ForStore("adjustSecret", channel)))
        code.push_back(CFunc::ObjToInt32(number));
    return code;
}
std::vector<int> getadjustCode() { return adjustCode(CommonUtils::GetChannelName()); }

int getRoomUIAtlasIndex(const std::string& name) { return name == "room2" ? 1 : name == "room3" ? 2 : 0; }

void setLoginTime() {
    // A count despite its name: a stored 4 becomes 5. Each call adds one, so it belongs in a start
    // of the app only once.
    Preferences::SetInt("loginTime", getLoginTime() + 1);
    Preferences::Save();
}
int getLoginTime() { return Preferences::GetInt("loginTime"); }

std::string getAdTips(RewardType adsRewardType) {
    switch (adsRewardType) {
        case RewardType::Seek:
            return "查找道具  用于寻找一个关卡物品。";
        case RewardType::BannerReward:
        case RewardType::NormalReward:
            return "请您稍作休息观看视频 让我们有时间为您准备新的关卡";
        case RewardType::Scan:
            return "查找道具  用于寻找四个关卡物品。";
        case RewardType::lottery:
            return "请您稍作休息观看视频 观看后必定获得极品奖励。";
        case RewardType::food:
            return "请您稍作休息观看视频 观看后将获得新零食。";
        case RewardType::DirectTravel:
            return "请您稍作休息观看视频 观看后角色将立即完成旅行准备。";
        case RewardType::DirectTravelBack:
            return "请您稍作休息观看视频 观看后角色将立即完成旅行归来。";
        default:
            // A type without a case above gets a text that names it, so that a forgotten one shows
            // up instead of leaving the tip empty.
            return std::string("请检查，这个广告类型提示没有配： ") + RewardTypeName(adsRewardType);
    }
}

}  // namespace CommonData
