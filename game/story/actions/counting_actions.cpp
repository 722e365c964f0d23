/*
 * Lets elements count, compare and mix. Counters are changed by targetAddValue and read by the
 * CheckValue actions, which use the place of a match in checkValue to pick what is shown or run.
 * Recipes gather in a manager element: addSelfToFomulaItem and addFomulaStep fill its list and
 * step, and CheckFomulaSuccess, run on the manager itself, finds the outcome and empties the list.
 */
#include <algorithm>

#include "engine/core/log.h"
#include "game/core/tools/joined.h"
#include "game/story/actions/actions.h"
#include "game/story/elements/interact_item.h"
#include "game/story/elements/script_text.h"

namespace Actions {

using ScriptText::Entry;

// ---- counters

static constexpr int largestValue = 1'000'000'000;

Then targetAddValue(InteractItem& item) {
    item.ForEach(item.targetIndex, [&](InteractItem& target) {
        // The limit keeps the next sum within an int: a full counter plus another 1,000,000,000 is
        // 2,000,000,000, which still fits.
        target.currentValue =
            std::clamp(target.currentValue + item.myinfo.selfValue, -largestValue, largestValue);
    });
    return Then::GoesOn;
}

// The places in checkValue where the counter's value stands.
static std::vector<int> Matches(const InteractItem& item) {
    // A value listed twice gives both places: with 3,5,3 and a counter at 3 these are 0 and 2.
    std::vector<int> places;
    for (int i = 0; i < std::ssize(item.myinfo.checkValue); i++)
        if (Entry(item.myinfo.checkValue, i) == item.currentValue) places.push_back(i);
    return places;
}

static void ShowOutcome(const InteractItem& item, int index) {
    item.Element(Entry(item.nextShowItems, index)).node->SetActive(true);
}

// Three outcomes: neither value, the first, the second.
Then CheckValue(InteractItem& item) {
    // All outcomes are hidden first, so one from an earlier check doesn't stay beside the new one.
    // With checkValue 4,7 a counter at 4 shows entry 1, at 7 entry 2, and at 5 entry 0, without a
    // sound.
    item.ForEach(item.nextShowItems, &InteractItem::HidePickFunc);
    const std::vector<int>& wanted = item.myinfo.checkValue;
    const int outcome = item.currentValue == Entry(wanted, 0)   ? 1
                        : item.currentValue == Entry(wanted, 1) ? 2
                                                                : 0;
    ShowOutcome(item, outcome);
    if (outcome == 0) return Then::GoesOn;
    item.PlaySoundIndex = 0;
    return MakeSound(item);
}

Then CheckValueMakeTargetDoFunction(InteractItem& item) {
    // The places are collected before the first target runs, so a target that changes the counter
    // doesn't alter which others run.
    for (const int place : Matches(item)) item.Element(Entry(item.targetIndex, place)).setStateInfo();
    return Then::GoesOn;
}

Then CheckValueMakeShowItemsShow(InteractItem& item) {
    item.ForEach(item.nextShowItems, &InteractItem::HidePickFunc);
    // Unlike in CheckValue, places aren't shifted by one: the first value belongs to entry 0, and
    // without a match all stay hidden.
    for (const int place : Matches(item)) ShowOutcome(item, place);
    return Then::GoesOn;
}

Then checkGroupItemIfFinished(InteractItem& item) {
    const auto finished = [&](const std::string& name) {
        return item.Element(name).currentState == item.maxState;
    };
    // Members are measured by this item's maxState, not their own. An empty group counts as
    // finished. Either way the list stops here; what follows has to hang on the targets.
    if (!std::ranges::all_of(item.groupIndex, finished)) return Then::Stops;
    Log::Error("all finish");
    RunTargets(item);
    return Then::Stops;
}

// ---- recipes: ingredients and the turns of a knob are collected by a manager, which then tries its formulas

static InteractItem& Manager(const InteractItem& item) { return item.Element(item.myinfo.fomulaManager); }

Then addSelfToFomulaItem(InteractItem& item) {
    Manager(item).currentFomulaItems.push_back(item.Name());
    return Then::GoesOn;
}

Then addFomulaStep(InteractItem& item) {
    constexpr int steps = 10;
    int& step = Manager(item).currenFomulaStep;
    // The step runs from 0 to 9, and a further turn after 9 leads back to 0.
    step = (step + 1) % steps;
    return Then::GoesOn;
}

static bool Fits(const fileItemInfo& formula, const InteractItem& manager) {
    const auto& put = manager.currentFomulaItems;
    const auto belongs = [&](const std::string& name) { return formula.fomulaItem.find(name) != name.npos; };
    // The order of adding doesn't matter: a formula "a,b" with step 3 fits b and a at step 3, but
    // not at step 4.
    return Joined::Split(formula.fomulaItem, ',').size() == put.size() && std::ranges::all_of(put, belongs) &&
           formula.fomulaNeedStep == manager.currenFomulaStep;
}

static InteractItem& Outcome(const InteractItem& manager) {
    constexpr const char* failure = "shibai";
    // With nothing put in, no formula is tried. Otherwise the first that fits wins, in the order
    // of the manager's list.
    if (!manager.currentFomulaItems.empty())
        for (const std::string& name : Joined::Split(manager.myinfo.fomulas, ','))
            if (InteractItem& formula = manager.Element(name); Fits(formula.myinfo, manager)) return formula;
    return manager.Element(failure);
}

Then CheckFomulaSuccess(InteractItem& item) {
    Outcome(item).setStateInfo();
    // The outcome has to be found before this line, which empties the list for the next try and
    // shows the ingredients again. The step stays where it is.
    item.ForEach(std::exchange(item.currentFomulaItems, {}),
                 [](InteractItem& put) { put.node->SetActive(true); });
    return Then::GoesOn;
}

}  // namespace Actions
