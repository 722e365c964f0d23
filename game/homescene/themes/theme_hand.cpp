/*
 * Swings a hand between two places until the tutor is marked as completed. ToLeft and ToRight
 * start each other as their moves end, while isPointing and the guide decide in each frame whether
 * the hand is seen.
 */
#include "game/homescene/themes/theme_hand.h"

#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/core/guide/calm_screen.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"

void ThemeHand::StartTutor() {
    isPointing = !Preferences::Has(PrefsKey::IsCompletedTutor);
    ShowHand();
    if (isPointing) ToLeft();
}

void ThemeHand::ShowHand() { rectHand->SetActive(isPointing && !CalmScreen::IsGuiding()); }

void ThemeHand::StopTutor() {
    if (!Preferences::Has(PrefsKey::IsCompletedTutor))
        GameDataManager::SetIntToPrefs(PrefsKey::IsCompletedTutor, 1);
    // Without the two kills the legs would go on starting each other behind the hidden hand.
    tweenPos.Kill();
    tweenScale.Kill();
    isPointing = false;
    ShowHand();
}

Tween& ThemeHand::Go(Vec2 place, float scale, float seconds) {
    tweenPos.Kill();
    tweenScale.Kill();
    tweenScale = ScaleTo(rectHand, scale, seconds).SetEase(Ease::Linear);
    tweenPos = MoveAnchored(rectHand, place, seconds).SetEase(Ease::Linear);
    // Both tweens last equally long, so the caller hangs the next leg on this one alone.
    return tweenPos;
}

void ThemeHand::ToLeft() {
    Go(endPos, endScale, toLeftTime).OnComplete([this] { ToRight(); });
}

void ThemeHand::ToRight() {
    Go(startPos, startScale, toRightTime).OnComplete([this] { ToLeft(); });
}
