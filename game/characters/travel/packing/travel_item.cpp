/*
 * Holds what the cards for snacks and postcards share: their look, their count and the rules for a
 * tap. A tap needs a standing offer and one in stock before the subclass's Pack is called.
 */
#include "game/characters/travel/packing/travel_item.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/characters/travel/packing/travel_tips.h"
#include "game/characters/travel/packing/travel_ui.h"
#include "game/characters/travel/travel_store.h"

// Works only for a card below a TravelUI.
TravelUI& TravelItem::Screen() const { return *node->GetInParents<TravelUI>(); }
const Sprite& TravelItem::Picture() const { return itemImg->GetSprite(); }
void TravelItem::SetChosen(bool chosen) { chooseBtn->SetActive(chosen); }

// Reads itemID for the count and the unlock state, so Fill sets that first.
void TravelItem::Show(const std::string& name, const std::string& info, int place) {
    itemName->SetText(name);
    itemInfo->SetText(info);
    // at() throws for a place without a picture, so the pictures must cover the whole kind.
    itemImg->SetSprite(pictures.at(static_cast<size_t>(place)));
    ShowCount();
    node->SetActive(!name.empty() && TravelStore::GetItemUnlockState(itemID) == 1);
}

int TravelItem::ShowCount() {
    const int count = TravelStore::GetTravelItemNum(itemID);
    itemNum->SetText(std::to_string(count));
    packSign->SetActive(count > 0);
    return count;
}

void TravelItem::OnItemClick() {
    if (!TravelUI::Offer()) return Screen().UnlockTipMessage(TravelTips::notYet);
    if (TravelStore::GetTravelItemNum(itemID) <= 0) return Screen().UnlockTipMessage(NoneLeftTip());
    Pack(itemID);
}

void TravelItem::OnCancelItemClick() { Pack(0); }

void TravelItem::OnConsumeItem() {
    TravelStore::ConsumeTravelItem(itemID, 1);
    ShowCount();
}
