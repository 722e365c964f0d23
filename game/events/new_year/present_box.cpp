/*
 * Shows the present locked, rocking or opening. Rocking is a chain: each turn's end calls the turn
 * to the other side through Rock, until a rest breaks in and starts the chain anew. Both
 * setBoxSate and Open stop the chain before they go on.
 */
#include "game/events/new_year/present_box.h"

#include "engine/draw/image.h"
#include "engine/files/preferences.h"
#include "engine/motion/particles.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/events/festival/festival_keys.h"

static constexpr const char* rest = "rest";

void PresentBox::setBoxSate(bool locked) {
    node->SetActive(!locked && Preferences::GetInt(PrefsKey::first_openDecorateFromDoor) != 1);
    node->Get<Image>()->SetColour({1, 1, 1, 1});
    node->Get<Image>()->SetSprite(BoxlockedImage);
    Lock->SetActive(locked);
    StopRocking();
    if (node->IsActiveSelf()) rotateSelfLeft();
}

void PresentBox::Rock(float degrees, void (PresentBox::*next)()) {
    constexpr int turnsInARow = 7;
    // The count is compared before it grows: calls with 0 to 6 turn the box, the eighth finds 7
    // and rests for two seconds. Each turn goes out and back, so it ends upright.
    if (rotateTimes++ == turnsInARow) return waitForRotate();
    RotateTo(node, degrees, 0.05f).SetLoops(2, Loop::Yoyo).OnComplete([this, next] { (this->*next)(); });
}

void PresentBox::waitForRotate() {
    rotateTimes = 0;
    After(2, [this] { rotateSelfLeft(); }, rest);
}

void PresentBox::StopRocking() {
    CancelAfter(rest);
    Tweens::Kill(node);
    node->SetRotation(0);
    rotateTimes = 0;
}

void PresentBox::Open() {
    StopRocking();
    playOpenAnim = true;
    const Ref<Image> image = node->Get<Image>();
    image->SetSprite(BoxOpenImage);
    image->SetCatchesTouches(false);
    unlockParticle->Play();
    FadeTo(image, 0, 1).SetDelay(2).SetEase(Ease::Linear).OnComplete([this] {
        unlockParticle->StopEmitting();
    });
}
