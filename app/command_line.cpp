/*
 * Turns the words of the command line into a CommandLine, or into a message and nothing. Read
 * walks through the words and hands each option with the word after it to ReadOption, which picks
 * the parser; --headless and --help stand alone. A parser returns false unless it can use the
 * whole value, and Read then gives up at the first such option. --set is the exception to the
 * struct: it goes into Settings at once.
 */
#include "app/command_line.h"

#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <string_view>

#include "engine/device/device.h"

namespace {

// An option added to ReadOption needs its line here too, since this text is also what a refused
// command line prints.
constexpr const char* usage = R"(usage: play [options]
  --headless               no window; screenshots still work
  --size WIDTHxHEIGHT      of the window, in pixels; it shrinks to fit the display
  --insets TOP,BOTTOM      pixels of that size which a notch and a home bar take
  --profile FOLDER         where this player's files, preferences and log are kept
  --clock "2026-01-28 10:00:00"   a clock that is stepped, beginning at this local time
  --seed NUMBER            the same number gives the same chances
  --set NAME=VALUE         resource, account, identity, attribution, channel, version, adverts, ...
  --record FILE            writes each call to the device as a line of JSON
  --script FILE            plays by itself; docs/scripts.md tells how to write one
)";

std::string DefaultProfile() {
    // An empty variable counts as one that isn't set. Without HOME the profile lies below the
    // current folder.
    const char* const data = std::getenv("XDG_DATA_HOME");
    if (data && *data) return std::string(data) + "/picture-puzzle";
    const char* const home = std::getenv("HOME");
    return std::string(home ? home : ".") + "/.local/share/picture-puzzle";
}

bool ReadSize(const std::string& text, CommandLine& line) {
    char end = 0;
    // The last %c catches anything left over: 720x1280 fills two fields and passes, 720x1280p
    // fills three and is refused.
    return std::sscanf(text.c_str(), "%dx%d%c", &line.width, &line.height, &end) == 2 && line.width > 0 &&
           line.height > 0 && line.width <= 8192 && line.height <= 8192;
}

bool ReadInsets(const std::string& text, CommandLine& line) {
    char end = 0;
    return std::sscanf(text.c_str(), "%d,%d%c", &line.topInset, &line.bottomInset, &end) == 2 &&
           line.topInset >= 0 && line.bottomInset >= 0;
}

bool ReadClock(const std::string& text, CommandLine& line) {
    std::tm local{};
    const char* const end = strptime(text.c_str(), "%Y-%m-%d %H:%M:%S", &local);
    // strptime stops at the first character it can't use, so anything but the end of the text
    // means a wrong or overlong time.
    if (!end || *end) return false;
    // Minus one lets mktime find out itself whether daylight saving applies at that local time.
    local.tm_isdst = -1;
    line.clock = static_cast<int64_t>(std::mktime(&local)) * 1000;
    return true;
}

bool ReadSeed(const std::string& text, CommandLine& line) {
    uint64_t seed = 0;
    const char* const end = text.data() + text.size();
    // An empty text has to be refused by itself, as its beginning is already its end.
    if (std::from_chars(text.data(), end, seed).ptr != end || text.empty()) return false;
    line.seed = seed;
    return true;
}

bool ReadSetting(const std::string& text) {
    const size_t sign = text.find('=');
    // The first sign divides, so a=b=c sets a to b=c. The value may be empty, the name may not.
    if (sign == text.npos || sign == 0) return false;
    Settings::Set(text.substr(0, sign), text.substr(sign + 1));
    return true;
}

bool ReadOption(std::string_view name, const std::string& value, CommandLine& line) {
    if (name == "--size") return ReadSize(value, line);
    if (name == "--insets") return ReadInsets(value, line);
    if (name == "--clock") return ReadClock(value, line);
    if (name == "--seed") return ReadSeed(value, line);
    if (name == "--set") return ReadSetting(value);
    std::string* const text = name == "--profile"  ? &line.profile
                              : name == "--record" ? &line.record
                              : name == "--script" ? &line.script
                                                   : nullptr;
    // An unknown option ends here as well, because no field was chosen for it.
    if (!text || value.empty()) return false;
    *text = value;
    return true;
}

}  // namespace

std::optional<CommandLine> CommandLine::Read(int count, char** words) {
    CommandLine line;
    line.profile = DefaultProfile();
    for (int i = 1; i < count; i++) {
        const std::string_view name = words[i];
        if (name == "--headless") {
            line.headless = true;
            continue;
        }
        if (name == "--help") {
            std::fputs(usage, stdout);
            std::exit(0);
        }
        // A last option without its value gets an empty one, which every parser refuses.
        const std::string value = i + 1 < count ? words[i + 1] : "";
        if (!ReadOption(name, value, line)) {
            std::fprintf(stderr, "can't use %s %s\n%s", words[i], value.c_str(), usage);
            return std::nullopt;
        }
        // Steps over the value, so that it isn't read as an option.
        i++;
    }
    return line;
}
