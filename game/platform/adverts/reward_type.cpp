/*
 * Turns a RewardType into the name that analytics reports, using the enum's value as the index
 * into a table of names.
 */
#include "game/platform/adverts/reward_type.h"

#include <iterator>

// The names are string literals, so the returned pointer stays valid for the whole run and needs
// no freeing. The table has to follow the enum's order exactly.
const char* RewardTypeName(RewardType type) {
    static constexpr const char* names[] = {"Template",
                                            "Seek",
                                            "Finish",
                                            "BannerReward",
                                            "NormalReward",
                                            "ShopSeek",
                                            "DynamicReward",
                                            "Timer",
                                            "Resurgence",
                                            "Defeat",
                                            "NormalWin",
                                            "Decorate",
                                            "Scan",
                                            "Bee",
                                            "WaterCan",
                                            "addTime",
                                            "light",
                                            "lottery",
                                            "food",
                                            "SignUp",
                                            "SignUpDouble",
                                            "DirectTravel",
                                            "DirectTravelBack",
                                            "Slot",
                                            "Story",
                                            "Armoire",
                                            "ChrismasPresent",
                                            "Appearance",
                                            "Special",
                                            "NewYearPresent",
                                            "gethint"};
    // gethint is the last type, with the value 30, so the table needs 31 names. This compares the
    // number only: two swapped names would still compile. A new type belongs before gethint, since
    // one added after it would leave this sum unchanged.
    static_assert(std::size(names) == static_cast<size_t>(RewardType::gethint) + 1);
    // Scan has the value 12 and so gets names[12]. The index isn't checked; the type must be one
    // of the enum's.
    return names[static_cast<size_t>(type)];
}
