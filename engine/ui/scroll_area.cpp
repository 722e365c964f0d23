#include "engine/ui/scroll_area.h"

#include "engine/core/clock.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"
#include "engine/ui/rubber_band.h"

namespace {

constexpr float flingMemory = 0.08f;  // seconds of a drag that decide its fling
constexpr float slowest = 15;         // units a second; below it stands
constexpr float catchSpeed = 800;     // a touch on a faster list only stops it
constexpr float springRate = 13;      // per second: back at its end in about half a second
constexpr float stiffness = 0.55f;    // how much of a drag past the end is followed at first
constexpr float wheelStep = 260;      // units a notch
constexpr float barStays = 0.7f, barFades = 0.25f;
constexpr float smallestHandle = 0.08f;  // share of its bar

constexpr float Vec2::* axes[] = {&Vec2::x, &Vec2::y};

// The rate at which speed is lost.
float Slowing(float braking) { return -std::log(std::clamp(braking, 0.0001f, 0.999f)); }

// The rectangle of the content in its window's coordinates.
Rect Placed(const Node& content) {
    const Rect own = content.LocalRect();
    const Vec2 scale = content.Scale(), corner = content.LocalPosition() + own.Min() * scale;
    return {corner.x, corner.y, own.width * scale.x, own.height * scale.y};
}

}  // namespace

void ScrollArea::OnCreate() {
    // Between the rows, too, the area can be taken hold of.
    if (!node->Get<Graphic>()) node->Add<RawImage>()->SetAlpha(0);
}

Vec2 ScrollArea::Position() const {
    const Rect window = content->Parent()->LocalRect(), all = Placed(*content);
    const Vec2 hidden = all.Size() - window.Size(), past = window.Min() - all.Min();
    return {hidden.x > 0 ? past.x / hidden.x : 0, hidden.y > 0 ? past.y / hidden.y : 1};
}

void ScrollArea::SetPosition(Vec2 shares) {
    const Rect window = content->Parent()->LocalRect(), all = Placed(*content);
    const Vec2 hidden = all.Size() - window.Size();
    Vec2 by = window.Min() - all.Min() - hidden * shares;
    if (!horizontal || hidden.x <= 0) by.x = 0;
    if (!vertical || hidden.y <= 0) by.y = 0;
    Stop();
    MoveContent(by);
}

void ScrollArea::SetDirections(bool sideways, bool upwards) {
    horizontal = sideways;
    vertical = upwards;
    if (!horizontal) velocity.x = 0;
    if (!vertical) velocity.y = 0;
}

Vec2 ScrollArea::WayBack(Vec2 moved) const {
    if (free || !content) return {};
    const Rect window = content->Parent()->LocalRect();
    Rect all = Placed(*content);
    all.x += moved.x;
    all.y += moved.y;
    Vec2 back;
    if (horizontal) {  // what is smaller than the window lies at its left and upper end
        if (all.x > window.x || all.width <= window.width)
            back.x = window.x - all.x;
        else if (all.Right() < window.Right())
            back.x = window.Right() - all.Right();
    }
    if (vertical) {
        if (all.Top() < window.Top() || all.height <= window.height)
            back.y = window.Top() - all.Top();
        else if (all.y > window.y)
            back.y = window.y - all.y;
    }
    return back;
}

void ScrollArea::MoveContent(Vec2 by) {
    if (by == Vec2{}) return;
    content->SetAnchoredPosition(content->AnchoredPosition() + by);
    OnScrolled();
}

// ---- under the finger

bool ScrollArea::OnTouched(const Pointer&) {
    const bool flying = velocity.Length() > catchSpeed;
    Stop();
    return flying;
}

bool ScrollArea::TakesDrag(const Pointer& pointer) const {
    const Vec2 way = pointer.position - pointer.start;
    return std::abs(way.x) > std::abs(way.y) ? horizontal : vertical;
}

bool ScrollArea::OnDragStart(const Pointer& pointer) {
    if (!content) return false;
    dragging = true;
    finger = pointer.finger;
    lately.clear();
    Stop();
    return true;
}

void ScrollArea::OnDrag(const Pointer& pointer) {
    if (!dragging || !content || pointer.finger != finger) return;
    const Node& window = *content->Parent();
    const RubberBand band{window.Size(), stiffness};
    Vec2 by = window.FromCanvas(pointer.position) - window.FromCanvas(pointer.position - pointer.delta);
    if (!horizontal) by.x = 0;
    if (!vertical) by.y = 0;
    // Within its ends the content sticks to the finger; past them it follows less and less.
    const Vec2 past = WayBack() * -1;
    by += band.Loose(past) - past;
    const Vec2 next = WayBack(by) * -1;
    by += band.Tight(next) - next;
    MoveContent(by);
    Measure(by);
}

void ScrollArea::Measure(Vec2 moved) {
    measured = true;
    lately.push_back({moved, std::max(Clock::UnscaledFrameTime(), 0.001f)});
    float time = 0;
    Vec2 sum;
    size_t first = lately.size();
    while (first > 0 && time < flingMemory) {
        first--;
        time += lately[first].time;
        sum += lately[first].by;
    }
    lately.erase(lately.begin(), lately.begin() + static_cast<std::ptrdiff_t>(first));
    velocity = sum / time;
}

void ScrollArea::OnDragEnd(const Pointer& pointer) {
    if (pointer.finger == finger) dragging = false;
}
void ScrollArea::OnDisable() { dragging = false; }

bool ScrollArea::OnWheel(float notches) {
    if (!content || !(vertical || horizontal)) return false;
    // As fast as it takes to come to rest one step further.
    const float speed = wheelStep * notches * Slowing(braking);
    if (vertical)
        velocity.y -= speed;
    else
        velocity.x += speed;
    return true;
}

// ---- on its own

void ScrollArea::OnFrame() {
    if (!content) return;
    const float time = Clock::UnscaledFrameTime();
    if (dragging && !measured) Measure({});
    measured = false;
    if (!dragging) Glide(time);
    ShowBars(time);
    if (content->AnchoredPosition() == shownAt) return;
    shownAt = content->AnchoredPosition();
    onScroll.Raise();
}

void ScrollArea::Glide(float time) {
    SetDirections(horizontal, vertical);  // whatever speed it was given, it keeps to them
    const Vec2 back = WayBack();
    Vec2 by;
    for (const auto axis : axes) {
        float& speed = velocity.*axis;
        if (std::abs(back.*axis) > 0.01f) {  // a spring that comes to rest without swinging
            const float past = -(back.*axis), pull = speed + springRate * past,
                        left = std::exp(-springRate * time);
            const float now = (past + pull * time) * left;
            speed = (speed - springRate * pull * time) * left;
            const bool home = std::abs(now) < 0.5f && std::abs(speed) < slowest;
            if (home) speed = 0;
            by.*axis = (home ? 0 : now) - past;
        } else if (speed != 0) {
            const float left = std::exp(-Slowing(braking) * time);
            by.*axis = speed * (1 - left) / Slowing(braking);
            speed = std::abs(speed * left) < slowest ? 0 : speed * left;
        }
    }
    MoveContent(by);
}

void ScrollArea::ShowBars(float time) {
    still = content->AnchoredPosition() == shownAt && !dragging ? still + time : 0;
    if (scrollBar) ShowBar(*scrollBar, &Vec2::y);
    if (lowerBar) ShowBar(*lowerBar, &Vec2::x);
}

// Its handle is as long as the window's share of the content. A bar with a CanvasGroup fades when all is
// still.
void ScrollArea::ShowBar(Node& bar, float Vec2::* axis) {
    const Ref<Node> handle = bar.Find("Handle");
    const Vec2 window = content->Parent()->Size(), all = Placed(*content).Size();
    const float share = all.*axis > 0 ? window.*axis / all.*axis : 1;
    if (handle && share < 1) {
        const float length = std::max(share, smallestHandle), place = Position().*axis;
        Vec2 min = handle->AnchorMin(), max = handle->AnchorMax();
        min.*axis = std::clamp(place * (1 - length), 0.f, 1 - smallestHandle / 2);
        max.*axis = std::clamp(place * (1 - length) + length, smallestHandle / 2, 1.f);
        handle->SetAnchors(min, max);
    }
    const float shown = share >= 1 ? 0 : std::clamp(1 - (still - barStays) / barFades, 0.f, 1.f);
    if (const Ref<CanvasGroup> group = bar.Get<CanvasGroup>())
        group->alpha = shown;
    else
        bar.SetActive(share < 1);
}
