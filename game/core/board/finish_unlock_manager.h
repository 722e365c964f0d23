#pragma once
#include <string>
#include <vector>

enum class UnlockItemType { Decorate, Room, Garden, Story, Role };

// Something that opens at a number of stars.
struct NeedUnlockItemInfo {
    int star = 0;
    std::string room;      // of furniture
    std::string name;      // its picture: furniture's sprite, "room1", "role1"; empty for the garden
    std::string itemName;  // shown to the player: a text, or the key of one
    int gardenLevel = 0;
    UnlockItemType type = UnlockItemType::Decorate;
};

// What the player's stars will open next. Tables add their goals while they are read; results show the first.
namespace FinishUnlockManager {

inline std::vector<NeedUnlockItemInfo> UnlockItemList;
inline constexpr int nothingMore = 5000;  // a goal of so many stars or more is none

NeedUnlockItemInfo CreatUnlockInfo(int star, const std::string& name, UnlockItemType type,
                                   const std::string& itemName, const std::string& room = "",
                                   int gardenLevel = 0);
// From now on the first goal is beyond the present stars; what a level has just reached is first until then.
// None is dropped: the next account may have fewer stars.
void SequenceUnlockList();
inline int starsSeen = 0;              // when that was done last
const NeedUnlockItemInfo* NextGoal();  // none when there is nothing more to open

}  // namespace FinishUnlockManager
