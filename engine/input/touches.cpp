#include "engine/input/touches.h"

#include <utility>
#include <vector>

#include "engine/core/clock.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/graphic.h"
#include "engine/input/gestures.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/input/sight.h"
#include "engine/scene/screen.h"
#include "engine/scene/stage.h"

namespace {

// Millimetres on the glass.
constexpr float dragThreshold = 1.6f;
constexpr float tapSlop = 3;    // a tap may shake more than it takes to begin a pan
constexpr float heldSlop = 1;   // ... but one that lasts may not
constexpr double tapTime = .5;  // seconds

// The eye needs so long, in seconds. A finger that comes down sooner, on what has just appeared or where a
// button was clicked, was aimed at what was there before.
constexpr double reaction = .25;
constexpr double hurry = .12;  // no finger gets to another place sooner: there a second one follows the click
constexpr float samePlace = 8;  // millimetres around the click
constexpr double blink = .1;    // what was away for so short a time was there all along
double seenSeconds = 0;
struct {
    double seen = -reaction;
    Vec2 pixel;
} lastClick;

struct Finger {
    int number;
    Vec2 start, pixel, told;  // window pixels: where it went down, where it is, where listeners believe it
    double since, seen;       // by the clock, and by what the player sees
    float farthest = 0;       // from the start, pixels

    bool free = false;  // the gesture areas hear it
    bool alone = true;  // the only free finger all the time

    Ref<Node> began;    // its graphic caught the touch
    Ref<Node> pressed;  // it hears the touch
    std::vector<Ref<Component>> pressers;
    bool over = false;       // still over what it pressed
    bool clickable = false;  // so far nothing speaks against a click

    bool pastThreshold = false;
    Ref<Node> dragged;
    std::vector<Ref<Component>> draggers;
};
std::vector<Finger> fingers;
double lastTouch = 0;
Touches::Ended ended;

Pointer PointerOf(const Finger& finger) {
    const float unit = Screen::PixelsPerUnit();
    return {finger.number, Screen::ToCanvas(finger.pixel), (finger.pixel - finger.told) / unit,
            Screen::ToCanvas(finger.start), finger.dragged};
}

// ---- who listens

template <class Listener>
std::vector<Ref<Component>> ListenersOn(const Node& node) {
    std::vector<Ref<Component>> all;
    for (const auto& component : node.Components())
        if (component->IsActive() && dynamic_cast<Listener*>(component.get())) all.push_back(component.get());
    return all;
}

// The node itself or the nearest around it that listens.
template <class Listener>
Ref<Node> FindListening(Ref<Node> from) {
    while (from && ListenersOn<Listener>(*from).empty()) from = from->Parent();
    return from;
}

template <class Listener, class Call>
void TellAll(const std::vector<Ref<Component>>& listeners, Call call) {
    const auto copy = listeners;
    for (const Ref<Component>& listener : copy)
        if (listener)
            Guarded([&] { return (listener ? listener->node->Path() : "") + " touch"; },
                    [&] { call(dynamic_cast<Listener&>(*listener)); });
}
template <class Listener, class Call>
void TellActive(std::vector<Ref<Component>> listeners, Call call) {
    std::erase_if(listeners, [](const auto& listener) { return !listener || !listener->IsActive(); });
    TellAll<Listener>(listeners, call);
}

bool IsShared(Ref<Node> at) {
    for (; at; at = at->Parent()) {
        if (at->Get<ShareTouches>()) return true;
        if (!ListenersOn<TouchListener>(*at).empty() || !ListenersOn<DragListener>(*at).empty()) return false;
    }
    return false;
}

std::vector<Vec2> FreePixels() {
    std::vector<Vec2> pixels;
    for (const Finger& finger : fingers)
        if (finger.free) pixels.push_back(finger.pixel);
    return pixels;
}

// ---- what is hit

Ref<Node> HitBelow(const Node& node, Vec2 canvas, const Node* leftOut) {
    const Matrix& place = node.ToCanvas();
    if (!node.IsActive() || &node == leftOut || place.a * place.d == place.b * place.c) return nullptr;
    const Vec2 local = place.Inverse() * canvas;
    bool caught = false, masked = false;
    for (const auto& component : node.Components()) {
        if (!component->IsActive()) continue;
        if (const auto* graphic = dynamic_cast<const Graphic*>(component.get())) {
            caught = caught || (graphic->CatchesTouches() && graphic->Hits(local));
        } else if (const auto* group = dynamic_cast<const CanvasGroup*>(component.get())) {
            if (!group->touchable) return nullptr;
        } else if (const auto* mask = dynamic_cast<const Mask*>(component.get())) {
            const Ref<Graphic> shape = mask->useImage ? node.Get<Graphic>() : nullptr;
            masked = !(shape ? shape->Hits(local) : node.LocalRect().Contains(local));
        }
    }
    if (!masked)
        for (int i = node.ChildCount(); i-- > 0;)
            if (const Ref<Node> hit = HitBelow(*node.Child(i), canvas, leftOut)) return hit;
    return caught ? const_cast<Node*>(&node) : nullptr;
}

// ---- what is meant

// None for a thing in a picture.
const PressedOnSight* WidgetOn(const Node& node) {
    for (const auto& component : node.Components())
        if (const auto* widget = dynamic_cast<const PressedOnSight*>(component.get());
            widget && component->IsActive())
            return widget;
    return nullptr;
}

// The second half of a double tap on a button, say. `seen` and `pixel`: when and where the finger came down.
bool FollowsClick(double seen, Vec2 pixel) {
    const bool isThere = (pixel - lastClick.pixel).Length() <= Input::ToPixels(samePlace);
    return seen - lastClick.seen < (isThere ? reaction : hurry);
}

bool IsMeantFor(const Node& node, double seen, Vec2 pixel) {
    const PressedOnSight* const widget = WidgetOn(node);
    if (widget && widget->TakesQuickTaps()) return true;
    return !FollowsClick(seen, pixel) && (!widget || seen - widget->SeenSince() >= reaction);
}

// ---- one finger's story

// A button shrinks under the finger, but a touch at its edge stays on it: a place a little further in counts
// too.
template <class Hits>
bool IsOver(const Node& pressed, Vec2 canvas, Hits hits) {
    constexpr float inwards = 0.1f;
    return hits(canvas) || hits(Lerp(canvas, pressed.ToCanvas() * pressed.LocalRect().Centre(), inwards));
}

// What was pressed springs back, for the touch has become something else.
void LetGo(Finger& finger) {
    finger.clickable = false;
    if (!std::exchange(finger.over, false)) return;
    const Pointer pointer = PointerOf(finger);
    TellAll<TouchListener>(finger.pressers, [&](TouchListener& it) { it.OnTouchExit(pointer); });
}

// A drag that nobody takes is still offered to the nearest listener: a list scrolls also when the finger sets
// out across it. If that one refuses, the touch goes on as where nothing can be dragged.
void StartDrag(Finger& finger) {
    finger.pastThreshold = true;
    Ref<Node> nearest = FindListening<DragListener>(finger.began), taker = nearest;
    if (!nearest) return;
    const Pointer pointer = PointerOf(finger);
    const auto takes = [&](const Node& node) {
        for (const Ref<Component>& listener : ListenersOn<DragListener>(node))
            if (dynamic_cast<DragListener&>(*listener).TakesDrag(pointer)) return true;
        return false;
    };
    while (taker && !takes(*taker)) taker = FindListening<DragListener>(taker->Parent());
    const bool taken = taker != nullptr;
    if (!taken) taker = nearest;

    const auto endClick = [&] {
        finger.clickable = false;
        if (finger.pressed != taker) LetGo(finger);
    };
    if (taken) endClick();
    for (const Ref<Component>& listener : ListenersOn<DragListener>(*taker))
        TellActive<DragListener>({listener}, [&](DragListener& it) {
            if (it.OnDragStart(pointer)) finger.draggers.push_back(listener);
        });
    if (finger.draggers.empty()) return;
    if (!taken) endClick();
    finger.dragged = taker;
}

void TellMove(Finger& finger) {
    finger.farthest = std::max(finger.farthest, (finger.pixel - finger.start).Length());
    if (!finger.pastThreshold && finger.farthest > Input::ToPixels(dragThreshold)) StartDrag(finger);
    if (finger.free && finger.farthest > Input::ToPixels(tapSlop)) LetGo(finger);

    const Pointer pointer = PointerOf(finger);
    if (finger.pressed && finger.draggers.empty()) {
        const Node& pressed = *finger.pressed;
        const bool over = IsOver(pressed, pointer.position,
                                 [&](Vec2 at) { return HitBelow(pressed, at, nullptr) != nullptr; });
        if (over != finger.over && (finger.clickable || !over))
            TellActive<TouchListener>(finger.pressers, [&](TouchListener& it) {
                over ? it.OnTouchEnter(pointer) : it.OnTouchExit(pointer);
            });
        finger.over = over && (finger.over || finger.clickable);
    }
    TellActive<DragListener>(finger.draggers, [&](DragListener& it) { it.OnDrag(pointer); });
    finger.told = finger.pixel;
}

bool IsTap(const Finger& finger) {
    if (!finger.alone || finger.dragged) return false;
    const bool quick = Clock::UnscaledSeconds() - finger.since < tapTime;
    return finger.farthest <= Input::ToPixels(quick ? tapSlop : heldSlop);
}

void Drop(const Finger& finger, const Pointer& pointer) {
    if (!finger.dragged) return;
    if (const Ref<Node> below =
            FindListening<DragListener>(Touches::Hit(pointer.position, finger.dragged.Get())))
        TellActive<DragListener>(ListenersOn<DragListener>(*below),
                                 [&](DragListener& it) { it.OnDrop(pointer); });
}

// `lost`: nobody lifted the finger, so there is neither tap nor click nor drop.
void End(size_t index, bool lost) {
    const Finger finger = fingers[index];
    fingers.erase(fingers.begin() + static_cast<std::ptrdiff_t>(index));
    const Pointer pointer = PointerOf(finger);
    const bool clicked = !lost && finger.clickable && finger.pressed &&
                         IsMeantFor(*finger.pressed, finger.seen, finger.start) &&
                         IsOver(*finger.pressed, pointer.position, [&](Vec2 at) {
                             const Ref<Node> hit = Touches::Hit(at);
                             return hit && hit->IsBelow(finger.pressed.Get());
                         });
    if (!lost && fingers.empty())
        ended = {ended.count + 1, finger.dragged ? Touches::Met::Drag
                                  : clicked      ? Touches::Met::Click
                                                 : Touches::Met::Nothing};
    if (finger.free) {
        if (!lost && IsTap(finger) && !FollowsClick(finger.seen, finger.start))
            GestureArea::Tapped(finger.pixel);
        GestureArea::FingersChanged(FreePixels());
    }
    if (const PressedOnSight* const widget = clicked ? WidgetOn(*finger.pressed) : nullptr;
        widget && !widget->TakesQuickTaps())
        lastClick = {seenSeconds, finger.pixel};
    TellAll<TouchListener>(finger.pressers, [&](TouchListener& it) { it.OnTouchUp(pointer); });
    if (clicked) TellActive<TouchListener>(finger.pressers, [&](TouchListener& it) { it.OnClick(pointer); });
    if (!lost) Drop(finger, pointer);
    TellAll<DragListener>(finger.draggers, [&](DragListener& it) { it.OnDragEnd(pointer); });
    if (finger.over)
        TellAll<TouchListener>(finger.pressers, [&](TouchListener& it) { it.OnTouchExit(pointer); });
}

}  // namespace

void PressedOnSight::Appear() {
    if (goneSince < 0 || seenSeconds - goneSince > blink) seenSince = seenSeconds;
}
void PressedOnSight::Vanish() { goneSince = seenSeconds; }

namespace Touches {

Ref<Node> Hit(Vec2 canvas, const Node* leftOut) {
    Stage::FlushLayout();
    return HitBelow(Stage::Root(), canvas, leftOut);
}

bool CountsNow(Vec2 canvas) {
    const Ref<Node> below = FindListening<TouchListener>(Hit(canvas));
    const Vec2 pixel = Screen::ToPixels(canvas);
    return below ? IsMeantFor(*below, seenSeconds, pixel) : !FollowsClick(seenSeconds, pixel);
}

void Down(int number, Vec2 pixel) {
    lastTouch = Clock::UnscaledSeconds();
    TellMoves();
    for (size_t i = fingers.size(); i-- > 0;)
        if (fingers[i].number == number) End(i, true);
    if (!fingers.empty() && !Input::MultiTouch()) return;

    fingers.push_back({number, pixel, pixel, pixel, Clock::UnscaledSeconds(), seenSeconds});
    Finger& finger = fingers.back();
    finger.began = Hit(Screen::ToCanvas(pixel));
    finger.free = !finger.began || IsShared(finger.began);
    const Pointer pointer = PointerOf(finger);
    if (finger.free) {
        const std::vector<Vec2> all = FreePixels();
        if (all.size() > 1)
            for (Finger& each : fingers) each.alone = false;
        GestureArea::FingersChanged(all);
    }
    bool taken = false;
    for (Ref<Node> at = FindListening<DragListener>(finger.began); at;
         at = FindListening<DragListener>(at->Parent()))
        TellActive<DragListener>(ListenersOn<DragListener>(*at),
                                 [&](DragListener& it) { taken = it.OnTouched(pointer) || taken; });
    if (taken) return;
    const Ref<Node> below = FindListening<TouchListener>(finger.began);
    if (!below || (WidgetOn(*below) && !IsMeantFor(*below, finger.seen, finger.start))) return;
    finger.pressed = below;
    finger.pressers = ListenersOn<TouchListener>(*finger.pressed);
    finger.over = finger.clickable = true;
    TellActive<TouchListener>(finger.pressers, [&](TouchListener& it) { it.OnTouchDown(pointer); });
}

void Move(int number, Vec2 pixel) {
    for (Finger& finger : fingers)
        if (finger.number == number) finger.pixel = pixel;
}

void Up(int number) {
    TellMoves();
    for (size_t i = fingers.size(); i-- > 0;)
        if (fingers[i].number == number) End(i, false);
}

void EndAll() {
    while (!fingers.empty()) End(fingers.size() - 1, true);
}

void BeginFrame() {
    seenSeconds += Clock::UnscaledFrameTime();  // a frame that took long shows no more than another
    static Ref<Node> scene;
    if (scene != Stage::Scene()) EndAll();  // a finger left over from the last scene does nothing in this one
    scene = Stage::Scene();
    while (fingers.size() > 1 && !Input::MultiTouch()) End(fingers.size() - 1, true);
    for (Finger& finger : fingers) {
        const Pointer pointer = PointerOf(finger);
        if (!finger.draggers.empty() && !(finger.dragged && finger.dragged->IsActive())) {
            const auto draggers = std::move(finger.draggers);
            finger.draggers.clear();
            finger.dragged = nullptr;
            TellAll<DragListener>(draggers, [&](DragListener& it) { it.OnDragEnd(pointer); });
        }
        if (finger.pressed && !finger.pressed->IsActive()) {
            const auto pressers = std::move(finger.pressers);
            finger.pressers.clear();
            finger.pressed = nullptr;
            TellAll<TouchListener>(pressers, [&](TouchListener& it) { it.OnTouchExit(pointer); });
        }
    }
}

void TellMoves() {
    bool freeMoved = false;
    for (const Finger& finger : fingers)
        freeMoved = freeMoved || (finger.free && finger.pixel != finger.told);
    if (freeMoved) GestureArea::FingersMoved(FreePixels());
    for (Finger& finger : fingers)
        if (finger.pixel != finger.told) TellMove(finger);
}

double SecondsAlone() {
    if (!fingers.empty()) lastTouch = Clock::UnscaledSeconds();
    return Clock::UnscaledSeconds() - lastTouch;
}

Ended Last() { return ended; }

void Wheel(Vec2 pixel, float notches) {
    lastTouch = Clock::UnscaledSeconds();
    const Ref<Node> below = Hit(Screen::ToCanvas(pixel));
    bool taken = false;
    for (Ref<Node> at = FindListening<DragListener>(below); at && !taken;
         at = FindListening<DragListener>(at->Parent()))
        TellActive<DragListener>(ListenersOn<DragListener>(*at),
                                 [&](DragListener& it) { taken = it.OnWheel(notches) || taken; });
    if (!taken && (!below || IsShared(below))) GestureArea::WheelTurned(pixel, notches);
}

}  // namespace Touches
