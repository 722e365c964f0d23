/*
 * Leads the player through the first trip by giving TutorMgr a text number and a target. Begin
 * empties the bag and starts the guide, then Tell and PointAt show one step at a time until End.
 * The state lives in TutorMgr and TravelStore, so nothing has to be reset here.
 */
#include "game/characters/travel/first_trip.h"

#include "engine/input/touches.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/characters/travel/travel_manager.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/platform/reports/tga_event.h"

namespace FirstTrip {

static bool IsUnderWay() { return TutorMgr::instance && TutorMgr::instance->showTravelTutor; }

bool IsDue() { return TravelStore::GetFirstTravelState() == TravelStore::firstTripToCome; }
// At Returned the guide is still under way but no longer guiding: Tell and PointAt are silent,
// while End still works.
bool IsGuiding() {
    return IsUnderWay() && TutorMgr::instance->currentTutorIndex != static_cast<int>(Step::Returned);
}

// An earlier try may have left things in the bag, where the guide's taps would take them out.
void Begin() {
    TravelManager& travel = TravelManager::Get();
    travel.RefundFare();
    travel.PackFood(0);
    travel.PackPostcard(0);
    if (travel.waitSecond > 0) travel.EndWaitNow();
    Guide::Begin(nullptr, Guide::trip | Guide::map);
    TutorMgr::Get().currentTutorIndex = 0;
}

void GiveGifts() {
    // Tops up to one, so a guide that begins again hands out nothing twice.
    const auto giveUnlessOwned = [](int item) {
        if (TravelStore::GetTravelItemNum(item) == 0) TravelStore::AddTravelItem(item, 1);
    };
    giveUnlessOwned(snack);
    if (TravelStore::GetItemUnlockState(TravelStore::firstPostcard) == 1)
        giveUnlessOwned(TravelStore::firstPostcard);
    giveUnlessOwned(postcard);
}

void Report(int stage) { TGAEvent::TrackTravelGuide("travel_guide", stage); }

// The preparation screen and the departure are younger than the guide's layer.
static void ShowInFront(const TutorMgr::Target& target) {
    TutorMgr::Get().node->SetAsLastSibling();
    TutorMgr::Get().Show(target);
}

void Tell(Step step) {
    if (!IsGuiding()) return;
    constexpr Vec2 belowBalloon{0, -9.3f};                // world units
    const bool isBalloonFlying = step == Step::BackSoon;  // not in the dark
    if (isBalloonFlying) Guide::Begin(nullptr, Guide::trip | Guide::map | Guide::finger);
    ShowInFront({.pos = isBalloonFlying ? belowBalloon : Vec2{},
                 .tipsIndex = static_cast<int>(step),
                 .fullScreen = true,
                 .bgTrans = isBalloonFlying});
}

static bool CanBeTapped(const Node& target) {
    // The middle must lie on the canvas and a touch there must reach the target. A card that is
    // scrolled away or covered fails.
    const Vec2 middle = target.CanvasPosition();
    const auto hit = Touches::Hit(middle);
    return Rect::Around({}, Screen::CanvasSize()).Contains(middle) && hit && hit->IsBelow(&target);
}

void PointAt(const Ref<Node>& target, Step step) {
    if (!IsGuiding()) return;
    // Comes before the test, where the layer of the previous step could take the touch.
    TutorMgr::Get().Hide();
    if (!target || !CanBeTapped(*target)) return End();
    ShowInFront({.pos = target->WorldPosition(),
                 .size = target->WorldRect().Size() * 100,
                 .tipsIndex = static_cast<int>(step),
                 .thing = target});
}

void End() {
    if (IsUnderWay()) Guide::End();
}

}  // namespace FirstTrip
