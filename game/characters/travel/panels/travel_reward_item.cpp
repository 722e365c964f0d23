/*
 * Fills one entry of the traveling panel with its text and the picture of the given name.
 */
#include "game/characters/travel/panels/travel_reward_item.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/characters/travel/panels/travel_picture.h"

void TravelRewardItem::Init(const std::string& descrption, const std::string& picName) {
    descrptionLbl->SetText(descrption);
    ShowTravelPicture(picName, showImg, loading);
}
