/*
 * Turns a gift's entries into a bundle of rewards. Unwrap does more than convert: furniture is
 * unlocked on the spot, while items, outfits and appearances are only listed for the caller to
 * give. CanBeGiven therefore goes over all entries first, so a gift that names unknown furniture
 * is refused before anything is unlocked.
 */
#include "game/events/festival/present_bundle.h"

#include "engine/core/log.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/screen_tools.h"
#include "game/homescene/rooms/decorate_data_manager.h"
#include "game/homescene/rooms/room_manager.h"
#include "game/homescene/unlock/get_decorate_window.h"

// Of "room1-lamp-lamp4".
static StylePtr StyleOf(const present& furniture) {
    const std::vector<std::string> parts = Joined::Split(furniture.name, '-');
    if (parts.size() != 3) return nullptr;
    const StylePtr style = RoomManager::instance->FindStyle(parts[0], parts[2]);
    // The first and last parts find the style and the middle one must agree: "room1-sofa-lamp4" is
    // refused if lamp4 is a style of the lamp.
    return style && style->decorateGameItemName == parts[1] ? style : nullptr;
}

static void GiveFurniture(const StylePtr& style, OwnedFurniture owned, RewardBundle& bundle) {
    // Furniture already unlocked becomes coupons only if the caller asks for that; otherwise it
    // goes through the unlocking below.
    if (owned == OwnedFurniture::PaidInCoupons && DecorateDataManager::getItemSkinUnlock(*style)) {
        bundle.rewards[ItemCode::Coupons] += style->couponNum;
        return;
    }
    GetDecorateWindow::instance->unlockItem = style;
    GetDecorateWindow::instance->UnlockItem(UnlockWay::present, false);
    GetDecorateWindow::instance->unlockItem = nullptr;  // the rewards show it
    bundle.decorateAry.push_back(style->name);
}

bool CanBeGiven(const Presents& entries) {
    for (const present& entry : entries)
        if (entry.GetKind() == present::Kind::Furniture && !StyleOf(entry)) {
            Log::Error("a present names the furniture " + entry.name + ", which no room has");
            return false;
        }
    return !entries.empty();
}

std::optional<RewardBundle> Unwrap(const Presents& entries, int times, OwnedFurniture owned) {
    using enum present::Kind;
    if (!CanBeGiven(entries)) return std::nullopt;
    RewardBundle bundle;
    for (const present& entry : entries) {
        switch (entry.GetKind()) {
            case Item:
                // Entries of the same thing add up: "coin_50|coin_20" with times at 2 gives 140.
                // The other kinds are not multiplied.
                bundle.rewards[SAUtil::getRewardId(entry.name)] += entry.Count * times;
                break;
            case Furniture:
                GiveFurniture(StyleOf(entry), owned, bundle);
                break;
            case Outfit:
                bundle.armoireAry.push_back(entry.name);
                break;
            case Appearance:
                bundle.appearanceAry.push_back(entry.name);
                break;
        }
    }
    return bundle;
}
