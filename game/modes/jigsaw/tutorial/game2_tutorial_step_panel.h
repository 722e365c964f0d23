#pragma once
#include "engine/scene/component.h"
#include "engine/scene/routine.h"

class ClipPlayer;
class Game2OperableTextureGroup;
class Game2TutorialRightPositionIndicator;
class Image;

// The first step of the jigsaw's tutorial: a piece, its place, and a hand on the way between them.
class Game2TutorialStepPanel : public Component {
public:
    void EnterTutorialStep0();
    void OnSkipButtonClick();

    // ---- the player practises with a copy of the piece
    void DragBeginInTutorialStep0();
    void DragCancelledInTutorialStep0();
    bool CheckPlacedResult() const;  // does it lie within a cell of its place?
    Vec2 TargetPosition() const;

private:
    Routine ShowStep0(bool withCopy);
    Ref<Game2OperableTextureGroup> CopyOf(const Game2OperableTextureGroup& slot) const;

    Ref<Node> middleArea;
    Ref<Node> maskPanelGo;  // keeps all touches until the hand is there
    Ref<ClipPlayer> selfAnim;
    Ref<Image> selfImage;
    Ref<Node> skip;  // in the board's corner

    Ref<Game2TutorialRightPositionIndicator> targetTutorialRightPositionIndicator;
    Ref<Game2OperableTextureGroup> targetOperableTextureGroup;
    Vec2 targetOperableTextureGroupOriginalPosition;
    Ref<Node> tutorialWordBubble0Go;

    FIELDS(middleArea, maskPanelGo, selfAnim, selfImage, skip)
    CALLS(OnSkipButtonClick)
};
