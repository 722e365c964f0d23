#pragma once
#include "engine/scene/routine.h"
#include "game/level/play/picture_level.h"
#include "game/modes/jigsaw/pieces/piece_shape.h"

class CanvasGroup;
class Game2OriginalTextureUnit;
class Game2TextureGroup;
class Image;
class JigsawBoard;
class JigsawTray;
class RawImage;

// A jigsaw: a picture in pieces of up to five cells, which gains its colour as the player puts it together.
// Half of it earns the first star, all of it three.
class Game2Controller : public PictureLevel {
public:
    static inline Ref<Game2Controller> Instance;

    Ref<JigsawBoard> board;
    Ref<JigsawTray> tray;
    Ref<RawImage> bg, bgGray;  // hold the picture, and the pale one of the empty board
    std::vector<Ref<Game2TextureGroup>> allMaskTextureGroupList;  // the pieces, by their numbers

    int correctPlacedGridNodeNum = 0;
    float currentTemplateProgress = 0;  // their share of all cells
    static int StarsFor(int correctCells);
    void OnPlacedCorrectly(const Game2TextureGroup& piece);  // counts it, saves, and ends a whole picture
    void GameWin();                                          // puts the tray away; for a scene's own button

    // ---- the magnifier: the next piece that is tapped in the tray finds its place by itself
    bool propUsingState = false;
    void OnSeekPropertyButtonClick();
    bool TakeMagnifierClick();  // false when none waits for a piece
    void EndMagnifier();

    // ---- the tutorial
    static inline const Cells tutorialFirstGroupIndexList{{4, 6}, {5, 5}, {5, 6}, {6, 5}};
    int currentTutorialStepIndex = 0;
    bool tutorFinished = false;  // the banner was asked for
    bool IsTutorialStep0() const;
    bool IsTutorialStep1() const;
    Vec2 GetFirstTutorialTextureGroupTargetPosition() const;
    Game2OriginalTextureUnit& GetOriginalTextureUnitForTutorial(size_t index) const;
    RoutineHandle UIItemFadeOut(Ref<CanvasGroup> group);  // it ends switched off, and opaque again

    // ---- as bars and panels call it
    void RestartLevel() override;
    void OnClickFindTool() override { OnSeekPropertyButtonClick(); }
    bool IsUsingProp() const override;

private:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

    Task<bool> BuildLevel() override;
    Task<bool> GetCurrentGreyAndColorTexture();
    void LoadTextureGroupData();
    void CreatTextureGroup(int index, const PieceShape& shape);
    void Open() override;
    void RaiseTable();
    void MoveTableTop(float up);
    void AdjustUILayoutForBanner();

    void RefreshCorrectPlacedGridNum(int addNum);
    void Count(int correctCells);
    void ShowProgress();
    void RefreshAllTextureGroupMaterialGrayScale();
    void SaveTextureGroupData() const;
    int StarsNow() const override;
    bool MayUseMagnifier() const;
    bool HasPieceForMagnifier();
    void OnTextureGroupScrollRectDrag();

    Ref<Node> middleAreaRT, bottomAreaRT;  // hold the board, and the tray
    Ref<Node> table;                       // behind the tray
    Ref<Node> doneNote;                    // on the table, once the tray has gone
    Ref<Node> totalMaskPanel;
    Ref<Image> middleAreaMaskPanelImage, bottomAreaMaskPanelImage;
    Ref<Node> magnifierTip;

    bool textureGroupClickEnable = false;
    bool bannerShowed = false;
    float tableRise = 0;

    FIELDS_WITH(PictureLevel, board, tray, bg, bgGray, middleAreaRT, bottomAreaRT, table, doneNote,
                totalMaskPanel, middleAreaMaskPanelImage, bottomAreaMaskPanelImage, magnifierTip)
    CALLS(GameWin)
};
