/*
 * Converts between reward codes and picture indexes, turns a table row into candidates for a draw
 * and finds the one on which a roll falls. OrderedCounts searches a plain list from the front,
 * which keeps the order of first use.
 */
#include "game/characters/rewards/reward_item.h"

#include <algorithm>

#include "game/core/tools/conversions.h"

static constexpr int firstSnackPicture = 10, firstPostcardPicture = 18;

// Tests the highest range first. Index 0 gives code 1, 10 gives 1001 and 18 gives 2001;
// PictureIndex goes the other way.
int ItemCode::OfPicture(int index) {
    if (index >= firstPostcardPicture) return FirstPostcard + index - firstPostcardPicture;
    if (index >= firstSnackPicture) return FirstSnack + index - firstSnackPicture;
    return index + 1;
}

int ItemCode::PictureIndex(int code) {
    if (code >= FirstPostcard) return firstPostcardPicture + code - FirstPostcard;
    if (code >= FirstSnack) return firstSnackPicture + code - FirstSnack;
    return code - 1;
}

int RewardItem::Code() const { return CFunc::ObjToInt32(name); }

std::vector<RewardItem> RewardItemData::Candidates(size_t count) const {
    std::vector<RewardItem> candidates;
    for (size_t i = 0; i < std::min(count, entries.size()); i++)
        candidates.push_back(
            {entries[i].item, entries[i].num, static_cast<float>(entries[i].weight), decorateName});
    return candidates;
}

const RewardItem* DrawnBy(float roll, const std::vector<RewardItem>& candidates) {
    float passed = 0;
    for (const RewardItem& candidate : candidates) {
        // Weights of 20 and 30 cover 0 up to 20 and 20 up to 50, upper ends excluded: a roll of 20
        // takes the second, and 50 takes none.
        if (passed <= roll && roll < passed + candidate.weight) return &candidate;
        passed += candidate.weight;
    }
    return nullptr;
}

// The reference points into a vector, so adding another key may invalidate it; use it at once.
int& OrderedCounts::operator[](int key) {
    const auto found = std::ranges::find(entries, key, &Entry::first);
    return found != entries.end() ? found->second : entries.emplace_back(key, 0).second;
}
