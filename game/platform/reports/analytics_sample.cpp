/*
 * Passes fixed sample values to the analytics bridge, one kind of call for each method. The
 * methods keep no state, so they can be called in any order and repeatedly.
 */
#include "game/platform/reports/analytics_sample.h"

#include "game/platform/phone/timer_schedule.h"
#include "game/platform/reports/analytics_bridge.h"

using namespace ZorvSDK::Analytics;

void AnalyticsSample::SendEvent() {
    SetThinkTrackEvent("test_key", {{"param1", 1}, {"param2", true}, {"param3", "test"}});
}
void AnalyticsSample::SendTimedEvent() {
    // Ten game seconds pass before the call. The lambda captures nothing, so it relies on no
    // object that could be gone by then.
    TimerSchedule::Schedule(*this, 10, [] { SetThinkTimeTrackEvent("test_duration_times"); });
}
void AnalyticsSample::SendRevenue() { LogAdjustRevenueEvent("test_key", 1, "USD"); }
void AnalyticsSample::SetLoginID() { SetThinkLoginID("Test_user_id"); }
void AnalyticsSample::SetVistorID() { SetThinkVistorID("Test_vistor_id"); }
void AnalyticsSample::SetSuperProperties() {
    SetThinkSuperProperties({{"superPropertie1", 1}, {"superPropertie2", true}, {"superPropertie3", "test"}});
}
void AnalyticsSample::SetUser() {
    SetThinkUser({{"Propertie1", 1}, {"Propertie2", true}, {"Propertie3", "test"}});
}
void AnalyticsSample::SetUserOnce() {
    // Unlike the other samples, this one includes a fraction, 1.5, next to a whole number, a flag
    // and a text.
    SetThinkUserOnce({{"p1", 1}, {"p2", true}, {"p3", "test"}, {"p4", 1.5}});
}
void AnalyticsSample::AddToUser() { SetThinkUserAdd({{"test_user_add", 2}}); }
