#pragma once
#include <string>

#include "engine/scene/routine.h"
#include "game/level/play/picture_level_ui.h"

class Game2TutorialCompletePanel;
class Game2TutorialHand;
class Game2TutorialStepPanel;
class Game2TutorialWordBubble;

// What lies over a jigsaw: its result, and in the first one the tutorial. Of that there are two kinds: A has
// the player practise with a copy, B shows the move once and steps back.
class Game2UIController : public PictureLevelUI {
public:
    static inline Ref<Game2UIController> Instance;

    Game2UIController();
    void OnGameRestartButtonClick();

    // ---- the tutorial; each of its parts is none until it is needed
    Ref<Node> textureGroupMaskPanelGo;  // over the tray
    Ref<Game2TutorialStepPanel> tutorialPanel;
    Ref<Game2TutorialWordBubble> tutorialWordBubble;
    Ref<Game2TutorialHand> tutorialHand;

    void OpenTutorialStepPanel();
    void EnterTutorialStep1TypeA();
    void EnterTutorialStep1TypeB();
    void ExitTutorialStep1TypeB();
    Ref<Game2TutorialCompletePanel> OpenTutorialCompletePanel();
    void EndTutorial();

    void ShowTutorialHand();
    void MoveHand(Vec2 from, Vec2 to, bool repeat);  // world places
    void EndHandsSingleMove();                       // the player acts: kind B has nothing more to show
    void CreatTutorialWordBubble(const std::string& key);
    void HideHandAndBubble();

private:
    void OnCreate() override;
    void BeginStep1();

    Ref<Node> uiCanvas;
    RoutineHandle handFading;

    FIELDS_WITH(PictureLevelUI, uiCanvas, textureGroupMaskPanelGo)
};
