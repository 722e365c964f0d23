/*
 * Gives levels without a chip bar their way to mark a find: a circle that hangs as a child on the
 * thing itself. Derived rules call PlayWuYiAnim for a fresh find, ShowCircle for the mark alone
 * and HideCircleAnim to clear the marks. The child's name is what tells whether a thing has its
 * circle.
 */
#include "game/modes/find_items/variants/circle_rules.h"

#include <algorithm>

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/item_bar.h"

static constexpr const char* circleName = "Circle";
static constexpr float circleSize = 1.5f, leastCircle = 170;  // times the thing's size, and picture pixels

bool CircleRules::Prepare() {
    Level().scrollView->node->SetActive(false);
    return true;
}

void CircleRules::PlayWuYiAnim(Ref<Node> source) {
    AudioManager::PlayRightSound();
    AudioManager::Vibrate();
    Level().pivot->Burst(source);
    ShowCircle(source, Board().newWuYiMode ? correctMarkerFillDuration_Wuyi : correctMarkerFillDuration);
}

void CircleRules::ShowCircle(Ref<Node> element, float seconds) {
    // A thing gets one circle at most; a later call leaves the first as it is.
    if (element->Find(circleName)) return;
    const Ref<Node> circle = circleTemplate.Make(element);
    const Vec2 size = FindPicture::FullSize(*element);
    // A thing of 200 by 100 gets a circle of 300; one of 100 by 80 would get 150 and is raised to
    // 170.
    const float side = std::max(std::max(size.x, size.y) * circleSize, leastCircle);
    circle->name = circleName;
    circle->SetSize({side, side});
    FillTo(circle->Get<Image>(), 1, seconds).SetEase(Ease::Linear);
}

void CircleRules::HideCircleAnim() {
    constexpr float fading = 0.5f;
    for (const std::string& name : Level().finishedChips) {
        const Ref<Node> element = Level().pivot->FindChip(name);
        // Finished things that have no node or no circle are passed over.
        if (const Ref<Node> circle = element ? element->Find(circleName) : nullptr)
            FindPicture::PlayDestroyHilightAnim2(circle, fading);
    }
}
