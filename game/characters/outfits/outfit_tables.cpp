/*
 * Passes the text of each outfit table to the manager that keeps it, and drops the text if that
 * manager doesn't exist yet. Pieces go before outfits, which look them up while loading.
 */
#include "game/characters/outfits/outfit_tables.h"

#include "game/characters/outfits/armoire_manager.h"
#include "game/characters/outfits/skin_data_mgr.h"

namespace MyDataSourceMgr {

void LoadSkinDataJson(const std::string& json) {
    if (SkinDataMgr::Instance) SkinDataMgr::Instance->LoadSkinDataInfo(json);
}

void LoadSkinConfigJson(const std::string& json) {
    if (!SkinDataMgr::Instance) return;
    SkinDataMgr::Instance->LoadSkinConfInfo(json);
    SkinDataMgr::Instance->LoadSkinChangeInfo();
}

void LoadArmoireJson(const std::string& json) {
    if (ArmoireManager::Instance) ArmoireManager::Instance->LoadArmoireJson(json);
}

}  // namespace MyDataSourceMgr
