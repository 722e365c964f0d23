/*
 * One panel serves a win, a loss and a pause, and ShowWin has to follow Open to give it the title,
 * texts and buttons of its case.
 */
#pragma once
#include "engine/scene/component.h"

class Skeleton;
class Text;

// The panel of a mission's level: won, lost, or paused.
class SpecialFinish : public Component {
public:
    static constexpr int ending = 1, pause = 2;  // why it shows

    static Ref<SpecialFinish> Open();
    // The type counts only when win is false.
    void ShowWin(bool win, int type);
    // The node lives on until the shrinking is done.
    void HideWin();
    void ClickOnRestart();
    void ClickOnBackToDecorate();

private:
    void destroySelf();
    static void Leave(const char* scene);

    Ref<Node> scaleParent;
    Ref<Text> title;
    Ref<Node> restartBtn, backToDecorateBtn, closeBtn;
    Ref<Node> resumeBtn;
    Ref<Node> VicDescription, lossDescription, pauseDescription;
    Ref<Skeleton> friendFigure;

    FIELDS(scaleParent, title, restartBtn, backToDecorateBtn, closeBtn, resumeBtn, VicDescription,
           lossDescription, pauseDescription, friendFigure)
    CALLS(HideWin, ClickOnRestart, ClickOnBackToDecorate)
};
