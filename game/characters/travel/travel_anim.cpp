/*
 * Plays the departure made for this set of travellers once and then removes it with its parent.
 */
#include "game/characters/travel/travel_anim.h"

#include <algorithm>
#include <numeric>

#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"
#include "game/core/effects/audio_manager.h"

void TravelAnim::Init(const std::vector<int>& participants) {
    const int sum = std::accumulate(participants.begin(), participants.end(), 0);
    // Friend 2 alone gives 1, friends 1 and 3 give 4, all three give 6.
    const auto index = static_cast<size_t>(participants.size() == 1 ? sum - 1 : sum);
    skg->onComplete.Add(this, &TravelAnim::AnimComplete);
    skg->Play(animName[std::min(index, animName.size() - 1)], false);
    AudioManager::PlayCheersSound();
}

void TravelAnim::AnimComplete(int, const std::string&) { node->Parent()->Destroy(); }
