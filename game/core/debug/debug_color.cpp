/*
 * Writes a text to the log between colour tags, all through one helper that takes the colour as a
 * name or as a # code. The text goes in as it is, so tags inside it stay tags.
 */
#include "game/core/debug/debug_color.h"

#include "engine/core/format.h"
#include "engine/core/log.h"

static void Write(const char* colour, const std::string& str) {
    Log::Write(Format("<color={}>{}</color>", colour, str));
}

void DebugColor::LogYellow(const std::string& str) { Write("yellow", str); }
void DebugColor::LogRed(const std::string& str) { Write("#ff0000", str); }
void DebugColor::LogBlue(const std::string& str) { Write("#0000FF", str); }
void DebugColor::LogGreen(const std::string& str) { Write("#008000", str); }
void DebugColor::LogGray(const std::string& str) { Write("#808080", str); }
