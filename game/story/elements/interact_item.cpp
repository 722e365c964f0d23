// An element's set-up, its input, and the run through its actions.
#include "game/story/elements/interact_item.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/screen_tools.h"
#include "game/story/elements/action_run.h"
#include "game/story/elements/element_sounds.h"
#include "game/story/elements/puzzle_element.h"
#include "game/story/elements/script_text.h"
#include "game/story/player/puzzle_level_controller.h"
#include "game/story/player/story_picture.h"

using ScriptText::ListOrNone;

static constexpr float functionDelay = 2;  // seconds
static constexpr int mostPending = 64;     // timers, or tweens, of one element

static PuzzleLevelController& Level() { return *PuzzleLevelController::Instance; }

// ---- set-up

void InteractItem::Init(const fileItemInfo& info, Ref<StoryPicture> of) {
    picture = of;
    myinfo = info;
    puzzleItem = node->Get<PuzzleElement>();
    image = node->Get<Image>();
    originParent = node->Parent();
    scaleParm = picture->scaleAmout;
    // Scales the copy in myinfo and leaves info as it was, so MoveTargetPos and DragDeltaPos, read
    // from info below, are multiplied separately.
    for (Vec2* length :
         {&myinfo.moveDelta, &myinfo.leftVec, &myinfo.rightVec, &myinfo.topVec, &myinfo.bottomVec})
        *length = *length * scaleParm;

    maxState = info.maxStep;
    currentState = info.currentState;
    needCollect = info.collect;
    canInteract = info.canInteract;
    functionOpen = info.functionOpen;
    canrecord = info.canRecord;
    ObjectHasItem = info.ObjectHasItem;
    lastDragIndex = info.lastPosOnIndex;
    lastDragTarget = info.lastDragTarget;
    currentHoldObj = info.currentHoldObj;
    currentValue = info.currentValue;
    showWordIndex = info.wordIndex;
    // Element needs the other one to be known to the picture already; a name it can't find throws
    // out of Init.
    if (!info.lastTarget.empty()) lastTarget = &Element(info.lastTarget);
    // Turns a point counted from the lower left corner into one counted from the centre: at scale
    // 2 with an area of 800 by 600, (100, 50) becomes (200, 100) - (400, 300) = (-200, -200). A
    // zero vector means no target.
    if (info.MoveTargetPos != Vec2{})
        moveTargetPos = info.MoveTargetPos * scaleParm - picture->templateAreaRT->Size() / 2;
    if (!info.DragDeltaPos.empty()) DragDeltaPos = ScriptText::Pair(info.DragDeltaPos) * scaleParm;
    ReadLists();
    setClickEventType(info.InteractEventType);
    setInteractType(info.interactType);

    node->SetPivot(ScriptText::Pair(info.pivot));
    if (Name().find("Txt") != std::string::npos) AddLabel();
    if (IsFigure(Name())) {
        restingScale = scaleParm;
        if (!info.animDataAsset.empty()) InitAnim(info.animDataAsset);
    }
    // This one lock is drawn too large for tablets.
    if (Name() == "mimaManager" && Board().templateName == "g4-03-03" && SAUtil::isWidthSreen())
        restingScale = 0.75f;
    node->SetScale(restingScale);
    SetTakesHits(info.raycastEnable);
}

void InteractItem::ReadLists() {
    targetIndex = Joined::Split(myinfo.DoTargetIndex, ',');
    targetChangePicIndex = Joined::Split(myinfo.targetChangeIndex, ',');
    targetShakeIds = Joined::Split(myinfo.targetShakeIndexes, ',');
    nextShowItems = Joined::Split(myinfo.nextShowItems, ',');
    dragDest = Joined::Split(myinfo.dragDest, ',');
    switches = Joined::Split(myinfo.switches, ',');
    connectedItems = ListOrNone(myinfo.connectItems);
    nextHideItems = ListOrNone(myinfo.nextHideItem);
    groupIndex = ListOrNone(myinfo.groupIndex);
    targetRot = ListOrNone(myinfo.targetRot);
    words = ListOrNone(myinfo.words, '|');
    if (!myinfo.keyWordIndex.empty()) keyWordIndex = ScriptText::Integers(myinfo.keyWordIndex);
    SountPlayIndexes.clear();
    // An empty entry becomes 0 and keeps its turn, so "1,,3" plays 1, nothing, then 3.
    for (const std::string& code : Joined::Split(myinfo.soundPlayIndex, ','))
        SountPlayIndexes.push_back(code.empty() ? 0 : ScriptText::Integer(code));
}

void InteractItem::setClickEventType(const std::vector<int>& codes) {
    interactEventTypeList.clear();
    for (const int code : codes) interactEventTypeList.push_back(ElementAction::FromCode(code));
}

void InteractItem::setInteractType(int code) {
    using Effect = PuzzleElementDragEffectType;
    // Codes from 0 to 8 are cast; -1 or 9 gives doNothing. The method enables input and itself
    // disables none.
    const bool known = code >= 0 && code <= static_cast<int>(InteractType::directionDrag);
    interactType = known ? InteractType{code} : InteractType::doNothing;
    if (interactType == InteractType::click) puzzleItem->SetClickEnableState(true);
    if (interactType == InteractType::press) puzzleItem->pressEnableState = true;
    if (interactType == InteractType::drag) puzzleItem->SetDragEnableState(true, Effect::Follow);
    if (interactType == InteractType::slide) puzzleItem->SetDragEnableState(true, Effect::Slide);
    if (interactType != InteractType::directionDrag) return;
    puzzleItem->SetDragEnableState(true, Effect::DirFollow);
    puzzleItem->isCanHorizontal = myinfo.isCanHorizontal;
    puzzleItem->isCanVertical = myinfo.isCanVertical;
}

void InteractItem::setClickable() { setInteractType(static_cast<int>(InteractType::click)); }

// Set-up calls it after DeRecord, so a restored element is judged by its restored visibility, and
// the cursor goes back to 0 whatever the record said.
void InteractItem::DoAutoMove() {
    const bool starts = interactType == InteractType::autoWhenDisable ||
                        (interactType == InteractType::automatic && node->IsActiveSelf());
    if (!starts) return;
    eventIndex = 0;
    setStateInfo();
}

// ---- other elements

StoryPicture& InteractItem::Picture() const { return *picture; }

InteractItem& InteractItem::Element(const std::string& name) const {
    InteractItem* const element = picture->Find(name);
    if (!element) throw ScriptFault(Format("{} names \"{}\", which is no element", Name(), name));
    return *element;
}

// Takes the names by value, so act may change the element's own list while the loop runs. The
// first unknown name throws and leaves the rest undone.
void InteractItem::ForEach(Names names, const std::function<void(InteractItem&)>& act) const {
    for (const std::string& name : names) {
        ActionRun::CountAction();
        act(Element(name));
    }
}

InteractItem& InteractItem::Destination(int index) const {
    return Element(ScriptText::Entry(dragDest, index));
}

// ---- input

void InteractItem::setState() {
    showWordIndex = 0;
    if (!canInteract) return;
    Level().showTutor();
    ActionRun::Do(Name(), [this] {
        setStateInfo();
        Log::Write(Format("name: {} , currentState{} maxState: {}", Name(), currentState, maxState));
        if (currentState != maxState) return;
        if (needCollect)
            HandIn();
        else if (!myinfo.isSwitch)
            SetTakesHits(false);
    });
}

void InteractItem::HandIn() {
    ShowAtOwnSize(myinfo.finshPickupPic, 1);
    Level().PuzzleElementSucceed(puzzleItem);
    currentState = 0;
    canInteract = true;
}

bool InteractItem::Reaches(const InteractItem& destination, Vec2 canvasPoint) const {
    return canInteract && destination.node->ContainsCanvasPoint(canvasPoint) && !destination.ObjectHasItem &&
           destination.node->IsActive();
}

void InteractItem::DragItemReachDest(Vec2 canvasPoint) {
    // Where places overlap, the first in dragDest wins. A name without an element sends the piece
    // back, yet the search goes on.
    const auto reached = std::ranges::find_if(dragDest, [&](const std::string& name) {
        const InteractItem* const destination = picture->Find(name);
        if (!destination) puzzleItem->BackToDragOriginalPosition();
        return destination && Reaches(*destination, canvasPoint);
    });
    if (reached == dragDest.end()) {
        puzzleItem->BackToDragOriginalPosition();
    } else {
        Level().showTutor();
        dragIndex = static_cast<int>(reached - dragDest.begin());
        setStateInfo();
    }
    record(true);
}

void InteractItem::DragItemReachDestByDirection(Vec2 canvasPoint) {
    // The whole dragDest text counts as one name here, not as a list, and a miss doesn't send the
    // piece back.
    const InteractItem* const destination = picture->Find(myinfo.dragDest);
    if (destination && Reaches(*destination, canvasPoint)) {
        Level().showTutor();
        setStateInfo();
    }
    record(true);
}

void InteractItem::setLockFinish() {
    SetTakesHits(true);
    if (myinfo.finshPickupPic.empty()) {
        HidePickFunc();
        record(true);
    } else {
        PlaySound();
        ShowPicture(myinfo.finshPickupPic);
        CollectOnNextRun();
    }
    // Walks a copy, since setState may change the list, and uses Find, so an unknown name is
    // passed over where Element would throw.
    for (const std::string& name : Names(targetIndex))
        if (InteractItem* const target = picture->Find(name)) target->setState();
    HideLockShowItems();
}

void InteractItem::HideLockShowItems() {
    for (const std::string& name : nextShowItems)
        if (InteractItem* const shown = picture->Find(name)) {
            shown->HidePickFunc();
            shown->record(true);
        }
}

// ---- the run

Then InteractItem::RunNextAction() {
    if (eventIndex < 0 || eventIndex >= std::ssize(interactEventTypeList)) return Then::Stops;
    ActionRun::CountAction();
    const ElementAction& action = ElementAction::Of(interactEventTypeList[static_cast<size_t>(eventIndex)]);
    Log::Write(Format("name: {} event index: {}", Name(), action.name));
    // The cursor moves on before the action runs: at index 2, start keeps 2 for a resume while
    // eventIndex is already 3. An action that sets the cursor itself therefore has the last word.
    const WaitStart start{eventIndex++, PlaySoundIndex, node->AnchoredPosition()};
    const Then then = action.run(*this);
    if (then == Then::Waits) RememberWait(start);
    return then;
}

// Runs actions in a loop until one stops or waits, or the list ends. After a plain stop or a wait
// the cursor stays behind that action, so the next run goes on there; a rewind starts over.
void InteractItem::setStateInfo() {
    ActionRun::Do(Name(), [this] {
        Then then = RunNextAction();
        for (; then == Then::GoesOn || then == Then::RecordsAndGoesOn; then = RunNextAction())
            if (then == Then::RecordsAndGoesOn) record(true);
        if (then == Then::RewindsAndStops) eventIndex = 0;
        // The nested run takes the rest of the list first, so the record after it holds what those
        // actions changed.
        if (then == Then::RunsOnThenRecords) setStateInfo();
        if (then == Then::RunsOnThenRecords || then == Then::RecordsAndStops) record(true);
    });
}

void InteractItem::MoveFinish() {
    // Goes first: a note left in place would make ResumeWait repeat the finished move, and
    // deleting it after setStateInfo could remove the note of the next wait.
    ForgetWait();
    record(true);
    setStateInfo();
}

// The callback carries the round it was made in. One made in round 0 does nothing after
// CancelWaits has raised waitRound to 1, while callbacks made later work.
std::function<void()> InteractItem::WaitForFewSeconds() {
    return [this, round = waitRound] {
        if (round != waitRound) return;
        ForgetWait();
        setStateInfo();
    };
}

void InteractItem::CancelWaits() {
    waitRound++;
    ForgetWait();
}

void InteractItem::Later(float seconds, std::function<void()> step) {
    if (pendingSteps >= mostPending) throw ScriptFault(Name() + " waits for too much at once");
    pendingSteps++;
    After(seconds, [this, step = std::move(step)] {
        // Freed before the step, so that the step can start a timer of its own even at the limit,
        // and a fault in it doesn't leave the count too high.
        pendingSteps--;
        ActionRun::Do(Name(), step);
    });
}

void InteractItem::Keep(const Tween& tween) {
    std::erase_if(tweens, [](const Tween& kept) { return !kept.IsRunning(); });
    tweens.push_back(tween);
    if (std::ssize(tweens) > mostPending) tweens.front().Kill();
}

void InteractItem::FinishTweensSilently() {
    // The callback is emptied before Kill, or ending a tween could call back and move the list on.
    for (Tween& tween : tweens) tween.OnComplete({}).Kill(true);
    ForgetWait();
}

// ---- what several actions do

void InteractItem::PlaySound() {
    // Silence on a hidden element uses up no turn. The index doesn't wrap: with codes 5 and 9, the
    // third call plays nothing.
    if (!node->IsActiveSelf() || PlaySoundIndex < 0 || PlaySoundIndex >= std::ssize(SountPlayIndexes)) return;
    PlayElementSound(SountPlayIndexes[static_cast<size_t>(PlaySoundIndex++)]);
}

void InteractItem::ChangePicFunc() {
    if (connectedItems.empty()) return;
    ShowStatePicture();
    record(true);
}

void InteractItem::CollectOnNextRun() {
    interactEventTypeList = {InteractEventType::collectAndShow};
    // Must go with the new list: an old cursor above 0 would lie beyond its one entry, and the
    // next run would stop at once.
    eventIndex = 0;
}

void InteractItem::CheckIfObjCanCollect() {
    constexpr int fromTheTop = 3;
    if (!needCollect || maxState != currentState + 1) return;
    canInteract = true;
    setClickable();
    CollectOnNextRun();
    node->SetParent(originParent);
    // Of 10 children it becomes index 7, with two above it; with fewer than 3 the index is held at
    // 0.
    node->SetSiblingIndex(std::max(0, originParent->ChildCount() - fromTheTop));
    collect = true;
    record(true);  // what has made it a find won't do so again after a resume
}

void InteractItem::DoTargetFunctionImeditely() {
    if (!functionOpen || !tempTargetFuncObj) return;
    tempTargetFuncObj->currentState++;
    tempTargetFuncObj->ChangePicFunc();
    tempTargetFuncObj->CheckIfObjCanCollect();
}

void InteractItem::DoTargetFunctionDelay() {
    if (!functionOpen || !tempTargetFuncObj) return;
    // Kept apart, since tempTargetFuncObj may name another element by the time the delay is over.
    const Ref<InteractItem> target = tempTargetFuncObj;
    target->delayFunc = true;
    target->currentState++;
    // Recorded before the 2 seconds begin, so a find whose level is left meanwhile comes back with
    // the delay mark, which Restore turns into one ready to collect.
    target->record(true);
    Later(functionDelay, [target] {
        target->delayFunc = false;
        target->ChangePicFunc();
        target->CheckIfObjCanCollect();
        target->record(true);
    });
}

void InteractItem::SetOriginParent() {
    // This is the picture's background node, not originParent; as last sibling it comes in front
    // of the others there.
    node->SetParent(picture->templateBgRT);
    node->SetAsLastSibling();
}
