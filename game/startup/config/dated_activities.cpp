/*
 * Reads lists of dated activities, picks an entry and puts it on the shared ScenePath, where the
 * table downloads then find their address. So a list must be taken in before its table can be
 * fetched: without an activity, RequestNationDayData and RequestDailySignData end at once.
 * SetActivity starts its table's download itself, while SetDailyActivity leaves that to the
 * caller. An empty list leaves the present activity in place.
 */
#include "game/startup/config/dated_activities.h"

#include "engine/files/files.h"
#include "engine/web/web.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/keep_download.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/json.h"
#include "game/startup/config/main_url.h"

namespace DatedActivities {

static constexpr float kTimeout = 4;

static ActivityData Read(const Json& entry) {
    return {TextIn(entry, "opentime"), TextIn(entry, "closetime"), TextIn(entry, "activityjson"),
            TextIn(entry, "descrption")};
}

static std::shared_ptr<ActivityData> FirstOf(const std::string& jsonContent) {
    const Json list = ParseJson(jsonContent);
    return list.is_array() && !list.empty() ? std::make_shared<ActivityData>(Read(list[0])) : nullptr;
}

// Compares whole days, so the hours in the two dates don't matter and both the first and the last
// day count. If either date can't be parsed, the activity isn't on.
bool IsOnToday(const ActivityData& activity) {
    const int64_t today = Dates::Days(Clock::Now());
    DateTime first, last;
    return Dates::Parse(activity.opentime, first) && Dates::Parse(activity.closetime, last) &&
           Dates::Days(first) <= today && today <= Dates::Days(last);
}

void SetDailyActivity(const std::string& jsonContent) {
    for (const Json& entry : ParseJson(jsonContent))
        if (const ActivityData activity = Read(entry); IsOnToday(activity)) {
            // The first match ends the search, so the list's order decides between overlapping
            // calendars. Without a match the earlier calendar stays, even one that has run out.
            ScenePath::Instance->DailyActivity = std::make_shared<DailyData>(DailyData{activity});
            return;
        }
}

void RenewDailyActivity() {
    const auto current = Board().DailyActivity;
    // Takes the list from GlobalData by its catalogue name and not from the server, so a change of
    // day needs no request.
    if (!current || !IsOnToday(*current)) SetDailyActivity(GlobalData::GetDictValue(MainURL().DailyUrl));
}

void SetActivity(const std::string& jsonContent) {
    const auto first = FirstOf(jsonContent);
    if (!first) return;
    ScenePath::Instance->nationSignActivity = first;
    // Has to follow the assignment, because it reads the activity from ScenePath. The download
    // isn't waited for.
    RequestNationDayData();
}

static void SetCurrentActivity(const std::string& jsonContent) {
    if (const auto first = FirstOf(jsonContent)) ScenePath::Instance->curActivity = first;
}

// ---- from the server
Task<> RequestRemoteJson(std::string url, JsonCallback callback) {
    // The address and the callback are parameters by value because the coroutine still needs its
    // own copies after the caller's have gone.
    const WebResponse reply = co_await Web::Get(url, kTimeout);
    // The callback runs after a failure as well, with an empty text; Fetch filters that case out
    // before anything is taken in.
    callback(reply.Ok(), reply.Ok() ? reply.body : "");
}

static Task<> Fetch(const std::string& url, void (*take)(const std::string&)) {
    return RequestRemoteJson(url, [take](bool result, const std::string& text) {
        if (result) take(text);
    });
}

Task<> RequestRemoteActivityConfigCoroutine(const UrlConfig& config) {
    return Fetch(config.ActivityUrl, SetActivity);
}
Task<> RequestDailyConfigCoroutine(const UrlConfig& config) {
    return Fetch(config.DailyUrl, SetDailyActivity);
}
Task<> RequestCurrentActivityCoroutine(const UrlConfig& config) {
    return Fetch(config.CurrentActUrl, SetCurrentActivity);
}

// Holds the activity and the file name by value, so ScenePath may receive another activity while
// the download is under way.
static Task<> KeepTable(std::shared_ptr<ActivityData> activity, std::string file) {
    if (!activity) co_return;
    // Here activityjson is the address of the table, not JSON text.
    const WebResponse reply = co_await Web::Get(activity->activityjson, kTimeout);
    if (!reply.Ok()) co_return;
    const std::string path = Files::Persistent() + "/" + file;
    Log::Write("db路径：" + path);
    co_await KeepDownload(path, reply.body);
}

Task<> RequestNationDayData() {
    return KeepTable(ScenePath::Instance->nationSignActivity, "nationDaySign.db");
}
Task<> RequestDailySignData() { return KeepTable(ScenePath::Instance->DailyActivity, "DailySign.db"); }

}  // namespace DatedActivities
