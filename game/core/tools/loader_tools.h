#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "game/core/tools/conversions.h"
#include "game/core/tools/json.h"

class Node;

namespace CFunc {
inline std::string ObjToStr(const Json& value) { return TextOf(value); }  // of any value; empty for null
}  // namespace CFunc

// The toolbox of the loaders. It shares much with CFunc; where a twin differs, it says how. The clocks, big
// numbers, colours and banned words of Fun have headers of their own.
namespace Fun {

using CFunc::filelink, CFunc::ReplaceFileStart, CFunc::GetLocalPath, CFunc::FileExists,
    CFunc::GetFileDirectory;
using CFunc::ObjToInt32, CFunc::ObjToStr, CFunc::PPGetString, CFunc::PPSetString;

inline constexpr int scaleJingDu = 1, waterHeight = 0, PositionJingDu = 1;

std::string GetBuiltInAssetPath();  // address of the packages and bundles that come with the app
bool StreamWriter(std::string_view path, std::string_view content);  // its failure is no error line
std::string GetFileName(std::string_view path);                      // "b" of "a/b.png"
std::string GetPicType(std::string_view bytes);                      // "GIF", or nothing

std::string Md5Sum(std::string_view text);
std::string EncodeBase64(std::string_view source);  // keeps its '='
std::string DecodeBase64(std::string_view text);

// The number made of that many last digits; 0 when there are fewer.
int Get_EndNumber(std::string_view openid, int iWhere);
int TextLength(std::string_view text);  // in widths of a Latin letter: any other takes two

void Log(const Json& value);
void LogError(const Json& value, const Node* about = nullptr);

// A record of the save folder with the same values.
template <class Record>
std::shared_ptr<Record> DeepCopy(const Record& record) {
    auto copy = std::make_shared<Record>();
    copy->Fill(record.ToJson());
    return copy;
}

}  // namespace Fun
