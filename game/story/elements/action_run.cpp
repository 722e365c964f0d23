/*
 * Bounds what scripts can set off. The outermost Do clears the count and catches a fault; nested
 * ones only run their steps, so a fault passes through them and ends the whole run.
 */
#include "game/story/elements/action_run.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/story/elements/script_text.h"

namespace ActionRun {

static constexpr int mostActions = 10000, deepest = 100;
static int actions = 0, depth = 0;

void Do(const std::string& element, const std::function<void()>& steps) {
    // The destructor lowers depth on a throw too, so the next run starts at 0 again.
    struct Deeper {
        Deeper() { depth++; }
        ~Deeper() { depth--; }
    } const deeper;
    if (depth > deepest) throw ScriptFault("elements run each other without end");
    if (depth > 1) return steps();
    actions = 0;
    try {
        steps();
    } catch (const ScriptFault& fault) {
        Log::Error(Format("story script of {}: {}", element, fault.what()));
    }
}

void CountAction() {
    if (++actions > mostActions) throw ScriptFault("its actions never stop");
}

}  // namespace ActionRun
