#pragma once
#include <functional>
#include <string>

// Everything that one touch or one timer sets off in a story level. Levels are downloaded, and their lists
// can run each other in a ring, so a run has a budget.
namespace ActionRun {

// Runs `steps`, as part of the run under way if there is one. A ScriptFault ends the whole run, and is
// logged.
void Do(const std::string& element, const std::function<void()>& steps);
void CountAction();  // throws when the budget is spent

}  // namespace ActionRun
