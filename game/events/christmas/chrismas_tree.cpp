/*
 * Hangs the presents not yet had and keeps the tree lively while its tab is open. showTree fills
 * the places once from the table and queues what is left over by kind; refreshView later moves the
 * next in a queue to the place that was emptied. Two routines run side by side, one hinting at a
 * tap until the player makes one, the other shaking presents while there is a snowman to spend.
 */
#include "game/events/christmas/chrismas_tree.h"

#include <algorithm>
#include <utility>

#include "engine/core/random.h"
#include "engine/files/preferences.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/mirrored.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/joined.h"
#include "game/events/christmas/chrismas_present.h"
#include "game/events/festival/festival_keys.h"
#include "game/events/festival/festival_tools.h"

// ---- the record

static constexpr const char* afterId = "_present";

std::string ChrismasTree::getrecord() { return Mirrored::presents.Stored(); }

// Whole ids: 3 is not in "13_present".
bool ChrismasTree::HasReceived(const std::string& id) {
    // The record "3_present13_present" is searched as "3|13|", so an id must contain neither the
    // ending nor the bar.
    return Joined::Has(CFunc::Replaced(getrecord(), afterId, "|"), id, '|');
}

void ChrismasTree::record(const std::string& id) { Mirrored::presents.Set(getrecord() + id + afterId); }

// ---- hanging

// Hint and shaking end whenever the tab is left, and begin anew with it.
Routine ChrismasTree::showTree() {
    co_await NextFrame();
    // Hanging again on a later visit would queue the waiting presents a second time.
    if (!std::exchange(isHung, true)) HangPresents();
    StartRoutine(refreshClickAnim());
    StartRoutine(randomShakeAnim());
}

void ChrismasTree::HangPresents() {
    Records NormalChrismasPresents, adsChrismasPresents;
    for (const Json& row : Festival::Table("ChrismasPresent.db", "ChrismasPresentData")) {
        const ChrismasPresentData read{TextIn(row, "id"), TextIn(row, "present"), IntIn(row, "type")};
        (read.type == ChrismasPresentData::forSnowman ? NormalChrismasPresents : adsChrismasPresents)
            .push_back(read);
    }
    CheckCreate(NormalPresentPos, NormalChrismasPresents, leftNormalPresentData);
    CheckCreate(AdsPresentPos, adsChrismasPresents, leftAdsChrismasPresentData);
}

// Table order decides: with three places and five presents not yet had, the first three hang and
// two wait.
void ChrismasTree::CheckCreate(const std::vector<Ref<Node>>& places, const Records& records,
                               Waiting& waiting) {
    auto place = places.begin();
    for (const ChrismasPresentData& one : records) {
        if (HasReceived(one.id)) continue;
        place != places.end() ? CreatePresent(&one, *place++) : waiting.push_back(one);
    }
}

// With a null record the place stays bare once its former present is destroyed.
void ChrismasTree::CreatePresent(const ChrismasPresentData* hung, Ref<Node> place) {
    if (const Ref<Node> former = place->Child(0)) former->Destroy();
    if (hung) chrismasPresent.Make(place)->Get<ChrismasPresent>()->init(*hung, *this);
}

void ChrismasTree::refreshView(Ref<Node> place, int type) {
    Waiting& waiting =
        type == ChrismasPresentData::forSnowman ? leftNormalPresentData : leftAdsChrismasPresentData;
    // The pointer reaches into the queue, so the front is popped only after the new present has
    // copied it.
    CreatePresent(waiting.empty() ? nullptr : &waiting.front(), place);
    if (!waiting.empty()) waiting.pop_front();
}

// Bare places are skipped, so an index into this list is not a place's number and can shift as
// presents are taken.
std::vector<Ref<ChrismasPresent>> ChrismasTree::posHasPresent() const {
    std::vector<Ref<ChrismasPresent>> hanging;
    for (const Ref<Node>& place : NormalPresentPos)
        if (const auto one = place->GetInChildren<ChrismasPresent>()) hanging.push_back(one);
    return hanging;
}

// ---- calling for a tap

// One of so many, and not `taken` if there is a choice.
static int PickOther(size_t among, int taken) {
    const int count = static_cast<int>(among);
    // A position left over from a longer list counts as none taken.
    if (count < 2 || taken < 0 || taken >= count) return Random::Range(0, count);
    // With four to choose from and 1 taken, a step of 1 to 3 gives 2, 3 or 0, but not 1.
    return (taken + Random::Range(1, count)) % count;
}

Routine ChrismasTree::refreshClickAnim() {
    showClickAnim = Preferences::GetInt(PrefsKey::CpClicked) != 1;
    while (showClickAnim) {
        // Asked anew each round, since presents may be taken or replaced during the wait.
        const auto hanging = posHasPresent();
        if (hanging.empty()) co_return;
        lastClickAnimPos = PickOther(hanging.size(), lastClickAnimPos);
        hanging[static_cast<size_t>(lastClickAnimPos)]->ShowClickAnim();
        co_await Seconds(ChrismasPresent::hintSeconds);
    }
}

void ChrismasTree::HideClickAnim() {
    // Only a tap that ends a running hint gets past here; the hint's loop sees the flag when it
    // next wakes.
    if (!std::exchange(showClickAnim, false)) return;
    GameDataManager::SetIntToPrefs(PrefsKey::CpClicked, 1);
    for (const auto& one : posHasPresent()) one->HideClickAnim();
}

Routine ChrismasTree::randomShakeAnim() {
    while (true) {
        if (const auto hanging = posHasPresent();
            !hanging.empty() && GameDataManager::getSnowManCount() > 0) {
            // A present hanging alone is picked both times and shaken once.
            const int first = PickOther(hanging.size(), -1), second = PickOther(hanging.size(), first);
            hanging[static_cast<size_t>(first)]->ShakeAnim();
            if (second != first) hanging[static_cast<size_t>(second)]->ShakeAnim();
        }
        co_await Seconds(Random::Range(3.f, 6.f));
    }
}
