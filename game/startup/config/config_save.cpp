/*
 * Draws a new id and reads its last two bytes as hexadecimal numbers: an ending of "1aff" gives
 * 255, then 26.
 */
#include "game/startup/config/config_save.h"

#include "game/core/saves/user_info.h"

void ConfigSave::ver1() {
    gameGUID = UserInfo::ver1();
    const auto byteFromEnd = [&](size_t place) {
        return std::stoi(gameGUID.substr(gameGUID.size() - 2 * place, 2), nullptr, 16);
    };
    iLastGUIDNum = byteFromEnd(1);
    iLastGUIDNum2 = byteFromEnd(2);
}
