/*
 * Reads particle files into emitters and picks random values from their spreads. A line that
 * begins with emitter opens a new one, and the lines after it fill the fields of the newest.
 */
#include "engine/motion/particle_effect.h"

#include "engine/core/random.h"

// Equal or reversed bounds give the least value and draw no random number.
float Spread::Pick() const { return most > least ? Random::Range(least, most) : least; }

bool FieldType<Spread>::Read(Spread& spread, const SceneValue& value, const SceneFinder& finder) {
    // `2 5` reads as 2 to 5, and a single 3 as 3 to 3. A list of another length is refused.
    if (value.isList)
        return value.list.size() == 2 && FieldType<float>::Read(spread.least, value.list[0], finder) &&
               FieldType<float>::Read(spread.most, value.list[1], finder);
    if (!FieldType<float>::Read(spread.least, value, finder)) return false;
    spread.most = spread.least;
    return true;
}

std::shared_ptr<const ParticleEffect> ParticleEffect::Find(const std::string& name) {
    // An empty name means no effect and leaves no line in the log.
    return name.empty() ? nullptr : MotionFile::Find<ParticleEffect>("particles/" + name + ".particles");
}

ParticleEffect::ParticleEffect(const MotionFile& file) {
    for (const MotionFile::Line& line : file.lines) {
        if (!line.deeper && line.words.front() == "emitter") {
            emitters.emplace_back();
        } else if (emitters.empty()) {
            file.Complain(line, "should follow a line that begins with emitter");
        } else {
            // Made anew for each line, because the fields point into the last emitter and adding
            // one may move them all.
            Fields fields;
            emitters.back().DescribeFields(fields);
            file.ReadField(line, fields);
        }
    }
}
