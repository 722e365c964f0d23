/*
 * Makes the tweens that change nodes, canvas groups and plain numbers. Most makers hand a getter
 * and a setter to Change, which builds a PropertyTween; paths, swings and numbers have types of
 * their own. For those that read a start, ReadStart does so once, when the delay is over, and from
 * then on Write turns the share of the present lap into a value. All end in StartTween, so a tween
 * is already in the running list when the caller gets the handle, and ease, delay or loops are set
 * on it afterwards.
 */
#include "engine/core/random.h"
#include "engine/draw/canvas_group.h"
#include "engine/motion/tween_state.h"
#include "engine/scene/node.h"

namespace {

// Along straight lines at an even speed.
struct PathTween : TweenState {
    using Get = Vec2 (Node::*)() const;
    using Set = void (Node::*)(Vec2);

    // The points are only those still to be reached; ReadStart puts the node's own place before
    // them.
    PathTween(Ref<Node> node, std::vector<Vec2> points, float seconds, Get get, Set set)
        : TweenState(seconds, node.Get()), points(std::move(points)), get(get), set(set) {}

    // Doesn't check for null: Forward and Back ask IsGone before anything is read or written.
    Node& Target() const { return *static_cast<Node*>(target.Target()); }
    void ReadStart() override {
        // After this the list has at least one point, so `points.back()` in Write is valid even
        // for an empty path.
        points.insert(points.begin(), (Target().*get)());
        // From a start at (10, 0), the relative points (5, 0) and (5, 5) become (15, 0) and (15,
        // 5). Each counts from the start, not from the point before it.
        if (relative)
            for (size_t i = 1; i < points.size(); i++) points[i] += points[0];
        for (size_t i = 1; i < points.size(); i++) length += (points[i] - points[i - 1]).Length();
    }
    // Walks the legs until the eased length is used up. For (0, 0), (3, 0), (3, 4) the length is
    // 7; halfway, with a linear ease, 3.5 is left, the first leg takes 3, and 0.5 / 4 of the
    // second gives (3, 0.5).
    void Write(float share, int) override {
        float left = Eased(ease, share) * length;
        Vec2 place = points.back();
        for (size_t i = 1; i < points.size(); i++) {
            const float leg = (points[i] - points[i - 1]).Length();
            // The last leg also takes a length beyond its own, which eases that overshoot can
            // give. If it has no length, the last point stands.
            if (left < leg || (i + 1 == points.size() && leg > 0)) {
                place = Lerp(points[i - 1], points[i], left / leg);
                break;
            }
            left -= leg;
        }
        (Target().*set)(place);
    }

    std::vector<Vec2> points;
    float length = 0;
    Get get;
    Set set;
};

// Swings around the start value and comes to rest on it.
struct SwingTween : TweenState {
    using Get = Vec2 (*)(const Node&);
    using Set = void (*)(Node&, Vec2);

    SwingTween(Ref<Node> node, float seconds, int vibrations, Get get, Set set)
        : TweenState(seconds, node.Get()), get(get), set(set) {
        // Write eases every single swing, so the whole runs evenly unless the caller sets an ease.
        ease = Ease::Linear;
        // 10 vibrations a second over 0.5 seconds make 5 swings and so 6 turns. The makers fill
        // only the inner ones. At least 2 swings means at least 3 turns, which Strength and Write
        // rely on.
        const int count = std::max(2, static_cast<int>(static_cast<float>(vibrations) * this->seconds));
        turns.resize(static_cast<size_t>(count) + 1);
    }
    // How strong the turn number i still is.
    float Strength(size_t i) const {
        // Falls evenly from 1: with 6 turns, numbers 1 to 4 get 1, 0.75, 0.5 and 0.25. `i` must be
        // at least 1, as the subtraction is unsigned.
        return 1 - static_cast<float>(i - 1) / static_cast<float>(turns.size() - 2);
    }

    Node& Target() const { return *static_cast<Node*>(target.Target()); }
    void ReadStart() override { rest = get(Target()); }
    void Write(float share, int) override {
        // With 6 turns and a share of 0.5 the place is 2.5, halfway between turns 2 and 3.
        const float place = Eased(ease, share) * static_cast<float>(turns.size() - 1);
        // At share 1 the place is 5, but `from` stays at 4, so that `from + 1` is still a valid
        // turn. A negative place is raised to 0 before it becomes unsigned.
        const size_t from = std::min(static_cast<size_t>(std::max(0.f, place)), turns.size() - 2);
        const float between = place - static_cast<float>(from);
        set(Target(), rest + Lerp(turns[from], turns[from + 1], Eased(Ease::InOutSine, between)));
    }

    Vec2 rest;
    std::vector<Vec2> turns;  // how far from rest; the first and the last are rest itself
    Get get;
    Set set;
};

// Has no target, so unless it gets an owner only a kill or its end stops it.
struct NumberTween : TweenState {
    NumberTween(float from, float to, float seconds, std::function<void(float)> set)
        : TweenState(seconds), from(from), to(to), set(std::move(set)) {}
    void StartFrom(float value) override { set(from = value); }
    void Write(float share, int lap) override {
        // In the third incremental lap, halfway with a linear ease, Lerp is asked for 2 + 0.5 =
        // 2.5 times the way.
        const int laps = lapsBefore + (loop == Loop::Incremental ? lap : 0);
        set(Lerp(from, to, Eased(ease, share) + static_cast<float>(laps)));
    }
    float from, to;
    std::function<void(float)> set;
};

}  // namespace

Tween MoveWorld(Ref<Node> node, Vec2 to, float seconds) {
    return Change(
        node, to, seconds, [](const Node& it) { return it.WorldPosition(); },
        [](Node& it, Vec2 at) { it.SetWorldPosition(at); });
}
Tween MoveLocal(Ref<Node> node, Vec2 to, float seconds) {
    return Change(
        node, to, seconds, [](const Node& it) { return it.LocalPosition(); },
        [](Node& it, Vec2 at) { it.SetLocalPosition(at); });
}
Tween MoveAnchored(Ref<Node> node, Vec2 to, float seconds) {
    return Change(
        node, to, seconds, [](const Node& it) { return it.AnchoredPosition(); },
        [](Node& it, Vec2 at) { it.SetAnchoredPosition(at); });
}
// The setter reads y anew at each step, so a tween of the other axis can run at the same time.
Tween MoveLocalX(Ref<Node> node, float to, float seconds) {
    return Change(
        node, to, seconds, [](const Node& it) { return it.LocalPosition().x; },
        [](Node& it, float x) { it.SetLocalPosition({x, it.LocalPosition().y}); });
}
Tween MoveLocalY(Ref<Node> node, float to, float seconds) {
    return Change(
        node, to, seconds, [](const Node& it) { return it.LocalPosition().y; },
        [](Node& it, float y) { it.SetLocalPosition({it.LocalPosition().x, y}); });
}
// Leaves y to others in the same way as MoveLocalX.
Tween MoveAnchoredX(Ref<Node> node, float to, float seconds) {
    return Change(
        node, to, seconds, [](const Node& it) { return it.AnchoredPosition().x; },
        [](Node& it, float x) { it.SetAnchoredPosition({x, it.AnchoredPosition().y}); });
}
Tween MoveAnchoredY(Ref<Node> node, float to, float seconds) {
    return Change(
        node, to, seconds, [](const Node& it) { return it.AnchoredPosition().y; },
        [](Node& it, float y) { it.SetAnchoredPosition({it.AnchoredPosition().x, y}); });
}
Tween MoveAlong(Ref<Node> node, std::vector<Vec2> worldPoints, float seconds) {
    return StartTween(std::make_shared<PathTween>(node, std::move(worldPoints), seconds, &Node::WorldPosition,
                                                  &Node::SetWorldPosition));
}
Tween MoveAlongLocal(Ref<Node> node, std::vector<Vec2> points, float seconds) {
    return StartTween(std::make_shared<PathTween>(node, std::move(points), seconds, &Node::LocalPosition,
                                                  &Node::SetLocalPosition));
}
// Plain numbers are blended, with no search for the shorter way: from 350 to 10 it turns back by
// 340 degrees.
Tween RotateTo(Ref<Node> node, float degrees, float seconds) {
    return Change(
        node, degrees, seconds, [](const Node& it) { return it.Rotation(); },
        [](Node& it, float to) { it.SetRotation(to); });
}
Tween ScaleTo(Ref<Node> node, Vec2 to, float seconds) {
    return Change(
        node, to, seconds, [](const Node& it) { return it.Scale(); },
        [](Node& it, Vec2 scale) { it.SetScale(scale); });
}
// Becomes a tween of a Vec2, so From has no effect on it.
Tween ScaleTo(Ref<Node> node, float to, float seconds) { return ScaleTo(node, Vec2{to, to}, seconds); }
Tween SizeTo(Ref<Node> node, Vec2 to, float seconds) {
    return Change(
        node, to, seconds, [](const Node& it) { return it.Size(); },
        [](Node& it, Vec2 size) { it.SetSize(size); });
}

Tween PunchScale(Ref<Node> node, Vec2 by, float seconds, int vibrations, float elasticity) {
    auto swing = std::make_shared<SwingTween>(
        node, seconds, vibrations, [](const Node& it) { return it.Scale(); },
        [](Node& it, Vec2 scale) { it.SetScale(scale); });
    // With 6 turns, a `by` of 0.2 and elasticity 1 the turns are 0.2, -0.15, 0.1 and -0.05. The
    // first and last stay untouched, so it begins and ends at rest.
    for (size_t i = 1; i + 1 < swing->turns.size(); i++)
        swing->turns[i] = by * (swing->Strength(i) * (i % 2 == 1 ? 1 : -elasticity));
    return StartTween(swing);
}

// The turns are drawn here once, so every loop repeats the same shake.
Tween ShakePosition(Ref<Node> node, float seconds, float strength, int vibrations, float randomness) {
    auto swing = std::make_shared<SwingTween>(
        node, seconds, vibrations, [](const Node& it) { return it.LocalPosition(); },
        [](Node& it, Vec2 at) { it.SetLocalPosition(at); });
    float degrees = Random::Range(0.f, 360.f);
    for (size_t i = 1; i + 1 < swing->turns.size(); i++) {
        const Matrix turn = Matrix::Place({}, degrees, {1, 1});
        swing->turns[i] = turn * Vec2{strength * swing->Strength(i), 0};
        // Points to the opposite side, give or take `randomness`: with 90 the next turn lies 90 to
        // 270 degrees on, with 0 the shake stays on one line.
        degrees += 180 + Random::Range(-randomness, randomness);
    }
    return StartTween(swing);
}

Tween FadeTo(Ref<CanvasGroup> group, float alpha, float seconds) {
    return Change(
        group, alpha, seconds, [](const CanvasGroup& it) { return it.alpha; },
        [](CanvasGroup& it, float to) { it.alpha = to; });
}

Tween TweenNumber(float from, float to, float seconds, std::function<void(float)> set, const Object* owner) {
    Tween tween = StartTween(std::make_shared<NumberTween>(from, to, seconds, std::move(set)));
    if (owner) tween.SetOwner(owner);
    return tween;
}
// A bare TweenState shows nothing and only lets time pass. If the owner is destroyed first, the
// call is never made.
Tween CallAfter(float seconds, std::function<void()> call, const Object* owner) {
    Tween tween = StartTween(std::make_shared<TweenState>(seconds));
    if (owner) tween.SetOwner(owner);
    return tween.OnComplete(std::move(call));
}
