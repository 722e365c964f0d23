#pragma once
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "game/core/saves/user_info.h"

// What a messaging app answers in its older form.
struct PlatformLoginInfo {
    std::string msg;   // "1": the player has agreed
    std::string data;  // the code to log in with

    static PlatformLoginInfo Parse(std::string_view text);
};

// What the service answers to a login: who the player is, and what their account holds.
struct DBData {
    std::string cid, uid;
    authdb opendb;
    std::shared_ptr<UserInfo> user;      // never none
    std::map<std::string, int> history;  // level to what was achieved in it

    // None when the text isn't an account; then nothing on the device may change.
    static std::optional<DBData> Parse(std::string_view text);
};
