/*
 * Runs the tutorial that lies over a jigsaw and makes its parts from templates when they are
 * wanted. Step 0 opens with the step panel after a short pause; either kind of step 1 then marks
 * the tutorial as done and raises the hand, if there is one, above its siblings. Fades and delayed
 * calls may still be running when the state changes, which is why showing the hand stops its fade
 * and hiding the parts cancels a pending bubble.
 */
#include "game/modes/jigsaw/game2_ui_controller.h"

#include "engine/draw/canvas_group.h"
#include "game/core/board/numberings.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/first_instance.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/modes/jigsaw/game2_controller.h"
#include "game/modes/jigsaw/jigsaw_board.h"
#include "game/modes/jigsaw/tutorial/game2_tutorial_complete_panel.h"
#include "game/modes/jigsaw/tutorial/game2_tutorial_hand.h"
#include "game/modes/jigsaw/tutorial/game2_tutorial_step_panel.h"
#include "game/modes/jigsaw/tutorial/game2_tutorial_word_bubble.h"

using namespace Game2DataManager;

static Game2Controller& Level() { return *Game2Controller::Instance; }

Game2UIController::Game2UIController()
    : PictureLevelUI(ListNumber::jigsaw, Game2PrefsKey::templatePerfectCompletedStateKey) {}

void Game2UIController::OnCreate() { FirstWins(Instance, this); }

void Game2UIController::OnGameRestartButtonClick() {
    ClearAllDataOfCurrentTemplate();
    Scenes::Load(SceneName::jigsaw);
}

// ---- the tutorial's steps

void Game2UIController::OpenTutorialStepPanel() {
    constexpr float pause = 0.1f;
    After(pause, [this] {
        // Both conditions are tested after the pause, not before: of two calls in a row the second
        // finds the panel already made, and a tutorial that has moved on meanwhile gets none.
        if (tutorialPanel || !Level().IsTutorialStep0()) return;
        tutorialPanel = Template("Prefab/TutorialStepPanel").Make(uiCanvas)->Get<Game2TutorialStepPanel>();
        tutorialPanel->EnterTutorialStep0();
    });
}

void Game2UIController::BeginStep1() {
    MarkTutorialAsDone();
    Level().currentTutorialStepIndex = 1;
    if (tutorialHand) tutorialHand->node->SetAsLastSibling();
}

void Game2UIController::EnterTutorialStep1TypeA() {
    constexpr float pause = 0.4f;
    BeginStep1();
    tutorialPanel->node->SetActive(false);
    // The name lets HideHandAndBubble cancel the bubble during these 0.4 seconds; otherwise it
    // would appear after the other parts were hidden.
    After(pause, [this] { CreatTutorialWordBubble("ID_NOVICEGUIDE_2"); }, "invitation");
}

void Game2UIController::EnterTutorialStep1TypeB() {
    // The exchange sets the flag and returns its old value, so the banner call is made only if the
    // flag was still false.
    if (!std::exchange(Level().tutorFinished, true)) InterstitialPacing::ShowBannerAD(false);
    BeginStep1();
    if (tutorialHand) handFading = Level().UIItemFadeOut(tutorialHand->node->Get<CanvasGroup>());
    if (tutorialPanel) Level().UIItemFadeOut(tutorialPanel->node->Get<CanvasGroup>());
}

// It ends with the hint for a wrong piece; until there has been one, it waits.
void Game2UIController::ExitTutorialStep1TypeB() {
    if (!tutorialWordBubble) return;
    Level().UIItemFadeOut(tutorialWordBubble->node->Get<CanvasGroup>());
    handFading = Level().UIItemFadeOut(tutorialHand->node->Get<CanvasGroup>());
    Level().board->ClearRightGridNodeColor();
    tutorialEnableState = false;
}

Ref<Game2TutorialCompletePanel> Game2UIController::OpenTutorialCompletePanel() {
    return Template("Prefab/TutorialCompletePanel").Make()->Get<Game2TutorialCompletePanel>();
}

void Game2UIController::EndTutorial() {
    HideHandAndBubble();
    textureGroupMaskPanelGo->SetActive(false);
    Level().board->ClearRightGridNodeColor();
    tutorialEnableState = false;
    MarkTutorialAsDone();
}

// ---- its hand and its words

void Game2UIController::ShowTutorialHand() {
    if (!tutorialHand)
        tutorialHand = Template("Prefab/TutorialHand").Make(uiCanvas)->Get<Game2TutorialHand>();
    // A fade from an earlier step could still be lowering the alpha, so it is stopped before the
    // alpha goes back to 1.
    handFading.Stop();
    tutorialHand->node->Get<CanvasGroup>()->alpha = 1;
    tutorialHand->node->SetActive(true);
    tutorialHand->node->SetAsLastSibling();
}

void Game2UIController::MoveHand(Vec2 from, Vec2 to, bool repeat) {
    ShowTutorialHand();
    tutorialHand->StartMove(from, to, repeat);
}

// Does nothing for kind A or once the tutorial is over. A hand that exists is told to end its
// move; without one, step 0 is left directly, and in a later step nothing happens.
void Game2UIController::EndHandsSingleMove() {
    if (!tutorialEnableState || !IsUserTypeB()) return;
    if (tutorialHand)
        tutorialHand->EndSingleMove();
    else if (Level().IsTutorialStep0())
        EnterTutorialStep1TypeB();  // faster than the hand
}

void Game2UIController::CreatTutorialWordBubble(const std::string& key) {
    // The old bubble is destroyed first, so that two texts never stay on top of each other.
    if (tutorialWordBubble) tutorialWordBubble->node->Destroy();
    tutorialWordBubble = Template("Prefab/TutorialWordBubble").Make(uiCanvas)->Get<Game2TutorialWordBubble>();
    tutorialWordBubble->SetTutorialTextContent(GPLocalizeMgr::GetLocalizedValue(key));
}

void Game2UIController::HideHandAndBubble() {
    CancelAfter("invitation");
    if (tutorialWordBubble) tutorialWordBubble->node->SetActive(false);
    if (!tutorialHand) return;
    tutorialHand->EndRepeatMove();
    tutorialHand->node->SetActive(false);
}
