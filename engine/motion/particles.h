#pragma once
#include <memory>
#include <string>

#include "engine/draw/graphic.h"
#include "engine/motion/motion.h"

// A shower of small pictures, described in `particles/NAME.particles`; starts when its node shows. It reaches
// as far as it likes, whatever the node's size. docs/motion.md tells how such a file is written.
class Particles : public Graphic, public Mover {
public:
    void Play();  // from the beginning; those in the air stay
    void Play(const std::string& effect);
    void StopEmitting();  // living ones finish
    bool IsAlive() const;
    void SetArea(Vec2 centre, Vec2 size);        // where they begin, in the node's own coordinates
    void SetStartSize(float least, float most);  // instead of the file's

    void Draw(Painter& painter) override;
    void Move(float seconds) override;
    bool Hits(Vec2) const override { return false; }

protected:
    void OnEnable() override;
    void OnDisable() override;
    std::string effect;
    bool playAtStart = true;

    FIELDS_WITH(Graphic, effect, playAtStart)

private:
    struct State;
    State& GetState();
    std::shared_ptr<State> state;  // made when first needed, maybe before the node is active
};
