#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Small conversions that records, requests and tables share. Paths may begin with "file://".
namespace CFunc {

int ObjToInt32(std::string_view text);  // 0 for anything that is no whole number
int64_t ObjToInt64(std::string_view text);

std::string ListToStr(const std::vector<std::string>& list);  // a,b
std::vector<std::string> strToList(std::string_view text);    // with empty pieces

std::string ReplaceFileStart(std::string_view path);  // without "file://"
std::string GetLocalPath();                           // of the player's folder, with it
std::string GetBuiltInAssetPath();                    // of the packages and bundles that come with the app
bool FileExists(std::string_view path);
std::string GetFileDirectory(std::string_view path);
bool StreamWriter(std::string_view path, std::string_view content);  // whole or not at all
std::string StreamReader(std::string_view path);                     // empty when there is none

std::string CommonMD5(std::string_view text);
// Base64 that needs no escaping in addresses and texts: '|' for '/', '_' for '+', '@' for '='.
std::string EncodeBase64(std::string_view source);
std::string DecodeBase64(std::string_view text);  // what is no Base64 comes back with its own three signs

std::string GetRecordID();  // date, time and a running number
// The digit at that place counted from the end; 0 when there are fewer.
int Get_EndNumber(std::string_view openid, int iWhere);

}  // namespace CFunc
