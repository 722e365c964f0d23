/*
 * Places the tutorial's spotlight and hand during the first talks and hands the player on
 * afterwards. Guide keeps the current step and TutorMgr draws the highlight, while IsDue and
 * IsPopUpOpen tell callers whether and when to point. WaitForNewLevel is called after the second
 * reward is collected.
 */
#include "game/characters/missions/dialogue_guide.h"

#include "engine/files/preferences.h"
#include "engine/scene/routine.h"
#include "engine/scene/screen.h"
#include "engine/scene/stage.h"
#include "game/characters/roles/game_receive_ui.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/level/catalogue/game_state_hub.h"

namespace DialogueGuide {

// The mere presence of the key ends the guide, whatever its value.
bool IsDue() { return !Preferences::Has(GameStateHub::dialogueTutorKey); }
bool IsPopUpOpen() { return Stage::Find("RewardReceivedPanel") || GameReceiveUI::Shown(); }

// A bubble that is springing open counts with the size it will have.
void PointAt(const Ref<Node>& target, const Sprite& picture, const Ref<Node>& thing, float handDrop) {
    constexpr float handWidth = 130;
    const bool isOnScreen = Rect::Around({}, Screen::CanvasSize()).Contains(target->CanvasPosition());
    if (!target->IsActive() || !isOnScreen) return Guide::End();
    const float zoom = target->Parent()->WorldScale().y * 100;
    const Vec2 size = target->Size() * zoom;
    // Space between the target's right edge and the canvas edge. On a canvas 1080 wide, a target
    // 200 wide at x 400 leaves 40, so a hand 130 wide moves 90 to the left; with enough room it
    // stays put.
    const float roomForHand = Screen::CanvasSize().x / 2 - target->CanvasPosition().x - size.x / 2;
    TutorMgr::Get().Show({.pos = target->WorldPosition(),
                          .size = size,
                          .targetSp = picture,
                          .handDelta = {std::min(roomForHand - handWidth, 0.f), -handDrop},
                          .thing = thing});
}

void PointAtRoleButton() {
    constexpr int friendsAreHere = 1;
    const Ref<Node> button = HomeController::Instance->roleBtn;
    if (!button->IsActive()) HomeController::Instance->OnClickDecorateButton();  // news of an earlier run
    Guide::Begin(button, Guide::finger);
    TutorMgr::Get().Show({.pos = button->WorldPosition(),
                          .size = button->Size(),
                          .tipsIndex = friendsAreHere,
                          .thing = button});
}

static Routine EndUnlessLedOn() {
    co_await Until([] { return !IsPopUpOpen(); });
    if (!Guide::homeMapMoves) Guide::End();
}

void WaitForNewLevel() {
    Guide::Begin(nullptr, Guide::finger | Guide::map);
    // Runs on HomeController because the bubble that led here is already hidden. If no pop-up is
    // open, the wait is over at once.
    HomeController::Instance->StartRoutine(EndUnlessLedOn());
}

}  // namespace DialogueGuide
