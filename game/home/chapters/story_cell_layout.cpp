/*
 * Dresses a story level's card and places it left or right by turns, so that the list runs in a
 * zigzag joined by lines.
 */
#include "game/home/chapters/story_cell_layout.h"

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/home/lists/level_state.h"

void StoryCellLayout::Show(const LevelPtr& level, bool isOpen) {
    titleImg->SetSprite(titleSp0);
    titleImg->node->SetSize({727, 168});
    levelBgImg->SetSprite(levelBgSp0);
    levelBgImg->node->SetSize({162, 171});
    itemBgImg->SetSprite(itemBgSp0);
    lockImg->SetActive(true);
    lockRedImg->SetActive(false);
    // Levels count from 1 and places from 0.
    Game4LevelBtnOffset(level->level - 1);
    ShowNew(isOpen && LevelState::IsNewStoryLevel(level));
}

void StoryCellLayout::Game4LevelBtnOffset(int place) {
    // Level 1 is place 0 and stands left, level 2 right. The last free level has no line, as
    // nothing follows it.
    const bool right = place % 2 == 1, last = place + 1 == std::ssize(LevelLists::game4FreeList);
    lines.at(0)->SetActive(!right && !last);
    lines.at(1)->SetActive(right && !last);
    caption->SetAnchoredPosition({right ? -470.f : 470.f, caption->AnchoredPosition().y});
    node->SetAnchoredPosition({right ? 80.f : -80.f, node->AnchoredPosition().y});
}

void StoryCellLayout::ShowNew(bool isNew) {
    for (const Ref<Image>& mark : {gray, newLevelImage}) {
        // A reused card may still be fading from its former level.
        Tweens::Kill(mark->node);
        mark->node->SetActive(isNew);
    }
    if (!isNew) return;
    // The two marks cross: gray fades out while the new mark fades in.
    FadeTo(gray, 0, 1).From(1);
    FadeTo(newLevelImage, 1, 1).From(0);
}
