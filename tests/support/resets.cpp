/*
 * Puts global state of the engine and the game back to known values, so that what one test changes
 * here does not reach the next. Each area has its own function, and ResetGlobals calls them one
 * after the other. The engine comes first, so the device, the content folder and the random
 * numbers are already back when the game's own state is reset. Some values are simply assigned,
 * others go through the clean-up or loading functions of their classes.
 */
#include "tests/support/resets.h"

#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "engine/device/device.h"
#include "engine/files/built_in.h"
#include "engine/input/input.h"
#include "engine/scene/screen.h"
#include "engine/ui/button.h"
#include "game/characters/missions/mission_manager.h"
#include "game/characters/rewards/reward_receive_ui.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/board/login_state.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/decoration_record.h"
#include "game/core/saves/owed.h"
#include "game/core/saves/save_store.h"
#include "game/core/seams/account_section.h"
#include "game/core/seams/game_events.h"
#include "game/core/seams/home_controller.h"
#include "game/core/seams/table_load.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/game_clock.h"
#include "game/core/tools/global_data.h"
#include "game/events/new_year/new_year_knot.h"
#include "game/homescene/garden/garden_layout.h"
#include "game/homescene/garden/garden_levels.h"
#include "game/homescene/rooms/room_manager.h"
#include "game/homescene/themes/appearance_data_mgr.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/level/catalogue/question_table.h"
#include "game/level/play/error_marker.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/panels.h"
#include "game/level/props/property_btn.h"
#include "game/modes/endless/game5_data_manager.h"
#include "game/modes/jigsaw/game2_data_manager.h"
#include "game/modes/spot_difference/game3_data_manager.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/rules/anti_addiction_mgr.h"
#include "game/startup/account/login_controller.h"
#include "game/startup/config/ab_data.h"
#include "game/startup/config/config_json.h"
#include "game/story/catalogue/game4_story.h"
#include "game/story/clues/event_dispatcher.h"

namespace {

// Lists, events and maps.
template <class... T>
void Empty(T&... each) {
    ((each = {}), ...);
}

void ResetEngine() {
    // Built-in content is not to be found after this. The loading of texts in ResetCore counts on
    // it and so has to come later.
    BuiltIn::SetFolder("/nowhere");
    Clock::SetTimeScale(1);
    Device::SetResponder({});
    Input::EndAllTouches();
    // A fixed seed makes each test draw the same random numbers, whichever tests ran before.
    Random::Seed(1);
    // Pixels and reference get the same size here. HomeTest later sets 1080 by 1920, which has the
    // same 9 to 16 shape.
    Screen::SetPixels({1440, 2560});
    Screen::SetReference({1440, 2560}, 0);
    Button::playSound = nullptr;
}

void ResetCore() {
    using namespace GameDataManager;
    AccountSections::Set({});
    // The sender goes first, so that initDB cannot reach one that a test has left behind.
    DB::inst->Send = {};
    DB::inst->initDB();
    DecorationRecord::ForgetTables();
    EventDispatcher::CleanUp();
    GlobalData::Clear();
    GPLocalizeMgr::LoadLocalizedText("ChineseSimplified");  // from nowhere: there are none
    ScenePath::Reset();
    Owed::SetPayers({});
    TableLoads::Set({});
    XMLRoot::InitXml();
    LoginState::isLogin = LoginState::isUseLocal = false;
    HomeController::isInTutorial = false;
    HomeController::curcountDown_Game1 = 0;
    Game1DataManager::currentGameState = Game1GameState::Load;
    currentGameMode = GameMode::Normal;
    commentDialogNeeded = true;
    // Empty assigns {} to each argument, so it serves for whatever type takes that as its empty
    // value.
    Empty(FinishUnlockManager::UnlockItemList);
    FinishUnlockManager::starsSeen = 0;
    Empty(LevelLists::game1FreeList, LevelLists::game1CurrentRewardList, LevelLists::game1HasUpdateList,
          LevelLists::game2FreeList, LevelLists::game3FreeList, LevelLists::game4FreeList,
          LevelLists::game9List);
    // Handlers of a finished test may refer to objects that are gone, so they must not stay
    // subscribed.
    Empty(OnSeekPropertyNumChanged, OnScanPropertyNumChanged, OnLigfhtPropertyNumChanged,
          OnClockPropertyNumChanged, OnPropNumChangedEvent, UsePropSuccessEvent);
    Empty(GameEvents::MissionPaid, GameEvents::TabChanged, GameEvents::AccountReplaced, GameEvents::SyncNext,
          GameEvents::SyncFailed, GameEvents::SyncGivenUp);
}

void ResetPlatform() {
    AntiAddictionMgr::holidaySwitch = 1;
    // As with the events above, a callback left here could run in the next test with objects of
    // the last one.
    Empty(ADSStateManager::RewardLoadedCallBack, ADSStateManager::RewardedCompletedCallBack,
          ADSStateManager::RewardedClosedCallBack, ADSStateManager::InterstitialClosedCallBack,
          ADSStateManager::BannerShewCallBack);
}

void ResetStartup() {
    ConfigJson::gAutoSaveTime = 60;
    Empty(ABData::device, LoginController::OnLoginCallback);
}

void ResetLevel() {
    using namespace MyDataSourceMgr;
    Empty(game1RewardList, game1NewRewardList, game1QuestionList, game6FreeList, gameNewYearFreeList,
          StageTitleIndex, roomUnLockFactor);
    // Both names share one new, empty list: what is added through one shows through the other
    // until either is assigned anew. Neither pointer is null.
    game1TopUpdateList = game1UpdateList = std::make_shared<LevelList>();
    // An empty object rather than {}, so that the table is still one to be searched by key.
    game1QuestionDic = Json::object();
    currenPlayMaxLevel = -1;
    hasStarted = needInitGarden = false;
    ErrorMarker::isShowing = false;
    Empty(LevelNavigation::storyLists);
    Guide::homeMapMoves = true;
}

void ResetModes() {
    Game2DataManager::currentGameState = Game2GameState::Load;
    Game2DataManager::tutorialEnableState = false;
    Game3DataManager::currentGameState = Game3GameState::Load;
    Game5DataManager::currentGameState = Game5GameState::Load;
    // This is a setting of the engine, but it is put back here together with the modes' state.
    Input::SetMultiTouch(true);
}

void ResetStory() {
    Game4Story::Forget();
    // Both hooks get the same function, which answers 0 for any number. They can therefore be
    // called without a check, and a test that needs other answers sets them after the reset.
    Game4Story::favourLevelOf = Game4Story::travelPassesOf = [](int) { return 0; };
}

void ResetCharacters() {
    MissionManager::Forget();
    // Unlike the story's two hooks, these go back to null. A test that needs one has to set it
    // after the reset.
    GetRewardPanel::addFood = nullptr;
    PropertyBtn::playLottery = nullptr;
    RewardReceiveUI::unlockTheme = nullptr;
    TutorMgr::showPackTutor = nullptr;
}

void ResetHomeScene() {
    // The room manager and the appearance data have to exist by now. The objects themselves stay,
    // so pointers to them remain good, and only their contents are replaced.
    Empty(RoomManager::instance->rooms, MyDataSourceMgr::starUnlockItems, MyDataSourceMgr::LevelUnlockItems,
          *AppearanceDataMgr::Instance);
    // Goes through the loader with an empty table, instead of assigning to a list as above.
    MyDataSourceMgr::LoadGardenLevelDataJson("{}");
    GetDecorateWindow::ForgetNews();
    Empty(CoinDataManager::coinDatas, FlowerDataMr::flowerDataList, FlyPathDataMgr::pathDic);
}

void ResetEvents() { NewYearKnot::playerShowPanel = false; }

void ResetHome() {}

}  // namespace

void ResetGlobals() {
    // This list is also the order of the calls. A new reset function has no effect until it is
    // named here.
    for (const auto reset : {ResetEngine, ResetCore, ResetPlatform, ResetStartup, ResetLevel, ResetModes,
                             ResetStory, ResetCharacters, ResetHomeScene, ResetEvents, ResetHome})
        reset();
}
