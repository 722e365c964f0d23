#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "game/level/play/layer_file.h"
#include "game/level/play/picture_level.h"

class Game3CompareImage;
class Game3FingerGestureController;
class Image;
class TeachCircle;
class TutorialGroup;

// Spot the difference: the same picture twice, one above the other, but for a few places. Half of them earn
// the first star, all of them three.
class Game3Controller : public PictureLevel {
public:
    static inline Ref<Game3Controller> Instance;

    Ref<Game3CompareImage> upperCompareImageComponent, lowerCompareImageComponent;
    int foundDifferentiaNum = 0, totalDifferentiaNum = 0;
    bool mandatoryFocusState = false;  // a spotlight shows, and the pictures stand still
    bool tutorialEnableState = true;   // it runs, or it is too early to tell

    void FindOneDifferentiaSuccessfully(int targetDifferentiaIndex);
    static int StarsFor(int found, int all);
    void OnSeekPropertyButtonClick();
    void ReplayCurrentTemplate();

    // ---- as bars and panels call it
    void RestartLevel() override { ReplayCurrentTemplate(); }
    void OnClickFindTool() override { OnSeekPropertyButtonClick(); }
    bool IsUsingProp() const override;
    void SetTemplateProgressBarPosition() override;

private:
    void OnCreate() override;
    void OnStart() override;
    void AdjustUILayoutForBanner();

    // ---- building
    Task<bool> BuildLevel() override;
    void CalculateUpperLowerAreaSizeAndPosition();
    Task<int> LoadTemplatePsdJson();  // 0; -1 when it tells of no picture with differences
    Task<bool> CreatCompareImage();
    Task<bool> AddDifferentia(const std::string& name, const LayerRect& rect);
    void SetAllDifferentiaImageVisibleState();
    void Open() override;
    void LoadTemplateProgressData();
    void RecoverCompareImageState();
    Routine PlayCompareImageAppearAnim();
    Tween ScaleBoth(float to, float seconds);
    void SetMask(bool on);

    // ---- finding
    void MarkFound(int index);
    void RefreshTemplateProgress();
    int StarsNow() const override;

    // ---- hints, and the tutorial
    Ref<Node> WherePatchShows(int index) const;
    Routine MoveAndFocus(int index);
    void DifferentiaMandatoryFocus(Ref<Node> differentiaRT);
    void EndFocus();
    void TutorialStateCheck();
    Routine PlayTutorial();
    int GetEasiestDifferentiaIndex() const;  // the largest

    Ref<Game3FingerGestureController> fingerGestureController;
    Ref<Node> uiCanvasTF;                          // for the tutorial's hints
    Ref<Node> upperHalfAreaRT;                     // the room of the upper picture
    Ref<Node> upperAreaRT, lowerAreaRT;            // frames
    Ref<Node> upperImageAreaRT, lowerImageAreaRT;  // the windows in them
    Ref<TeachCircle> teachCircle;
    Ref<Image> totalMaskPanelImage;
    Template pictureTemplate, areaTemplate, tutorialTemplate;

    float templateBasePixelWidth = 0, templateBasePixelHeight = 0;
    LayerFile::Layers allDifferentiaPixelRectDictionary;
    std::vector<std::string> allFoundDifferentiaNameList;
    Ref<TutorialGroup> currentTutorialUIGroup;

    FIELDS_WITH(PictureLevel, fingerGestureController, uiCanvasTF, upperHalfAreaRT, upperAreaRT, lowerAreaRT,
                upperImageAreaRT, lowerImageAreaRT, teachCircle, totalMaskPanelImage, pictureTemplate,
                areaTemplate, tutorialTemplate)
};
