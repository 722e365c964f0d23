/*
 * Keeps the account service's address in the settings under "account", not in a variable.
 */
#include "game/startup/account/web_address.h"

#include "engine/device/device.h"

std::string globalData::webUrl() { return Settings::Get("account"); }
void globalData::setWebUrl(const std::string& url) { Settings::Set("account", url); }
