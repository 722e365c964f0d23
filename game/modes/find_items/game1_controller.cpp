/*
 * Runs a find-items level from download to result. OnStart chooses the rules and asks for the
 * package; GameInit builds the level, and Open or Fail follows. Open sets up bars, reports and
 * tutorial, then ZoomIn hands the picture to the player. Finds live in two lists: finishedChips
 * holds names and is what progress is saved from, activeChips holds the elements still to be
 * found, and stars, the progress bar and the win are worked out from the latter. currentGameState
 * guards the end: leaving Play stops CheckWin and the timer of OnFrame.
 */
#include "game/modes/find_items/game1_controller.h"

#include <algorithm>
#include <map>
#include <sstream>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/tween.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/joined.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/level/play/level_loading.h"
#include "game/level/play/level_report.h"
#include "game/level/play/star_gain.h"
#include "game/level/result/result_screen.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/find_tools.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "game/modes/find_items/game1_tutorial.h"
#include "game/modes/find_items/item_bar.h"
#include "game/modes/find_items/load_level_json.h"
#include "game/modes/find_items/prop_area.h"
#include "game/modes/find_items/variants/find_variant.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/startup/boot/enter_loading_panel.h"

using Game1DataManager::currentGameState;
using GameDataManager::GameMode;

static constexpr const char* builtInLevel = "g1-00-001";

static bool IsTimed() { return GameDataManager::currentGameMode == GameMode::CountDown; }
// A mission's level earns no stars and keeps no progress.
static bool IsSpecial() {
    return Board().gameType != GameType::Normal && Board().gameType != GameType::QuesTion;
}

// ---- start

void Game1Controller::OnCreate() {
    if (!FirstWins(instance, this)) return;
    LevelInPlay::OnCreate();
    // Special levels run against the clock, which IsTimed reads back for the stars, the bar and
    // the result.
    GameDataManager::currentGameMode = Board().isSpecialLevel ? GameMode::CountDown : GameMode::Normal;
}

void Game1Controller::ChooseVariant() {
    const int type = Board().curItemData->type;
    findOneType = Board().ActivityMode && (type == FindLevelType::pose || type == FindLevelType::silhouette);
    // The first match in the order of the node tree is kept, so rules that always apply have to
    // stand last.
    for (const Ref<FindVariant>& rules : node->GetAllInChildren<FindVariant>())
        if (!variant && rules->IsMeant()) variant = rules;
}

void Game1Controller::OnStart() {
    // The load's callback leads to BuildLevel, which uses the variant, so it is chosen before the
    // load is asked for.
    ChooseVariant();
    settingBtn->SetActive(!IsSpecial());
    backBtn->SetActive(IsSpecial());
    scanBtn->Play("saomiao_stop");
    Board().validOperationCompleted = false;
    Board().dynamicPropWaitTimerEnable = true;
    Board().dynamicPropWorth = 1;
    scrollView->SetScrollable(false);
    const std::string& level = Board().templateName;
    LevelLoading::LoadPkgBundle(
        level, enterLoadingPanel,
        [self = Ref<Game1Controller>(this)](DownloadPkgObj& job) {
            // Empty when the scene was left during the download; nothing is built then.
            if (self) self->GameInit(job.state);
        },
        level == builtInLevel);
    ADSStateManager::LoadInterstitial();
}

void Game1Controller::OnDestroy() {
    // A second controller that lost in OnCreate must not take the banner and bundle from the one
    // in play.
    if (instance != this) return;
    ADSStateManager::HideBanner();
    Board().currentTemplateBundle = nullptr;
}

// ---- building

Task<> Game1Controller::GameInit(DownloadState state) {
    levelName = Board().templateName;
    // Without a finished download there is nothing to unpack again; below, the files came but
    // couldn't be used, so they are marked for a fresh unpacking.
    if (state != DownloadState::finish) co_return Fail();
    bool isComplete = false;
    // A throw counts as a failed build, so the loading panel is still taken away by Fail.
    try {
        isComplete = co_await BuildLevel();
    } catch (const std::exception& error) {
        Log::Error("level " + levelName + ": " + error.what());
    }
    if (isComplete) co_return Open();
    Fail();
    LevelLoading::UnpackAnewNextTime(levelName);
}

void Game1Controller::Open() {
    // Has to be set before CheckStars is asked below, which answers 0 for a level that isn't
    // built.
    isBuilt = true;
    currentGameState = Game1GameState::Play;
    startTime = static_cast<float>(Clock::UnscaledSeconds());
    Board().ResetSeekPropNumCounterPerTemplate();
    Board().ResetLevelStartTime();
    enterLoadingPanel->node->SetActive(false);
    FinishUIInit();
    CommonTopBarInit();
    propArea->BottomAreaInit();
    tutorFinished = !Game1Tutorial::IsTutorialEnabled();
    if (tutorFinished) ShowBanner();
    LevelReport::Start(CheckStars());
    variant->OnBuilt();
    StartRoutine(ZoomIn());
}

// Without a banner the picture keeps the room.
void Game1Controller::AdjustUILayoutForBanner() {
    if (!Board().bannerEnable || !Board().allAdsEnableState) return;
    variant->MakeRoomBelow(Board().bannerHeight);
    if (const auto guide = Game1Tutorial::instance)
        for (const Ref<Node>& tip : {guide->zoomTipRT, guide->moveTipRT})
            tip->SetAnchoredPosition(tip->AnchoredPosition() + Vec2{0, 100});
}

// Nothing is counted for a level that isn't there.
void Game1Controller::Fail() {
    pivot->node->SetActive(false);
    enterLoadingPanel->node->SetActive(false);
    LevelLoading::ShowNetworkError();
}

Task<bool> Game1Controller::BuildLevel() {
    // The layout is loaded first because the map's size, the variant and the picture all read it;
    // FillBar needs the elements, so it follows the build.
    const int data = co_await LoadLevelJson::LoadLevel(levelName);
    // More than one layer means the ground and at least one thing, which also keeps ShowProgress
    // from dividing by zero.
    const bool isPlayable =
        data == 0 && LoadLevelJson::Find(LoadLevelJson::ground) && LoadLevelJson::levelData.size() > 1;
    if (!isPlayable || !variant->Prepare()) co_return false;
    AdjustUILayoutForBanner();
    finger->SetUp(pivot->MapSize());
    LoadProgress();
    const bool complete = co_await pivot->Build(levelName, variant);
    if (complete) FillBar();
    co_return complete;
}

void Game1Controller::LoadProgress() {
    if (Game1Tutorial::IsTutorialEnabled()) {
        if (Board().newUser && !Preferences::Has("firstStartEdtior"))
            Preferences::SetInt("firstStartEdtior", 1);
        Game1DataManager::ClearProgress(levelName);  // the guide needs something to find
    }
    if (!IsSpecial()) finishedChips = Game1DataManager::getProgress(levelName);
}

void Game1Controller::SaveProgress() {
    if (!IsSpecial()) Game1DataManager::SaveProgress(levelName, finishedChips);
}

// What things are called: a line each, the layer's name first.
static std::map<std::string, std::string> ReadNames(const std::string& levelName) {
    std::map<std::string, std::string> names;
    std::istringstream lines(Files::Read(Files::Persistent() + "/" + levelName + "/names.txt").value_or(""));
    // Only the first gap divides: "cup_1 red cup" gives cup_1 the name "red cup". A line without a
    // gap is passed over.
    for (std::string line; std::getline(lines, line);)
        if (const size_t gap = line.find(' '); gap != line.npos)
            names[line.substr(0, gap)] = line.substr(gap + 1);
    return names;
}

void Game1Controller::FillBar() {
    auto names = ReadNames(levelName);
    for (const auto& [name, rect] : LoadLevelJson::levelData) {
        // Layers the variant hid have no element and get no chip; the ground has one but is
        // nothing to find.
        const Ref<Node> element = pivot->FindChip(name);
        if (name == LoadLevelJson::ground || !element || !variant->IsTarget(name)) continue;
        const bool isFound = std::ranges::count(finishedChips, name) > 0;
        if (isFound)
            variant->ShowFound(element, true);
        else
            activeChips.push_back(element);
        scrollView->AddGoToBottomBar(element->Get<Image>()->GetSprite(), isFound, name, names[name]);
    }
}

void Game1Controller::FinishUIInit() { ResultScreen::Make(results, topBar->allCountStar); }

void Game1Controller::CommonTopBarInit() {
    topBar->clickNextSuccessCallBack = [this](int) { ShowTemplateCompletedPanel(CheckStars()); };
    topBar->clickPropertySuccessCallBack = [this] { OnClickFindTool(); };
    topBar->PropRewardLocationMD();
    NoteFinds();
    ShowProgress(false);
}

Routine Game1Controller::ZoomIn() {
    const Ref<Node> picture = pivot->node;
    // Starts at maxScale and draws back to coverScale. The finger's zoom is set again afterwards,
    // since the motion changes only the node's scale.
    finger->SetZoom(finger->maxScale);
    picture->SetAnchoredPosition(finger->Window().Centre());
    co_await ScaleTo(picture, finger->coverScale, 0.5f).SetEase(Ease::OutCubic).Finished();
    finger->SetZoom(finger->coverScale);
    finger->Start();
    scrollView->SetScrollable(true);
    // OnFrame does nothing until this is set, so time spent loading and zooming isn't counted.
    levelInitfinish = true;
    StartRoutine(ShowNextChip());
    if (Game1Tutorial::instance) Game1Tutorial::instance->StartTutorial();
    variant->OnZoomedIn();
}

void Game1Controller::ShowBanner() {
    tutorFinished = true;
    InterstitialPacing::ShowBannerAD(false);
}

// ---- while it is played

// A bubble with hints drops in when nothing was found for a while; it decides itself when the next may come.
void Game1Controller::OnFrame() {
    if (!levelInitfinish || currentGameState != Game1GameState::Play) return;
    if (!Board().dynamicPropWaitTimerEnable || !Board().allAdsEnableState) return;
    dynamicPropWaitTimer += Clock::FrameTime();
    if (dynamicPropWaitTimer < static_cast<float>(Board().dynamicPropWaitTime)) return;
    // Lowered here so that one wait brings one offer; counting resumes when it is raised again.
    Board().dynamicPropWaitTimerEnable = false;
    OfferDynamicProp();
}

void Game1Controller::OfferDynamicProp() {
    dynamicPropWaitTimer = 0;
    if (Board().allAdsEnableState) dynamicProp.Make(DynamicPropParentTF);
}

void Game1Controller::SetUIEnabled(bool enabled) { maskImage->SetActive(!enabled); }
void Game1Controller::OnClickFindTool() { tools->OnClickFindTool(); }
bool Game1Controller::ScanItemClick() { return tools->ScanItemClick(); }
void Game1Controller::addTime() { variant->addTime(); }
bool Game1Controller::HideDark() { return variant->HideDark(); }
bool Game1Controller::IsUsingProp() const {
    return currentGameState == Game1GameState::Play && !ResultScreen::IsUp() &&
           (isAnimating || tools->IsAtWork() || variant->IsLit());
}
void Game1Controller::showSpecialSetting() { variant->showSpecialSetting(); }

void Game1Controller::ShowHintBubble() {
    // While the tutorial runs the press is its tap, and no bubble is shown.
    if (Game1Tutorial::IsRunning())
        Game1Tutorial::instance->isTapped = true;
    else
        scrollView->ShowHintBubble();
}

// ---- stars

int Game1Controller::StarsNow() const {
    // The ground is no thing: 11 layers with 4 chips still active make 6 finds of 10.
    const int all = static_cast<int>(LoadLevelJson::levelData.size()) - 1;
    return IsTimed() ? 0 : StarGain::ForFinds(all - static_cast<int>(activeChips.size()), all);
}

// More than a question: each call that gets past the check also hands the stars to StarGain::Earn,
// so it has an effect even where only the number is wanted.
int Game1Controller::CheckStars() {
    if (IsSpecial() || !isBuilt) return 0;
    const int stars = StarsNow();
    StarGain::Earn(levelName, stars);
    return stars;
}

void Game1Controller::NoteFinds() {
    // One flag a thing in the layout's order: first and third found of three gives 1,0,1.
    std::vector<std::string> flags;
    for (const auto& [name, rect] : LoadLevelJson::levelData)
        if (name != LoadLevelJson::ground)
            flags.push_back(std::ranges::count(finishedChips, name) ? "1" : "0");
    findedItems = Joined::Join(flags, ',');
}

void Game1Controller::ShowProgress(bool successTip) {
    if (IsTimed()) return;
    const float all = static_cast<float>(LoadLevelJson::levelData.size() - 1);
    topBar->SetProgress((all - static_cast<float>(activeChips.size())) / all);
    topBar->SetStars(CheckStars(), successTip);
}

// ---- the end

void Game1Controller::CheckWin() {
    // The last find has to have landed: while flying is above 0 the win waits for a later call.
    // Changing the state at once makes further calls return here.
    if (currentGameState != Game1GameState::Play || !activeChips.empty() || flying > 0) return;
    Log::Write("==========Win!!");
    currentGameState = Game1GameState::Win;
    SetUIEnabled(true);
    if (IsTimed()) return;
    ScenePath::isPanelShowing = true;
    if (IsSpecial())
        variant->specialFinish(true);
    else
        ShowTemplateCompletedPanel(3);
}

// A find that is still in the air wins nothing after this.
void Game1Controller::Lose() {
    currentGameState = Game1GameState::Defeat;
    variant->specialFinish(false);
}

void Game1Controller::ShowTemplateCompletedPanel(int starNum) {
    const FinisDelegate answer = [this](FinishMsg message) {
        ReceiveButtonMsgFromTemplateCompletedPanel(message);
    };
    ResultScreen::InUse->ShowRemembered(starNum, answer, Game1DataManager::PerfectKey(levelName));
}

void Game1Controller::ReceiveButtonMsgFromTemplateCompletedPanel(FinishMsg buttonMsg) {
    if (buttonMsg == FinishMsg::Next) {
        if (Board().ActivityMode && !Board().isGuoQingLevel) {
            // An activity without a next level goes home and returns; it must not fall through to
            // the catalogue below.
            if (!LevelNavigation::ActivityLevelNext()) Scenes::Load(SceneName::home);
            return;
        }
        // National day wins when both flags are set; with neither, the ordinary list is taken.
        const int list = Board().isGuoQingLevel ? ListNumber::nationalDay
                         : Board().newWuYiMode  ? ListNumber::festival
                                                : ListNumber::findItems;
        if (LevelNavigation::Next(list)) return Scenes::Load(SceneName::findItems);
    }
    // Reached by any answer other than Next, and by Next when the list has no further level.
    LevelNavigation::GoHome();
}

void Game1Controller::RestartLevel() {
    // Ordinary levels would otherwise open with the old finds already marked.
    if (!IsTimed()) Game1DataManager::ClearProgress(levelName);
    Scenes::Load(SceneName::findItems);
}

// ---- what is kept of levels

void Game1Controller::UpdateRewardMinTime(int currentTime) {
    // Only a shorter time replaces the kept one; an equal one writes nothing.
    if (currentTime < Game1DataManager::GetRewardMinTime(levelName))
        Game1DataManager::SetRewardMinTime(levelName, currentTime);
}

void Game1Controller::DeleteAllGame1Data() {
    // Levels unpacked beside this folder, where ReadNames looks, stay.
    Files::DeleteLater(Files::Persistent() + "/Game1");
    Log::Write("==========找茬：删除所有存储文件");
}
