/*
 * Appends lines to one text file, adding the line break itself.
 */
#include "game/core/phone/operation_log.h"

#include <string>

#include "engine/files/files.h"

void CommonData::Logtest(std::string_view line) {
    Files::Append(Files::Persistent() + "/operalog.txt", std::string(line) + '\n');
}
