#include "app/features.h"

#include "game/core/account_section.h"
#include "game/core/table_load.h"
#include "game/level/level_navigation.h"
#include "game/startup/image_update_mgr.h"
#include "game/startup/main_url.h"

void RegisterFeatures() {
    // What a login takes over from the device, and brings to it. Simple ones lie ready in PlainSections.
    AccountSections::Set({LevelNavigation::AdStoryAccount()});

    // In this order, when the home screen opens for the first time.
    const MainURL tables;
    TableLoads::Set({
        {tables.IMAGEUPDATE_URL, ImageUpdateMgr::LoadImageUpdateDataJson},
    });
}
