#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/geometry.h"
#include "engine/core/object.h"
#include "engine/scene/routine.h"

class CanvasGroup;
class Graphic;
class Image;
class Node;
class ScrollArea;
class Slider;
class Text;

enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuint,
    OutQuint,
    InOutQuint,
    InBack,
    OutBack,
    InOutBack,
    InCirc,
    OutCirc,
    InExpo,
    OutExpo,
    OutElastic,
    OutBounce
};
float Eased(Ease ease, float share);

enum class Loop { Restart, Yoyo, Incremental };

struct TweenState;

// A running change. It goes on when the handle is dropped, runs on inactive nodes too, and ends in silence
// when its target is destroyed. The start value is read when it first runs, after its delay. A tween of 0
// seconds completes in its first step. Of two that change the same thing, the later made one writes last.
class Tween {
public:
    Tween() = default;
    explicit Tween(std::shared_ptr<TweenState> state) : state(std::move(state)) {}

    Tween& SetEase(Ease ease);  // out-quad unless set
    Tween& SetDelay(float seconds);
    Tween& SetLoops(int count, Loop kind = Loop::Restart);  // -1: without end
    Tween& SetId(std::string id);
    Tween& SetOwner(
        const Object* owner);  // ends in silence with it too: for calls that need more than the target
    Tween& OnStart(std::function<void()> call);   // when the delay is over
    Tween& OnUpdate(std::function<void()> call);  // after each step
    Tween& OnLoop(std::function<void()> call);    // at the end of every loop, the last one too
    Tween& OnComplete(std::function<void()> call);
    Tween& From(float value);  // for tweens of one number; it is set at once, even if there is a delay
    Tween& Relative();         // the goal counts from the start value
    Tween& IgnoreTimeScale();

    bool IsRunning() const;            // also while paused
    void Kill(bool complete = false);  // without `complete` it stops where it is and calls nobody
    void Pause();
    void Resume();
    Wait Finished() const;  // for routines: co_await tween.Finished()

    std::shared_ptr<TweenState> state;
};

Tween MoveWorld(Ref<Node> node, Vec2 to, float seconds);
Tween MoveLocal(Ref<Node> node, Vec2 to, float seconds);
Tween MoveAnchored(Ref<Node> node, Vec2 to, float seconds);
Tween MoveLocalX(Ref<Node> node, float to, float seconds);
Tween MoveLocalY(Ref<Node> node, float to, float seconds);
Tween MoveAnchoredX(Ref<Node> node, float to, float seconds);
Tween MoveAnchoredY(Ref<Node> node, float to, float seconds);
// Straight from point to point at an even speed, beginning where the node is.
Tween MoveAlong(Ref<Node> node, std::vector<Vec2> worldPoints, float seconds);
Tween MoveAlongLocal(Ref<Node> node, std::vector<Vec2> points, float seconds);
Tween RotateTo(Ref<Node> node, float degrees, float seconds);  // as written: 360 is a full turn
Tween ScaleTo(Ref<Node> node, Vec2 to, float seconds);
Tween ScaleTo(Ref<Node> node, float to, float seconds);
Tween SizeTo(Ref<Node> node, Vec2 to, float seconds);
// Out and back, weaker each time; `vibrations` a second, two at least. Elasticity 0 never swings past the
// start.
Tween PunchScale(Ref<Node> node, Vec2 by, float seconds, int vibrations = 10, float elasticity = 1);
Tween ShakePosition(Ref<Node> node, float seconds, float strength, int vibrations = 10,
                    float randomness = 90);
Tween FadeTo(Ref<Graphic> graphic, float alpha, float seconds);
Tween FadeTo(Ref<CanvasGroup> group, float alpha, float seconds);
Tween ColourTo(Ref<Graphic> graphic, Colour to, float seconds);
Tween FillTo(Ref<Image> image, float share, float seconds);
Tween SlideTo(Ref<Slider> slider, float value, float seconds);
Tween ScrollTo(Ref<ScrollArea> area, Vec2 shares, float seconds);
Tween TypeText(Ref<Text> text, std::string words, float seconds);
// Any number: `set` is called with each value; the tween ends with `owner` if one is given.
Tween TweenNumber(float from, float to, float seconds, std::function<void(float)> set,
                  const Object* owner = nullptr);
Tween CallAfter(float seconds, std::function<void()> call, const Object* owner = nullptr);

// Several tweens as one: Append one after the other, Join beside the last appended one. Linear unless an ease
// is set. It ends in silence when everything it moves is gone; one that only waits and calls wants SetOwner.
// Calls happen on the way forward, not while a yoyo goes back.
class Sequence : public Tween {
public:
    Sequence();
    Sequence& Append(Tween tween);
    Sequence& Join(Tween tween);
    Sequence& Insert(float at, Tween tween);
    Sequence& Wait(float seconds);
    Sequence& Call(std::function<void()> call);
};

namespace Tweens {
void Kill(const Object* target, bool complete = false);  // all tweens of a node or of its components
void Kill(const std::string& id, bool complete = false);
Tween Find(const std::string& id);  // the first one still running; else a tween that isn't
void Run();                         // the main loop's step
int Count();
}  // namespace Tweens
