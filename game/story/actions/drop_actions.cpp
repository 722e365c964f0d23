/*
 * Places dropped pieces and keeps account of where they lie. dragIndex names the destination just
 * reached, while lastDragIndex and lastDragTarget remember where the piece was before. One group
 * of actions marks places as taken or free through ObjectHasItem, another tracks in currentHoldObj
 * which piece a holder has, for puzzles where pieces swap. Several of them overwrite what others
 * read, so their order in an element's list matters.
 */
#include <algorithm>

#include "game/story/actions/actions.h"
#include "game/story/elements/interact_item.h"
#include "game/story/elements/script_text.h"

namespace Actions {

using ScriptText::Entry;

static InteractItem& Reached(const InteractItem& item) { return item.Destination(item.dragIndex); }

// Here dragDest is "element,number of its child".
Then combineAsChild(InteractItem& item) {
    item.PlaySound();
    // For "shelf,2" the destination is "shelf" and the anchor its child number 2.
    const Ref<Node> anchor = item.Destination(0).node->Child(ScriptText::Integer(Entry(item.dragDest, 1)));
    // An anchor below the piece itself would make a loop in the node tree. The test comes before
    // the parent is changed, so a fault leaves the tree as it was.
    if (!anchor || anchor->IsBelow(item.node)) throw ScriptFault(item.Name() + " has nothing to hang from");
    item.node->SetParent(anchor);
    // Local positions are relative to the parent, so this follows SetParent and puts the piece
    // right on the anchor.
    item.node->SetLocalPosition({});
    return Then::RecordsAndGoesOn;
}

Then setToDragTargetPos(InteractItem& item) {
    // Overwrites the former place, so setLastPosOnItemFree has to run earlier in the list;
    // afterwards it would free the new one.
    item.lastDragIndex = item.dragIndex;
    item.PlaySound();
    item.PlaySoundIndex = 0;
    const int fixed = item.myinfo.DragTargetPosIndex;
    // -1 stands for the place reached; another number picks a fixed destination wherever the piece
    // was dropped.
    const InteractItem& place = fixed == -1 ? Reached(item) : item.Destination(fixed);
    item.node->SetAnchoredPosition(place.node->AnchoredPosition() + item.DragDeltaPos);
    return Then::GoesOn;
}

Then MakeDragTargetDoFunction(InteractItem& item) {
    InteractItem& destination = Reached(item);
    // Handed over before the run, so that the destination's actions find the index of this piece.
    // ObjectHasItem is set only after the call.
    destination.showWordIndex = item.showWordIndex;
    destination.setStateInfo();
    destination.ObjectHasItem = true;
    return Then::GoesOn;
}

Then ShowNextDragItemShow(InteractItem& item) {
    item.Element(Entry(item.nextShowItems, item.dragIndex)).node->SetActive(true);
    return Then::GoesOn;
}

// ---- taken and free places

static void Occupy(InteractItem& place) {
    place.ObjectHasItem = true;
    place.record(true);
}

// The last free place is closed with the one before it.
Then setTargetHasObjectItem(InteractItem& item) {
    Occupy(Reached(item));
    // The place just taken is already counted as such. Of three places, the first piece leaves two
    // free and the second leaves one, which closes all.
    int free = 0;
    item.ForEach(item.dragDest, [&](InteractItem& place) { free += !place.ObjectHasItem; });
    if (free == 1) item.ForEach(item.dragDest, Occupy);
    return Then::GoesOn;
}

Then setLastPosOnItemFree(InteractItem& item) {
    // With a single destination the former place can only be number 0. Otherwise -1 means there is
    // none to free.
    if (item.dragDest.size() == 1) item.lastDragIndex = 0;
    if (item.lastDragIndex == -1) return Then::GoesOn;
    InteractItem& place = item.Destination(item.lastDragIndex);
    place.ObjectHasItem = false;
    place.record(true);
    return Then::GoesOn;
}

Then setDragItemDontHaveObj(InteractItem& item) {
    Reached(item).ObjectHasItem = false;
    return Then::GoesOn;
}

// ---- who holds which piece

Then showLastHold(InteractItem& item) {
    ShowAndRecord(item.Element(item.currentHoldObj), true);
    return Then::GoesOn;
}

Then changeHoldingTargetHoldings(InteractItem& item) {
    InteractItem& holder = item.Element(item.myinfo.holdingObjTarget);
    // Changed before the item runs, so its actions see the new piece; the holder is recorded after
    // that run.
    holder.currentHoldObj = item.myinfo.changeHoldObj;
    item.setStateInfo();
    holder.record(true);
    return Then::Stops;
}

Then setDragTargetHoldObj(InteractItem& item) {
    // Goes last in a swap, since the two actions below need the old values. Piece A comes from P
    // and lands on Q, which holds B: first P gets B, then B moves to P, and only now Q holds A and
    // A remembers Q.
    InteractItem& holder = Reached(item);
    holder.currentHoldObj = item.Name();
    item.lastDragTarget = holder.Name();
    return Then::GoesOn;
}

Then setLastDragTargetHoldObj(InteractItem& item) {
    item.Element(item.lastDragTarget).currentHoldObj = Reached(item).currentHoldObj;
    return Then::GoesOn;
}

// The piece that was there goes where this one came from.
Then setDragTargetCurHoldObjPosToThisItemPos(InteractItem& item) {
    InteractItem& displaced = item.Element(Reached(item).currentHoldObj);
    displaced.node->SetAnchoredPosition(item.Element(item.lastDragTarget).node->AnchoredPosition());
    displaced.lastDragTarget = item.lastDragTarget;
    return Then::GoesOn;
}

Then setTargetCheckValue(InteractItem& item) {
    // Each target must hold the piece it asks for; one wrong holder rewinds and stops the list.
    // Without targets the check passes.
    const bool solved = std::ranges::all_of(item.targetIndex, [&](const std::string& name) {
        const InteractItem& holder = item.Element(name);
        return holder.currentHoldObj == holder.myinfo.checkAlphabet;
    });
    return solved ? Then::GoesOn : Then::RewindsAndStops;
}

}  // namespace Actions
