/*
 * Fills and scrolls the bar of chips that shows what to look for. Each added chip widens the
 * content and centres the row anew, so chips can come one by one. Chips are looked up by the name
 * of their element, and scrolling uses the same in-view test that the level uses.
 */
#include "game/modes/find_items/item_bar.h"

#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/ui/scroll_area.h"
#include "game/core/tools/conversions.h"
#include "game/level/play/bottom_chip.h"
#include "game/modes/find_items/game1_finger_controller.h"

namespace {

constexpr float firstChip = 128, chipStep = 266, lastMargin = -10, leastMargin = 36;  // canvas units
constexpr int longestTitle = 5;  // letters that a chip has room for

}  // namespace

void ItemBar::AddGoToBottomBar(const Sprite& picture, bool isFinished, const std::string& name,
                               const std::string& title) {
    // Counted before the new chip joins, so it is that chip's index: the third sits at 128 + 2 *
    // 266 = 660, and the content becomes 788 wide.
    const float place = static_cast<float>(scrollContent->ChildCount());
    const Ref<Node> made = chipTemplate.Make(scrollContent);
    made->name = name;
    made->SetAnchors({0, 0.5f}, {0, 0.5f});
    made->SetAnchoredPosition({firstChip + chipStep * place, 0});
    const auto chip = made->Get<BottomChip>();
    chip->currenScene = BottomChip::FindItems;
    chip->SetChipSprite(picture);
    chip->SetName(CFunc::LettersIn(title) > longestTitle ? "" : title);
    chip->SetChipHilight(isFinished);
    scrollContent->SetSize({chipStep * (place + 1) + lastMargin, 0});
    CentreFewChips();
}

void ItemBar::CentreFewChips() {
    const Ref<Node> shelf = scrollContent->Parent();
    // In a bar 1000 wide, 788 of chips get 106 on each side; 1054 would give -27, so 36 holds. The
    // y offsets stay, which keeps the room made by MakeRoomBelow.
    const float margin = std::max(leastMargin, (node->Size().x - scrollContent->Size().x) / 2);
    shelf->SetOffsets({margin, shelf->OffsetMin().y}, {-margin, shelf->OffsetMax().y});
}

void ItemBar::SetScrollable(bool on) { scrollView->SetDirections(on, false); }

void ItemBar::MakeRoomBelow(float height) {
    node->SetSize(node->Size() + Vec2{0, height});
    const Ref<Node> shelf = scrollContent->Parent();
    // Rises as much as the bar grew, so the new strip stays free of chips. Repeated calls add up.
    shelf->SetOffsets(shelf->OffsetMin() + Vec2{0, height}, shelf->OffsetMax());
}

Ref<Node> ItemBar::FindBottomChip(const std::string& name) const { return scrollContent->Find(name); }

bool ItemBar::IsRtInsideBottomUI(const Node& chip) const {
    return Game1FingerController::RectContains(scrollContent->Parent()->WorldRect(), chip.WorldRect());
}

Routine ItemBar::ScrollToTarget(std::string name, float seconds, bool wait) {
    const Ref<Node> chip = FindBottomChip(name);
    if (!chip) co_return;
    const bool isInView = IsRtInsideBottomUI(*chip);
    if (!isInView) {
        float share = chip->AnchoredPosition().x / scrollContent->Size().x;
        // The ends snap: of ten chips, 2650 wide, the first is at 0.048 and goes to 0, the last at
        // 0.952 and goes to 1.
        if (share < 0.1f) share = 0;
        if (share > 0.9f) share = 1;
        ScrollTo(scrollView, {share, 0}, seconds);
    }
    // With wait set, the pause comes even for a chip already in view, so the caller's timing stays
    // the same.
    if (wait || !isInView) co_await Seconds(seconds);
}

void ItemBar::ShowHintBubble() {
    // An older routine still running would hide the new bubble before its two seconds are over.
    routine.Stop();
    hintBubble->SetActive(false);
    routine = StartRoutine(ShowBubbleRoutine());
}

Routine ItemBar::ShowBubbleRoutine() {
    hintBubble->SetActive(true);
    co_await Seconds(2);
    hintBubble->SetActive(false);
}
