/*
 * Switches elements on and off, sets targets to work and chooses within a group. An action gets
 * the element that runs it, reaches others through index lists on it such as targetIndex and
 * groupIndex, and returns a Then to its caller. setFunctionOpenFalse leaves its target in
 * lastTarget, which MakeLastTargetOpenTrue needs to switch the same element on again. The group
 * actions steer a list by writing eventIndex.
 */
#include "engine/core/random.h"
#include "game/story/actions/actions.h"
#include "game/story/elements/interact_item.h"
#include "game/story/elements/script_text.h"

namespace Actions {

Then addSelfAsTempTarget(InteractItem& item) {
    item.ForEach(item.targetIndex, [&](InteractItem& target) { target.tempTargetFuncObj = &item; });
    return Then::GoesOn;
}

// ---- on and off

Then MakeFunctionable(InteractItem& item) {
    item.functionOpen = true;
    return Then::RunsOnThenRecords;
}

// The target that belongs to the destination is switched off, and hurries home.
Then setFunctionOpenFalse(InteractItem& item) {
    InteractItem& target = item.Element(ScriptText::Entry(item.targetIndex, item.dragIndex));
    item.lastTarget = &target;
    target.functionOpen = false;
    // The running tweens are ended first, so that none of them competes with the move home that
    // starts next.
    target.FinishTweensSilently();
    target.Keep(MoveLocal(target.node, target.originAncoredPos, 0.1f));
    target.ForceRecord(false);
    return Then::GoesOn;
}

Then MakeLastTargetOpenTrue(InteractItem& item) {
    if (!item.lastTarget) return Then::GoesOn;
    item.lastTarget->functionOpen = true;
    item.lastTarget->ForceRecord(false);
    return Then::GoesOn;
}

// ---- at work

Then DoTargetFunctionImeditely(InteractItem& item) {
    item.ForEach(item.targetIndex, &InteractItem::DoTargetFunctionImeditely);
    return Then::GoesOn;
}

Then DoTargetFunctionDealy(InteractItem& item) {
    item.ForEach(item.targetIndex, &InteractItem::DoTargetFunctionDelay);
    return Then::Stops;
}

Then DoFunctionImeditely(InteractItem& item) {
    item.DoTempTargetFunctionImmedite();
    return Then::GoesOn;
}

Then DoFunctionDealy(InteractItem& item) {
    item.DoFunctionDelay();
    return Then::GoesOn;
}

// ---- groups of them

static std::vector<InteractItem*> OpenMembers(const InteractItem& item) {
    std::vector<InteractItem*> open;
    item.ForEach(item.groupIndex, [&](InteractItem& member) {
        if (member.functionOpen) open.push_back(&member);
    });
    return open;
}

Then CheckWhichGroupIndexAction(InteractItem& item) {
    const std::vector<InteractItem*> open = OpenMembers(item);
    // With no member on, this element's own list goes back to its beginning; otherwise one open
    // member, drawn at random, gets the state change and this list keeps its index.
    if (open.empty())
        item.eventIndex = 0;
    else
        ScriptText::Entry(open, Random::Range(0, static_cast<int>(open.size())))->setStateInfo();
    return Then::GoesOn;
}

// With all switched off, the list jumps to its finale.
Then CheckAllGroupFunctionOpen(InteractItem& item) {
    // A list of 12 steps jumps to index 7, the fifth from its end. The list needs at least five
    // steps, or the index falls below zero.
    constexpr int finaleLength = 5;
    if (OpenMembers(item).empty())
        item.eventIndex = static_cast<int>(item.interactEventTypeList.size()) - finaleLength;
    return Then::GoesOn;
}

}  // namespace Actions
