/*
 * Shows, hides, repaints and fades elements. The picture actions change currentState and let
 * ChangePicFunc show the result, while eventIndex = 0 makes the next run begin the list anew. What
 * has to outlast the moment is passed to record, either here or by the caller through the returned
 * Then. The delayed change and the fades finish later, through Later or a tween's completion.
 */
#include <algorithm>

#include "engine/core/log.h"
#include "engine/draw/graphic.h"
#include "game/story/actions/actions.h"
#include "game/story/elements/interact_item.h"
#include "game/story/elements/script_text.h"
#include "game/story/player/puzzle_level_controller.h"
#include "game/story/player/story_picture.h"

namespace Actions {

static constexpr float fadeSeconds = 1;

// ---- showing and hiding

void ShowAndRecord(InteractItem& element, bool recordPos) {
    element.node->SetActive(true);
    element.record(recordPos);
}

Then hide(InteractItem& item) {
    item.currentState++;
    item.PlaySound();
    item.HidePickFunc();
    return Then::RunsOnThenRecords;
}

Then ShowSelf(InteractItem& item) {
    item.node->SetActive(true);
    item.PlaySound();
    return Then::RunsOnThenRecords;
}

Then showTargetObj(InteractItem& item) {
    item.PlaySound();
    item.ForEach(item.targetIndex, [&](InteractItem& target) {
        const std::string& name = target.Name();
        // A target stays hidden if this element or the target itself lists it as used, or if the
        // level's controller says it is taken, so that a thing already picked up doesn't appear a
        // second time.
        const bool used =
            std::ranges::count(item.usedItem, name) || std::ranges::count(target.usedItem, name);
        if (!used && !PuzzleLevelController::Instance->IsTaken(name)) ShowAndRecord(target, true);
    });
    return Then::GoesOn;
}

Then HideTarget(InteractItem& item) {
    item.PlaySound();
    item.ForEach(item.nextHideItems, [](InteractItem& element) {
        Log::Write("next hide: " + element.Name());
        element.HidePickFunc();
        element.record(true);
    });
    return Then::GoesOn;
}

Then showNextItem(InteractItem& item) {
    item.ForEach(item.nextShowItems, [](InteractItem& element) { ShowAndRecord(element, false); });
    return Then::GoesOn;
}

// ---- the pictures of states

Then changeSelfPic(InteractItem& item) {
    item.currentState++;
    item.ChangePicFunc();
    return Then::GoesOn;
}

Then changeTargetPic(InteractItem& item) {
    int index = 0;
    item.ForEach(item.targetIndex, [&](InteractItem& target) {
        // The first target takes the first entry, the second the next, so both lists have to be in
        // the same order.
        target.ShowPicture(ScriptText::Entry(item.targetChangePicIndex, index++));
        target.record(true);
    });
    return Then::GoesOn;
}

Then changeSelfPicMultyTime(InteractItem& item) {
    // With maxState 3, the runs that reach 1 and 2 set the list back and stop, so the next run
    // steps again. The run that reaches 3 lets the list go on, and later runs change nothing.
    if (item.currentState >= item.maxState) return Then::RecordsAndStops;
    changeSelfPic(item);
    if (item.currentState == item.maxState) return Then::RunsOnThenRecords;
    item.eventIndex = 0;
    return Then::RecordsAndStops;
}

Then changeSelfPicLoop(InteractItem& item) {
    // With maxState 2 the states go 0, 1, 2 and back to 0.
    item.currentState = item.currentState == item.maxState ? 0 : item.currentState + 1;
    item.ChangePicFunc();
    return Then::GoesOn;
}

Then changeSelfAndTargetPicLoop(InteractItem& item) {
    // The index is reset before the sound is played, so that each turn of the loop starts from the
    // first sound.
    item.PlaySoundIndex = 0;
    item.PlaySound();
    item.eventIndex = 0;
    changeSelfPicLoop(item);
    RunTargets(item);
    return Then::Stops;
}

// The first switch counts 1 when it is on, the second 2, and so on.
Then changeSelfPicFollowSwitch(InteractItem& item) {
    int64_t sum = 0, place = 0;
    item.ForEach(item.switches, [&](InteractItem& member) {
        // Places count from 0, and an element that is on adds its place to its state: states 1, 0,
        // 1 give 1 + 0 + 3 = 4.
        sum += member.currentState + (member.currentState < 1 ? 0 : place);
        place++;
    });
    item.eventIndex = 0;
    // The sum is capped in 64 bits before it is narrowed, so the state can't pass maxState.
    item.currentState = static_cast<int>(std::min<int64_t>(sum, item.maxState));
    item.ChangePicFunc();
    return Then::Stops;
}

// The record comes last, so that it is taken with the state, the touches and the added step
// already set. Each call appends one more HideTarget to the list.
static void BecomeAFind(InteractItem& item) {
    item.currentState = 0;
    item.setClickable();
    item.CollectOnNextRun();
    item.interactEventTypeList.push_back(InteractEventType::HideTarget);
    item.record(true);
}

// It sinks behind the others, comes out changed, and can then be taken.
Then changeSelfPicDelay(InteractItem& item) {
    constexpr float changeTakes = 2, findAfter = 0.1f;
    item.PlaySound();
    // The mark is set and recorded before the wait begins, not after the change has happened.
    item.Delaycollect = true;
    item.record(true);
    // The first sibling is drawn first, which puts it behind the others under the same parent.
    item.node->SetAsFirstSibling();
    item.Later(changeTakes, [&item] {
        // Though set up first, this runs 0.1 seconds after the change, about 2.1 seconds from the
        // start. It has to come later, because BecomeAFind sets currentState back to 0 and
        // changeSelfPic still needs the old count.
        item.Later(findAfter, [&item] { BecomeAFind(item); });
        changeSelfPic(item);
        item.setStateInfo();
    });
    return Then::Stops;
}

// ---- fading

Then cloneTargetsAndTransparentTargets(InteractItem& item) {
    int above = 2;
    item.ForEach(item.targetIndex, [&](InteractItem& target) {
        const Ref<Node> copy = item.Picture().Copy(*target.node);
        // The exchange yields 2 for the first target and 1 for those after it: a first target at
        // index 3 gets its copy at 5, a second at index 6 gets it at 7.
        copy->SetSiblingIndex(target.node->SiblingIndex() + std::exchange(above, 1));
        for (const Ref<Graphic>& look : copy->GetAllInChildren<Graphic>()) {
            look->SetCatchesTouches(false);  // it stays, unseen, and would swallow taps
            // Only the copy fades; the target keeps its look. The list doesn't wait for it.
            FadeTo(look, 0, fadeSeconds);
        }
    });
    return Then::GoesOn;
}

static Then Fade(InteractItem& item, float from, float to) {
    // The look jumps to the starting opacity first, so the fade runs its full range whatever was
    // shown before. The colour is replaced as well, so an earlier tint is lost.
    item.Look().SetColour(Colour().Faded(from));
    item.Keep(FadeTo(Ref<Graphic>(&item.Look()), to, fadeSeconds).OnComplete(item.WaitForFewSeconds()));
    return Then::Waits;
}

Then DoColorClear(InteractItem& item) { return Fade(item, 1, 0); }
Then DoColorFill(InteractItem& item) { return Fade(item, 0, 1); }

}  // namespace Actions
