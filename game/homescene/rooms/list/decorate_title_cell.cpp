/*
 * Finds a suit's title under a key joined from both names: "room1" and "suit2" give
 * "room1_suit2_name".
 */
#include "game/homescene/rooms/list/decorate_title_cell.h"

#include "engine/draw/text.h"
#include "game/core/texts/localize.h"

std::string DecorateTitleCell::TitleOf(const std::string& room, const std::string& suit) {
    return GPLocalizeMgr::GetLocalizedValue(room + "_" + suit + "_name");
}

void DecorateTitleCell::Init(const ItemPtr& data, MyScrollView&) { title->SetText(data->name); }
