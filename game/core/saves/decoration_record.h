#pragma once
#include <string>
#include <vector>

#include "game/core/tools/json.h"

class UserInfo;

// Furniture and outfits in the account record. Whether a piece is unlocked or in use is a preference of its
// own: "item" + room + piece, room + style, "id" + room + piece; with roles and outfits likewise. The device
// has them whether the player is logged in or not.
namespace DecorationRecord {

inline constexpr const char* unlockedOutfits = "unlockArmoireDecName";  // the key of their list

// The furniture table tells each of its styles, the wardrobe's each of its outfits. What no table knows stays
// as the account has it and never becomes a preference: a record could name any key.
void InitRecordDecorate(const std::string& room, const std::string& piece, const std::string& style);
void InitRecordArmoire(const std::string& role, const std::string& outfit);
void ForgetTables();

// An outfit may have got another name since the account was saved; the wardrobe knows.
inline std::string (*GetChangeName)(const std::string& outfit) = nullptr;
std::vector<std::string> UnderPresentNames(const std::string& outfits);  // of a list a,b; each once

// ---- what the player has
std::string unlockitemdec();             // pieces: a,b
std::string unlockitemSkindec();         // styles: a,b
std::vector<std::string> unlockSkins();  // the same as a list
Json GetCurrentSkinDic();                // {"id" + room + piece: style}
Json GetCurrentArmoireDic();             // {"id" + role + position: outfit}

// ---- what the player does
void UpdateUnlockDecSkin(const std::string& room, const std::string& style);
void SetCurrentDecDicInfo(const std::string& key, const std::string& style);
void SetCurrentArmoireDicInfo(const std::string& key, const std::string& outfit);

// ---- a login
void Apply(const UserInfo& record);
void Gather(UserInfo& record);

}  // namespace DecorationRecord
