/*
 * Steers how an element's list of actions runs: it moves states and cursors, switches interaction
 * on and off, waits, and starts or records other elements. The returned Then tells the caller
 * whether to go on, stop or wait. Other elements are started through setStateInfo, so whatever
 * they are to read has to be set before that call.
 */
#include <algorithm>

#include "game/story/actions/actions.h"
#include "game/story/elements/interact_item.h"
#include "game/story/elements/script_text.h"

namespace Actions {

void RunTargets(const InteractItem& item) { item.ForEach(item.targetIndex, &InteractItem::setStateInfo); }

Then doNothing(InteractItem& item) {
    item.currentState++;
    return Then::Stops;
}

Then collectAndShow(InteractItem& item) {
    item.currentState = item.maxState;
    item.canInteract = false;
    return Then::GoesOn;
}

Then costNotShowAgain(InteractItem& item) {
    // A name is entered once, however often the action runs.
    if (!std::ranges::count(item.usedItem, item.Name())) item.usedItem.push_back(item.Name());
    return Then::Stops;
}

Then makeInteractDisable(InteractItem& item) {
    item.canInteract = false;
    return Then::GoesOn;
}

Then MakeTargetCanInteract(InteractItem& item) {
    // Raised before setStateInfo below, so the item's own run starts from the new state.
    item.currentState++;
    item.ForEach(item.targetIndex, [](InteractItem& target) {
        target.setInteractEnable();
        target.canInteract = true;
        // Recorded last, so that the record holds the target as enabled.
        target.record(true);
    });
    item.setStateInfo();
    // Levels rely on it: a find of this name can be taken once it has freed the others.
    if (item.needCollect && item.Name() == "3-all") {
        item.canInteract = true;
        item.CollectOnNextRun();
    }
    return Then::Stops;
}

// ---- other elements' lists

Then MakeTargetDoFunction(InteractItem& item) {
    item.ForEach(item.targetIndex, [&](InteractItem& target) {
        target.currenWordIndex = item.showWordIndex;
        target.setStateInfo();
    });
    return Then::GoesOn;
}

Then MakeTargetEventIndexClear(InteractItem& item) {
    item.ForEach(item.targetIndex, [](InteractItem& target) {
        target.eventIndex = 0;
        // The cleared cursor is recorded at once, as the target isn't run here.
        target.record(true);
    });
    return Then::GoesOn;
}

// "key2" points its target "door" at "door2".
Then setTargetsTarget(InteractItem& item) {
    const std::string& name = item.Name();
    // Only the last character counts, so "key12" gives 2. An empty name is passed on as it is,
    // because substr would throw on it. The new name replaces the target's whole list.
    const int digit = ScriptText::Integer(name.empty() ? name : name.substr(name.size() - 1));
    item.ForEach(item.targetIndex,
                 [&](InteractItem& target) { target.targetIndex = {target.Name() + std::to_string(digit)}; });
    return Then::GoesOn;
}

// ---- its own list

Then MakeEventIndexClearAndDoAgain(InteractItem& item) {
    item.eventIndex = 0;
    // Ends the run with the cursor at the start; the Auto variant below resets it too but lets the
    // run go on.
    return Then::RecordsAndStops;
}

Then MakeEventIndexClearAndDoAgainAuto(InteractItem& item) {
    item.eventIndex = 0;
    return Then::GoesOn;
}

Then waitForFewSeconds(InteractItem& item) {
    item.PlaySound();
    item.ForEach(item.targetIndex, [](InteractItem& target) {
        target.Delaycollect = true;
        target.record(true);
    });
    // The item can't be used during the wait. OnlyWaitFewTime leaves that switch alone and takes
    // its time from waitTime instead of the fixed 1.
    item.canInteract = false;
    item.Later(1, item.WaitForFewSeconds());
    return Then::Waits;
}

Then OnlyWaitFewTime(InteractItem& item) {
    item.Later(item.myinfo.waitTime, item.WaitForFewSeconds());
    return Then::Waits;
}

// ---- records of elements that keep none by themselves

Then selfRecord(InteractItem& item) {
    item.ForceRecord(true);
    return Then::GoesOn;
}

Then targetRecord(InteractItem& item) {
    item.ForEach(item.targetIndex, [](InteractItem& target) { target.ForceRecord(true); });
    // Recording the targets thus includes the elements of nextShowItems.
    return NextShowItemRecord(item);
}

Then NextShowItemRecord(InteractItem& item) {
    // Empty entries are skipped, not looked up as elements.
    for (const std::string& name : item.nextShowItems)
        if (!name.empty()) item.Element(name).ForceRecord(true);
    return Then::GoesOn;
}

}  // namespace Actions
