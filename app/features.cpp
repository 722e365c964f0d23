#include "app/features.h"

#include "game/core/account_section.h"
#include "game/core/table_load.h"
#include "game/level/level_navigation.h"

void RegisterFeatures() {
    // What a login takes over from the device, and brings to it.
    AccountSections::Set({LevelNavigation::AdStoryAccount()});

    // In this order, when the home screen opens for the first time.
    TableLoads::Set({});
}
