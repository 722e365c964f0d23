#pragma once
#include <functional>
#include <string>

#include "engine/core/task.h"

struct ActivityData;
struct UrlConfig;

// Festivals and sign-in calendars that run between two dates: which of them is on goes to the board.
namespace DatedActivities {

void SetDailyActivity(const std::string& jsonContent);  // the first calendar whose days include today
void RenewDailyActivity();  // the next calendar, when its last day has passed while the game ran
bool IsOnToday(const ActivityData& activity);
void SetActivity(const std::string& jsonContent);  // the first one is National Day's

// ---- the same lists as files of the resource server; a failed request changes nothing
Task<> RequestRemoteActivityConfigCoroutine(const UrlConfig& config);
Task<> RequestDailyConfigCoroutine(const UrlConfig& config);
Task<> RequestCurrentActivityCoroutine(const UrlConfig& config);
// A calendar's own table, kept in the player's folder.
Task<> RequestNationDayData();
Task<> RequestDailySignData();

using JsonCallback = std::function<void(bool result, const std::string& text)>;
Task<> RequestRemoteJson(std::string url, JsonCallback callback);

}  // namespace DatedActivities
