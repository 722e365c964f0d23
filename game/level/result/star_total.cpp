/*
 * Shows the star total and lets copies of new stars fly to it. FlyHere makes a copy, SetOut sends
 * it off, and StarFinishFly raises the number on arrival. Show must therefore get the total
 * without the stars still to fly: 12 and three flights end at 15.
 */
#include "game/level/result/star_total.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"

void StarTotal::Show(Ref<Node> where, int stars) {
    Hide();
    layer = where;
    shown = std::max(stars, 0);
    number->SetText(Format("{}", shown));
    node->SetParent(layer);
    node->SetAsLastSibling();
    node->SetActive(true);
}

void StarTotal::Hide() {
    // Copies that have landed are destroyed but stay in the list, hence the check.
    for (const Ref<Node>& flying : allFlyStarClone)
        if (flying) flying->Destroy();
    allFlyStarClone.clear();
    Tweens::Kill(node, true);
    node->SetActive(false);
}

void StarTotal::FlyHere(Ref<Node> star) {
    const Ref<Node> flying = star->Copy(star->Parent());
    allFlyStarClone.push_back(flying);
    flying->SetActive(false);
    // The star has to land first, or both would look like one.
    const auto setOut = [this, flying] { SetOut(flying); };
    CallAfter(0.6f, setOut, flying.Get());
}

void StarTotal::SetOut(Ref<Node> flying) {
    flying->SetActive(true);
    flying->SetScale(1);
    flying->SetParent(layer);
    ScaleTo(flying, flying->Scale().x * 0.3f, 0.4f);
    const auto arrive = [this, flying] { StarFinishFly(flying); };
    MoveWorld(flying, node->WorldPosition(), 0.5f).SetEase(Ease::Linear).OnComplete(arrive);
}

void StarTotal::StarFinishFly(Ref<Node> flying) {
    flying->Destroy();
    number->SetText(Format("{}", ++shown));
    Tweens::Kill(node, true);
    // Read only after the last pulse has ended; a size caught half-way would become the new
    // resting size.
    const float scale = node->Scale().x;
    node->SetScale(scale * 0.5f);
    ScaleTo(node, scale, 0.15f).SetEase(Ease::OutBack);
}
