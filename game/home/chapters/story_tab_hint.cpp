/*
 * Tells the player, at a visit of the home screen, of a story level never entered. setGame4RedDot
 * works out redDotHasShow afresh and shows the bubble by it; SetGame4RedDotFun reads the same
 * flag, so after the bubble a request for the dot changes nothing. Opening the story clears
 * clickGame4RedDot, from which the next visit takes the dot.
 */
#include "game/home/chapters/story_tab_hint.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/level_progress.h"
#include "game/home/lists/level_state.h"

// The first of a chapter, or one after a level with stars.
static bool HasNewLevel() {
    bool followsStars = true;
    for (const LevelPtr& level : LevelLists::game4FreeList) {
        if (LevelState::IsNewStoryLevel(level) && (level->level == 1 || followsStars)) {
            Log::Write((level->level == 1 ? "showRedDot: " : "showRedDot222222222222: ") + level->name);
            return true;
        }
        // Carried to the next level in the list: a new level 4 counts only if level 3 has stars.
        followsStars = Game4DataManager::GetTemplateMaxStarNum(level->name) > 0;
    }
    return false;
}

void StoryTabHint::setGame4RedDot() {
    redDotHasShow = HasNewLevel() && ScenePath::Instance->curGameIndex != HomePage::rooms;
    redDotImage->SetActive(ScenePath::Instance->clickGame4RedDot);
    game4Tips->SetText("故事模式开启喽！");
    game4Tips->node->Parent()->SetActive(redDotHasShow);
    // Without this, a second visit within the 2 seconds would have its bubble closed by the first
    // one's timer.
    CancelAfter("bubble");
    After(2, [this] { HideBubble(); }, "bubble");
}

// It is set once a visit at most.
void StoryTabHint::SetGame4RedDotFun(bool showRedDot) {
    Log::Write(Format("showRedDot=====> {}", !showRedDot ? 3 : redDotHasShow ? 2 : 1));
    // A request to hide goes through every time and leaves redDotHasShow alone, as the exchange
    // isn't reached.
    if (!showRedDot || !std::exchange(redDotHasShow, true)) redDotImage->SetActive(showRedDot);
}

void StoryTabHint::OnStoryOpened() {
    ScenePath::Instance->clickGame4RedDot = false;
    redDotImage->SetActive(false);
}

void StoryTabHint::HideBubble() { game4Tips->node->Parent()->SetActive(false); }
