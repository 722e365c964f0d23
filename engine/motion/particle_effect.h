#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/motion/keys.h"
#include "engine/motion/motion_file.h"

// Anything between two numbers, by chance.
struct Spread {
    float least = 0, most = 0;
    float Pick() const;
};
template <>
struct FieldType<Spread> : PlainField<Spread> {
    static constexpr const char* expects = "a number, or two between which it lies";
    static bool Read(Spread&, const SceneValue&, const SceneFinder&);
};

// What a particle file says: one or several emitters that work together.
struct ParticleEffect {
    struct Emitter {
        std::vector<std::string> pictures;
        std::vector<Colour> colours;  // one each, by chance
        float seconds = 1;            // of emitting
        bool loop = false;
        float warm = 0;       // seconds that have passed already when it shows
        float rate = 0;       // new ones a second
        Track<int> bursts;    // how many at once, and when
        Vec2 area, centre;    // where they begin
        Spread life{1, 1};    // seconds
        Spread size{40, 40};  // width, canvas units
        Track<float> grow;    // times the size; for this and `fade` a life lasts from 0 to 1
        Track<float> fade;    // alpha
        Spread speed, angle;  // units a second, degrees: 90 is up
        bool even = false;    // those of one burst share the angle among them
        Vec2 gravity;
        float drag = 0;     // 1 leaves a third of the speed after a second, 2 a seventh
        Spread turn, spin;  // degrees, degrees a second
        Spread flip;        // how often a second it turns over like paper
        bool additive = false;
        bool stay = false;  // they stay behind when the node moves on

        void DescribeFields(Fields& fields_) {
            FIELDS_EACH(FIELDS_ADD, pictures, colours, seconds, loop, warm, rate, bursts, area, centre, life,
                        size, grow, fade, speed, angle, even, gravity, drag, turn, spin, flip, additive, stay)
        }
    };

    // Read once a run; none, with a log line, when there is no such file.
    static std::shared_ptr<const ParticleEffect> Find(const std::string& name);
    explicit ParticleEffect(const MotionFile& file);

    std::vector<Emitter> emitters;
};
