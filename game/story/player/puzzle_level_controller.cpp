// How a story level opens, and what it does while the player looks.
#include "game/story/player/puzzle_level_controller.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/files/preferences.h"
#include "engine/input/input.h"
#include "engine/web/bundle.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/md5.h"
#include "game/level/play/bottom_chip.h"
#include "game/level/play/level_loading.h"
#include "game/level/result/result_screen.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/tga_event.h"
#include "game/startup/boot/enter_loading_panel.h"
#include "game/story/elements/interact_item.h"
#include "game/story/elements/script_text.h"
#include "game/story/player/bottom_scroll_view.h"
#include "game/story/player/bottom_tip_controller.h"
#include "game/story/player/game4_finger_controller.h"
#include "game/story/player/idle_tips.h"
#include "game/story/player/story_assets.h"
#include "game/story/player/story_keys.h"
#include "game/story/player/story_picture.h"
#include "game/story/player/story_tutorial.h"

using Game4DataManager::currentTemplateName;

// Joined to a level's name it gives the tutorial twin, "a" becoming "at". The same letter goes
// into the hint keys through tutor, so bundle and texts change together.
static constexpr const char* twinSuffix = "t";
static constexpr Colour timedBackground{1, 219 / 255.f, 238 / 255.f, 1};

// ---- loading

void PuzzleLevelController::OnCreate() {
    // A second controller in the scene stops here and touches neither the input nor the game mode.
    if (!FirstWins(Instance, this)) return;
    LevelInPlay::OnCreate();
    Input::SetMultiTouch(true);
    GameDataManager::currentGameMode = GameDataManager::GameMode::Normal;  // a story's clock is its own
}

// Two things run side by side from here: the decoding of the bundle, kept in decoding, and the
// loading bar, whose end starts GameInit. GameInit awaits decoding, so the slower of the two
// decides when the level opens. Both callbacks hold a Ref and test it first, because the
// controller may be gone by the time they are called.
void PuzzleLevelController::OnStart() {
    ScenePath& board = Board();
    // After a restart the board still names the twin that was loaded.
    const bool wasTwin = board.templateName == board.curItemData->name + twinSuffix;
    // Progress, stars and the edition are kept under the plain name. If the item is called "a" and
    // the board says "at", this gives "a"; otherwise the suffix could be added a second time below
    // and ask for "att".
    currentTemplateName = wasTwin ? board.curItemData->name : board.templateName;
    if (StoryTutorial::IsTwinDue()) tutor = twinSuffix;
    gameType = board.game4GameType;
    const auto arrived = [self = Ref<PuzzleLevelController>(this)](std::shared_ptr<Bundle> bundle) {
        if (self) self->decoding = self->Decode(std::move(bundle));
    };
    const auto barIsFull = [self = Ref<PuzzleLevelController>(this)] {
        if (self) self->GameInit();
    };
    LevelLoading::LoadTemplateBundle(currentTemplateName + tutor, enterLoadingPanel, barIsFull, arrived);
    bottomTipsController->Init();
    LevelLoading::LoadNextAhead();
    board.ResetSeekPropNumCounterPerTemplate();
    board.ResetLevelStartTime();
    TGAEvent::TrackUserOnceProperty("first_start_story_time", Dates::ToText(Clock::Now()));
    ADSStateManager::LoadInterstitial();
}

void PuzzleLevelController::OnDestroy() {
    // A controller that lost to an earlier one must not take the bundle from the level in play.
    if (Instance == this) Board().currentTemplateBundle = nullptr;
}

// Want of memory says nothing against the bundle.
void PuzzleLevelController::GiveUp(const std::exception& error) {
    lacksMemory = dynamic_cast<const std::bad_alloc*>(&error);
    Log::Error(Format("story level {}: {}", Board().templateName, error.what()));
}

// Leaves its results in script, edition and pictures. Pictures is assigned last, so after a
// failure at any step it is still empty, and that is how GameInit learns of it.
Task<> PuzzleLevelController::Decode(std::shared_ptr<Bundle> bundle) {
    try {
        const std::string text = bundle->Text("PuzzleTemplate.json");
        script = std::make_shared<PuzzleTemplate>(PuzzleTemplate::Parse(text));
        // Taken from the raw text, so any change to it makes a new edition, even one that alters
        // no element's name.
        edition = Md5(text);
        pictures = co_await StoryAssets::Load(bundle, script);
    } catch (const std::exception& error) {
        GiveUp(error);
    }
}

Task<> PuzzleLevelController::GameInit() {
    Board().validOperationCompleted = false;
    bottomTipsController->Serve(*ResultScreen::Make(results, topBar->allCountStar));
    ReportStart();
    enterLoadingPanel->node->SetActive(true);  // until the pictures are decoded
    enterLoadingPanel->RefreshProgress(1);
    // The bar may fill before the pictures are ready. Script and pictures must not be read before
    // this point.
    co_await decoding;
    // Pictures is tested first because Build dereferences script and moves pictures away. A failed
    // decode and a failed build end in the same message.
    if (!pictures || !Build()) {
        if (!lacksMemory) Bundle::ForgetAll(Board().templateName);
        LevelLoading::ShowNetworkError();
    }
    enterLoadingPanel->node->SetActive(false);
}

bool PuzzleLevelController::Build() {
    try {
        BuildPicture(*script, std::move(pictures));
        Open(*script);
        return true;
    } catch (const std::exception& error) {
        GiveUp(error);
        return false;
    }
}

void PuzzleLevelController::ReportStart() const {
    TGAEvent::ModelEvent event;
    event.templateType = Board().curItemData->isLocalTemp;
    event.templateId = Board().templateName;
    // Looked up by the plain name, while the id above is whatever the board holds, which may be
    // the twin's name.
    event.templateStarNum = Game4DataManager::GetTemplateMaxStarNum(currentTemplateName);
    event.templateLevelIndex = Board().curItemData->sequence;
    TGAEvent::TrackModelEvent("g4_start_editor", event);
    TGAEvent::TrackUserCumulativeProperty("g4_enter_times", 1);
}

// ---- building

// An update may give a puzzle's elements other names: what is remembered of them would fit no more, and the
// puzzle begins anew.
void PuzzleLevelController::ReadProgress() {
    const std::string key = StoryKey::edition + currentTemplateName, known = Preferences::GetString(key);
    // No known edition, as on a first visit, doesn't count as outdated. The other kinds keep their
    // progress through an update, and BuildPicture weeds out the names that no longer fit.
    const bool isOutdated = gameType == puzzle && !known.empty() && known != edition;
    Preferences::SetString(key, edition);
    std::string progress = Game4DataManager::GetGame4Progress(currentTemplateName);
    if (progress.empty() || isOutdated)
        Game4DataManager::setGame4Progress(currentTemplateName,
                                           progress = Game4DataManager::nothingCollected);
    // Skips the marker for an empty list and any name that comes twice: "a,b,a" gives a and b.
    for (const std::string& name : Joined::Entries(progress, ','))
        if (name != Game4DataManager::nothingCollected && !IsCollected(name)) collectedObjs.push_back(name);
}

void PuzzleLevelController::BuildPicture(PuzzleTemplate& level, std::shared_ptr<const StoryAssets> assets) {
    ReadProgress();
    // Asked before the clean-up below: a player whose saved finds have all left the script still
    // resumes instead of beginning.
    const bool resumes = !collectedObjs.empty();
    // A newer edition of the level may have other finds.
    std::erase_if(collectedObjs, [&](const std::string& name) {
        return !level.FileItemInfoDic.contains(name) || !level.FileItemInfoDic[name].collect;
    });
    // These marks have to be in the script before picture->Build gets it. A puzzle no longer shows
    // a collected element. The other kinds leave it visible but closed to taps, unless another
    // element hides it: then it isn't shown either and joins goneBefore, which OnTap hands to
    // FirstUnder.
    for (const std::string& name : collectedObjs) {
        fileItemInfo& info = level.FileItemInfoDic[name];
        (gameType == puzzle ? info.show : info.raycastEnable) = false;
        BottomTempcollectedObjs.insert(name);
        if (gameType == puzzle || !level.IsHiddenByAnElement(name)) continue;
        info.show = false;
        goneBefore.insert(name);
    }
    picture->Build(level, std::move(assets));
    for (const Ref<InteractItem>& element : picture->Elements())
        if (element->needCollect) allFinalElementList.push_back(element);
    // The total comes from the elements that were built, the starting count from the saved names:
    // ten finds with three saved open at 3 of 10.
    allNeedPickCount = static_cast<int>(allFinalElementList.size());
    currentPickCount = static_cast<int>(collectedObjs.size());
    leftItem.assign(allFinalElementList.size(), "0");
    resumes ? picture->Resume() : picture->Begin();
}

void PuzzleLevelController::Open(const PuzzleTemplate& level) {
    // Until now OnTap did no more than hide bubbles. It is set after BuildPicture, so a tap can't
    // reach a picture that isn't there.
    isOpen = true;
    bottomTipsController->hint = HintTexts(level.hintsCount);
    // The comparison relies on puzzle being the lowest game type; a kind placed before it would
    // get no opening zoom.
    if (level.hasBackground && gameType > puzzle) fingerController->SetUpFingerInit(level.basePixelSize.x);
    bottomScrollView->AddChipHolders(allFinalElementList, 0);
    ShowFinds();
    CheckStars();  // the app may have been closed while the find that earned a star was still flying
    topBar->SetStars(StarsNow(), false);
    topBar->clickNextSuccessCallBack = [this](int) { EndEarly(); };
    SetUpCountDown();
    startTime = static_cast<float>(Clock::UnscaledSeconds());
    if (gameType == timed) BG->SetColour(timedBackground);
    if (gameType == puzzle) idleTips->setTipsInGame(level.tipsCount, level.tipFinds);
    tutorial->startTutor();
}

std::vector<std::string> PuzzleLevelController::HintTexts(int count) const {
    const ScenePath& board = Board();
    // Stage 2, mission 5 and three hints give the keys ID_StoryMode_C2_Mission5_Item1 to Item3;
    // the twin has its "t" right after the mission's number. The event cases below replace the
    // whole key, that letter included, and the New Year one wins if both apply.
    std::string key = Format("ID_StoryMode_C{}_Mission{}{}_Item", board.curItemData->stage,
                             board.curItemData->sequence, tutor);
    if (board.newNewYearMode)
        key = "ID_SpringFestival_mission7_item";
    else if (board.ActivityMode && board.curActivityLevelData)
        key = board.curActivityLevelData->leveldec + "_";
    std::vector<std::string> texts;
    for (int i = 1; i <= count; i++)
        texts.push_back(GPLocalizeMgr::GetLocalizedValue(key + std::to_string(i)));
    return texts;
}

// ---- the clock

void PuzzleLevelController::SetUpCountDown() {
    allHintIndex.clear();
    reBorn = countDown = gameType == timed;
    // Other kinds get 0 here and never start the clock. IsTimeUp must therefore go on asking for
    // the timed kind, since 0 spent of 0 would count as time up.
    countDownMaxTimer =
        countDown ? static_cast<float>(Preferences::GetInt(PrefsKey::StoryCountDownTime1, 1)) : 0;
    if (!countDown) return;
    topBar->showCountDown(countDownMaxTimer);
    topBar->ShowTimerLbl();
}

void PuzzleLevelController::OnFrame() {
    ShowOneBubble();
    // An open advert stops the clock, but the bubbles above are still looked after.
    if (!countDown || ADSStateManager::IsAdvertOpen()) return;
    timeSpan += Clock::FrameTime();
    // With a limit of 3, the third full second makes curCostTimer 3 and the bar shows 0; the next
    // frame comes in here. Clearing countDown first makes this happen once. The cover goes up if
    // finds are still flying, before CheckWin decides.
    if (curCostTimer >= countDownMaxTimer) {
        countDown = false;
        CoverWhileNeeded();
        CheckWin();
    } else if (timeSpan >= 1) {
        timeSpan = 0;
        curCostTimer++;
        topBar->showCountDown(getLeftTime());
    }
}

std::string PuzzleLevelController::getGameModeName() const {
    return gameType == puzzle ? "jiemi" : gameType == timed ? "time" : "normal";
}

// ---- hints

static bool LieOverEachOther(const Ref<Node>& one, const Ref<Node>& other) {
    return one && one->IsActive() && other->IsActive() && one->WorldRect().Overlaps(other->WorldRect());
}

// Where two would hang over each other, the player's hint stays, or else the newer one.
void PuzzleLevelController::ShowOneBubble() {
    // Read once, so both checks below judge the same speech.
    const Ref<Node> speech = picture->Speech();
    if (LieOverEachOther(speech, bottomTipsController->node) && !tutorial->IsRunning()) picture->Hush();
    const bool isTipUp = topBarTip->IsActive();
    if (!isTipUp) {
        // While the tip is down, the latest speech is remembered. Once the tip is up, a speech
        // equal to the remembered one was there first and gives way; a different one came later,
        // and the tip goes instead. The exchange forgets the remembered speech, so it counts as
        // older only once.
        speechBeforeTip = speech;
    } else if (LieOverEachOther(speech, topBarTip)) {
        const bool isOlder = speech == std::exchange(speechBeforeTip, nullptr);
        isOlder ? picture->Hush() : topBarTip->SetActive(false);
    }
    // The picture is told only when the tip comes or goes; the empty rectangle stands for no tip.
    if (std::exchange(wasTipUp, isTipUp) != isTipUp)
        picture->HideWishesUnder(isTipUp ? topBarTip->WorldRect() : Rect{});
}

void PuzzleLevelController::HintBtnClick(Ref<Node> chip, int index) {
    // Collected as text, counted from 1: pressing the first chip and then the fifth gives "1,5".
    // hintIndex keeps counting from 0.
    allHintIndex += Format("{}{}", allHintIndex.empty() ? "" : ",", index + 1);
    hintIndex = index;
    currenPressHintBtn = chip;
    bottomTipsController->canShowTips() ? ShowHintBubble() : HideHintBubble();
}

void PuzzleLevelController::ShowHintBubble() {
    showTutor();
    bottomTipsController->showTips();
    bottomTipsController->ShowBubble();
}

void PuzzleLevelController::HideHintBubble() { bottomTipsController->node->SetActive(false); }

// A chip bears the name of its find, which is how the bar and the picture meet. A find still in
// flight counts as taken, so a hint can't set it off again.
bool PuzzleLevelController::CanPerformHint(const Node& chip) const {
    return !IsTaken(chip.name) && picture->Find(chip.name)->canInteract;
}

void PuzzleLevelController::HintCallBackSuccess(const Node& chip) { picture->Find(chip.name)->setState(); }

void PuzzleLevelController::HideBubbleRoutine() {
    // While the tutorial runs, what it shows must outlast a tap, so nothing is hidden. OnTap calls
    // this first for every kind of level.
    if (tutorial->IsRunning()) return;
    picture->HideDetail();
    if (currenPressHintBtn) currenPressHintBtn->Get<BottomChip>()->SetChooseActive(false);
    HideHintBubble();
    idleTips->HideTipsBubble();
}

void PuzzleLevelController::showTutor() { tutorial->showTutor(); }
