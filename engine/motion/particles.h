#pragma once
#include <string>
#include <vector>

#include "engine/draw/graphic.h"

// A shower of small pictures, described in `particles/NAME.particles`; starts when its node shows.
class Particles : public Graphic {
public:
    void Play();
    void StopEmitting();  // living ones finish
    bool IsAlive() const;
    void SetArea(Vec2 centre, Vec2 size);
    void SetStartSize(float least, float most);
    void Draw(Painter& painter) override;

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnFrame() override;
    std::string effect;
    bool playAtStart = true;

    FIELDS_WITH(Graphic, effect, playAtStart)

private:
    struct State;
    std::shared_ptr<State> state;
};
