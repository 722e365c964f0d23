#include "app/features.h"

#include "game/characters/outfits/outfit_tables.h"
#include "game/core/seams/account_section.h"
#include "game/core/seams/table_load.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/startup/config/main_url.h"
#include "game/startup/pictures/image_update_mgr.h"
#include "game/story/catalogue/game4_story.h"

void RegisterFeatures() {
    // What a login takes over from the device, and brings to it. Simple ones lie ready in PlainSections.
    AccountSections::Set({LevelNavigation::AdStoryAccount()});

    // In this order, when the home screen opens for the first time.
    const MainURL tables;
    TableLoads::Set({
        {tables.TEMPLATE_URL, [](const std::string&) { Game4Story::LoadGame4FreeList(); }},
        {tables.IMAGEUPDATE_URL, ImageUpdateMgr::LoadImageUpdateDataJson},
        {tables.SKINDATA_URL, MyDataSourceMgr::LoadSkinDataJson},
        {tables.SKINCONFIG_URL, MyDataSourceMgr::LoadSkinConfigJson},
        {tables.ARMOIRE_CONFIG_URL, MyDataSourceMgr::LoadArmoireJson},
    });
}
