#pragma once
#include <string>

// Where the account service is. Not to be taken for GlobalData, which knows the resource server.
namespace globalData {

std::string webUrl();  // scheme and host; empty: there is no such service
void setWebUrl(const std::string& url);
inline constexpr const char* webGameDB = "/api/db";
inline constexpr const char* ResForder = "android";

}  // namespace globalData
