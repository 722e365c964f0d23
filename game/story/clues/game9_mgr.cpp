/*
 * Runs a clue level from its package to its result. A package that has arrived is opened as a
 * bundle, decoded into content and built into the panel, and only then does the loading screen
 * give way; a failure at any step ends in the network error instead. A restart builds again from
 * the content in memory, while the next level clears the parts, drops the content and goes through
 * loading once more. The level's name is read from the board when loading starts, so the board
 * must be set before.
 */
#include "game/story/clues/game9_mgr.h"

#include "engine/files/files.h"
#include "engine/web/bundle.h"
#include "game/core/board/scene_path.h"
#include "game/level/catalogue/level_entry.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/catalogue/level_table.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/level/play/level_loading.h"
#include "game/level/play/star_gain.h"
#include "game/level/result/result_screen.h"
#include "game/level/result/star_total.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/tga_event.h"
#include "game/startup/boot/enter_loading_panel.h"
#include "game/story/clues/clue_content.h"
#include "game/story/clues/hander_mgr.h"
#include "game/story/clues/level_panel.h"
#include "game/story/clues/mini_game_audio_mgr.h"
#include "game/story/clues/tip_lable_panel.h"
#include "game/story/clues/tip_texture_panel.h"

static constexpr int allStars = 3, bundleVersion = 1;

std::string Game9Mgr::GetLevelBundlePath(const std::string& name) {
    // "frog" gives "frog_and/frog.ab".
    return GetLevelBundleFolder(name) + "/" + name + ".ab";
}

bool Game9Mgr::IsLocal(const std::string& name) {
    return name == "kapi_06" || name == "konglong_1" || name == "palacine_04";
}

void Game9Mgr::OnCreate() {
    Instance = this;
    LevelInPlay::OnCreate();
}

// Only the first level of a scene may come from the app's own copy; later ones are loaded with
// false.
void Game9Mgr::OnStart() { LoadLevel(IsLocal(Board().templateName)); }

void Game9Mgr::OnDestroy() { ADSStateManager::HideBanner(); }

// ---- loading

void Game9Mgr::LoadLevel(bool loadLocal) {
    levelName = Board().templateName;
    // The job may end after the scene has gone, so the callback holds a reference that it can
    // test, not a bare pointer.
    const auto arrived = [self = Ref<Game9Mgr>(this)](DownloadPkgObj& job) {
        if (self) self->DownLoadPkg(job.state);
    };
    LevelLoading::LoadPkgBundle(GetLevelBundleFolder(levelName), enterLoadingPanel, arrived, loadLocal);
}

Task<> Game9Mgr::DownLoadPkg(DownloadState state) {
    // A failed download says nothing about an unpacked package, so none is marked for unpacking.
    if (state != DownloadState::finish) co_return Fail();
    try {
        const auto bundle = co_await Bundle::Load(
            "file://" + Files::Persistent() + "/" + GetLevelBundlePath(levelName), bundleVersion);
        content = co_await ClueContent::Load(levelName, bundle);
        if (content && Build()) co_return Open();
    } catch (const std::bad_alloc&) {
        Log::Error("the clue level " + levelName + " finds no memory");
        co_return Fail();  // its package is sound
    } catch (const std::exception& error) {
        Log::Error("the clue level " + levelName + ": " + error.what());
    }
    // Reached when the content is refused, the panel can't be built or something else throws: the
    // files on disk are doubted and replaced next time.
    LevelLoading::UnpackAnewNextTime(GetLevelBundleFolder(levelName));
    Fail();
}

bool Game9Mgr::Build() {
    Board().ResetLevelStartTime();
    return levelPanel->InitLevel(levelName, content);
}

void Game9Mgr::Open() {
    enterLoadingPanel->node->SetActive(false);
    InterstitialPacing::ShowBannerAD(false);
}

void Game9Mgr::Fail() {
    enterLoadingPanel->node->SetActive(false);
    LevelLoading::ShowNetworkError();
}

void Game9Mgr::ClearLevel() {
    levelPanel->ResetLevelPanel();
    clueList->ResetPanel();
    pictureHint->ResetPanel();
    audio->StopAudio();
    hander->UnInit();
}

void Game9Mgr::ResetPlayLevel() {
    // Until a package has been decoded there is nothing to rebuild, and a restart does nothing.
    if (!content) return;
    ClearLevel();
    Build();
}

// ---- the end

int Game9Mgr::CheckStars() { return StarGain::Best(levelName); }

void Game9Mgr::LevelComplete() {
    TGAEvent::Game9CompleteEvent(Board().curItemData->sequence);
    // Has to be read before the stars are earned: a best of 0 means a first finish, and the line
    // below stores 3.
    const bool isFirstTime = CheckStars() == 0;
    if (isFirstTime) InterstitialPacing::RefreshFinishedLevelCount();
    StarGain::Earn(levelName, allStars);
    ShowResult(isFirstTime);
}

void Game9Mgr::ShowFinishUI() { ShowResult(false); }

void Game9Mgr::ShowResult(bool firstPerfect) {
    if (!FinishUIGo) {
        FinishUIGo = Template("FinishUI/FinishUI").Make(results)->Get<ResultScreen>();
        FinishUIGo->allCountStar = starTotal.Make(FinishUIGo->node->Find("Corners"))->Get<StarTotal>();
    }
    FinishUIGo->Show(
        allStars, [this](FinishMsg message) { ReceiveButtonMsgFromTemplateCompletedPanel(message); },
        firstPerfect);
    // Holds the node itself, so the screen can be removed without asking this manager.
    FinishUIGo->HideComplete = [result = Ref<Node>(FinishUIGo->node)] { result->Destroy(); };
}

// The next level comes into the same scene.
void Game9Mgr::ReceiveButtonMsgFromTemplateCompletedPanel(FinishMsg buttonMsg) {
    // The current sequence is itself the index asked for, so 3 looks up index 3. Without a level
    // there, the player goes home as with the home button.
    const LevelPtr next = LevelTable::At(LevelLists::game9List, Board().curItemData->sequence);
    if (buttonMsg == FinishMsg::BackHome || !next) return LevelNavigation::GoHome();
    ClearLevel();
    // From here until the new package is decoded, a restart finds no content and leaves the
    // cleared scene alone.
    content = nullptr;
    if (FinishUIGo) FinishUIGo->node->Destroy();
    LevelEntry::Enter(next, LevelEntry::Occasion::List);
    ADSStateManager::HideBanner();
    LoadLevel(false);
}
