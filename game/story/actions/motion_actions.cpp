/*
 * Moves, turns, scales and shakes elements by tweens that the element keeps. Actions with an end
 * go through WaitFor or set their own completion, and it is MoveFinish that reports the end of the
 * motion. Endless ones go through ToAndFro, which loops a single tween, or through Wander, whose
 * completion calls the action again; these return Stops and don't call MoveFinish. Several actions
 * first check functionOpen and leave a switched-off element where it is.
 */
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/draw/graphic.h"
#include "game/story/actions/actions.h"
#include "game/story/elements/interact_item.h"
#include "game/story/elements/script_text.h"

namespace Actions {

using ScriptText::Entry;

// The completion holds a reference to the element, so the element has to live as long as the tween
// it keeps. An action that returns Waits without such a completion would leave nothing to call
// MoveFinish.
static Then WaitFor(InteractItem& item, Tween tween) {
    item.Keep(tween.OnComplete([&item] { item.MoveFinish(); }));
    return Then::Waits;
}

// The goal is reckoned from where the node stands at the call, so a second run moves it on by the
// same delta again.
static Tween MoveByDelta(const InteractItem& item, float seconds) {
    return MoveWorld(item.node, item.node->WorldPosition() + item.myinfo.moveDelta, seconds);
}

// ---- from here to there

Then moveToTarget(InteractItem& item) {
    Log::Write("moveToTarget");
    if (!item.functionOpen) return Then::RecordsAndGoesOn;
    // Anything but a figure gives up touches before it sets off, so it can't be tapped on the way.
    if (!InteractItem::IsFigure(item.Name())) {
        item.SetTakesHits(false);
        item.canInteract = false;
    }
    item.PlaySound();
    return WaitFor(item, MoveByDelta(item, item.myinfo.moveTimer));
}

Then MakeTargetMove(InteractItem& item) {
    item.PlaySound();
    item.canInteract = false;
    // Each target waits for its own tween and gets its own MoveFinish. The element that started
    // them doesn't wait, so the results of WaitFor are dropped.
    item.ForEach(item.targetIndex, [](InteractItem& target) { WaitFor(target, MoveByDelta(target, 0.5f)); });
    return Then::Stops;
}

// The numbers of the flight: 49 steps of 0.01 seconds take about half a second and turn the node
// by 49 * 36 = 1764 degrees, just under five turns. The last step has t = 0.98.
struct Curve {
    static constexpr int steps = 49;  // of 50: it stops just short of its end
    static constexpr float stepShare = 0.02f, stepSeconds = 0.01f, stepDegrees = 36;
    Vec2 start, control, end;

    // A quadratic Bezier curve: at t = 0.5 it gives a quarter of start, half of control and a
    // quarter of end.
    Vec2 At(float t) const { return Lerp(Lerp(start, control, t), Lerp(control, end, t), t); }
};

// Each step starts the next from its completion. The curve is captured by value, because the
// action that built it has returned long before the last step.
static void FollowCurve(InteractItem& item, Curve curve, int step) {
    if (step > Curve::steps) {
        // The sound index moves on before MoveFinish, so whatever that sets going already finds
        // the next sound.
        item.PlaySoundIndex++;
        return item.MoveFinish();
    }
    item.node->SetRotation(item.node->Rotation() + Curve::stepDegrees);
    item.Keep(MoveWorld(item.node, curve.At(Curve::stepShare * static_cast<float>(step)), Curve::stepSeconds)
                  .OnComplete([&item, curve, step] { FollowCurve(item, curve, step + 1); }));
}

// It tumbles along a curve that bulges sideways.
Then BezilMoveToTarget(InteractItem& item) {
    constexpr float bulge = 3.5f, bulgeAt = 0.3f;
    item.PlaySound();
    const Vec2 start = item.node->WorldPosition(), way = item.myinfo.moveDelta;
    // For a way of (10, 0) the control point lies at start + (6.5, 0), for (-10, 0) at start +
    // (-6.5, 0). A way straight up or down bulges to the positive side.
    FollowCurve(item, {start, start + way * bulgeAt + Vec2{way.x < 0 ? -bulge : bulge, 0}, start + way}, 1);
    return Then::Waits;
}

Then BackToOriginPos(InteractItem& item) {
    if (!item.functionOpen) return Then::RecordsAndGoesOn;
    return WaitFor(item, MoveLocal(item.node, item.originAncoredPos, item.myinfo.moveTimer));
}

Then selfMoveAndScale(InteractItem& item) {
    // Scaling and moving both take a third of scaleTimer, 0.5 seconds for 1.5. As they end
    // together, only the move needs to report the finish.
    const float seconds = item.myinfo.scaleTimer / 3;
    item.Keep(ScaleTo(item.node, item.myinfo.scaleAmount, seconds).SetEase(Ease::Linear));
    return WaitFor(item, MoveLocal(item.node, item.moveTargetPos, seconds).SetEase(Ease::Linear));
}

Then setToTargetPos(InteractItem& item) {
    // Every target in turn sets the position, so with several the last one decides.
    item.ForEach(item.targetIndex, [&](InteractItem& target) {
        item.node->SetAnchoredPosition(target.node->AnchoredPosition());
    });
    return Then::RecordsAndGoesOn;
}

// ---- on the spot

Then MakeTargetShake(InteractItem& item) {
    item.PlaySound();
    item.ForEach(item.targetShakeIds, &InteractItem::Shake);
    return Then::Stops;
}

Then MakeTargetShakeAndTargetDoFunction(InteractItem& item) {
    MakeTargetShake(item);
    RunTargets(item);
    return Then::Stops;
}

Then scaleSelf(InteractItem& item) {
    // The scale drops to nothing at once, so that the tween grows the element from zero whatever
    // size it had.
    item.node->SetScale(0);
    return WaitFor(item, ScaleTo(item.node, 1, 0.8f).SetEase(Ease::OutElastic));
}

// The entries of targetRot are turns relative to the given angle, not final angles: from 30 with
// an entry of 45 it gives 75.
static float AngleAfterTurn(const InteractItem& item, int index, float from) {
    return from + ScriptText::Number(Entry(item.targetRot, index));
}

Then TargetRotate(InteractItem& item) {
    for (int i = 0; i < std::ssize(item.targetRot); i++) {
        InteractItem& target = item.Element(Entry(item.targetIndex, i));
        const float degrees = AngleAfterTurn(item, i, target.node->Rotation());
        // The target keeps the tween, but its owner is the acting element, and that element gets a
        // MoveFinish for each target that completes its turn.
        target.Keep(
            RotateTo(target.node, degrees, 0.5f).SetOwner(&item).OnComplete([&item] { item.MoveFinish(); }));
    }
    // Without turns no completion would come, so the action must not wait.
    return item.targetRot.empty() ? Then::Stops : Then::Waits;
}

Then CheckTargetCanRotate(InteractItem& item) {
    constexpr float furthest = 70;  // degrees, either way
    for (int i = 0; i < std::ssize(item.targetRot); i++) {
        // The angle is folded into -180 to 180 so that it can be held against the limit: 350
        // becomes -10, and a turn of 60 then ends at 50, which passes, while one of 90 ends at 80,
        // which doesn't. Exactly 70 fails too.
        float now = std::remainder(item.Element(Entry(item.targetIndex, i)).node->Rotation(), 360.f);
        // The remainder may give half a turn with either sign, as for 540, so both are made one
        // value.
        if (now == -180) now = 180;
        if (std::abs(AngleAfterTurn(item, i, now)) < furthest)
            item.setStateInfo();
        else
            item.eventIndex = 0;
    }
    return Then::Stops;
}

// ---- without end

static Then ToAndFro(InteractItem& item, Tween tween) {
    // Minus one means loops without end, so the tween never completes and there is no finish to
    // wait for.
    item.Keep(tween.SetLoops(-1, Loop::Yoyo));
    return Then::Stops;
}

Then scaleSelfLoop(InteractItem& item) {
    return ToAndFro(
        item, ScaleTo(item.node, item.myinfo.scaleAmount, item.myinfo.scaleTimer).SetEase(Ease::Linear));
}

Then selfMoveLoop(InteractItem& item) {
    // The swing reaches 40 above the height at the moment of the call, so a start from another
    // height shifts the whole swing.
    return ToAndFro(item,
                    MoveLocalY(item.node, item.node->LocalPosition().y + 40, 0.5f).SetEase(Ease::Linear));
}

Then RotateSelfLoop(InteractItem& item) {
    item.eventIndex = 0;
    return ToAndFro(item, RotateTo(item.node, 15, 0.5f));
}

// One pass to a place near its home; the action itself begins the next.
static Then Wander(InteractItem& item, float reach, float seconds, Action* again) {
    // Both axes are drawn separately, so the goal lies in a square around the home place: a reach
    // of 100 allows up to 100 along either axis. As it is reckoned from home and not from the last
    // goal, the passes don't drift away.
    const Vec2 away{Random::Range(-1.f, 1.f), Random::Range(-1.f, 1.f)};
    item.Keep(MoveLocal(item.node, item.originAncoredPos + away * reach, seconds)
                  .SetEase(Ease::Linear)
                  .OnComplete([&item, again] { again(item); }));
    return Then::Stops;
}

static Then WanderFar(InteractItem& item, Action* again) {
    return Wander(item, Random::Range(80.f, 130.f), 3, again);
}

Then RandomCircleMove(InteractItem& item) {
    // This action runs again after every pass of three seconds. The check keeps one pulse going
    // instead of adding another scaling tween each time.
    if (!item.pulse.IsRunning())
        ToAndFro(item, item.pulse = ScaleTo(item.node, 0.7f, 2).SetEase(Ease::Linear));
    return WanderFar(item, RandomCircleMove);
}

Then randomMoveAndColorClear(InteractItem& item) {
    // Each pass draws a new opacity and reaches it after two of the three seconds that the move
    // takes.
    item.Keep(ColourTo(&item.Look(), Colour().Faded(Random::Range(0.7f, 1.f)), 2).SetEase(Ease::Linear));
    return WanderFar(item, randomMoveAndColorClear);
}

Then RandomBubbleMove(InteractItem& item) { return Wander(item, 20, 1, RandomBubbleMove); }

}  // namespace Actions
