/*
 * Leads the player from the grown coins to the furniture they can pay for. PointAtCoins waits
 * until no coin is growing, puts the guide on the coins and subscribes to CoinAddCallBack. The
 * next coin that lands raises that event, and PointAtBedstand moves the guide on to the bedstand.
 */
#include "game/homescene/garden/coin_guide.h"

#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/homescene/garden/coin_produce_mgr.h"
#include "game/homescene/garden/garden_mr.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/homescene/rooms/decorate_data_manager.h"
#include "game/homescene/rooms/room_manager.h"
#include "game/platform/reports/tga_event.h"

// The map is smaller on long phones than its own units tell.
static Vec2 SizeOnScreen(const Node& node) { return node.Size() * node.WorldScale() * 100; }

// A bedstand without styles in the room's table counts as nothing to buy, and its unlock state is
// then not asked at all.
bool CoinGuide::HasSomethingToBuy() {
    const bool isInTheTable = !RoomManager::instance->getRoom("room1").StylesOf("bedstand").empty();
    return isInTheTable && !DecorateDataManager::getItemUnlock("room1bedstand");
}

Routine CoinGuide::PointAtCoins() {
    // An empty garden ends this wait at once too, because IsGrowing is false when no coins lie
    // there.
    co_await Until([] { return !CoinProduceMgr::instance->IsGrowing(); });
    GardenMr::Instance->ControlTouchMask(0);
    Guide::Begin(coinTutorRect, Guide::finger | Guide::map | Guide::bedstand);
    CoinProduceMgr::CoinAddCallBack.Add(this, &CoinGuide::PointAtBedstand);
    TGAEvent::TrackGardenTutor(3);
    TutorMgr::Get().showHandMoveTutor(
        {.pos = coinTutorRect->WorldPosition(), .size = SizeOnScreen(*coinTutorRect), .thing = coinTutorRect},
        coinTutorHandStart->WorldPosition(), coinTutorHandEnd->WorldPosition(), {0, 350},
        "点击金币可立即收取");
}

void CoinGuide::PointAtBedstand(int) {
    // Unsubscribes before the early return, so that this step runs for one coin per guide and an
    // ended guide leaves no listener behind.
    CoinProduceMgr::CoinAddCallBack.Remove(this, &CoinGuide::PointAtBedstand);
    if (!Board().CoinTutor) return;  // the guide has ended early
    constexpr Vec2 margin{70, 70};
    const HomeController& home = *HomeController::Instance;
    const Ref<Node> bedstand = home.room->Find("room1/pieces/bedstand");
    Guide::Begin(bedstand, Guide::map | Guide::bedstand);
    Game5FingerController::instance->BackToOriginPos();
    TGAEvent::TrackGardenTutor(4);
    TutorMgr::Get().showFocus({.pos = bedstand->WorldPosition(),
                               .size = SizeOnScreen(*bedstand) + margin,
                               .targetSp = home.circleSp,
                               .thing = bedstand},
                              {0, 250}, {0, -143}, "可以用金币解锁新的家具啦~");
}
