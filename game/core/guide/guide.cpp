#include "game/core/guide/guide.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/scroll_area.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/sheets.h"
#include "game/core/guide/tutor_mgr.h"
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
    guide.isCovered = false;
    guide.OnFrame();
}

void Guide::ShowWith(const Ref<Node>& part) {
    part->SetActive(true);
    Get().parts.push_back(part);
}

void Guide::HoldList(const Ref<ScrollArea>& upright) {
    if (const auto former = std::exchange(Get().heldList, upright)) former->SetDirections(false, true);
    upright->SetDirections(false, false);
}

bool Guide::IsCovered() { return instance && instance->isCovered; }

// ---- the way out

bool Guide::IsInReach() const {
    // A friend who faces left has a negative width, one who is away has none.
    const Rect place = target ? target->WorldRect() : Rect{};
    return target && target->IsActive() && place.width != 0 &&
           Rect::Around({}, Screen::CanvasSize()).Contains(place.Centre() * 100);
}

// A pop-up over the target may be closed again, unless it has led elsewhere. Between two steps there is time
// for what happens meanwhile, such as a watering.
void Guide::OnFrame() {
    constexpr float lostAfter = 0.5f, longestPause = 10;
    if (!isPointing && held == nothing) return;
    if (isCovered && !target) return End();
    const Ref<TutorMgr> spotlight = TutorMgr::instance;
    isCovered = target && Sheets::PopUpCovers(*target, spotlight ? spotlight->node : nullptr);
    const bool isWell = isPointing ? isCovered || IsInReach() : !Sheets::All().empty();
    lostSeconds = isWell ? 0 : lostSeconds + Clock::FrameTime();
    if (lostSeconds <= (isPointing ? lostAfter : longestPause)) return;
    Log::Write("the guide has lost its target");
    End();
}
