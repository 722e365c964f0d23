/*
 * Gives the loaders their own variants of the shared conversions, along with file names, text
 * widths and log lines. Much is handed on to CFunc, with the result or the reporting changed where
 * the two differ.
 */
#include "game/core/tools/loader_tools.h"

#include <cerrno>
#include <cstring>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/scene/node.h"

namespace Fun {

std::string GetBuiltInAssetPath() { return CFunc::GetLocalAssetsPath(); }

bool StreamWriter(std::string_view path, std::string_view content) {
    const std::string plain = ReplaceFileStart(path);
    if (Files::Write(plain, content)) return true;
    // errno still has to hold the reason of the failed write, so nothing that may change it should
    // come in between.
    Log::Write(Format("文件写入失败:{} Error:{}", plain, std::strerror(errno)));
    return false;
}

std::string GetFileName(std::string_view path) {
    // Without a '/' rfind gives npos, and adding 1 wraps to 0, so the whole path is the name. Only
    // the last ending is cut off: "a/b.tar.gz" gives "b.tar".
    const std::string_view name = path.substr(path.rfind('/') + 1);
    return std::string(name.substr(0, name.rfind('.')));
}

std::string GetPicType(std::string_view bytes) {
    if (bytes.size() < 2) Log::Error("");
    return bytes.starts_with("GI") ? "GIF" : "";
}

std::string Md5Sum(std::string_view text) { return CFunc::CommonMD5(text); }

std::string EncodeBase64(std::string_view source) {
    return CFunc::Replaced(CFunc::EncodeBase64(source), "@", "=");
}

std::string DecodeBase64(std::string_view text) {
    if (text.find('@') == text.npos) return CFunc::DecodeBase64(text);
    return CFunc::Replaced(CFunc::Replaced(text, "|", "/"), "_", "+");  // not of this Base64
}

// Digits are gathered from the whole text, whatever stands between them: "a1b23" with 2 gives 23,
// and with 3 gives 123. The check of the range also keeps substr within the digits.
int Get_EndNumber(std::string_view openid, int iWhere) {
    std::string digits;
    for (const char sign : openid)
        if (sign >= '0' && sign <= '9') digits += sign;
    const int from = static_cast<int>(digits.size()) - iWhere;
    return from < 0 || iWhere < 1 ? 0 : ObjToInt32(digits.substr(static_cast<size_t>(from)));
}

int TextLength(std::string_view text) {
    int width = 0;
    // Counts UTF-16 units, not letters: "a海" is 1 + 2 = 3 wide, and a sign made of two units takes
    // 4.
    for (const char16_t unit : CFunc::ToUtf16(text)) width += unit < 0x80 ? 1 : 2;
    return width;
}

void Log(const Json& value) { Log::Write("Print:<color=green>" + ObjToStr(value) + "</color>>"); }

void LogError(const Json& value, const Node* about) {
    Log::Error(ObjToStr(value) + (about ? " (" + about->Path() + ")" : ""));
}

}  // namespace Fun
