#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/motion/motion.h"
#include "engine/scene/component.h"

// Plays short motions of its node and of those below, written in `clips/NAME.clip`, by name or by trigger.
// One plays at a time and holds its last moment until the next one; those of flags play over it. What no clip
// moves stands as the scene or the game has put it. docs/motion.md tells how such a file is written.
class ClipPlayer : public Component, public Mover {
public:
    Event<const std::string&> onComplete;  // at the end of every loop

    void Play(const std::string& clip);              // one that doesn't exist completes with the next frame
    void Trigger(const std::string& name);           // the clip of that name, e.g. "Close"
    void SetFlag(const std::string& name, bool on);  // while on, the clip of that name repeats
    void Stop();                                     // back to how everything stood
    void SetSpeed(float factor) { speed = factor; }  // 0 freezes
    bool IsPlaying(const std::string& clip) const;

    void Move(float seconds) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    std::string clips;    // the file, which may hold several clips
    std::string atStart;  // played when the node shows
    float speed = 1;

    FIELDS(clips, atStart, speed)
    CALLS(Play, Trigger, Stop)

private:
    struct State;
    State& GetState();
    std::shared_ptr<State> state;  // made when first needed, maybe before the node is active
};
