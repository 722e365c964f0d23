/*
 * Chooses by lot which layers the picture shows and, from those, which are wanted. Prepare does
 * both before anything is laid out, and IsShown answers from the result.
 */
#include "game/modes/find_items/variants/find_hair_rules.h"

#include <algorithm>

#include "game/modes/find_items/load_level_json.h"
#include "game/modes/find_items/variants/lots.h"

static constexpr size_t mostShown = 20, targetCount = 5;

bool FindHairRules::Prepare() {
    shown = chooseShowItemsItems();
    const bool hasThings = !shown.empty();
    // Added only after the check for things, so a picture with nothing but its background is still
    // turned down.
    shown.push_back(LoadLevelJson::ground);
    targets = Lots::Draw(shown, targetCount);
    return hasThings;
}

FindHairRules::Names FindHairRules::chooseShowItemsItems() {
    Names left = AllLayers(), chosen;
    for (size_t draws = std::min(mostShown, left.size()); draws > 0; draws--) {
        const auto picked = left.begin() + Lots::Pick(left);
        // The draw is used up but the background stays in: two such draws out of 20 leave 18
        // things.
        if (*picked == LoadLevelJson::ground) continue;
        chosen.push_back(*picked);
        left.erase(picked);
    }
    return chosen;
}

bool FindHairRules::IsShown(const std::string& layer) const { return std::ranges::count(shown, layer) > 0; }
