/*
 * Keeps unlocked and chosen furniture and outfits in step between the preferences and the account
 * record. InitRecordDecorate and InitRecordArmoire first collect the known keys in five static
 * lists, which then decide what is read from the preferences and which names of a record may be
 * written to them. So the tables have to be told before Apply or Gather, and again after
 * ForgetTables. Unlocked things travel as comma lists, choices as JSON objects.
 */
#include "game/core/saves/decoration_record.h"

#include <algorithm>

#include "engine/files/preferences.h"
#include "game/core/board/login_state.h"
#include "game/core/saves/furniture_key.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/tools/joined.h"

namespace DecorationRecord {

using Keys = std::vector<std::string>;

static Keys pieces, styles, outfits, stylesInUse, outfitsWorn;  // as the tables tell them

// Looked up at each call, so nothing here holds on to a record that has been replaced. Both the
// manager and its record must exist.
static UserInfo& Record() { return *UserInfoMgr::Instance->userInfo; }

static bool IsIn(const Keys& keys, const std::string& key) {
    return std::find(keys.begin(), keys.end(), key) != keys.end();
}
// Keeps each key once, in the order of first mention, so a table may be told twice without harm.
static void Learn(Keys& keys, const std::string& key) {
    if (!IsIn(keys, key)) keys.push_back(key);
}

// Room "room1", piece "bed" and style "red" give "itemroom1bed", "room1red" and "idroom1bed". A
// piece with several styles is told once for each, and its own two keys are still learned once.
void InitRecordDecorate(const std::string& room, const std::string& piece, const std::string& style) {
    Learn(pieces, FurnitureKey::Furnished(room + piece));
    Learn(styles, FurnitureKey::Unlocked(room, style));
    Learn(stylesInUse, FurnitureKey::StyleInUse(room + piece));
}

void InitRecordArmoire(const std::string& role, const std::string& outfit) {
    Learn(outfits, "item" + role + outfit);
    for (const char* position :
         {PrefsKey::Position1, PrefsKey::Position2, PrefsKey::Position3, PrefsKey::Position4})
        Learn(outfitsWorn, "id" + role + position);
}

void ForgetTables() { pieces = styles = outfits = stylesInUse = outfitsWorn = {}; }

// ---- the device's, on top of what the account has

static std::string Unlocked(const Keys& known, const std::string& account = "") {
    Keys all = Joined::Entries(account, ',');
    for (const std::string& name : known)
        if (Preferences::GetInt(name) == 1) Learn(all, name);
    return Joined::Join(all, ',');
}

// A choice made on this device replaces the account's under the same key; the account's other keys
// stay. Text that isn't a JSON object counts as having no choices.
static Json InUse(const Keys& known, const std::string& account = "") {
    Json all = ParseJson(account);
    if (!all.is_object()) all = Json::object();
    for (const std::string& key : known)
        if (Preferences::Has(key)) all[key] = Preferences::GetString(key);
    return all;
}

static void GatherInUse(UserInfo::Text& field, const Keys& known) {
    // Until a table has been told, the field stays exactly as the account has it.
    if (known.empty()) return;
    const Json all = InUse(known, field);
    field = all.empty() ? "" : JsonText(all);
}

std::string unlockitemdec() { return Unlocked(pieces); }
std::string unlockitemSkindec() { return Unlocked(styles); }
std::vector<std::string> unlockSkins() { return Joined::Entries(unlockitemSkindec(), ','); }
Json GetCurrentSkinDic() { return InUse(stylesInUse); }
Json GetCurrentArmoireDic() { return InUse(outfitsWorn); }

void UpdateUnlockDecSkin(const std::string& room, const std::string& style) {
    // The preference and the key come before the record, because Unlocked only takes up known
    // names whose preference is 1.
    Preferences::SetInt(FurnitureKey::Unlocked(room, style), 1);
    Learn(styles, FurnitureKey::Unlocked(room, style));
    Record().unlockDecSkinName = Unlocked(styles, Record().unlockDecSkinName);
}

// GatherInUse reads both the preference and the known keys, so both are set before it runs.
// Without a login only the device changes.
static void Choose(const std::string& key, const std::string& name, Keys& known, UserInfo::Text& field) {
    Preferences::SetString(key, name);
    Learn(known, key);
    if (LoginState::isLogin) GatherInUse(field, known);
}

void SetCurrentDecDicInfo(const std::string& key, const std::string& style) {
    Choose(key, style, stylesInUse, Record().currentUseDecName);
}

void SetCurrentArmoireDicInfo(const std::string& key, const std::string& outfit) {
    Choose(key, outfit, outfitsWorn, Record().currentArmoireDecName);
}

// ---- from the account to the device

static void Unlock(const std::string& names, const Keys& known) {
    for (const std::string& name : Joined::Entries(names, ','))
        if (IsIn(known, name)) Preferences::SetInt(name, 1);
}

// Goes through the known keys, not the record's. Where the record has no choice, the device's
// stays.
static void Use(const std::string& json, const Keys& known) {
    const Json all = ParseJson(json);
    for (const std::string& key : known)
        if (const Json& name = ValueIn(all, key); !name.is_null()) Preferences::SetString(key, TextOf(name));
}

// Without a GetChangeName the names stay as they are, and an empty answer from it drops the
// outfit. If "cap" is now called "hat", the list "cap,hat" becomes just "hat".
Keys UnderPresentNames(const std::string& list) {
    Keys names;
    for (const std::string& old : Joined::Entries(list, ','))
        if (const std::string name = GetChangeName ? GetChangeName(old) : old; !name.empty())
            Learn(names, name);
    return names;
}

void Apply(const UserInfo& record) {
    std::string list;
    for (const std::string& outfit : UnderPresentNames(record.unlockArmoireDecName)) list += outfit + ',';
    // Holds also the outfits that no table knows, which get no preference of their own; Gather
    // reads them back from here.
    if (!outfits.empty()) Preferences::SetString(unlockedOutfits, list);
    Unlock(list, outfits);
    Unlock(record.unlockDecName, pieces);
    Unlock(record.unlockDecSkinName, styles);
    Use(record.currentUseDecName, stylesInUse);
    Use(record.currentArmoireDecName, outfitsWorn);
}

// Of the account's names only those that no table here knows.
static void GatherUnlocked(UserInfo::Text& field, const Keys& known, const Keys& account) {
    if (known.empty()) return;
    Keys all;
    // For a known name the preference decides. If the account has "a,b,x", the table knows a and
    // b, and only a is set, then "a,x" is left: b goes, x stays.
    for (const std::string& name : account)
        if (!IsIn(known, name) || Preferences::GetInt(name) == 1) Learn(all, name);
    field = Unlocked(known, Joined::Join(all, ','));
}

void Gather(UserInfo& record) {
    GatherUnlocked(record.unlockDecName, pieces, Joined::Entries(record.unlockDecName.Get(), ','));
    GatherUnlocked(record.unlockDecSkinName, styles, Joined::Entries(record.unlockDecSkinName.Get(), ','));
    GatherUnlocked(
        record.unlockArmoireDecName, outfits,
        UnderPresentNames(record.unlockArmoireDecName.Get() + ',' + Preferences::GetString(unlockedOutfits)));
    GatherInUse(record.currentUseDecName, stylesInUse);
    GatherInUse(record.currentArmoireDecName, outfitsWorn);
}

}  // namespace DecorationRecord
