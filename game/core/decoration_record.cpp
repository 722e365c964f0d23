/*
 * Keeps furniture and outfits in step between the account record and single preferences. The
 * tables first teach it the keys through the InitRecord calls; Gather can then tell a known piece
 * that isn't unlocked from one that no table has. Clear and Apply go the other way when a record
 * is loaded, Clear first, since it would delete what Apply stores. A choice by the player is
 * stored on the device at once, and in the record too when logged in.
 */
#include "game/core/decoration_record.h"

#include <algorithm>
#include <vector>

#include "engine/files/preferences.h"
#include "game/core/joined.h"
#include "game/core/login_state.h"
#include "game/core/user_info_mgr.h"

namespace DecorationRecord {

static std::vector<std::string> pieces, styles, stylesInUse, outfitsWorn;  // keys, as the tables tell them
static constexpr const char* unlockedOutfits = "unlockArmoireDecName";

static bool IsIn(const std::vector<std::string>& list, const std::string& name) {
    return std::find(list.begin(), list.end(), name) != list.end();
}
// Keeps the list free of duplicates and in the order of first arrival.
static void Learn(std::vector<std::string>& list, const std::string& key) {
    if (!IsIn(list, key)) list.push_back(key);
}

// For room "Hall", piece "Sofa" and style "Red" the keys are itemHallSofa, HallRed and idHallSofa.
// Further styles of one piece repeat its two other keys, which Learn drops.
void InitRecordDecorate(const std::string& room, const std::string& piece, const std::string& style) {
    Learn(pieces, "item" + room + piece);
    Learn(styles, room + style);
    Learn(stylesInUse, "id" + room + piece);
}

// One key for each position: role "2" gives id2hair, id2clothes, id2shoes and id2hat.
void InitRecordArmoire(const std::string& role) {
    for (const char* position : {"hair", "clothes", "shoes", "hat"})
        Learn(outfitsWorn, "id" + role + position);
}

// ---- from the device to the account

static std::string Unlocked(const std::string& account, const std::vector<std::string>& known) {
    // The account's names come first and keep their order; newly unlocked ones follow. With "a,b"
    // in the account, b and c known, and only c set to 1, the result is "a,c": a is unknown and
    // stays, b goes.
    std::vector<std::string> all;
    for (const std::string& name : Joined::Entries(account, ','))
        if (!IsIn(known, name) || Preferences::GetInt(name) == 1) Learn(all, name);
    for (const std::string& name : known)
        if (Preferences::GetInt(name) == 1) Learn(all, name);
    return Joined::Join(all, ',');
}

static std::string InUse(const std::string& account, const std::vector<std::string>& known) {
    Json all = ParseJson(account);
    // Anything but an object, such as a list, is dropped and built anew.
    if (!all.is_object()) all = Json::object();
    // For known keys the device decides: a stored name replaces the account's, an empty one
    // removes the key. Keys that aren't known pass through untouched.
    for (const std::string& key : known)
        if (const std::string name = Preferences::GetString(key); !name.empty())
            all[key] = name;
        else
            all.erase(key);
    // Nothing in use is an empty text in the record, not an empty pair of braces.
    return all.empty() ? "" : JsonText(all);
}

void Gather(UserInfo& record) {
    record.unlockDecName = Unlocked(record.unlockDecName, pieces);
    record.unlockDecSkinName = Unlocked(record.unlockDecSkinName, styles);
    record.currentUseDecName = InUse(record.currentUseDecName, stylesInUse);
    record.currentArmoireDecName = InUse(record.currentArmoireDecName, outfitsWorn);
    // Outfits have no table of known names, so the stored list replaces the account's whole.
    // Without a stored list the account's stays.
    if (Preferences::Has(unlockedOutfits))
        record.unlockArmoireDecName =
            Joined::Join(Joined::Entries(Preferences::GetString(unlockedOutfits), ','), ',');
}

void SetCurrentDecDicInfo(const std::string& key, const std::string& style) {
    Preferences::SetString(key, style);
    // Without this InUse would leave a key that no table told as the account has it, and the new
    // choice would not get into the record.
    Learn(stylesInUse, key);
    UserInfo& record = *UserInfoMgr::Instance->userInfo;
    if (LoginState::isLogin) record.currentUseDecName = InUse(record.currentUseDecName, stylesInUse);
}

void SetCurrentArmoireDicInfo(const std::string& key, const std::string& outfit) {
    Preferences::SetString(key, outfit);
    Learn(outfitsWorn, key);
    UserInfo& record = *UserInfoMgr::Instance->userInfo;
    if (LoginState::isLogin) record.currentArmoireDecName = InUse(record.currentArmoireDecName, outfitsWorn);
}

// ---- from the account to the device

void Clear() {
    // Reaches just the keys learned so far.
    for (const auto& keys : {pieces, styles, stylesInUse, outfitsWorn})
        for (const std::string& key : keys) Preferences::Delete(key);
    // Each outfit's own preference is found through the list, so the list is deleted last.
    for (const std::string& outfit : Joined::Entries(Preferences::GetString(unlockedOutfits), ','))
        Preferences::Delete(outfit);
    Preferences::Delete(unlockedOutfits);
}

static void Use(const std::string& json) {
    const Json all = ParseJson(json);
    // A record with nothing in use leaves the preferences as they are.
    if (!all.is_object()) return;
    for (const auto& [key, name] : all.items()) Preferences::SetString(key, TextOf(name));
}

void Apply(const UserInfo& record) {
    for (const auto* list : {&record.unlockDecName, &record.unlockDecSkinName})
        for (const std::string& name : Joined::Entries(list->Get(), ',')) Preferences::SetInt(name, 1);

    std::string outfits;
    for (const std::string& old : Joined::Entries(record.unlockArmoireDecName.Get(), ',')) {
        // Both the preference and the stored list get the new name, so the next Gather writes it
        // to the account. An empty new name drops the outfit.
        const std::string name = GetChangeName ? GetChangeName(old) : old;
        if (name.empty()) continue;
        Preferences::SetInt(name, 1);
        outfits += name + ',';
    }
    Preferences::SetString(unlockedOutfits, outfits);
    Use(record.currentUseDecName);
    Use(record.currentArmoireDecName);
}

}  // namespace DecorationRecord
