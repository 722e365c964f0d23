/*
 * Picks and plays the guide for a newly built list. Begin decides between the gallery guide and
 * the story guide from saved preferences and the board, and starts at most one routine per call.
 * Both routines set HomeController::isInTutorial, which makes HomeTabs refuse taps. The story
 * routine releases it itself, while the gallery routine leaves it set for LevelStart to clear when
 * a level starts.
 */
#include "game/home/home_guides.h"

#include <utility>

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "game/core/game_data_manager.h"
#include "game/core/home_controller.h"
#include "game/core/scene_path.h"
#include "game/core/teach_circle.h"
#include "game/core/tutor_mgr.h"
#include "game/core/tutorial_group.h"
#include "game/home/gallery_list.h"
#include "game/home/game_tab_anim_controller.h"
#include "game/home/home_tabs.h"
#include "game/home/list_item_cell.h"
#include "game/platform/tga_event.h"

static ScenePath& Board() { return *ScenePath::Instance; }

void HomeGuides::Begin() {
    const bool isStoryDue =
        Board().storyGuideSwitch == 1 && Board().newUser && !Preferences::Has("storyGuide");
    // The mark is made even when the gallery guide goes first below, so the story guide can follow
    // at a later Begin.
    if (isStoryDue) Board().shouldSHowStoryGuide = true;
    if (GameDataManager::GetBoolFromPrefs("galleryTutorialEnableKey", true)) {
        Log::Write("进入新手引导");
        TGAEvent::TrackUserUpdateProperty(
            "firstgame", Board().curGameIndex == 1 ? "find" : Preferences::GetString("UserCreativeKey"));
        StartRoutine(TutorialRoutine());
    } else if (Board().shouldSHowStoryGuide && tabs->game4Button->node->IsActive()) {
        Log::Write("进入故事引导");
        StartRoutine(storyGuideTutor());
    }
}

// The spotlight closes in on the first level. The tap that starts it ends the guide.
Routine HomeGuides::TutorialRoutine() {
    HomeController::isInTutorial = true;
    const Ref<GalleryList> list = tabs->OpenList();
    list->SetScrolling(false);
    co_await NextFrame();  // the card has its place
    const Ref<Node> target = list->FirstCell()->node->Find("TutorialRect");
    teachRect->node->SetActive(true);
    teachRect->SetTarget(target, 0.3f);

    currentTutorialUIGroup =
        Template("Game3/Prefab/TutorialGroup").Make(HomeController::Instance->uiCanvasTF);
    const Ref<TutorialGroup> hints = currentTutorialUIGroup->Get<TutorialGroup>();
    hints->SetTutorialZoomActiveState(false);
    hints->SetTutorialTapActiveState(true);
    hints->SetTutorialTapHandPosition(target->WorldPosition() - Vec2{0, 0.5f});
    startClickTip->SetActive(true);
    startClickTip->SetWorldPosition(target->WorldPosition() + tipFromTarget);
    // Switched off last, so a guide cut short before the hints are up comes again.
    GameDataManager::SetBoolToPrefs("galleryTutorialEnableKey", false);
}

// The story goes on by itself once the player has opened its tab.
Routine HomeGuides::storyGuideTutor() {
    Log::Write("开始故事引导");
    Board().shouldSHowStoryGuide = false;
    HomeController::isInTutorial = true;
    co_await Seconds(0.3f);
    // Saved before the tab is pointed out, so that quitting from here on does not bring the guide
    // back.
    Preferences::SetInt("storyGuide", 1);
    Preferences::Save();
    const Ref<Node> tab = tabs->game4Button->node;
    TutorMgr::Get().Show({tab->WorldPosition(), tab->Size()});
    TutorMgr::Get().currentTutorIndex = TutorMgr::storyTabShown;
    // With the 0.3 seconds above, the tabs stay locked for 0.8 seconds; after that a tap on the
    // story tab counts.
    co_await Seconds(0.5f);
    HomeController::isInTutorial = false;
    Log::Write("结束故事引导");
}
