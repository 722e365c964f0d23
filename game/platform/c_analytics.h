#pragma once
#include <string>

// How long each stage of the start took, for the log.
namespace CAnalytics {

void AppStartEvent(const std::string& stage);    // reached
void AppLoadErrEvent(const std::string& stage);  // failed

}  // namespace CAnalytics
