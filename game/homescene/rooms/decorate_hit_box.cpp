/*
 * Connects taps to one piece of furniture. At the start it adds itself to its room's list of
 * clickable objects; IsHit then tests the place, and Clicked decides whether the piece may respond
 * before it animates it and opens the strip of styles.
 */
#include "game/homescene/rooms/decorate_hit_box.h"

#include "game/core/board/scene_path.h"
#include "game/core/seams/home_controller.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/homescene/rooms/decorate_data_manager.h"
#include "game/homescene/rooms/decorate_item.h"
#include "game/homescene/rooms/decorate_level_up.h"
#include "game/homescene/rooms/room_click_manager.h"
#include "game/homescene/rooms/rooms_manager.h"
#include "game/platform/reports/tga_event.h"

void DecorateHitBox::OnStart() {
    const Ref<RoomClickManager> room = node->GetInParents<RoomClickManager>();
    // The room's node name is the first half of the save keys, so renaming that node would lose
    // the link to saved progress.
    rootParent = room->node;
    room->allClickableObjs.push_back(this);
}

bool DecorateHitBox::IsHit(Vec2 canvasPoint) const {
    const Ref<Node> piece = node->Parent();
    // AnimParent is tested first, so an ornament needs no DecorateItem on its parent.
    return node->ContainsCanvasPoint(canvasPoint) && piece->IsActive() &&
           (AnimParent || piece->Get<DecorateItem>()->CanBeTapped());
}

// Under a guide, only the piece that it points at.
bool DecorateHitBox::MayAnswer() const {
    const std::string& piece = node->Parent()->name;
    // Ornaments and rooms not yet reached refuse before the guides are asked.
    if (AnimParent || !RoomsMannager::IsReached(rootParent->name)) return false;
    if (HomeController::Instance->isDecorateTutor) return piece == "bed";
    if (Board().CoinTutor) return piece == "bedstand";
    return Game5FingerController::isMoveEnabled;
}

void DecorateHitBox::Clicked() {
    if (!MayAnswer()) return;
    const Ref<Node> piece = node->Parent();
    // Choosing is reported just for a piece not yet furnished. The save key joins room and piece
    // directly, the report puts an underscore between them.
    if (!DecorateDataManager::getItemUnlock(rootParent->name + piece->name))
        TGAEvent::TrackDecorationItemChoose("decoration_chooseitem", rootParent->name + "_" + piece->name);
    piece->Get<DecorateItem>()->playAnim();
    showLevelUpPanel();
}

void DecorateHitBox::showLevelUpPanel() {
    const Ref<DecorateItem> piece = node->Parent()->Get<DecorateItem>();
    DecorateLevelUp& strip = DecorateLevelUp::OnScreen();
    // The strip gets this piece's styles before it is shown.
    strip.createItemCell(piece->AllStyles(), piece);
    strip.Show();
}
