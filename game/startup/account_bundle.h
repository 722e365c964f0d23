#pragma once
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "game/core/user_info.h"

// What the service answers to a login: who the player is, and what their account holds.
struct DBData {
    std::string cid, uid;
    authdb opendb;
    std::shared_ptr<UserInfo> user;      // never none
    std::map<std::string, int> history;  // level to what was achieved in it

    // None when the text isn't an account; then nothing on the device may change.
    static std::optional<DBData> Parse(std::string_view text);
};
