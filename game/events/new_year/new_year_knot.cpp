/*
 * Moves the New Year panel by a knot on a rope: under the finger, by itself, or as a hint. While
 * drag is set, OnFrame follows the finger; once it is cleared, canAutoMove makes ChooseTarget set
 * a goal, and Glide goes there while autoMove lasts. PanelY is 0 with the panel open and height
 * with it put away, and the top pictures and the cow are placed from it.
 */
#include "game/events/new_year/new_year_knot.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/image.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/seams/home_controller.h"
#include "game/events/festival/festival_keys.h"
#include "game/events/new_year/new_year_panel.h"
#include "game/platform/reports/tga_event.h"

static constexpr float height = NewYearPanel::height;
static constexpr Vec2 bottomLinePos{0, 0}, originPos{0, height};
static constexpr float ropeStreachMaxHeight = 300, cowRise = 600;

static void Shift(Node& node, float up) { node.SetAnchoredPosition(node.AnchoredPosition() + Vec2{0, up}); }

// The panel counts the same height on every screen; the knot keeps its pace in the screen's own units.
static float InOwnUnits(float ofPanel) { return ofPanel * Screen::CanvasSize().y / height; }

void NewYearKnot::OnStart() {
    // Later positions and sizes are counted from these, so they are read before anything moves.
    knotOriginPos = node->AnchoredPosition();
    newYearPanel->SetAnchoredPosition(bottomLinePos);
    RopeOriginSize = RopeRect->Size();
    cowOriginPos = cowRect->AnchoredPosition();
}

float NewYearKnot::PanelY() const { return newYearPanel->AnchoredPosition().y; }

void NewYearKnot::OnFrame() {
    if (drag && !autoMove) MoveNewYearPanel(false, false);
    if (!drag && !autoMove && canAutoMove) {
        canAutoMove = false;
        // ChooseTarget opens the panel when OnTop is true, so a pull downwards is passed on as
        // being on top, and a push upwards as being open.
        OnTop = moveToBottom;
        ChooseTarget();
    }
    if (autoMove) Glide();
}

// ---- under the finger

void NewYearKnot::OnTouchDown(const Pointer& pointer) { OnDragBegin(Screen::ToPixels(pointer.position)); }
void NewYearKnot::OnDrag(const Pointer& pointer) { fingerPos = Screen::ToPixels(pointer.position); }

void NewYearKnot::OnDragBegin(Vec2 pixel) {
    tutor.Stop();
    if (autoMove) return;
    newYearPanel->SetActive(true);
    drag = playerShowPanel = true;
    fingerPos = startPos = pixel;
    Preferences::SetInt(PrefsKey::newYearKnotDragged, 1);
}

void NewYearKnot::MoveNewYearPanel(bool autoBot, bool autoTop) {
    // At 60 frames a second, 10 pixels of finger give 10 / 60 * 150 = 25 units of panel, and a
    // step of the hint gives 18.75.
    constexpr float lowest = -20, fixedStep = 7.5f, pace = 150;
    const float pixels = autoBot ? -fixedStep : autoTop ? fixedStep : fingerPos.y - startPos.y;
    // A move of one pixel or less is left to add up: startPos stays where it is until the sum is
    // large enough to count.
    if (PanelY() <= lowest || std::abs(pixels) <= 1) return;
    autoMove = false;
    canAutoMove = true;
    moveToBottom = pixels < 0;
    // In a slow frame the finger has come further already; the frame's length must not count again.
    const float distance = std::abs(pixels) * std::min(Clock::FrameTime(), 1 / 60.f) * pace;
    if (moveToBottom) {
        PullDown(distance);
    } else {
        Shift(*node, InOwnUnits(distance));
        Shift(*newYearPanel, distance);
    }
    startPos = autoBot || autoTop ? Vec2{} : fingerPos;
    FollowPanel();
}

// The rope stretches first, and the panel starts to come down when it is at full length. With
// steps of 40 the rope grows to 120, 240 and then 300, so the panel moves from the third step on.
// The comparison is exact because std::min returns the limit itself.
void NewYearKnot::PullDown(float distance) {
    constexpr float ropeGain = 3;
    Shift(*node, -InOwnUnits(distance));
    currentRopeStreachHeight = std::min(currentRopeStreachHeight + distance * ropeGain, ropeStreachMaxHeight);
    if (currentRopeStreachHeight == ropeStreachMaxHeight) Shift(*newYearPanel, -distance);
    RopeRect->SetSize(RopeOriginSize + Vec2{0, currentRopeStreachHeight});
}

void NewYearKnot::FollowPanel() {
    // The tops stay solid in the upper half of the way and fade in the lower: a quarter of the
    // height from open they are half clear, and the cow has risen 450 of its 600.
    SetTopBGColor(std::clamp(1 - PanelY() / (height / 2), 0.f, 1.f));
    SetNiuPos(1 - PanelY() / height);
}

// Takes how far the tops have faded, so 1 makes them invisible.
void NewYearKnot::SetTopBGColor(float alpha) {
    for (const Ref<Image>& top : tops) top->SetColour({1, 1, 1, 1 - alpha});
}

void NewYearKnot::SetNiuPos(float ratio) {
    cowRect->SetAnchoredPosition(cowOriginPos + Vec2{0, cowRise * std::clamp(ratio, 0.f, 1.f)});
}

// ---- by itself

void NewYearKnot::ChooseTarget() {
    if (HomeController::isInTutorial) return;
    const bool opens = OnTop;
    if (opens) TGAEvent::CommonTrackEvent("open_SpringFestival");
    UIChange(!opens);
    autoTargetPos = opens ? bottomLinePos : originPos;
    // The knot travels the panel's whole height, in its own units, so both arrive together.
    KnotAutoTargetPos = knotOriginPos - Vec2{0, opens ? InOwnUnits(height) : 0};
    OnTop = !opens;
    icon->SetActive(!opens);
    autoMove = true;
}

void NewYearKnot::SendHome() {
    // With OnTop false, ChooseTarget puts the panel away; clearing canAutoMove keeps OnFrame from
    // choosing once more.
    OnTop = canAutoMove = false;
    ChooseTarget();
}

void NewYearKnot::UIChange(bool isShow) {
    if (isShow) HomeController::Instance->ShowCurrentView();
    newYearPanel->SetActive(true);
    // The knot's picture takes touches while the panel is put away, and lets them through once it
    // opens.
    node->Get<Image>()->SetCatchesTouches(isShow);
}

void NewYearKnot::Glide() {
    // A sixth of the rest at 60 frames a second. The cap keeps a frame longer than a tenth of a
    // second from shooting past the goal.
    const float share = std::min(1.f, 10 * Clock::FrameTime());
    Shift(*newYearPanel, (autoTargetPos.y - PanelY()) * share);
    Shift(*node, (KnotAutoTargetPos.y - node->AnchoredPosition().y) * share);
    // Covering a share of the rest would hardly ever arrive, so the last 2 units are jumped.
    if (std::abs(autoTargetPos.y - PanelY()) < 2) {
        newYearPanel->SetAnchoredPosition(autoTargetPos);
        node->SetAnchoredPosition(KnotAutoTargetPos);
        if (OnTop) RopeRect->SetSize(RopeOriginSize);
        autoMove = false;
    }
    FollowPanel();
}

// ---- the hint

void NewYearKnot::ShowPanelTutor() {
    tutor.Stop();
    tutor = StartRoutine(Tutor());
}

Routine NewYearKnot::Tutor() {
    // Tries again after five seconds until the player takes the knot, and sits out the rooms page
    // and the tutorial.
    while (!playerShowPanel) {
        co_await Seconds(5);
        if (Board().curGameIndex == HomePage::rooms || HomeController::isInTutorial) continue;
        co_await Nudge();
        co_await Nudge();
        // The nudges stop at 2400 or a little beyond; the glide puts panel and knot exactly in
        // place.
        SendHome();
    }
}

// No finger was lifted, so none of its steps may send the panel on its way.
Routine NewYearKnot::Nudge() {
    // Heights of the panel, between which it dips and comes back.
    constexpr float lowest = 2200, highest = 2400;
    for (const bool down : {true, false})
        while (down ? PanelY() > lowest : PanelY() < highest) {
            MoveNewYearPanel(down, !down);
            canAutoMove = false;
            co_await Seconds(0.01f);
        }
}
