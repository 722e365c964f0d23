/*
 * Connects the features with the lower floors that serve them, by handing over lists and functions
 * instead of letting the lower floors include the higher ones. There are four parts: what an
 * account takes over at a login, which debts are paid at which moment, which tables are read and
 * when, and single functions that lower classes call. It runs once, before any scene is loaded, so
 * the functions must look up scene objects when they are called and not here.
 */
#include "app/features.h"

#include "game/characters/missions/lottery.h"
#include "game/characters/missions/mission_manager.h"
#include "game/characters/outfits/outfit_tables.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/characters/rewards/reward_receive_ui.h"
#include "game/characters/rewards/reward_table.h"
#include "game/characters/roles/role_manager.h"
#include "game/characters/roles/role_table.h"
#include "game/characters/travel/travel_manager.h"
#include "game/characters/travel/travel_tables.h"
#include "game/characters/travel/ui_traveling_backpack.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/saves/owed.h"
#include "game/core/saves/plain_sections.h"
#include "game/core/seams/account_section.h"
#include "game/core/seams/home_controller.h"
#include "game/core/seams/table_load.h"
#include "game/events/festival/owed_prize.h"
#include "game/home/chapters/content_list_controller.h"
#include "game/home/lottery/slot_manager.h"
#include "game/home/notices/notice_manager.h"
#include "game/homescene/garden/bee_elements.h"
#include "game/homescene/garden/garden_layout.h"
#include "game/homescene/garden/garden_levels.h"
#include "game/homescene/garden/kettle_elements.h"
#include "game/homescene/rooms/room_manager.h"
#include "game/homescene/themes/appearance_controller.h"
#include "game/homescene/themes/appearance_data_mgr.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/catalogue/question_table.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/property_btn.h"
#include "game/startup/config/main_url.h"
#include "game/startup/pictures/image_update_mgr.h"
#include "game/story/catalogue/game4_story.h"

// Most sections come ready from the class that owns the data. "news" is written out in place, with
// a function of its own and its last two fields left empty.
void RegisterFeatures() {
    // What a login takes over from the device, and brings to it. Simple ones lie ready in PlainSections.
    AccountSections::Set({
        MissionManager::Account(),
        PlainSections::Garden(),
        RoleManager::Account(),
        TravelManager::Account(),
        LevelNavigation::AdStoryAccount(),
        PlainSections::Themes(),
        PlainSections::NationalDay(),
        PlainSections::Christmas(),
        {"news", GetDecorateWindow::ForgetNews, {}, {}},
    });

    // What was paid or watched for, and not given before the app ended or the screen changed.
    using enum Owed::When;
    // Each entry joins a debt with the moment at which it is looked at and the function that
    // settles it. GetRewardPanel::debt stands here twice: Credit deals with it when a level opens,
    // ShowAgain when the home screen is calm. The order of the entries counts among those that
    // share a moment, as with the first card below.
    Owed::SetPayers({
        {GetRewardPanel::debt, LevelOpens, GetRewardPanel::Credit},
        {GetRewardPanel::debt, HomeIsCalm, GetRewardPanel::ShowAgain},
        {OwedPrize::debt, HomeIsCalm, OwedPrize::Give, "owedPrize"},
        {TravelManager::untoldLevel, HomeIsCalm, TravelManager::TellOfLevel},  // it takes the first card
        {RewardManager::untoldFavour, HomeIsCalm, RewardManager::TellOfFavour},
        {BeeElements::debt, HomeOpens, BeeElements::MakeUpForIt, "beeRewardOwed"},
        {KettleElements::debt, HomeOpens, KettleElements::MakeUpForIt, "waterRewardOwed"},
    });

    // In this order, when the home screen opens for the first time.
    const MainURL tables;
    // For tables that can wait a frame. Entries that name no time take the default of the list's
    // type.
    constexpr auto late = TableLoad::When::NextFrame;
    // Two addresses come twice, and their order matters. GARDENLEVEL_CONFIG_URL gives the garden's
    // levels and then its layout. DECORATE_CONFIG_URL is the second entry and also the last, where
    // SetRoomUnLockFactor runs after the other entries have had their turn. The small lambdas are
    // there because their functions take no text, while the list passes one to each entry. A new
    // table goes after those that its loader reads from.
    TableLoads::Set({
        {tables.TEMPLATE_URL, [](const std::string&) { Game4Story::LoadGame4FreeList(); }},
        {tables.DECORATE_CONFIG_URL, MyDataSourceMgr::LoadDecorateJson, TableLoad::When::AtOnceAndAfterLogin},
        {tables.MISSION_CONFIG_URL, MyDataSourceMgr::loadMissionData, late},
        {tables.GARDENLEVEL_CONFIG_URL, MyDataSourceMgr::LoadGardenLevelDataJson},
        {tables.GARDENLEVEL_CONFIG_URL, [](const std::string&) { MyDataSourceMgr::LoadGardenLayout(); }},
        {tables.ROLE_CONFIG_URL, MyDataSourceMgr::LoadRoleData, late},
        {tables.REWARD_CONFIG_URL, MyDataSourceMgr::LoadRewardData, late},
        {tables.TRAVEL_FOODDATA, MyDataSourceMgr::LoadFoodData, late},
        {tables.TRAVEL_MISSIONDATA, MyDataSourceMgr::LoadTravelMissionData, late},
        {tables.TRAVEL_DROPDATA, MyDataSourceMgr::LoadTravelDropData, late},
        {tables.NOTICE_DATA, MyDataSourceMgr::LoadNoticeData, late},
        {tables.SLOT_DATA, MyDataSourceMgr::LoadSlotData, late},
        {tables.QUESTION_DATA, MyDataSourceMgr::LoadQuestionData, TableLoad::When::NextFrame},
        {tables.IMAGEUPDATE_URL, ImageUpdateMgr::LoadImageUpdateDataJson},
        {tables.SKINDATA_URL, MyDataSourceMgr::LoadSkinDataJson},
        {tables.SKINCONFIG_URL, MyDataSourceMgr::LoadSkinConfigJson},
        {tables.APPEARANCEDATA_URL, MyDataSourceMgr::LoadAppearanceDataJson},
        {tables.APPEARANCECONF_URL, MyDataSourceMgr::LoadAppearanceJson},
        {tables.ARMOIRE_CONFIG_URL, MyDataSourceMgr::LoadArmoireJson},
        {tables.ROLE_TRAVEL_CONSTDATA, MyDataSourceMgr::LoadConstDataJson},
        {tables.DECORATE_CONFIG_URL, [](const std::string&) { MyDataSourceMgr::SetRoomUnLockFactor(); }},
    });

    // What lower floors ask of higher ones.
    TutorMgr::showPackTutor = [] { UITravelingBackpack::Instance->showPackTutor(); };
    // From here on plain functions are enough, as they need no object from a scene.
    GetRewardPanel::addFood = TravelManager::AddTravelItem;
    // The home controller is looked up at each call, and without one nothing is played.
    PropertyBtn::playLottery = [] {
        if (const auto home = HomeController::Instance) home->Lottery_->Get<Lottery>()->PlayLottery();
    };
    RewardReceiveUI::unlockTheme = AppearanceController::Give;
    // These three let the story list ask whether the chapter list is showing, how far a friend's
    // favour has come and which passes travel has unlocked, without knowing the classes that
    // answer.
    Game4Story::CurrentViewState = ContentListController::IsShowing;
    Game4Story::favourLevelOf = RoleManager::LevelReached;
    Game4Story::travelPassesOf = TravelManager::GetTravelUnlockGamepass;
}
