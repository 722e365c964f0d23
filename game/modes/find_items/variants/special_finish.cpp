/*
 * Tells the player how a mission's level stands and leads on from there. Open creates the panel,
 * ShowWin picks one of three cases and grows it from nothing, and HideWin shrinks it and destroys
 * the node when the tween completes. Restarting or going home loads a scene instead.
 */
#include "game/modes/find_items/variants/special_finish.h"

#include "engine/draw/text.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/level/props/panels.h"

static constexpr float scaleSeconds = 0.3f;

Ref<SpecialFinish> SpecialFinish::Open() { return Panels::Open("SpecialFinish")->Get<SpecialFinish>(); }

void SpecialFinish::ShowWin(bool win, int type) {
    // A win outranks the type. Without one, `pause` means paused and any other value means lost.
    const bool paused = !win && type == pause, lost = !win && !paused;
    scaleParent->SetScale(0);
    ScaleTo(scaleParent, 1, scaleSeconds).SetEase(Ease::OutBack);
    title->SetText(win ? "闯关成功" : paused ? "暂停" : "闯关失败");
    restartBtn->SetActive(!win);
    resumeBtn->SetActive(paused);
    closeBtn->SetActive(false);
    VicDescription->SetActive(win);
    lossDescription->SetActive(lost);
    pauseDescription->SetActive(paused);
    friendFigure->Play(win ? "gaoxing" : paused ? "daiji" : "sangqi", true);
    if (win) AudioManager::PlayWinSound();
    if (lost) AudioManager::PlayNamed("lose");
}

void SpecialFinish::HideWin() {
    ScaleTo(scaleParent, 0, scaleSeconds).SetEase(Ease::InBack).OnComplete([this] { destroySelf(); });
}

void SpecialFinish::destroySelf() { node->Destroy(); }

void SpecialFinish::Leave(const char* scene) {
    // This flag outlives the scene, so it is cleared before the next one loads.
    ScenePath::isPanelShowing = false;
    Scenes::Load(scene);
}

void SpecialFinish::ClickOnRestart() { Leave(SceneName::findItems); }

void SpecialFinish::ClickOnBackToDecorate() {
    if (Board().mission) Board().mission->endMissionLv();
    Board().SetCurGameIndex(HomePage::rooms);
    Leave(SceneName::home);
}
