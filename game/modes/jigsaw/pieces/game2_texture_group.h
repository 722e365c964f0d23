#pragma once
#include "engine/input/pointer.h"
#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "game/modes/jigsaw/game2_data_manager.h"
#include "game/modes/jigsaw/pieces/piece_file.h"

class CanvasGroup;
class ClipPlayer;
class Game2OperableTextureGroup;
class Game2TextureGroupBase;
class Game2TextureUnit;
class Image;
class Texture;

// A piece of the jigsaw. Dragged up from the tray, it lands on the nearest free cells: for good at its own
// place, and tinted at any other until the player takes it up again.
class Game2TextureGroup : public Component, public TouchListener, public DragListener {
public:
    int textureGroupIndex = 0;
    PieceShape shape;
    Ref<Game2OperableTextureGroup> belongedOperableTextureGroup;  // its slot
    bool tutorialControlledState = false;                         // the copy that the tutorial shows with

    // A new piece in a slot of its own, below `parent`.
    static Ref<Game2TextureGroup> Make(int index, const PieceShape& shape, const Texture& picture,
                                       Ref<Node> parent);

    bool IsInTray() const { return !detachedState; }
    bool GetPlacedState() const { return placedState; }
    bool IsPlacedCorrectly() const { return placedState && placedResult; }
    bool IsPlacedIncorrectly() const { return placedState && !placedResult; }
    SavedPiece Saved() const { return {shape, placedState, placedResult}; }
    void AdjustTextureGroupPositionBySavedState();  // onto its own place, at once
    void GoBackToTray();                            // from a wrong one

    float GrayFactor() const { return grayFactor; }  // its share of colour
    void RefreshMaterialGrayScale();                 // the fuller the board, the more

    bool OnDragStart(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnDragEnd(const Pointer& pointer) override;
    void OnClick(const Pointer&) override;  // while the magnifier waits: it finds its place by itself

private:
    void OnFrame() override;

    // ---- its look
    void Init(const Texture& picture);
    void CreatOperableTextureGroup();
    Vec2 PlaceOf(Cell cell) const;
    void SetMaterialGrayScale(float factor);
    void SetColorState(CellTint tint);
    void Paint();
    void SetLifted(bool lifted);
    void SetShadowState(bool on);
    void SetGrabArea(bool whole, bool cells);

    // ---- in the hand
    void LiftFromTray();
    void LiftFromBoard();
    void Detach();
    void EnterDragMoveState();
    void UpdateHighlightGridNodePerFrame();
    void ClearHighlight();
    bool HasLeftTheBoard() const;
    void ExitDragMoveState();
    void DragEnableStateRecover() { dragEnable = true; }

    // ---- where it ends
    void RecordLastOccupyGridNodes();
    bool CheckTextureGroupPlacedResult() const;
    void ResetGridNodeColorState() const;
    void CalculatePlaceResult();
    void DragEndSucceed();
    void Settle();
    void Occupy(const Cells& cells, bool correct);
    void Vacate();
    void Cancel();
    void DragCancelled();
    void ReturnToSlot();
    Routine FlyToOwnPlace(std::vector<Ref<Game2TextureGroup>> enemyTextureGroupList);

    // ---- in the tutorial
    void BeginDragInTutorialStep1();
    void JudgeTutorialCopy();
    void PlaceCorrectlyInTutorialStep0();
    void PlaceInCorrectlyInTutorialStep0();
    void PlacedCorrectlyInTutorialStep1();
    void PlacedInCorrectlyInTutorialStep1TypeA();
    void PlacedInCorrectlyInTutorialStep1TypeB();
    void ShowTheWay(bool repeat);

    Ref<Image> clickAreaRT;  // reaches down into the tray, below the piece
    Ref<ClipPlayer> face;    // holds the cells
    Ref<Game2TextureGroupBase> handShadow;
    std::vector<Ref<Game2TextureUnit>> selfTextureUnitList;
    float grayFactor = 0;
    CellTint mainColor = CellTint::Rest;

    bool dragEnable = true;  // not for a moment after a drop
    bool isHorizontalDrag = false, dragMoveState = false;
    bool detachedState = false;  // it has left its slot
    bool placedState = false, placedResult = false;
    float dragMoveTimer = 0;
    Vec2 dragOriginalOffset;  // from the finger, world units
    Cell lastNearestGridNodeIndex = noCell, currentHighlightGridNodeIndex = noCell;
    Cells lastOccupyGridNodeIndexList;

    FIELDS(clickAreaRT, face, handShadow)
};
