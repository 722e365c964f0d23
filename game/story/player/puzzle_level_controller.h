#pragma once
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/scene/routine.h"
#include "engine/scene/scenes.h"
#include "game/level/play/story_level_in_play.h"
#include "game/level/result/finish_msg.h"

class BottomScrollView;
class BottomTipController;
class Bundle;
class CommonTopBar;
class EnterLoadingPanel;
class Game4FingerController;
class IdleTips;
class Image;
class InteractItem;
class PuzzleElement;
class StoryAssets;
class StoryPicture;
class StoryTutorial;
struct Gesture;
struct PuzzleTemplate;

// A story level from its loading bar to its result: it has the picture built, collects what the elements hand
// in, and counts the stars.
class PuzzleLevelController : public StoryLevelInPlay {
public:
    static inline Ref<PuzzleLevelController> Instance;

    // ---- finds
    void PuzzleElementSucceed(Ref<PuzzleElement> element);
    bool IsCollected(const std::string& name) const;  // for good; a timed level keeps nothing
    bool IsTaken(const std::string& name) const;      // also while it flies to the bar
    void OnTap(const Gesture& tap);
    void SetUIEnabled(bool on) override;

    // ---- stars and the end
    int CheckStars() override;  // stores and pays a gain; the best so far
    bool CheckWin();
    void ShowTemplateCompletedPanel(int stars);
    void ReplayCurrentTemplate();
    void RestartLevel() override { ReplayCurrentTemplate(); }
    std::string getGameModeName() const override;
    float getLeftTime() const override { return countDownMaxTimer - curCostTimer; }
    int getRebornTime() const { return rebornTime; }

    // ---- hints
    void HintBtnClick(Ref<Node> chip, int index) override;
    void ShowHintBubble() override;
    void HideHintBubble() override;
    bool CanPerformHint(const Node& chip) const;
    void HintCallBackSuccess(const Node& chip);  // outside puzzles a hint does the deed
    void HideBubbleRoutine();                    // hint, tip and close-up
    void showTutor();                            // the player did what the tutorial, if it runs, pointed at

    int hintIndex = 0;            // the chip pressed last
    std::vector<int> findedItem;  // for each chip: 1 when collected

private:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;

    // ---- opening
    Task<> Decode(std::shared_ptr<Bundle> bundle);
    Task<> GameInit();
    bool Build();  // false when the level can't be built
    void GiveUp(const std::exception& error);
    void ReportStart() const;
    void ReadProgress();
    void BuildPicture(PuzzleTemplate& level, std::shared_ptr<const StoryAssets> assets);
    void Open(const PuzzleTemplate& level);
    void SetUpCountDown();
    std::vector<std::string> HintTexts(int count) const;

    // ---- collecting
    Routine Collect(Ref<InteractItem> element);
    void Count(const std::string& name);
    int TakenCount() const;  // with those that fly
    bool IsTimeUp() const { return gameType == timed && curCostTimer >= countDownMaxTimer; }
    void CoverWhileNeeded();
    void SaveProgress() const;
    void ShowFinds();
    void FindBottomBarCorrectPos(int index);
    Ref<Node> HilightUIElement(const Node& target, float duration) const;
    Routine PlayFlyToDestAnim(Ref<Node> src, Ref<Node> dest, float duration) const;
    static void PlayDestroyHilightAnim(Ref<Node> target, float duration);

    // ---- hints
    void ShowOneBubble();

    // ---- the end
    int StarsNow() const;
    void EndEarly();
    void WinInTime();
    void ReceiveButtonMsgFromTemplateCompletedPanel(FinishMsg message);

    Ref<StoryPicture> picture;
    Ref<BottomScrollView> bottomScrollView;
    Ref<BottomTipController> bottomTipsController;
    Ref<Game4FingerController> fingerController;
    Ref<IdleTips> idleTips;
    Ref<StoryTutorial> tutorial;
    Ref<CommonTopBar> topBar;
    Ref<Node> topBarTip;
    Ref<EnterLoadingPanel> enterLoadingPanel;
    Ref<Image> totalMaskImage;  // takes all touches while the last find flies or a miss shows
    Ref<Image> BG;
    Ref<Node> uiCanvasRT, results;
    Template hilightPrefab, tailParticle, errorMarkerPrefab;

    Task<> decoding;  // of what follows, while the bar runs
    std::shared_ptr<PuzzleTemplate> script;
    std::string edition;                          // the fingerprint of its text
    std::shared_ptr<const StoryAssets> pictures;  // none when anything is damaged, or there is no memory
    bool lacksMemory = false;

    std::string tutor;  // "t" for the first level's tutorial twin
    bool isOpen = false;
    std::vector<Ref<InteractItem>> allFinalElementList;  // the finds, in the bar's order
    std::vector<std::string> collectedObjs;              // in the order of collecting
    std::set<std::string> BottomTempcollectedObjs;       // also those of a timed level
    std::set<std::string> goneBefore;  // of a hunt that is taken up again: taps go to what lies there now
    int allNeedPickCount = 0, currentPickCount = 0;
    std::vector<std::string> flying;  // on their way to the bar
    bool isHeld = false;              // by a miss or the tutorial
    Ref<Node> currenPressHintBtn;
    bool wasTipUp = false;
    Ref<Node> speechBeforeTip;

    float countDownMaxTimer = 120, curCostTimer = 0;  // whole seconds
    float timeSpan = 0;                               // of the second that runs
    bool timeOutShown = false;

    FIELDS(picture, bottomScrollView, bottomTipsController, fingerController, idleTips, tutorial, topBar,
           topBarTip, enterLoadingPanel, totalMaskImage, BG, uiCanvasRT, results, hilightPrefab, tailParticle,
           errorMarkerPrefab)
};

// The name by which the story's scene asks for it.
class Game4Controller : public PuzzleLevelController {};
