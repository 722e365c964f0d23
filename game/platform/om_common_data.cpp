/*
 * Reports the installation and the start of a session to analytics and fixes the times that other
 * code relies on. InitOM sends version and store, while Init takes the session's start, keeps the
 * first one as the installation time in ltv0_Time and passes that to KeyEventMgr. OnDestroy leaves
 * the start's day for LoadingDays in the next run.
 */
#include "game/platform/om_common_data.h"

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/dates.h"
#include "game/core/phone.h"
#include "game/core/scene_path.h"
#include "game/platform/key_event_mgr.h"
#include "game/platform/loading_days.h"
#include "game/platform/platform_fun.h"
#include "game/platform/tga_event.h"

// The property's name is also the preference that marks it as sent, so it mustn't be used for
// another preference.
static void ReportOnce(const char* name, const std::string& value) {
    if (Preferences::Has(name)) return;
    Preferences::SetInt(name, 1);
    TGAEvent::TrackUserOnceProperty(name, value);
}

void OMCommonData::InitOM() {
    Log::Write("start InitOM");
    AndroidNativeCode::PermissionGranted();
    const std::string channel = CommonUtils::GetChannelName(), version = CommonUtils::GetVerName();
    Log::Write("channelName===" + channel);
    TGAEvent::TrackUserUpdateProperty("current_version", version);
    TGAEvent::TrackUserUpdateProperty("chanelname", channel);
    ReportOnce("install_version", version);
    ReportOnce("install_channelname", channel);
    Preferences::Save();
}

void OMCommonData::Init() {
    // The first call fixes the start of the session; later calls must not move it or count the day
    // again.
    if (dateTime) return;
    dateTime = Clock::Now();
    const std::string now = Dates::ToText(*dateTime);
    if (Preferences::GetInt("HasTrackFirstOpen") == 0) {
        ScenePath::Instance->isNewUser = true;
        TGAEvent::TrackUserUpdateProperty("first_open_time", now);
        Preferences::SetInt("HasTrackFirstOpen", 1);
    }
    // Written once and never replaced here: ComplianceGate compares its date limit with it, and
    // KeyEventMgr measures its hours from it.
    if (!Preferences::Has("ltv0_Time")) Preferences::SetString("ltv0_Time", now);
    Preferences::Save();

    DateTime installed;
    // KeyEventMgr must exist by now, as its Test lets no rule fire without this time.
    if (KeyEventMgr::Instance && Dates::Parse(Preferences::GetString("ltv0_Time"), installed))
        KeyEventMgr::Instance->setReqTime(installed);
    TGAEvent::TrackUserUpdateProperty("last_login", now);
    LoadingDays::Count(*dateTime);
}

void OMCommonData::OnDestroy() {
    // Without Init there was no start to keep, and the day stored earlier stays.
    if (dateTime) LoadingDays::Leave(*dateTime);
}
