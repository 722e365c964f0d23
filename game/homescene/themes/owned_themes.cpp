#include "game/homescene/themes/owned_themes.h"

#include "engine/files/preferences.h"
#include "game/core/board/login_state.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/tools/screen_tools.h"
#include "game/homescene/themes/appearance_data_mgr.h"

static ThemePtr ThemeCalled(const std::string& name) {
    return AppearanceDataMgr::Instance->GetAppearanceInfoByName(name);
}

static Json StoredObject(const char* key) {
    const Json stored = ParseJson(Preferences::GetString(key));
    return stored.is_object() ? stored : Json::object();
}

// ---- stored

void OwnedThemes::ReadUnlocks() {
    const Json stored = StoredObject(PrefsKey::CurrentUnlockAppearance);
    for (const auto& [name, expiry] : stored.items()) unlockDic.emplace(name, TextOf(expiry));
}

void OwnedThemes::ReadStored() {
    useDic = {{ThemeKind::weather, ""}, {ThemeKind::appearance, ""}};
    unlockDic = Json::object();
    ReadUnlocks();
    for (const ThemePtr& theme : AppearanceDataMgr::Instance->DefaultList()) {
        defaultDic.emplace(theme->type, theme->name);
        unlockDic.emplace(theme->name, forEver);
    }
    for (const Json& name : StoredObject(PrefsKey::CurrentUseAppearance))
        if (const ThemePtr theme = ThemeCalled(TextOf(name)); theme && useDic.contains(theme->type))
            useDic[theme->type] = theme->name;
}

void OwnedThemes::SaveUnLockItem() const {
    const std::string text = JsonText(unlockDic);
    Preferences::SetString(PrefsKey::CurrentUnlockAppearance, text);
    Preferences::Save();
    if (LoginState::isLogin) UserInfoMgr::Instance->SetCurrentUnLockAppearance(text);
}

void OwnedThemes::SaveUseItem() const {
    if (useDic.empty()) return;  // themes are switched off, and the player's choice was never read
    const std::string text = JsonText(
        {{"weather", useDic.at(ThemeKind::weather)}, {"appearance", useDic.at(ThemeKind::appearance)}});
    Preferences::SetString(PrefsKey::CurrentUseAppearance, text);
    Preferences::Save();
    if (LoginState::isLogin) UserInfoMgr::Instance->SetCurrentUseAppearance(text);
}

// ---- owned

std::string OwnedThemes::GetCurrentUnlock(const std::string& name) const {
    return TextIn(unlockDic, name, notOwned);
}

void OwnedThemes::SetUnlockItem(const std::string& name) {
    if (!ThemeCalled(name)) return;
    ReadUnlocks();  // with themes switched off nobody has yet
    unlockDic[name] = forEver;
    currentUnLockItemName = name;
    SaveUnLockItem();
}

// ---- on trial

int OwnedThemes::DaysLeft(const std::string& expiry) { return -SAUtil::DaysToTargetDate(expiry); }

// The days are added to a trial that is still running.
bool OwnedThemes::Lend(const AppearanceInfo& theme) {
    const std::string expiry = GetCurrentUnlock(theme.name);
    if (expiry == forEver) return false;
    const bool isRunning = expiry != notOwned && DaysLeft(expiry) > 0;
    unlockDic[theme.name] = SAUtil::AddDays(theme.tempporaryTime, isRunning ? expiry : "");
    SaveUnLockItem();
    return true;
}

void OwnedThemes::DeletedExpireItem(const std::string& name) {
    unlockDic.erase(name);
    SaveUnLockItem();
}

void OwnedThemes::CheckItemIsExpire() {
    for (auto& [kind, name] : useDic) {
        const std::string expiry = GetCurrentUnlock(name);
        const bool isOver = expiry != forEver && expiry != notOwned && DaysLeft(expiry) <= 0;
        if (isOver) DeletedExpireItem(name);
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
