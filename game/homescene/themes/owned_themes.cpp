/*
 * Answers which themes are the player's, until when, and which are in use. Ownership is a stored
 * JSON object that is parsed anew for each question, while the names in use are held in useDic and
 * written back when they change. ReadStored has to run before the rest: as long as useDic is
 * empty, Use turns themes down and SaveUseItem writes nothing.
 */
#include "game/homescene/themes/owned_themes.h"

#include "game/core/saves/mirrored.h"
#include "game/core/tools/json.h"
#include "game/core/tools/screen_tools.h"
#include "game/homescene/themes/appearance_data_mgr.h"

static ThemePtr ThemeCalled(const std::string& name) {
    return AppearanceDataMgr::Instance->GetAppearanceInfoByName(name);
}

static Json ObjectIn(const MirroredField<std::string>& stored) {
    const Json object = ParseJson(stored.Stored());
    return object.is_object() ? object : Json::object();
}

// Name to expiry, in the order they came. Nobody keeps a copy: a login may bring more at any time.
static Json Unlocks() { return ObjectIn(Mirrored::ownedThemes); }
static void SaveUnlocks(const Json& unlocks) { Mirrored::ownedThemes.Set(JsonText(unlocks)); }

// ---- stored

void OwnedThemes::ReadStored() {
    useDic = {{ThemeKind::weather, ""}, {ThemeKind::appearance, ""}};
    Json unlocks = Unlocks();
    for (const ThemePtr& theme : AppearanceDataMgr::Instance->DefaultList()) {
        // The first default of a kind stays its fallback, since emplace doesn't replace an entry.
        // For the same reason the next line leaves an expiry alone that is already stored.
        defaultDic.emplace(theme->type, theme->name);
        unlocks.emplace(theme->name, forEver);
    }
    SaveUnlocks(unlocks);
    // The loop runs over the values, not the keys: the kind comes from the theme itself. A name
    // that the tables no longer know leaves its place empty.
    for (const Json& name : ObjectIn(Mirrored::themesInUse))
        if (const ThemePtr theme = ThemeCalled(TextOf(name)); theme && useDic.contains(theme->type))
            useDic[theme->type] = theme->name;
}

void OwnedThemes::SaveUseItem() const {
    if (useDic.empty()) return;  // themes are switched off, and the player's choice was never read
    Mirrored::themesInUse.Set(JsonText(
        {{"weather", useDic.at(ThemeKind::weather)}, {"appearance", useDic.at(ThemeKind::appearance)}}));
}

// ---- owned

std::string OwnedThemes::GetCurrentUnlock(const std::string& name) const {
    return TextIn(Unlocks(), name, notOwned);
}
bool OwnedThemes::CheckItemIsUnlock(const std::string& name) const { return Unlocks().contains(name); }

static void Own(const std::string& name, const std::string& expiry) {
    Json unlocks = Unlocks();
    unlocks[name] = expiry;
    SaveUnlocks(unlocks);
}

void OwnedThemes::SetUnlockItem(const std::string& name) {
    if (!ThemeCalled(name)) return;
    Own(name, forEver);
    currentUnLockItemName = name;
}

// ---- on trial

int OwnedThemes::DaysLeft(const std::string& expiry) { return -SAUtil::DaysToTargetDate(expiry); }

// The days are added to a trial that is still running.
bool OwnedThemes::Lend(const AppearanceInfo& theme) {
    const std::string expiry = GetCurrentUnlock(theme.name);
    // Without this an owned theme would be given an end.
    if (expiry == forEver) return false;
    const bool isRunning = expiry != notOwned && DaysLeft(expiry) > 0;
    Own(theme.name, SAUtil::AddDays(theme.tempporaryTime, isRunning ? expiry : ""));
    return true;
}

void OwnedThemes::DeletedExpireItem(const std::string& name) {
    Json unlocks = Unlocks();
    unlocks.erase(name);
    SaveUnlocks(unlocks);
}

void OwnedThemes::CheckItemIsExpire() {
    // The name is a reference into useDic, so assigning to it changes what is in use.
    for (auto& [kind, name] : useDic) {
        const std::string expiry = GetCurrentUnlock(name);
        // A trial with 0 days left is over; with 1 it still runs.
        const bool isOver = expiry != forEver && expiry != notOwned && DaysLeft(expiry) <= 0;
        // This must come before the name is replaced, or the default would be erased instead of
        // the trial.
        if (isOver) DeletedExpireItem(name);
        // An empty place gets the default too, which is how a new player comes by a first weather
        // and style.
        if ((name.empty() || isOver) && defaultDic.contains(kind)) name = defaultDic[kind];
    }
    SaveUseItem();
}

// ---- in use

bool OwnedThemes::CheckCurrentUse(int type, const std::string& name) const {
    return useDic.contains(type) && useDic.at(type) == name;
}

std::vector<ThemePtr> OwnedThemes::InUse() const {
    std::vector<ThemePtr> themes;
    // The weather comes first, as the map is sorted by kind. Names without a theme are left out,
    // so the result may be empty.
    for (const auto& [kind, name] : useDic)
        if (const ThemePtr theme = ThemeCalled(name)) themes.push_back(theme);
    return themes;
}

bool OwnedThemes::Use(const AppearanceInfo& theme) {
    if (!useDic.contains(theme.type)) return false;
    useDic[theme.type] = theme.name;
    SaveUseItem();
    return true;
}
