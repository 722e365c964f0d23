#pragma once
#include <string>
#include <vector>

#include "engine/core/task.h"
#include "engine/scene/scenes.h"
#include "game/core/seams/level_in_play.h"
#include "game/level/result/finish_msg.h"
#include "game/startup/packages/download_state.h"

class ClipPlayer;
class CommonTopBar;
class EnterLoadingPanel;
class FindPicture;
class FindTools;
class FindVariant;
class Game1FingerController;
class ItemBar;
class PropArea;
struct Gesture;

// A find-items level: things hidden in a large picture, and a bar that shows what to look for. What the
// player taps flies to its chip; half of it earns the first star, all of it three.
class Game1Controller : public LevelInPlay {
public:
    static inline Ref<Game1Controller> instance;

    std::vector<Ref<Node>> activeChips;      // elements still to be found, in the picture's order
    std::vector<std::string> finishedChips;  // found ones, in the player's order
    bool isAnimating = false;                // the magnifier shows something: taps wait
    bool findOneType = false;                // a festival's level: one thing among many that look alike

    // ---- the level's parts
    Ref<Game1FingerController> finger;
    Ref<FindPicture> pivot;
    Ref<ItemBar> scrollView;
    Ref<FindTools> tools;
    Ref<PropArea> propArea;
    Ref<FindVariant> variant;

    void OnTap(const Gesture& gesture);
    Ref<Node> FindUnfinishedChipInView() const;  // the first that is asked for and whose chip can be seen
    Ref<Node> FindFirstUnfinishedChip() const;
    Ref<Node> FindRandomChip() const;
    std::vector<Ref<Node>> AskedNow() const;                    // of those still to be found
    bool IsBusy() const { return isAnimating || popping > 0; }  // a hint would come amiss

    // ---- for the variants
    bool IsFindUnderWay() const { return flying > 0; }
    Routine PlayCompleteAnim(Ref<Node> element);  // the ordinary find: a copy flies to its chip
    Routine PlayFlyToDestAnim(Ref<Node> src, Ref<Node> dest, Template tail);
    void Lose();

    void UpdateRewardMinTime(int currentTime);  // keeps the level's best time
    static void DeleteAllGame1Data();

    // ---- as bars, buttons and panels call it
    int CheckStars() override;  // of this round; a gain is paid
    void RestartLevel() override;
    void OnClickFindTool() override;
    bool ScanItemClick() override;
    void addTime() override;
    bool HideDark() override;
    bool IsUsingProp() const override;
    void SetUIEnabled(bool enabled) override;
    void ShowHintBubble() override;

private:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;

    // ---- building
    void ChooseVariant();
    Task<> GameInit(DownloadState state);
    Task<bool> BuildLevel();
    void LoadProgress();
    void FillBar();
    void AdjustUILayoutForBanner();
    void Fail();
    void FinishUIInit();
    void CommonTopBarInit();
    void Open();
    Routine ZoomIn();
    void ShowBanner();

    // ---- finding
    static Ref<Node> HitAmong(const std::vector<Ref<Node>>& elements, Vec2 canvasPoint);
    bool HilightAgain(Vec2 canvasPoint);
    void Find(Ref<Node> element);
    void Miss(Vec2 pixel);
    void SaveProgress();
    Routine PlayFind(Ref<Node> element);
    Ref<Node> AddParticlesToTarget(const Node& src, const Template& tail) const;
    Routine ShowNextChip();
    void ShowErrorMarker(Vec2 pixel);
    void OfferDynamicProp();

    // ---- stars and the end
    int StarsNow() const;
    void NoteFinds();
    void ShowProgress(bool successTip);
    void CheckWin();
    void ShowTemplateCompletedPanel(int starNum);
    void ReceiveButtonMsgFromTemplateCompletedPanel(FinishMsg buttonMsg);
    void showSpecialSetting();

    Ref<EnterLoadingPanel> enterLoadingPanel;
    Ref<CommonTopBar> topBar;
    Ref<Node> canvas;     // above the bars: for what flies, and for marks
    Ref<Node> results;    // above all: for the result screen
    Ref<Node> maskImage;  // catches all touches while it shows
    Ref<ClipPlayer> scanBtn;
    Ref<Node> settingBtn, backBtn;  // the way out: of a level of the lists, of a mission's
    Ref<Node> DynamicPropParentTF;
    Template errorMarker, dynamicProp, tailParticle;

    std::string levelName;
    bool isBuilt = false;  // before that no thing is left to find either
    bool levelInitfinish = false;
    bool tutorFinished = true;  // the banner was asked for
    int popping = 0;            // things that were just tapped and haven't left their place yet
    int flying = 0;             // these, and those on their way to their chips
    int errorCount = 0, findBtnErrorCount = 0;
    float dynamicPropWaitTimer = 0;  // seconds without a find

    FIELDS(finger, pivot, scrollView, tools, propArea, enterLoadingPanel, topBar, canvas, results, maskImage,
           scanBtn, settingBtn, backBtn, DynamicPropParentTF, errorMarker, dynamicProp, tailParticle)
    CALLS(showSpecialSetting)
};
