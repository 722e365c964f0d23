/*
 * Makes new player ids in the form of a random version 4 UUID, and turns a login identity into
 * JSON and back, writing one with no text at all as null.
 */
#include "game/core/saves/user_info.h"

#include <random>

#include "engine/core/format.h"

std::string UserInfo::ver1() {
    // Not the game's own chance: the same seed must not give two players the same id.
    std::random_device device;
    std::uniform_int_distribution<uint32_t> any;
    const uint32_t a = any(device), b = any(device), c = any(device), d = any(device);
    // The fixed 4 marks the version; 0x8000 with 14 random bits keeps the fourth group between
    // 8000 and bfff.
    return Format("{:08x}-{:04x}-4{:03x}-{:04x}-{:04x}{:08x}", a, b >> 16, b & 0xFFF,
                  0x8000 | (c >> 16 & 0x3FFF), c & 0xFFFF, d);
}

void to_json(Json& json, const authdb& identity) {
    if (identity == authdb{})
        json = nullptr;
    else
        json = {{"pt", identity.pt},
                {"openid", identity.openid},
                {"Nickname", identity.Nickname},
                {"AvatarURL", identity.AvatarURL}};
}

authdb JsonTo(const Json& value, const authdb&) {
    return {TextIn(value, "pt"), TextIn(value, "openid"), TextIn(value, "Nickname"),
            TextIn(value, "AvatarURL")};
}

std::string authdb::ToText() const { return JsonText(*this); }
