#pragma once
#include <string>

class UserInfo;

// Furniture and outfits in the account record. Whether a piece is unlocked or in use is a preference of its
// own: "item" + room + piece, room + style, "id" + room + piece; with roles and outfits likewise.
namespace DecorationRecord {

// The furniture table tells each of its styles, the wardrobe's each of its roles. What no table knows stays
// as the account has it.
void InitRecordDecorate(const std::string& room, const std::string& piece, const std::string& style);
void InitRecordArmoire(const std::string& role);

// Chosen by the player: key "id" + room + piece, or "id" + role + position.
void SetCurrentDecDicInfo(const std::string& key, const std::string& style);
void SetCurrentArmoireDicInfo(const std::string& key, const std::string& outfit);

// An outfit may have got another name since the account was saved; the wardrobe knows.
inline std::string (*GetChangeName)(const std::string& outfit) = nullptr;

void Clear();  // all that the former player had
void Apply(const UserInfo& record);
void Gather(UserInfo& record);

}  // namespace DecorationRecord
