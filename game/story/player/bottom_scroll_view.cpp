/*
 * Builds and scrolls the row of chips for the items to be found. AddChipHolders goes through the
 * elements, records in the level whether each is already collected and asks for its chip; a new
 * chip then resizes the content and the window that shows it. Chip positions and content width
 * come from the same spacing constants, and the scroll target is worked out from both.
 */
#include "game/story/player/bottom_scroll_view.h"

#include "engine/core/format.h"
#include "engine/ui/scroll_area.h"
#include "game/core/board/scene_path.h"
#include "game/level/play/bottom_chip.h"
#include "game/story/elements/interact_item.h"
#include "game/story/player/game4_finger_controller.h"
#include "game/story/player/puzzle_level_controller.h"
#include "game/story/player/story_assets.h"
#include "game/story/player/story_picture.h"

static constexpr float margin = 40, iconSize = 176, space = 90;

// The centre of the chip: index 0 stands at 40 + 88 = 128 and index 1 at 266 + 128 = 394.
float BottomScrollView::GetChipHolderXCoordinateByIndex(int index) {
    return static_cast<float>(index) * (iconSize + space) + margin + iconSize / 2;
}

// The last chip has no gap after it: three chips need 660 + 88 + 40 = 788.
float BottomScrollView::GetSelfContentWidth(int itemNum) {
    return itemNum <= 0 ? 2 * margin : GetChipHolderXCoordinateByIndex(itemNum - 1) + iconSize / 2 + margin;
}

void BottomScrollView::AddChipHolders(const std::vector<Ref<InteractItem>>& puzzleElementList,
                                      int startIndex) {
    if (puzzleElementList.empty()) return;
    PuzzleLevelController& level = *PuzzleLevelController::Instance;
    for (const Ref<InteractItem>& element : puzzleElementList) {
        const bool collected = level.IsCollected(element->Name());
        level.findedItem.push_back(collected);
        const Sprite sprite = element->Picture().Assets().Picture(element->myinfo.finshPickupPic);
        AddChipHolder(element->Name(), sprite, startIndex++, collected);
    }
    Log::Write(Format("Info：{},{}", Board().curItemData->name, level.findedItem.size()));
}

void BottomScrollView::AddChipHolder(const std::string& chipHolderName, const Sprite& sprite, int index,
                                     bool highLight) {
    // A chip that is already there is kept, so a second call for the same index adds nothing.
    if (index < std::ssize(allItemsList)) return;
    const Ref<Node> holder = chipTemplate.Make(selfContent);
    holder->name = chipHolderName;
    holder->SetAnchoredPosition({GetChipHolderXCoordinateByIndex(index), 0});
    const Ref<BottomChip> chip = holder->Get<BottomChip>();
    chip->currenScene = BottomChip::Story;
    chip->SetChipSprite(sprite);
    chip->SetChipHilight(highLight);
    allItemsList.push_back(holder);
    RefreshSelfContentSize();
}

// A few chips stand in the middle of the bar.
void BottomScrollView::RefreshSelfContentSize() {
    constexpr int chipsInView = 5;  // at least; a tablet has room for more
    constexpr float margins = 120;
    const int chips = static_cast<int>(allItemsList.size());
    const Ref<Node> window = selfContent->Parent();
    // In a parent 1500 wide, room is max(1320, 1380) = 1380: three chips get a window of 788,
    // while eight fill 1380 and scroll over 2118.
    const float room = std::max(GetSelfContentWidth(chipsInView), window->Parent()->Size().x - margins);
    window->SetSize({std::min(GetSelfContentWidth(chips), room), window->Size().y});
    selfContent->SetSize({GetSelfContentWidth(chips), selfContent->Size().y});
}

Ref<Node> BottomScrollView::GetItemByName(const std::string& targetName) const {
    for (const Ref<Node>& chip : allItemsList)
        if (chip->name == targetName) return chip;
    return nullptr;
}

Ref<Node> BottomScrollView::GetItemByIndex(int index) const {
    return index >= 0 && index < std::ssize(allItemsList) ? allItemsList[static_cast<size_t>(index)]
                                                          : nullptr;
}

bool BottomScrollView::Contains(const Node& targetRT) const {
    return Game4FingerController::RectContains(node->WorldRect(), targetRT.WorldRect());
}

void BottomScrollView::ScrollToTarget(const std::string& targetName, float duration) {
    constexpr float nearStart = 0.1f, nearEnd = 0.9f;
    const Ref<Node> chip = GetItemByName(targetName);
    if (!chip) return;
    // The mark is set before the visibility check, so it is made even when nothing has to scroll.
    // It goes by sibling index, and at() throws if leftItem has no such entry.
    PuzzleLevelController::Instance->leftItem.at(static_cast<size_t>(chip->SiblingIndex())) = "1";
    if (Contains(*chip)) return;
    const float share = chip->AnchoredPosition().x / selfContent->Size().x;
    // Of eight chips the first, at 128 / 2118 = 0.06, scrolls fully to the start and the last, at
    // 0.94, to the end.
    const float target = share < nearStart ? 0 : share > nearEnd ? 1 : share;
    selfScrollRect->Stop();
    ScrollTo(selfScrollRect, {target, selfScrollRect->Position().y}, duration);
}
