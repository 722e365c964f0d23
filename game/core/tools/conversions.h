#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// Small conversions that records, requests and tables share. Paths may begin with "file://".
namespace CFunc {

inline constexpr std::string_view filelink = "file://";

// ---- numbers: 0 for anything that is none, or too large
int16_t ObjToInt16(std::string_view text);
int ObjToInt32(std::string_view text);
int64_t ObjToInt64(std::string_view text);
float ObjToFloat(std::string_view text);
double ObjToDouble(std::string_view text);
int ObjToInt32(double number);  // halves go to the even neighbour
int64_t ObjToInt64(double number);
int FloatToInt100(float value, int times);  // the product, rounded down
int getLayerID(std::string_view headname);  // 12 of "line12" or "block12"
// The digit at that place counted from the end; 0 when there are fewer.
int Get_EndNumber(std::string_view openid, int iWhere);
int myRandom(int min, int max);  // never `max`

// ---- texts
std::string ListToStr(const std::vector<std::string>& list);  // a,b
std::string ArrToStr(std::span<const std::string> array);
std::vector<std::string> strToList(std::string_view text);  // with empty pieces
std::vector<std::string> strToArr(std::string_view text);
std::string JsonFormat(std::string_view json);                                            // without "\r\n"
std::string Replaced(std::string_view text, std::string_view what, std::string_view by);  // every time
int LettersIn(std::string_view text);                                                     // not its bytes
std::u16string ToUtf16(std::string_view text);

// ---- files
std::string ReplaceFileStart(std::string_view path);  // without "file://"
std::string GetLocalPath();                           // of the player's folder, with it
std::string GetLocalAssetsPath();                     // of the packages and bundles that come with the app
bool FileExists(std::string_view path);
std::string GetFileDirectory(std::string_view path);
std::string FileGetExtension(std::string_view path);                 // ".png"
bool StreamWriter(std::string_view path, std::string_view content);  // whole or not at all
std::string StreamReader(std::string_view path);                     // empty when there is none
bool FileCopy(std::string_view path, std::string_view pathto);
void FileDelete(std::string_view path);  // never a folder

// ---- preferences
void PPSetString(std::string_view key, std::string_view value);
std::string PPGetString(std::string_view key);

// ---- digests and codes
std::string CommonMD5(std::string_view text);
// Base64 that needs no escaping in addresses and texts: '|' for '/', '_' for '+', '@' for '='.
std::string EncodeBase64(std::string_view source);
std::string DecodeBase64(std::string_view text);  // what is no Base64 comes back with its own three signs
std::string WSQUrlEncode(std::string_view text);  // by UTF-16 units, unpadded: "%A", "%6D77"
std::string GetRecordID();                        // date, time and a running number

inline bool IsIphoneXAbove() { return false; }

}  // namespace CFunc
