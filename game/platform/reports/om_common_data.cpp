/*
 * Records what an installation began with and tells analytics. InitOM reports version and store,
 * while Init fixes the time of this start, notes the first one and gives it to KeyEventMgr. The
 * time of this start also goes to LoadingDays when the component is destroyed. The tracker code
 * and the user info request are separate helpers that use none of this state.
 */
#include "game/platform/reports/om_common_data.h"

#include "engine/core/log.h"
#include "engine/device/device.h"
#include "engine/files/preferences.h"
#include "engine/web/web.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/phone.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/joined.h"
#include "game/platform/phone/native_app.h"
#include "game/platform/reports/key_event_mgr.h"
#include "game/platform/reports/loading_days.h"
#include "game/platform/reports/tga_event.h"

static void ReportOnce(const char* name, const std::string& value) {
    // The property's name is also the preference key that stops a second report, so renaming a
    // property would send it anew.
    if (Preferences::Has(name)) return;
    Preferences::SetInt(name, 1);
    TGAEvent::TrackUserOnceProperty(name, value);
}

void OMCommonData::InitOM() {
    Log::Write("start InitOM");
    AndroidNativeCode::PermissionGranted();
    Log::Write("InitOM");
    const std::string channel = CommonUtils::GetChannelName(), version = CommonUtils::GetVerName();
    Log::Write("channelName===" + channel);
    // These two follow every update, while the install_ pair below keeps its first values. After a
    // change from 1.0 to 1.2, current_version is 1.2 and install_version still 1.0.
    TGAEvent::TrackUserUpdateProperty("current_version", version);
    TGAEvent::TrackUserUpdateProperty("chanelname", channel);
    ReportOnce("install_version", version);
    ReportOnce("install_channelname", channel);
    Preferences::Save();
}

void OMCommonData::Init() {
    // A second call changes nothing, so the time of this start stays the first one taken.
    if (dateTime) return;
    dateTime = Clock::Now();
    const std::string now = Dates::ToText(*dateTime);
    // "HasTrackFirstOpen" can't tell: TrackThinkEvent has set it a moment ago.
    if (!Preferences::Has(PrefsKey::LTV0_Time)) {
        ScenePath::Instance->isNewUser = true;
        TGAEvent::TrackUserUpdateProperty("first_open_time", now);
        Preferences::SetString(PrefsKey::LTV0_Time, now);
        Preferences::SetInt(PrefsKey::firstOpenReported, 1);
        Preferences::Save();
    }

    DateTime installed;
    // Read back from preferences because on later starts the installation is older than this
    // start. KeyEventMgr drops every value until it has this time.
    if (KeyEventMgr::instance && Dates::Parse(Preferences::GetString(PrefsKey::LTV0_Time), installed))
        KeyEventMgr::instance->setReqTime(installed);
    TGAEvent::TrackUserUpdateProperty("last_login", now);
}

void OMCommonData::OnDestroy() {
    // If Init never ran there is no start to note, and the day stored earlier stays.
    if (dateTime) LoadingDays::Leave(*dateTime);
}

// Who pays for players by a code of their own; the codes are settings: "tracker.Huawei".
static constexpr const char* trackedChannels =
    "Huawei,Oppo,Vivo,Meizu,Xiaomi,Taptap,Yingyongbao,cn_3839,cn_233,momoyu,kukupao,douyin,faxingren,"
    "faxingren2,"
    "Guangdiantong,dongxinguangdiantong,aiqiyitoufang,baidutoufang,feedplacement,"
    "xinfengtoutiao,toutiaoduocai,randiantoutiao,toutiaoxinshu,jiuxingtoutiao,zhixiaotoutiao,dongxintoutiao,"
    "kuaishoutoufang,randiankuaishou,heishikuaishou,dexunkuaishou,weichuangkuaishou,shangbangkuaishou,"
    "yunhaikuaishou,mangqingkuaishou,huichuangkuaishou,zhijiankuaishou,taigekuaishou,paixinkuaishou,"
    "weixiangkuaishou,henglikuaishou,dongxinkuaishou";

std::string OMCommonData::getTracker() {
    const std::string channel = CommonUtils::GetChannelName();
    // The channel has to be in the list before its setting is looked up; one that is not gets an
    // empty code even if a setting exists.
    const std::string code =
        Joined::Has(trackedChannels, channel, ',') ? Settings::Get("tracker." + channel) : "";
    Log::Write("channel name: " + code);
    return code;
}

// The address is taken by value, since the coroutine still needs it after waiting, when the
// caller's string may be gone.
Task<> OMCommonData::GetUserInfo(std::string url) {
    const WebRequest request{.url = url};
    const WebResponse reply = co_await Web::Send(request);
    Log::Write("GetUserInfo " + url + (reply.Ok() ? " answered" : " failed: " + reply.error));
    // A failed request is reported too, with the text "null" as its body.
    TGAEvent::TrackUserInfoEvent("yy_warehouse_api", reply.Ok() ? reply.body : "null");
}
