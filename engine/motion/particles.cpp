/*
 * Spawns, moves and draws small sprites for a node, as an effect's emitters ask. Playing switches
 * the showers on and runs the warm-up at once; afterwards each Move ages the living, adds new ones
 * and notes where the node stood, and Draw paints what is left. They share one State, made when
 * first needed, which must hold on to the effect because the showers point into its emitters.
 * Hiding the node empties the air but keeps the state.
 */
#include "engine/motion/particles.h"

#include <numbers>
#include <optional>

#include "engine/core/random.h"
#include "engine/draw/painter.h"
#include "engine/motion/particle_effect.h"
#include "engine/motion/placed_picture.h"
#include "engine/scene/node.h"

namespace {

using Emitter = ParticleEffect::Emitter;

// Whatever an effect asks for.
constexpr size_t mostLiving = 2000;  // of one emitter
// Twenty steps make a second of warm-up, so the longest costs about 400 steps per shower within
// one call of Play.
constexpr float longestWarmUp = 20, warmUpStep = 0.05f;

struct Particle {
    Vec2 place, velocity;  // in the node's coordinates; in canvas units for those that stay behind
    float age, life, size, turn, spin, flip, flipped;
    Colour colour;
    size_t picture;
};

size_t AnyOf(size_t count) { return static_cast<size_t>(Random::Range(0, static_cast<int>(count))); }

struct Shower {
    explicit Shower(const Emitter& emitter) : from(&emitter) {
        for (const std::string& path : emitter.pictures) {
            pictures.push_back(Sprite::BuiltIn(path));
            Prepare(pictures.back());
        }
    }

    const Emitter* from;
    std::vector<Sprite> pictures;
    std::vector<Particle> living;
    float time = 0, owed = 0;  // how long it emits; the part of a particle that is due
    std::optional<Vec2> last;  // where on the canvas the node was: a trail has no gaps, however fast it flies
    bool emitting = false;
};

}  // namespace

struct Particles::State {
    std::shared_ptr<const ParticleEffect> effect;  // none when there was no file
    std::vector<Shower> showers;
    std::optional<Rect> area;
    std::optional<Spread> size;

    // `ago` is how long before the end of this step it begins, as a share of the step.
    void Add(Shower& shower, float angle, float ago, const Matrix& toWorld) const {
        if (shower.living.size() >= mostLiving) return;
        const Emitter& it = *shower.from;
        const Rect begin = area ? *area : Rect::Around(it.centre, it.area);
        Particle one{};
        one.place = {Random::Range(begin.x, begin.Right()), Random::Range(begin.y, begin.Top())};
        one.velocity = Matrix::Place({}, angle, {1, 1}) * Vec2{it.speed.Pick(), 0};
        if (it.stay) {
            const Vec2 origin = toWorld * Vec2{};
            // When the node went from (0, 0) to (100, 0) in this step, `ago` 0.8 moves the
            // particle back by 80. Without a last place the shift is zero.
            one.place = toWorld * one.place + (shower.last.value_or(origin) - origin) * ago;
            // Taking the origin away leaves the node's rotation and scale in the velocity, but not
            // its position.
            one.velocity = toWorld * one.velocity - origin;
        }
        // Draw divides by the life, so it must stay above zero.
        one.life = std::max(0.01f, it.life.Pick());
        one.size = size ? size->Pick() : it.size.Pick();
        one.turn = it.turn.Pick();
        one.spin = it.spin.Pick();
        one.flip = it.flip.Pick();
        one.flipped = one.flip > 0 ? Random::Range(0.f, 1.f) : 0;
        if (!it.colours.empty()) one.colour = it.colours[AnyOf(it.colours.size())];
        one.picture = AnyOf(shower.pictures.size());
        shower.living.push_back(one);
    }

    // Turns a rate into whole particles and carries the rest over in `owed`. With 0.5 owed, a rate
    // of 50 and a step of 0.05, `added` is 2.5 and `due` runs through 0.5, 1.5 and 2.5: three
    // particles, with `ago` 0.8, 0.4 and 0, and nothing owed afterwards.
    void Emit(Shower& shower, float seconds, const Matrix& toWorld) const {
        const Emitter& it = *shower.from;
        const float before = shower.time;
        shower.time += seconds;
        const float asked = it.rate * (std::min(shower.time, it.seconds) - before);
        // Keeps the loop below short however high the rate. When nothing is added, `due` is still
        // above zero, so there is no division by zero.
        const float added = std::clamp(asked, 0.f, float{mostLiving});
        float due = 1 - shower.owed;
        for (; due <= added; due += 1) Add(shower, it.angle.Pick(), 1 - due / added, toWorld);
        shower.owed = 1 - (due - added);

        for (const auto& burst : it.bursts.keys) {
            // The end is left out, so a burst on the border of two steps fires once, and one at 0
            // fires in the first step.
            if (burst.time < before || burst.time >= shower.time) continue;
            const float turn = Random::Range(0.f, 1.f);
            for (int i = 0; i < burst.value && shower.living.size() < mostLiving; i++) {
                // Four particles between 0 and 360 degrees with a `turn` of 0.5 get 45, 135, 225
                // and 315; the random `turn` shifts the whole fan from burst to burst.
                const float share = (static_cast<float>(i) + turn) / static_cast<float>(burst.value);
                Add(shower, it.even ? Lerp(it.angle.least, it.angle.most, share) : it.angle.Pick(), 0,
                    toWorld);
            }
        }
        if (shower.time < it.seconds) return;
        shower.emitting = it.loop;
        shower.time = 0;
    }

    static void Age(Shower& shower, float seconds) {
        const Emitter& it = *shower.from;
        // As a power of e, the drag of two half steps multiplies to that of one whole step.
        const float kept = std::exp(-it.drag * seconds);
        for (Particle& one : shower.living) {
            one.age += seconds;
            one.velocity = (one.velocity + it.gravity * seconds) * kept;
            one.place += one.velocity * seconds;
            one.turn += one.spin * seconds;
            one.flipped += one.flip * seconds;
        }
        std::erase_if(shower.living, [](const Particle& one) { return one.age >= one.life; });
    }

    // New ones come after the ageing and so begin at age 0. `last` changes at the very end because
    // Add still needs the node's previous place.
    void Step(Shower& shower, float seconds, const Matrix& toWorld) const {
        Age(shower, seconds);
        if (shower.emitting && !shower.pictures.empty()) Emit(shower, seconds, toWorld);
        shower.last = toWorld * Vec2{};
    }
};

Particles::State& Particles::GetState() {
    if (state) return *state;
    state = std::make_shared<State>();
    state->effect = ParticleEffect::Find(effect);
    // Without a file the state simply has no showers: the search isn't repeated, and the other
    // methods find nothing to do.
    if (state->effect)
        for (const Emitter& emitter : state->effect->emitters) state->showers.emplace_back(emitter);
    return *state;
}

void Particles::OnEnable() {
    Motion::Add(this, this);
    if (playAtStart) Play();
}

// Those in the air are gone when it shows again.
void Particles::OnDisable() {
    if (!state) return;
    for (Shower& shower : state->showers) {
        shower.living.clear();
        // Otherwise a node that shows again elsewhere would draw a trail from its old place.
        shower.last.reset();
        shower.emitting = false;
    }
}

void Particles::Play() {
    for (Shower& shower : GetState().showers) {
        shower.emitting = true;
        shower.time = shower.owed = 0;
        for (float past = 0; past < std::min(shower.from->warm, longestWarmUp); past += warmUpStep)
            state->Step(shower, warmUpStep, node->ToCanvas());
    }
}

void Particles::Play(const std::string& name) {
    // Another effect gets a fresh state, which also forgets SetArea and SetStartSize: they must be
    // called after this.
    if (name != effect) state = nullptr;
    effect = name;
    Play();
}

void Particles::StopEmitting() {
    for (Shower& shower : GetState().showers) shower.emitting = false;
}

// Doesn't make the state; before first use the answer is false.
bool Particles::IsAlive() const {
    return state && std::any_of(state->showers.begin(), state->showers.end(),
                                [](const Shower& it) { return it.emitting || !it.living.empty(); });
}

void Particles::SetArea(Vec2 centre, Vec2 size) { GetState().area = Rect::Around(centre, size); }
void Particles::SetStartSize(float least, float most) { GetState().size = {least, most}; }

void Particles::Move(float seconds) {
    for (Shower& shower : GetState().showers) state->Step(shower, seconds, node->ToCanvas());
}

void Particles::Draw(Painter& painter) {
    for (const Shower& shower : GetState().showers) {
        const Emitter& it = *shower.from;
        // Particles that stay behind are kept in canvas units, so their places are brought back
        // into the node's coordinates.
        const Matrix own = it.stay ? node->ToCanvas().Inverse() : Matrix{};
        painter.SetBlend(it.additive ? Painter::Blend::Add : Painter::Blend::Normal);
        for (const Particle& one : shower.living) {
            const Sprite& sprite = shower.pictures[one.picture];
            if (!sprite) continue;
            const float lived = one.age / one.life;
            // A size of 40 on a sprite 80 wide gives a scale of 0.5, and the height follows.
            const float size = one.size * (it.grow.IsEmpty() ? 1 : it.grow.At(lived)) / sprite.Size().x;
            // A quarter of a turn gives 0, the edge; half a turn gives -1, the back, with the
            // height mirrored.
            const float face = one.flip > 0 ? std::cos(one.flipped * 2 * std::numbers::pi_v<float>) : 1;
            const Matrix place = Matrix::Place(own * one.place, one.turn, {size, size * face});
            // The back of a scrap of paper lies in the shade.
            const float light = face < 0 ? 0.82f : 1;
            Colour tint = colour * one.colour * Colour{light, light, light, 1};
            if (!it.fade.IsEmpty()) tint.a *= it.fade.At(lived);
            PaintPlaced(painter, sprite, place, tint);
        }
    }
}
