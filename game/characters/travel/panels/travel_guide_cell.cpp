/*
 * Fills one row of the travel guide with its picture, two localized texts and a title that counts
 * the chapter's levels.
 */
#include "game/characters/travel/panels/travel_guide_cell.h"

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/characters/travel/panels/travel_picture.h"
#include "game/core/texts/localize.h"
#include "game/story/catalogue/game4_story.h"

using GPLocalizeMgr::GetLocalizedValue;

void TravelGuideCell::Init(const ItemPtr& data, MyScrollView&) {
    const auto& row = static_cast<const TravelGuideData&>(*data);
    ShowTravelPicture(row.imageName, showImage, loading);
    description1->SetText(GetLocalizedValue(row.descrption1));
    description2->SetText(GetLocalizedValue(row.descrption2));
    // Row 3 takes its name from ID_TravelStory3_name; with 2 of 5 levels open, （2/5） follows the
    // name.
    title->SetText(Format("{}（{}/{}）", GetLocalizedValue(Format("ID_TravelStory{}_name", row.id)),
                          Game4Story::GetUsedLevelItemList(contentType::travel, row.id).size(),
                          Game4Story::GetAllLevel(contentType::travel, row.id)));
}
