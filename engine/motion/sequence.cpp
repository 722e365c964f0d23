/*
 * Plays several tweens along one time line that is itself a tween, so sequences can be nested. The
 * builder methods place their parts through Put, which also stretches the total length. Show turns
 * lap and share into a position, and PlayTo carries the parts there from `played`, forwards or
 * back. Handlers may add parts or kill the sequence meanwhile, hence the copies, the indices and
 * the checks of `killed`.
 */
#include "engine/core/log.h"
#include "engine/motion/tween_state.h"

namespace {

struct SequenceState : TweenState {
    struct Part {
        double at;
        std::shared_ptr<TweenState> tween;
    };

    SequenceState() : TweenState(0) { ease = Ease::Linear; }

    void Put(double at, std::shared_ptr<TweenState> tween) {
        tween->inSequence = true;
        if (tween->loops < 0) {
            Log::Fault("an endless tween runs once inside a sequence");
            tween->loops = 1;
        }
        seconds = std::max(seconds, static_cast<float>(at + tween->Length()));
        // Goes behind those with the same beginning, so equal times keep the order in which they
        // were added.
        const auto place = std::upper_bound(parts.begin(), parts.end(), at,
                                            [](double time, const Part& part) { return time < part.at; });
        parts.insert(place, {at, std::move(tween)});
    }

    void Show(int lap, float share) override {
        // Laps that ended since the last call are played out one by one, so a long frame doesn't
        // skip their parts.
        for (; shownLap < lap && !killed; shownLap++) {
            PlayTo(WayBack(shownLap) ? 0 : seconds);
            if (loop == Loop::Restart) PlayTo(0);
            if (loop == Loop::Incremental) NextLap();
        }
        shownLap = lap;
        const float way = Eased(ease, share);
        // In a sequence of 2 seconds a share of 0.25 leads to 0.5, or to 1.5 on the way back.
        PlayTo(static_cast<double>(seconds) * (WayBack(lap) ? 1 - way : way));
    }

    void PlayTo(double to) {
        if (to < played) {
            // Last to first, so where several parts move the same thing the earliest has the final
            // word. A part goes back if it had begun by `played` and isn't over by `to`: from 4 to
            // 2, one that begins at 1 and lasts 2 gets Back(1).
            for (size_t i = parts.size(); i-- > 0;) {
                const Part part = parts[i];
                if (part.at <= played && to < part.at + part.tween->Length())
                    part.tween->Back(std::max(0., to - part.at));
            }
        } else {
            for (size_t i = 0; i < parts.size() && !killed; i++) {
                const Part part = parts[i];  // a call may add others
                if (part.at <= to) part.tween->Forward(to - part.at);
            }
        }
        played = to;
    }

    // Sets the clock to the start without taking the parts back: they are told to go on instead.
    void NextLap() {
        for (const Part& part : parts) {
            part.tween->GoOn();
            part.tween->finished = false;
        }
        played = 0;
    }
    void GoOn() override {
        NextLap();
        shownLap = 0;
    }

    // Everything that it moves is gone.
    bool IsGone() const override {
        if (TweenState::IsGone()) return true;
        if (owned) return false;
        bool moves = false;
        // Parts that move nothing don't count; if none moves anything, the answer is no.
        for (const Part& part : parts) {
            if (!part.tween->Moves()) continue;
            if (!part.tween->IsGone()) return false;
            moves = true;
        }
        return moves;
    }
    bool Moves() const override {
        return std::any_of(parts.begin(), parts.end(), [](const Part& part) { return part.tween->Moves(); });
    }
    void KillPartsOf(const Object* object, bool complete) override {
        for (size_t i = 0; i < parts.size(); i++) {
            const auto tween = parts[i].tween;
            if (tween->Concerns(object))
                tween->Kill(complete);
            else
                tween->KillPartsOf(object, complete);
        }
    }

    void Leave() override {
        TweenState::Leave();
        for (const Part& part : parts) {
            part.tween->killed = true;  // whoever waits for it has waited long enough
            part.tween->Leave();
        }
    }

    std::vector<Part> parts;  // by their beginning
    double lastAt = 0;        // where the last appended one begins
    double played = 0;
    int shownLap = 0;
};

// The cast holds because the constructor below puts in a SequenceState.
SequenceState& Of(const Sequence& sequence) { return static_cast<SequenceState&>(*sequence.state); }

}  // namespace

Sequence::Sequence() : Tween(StartTween(std::make_shared<SequenceState>())) {}

Sequence& Sequence::Append(Tween tween) {
    SequenceState& self = Of(*this);
    self.lastAt = self.seconds;
    self.Put(self.lastAt, tween.state);
    return *this;
}
Sequence& Sequence::Join(Tween tween) {
    Of(*this).Put(Of(*this).lastAt, tween.state);
    return *this;
}
// `lastAt` stays, so Join ignores this part; if it reaches past the end, the next Append begins
// later.
Sequence& Sequence::Insert(float at, Tween tween) {
    Of(*this).Put(std::max(0.f, at), tween.state);
    return *this;
}
// After an Append of 1 second and Wait(0.5), Join begins at 1, together with the wait, and Append
// at 1.5.
Sequence& Sequence::Wait(float seconds) {
    SequenceState& self = Of(*this);
    self.lastAt = self.seconds;
    self.seconds += std::max(0.f, seconds);
    return *this;
}
// Adds a tween without length at the present end, and its completion makes the call.
Sequence& Sequence::Call(std::function<void()> call) {
    Tween tween(std::make_shared<TweenState>(0.f));
    tween.OnComplete(std::move(call));
    Of(*this).Put(Of(*this).seconds, tween.state);
    return *this;
}
