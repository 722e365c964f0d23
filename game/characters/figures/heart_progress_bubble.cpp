/*
 * Raises the water in the large heart from one share of its height to another while a "+5" drifts
 * up and fades. Init must come first, as it records where the text and the empty water belong.
 * Upgrade then sets start and goal, but nothing rises until ShowUpAnim sets UpGrade, and OnFrame
 * hides the bubble at the end. HeartWaterMove slides the waves sideways independently of this.
 */
#include "game/characters/figures/heart_progress_bubble.h"

#include <algorithm>
#include <utility>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "engine/motion/particles.h"
#include "engine/scene/node.h"
#include "game/characters/roles/role_manager.h"
#include "game/core/effects/audio_manager.h"

static float Share(int part, int whole) { return FavourProgress{.into = part, .span = whole}.Share(); }

void HeartProgressBubble::Init(int role) {
    roleID = role;
    upText->node->SetActive(false);
    originTextPos = upText->node->AnchoredPosition();
    originWavePosY = waterWaves.at(0)->Get<HeartWaterMove>()->EmptyY();
    setWaterYpos(0);
    node->SetActive(false);
}

void HeartProgressBubble::setWaterYpos(float yPercent) {
    // A share of 1.25 is drawn as 0.25, and exactly 1 as empty.
    const float share = yPercent >= 1 ? yPercent - 1 : yPercent;
    const float y = originWavePosY + std::min(share, 1.f) * targetParent->Size().y;
    for (const Ref<Node>& wave : waterWaves) wave->SetAnchoredPosition({wave->AnchoredPosition().x, y});
}

void HeartProgressBubble::SetTextDir(bool isFaceLeft) {
    for (const Ref<Text>& text : {upText, lvText}) text->node->SetScale({isFaceLeft ? -1.f : 1.f, 1});
}

void HeartProgressBubble::Upgrade(int amount, int cur, int max, int level) {
    const int base = RoleManager::Get().GetRoleCurLevelValue(roleID, level);
    // Less in this level than was just given means that part of it filled the level before. With
    // base 10, cur 2 and amount 5 the water goes from 7 of 10 to 12 of 10, passing the top once.
    const bool isNewLevel = cur < amount;
    lastWavePosY = isNewLevel ? Share(cur + base - amount, base) : Share(cur - amount, max);
    targetWavePosY = isNewLevel ? Share(cur + base, base) : Share(cur, max);
    Log::Write(Format("favour of role {} rises from {} to {}", roleID, lastWavePosY, targetWavePosY));
    setWaterYpos(lastWavePosY);
    lvText->SetText(std::to_string(level));

    upText->node->SetAnchoredPosition(originTextPos);
    upText->node->SetActive(false);
    upText->SetText(Format("+{}", amount));
    UpGrade = false;
    alpha = 1;
    showTimer = 2;
    speedTimer = 0;
}

void HeartProgressBubble::ShowUpAnim() {
    lvUpParticle->Play();
    // Hearts that land during the rise only replay the particles.
    if (std::exchange(UpGrade, true)) return;
    upText->node->SetActive(true);
    AudioManager::PlayNamed("heart");
}

void HeartProgressBubble::OnFrame() {
    constexpr float textSpeed = 20, fading = 0.3f, lastMoment = 0.05f;
    if (!UpGrade) return;
    const float passed = Clock::FrameTime();
    showTimer -= passed;
    speedTimer += passed;
    alpha -= fading * speedTimer * speedTimer;
    // The rise takes one second; the water then rests until the timer ends, about 1.95 seconds
    // after the start.
    setWaterYpos(Lerp(lastWavePosY, targetWavePosY, std::min(speedTimer, 1.f)));
    upText->SetAlpha(std::max(alpha, 0.f));
    upText->node->SetAnchoredPosition(upText->node->AnchoredPosition() + Vec2{0, textSpeed * passed});
    if (showTimer > lastMoment) return;
    upText->node->SetActive(false);
    UpGrade = false;
    // This also lets a waiting newcomer go on, since UICharacterBase::IsBeingThanked looks at this
    // node.
    node->SetActive(false);
}

// ---- the water

float HeartWaterMove::EmptyY() const { return -(targetParent->Size().y + node->Size().y) / 2; }

void HeartWaterMove::OnFrame() {
    constexpr float speed = 40;
    Vec2 place = node->AnchoredPosition() - Vec2{speed * Clock::FrameTime(), 0};
    // Two widths to the right puts the piece behind its twin.
    if (place.x < -XLimit) place.x += 2 * node->Size().x;
    node->SetAnchoredPosition(place);
}
