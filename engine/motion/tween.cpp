/*
 * Keeps the list of running tweens and moves them on once a frame. The setters of a handle write
 * into the shared TweenState; Run works out the step and gives Forward the new time, Place turns
 * that into a lap and a share to show, and then the calls are made. While Run is at work, `now`
 * tells the constructor how much time is left over for a tween made inside a call. The list
 * shrinks only at the end of Run, so loops over it by index stay valid while calls add to it.
 */
#include "engine/motion/tween.h"

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/motion/tween_state.h"
#include "engine/scene/node.h"

namespace {

// A tween that a slow frame begins must still show its first part.
constexpr float longestFirstStep = 1.f / 60;
// A chain of ever new tweens of no length may not hold up the frame.
constexpr int longestChain = 100;

// In the order they were made, so that of two on the same property the later one writes last.
std::vector<std::shared_ptr<TweenState>>& Running() {
    // Never freed, so no tween is destroyed at exit, when what it refers to may already be gone.
    static auto& running = *new std::vector<std::shared_ptr<TweenState>>;
    return running;
}

// What a tween made by another one's call inherits.
struct {
    bool running = false;
    double surplus = 0;
    int chain = 0;
} now;

}  // namespace

// If a tween of 0.5 seconds completes at 0.51, one made in its complete call gets 0.01 as `ahead`
// and a chain one longer. Outside Run both stay 0.
TweenState::TweenState(float seconds, const Object* target)
    : seconds(std::max(0.f, seconds)), target(target), hasTarget(target != nullptr) {
    if (!now.running) return;
    ahead = static_cast<float>(now.surplus);
    chain = now.chain + 1;
}

// `hasTarget` tells a tween that never had a target from one whose target was destroyed; only the
// latter is gone.
bool TweenState::IsGone() const {
    return killed || (hasTarget && !target.Target()) || (owned && !owner.Target());
}

// A node also matches tweens on its components, while a component matches only its own.
bool TweenState::Concerns(const Object* object) const {
    const Object* const mine = target.Target();
    if (!mine || !object) return false;
    if (mine == object) return true;
    const auto* component = dynamic_cast<const Component*>(mine);
    return component && component->node == object;
}

// Puts the target where it belongs at `time`.
void TweenState::Place(bool forward) {
    const double inside = time - delay;
    // Going forward, nothing is shown during the delay. Going back into it goes on, and the clamp
    // below shows the very start.
    if (inside < 0 && forward) return;
    if (!begun) {
        begun = true;
        ReadStart();
        Call(&Calls::start);
        // The start call may have destroyed the target, which Show would then use.
        if (IsGone()) return;
    }
    // Two loops of 1 second are at lap 2, share 0 when time is 2, a lap that doesn't exist. The
    // end is shown as lap 1, share 1 instead.
    if (IsOver() && forward) return Show(loops - 1, 1);
    // Keeps the division below from dividing by zero, for instance in an endless tween of no
    // length.
    if (seconds == 0) return Show(0, forward ? 1 : 0);
    const double laps = std::max(0., inside / seconds);
    const int lap = static_cast<int>(laps);
    Show(lap, static_cast<float>(laps - lap));
}

// Takes a point in time, not a step. The value is written before the update call, so that call
// sees the new state.
void TweenState::Forward(double to) {
    if (finished || IsGone()) return;
    time = to;
    fresh = false;
    Place(true);
    if (calls && begun) {
        Call(&Calls::update);
        // With a delay of 1, 2 seconds a loop and a time of 5.5, this is 4.5 / 2, so 2 loops are
        // done. A slow frame that passes several ends makes a loop call for each.
        const int done = IsOver() ? loops : seconds > 0 ? static_cast<int>((time - delay) / seconds) : 0;
        for (; lapsDone < done && !killed; lapsDone++) Call(&Calls::loop);
    }
    if (killed || !IsOver()) return;
    // Set before the call, so that IsRunning is already false inside it.
    finished = true;
    Call(&Calls::complete, std::max(0., time - Length()));
}

// Shows an earlier time without calling anybody. `begun` stays set, so the start value isn't read
// again on the next way forward.
void TweenState::Back(double to) {
    if (!begun || IsGone()) return;
    finished = false;
    lapsDone = 0;
    time = to;
    Place(false);
}

// An endless tween has no end to jump to and just stops. Otherwise Forward shows the end and makes
// the calls still due.
void TweenState::Kill(bool complete) {
    if (complete && loops >= 0) Forward(Length());
    killed = true;
}

void TweenState::Call(std::function<void()> Calls::* which, double surplus) {
    if (!calls || !((*calls).*which)) return;
    const auto call = (*calls).*which;  // it may replace itself
    // Put back afterwards because calls can nest: one may complete another tween, which makes its
    // own calls.
    const double before = std::exchange(now.surplus, surplus);
    Guarded([this] { return "tween's call " + id; }, call);
    now.surplus = before;
}

Tween StartTween(std::shared_ptr<TweenState> state) {
    Running().push_back(state);
    return Tween(std::move(state));
}

namespace {

std::function<void()>& CallOf(const Tween& tween, std::function<void()> TweenState::Calls::* which) {
    if (!tween.state->calls) tween.state->calls = std::make_unique<TweenState::Calls>();
    return (*tween.state->calls).*which;
}

}  // namespace

Tween& Tween::SetEase(Ease ease) {
    state->ease = ease;
    return *this;
}
Tween& Tween::SetDelay(float seconds) {
    state->delay = std::max(0.f, seconds);
    return *this;
}
Tween& Tween::SetLoops(int count, Loop kind) {
    // 0 becomes 1, and any negative count becomes -1.
    state->loops = count < 0 ? -1 : std::max(1, count);
    state->loop = kind;
    return *this;
}
Tween& Tween::SetId(std::string id) {
    state->id = std::move(id);
    return *this;
}
Tween& Tween::SetOwner(const Object* owner) {
    state->owner = AnyRef(owner);
    // Set whatever the pointer is, so makers with an optional owner test it before they call this.
    state->owned = true;
    return *this;
}
Tween& Tween::OnStart(std::function<void()> call) {
    CallOf(*this, &TweenState::Calls::start) = std::move(call);
    return *this;
}
Tween& Tween::OnUpdate(std::function<void()> call) {
    CallOf(*this, &TweenState::Calls::update) = std::move(call);
    return *this;
}
Tween& Tween::OnLoop(std::function<void()> call) {
    CallOf(*this, &TweenState::Calls::loop) = std::move(call);
    return *this;
}
Tween& Tween::OnComplete(std::function<void()> call) {
    CallOf(*this, &TweenState::Calls::complete) = std::move(call);
    return *this;
}
Tween& Tween::From(float value) {
    state->StartFrom(value);
    return *this;
}
Tween& Tween::Relative() {
    state->relative = true;
    return *this;
}
Tween& Tween::IgnoreTimeScale() {
    state->unscaled = true;
    return *this;
}

bool Tween::IsRunning() const { return state && !state->finished && !state->IsGone(); }
void Tween::Kill(bool complete) {
    if (IsRunning()) state->Kill(complete);
}
void Tween::Pause() {
    if (state) state->paused = true;
}
void Tween::Resume() {
    if (state) state->paused = false;
}
Wait Tween::Finished() const {
    // The copied handle keeps the state alive after Run has dropped it from the list. An empty
    // handle counts as finished at once.
    return Until([tween = *this] { return !tween.IsRunning(); });
}

namespace Tweens {

void Kill(const Object* target, bool complete) {
    for (size_t i = 0; i < Running().size(); i++) {
        // A complete call may start tweens and make the vector move its elements, so this holds a
        // copy of the pointer.
        const std::shared_ptr<TweenState> tween = Running()[i];
        if (tween->inSequence || tween->finished || tween->IsGone()) continue;
        if (tween->Concerns(target))
            tween->Kill(complete);
        else
            tween->KillPartsOf(target, complete);
    }
}

void Kill(const std::string& id, bool complete) {
    // Tweens without an id have an empty one, and would all match.
    if (id.empty()) return;
    for (size_t i = 0; i < Running().size(); i++)
        if (Running()[i]->id == id) Tween(Running()[i]).Kill(complete);
}

Tween Find(const std::string& id) {
    for (const auto& tween : Running())
        if (tween->id == id && Tween(tween).IsRunning()) return Tween(tween);
    return {};
}

void Run() {
    auto& running = Running();
    const float frame = Clock::FrameTime(), unscaled = Clock::UnscaledFrameTime();
    now.running = true;
    // Tweens made on the way join in, as far as the one that led to them left time over.
    for (size_t i = 0; i < running.size(); i++) {
        TweenState& tween = *running[i];
        // A tween past the longest chain stays fresh. Its chain is cleared below, so it begins in
        // the next frame.
        if (tween.inSequence || tween.paused || tween.finished || tween.chain > longestChain) continue;
        double step = tween.unscaled ? unscaled : frame;
        // In a frame of 0.2 seconds a new tween moves on by 1/60 only, but a chained one by
        // exactly what its forerunner left over.
        if (tween.fresh) step = tween.chain > 0 ? tween.ahead : std::min<double>(step, longestFirstStep);
        now.chain = tween.chain;
        if (!Guarded([&] { return "tween " + tween.id; }, [&] { tween.Forward(tween.time + step); }))
            tween.killed = true;
    }
    now = {};
    std::erase_if(running, [](const auto& tween) {
        tween->chain = 0;
        // A part leaves the list but keeps its calls, as Leave isn't called for it.
        if (tween->inSequence) return true;
        if (!tween->finished && !tween->IsGone()) return false;
        tween->Leave();
        return true;
    });
}

int Count() {
    return static_cast<int>(std::count_if(Running().begin(), Running().end(), [](const auto& tween) {
        return !tween->inSequence && !tween->finished && !tween->IsGone();
    }));
}

}  // namespace Tweens
