#include "game/core/guide/guide.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/input/touches.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/scroll_area.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/sheets.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/guide/under_finger.h"
#include "game/core/seams/home_controller.h"

static void Hold(unsigned holds) {
    HomeController::isInTutorial = holds & Guide::finger;
    Guide::homeMapMoves = !(holds & Guide::map);
    Board().CoinTutor = holds & Guide::bedstand;
    if (const auto home = HomeController::Instance) home->isDecorateTutor = holds & Guide::bed;
    if (TutorMgr::instance || holds & Guide::trip) TutorMgr::Get().showTravelTutor = holds & Guide::trip;
}

Guide& Guide::Get() {
    if (instance) return *instance;
    const Ref<Node> home = Node::Make("Guide");
    home->SurviveScenes();
    instance = home->Add<Guide>();
    return *instance;
}

void Guide::Begin(const Ref<Node>& target, unsigned holds) {
    Get().LetGo();
    Get().held = holds;
    Hold(holds);
    PointAt(target);
}

void Guide::End() {
    if (instance) instance->LetGo();
    Hold(nothing);
    if (TutorMgr::instance) TutorMgr::instance->Hide();
}

void Guide::LetGo() {
    held = nothing;
    target = nullptr;
    isPointing = isCovered = false;
    for (const Ref<Node>& part : std::exchange(parts, {}))
        if (part) part->SetActive(false);
    if (const auto list = std::exchange(heldList, nullptr)) list->SetDirections(false, true);
}

// ---- the step under way

void Guide::PointAt(const Ref<Node>& thing) {
    Guide& guide = Get();
    guide.target = thing;
    guide.isPointing = thing != nullptr;
    guide.lostSeconds = 0;
    Answered();
    guide.LookForPopUps();
}

void Guide::ShowWith(const Ref<Node>& part) {
    part->SetActive(!IsCovered());
    Get().parts.push_back(part);
}

void Guide::HoldList(const Ref<ScrollArea>& upright) {
    if (const auto former = std::exchange(Get().heldList, upright)) former->SetDirections(false, true);
    upright->SetDirections(false, false);
}

bool Guide::IsCovered() { return instance && instance->isCovered; }

// ---- the way out

bool Guide::IsThere() const {
    // A friend who faces left has a negative width, one who is away has none.
    const Rect place = target ? target->WorldRect() : Rect{};
    return target && target->IsActive() && place.width != 0 &&
           Rect::Around({}, Screen::CanvasSize()).Contains(place.Centre() * 100);
}

static bool IsTelling() { return TutorMgr::instance && TutorMgr::instance->show; }

// What the finger drags has left its place in the spotlight.
bool Guide::IsInReach() const {
    if (!IsThere()) return false;
    if (Touches::SecondsAlone() == 0) return true;
    if (!IsTelling()) return UnderFinger::CanReach(*target, *target);
    const TutorMgr& spotlight = *TutorMgr::instance;
    return spotlight.IsClosingIn() || UnderFinger::CanReach(*target, spotlight.Window());
}

// Between two steps there is time for what happens meanwhile, such as a watering.
bool Guide::IsWell() const {
    if (IsGivenUp()) return false;
    return isPointing ? isCovered || IsInReach() : held == nothing || !Sheets::All().empty();
}

float Guide::Patience() const {
    constexpr float untilBack = 0.5f, untilAnswered = 1, untilPassedBy = 2, untilNextStep = 10;
    if (IsGivenUp()) return untilAnswered;  // the last touch may still bring the next step
    if (!isPointing) return untilNextStep;
    return IsThere() ? untilPassedBy : untilBack;
}

// A pop-up over the target may be closed again, unless it has led elsewhere. The guide's own parts would keep
// the finger from it.
void Guide::LookForPopUps() {
    const Ref<TutorMgr> spotlight = TutorMgr::instance;
    isCovered = target && Sheets::PopUpCovers(*target, spotlight ? spotlight->node : nullptr);
    for (const Ref<Node>& part : parts)
        if (part) part->SetActive(!isCovered);
}

void Guide::OnFrame() {
    if (!isPointing && held == nothing && !IsTelling()) return;
    if (isCovered && !target) return End();
    LookForPopUps();
    CountTouches();
    lostSeconds = IsWell() ? 0 : lostSeconds + Clock::FrameTime();
    if (lostSeconds <= Patience()) return;
    Log::Write(IsGivenUp() ? "the guide leads nowhere" : "the guide has lost its target");
    End();
}

// ---- touches that bring the player no further

// Where the hand drags, the player tries things out before getting it right.
static bool HandDrags() { return TutorMgr::instance && TutorMgr::instance->ShowsDrag(); }

bool Guide::IsGivenUp() const {
    constexpr int touches = 8, triesAtDragging = 24;
    constexpr double seconds = 5;
    return fruitless.count >= (HandDrags() ? triesAtDragging : touches) &&
           fruitless.last - fruitless.first >= seconds;
}

// A click on the target should lead on, a drag may take a few tries. Where the hand drags, these count: the
// right one has brought the next step by now. Pop-ups have buttons and lists of their own.
void Guide::CountTouches() {
    const Touches::Ended touch = Touches::Last();
    if (touch.count == std::exchange(lastTouch, touch.count)) return;
    const bool isWaiting = !isPointing && !IsTelling();
    const bool isTry = touch.met == Touches::Met::Drag && !HandDrags();
    if (isWaiting || isTry || (isCovered && touch.met != Touches::Met::Nothing)) return Answered();
    fruitless.last = Clock::GameSeconds();
    if (fruitless.count++ == 0) fruitless.first = fruitless.last;
}

void Guide::Answered() {
    if (!instance) return;
    instance->fruitless = {};
    instance->lastTouch = Touches::Last().count;
}
