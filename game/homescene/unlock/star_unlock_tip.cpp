/*
 * Fills in the pop-up for something that stars will open. InitMyself takes the missing stars and
 * the picture from the room or from the style, depending on fromFlag.
 */
#include "game/homescene/unlock/star_unlock_tip.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/core/board/scene_path.h"
#include "game/core/texts/localize.h"
#include "game/homescene/rooms/rooms_manager.h"
#include "game/homescene/rooms/unlock_item_info.h"
#include "game/homescene/unlock/coin_offer.h"
#include "game/homescene/unlock/thumbnail.h"

using GPLocalizeMgr::GetLocalizedValue;

void StarUnLockTip::InitMyself(const unlockItemInfo& info, int fromFlag) {
    if (fromFlag == forRoom) {
        const int wanted = RoomsMannager::StarsToOpen(info.roomName);
        titleText->SetText(GetLocalizedValue("ID_Decoration_RoomLock_title"));
        // A room that wants 40 stars shows 10 to a player with 30. For a wanted count of 0 it
        // shows 0, where the subtraction would give -30.
        tipText->SetText(PriceWords::Missing(wanted == 0 ? 0 : wanted - Board().allStarCount));
        Thumbnail::ShowBuiltIn("Decorate/rooms/" + info.roomName + "_lock", showImg, loading);
    } else {
        titleText->SetText(GetLocalizedValue("ID_Decoration_FurnitureLock_title"));
        tipText->SetText(PriceWords::Missing(info.starCount - Board().allStarCount));
        Thumbnail::Request(info.ShowcaseUrl(false), showImg, loading, info.roomName);
    }
}
