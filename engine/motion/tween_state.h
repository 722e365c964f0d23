#pragma once
#include "engine/core/geometry.h"
#include "engine/motion/tween.h"

// What a tween does over its time. Kinds of change derive it; one that shows nothing is a plain pause.
struct TweenState {
    explicit TweenState(float seconds, const Object* target = nullptr);
    virtual ~TweenState() = default;

    virtual void ReadStart() {}
    // `lap` counts the loops done; `share` is how far the present one has come.
    virtual void Show(int lap, float share) { Write(WayBack(lap) ? 1 - share : share, lap); }
    virtual void Write(float /*share*/, int /*lap*/) {}
    virtual void StartFrom(float /*value*/) {}
    virtual bool IsGone() const;
    virtual bool Moves() const { return hasTarget || owned; }
    virtual bool Concerns(const Object* object) const;
    virtual void KillPartsOf(const Object* /*target*/, bool /*complete*/) {}
    // In an incremental sequence: the next lap begins where this one ended.
    virtual void GoOn() { lapsBefore++; }

    bool WayBack(int lap) const { return loop == Loop::Yoyo && lap % 2 == 1; }
    bool IsOver() const { return time >= Length() - 1e-5; }  // lengths are added up in floats
    double Length() const { return loops < 0 ? 1e30 : delay + static_cast<double>(seconds) * loops; }
    void Forward(double to);
    void Back(double to);
    void Kill(bool complete);
    virtual void Leave() { calls.reset(); }  // it will not run again: let go of what its calls hold

    double time = 0;  // since it was made, the delay included
    float seconds, delay = 0;
    int loops = 1, lapsDone = 0, lapsBefore = 0;
    int chain = 0;    // how many tweens of this frame led to this one
    float ahead = 0;  // what its first step lasts, when a tween that ended earlier made it
    Loop loop = Loop::Restart;
    Ease ease = Ease::OutQuad;
    bool fresh = true;  // not run yet
    bool begun = false, finished = false, killed = false, paused = false;
    bool inSequence = false, relative = false, unscaled = false, owned = false;
    AnyRef target, owner;
    std::string id;

    struct Calls {
        std::function<void()> start, update, loop, complete;
    };
    std::unique_ptr<Calls> calls;

private:
    void Place(bool forward);
    void Call(std::function<void()> Calls::* which, double surplus = 0);
    bool hasTarget;
};

// A change of one property from where it is to `to`.
template <class T, class V, class Get, class Set>
struct PropertyTween : TweenState {
    PropertyTween(Ref<T> target, V to, float seconds, Get get, Set set)
        : TweenState(seconds, target.Get()), to(to), get(get), set(set) {}

    T& Target() const { return *static_cast<T*>(target.Target()); }
    void ReadStart() override {
        if (!startGiven) from = get(Target());
        if constexpr (requires { from + to; })
            if (relative) to = from + to;
    }
    void Write(float share, int lap) override {
        const int laps = lapsBefore + (loop == Loop::Incremental ? lap : 0);
        set(Target(), Lerp(from, to, Eased(ease, share) + static_cast<float>(laps)));
    }
    void StartFrom(float value) override {
        if constexpr (std::is_same_v<V, float>) {
            from = value;
            startGiven = true;
            if (!IsGone()) set(Target(), value);
        }
    }

    V from{}, to;
    bool startGiven = false;
    Get get;
    Set set;
};

// Takes a tween among the running ones.
Tween StartTween(std::shared_ptr<TweenState> state);

template <class T, class V, class Get, class Set>
Tween Change(Ref<T> target, V to, float seconds, Get get, Set set) {
    return StartTween(std::make_shared<PropertyTween<T, V, Get, Set>>(target, to, seconds, get, set));
}
