/*
 * Opens details and locks, plays sounds and animations, and answers offered words. Most of these
 * actions hand the work to the element and only choose the Then. The sound and animation actions
 * share PlaySoundIndex and animIndex, which some set and others use up later. showWords compares
 * currenWordIndex with the wanted words and either shows the reward or replies.
 */
#include "game/story/actions/actions.h"
#include "game/story/elements/interact_item.h"
#include "game/story/elements/script_text.h"

namespace Actions {

Then showDetail(InteractItem& item) {
    item.showDetailObj();
    return Then::RewindsAndStops;
}

Then OpenLock(InteractItem& item) {
    item.ShowLockObj();
    return Then::RewindsAndStops;
}

Then MakeParticle(InteractItem&) { return Then::GoesOn; }  // levels name it, and it has never had an effect

// ---- sounds

Then MakeSound(InteractItem& item) {
    item.PlaySound();
    return Then::GoesOn;
}

Then setSoundIndexZero(InteractItem& item) {
    item.PlaySoundIndex = 0;
    return Then::RecordsAndGoesOn;
}

// ---- animations

Then DoAnimation(InteractItem& item) {
    // Without an animation the action stops before the sound, and asks for no record.
    if (!item.HasAnimation()) return Then::Stops;
    // Only an animation that plays once brings a sound along.
    if (!item.AnimationLoops()) item.PlaySound();
    item.PlayAnimation();
    return Then::RecordsAndStops;
}

Then setTargetAnimIndex(InteractItem& item) {
    item.ForEach(item.targetIndex,
                 [&](InteractItem& target) { target.animIndex = item.myinfo.setAnimIndex; });
    return Then::GoesOn;
}

Then clearAnimIndex(InteractItem& item) {
    item.animIndex = 0;
    return Then::GoesOn;
}

Then AddAnimIndex(InteractItem& item) {
    item.animIndex++;
    return Then::GoesOn;
}

// ---- words: it answers what it was offered, unless that is what it wants

Then showWords(InteractItem& item) {
    item.CancelWaits();
    bool wanted = false;
    for (int i = 0; i < std::ssize(item.keyWordIndex); i++) {
        if (ScriptText::Entry(item.keyWordIndex, i) != item.currenWordIndex) continue;
        wanted = true;
        item.ShowWords("");
        // The place in keyWordIndex also picks the reward: with wanted words 2 and 5, an offered 5
        // shows the second entry of nextShowItems.
        ShowAndRecord(item.Element(ScriptText::Entry(item.nextShowItems, i)), false);
        RunTargets(item);
    }
    if (wanted) return Then::Stops;
    item.ShowWords(ScriptText::Entry(item.words, item.currenWordIndex));
    // After a wrong word the targets go back to their first state and first step, so that they can
    // run from the start again.
    item.ForEach(item.targetIndex, [](InteractItem& target) { target.currentState = target.eventIndex = 0; });
    return Then::GoesOn;
}

}  // namespace Actions
