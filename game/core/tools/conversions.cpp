/*
 * Small helpers for numbers, texts, files and codes, mostly tolerant ones: bad input gives 0, an
 * empty text or the input itself instead of an exception. The file functions first pass their path
 * through ReplaceFileStart, so they take plain paths as well as those with the filelink prefix.
 * The two Base64 functions share one table of signs, and WSQUrlEncode builds on ToUtf16.
 */
#include "game/core/tools/conversions.h"

#include <algorithm>
#include <cerrno>
#include <charconv>
#include <cmath>
#include <cstring>
#include <filesystem>
#include <limits>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "game/core/tools/game_clock.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/md5.h"

namespace CFunc {

// ---- numbers

template <class T>
static T ToNumber(std::string_view text) {
    // The blanks must go first, as from_chars accepts none in front. The rest has to be a number
    // to its very end: " 12 " gives 12, but "12a" and values too large for the type give 0.
    const size_t from = text.find_first_not_of(" \t\r\n"), to = text.find_last_not_of(" \t\r\n");
    if (from == text.npos) return 0;
    text = text.substr(from, to - from + 1);
    // from_chars refuses a leading plus, so it is dropped. In "+-5" it stays, and the text fails
    // as it should.
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    T number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? number : 0;
}
int16_t ObjToInt16(std::string_view text) { return ToNumber<int16_t>(text); }
int ObjToInt32(std::string_view text) { return ToNumber<int>(text); }
int64_t ObjToInt64(std::string_view text) { return ToNumber<int64_t>(text); }
float ObjToFloat(std::string_view text) { return ToNumber<float>(text); }
double ObjToDouble(std::string_view text) { return ToNumber<double>(text); }

template <class T>
static T Rounded(double number) {
    // The upper bound is the negated minimum, a power of two that a double holds exactly; the
    // maximum of int64_t would be rounded up. NaN fails the comparison and gives 0. Halves go to
    // the even neighbour in the usual rounding mode: 2.5 becomes 2, 3.5 becomes 4.
    constexpr auto least = static_cast<double>(std::numeric_limits<T>::min());
    const double whole = std::nearbyint(number);
    return whole >= least && whole < -least ? static_cast<T>(whole) : 0;
}
int ObjToInt32(double number) { return Rounded<int>(number); }
int64_t ObjToInt64(double number) { return Rounded<int64_t>(number); }

// Rounds down, also below zero: 1.239 times 100 gives 123, and -1.5 times 1 gives -2.
int FloatToInt100(float value, int times) {
    return ObjToInt32(std::floor(value * static_cast<float>(times)));
}

// "line12" and "block12" both give 12; any other letters left over give 0.
int getLayerID(std::string_view headname) {
    return ObjToInt32(Replaced(Replaced(headname, "line", ""), "block", ""));
}

// Counts digits from the end and skips everything else: in "a1b2" place 1 is 2 and place 2 is 1.
// Places below 1 act like 1. Too few digits give 0, which a real digit 0 can't be told from.
int Get_EndNumber(std::string_view openid, int iWhere) {
    for (size_t i = openid.size(); i-- > 0;)
        if (openid[i] >= '0' && openid[i] <= '9' && --iWhere <= 0) return openid[i] - '0';
    return 0;
}

int myRandom(int min, int max) { return Random::Range(min, max); }

// ---- texts

std::string ListToStr(const std::vector<std::string>& list) { return Joined::Join(list, ','); }
std::string ArrToStr(std::span<const std::string> array) { return ListToStr({array.begin(), array.end()}); }
std::vector<std::string> strToList(std::string_view text) { return Joined::Split(text, ','); }
std::vector<std::string> strToArr(std::string_view text) { return strToList(text); }

std::string JsonFormat(std::string_view json) { return Replaced(json, "\r\n", ""); }

// The search goes on behind each match and never looks into what was inserted, so it ends even if
// `by` contains `what`. An empty `what` changes nothing.
std::string Replaced(std::string_view text, std::string_view what, std::string_view by) {
    std::string result;
    for (size_t at; !what.empty() && (at = text.find(what)) != text.npos;
         text.remove_prefix(at + what.size()))
        result.append(text.substr(0, at)).append(by);
    return result.append(text);
}

// Counts characters of UTF-8 by leaving out continuation bytes, which begin with the bits 10.
int LettersIn(std::string_view text) {
    return static_cast<int>(std::ranges::count_if(text, [](char byte) { return (byte & 0xC0) != 0x80; }));
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    for (size_t i = 0; i < text.size();) {
        char32_t code = static_cast<unsigned char>(text[i++]);
        int more = code >= 0xF0 ? 3 : code >= 0xE0 ? 2 : code >= 0xC0 ? 1 : 0;
        // Strips the length marks from the first byte: 5, 4 or 3 bits remain for sequences of 2, 3
        // or 4 bytes.
        if (more > 0) code &= 0x3Fu >> more;
        for (; more > 0 && i < text.size(); more--) code = code << 6 | (text[i++] & 0x3F);
        // Beyond 16 bits a character needs two units: U+1F600 becomes D83D and DE00. The high one
        // is added here, the low one below.
        if (code > 0xFFFF) {
            units += static_cast<char16_t>(0xD800 | (code - 0x10000) >> 10);
            code = 0xDC00 | (code & 0x3FF);
        }
        units += static_cast<char16_t>(code);
    }
    return units;
}

// ---- files

std::string ReplaceFileStart(std::string_view path) {
    return path.starts_with(filelink) ? Replaced(path, filelink, "") : std::string(path);
}

std::string GetLocalPath() { return std::string(filelink) + Files::Persistent(); }
std::string GetLocalAssetsPath() { return std::string(filelink) + BuiltIn::Folder() + "/../files"; }

bool FileExists(std::string_view path) { return Files::Exists(ReplaceFileStart(path)); }

std::string GetFileDirectory(std::string_view path) {
    std::string plain(path);
    // Backslashes are turned first, so that the prefix and the last slash are found in either
    // spelling. A path without a slash gives an empty text.
    std::replace(plain.begin(), plain.end(), '\\', '/');
    plain = ReplaceFileStart(plain);
    const size_t end = plain.rfind('/');
    return end == plain.npos ? "" : plain.substr(0, end);
}

std::string FileGetExtension(std::string_view path) {
    // The dot is part of the result. Searching for the slash as well keeps a dot in a folder's
    // name, as in "a.b/c", from counting.
    const size_t dot = path.find_last_of("./");
    return dot != path.npos && path[dot] == '.' && dot + 1 < path.size() ? std::string(path.substr(dot)) : "";
}

bool StreamWriter(std::string_view path, std::string_view content) {
    const std::string plain = ReplaceFileStart(path);
    if (Files::Write(plain, content)) return true;
    // errno is read straight after the failed write, before another call can change it.
    Log::Error(Format("文件写入失败:{} Error:{}", plain, std::strerror(errno)));
    return false;
}

std::string StreamReader(std::string_view path) {
    // A file that can't be read looks the same as an empty one. The three bytes removed below are
    // the UTF-8 byte order mark, which would otherwise stick to the first word.
    std::string text = Files::Read(ReplaceFileStart(path)).value_or("");
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3);
    return text;
}

bool FileCopy(std::string_view path, std::string_view pathto) {
    const auto content = Files::Read(ReplaceFileStart(path));
    return content && Files::Write(ReplaceFileStart(pathto), *content);
}

void FileDelete(std::string_view path) {
    const std::string plain = ReplaceFileStart(path);
    // Folders are left alone. The error_code form reports a failed query without throwing.
    if (std::error_code none; !std::filesystem::is_directory(plain, none)) Files::Delete(plain);
}

// ---- preferences

void PPSetString(std::string_view key, std::string_view value) { Preferences::SetString(key, value); }
std::string PPGetString(std::string_view key) { return Preferences::GetString(key); }

// ---- digests and codes

std::string CommonMD5(std::string_view text) { return Md5(text); }

// The position of a sign is its 6-bit value, so the order must not change. The last two replace
// the usual + and /.
static constexpr std::string_view signs = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_|";

std::string EncodeBase64(std::string_view source) {
    std::string text;
    for (size_t i = 0; i < source.size(); i += 3) {
        uint32_t group = 0;
        for (size_t j = 0; j < 3; j++)
            group = group << 8 | (i + j < source.size() ? static_cast<unsigned char>(source[i + j]) : 0u);
        // One byte more than was read is the number of signs that carry data; '@' fills up the
        // rest. "M" becomes "TQ@@".
        const size_t used = std::min<size_t>(source.size() - i, 3) + 1;
        for (size_t j = 0; j < 4; j++) text += j < used ? signs[group >> (18 - 6 * j) & 63] : '@';
    }
    return text;
}

static std::string StandardSigns(std::string_view text) {
    std::string standard(text);
    std::replace(standard.begin(), standard.end(), '|', '/');
    std::replace(standard.begin(), standard.end(), '_', '+');
    std::replace(standard.begin(), standard.end(), '@', '=');
    return standard;
}

// Takes both the signs of EncodeBase64 and the usual ones. Whatever doesn't decode comes back as
// text in the usual signs, so the caller gets no separate sign of failure.
std::string DecodeBase64(std::string_view text) {
    std::string standard = StandardSigns(text);
    std::string bytes;
    for (size_t i = 0; i < standard.size(); i += 4) {
        const std::string_view group = std::string_view(standard).substr(i, 4);
        const bool last = i + 4 == standard.size();
        // Only the last group may be padded, and it needs at least two signs to hold a byte. With
        // "TQ==" used is 2, and one byte comes out.
        const size_t used = last ? std::min(group.find('='), group.size()) : 4;
        if (group.size() < 4 || used < 2 || group.find_first_not_of('=', used) != group.npos) return standard;
        uint32_t bits = 0;
        for (size_t j = 0; j < 4; j++) {
            const char sign = j < used ? group[j] : 'A';
            const size_t value = signs.find(sign == '/' ? '|' : sign == '+' ? '_' : sign);
            if (value == signs.npos) return standard;
            bits = bits << 6 | static_cast<uint32_t>(value);
        }
        for (size_t j = 0; j + 1 < used; j++) bytes += static_cast<char>(bits >> (16 - 8 * j));
    }
    return bytes;
}

std::string WSQUrlEncode(std::string_view text) {
    std::string coded;
    // Encodes UTF-16 units instead of UTF-8 bytes, so U+4E2D becomes %4E2D; the receiver has to
    // decode it the same way.
    for (const char16_t unit : ToUtf16(text)) {
        const bool passes = (unit >= 'a' && unit <= 'z') || (unit >= 'A' && unit <= 'Z') ||
                            (unit >= '0' && unit <= '9') ||
                            std::u16string_view(u"-_~.").find(unit) != text.npos;
        coded += passes ? std::string(1, static_cast<char>(unit)) : Format("%{:X}", unsigned{unit});
    }
    return coded;
}

std::string GetRecordID() {
    static int number = 0;
    // The counter runs from 1 to 991 and starts over, which keeps it at three digits and the whole
    // ID at 17. It also begins anew with each start of the program.
    if (number > 990) number = 0;
    const DateTime now = Fun::GetServerDate();
    return Format("{:04}{:02}{:02}{:02}{:02}{:02}{:03}", now.year, now.month, now.day, now.hour, now.minute,
                  now.second, ++number);
}

}  // namespace CFunc
