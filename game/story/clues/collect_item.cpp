/*
 * Moves a found object to its slot frame by frame, then makes it part of the slot and shows the
 * card with its name.
 */
#include "game/story/clues/collect_item.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/effects/audio_manager.h"

void CollectItem::StartFly(Ref<Node> flyObject, const std::string& name) {
    flyGo = flyObject;
    nameDes = name;
    isFlying = isFind = true;
}

void CollectItem::OnFrame() {
    if (!isFlying || !flyGo) return;
    elapsedTime += Clock::FrameTime();
    const float share = std::clamp(elapsedTime / lerpTime, 0.f, 1.f);
    // Each step starts from the current place, so a share of 0.5 covers half of what is left. The
    // clamp makes the last share exactly 1, which ends the flight on the target.
    flyGo->SetWorldPosition(Lerp(flyGo->WorldPosition(), bg1->WorldPosition(), share));
    if (share == 1) Land();
}

void CollectItem::Land() {
    isFlying = false;
    filled->SetActive(true);
    if (const Ref<Node> trail = flyGo->Find("Trail")) trail->Destroy();
    flyGo->SetParent(bg1);
    flyGo->SetLocalPosition({});
    // Fits the width: 180 in a slot of 90 gives a scale of 0.5.
    ScaleTo(flyGo, bg1->Size().x / flyGo->Size().x, 0.2f);
    nameTxt->SetText(nameDes);
    PunchScale(node, {0.1f, 0.1f}, 0.3f, 5, 0.4f);
    AudioManager::PlayRightSound();
}

void CollectItem::OnDestroy() {
    if (flyGo) flyGo->Destroy();
}
