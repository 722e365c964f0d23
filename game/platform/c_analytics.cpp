/*
 * Writes one log line for each stage of the start, with whole seconds since the stage before and
 * in total.
 */
#include "game/platform/c_analytics.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "game/core/json.h"

namespace CAnalytics {

static void Write(const Json& stage) { Log::Write("start-up " + JsonText(stage)); }
static int Now() { return static_cast<int>(Clock::UnscaledSeconds()); }

void AppStartEvent(const std::string& stage) {
    static int nStartEvent = 0;
    // The first stage counts from 0. Stages reached at 12 and 15 give the second a taketime of 3
    // and a sumtime of 15.
    const int before = std::exchange(nStartEvent, Now());
    Write({{"customevent", stage}, {"taketime", Now() - before}, {"sumtime", Now()}});
}
// A failure doesn't move nStartEvent, so the next stage reached still counts from the last one
// that succeeded.
void AppLoadErrEvent(const std::string& stage) {
    Write({{"customevent", stage}, {"sumtime", Now()}, {"failed", true}});
}

}  // namespace CAnalytics
