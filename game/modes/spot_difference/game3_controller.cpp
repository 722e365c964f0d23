/*
 * Builds a level from its layer file, restores earlier finds and keeps the score. BuildLevel sizes
 * the frames, reads the layers and loads the upper picture with its patches, of which the lower
 * one is then a copy. Open brings back the saved finds and starts the opening animation, after
 * which gestures and play begin. Each new find comes in through FindOneDifferentiaSuccessfully,
 * which marks both pictures, saves the names and refreshes bar and stars. Places are addressed by
 * index while playing but saved by name.
 */
#include "game/modes/spot_difference/game3_controller.h"

#include <algorithm>

#include "engine/core/random.h"
#include "engine/draw/image.h"
#include "engine/files/preferences.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/joined.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/level/play/level_loading.h"
#include "game/level/play/page_around.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/modes/spot_difference/game3_compare_image.h"
#include "game/modes/spot_difference/game3_data_manager.h"
#include "game/modes/spot_difference/game3_differentia.h"
#include "game/modes/spot_difference/game3_finger_gesture_controller.h"
#include "game/modes/spot_difference/game3_ui_controller.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/startup/pictures/async_task_loader.h"

using namespace Game3DataManager;

static constexpr const char* builtInLevel = "g3-00-006";
static constexpr size_t mostDifferences = 100;  // of a level from the server

// How many of so many differences earn a star.
static int FirstStarAt(int all) { return (all + 1) / 2; }
// Three short of all, but not below the first star: of 10 differences the stars come at 5, 7 and
// 10, while of 4 the first two both come at 2.
static int SecondStarAt(int all) { return std::max(all - 3, FirstStarAt(all)); }

void Game3Controller::OnCreate() {
    if (FirstWins(Instance, this)) PictureLevel::OnCreate();
}

void Game3Controller::OnStart() {
    ReportStart();
    currentTemplateName = levelName;
    ADSStateManager::BannerShewCallBack.Add(this, &Game3Controller::AdjustUILayoutForBanner);
    if (!Board().storyMode) InterstitialPacing::ShowBannerAD(false);
    RequestLevel(builtInLevel);
}

// The scene leaves room for a banner anyway.
void Game3Controller::AdjustUILayoutForBanner() {
    Log::Write("==========Game3：为Banner的出现调整UI布局");
    // The listener takes itself out, so it runs for the first banner only.
    ADSStateManager::BannerShewCallBack.Remove(this, &Game3Controller::AdjustUILayoutForBanner);
}

void Game3Controller::SetTemplateProgressBarPosition() {
    Game3UIController::Instance->SetTemplateProgressBarPosition();
}

// ---- building

Task<bool> Game3Controller::BuildLevel() {
    // The frames come first, because the picture takes its size from the window and the patches
    // are scaled from the picture.
    CalculateUpperLowerAreaSizeAndPosition();
    const int data = co_await LoadTemplatePsdJson();
    if (data != 0) co_return false;
    co_return co_await CreatCompareImage();
}

void Game3Controller::CalculateUpperLowerAreaSizeAndPosition() {
    constexpr float shape = 0.64f, ofWidth = 0.98f, ofHeight = 0.963f;
    constexpr float gap = 0.35f;  // world units
    constexpr float belowBar = 30;
    const Vec2 room = upperHalfAreaRT->Size();
    // Both sides of the room limit the width. In 1000 by 600 the width allows 980 and the height
    // 600 * 0.963 / 0.64, about 903, so the frames become about 903 by 578.
    const float width = std::min(room.x * ofWidth, room.y * ofHeight / shape);
    for (const Ref<Node>& frame : {upperAreaRT, lowerAreaRT}) frame->SetSize({width, width * shape});
    const float place = upperAreaRT->AnchoredPosition().y;
    // The frame keeps its y unless the room allows a larger one: 900 of room less a height of 500
    // and the 30 gives 370.
    upperAreaRT->SetAnchoredPosition({0, std::max(place, room.y - width * shape - belowBar)});
    // Measured from the upper frame, so it must follow the placing of that one.
    lowerAreaRT->SetWorldPosition(upperAreaRT->WorldPosition() -
                                  Vec2{0, upperAreaRT->WorldRect().height + gap});
}

Task<int> Game3Controller::LoadTemplatePsdJson() {
    const std::string text = co_await AsyncTaskLoader::inst->txtLoader(levelName + "/" + levelName + ".json");
    // A reference to the member: erasing the ground below takes it out of the dictionary too, and
    // only the differences remain.
    LayerFile::Layers& areas = allDifferentiaPixelRectDictionary = LayerFile::Parse(text);
    const auto ground = std::ranges::find(areas, LayerFile::ground, &LayerFile::Layers::value_type::first);
    if (ground == areas.end()) co_return -1;
    templateBasePixelWidth = ground->second.width;
    templateBasePixelHeight = ground->second.height;
    areas.erase(ground);
    // A level without differences is refused, which later spares the shares of progress a division
    // by zero.
    co_return areas.empty() || areas.size() > mostDifferences ? -1 : 0;
}

// All pictures are decoded side by side.
Task<bool> Game3Controller::CreatCompareImage() {
    const Ref<Node> upper = pictureTemplate.Make(upperImageAreaRT);
    upper->name = "UpperCompareImage";
    // The size must stand before the loop, since AddDifferentia computes its scale from it.
    upper->SetSize(upperImageAreaRT->Size());
    upperCompareImageComponent = upper->Get<Game3CompareImage>();
    std::vector<Task<bool>> loading{LoadPicture("background.jpg", upper->Get<Image>())};
    for (const auto& [name, rect] : allDifferentiaPixelRectDictionary)
        loading.push_back(AddDifferentia(name, rect));
    const bool complete = co_await LevelLoading::AllShown(std::move(loading));
    if (!complete) co_return false;

    // Copied only when everything is loaded, so the lower picture gets the finished images and a
    // list in the same order.
    const Ref<Node> lower = upper->Copy(lowerImageAreaRT);
    lower->name = "LowerCompareImage";
    lowerCompareImageComponent = lower->Get<Game3CompareImage>();
    totalDifferentiaNum = static_cast<int>(allDifferentiaPixelRectDictionary.size());
    SetAllDifferentiaImageVisibleState();
    co_return true;
}

// Not a coroutine itself: the area is placed and listed at once, in the order of the dictionary,
// and only the loading of its picture is left to the returned task.
Task<bool> Game3Controller::AddDifferentia(const std::string& name, const LayerRect& rect) {
    const Ref<Node> picture = upperCompareImageComponent->node, area = areaTemplate.Make(picture);
    // From pixels of the ground to units of the picture: a ground 2048 wide shown at 1024 gives
    // 0.5, so a patch at x 300 lands at 150.
    const Vec2 scale{picture->Size().x / templateBasePixelWidth, picture->Size().y / templateBasePixelHeight};
    // The name is also what a find is saved under and recognised by when the level is opened
    // again.
    area->name = name;
    area->SetAnchoredPosition(Vec2{rect.x, rect.y} * scale);
    area->SetSize(Vec2{rect.width, rect.height} * scale);
    upperCompareImageComponent->AddDifferentiaItem(area->Get<Game3Differentia>());
    Log::Write("path: " + levelName + "/" + name + ".png");
    return LoadPicture(name + ".png", area->Get<Image>());
}

void Game3Controller::SetAllDifferentiaImageVisibleState() {
    for (int i = 0; i < totalDifferentiaNum; i++) {
        // One toss for each place, used with opposite signs, so that exactly one of the pictures
        // shows the patch.
        const bool above = Random::Range(0, 10000) % 100 < 50;
        upperCompareImageComponent->At(i).SetSelfImageVisibleState(above);
        lowerCompareImageComponent->At(i).SetSelfImageVisibleState(!above);
    }
}

void Game3Controller::Open() {
    for (const Ref<Node>& window : {upperImageAreaRT, lowerImageAreaRT}) page->LeaveOut(window);
    fingerGestureController->Init(upperCompareImageComponent, lowerCompareImageComponent);
    // The order counts: recovery needs the saved names, and the progress display needs the flags
    // and the count that recovery sets.
    LoadTemplateProgressData();
    RecoverCompareImageState();
    RefreshTemplateProgress();
    CommonTopBarInit();
    StartRoutine(PlayCompareImageAppearAnim());
}

void Game3Controller::LoadTemplateProgressData() {
    allFoundDifferentiaNameList = getTemplateProgressData(levelName);
}

void Game3Controller::RecoverCompareImageState() {
    // Goes through the places rather than the saved names, so a name listed twice counts once and
    // one unknown to this level is passed over.
    for (int i = 0; i < totalDifferentiaNum; i++)
        if (std::ranges::count(allFoundDifferentiaNameList, upperCompareImageComponent->At(i).node->name))
            MarkFound(i);
}

Routine Game3Controller::PlayCompareImageAppearAnim() {
    constexpr float from = 3, seconds = 0.7f;
    // Catches touches until the pictures have shrunk from three times their size to 1.
    SetMask(true);
    for (const auto& picture : {upperCompareImageComponent, lowerCompareImageComponent}) {
        picture->node->SetScale(from);
        picture->node->SetActive(true);
    }
    co_await ScaleBoth(1, seconds).Finished();
    SetMask(false);
    fingerGestureController->SetGestureEnableState(true);
    // A level reopened with everything found goes straight to Win, where taps are ignored and no
    // tutorial is looked for.
    currentGameState =
        foundDifferentiaNum == totalDifferentiaNum ? Game3GameState::Win : Game3GameState::Play;
    if (currentGameState == Game3GameState::Play) TutorialStateCheck();
}

Tween Game3Controller::ScaleBoth(float to, float seconds) {
    ScaleTo(upperCompareImageComponent->node, to, seconds).SetEase(Ease::Linear);
    // Both tweens last equally long, so a caller can wait for this one alone.
    return ScaleTo(lowerCompareImageComponent->node, to, seconds).SetEase(Ease::Linear);
}

void Game3Controller::SetMask(bool on) { totalMaskPanelImage->SetCatchesTouches(on); }

// ---- finding

void Game3Controller::FindOneDifferentiaSuccessfully(int targetDifferentiaIndex) {
    InterstitialPacing::RefreshFinishedLevelCount();
    // Comes first because the progress, the stars and the check for the win below read the count
    // it raises.
    MarkFound(targetDifferentiaIndex);
    RefreshTemplateProgress();
    allFoundDifferentiaNameList.push_back(upperCompareImageComponent->At(targetDifferentiaIndex).node->name);
    SaveTemplateProgressData(levelName, allFoundDifferentiaNameList);
    RefreshTemplateStarNum();
    // Any find ends the spotlight, not only that of the place it shows.
    if (mandatoryFocusState) EndFocus();
    AudioManager::PlayRightSound();
    Game3UIController::Instance->Cheer();
    if (foundDifferentiaNum < totalDifferentiaNum) return;
    currentGameState = Game3GameState::Win;
    // Finding all means three stars, as StarsFor would say too.
    ui->ShowTemplateCompletedPanel(3);
}

// Expects a place not yet found, as the count rises with each call. Taps reach only unfound
// places, and recovery visits each index once.
void Game3Controller::MarkFound(int index) {
    upperCompareImageComponent->At(index).SetDifferentiaFoundState(true);
    lowerCompareImageComponent->At(index).SetDifferentiaFoundState(true);
    foundDifferentiaNum++;
}

void Game3Controller::RefreshTemplateProgress() {
    const int all = totalDifferentiaNum;
    Game3UIController::Instance->DisplayTemplateProgress(foundDifferentiaNum, all);
    const auto share = [all](int count) { return static_cast<float>(count) / static_cast<float>(all); };
    ui->topBar->SetProgress(share(foundDifferentiaNum), share(FirstStarAt(all)), share(SecondStarAt(all)));

    // One flag for each place in index order, for example 1,0,1 when the first and third of three
    // are found.
    std::vector<std::string> flags;
    for (int i = 0; i < all; i++) flags.push_back(upperCompareImageComponent->At(i).IsFound() ? "1" : "0");
    findedItems = Joined::Join(flags, ',');
}

int Game3Controller::StarsFor(int found, int all) {
    // Of 10 differences, 4 found give no star, 5 or 6 one, 7 to 9 two, and 10 three.
    return found < FirstStarAt(all) ? 0 : found < SecondStarAt(all) ? 1 : found < all ? 2 : 3;
}

int Game3Controller::StarsNow() const { return StarsFor(foundDifferentiaNum, totalDifferentiaNum); }

void Game3Controller::ReplayCurrentTemplate() {
    // Stars and finds are deleted before the scene loads, else Open would bring the old finds
    // back.
    Preferences::Delete(Game3PrefsKey::templateStarNumKey + levelName);
    Preferences::Save();
    DeleteTemplateProgressData(levelName);
    Scenes::Load(SceneName::difference);
}
