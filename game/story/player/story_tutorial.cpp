/*
 * Leads a new player by a pointing hand through the first level. startTutor decides whether the
 * guide is due and shows the first step after a short delay; each further call of showTutor moves
 * one step on, until the steps run out or an element is missing. The counter tutorindex holds the
 * next step and, with the overlay's own state, tells whether the guide runs.
 */
#include "game/story/player/story_tutorial.h"

#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/level_progress.h"
#include "game/story/elements/interact_item.h"
#include "game/story/player/bottom_scroll_view.h"
#include "game/story/player/puzzle_level_controller.h"
#include "game/story/player/story_keys.h"
#include "game/story/player/story_picture.h"

namespace {

constexpr float firstStepAfter = 0.2f;

// After the chip: the elements that the hand points at, and where it drags one.
constexpr struct {
    const char *element, *dragTo;
} steps[] = {{"5", nullptr}, {"6", "19"}, {"19", nullptr}};

}  // namespace

bool StoryTutorial::IsTwinDue() {
    return Board().curItemData->stage == 1 && Board().curItemData->sequence == 1 &&
           Board().storyGuideSwitch == 1;
}

// Not a mere question: the first call with the guide switched on writes the done mark, whatever
// the level or progress, so a second call returns false.
bool StoryTutorial::checkTutor() {
    if (Preferences::GetInt(StoryKey::tutorialDone) == 1 || Board().storyGuideSwitch == 0) return false;
    Preferences::SetInt(StoryKey::tutorialDone, 1);
    const std::string progress = Game4DataManager::GetGame4Progress(Game4DataManager::currentTemplateName);
    return progress == Game4DataManager::nothingCollected && Board().curItemData->stage == 1 &&
           Board().curItemData->level == 1;
}

// The hand goes by itself when what it points at is out of reach.
bool StoryTutorial::IsRunning() const {
    // Step 0 counts as running although no hand shows yet; otherwise showTutor would give up after
    // the delay.
    return tutorindex == 0 || (tutorindex > 0 && TutorMgr::instance && TutorMgr::instance->show);
}

void StoryTutorial::startTutor() {
    if (!checkTutor() || !bottomScrollView->GetItemByIndex(0)) return;
    tutorindex = 0;
    PuzzleLevelController::Instance->SetUIEnabled(false);  // an early tap would skip a step
    After(firstStepAfter, [this] {
        PuzzleLevelController::Instance->SetUIEnabled(true);
        showTutor();
    });
}

// Step 0 is the chip, 1 points at "5", 2 drags "6" to "19", 3 points at "19", and 4 is past the
// table and ends the guide.
void StoryTutorial::showTutor() {
    if (!IsRunning()) return;
    const int step = tutorindex++;
    if (step == 0) {
        const Ref<Node> chip = bottomScrollView->GetItemByIndex(0);
        return TutorMgr::Get().Show(
            {.pos = chip->WorldPosition(), .size = chip->Size() * chip->Scale(), .thing = chip});
    }
    const InteractItem* const element =
        step <= std::ssize(steps) ? picture->Find(steps[step - 1].element) : nullptr;
    if (!element) return End();
    const InteractItem* const goal = steps[step - 1].dragTo ? picture->Find(steps[step - 1].dragTo) : nullptr;
    TutorMgr::Get().Show({.pos = element->node->WorldPosition(),
                          .size = element->node->Size(),
                          .bgTrans = true,
                          .dragTarget = goal ? goal->node : nullptr,
                          .thing = element->node});
}

void StoryTutorial::End() {
    tutorindex = none;
    PuzzleLevelController::Instance->HideBubbleRoutine();
    TutorMgr::Get().Hide();
}

// The overlay outlives the scene.
void StoryTutorial::OnDestroy() {
    // Asks for the instance again, since IsRunning is also true at step 0, when there may be no
    // overlay yet.
    if (IsRunning() && TutorMgr::instance) TutorMgr::instance->Hide();
}
