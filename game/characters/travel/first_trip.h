#pragma once
#include "engine/core/object.h"

class Node;

// The guide through the first trip, from the backpack's first offer to its rewards. It never points at what a
// finger can't reach: there it ends instead.
namespace FirstTrip {

// The numbers of TutorMgr's texts.
enum class Step {
    TravelIsOpen = 2,
    Backpack,
    Fare,
    SnackSlot,
    Snack,
    PostcardSlot,
    Postcard,
    Leave,
    BackSoon,
    Returned
};

inline constexpr int snack = 4, postcard = 12;  // its gifts; together they open a travel chapter

bool IsDue();
bool IsGuiding();
void Begin();
void GiveGifts();
void Report(int stage);

// ---- these do nothing unless it is guiding
void Tell(Step step);  // only the words
void PointAt(const Ref<Node>& target, Step step);
void End();  // early; it begins again with the next visit if nobody has left yet

}  // namespace FirstTrip
