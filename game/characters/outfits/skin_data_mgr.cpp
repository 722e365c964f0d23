/*
 * Keeps picture pieces by ID and, for each role, outfits that hold copies of their pieces, then
 * fetches an outfit's pictures one at a time for the caller. Since pieces are copied while the
 * outfits load, a piece loaded later doesn't reach an outfit that is already stored. A table of
 * renamed unlock keys moves the device's records to the new keys, and DecorationRecord can consult
 * it through a callback.
 */
#include "game/characters/outfits/skin_data_mgr.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/files/built_in.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/characters/outfits/armoire_data_manager.h"
#include "game/core/phone/remote_picture.h"
#include "game/core/saves/decoration_record.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/json.h"
#include "game/startup/pictures/image_update_mgr.h"

namespace {

constexpr int kOutfitPictures = 0;  // among the picture server's kinds
constexpr int kUnlockKey = 1;       // the one kind of name that is ever changed

bool IsMissing(const std::string& table) {
    if (table.empty()) Log::Write("skinConf  is  error!!!!!");
    return table.empty();
}

// A role's rows stand in groups whose names mean nothing.
std::vector<Json> RowsOf(const Json& table, const std::string& role) {
    std::vector<Json> rows;
    for (const Json& group : ValueIn(table, role))
        if (group.is_array()) rows.insert(rows.end(), group.begin(), group.end());
    return rows;
}

}  // namespace

void SkinDataMgr::OnCreate() {
    if (!FirstWins(Instance, this)) return;
    node->SurviveScenes();
    // Looks up `Instance` at each call instead of capturing `this`, so that a key comes back
    // unchanged when there is no manager.
    DecorationRecord::GetChangeName = [](const std::string& key) {
        return Instance ? Instance->GetChangeName(key, kUnlockKey) : key;
    };
}

// ---- tables

void SkinDataMgr::LoadSkinDataInfo(const std::string& jsonContent) {
    if (IsMissing(jsonContent)) return;
    const Json table = ParseJson(jsonContent);
    for (int role = 1; role <= kRoles; role++)
        for (const Json& row : RowsOf(table, Format("role{}", role))) {
            const SkinData piece{IntIn(row, "ID"), TextIn(row, "slotKey"), TextIn(row, "imgName")};
            skinDataDic.emplace(piece.ID, piece);
            Log::Write(Format("SkinConfIDs  A{}", piece.ID));
        }
}

void SkinDataMgr::LoadSkinConfInfo(const std::string& jsonContent) {
    if (IsMissing(jsonContent)) return;
    const Json table = ParseJson(jsonContent);
    // The roles are called "Role_1" to "Role_3" in this table, but "role1" to "role3" in that of
    // the pieces.
    for (int role = 1; role <= kRoles; role++)
        for (const Json& row : RowsOf(table, Format("Role_{}", role))) {
            const SkinInfo outfit = OutfitOf(TextIn(row, "name"), TextIn(row, "SkinConfigID"));
            // An outfit without known pieces is logged but still stored. Putting it on later finds
            // it and fetches nothing, rather than reporting an unknown name.
            if (outfit.SkinConfIDs.empty()) Log::Write("SkinConfIDs" + outfit.name);
            roleDics[role - 1].emplace(outfit.name, outfit);
        }
}

// With 99 unknown, "12|99|15" gives the pieces 12 and 15, in that order, which is also the order
// in which they are fetched.
SkinInfo SkinDataMgr::OutfitOf(const std::string& name, const std::string& pictureIDs) const {
    SkinInfo outfit{name};
    for (const std::string& id : Joined::Entries(pictureIDs, '|'))
        if (const auto piece = skinDataDic.find(IntOf(id, -1)); piece != skinDataDic.end())
            outfit.SkinConfIDs.push_back(piece->second);
    return outfit;
}

// ---- renamed items

void SkinDataMgr::LoadSkinChangeInfo() {
    // A list that can't be read becomes empty text, which ApplyRenames logs and leaves alone.
    ApplyRenames(BuiltIn::Read("Skin/Correspondence.json").value_or(""));
}

// For a row "a|b" with a key "a" on the device, sets "b" to 1 and puts "b" in the place of "a" in
// the unlock list. The record under "a" itself stays.
void SkinDataMgr::ApplyRenames(const std::string& jsonContent) {
    if (IsMissing(jsonContent)) return;
    std::vector<std::string> unlocked = Joined::Entries(ArmoireDataManager::getAllUnlockItem(), ',');
    for (const Json& row : ParseJson(jsonContent)) {
        const std::vector<std::string> keys = Joined::Split(TextIn(row, "change"), '|');
        if (keys.size() != 2) continue;
        const std::string &oldKey = keys[0], &newKey = keys[1];
        // The order of the two tests matters: the rename is remembered even if the device lacks
        // the old key, since GetChangeName may be asked about it later. A second row for the same
        // old key is skipped.
        if (!changeDic.emplace(oldKey, newKey).second || !Preferences::Has(oldKey)) continue;
        Preferences::SetInt(newKey, 1);
        if (std::ranges::count(unlocked, oldKey) == 0) continue;
        std::ranges::replace(unlocked, oldKey, newKey);
        ArmoireDataManager::setAllUnlockItem(Joined::Join(unlocked, ','));
    }
    Preferences::Save();
}

std::string SkinDataMgr::GetChangeName(const std::string& oldName, int type) const {
    const auto change = changeDic.find(oldName);
    return type == kUnlockKey && change != changeDic.end() ? change->second : oldName;
}

// ---- dressing

void SkinDataMgr::ChangeSpriteByImgName(int roleID, const std::string& name, PieceArrived callback) {
    // `roleDics` counts from 0 and roles from 1, so this check keeps the index below within the
    // array.
    if (roleID < 1 || roleID > kRoles) return Log::Write(Format("role id is Error{}", roleID));
    const auto& outfits = roleDics[roleID - 1];
    const auto outfit = outfits.find(name);
    if (outfit == outfits.end()) return Log::Write(Format("role {} config is error ====>{}", roleID, name));
    const std::vector<SkinData>& pieces = outfit->second.SkinConfIDs;
    // A copy, so that taking pieces off the queue leaves the stored outfit whole. It is shared
    // because the requests go on after this call has returned.
    FetchNext(std::make_shared<Pieces>(pieces.begin(), pieces.end()), std::move(callback));
}

// Takes the front piece off before requesting it, and the handler given to the request calls this
// method again with the same queue. Three pieces make three requests; a fourth call finds the
// queue empty and ends the chain.
void SkinDataMgr::FetchNext(std::shared_ptr<Pieces> pieces, PieceArrived callback) {
    if (pieces->empty()) return;
    const SkinData piece = pieces->front();
    pieces->pop_front();
    const std::string url = ImageUpdateMgr::GetUrlByType(kOutfitPictures) + "/" + piece.imgName + ".png";
    SAUtil::RequestSprite(*this, url, "role_fashion", piece, *pieces, std::move(callback),
                          [this, pieces](Pieces&, PieceArrived next) { FetchNext(pieces, std::move(next)); });
}
