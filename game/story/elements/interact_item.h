#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/story/actions/action_table.h"
#include "game/story/elements/element_record.h"

class PuzzleElement;
class Skeleton;
class StoryPicture;

// What sets an element off.
enum class InteractType {
    doNothing,
    click,
    drag,
    slide,
    automatic,        // the level's start, if it shows
    groupAuto,        // only another element
    autoWhenDisable,  // the level's start, also while hidden
    press,
    directionDrag,
};

// What the actions of a story level read and change of an element. What never changes stays in its record.
struct ElementState {
    using Names = std::vector<std::string>;

    fileItemInfo myinfo;  // with its bounds and moveDelta at the level's scale
    float scaleParm = 1;  // that scale
    InteractType interactType = InteractType::doNothing;
    bool canInteract = false, needCollect = false, functionOpen = false, canrecord = true;

    // ---- cursors
    std::vector<InteractEventType> interactEventTypeList;
    int eventIndex = 0;
    int currentState = 0, maxState = 1;
    int PlaySoundIndex = 0, animIndex = 0;

    // ---- whom it acts on. An empty list of targets, or of things to show or shake, is one empty name.
    Names targetIndex, targetChangePicIndex, targetShakeIds, nextShowItems, dragDest;
    Names connectedItems, nextHideItems, groupIndex, switches, targetRot;
    Names usedItem;  // never shown again
    Ref<InteractItem> tempTargetFuncObj, lastTarget;

    // ---- on its way to being collected
    bool delayFunc = false, collect = false, Delaycollect = false;

    // ---- as a piece, and as a place for pieces
    int dragIndex = 0, lastDragIndex = -1;  // entries of dragDest
    std::string lastDragTarget, currentHoldObj;
    bool ObjectHasItem = false;
    Vec2 DragDeltaPos;
    Vec2 originAncoredPos, moveTargetPos;  // local positions

    // ---- as a counter, a pan for recipes, a speaker
    int currentValue = 0;
    Names currentFomulaItems;
    int currenFomulaStep = 0;
    Names words;
    std::vector<int> keyWordIndex;
    int showWordIndex = 0, currenWordIndex = 0;  // the one it passes on, and the one it was given
};

// An element of a story level: a layer of the picture with a list of actions. A touch runs the list from its
// cursor until an action stops it; a find whose state has reached its last is collected.
class InteractItem : public Component, public ElementState {
public:
    static bool IsFigure(const std::string& name) { return name.find("Anim") != name.npos; }
    const std::string& Name() const { return node->name; }

    // ---- set-up, in this order
    void Init(const fileItemInfo& info, Ref<StoryPicture> of);
    void createMask();
    void DeRecord();
    void ClearRecord();
    void ScrollMakeCopy();
    void ResumeWait();  // what it was waiting for when the level was left begins again
    void DoAutoMove();

    // ---- input
    void setState();                           // a tap, a press, a stroke or a hint
    void DragItemReachDest(Vec2 canvasPoint);  // it was let go there
    void DragItemReachDestByDirection(Vec2 canvasPoint);
    void setLockFinish();
    void HideLockShowItems();

    // ---- the run. Faults of the level end it, and those around it, with a line in the log.
    void setStateInfo();  // from the cursor on
    void MoveFinish();
    std::function<void()> WaitForFewSeconds();  // to be called when the wait is over
    void CancelWaits();
    void Later(float seconds, std::function<void()> step);
    void Keep(const Tween& tween);  // its own, until it ends
    void FinishTweensSilently();

    // ---- other elements; a name that none has is a fault
    InteractItem& Element(const std::string& name) const;
    void ForEach(Names names, const std::function<void(InteractItem&)>& act) const;
    InteractItem& Destination(int index) const;
    StoryPicture& Picture() const;

    // ---- what several actions do
    void setInteractType(int code);
    void setClickEventType(const std::vector<int>& codes);
    void setClickable();
    void setInteractEnable() { SetTakesHits(true); }
    void CollectOnNextRun();
    void PlaySound();
    void ChangePicFunc();
    void CheckIfObjCanCollect();
    void DoTargetFunctionImeditely();
    void DoTargetFunctionDelay();
    void DoTempTargetFunctionImmedite() { DoTargetFunctionImeditely(); }
    void DoFunctionDelay() { DoTargetFunctionDelay(); }
    void HidePickFunc() { node->SetActive(false); }
    void SetOriginParent();
    void record(bool recordPos);
    void ForceRecord(bool recordPos);  // also one that isn't recorded; from now on it isn't

    // ---- its look
    Graphic& Look() const;  // the picture or the figure
    bool TakesHits() const;
    void SetTakesHits(bool on);
    float RestingScale() const { return restingScale; }
    void ShowPicture(const std::string& name);
    bool HasAnimation() const;  // at animIndex
    bool AnimationLoops() const;
    void PlayAnimation();
    void setStartAnim();
    void ShowWords(const std::string& text);
    void Shake();
    void LoopMove();
    void showDetailObj();
    void ShowLockObj();

    // ---- while it is dragged
    void ChangeToDragPic();
    void checkY(Vec2 worldPosition);
    void BackToNormalPic();

    Ref<PuzzleElement> puzzleItem;
    Tween pulse;  // an endless one, of which it has only one at a time

private:
    struct WaitStart {
        int eventIndex, PlaySoundIndex;
        Vec2 position;
    };

    void OnCopied(const Component& original) override;
    void ReadLists();
    Then RunNextAction();
    bool Reaches(const InteractItem& destination, Vec2 canvasPoint) const;
    void HandIn();

    bool IsRecorded() const;
    std::string StateLine(bool withPosition) const;
    void Restore(const Names& fields);
    void RestoreCollectable(int shownState);
    void RestoreAnimation(int index);
    void RememberWait(const WaitStart& start);
    void ForgetWait();

    void InitAnim(const std::string& assetName);
    void DressFigure();
    void Play(const std::string& animation, bool loop);
    void AnimComplete(int track, const std::string& animation);
    void AddLabel();
    void ShowStatePicture();
    void ShowAtOwnSize(const std::string& name, float scale);
    void BecomeChangeAnim();
    void BecomeBaseAnim();

    Ref<StoryPicture> picture;
    Ref<Image> image;  // a figure has none
    Ref<Skeleton> mySkg;
    Ref<Text> showTxt;
    Ref<Node> originParent, lockObj;
    std::vector<int> SountPlayIndexes;
    Names animations, animloops;
    float restingScale = 1;
    bool playsLoop = false;
    bool changedPose = false;
    int loopTimes = 0;

    std::vector<Tween> tweens;
    Tween shaking;
    int waitRound = 0;  // waits begun in an earlier one are cancelled
    int pendingSteps = 0;
};
