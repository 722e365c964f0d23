/*
 * Starts the guides that lead a new player to the first level and later to the story. The two
 * routines for the first level share HoldList, LightFirstLevel and AskForTap, and differ in how
 * long they wait between them. Whether a guide is still due is kept in the preferences: AskForTap
 * turns off the first one, ForgoStoryGuide the story's. On the board, shouldSHowStoryGuide says
 * that the story's turn is still to come.
 */
#include "game/home/guides/home_guides.h"

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "engine/scene/scenes.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/teach_circle.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/guide/tutorial_group.h"
#include "game/core/phone/phone.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/home_keys.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/screen_tools.h"
#include "game/home/lists/gallery_list.h"
#include "game/home/lists/list_item_cell.h"
#include "game/home/screen/home_tabs.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/platform/reports/tga_event.h"

bool HomeGuides::galleryTutorialEnable() {
    return GameDataManager::GetBoolFromPrefs(PrefsKey::galleryTutorialEnableKey, true);
}

void HomeGuides::BeginOnFindList() {
    if (Board().storyGuideSwitch == 1 && Board().newUser && !Preferences::Has(HomeKeys::storyGuide))
        Board().shouldSHowStoryGuide = true;
    // The first level's guide goes before the story's; the story's flag then stays set on the
    // board, for a later call to act on.
    if (galleryTutorialEnable()) {
        Log::Write("进入新手引导");
        TGAEvent::TrackUserUpdateProperty("firstgame", "find");
        StartRoutine(TutorialRoutineWithNoCountinue());
    } else if (Board().shouldSHowStoryGuide && HomeController::Instance->game4Button->IsActive()) {
        Log::Write("进入故事引导");
        StartRoutine(storyGuideTutor());
    }
}

// Starts without asking galleryTutorialEnable, so the caller has to know that the guide is due.
void HomeGuides::BeginUnhurried() {
    Log::Write("进入引导！！");
    TGAEvent::TrackUserUpdateProperty("firstgame", "find");
    StartRoutine(TutorialRoutine());
}

void HomeGuides::BeginOnClueList() {
    if (!galleryTutorialEnable()) return;
    TGAEvent::TrackUserUpdateProperty("firstgame", Preferences::GetString(PrefsKey::UserCreativeKey));
    StartRoutine(TutorialRoutine());
}

// ---- the spotlight closes in on the first level; the tap that starts it ends the guide

Routine HomeGuides::TutorialRoutineWithNoCountinue() {
    const Ref<GalleryList> list = HoldList();
    co_await EndOfFrame();  // the card has its place
    AskForTap(*LightFirstLevel(*list));
}

Routine HomeGuides::TutorialRoutine() {
    const Ref<GalleryList> list = HoldList();
    if (list->gameIndex == ListNumber::clues)
        co_await Seconds(0.5f);  // it rises into place
    else
        co_await EndOfFrame();
    const Ref<Node> target = LightFirstLevel(*list);
    Log::Write("延迟前");
    co_await Seconds(0.5f);
    Log::Write("延迟后");
    AskForTap(*target);
}

Ref<GalleryList> HomeGuides::HoldList() {
    Guide::Begin(nullptr, Guide::finger);
    // Done before the routines' first wait, so the list is already held while the card settles.
    tabs->OpenList()->HoldForGuide();
    return tabs->OpenList();
}

Ref<Node> HomeGuides::LightFirstLevel(const GalleryList& list) {
    // FirstCell gives null unless a row of levels is on screen, so the list must be built and laid
    // out by now.
    const Ref<Node> target = list.FirstCell()->node->Find("TutorialRect");
    Guide::PointAt(target);
    Guide::ShowWith(teachRect->node);
    teachRect->SetTarget(target, 0.3f);
    return target;
}

void HomeGuides::AskForTap(const Node& target) {
    const Vec2 tipFromTarget = CommonUtils::IsIphoneXAboveDivice() ? Vec2{0.312f, 2.4f} : Vec2{0.338f, 2.6f};
    // For a target at y = 1 the hand points at 0.8 on wide screens and at 0.5 on others.
    const float handBelow = SAUtil::isWidthSreen() ? 0.2f : 0.5f;  // the cards of tablets are lower
    ShowTappingHand(target.WorldPosition() - Vec2{0, handBelow});
    Guide::ShowWith(startClickTip);
    startClickTip->SetWorldPosition(target.WorldPosition() + tipFromTarget);
    // Turned off only now that the hand and the tip are out: a guide broken off during the waits
    // is still due next time.
    GameDataManager::SetBoolToPrefs(PrefsKey::galleryTutorialEnableKey, false);
}

void HomeGuides::ShowTappingHand(Vec2 worldPosition) {
    // Each call makes a group of its own and hands it to the guide, with the tap hint on and the
    // zoom hint off.
    const Ref<Node> group = Template("Game3/Prefab/TutorialGroup").Make(HomeController::Instance->uiCanvasTF);
    const Ref<TutorialGroup> hints = group->Get<TutorialGroup>();
    hints->SetTutorialZoomActiveState(false);
    hints->SetTutorialTapActiveState(true);
    hints->SetTutorialTapHandPosition(worldPosition);
    Guide::ShowWith(group);
}

// ---- the story

void HomeGuides::ForgoStoryGuide() {
    // Flag and key go together: with the flag alone cleared, BeginOnFindList could set it again
    // for a new user. The guides for the garden's sign and the first friend's dialogue call this
    // too, so the story's guide doesn't follow them.
    Board().shouldSHowStoryGuide = false;
    Preferences::SetInt(HomeKeys::storyGuide, 1);
    Preferences::Save();
}

// The story goes on by itself once the player has opened its tab.
Routine HomeGuides::storyGuideTutor() {
    Log::Write("开始故事引导");
    Board().shouldSHowStoryGuide = false;
    Guide::Begin(nullptr, Guide::finger);
    co_await Seconds(0.3f);
    // That may lead to the house: then this guide comes later.
    co_await Until([] { return !GetDecorateWindow::IsTelling(); });
    // Written only after the wait: if the player is led away before, the key is still missing, and
    // BeginOnFindList can raise the flag again on a later visit.
    ForgoStoryGuide();
    const Ref<Node> tab = HomeController::Instance->game4Button;
    TutorMgr::Get().Show(
        {.pos = tab->WorldPosition(), .size = tab->Size(), .targetSp = game4_N, .thing = tab});
    TutorMgr::Get().currentTutorIndex = TutorMgr::storyTabShown;
    co_await Seconds(0.5f);
    Guide::Begin(tab, Guide::nothing);  // it may be tapped now
    Log::Write("结束故事引导");
}

void HomeGuides::PointAtTravelStories() {
    // Closes the guide that may still be open, for the routine started here begins none of its
    // own.
    Guide::End();
    StartRoutine(showTraveStoryBtnTutor());
}

Routine HomeGuides::showTraveStoryBtnTutor() {
    co_await Seconds(0.2f);
    constexpr Vec2 belowItsName{0, -80};
    TutorMgr::Get().Show({.pos = travelStoryBtn->WorldPosition(),
                          .size = travelStoryBtn->Size(),
                          .handDelta = belowItsName,
                          .thing = travelStoryBtn});
}
