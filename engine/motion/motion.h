#pragma once

class Component;

// Something that moves by itself: figures, clips, showers. Derive it beside Component.
class Mover {
public:
    virtual ~Mover() = default;
    virtual void Move(float seconds) = 0;
};

namespace Motion {

// From now on the component moves, until it is no longer active. Call it from OnEnable.
void Add(Component* component, Mover* mover);
void Run();  // the main loop's step: first the tweens, then all movers

}  // namespace Motion
