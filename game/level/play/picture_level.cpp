/*
 * Carries a picture level from request to play and cleans up after it; a derived mode supplies the
 * building and the star count. ReportStart notes the level's name, RequestLevel fetches its
 * package, and GameInit then builds and opens the level or shows the network notice. From then on
 * currentTemplateStarNum holds the stars last shown, against which new ones are compared.
 */
#include "game/level/play/picture_level.h"

#include "engine/core/clock.h"
#include "engine/draw/graphic.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/level/play/level_loading.h"
#include "game/level/play/level_report.h"
#include "game/level/play/picture_level_ui.h"
#include "game/level/play/star_gain.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/startup/boot/enter_loading_panel.h"
#include "game/startup/pictures/async_task_loader.h"

void PictureLevel::OnCreate() {
    LevelInPlay::OnCreate();
    ui = node->Get<PictureLevelUI>();
    GameDataManager::currentGameMode = GameDataManager::GameMode::Normal;
    if (Screen::IsWide()) Screen::SetReference(Screen::Reference(), 1);  // the pictures need the height
}

void PictureLevel::OnDestroy() {
    // When another level has already become the running one, the banner and the Board's bundle may
    // be in its use, so nothing is touched.
    if (LevelInPlay::Instance && LevelInPlay::Instance != this) return;
    ADSStateManager::HideBanner();
    Board().currentTemplateBundle = nullptr;
    if (!AsyncTaskLoader::inst) return;
    for (const std::string& picture : pictures) AsyncTaskLoader::inst->DictDelete(picture);
}

// ---- how it comes

void PictureLevel::ReportStart() {
    // Must run before RequestLevel and LoadPicture, which go by this name, and before CheckStars
    // below.
    levelName = Board().templateName;
    if (Board().storyMode) {
        Game4DataManager::currentTemplateName = levelName;
        Game4DataManager::setGame4Progress(levelName, Game4DataManager::nothingCollected);
    }
    LevelReport::Start(CheckStars());
}

void PictureLevel::RequestLevel(const char* builtInLevel) {
    Board().validOperationCompleted = false;
    startTime = static_cast<float>(Clock::UnscaledSeconds());
    Board().ResetSeekPropNumCounterPerTemplate();
    Board().ResetLevelStartTime();
    // The package can arrive after the scene was left, so the job holds a Ref and does nothing
    // once the level is gone.
    const auto build = [self = Ref<PictureLevel>(this)](DownloadPkgObj& job) {
        if (self) self->GameInit(job.state);
    };
    LevelLoading::LoadPkgBundle(levelName, enterLoadingPanel, build, levelName == builtInLevel);
    LevelLoading::LoadNextAhead();
    ADSStateManager::LoadInterstitial();
}

Task<> PictureLevel::GameInit(DownloadState state) {
    bool isBuilt = false;
    if (state == DownloadState::finish) {
        isBuilt = co_await TryToBuild();
        // Only a package that arrived but could not be built is marked as damaged. A failed
        // download leaves what is on the device alone.
        if (!isBuilt) LevelLoading::UnpackAnewNextTime(levelName);
    }
    enterLoadingPanel->node->SetActive(false);
    if (isBuilt)
        Open();
    else
        LevelLoading::ShowNetworkError();
}

// Whatever goes wrong, the loading panel must not stay for good.
Task<bool> PictureLevel::TryToBuild() {
    // The co_await stands inside the try, so what BuildLevel throws after a pause is caught here
    // too and ends as false.
    try {
        ui->FinishUIInit();
        co_return co_await BuildLevel();
    } catch (const std::exception& error) {
        Log::Fault("level " + levelName + ": " + error.what());
    }
    co_return false;
}

Task<bool> PictureLevel::LoadPicture(const std::string& file, Ref<Graphic> image) {
    // Noted before loading starts, so that OnDestroy also drops pictures that never finished.
    pictures.push_back(levelName + "/" + file);
    return AsyncTaskLoader::inst->pictureLoader(pictures.back(), image, nullptr, levelName);
}

void PictureLevel::CommonTopBarInit() {
    CommonTopBar& topBar = *ui->topBar;
    currentTemplateStarNum = StarsNow();
    StarGain::Earn(levelName, currentTemplateStarNum);
    topBar.SetStars(currentTemplateStarNum, false);
    topBar.clickNextSuccessCallBack = [this](int stars) { ui->ShowTemplateCompletedPanel(stars); };
    topBar.clickPropertySuccessCallBack = [this] { OnClickFindTool(); };
    SetTemplateProgressBarPosition();
    topBar.PropRewardLocationMD();
}

// ---- stars

int PictureLevel::CheckStars() { return StarGain::Best(levelName); }

// Can be called after every move: while the number of stars is unchanged, it neither earns nor
// redraws anything.
void PictureLevel::RefreshTemplateStarNum() {
    if (StarsNow() == currentTemplateStarNum) return;
    currentTemplateStarNum = StarsNow();
    StarGain::Earn(levelName, currentTemplateStarNum);
    ui->topBar->SetStars(currentTemplateStarNum, true);
}
