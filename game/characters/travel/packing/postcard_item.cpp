/*
 * Fills a postcard's card and packs it. A picked postcard closes the list, while 0 only empties
 * the slot.
 */
#include "game/characters/travel/packing/postcard_item.h"

#include "game/characters/travel/packing/travel_tips.h"
#include "game/characters/travel/packing/travel_ui.h"
#include "game/characters/travel/travel_manager.h"

void PostcardItem::Fill(int id) {
    itemID = id;
    const PostcardItemData postcard = TravelManager::Get().GetPostcardData(id);
    Show(postcard.cardName, postcard.itemInfo, id - TravelStore::firstPostcard);
}

void PostcardItem::Pack(int id) {
    TravelManager::Get().PackPostcard(id);
    // Comes after PackPostcard, because the screen paints its slot from TravelManager.
    Screen().ShowPacked();
    if (id != 0) Screen().OnPostMaskClick();
}

const char* PostcardItem::NoneLeftTip() const { return TravelTips::noPostcard; }
