#pragma once
#include <string>
#include <vector>

#include "engine/scene/component.h"

// Plays short motions of its node and of those below, written in `clips/NAME.clip`, by name or by trigger.
class ClipPlayer : public Component {
public:
    Event<const std::string&> onComplete;

    void Play(const std::string& clip);
    void Trigger(const std::string& name);           // the clip of that name, e.g. "Close"
    void SetFlag(const std::string& name, bool on);  // while on, the clip of that name repeats
    void SetSpeed(float factor) { speed = factor; }  // 0 freezes
    bool IsPlaying(const std::string& clip) const;

protected:
    void OnEnable() override;
    void OnFrame() override;
    std::string clips;    // the file, which may hold several clips
    std::string atStart;  // played when the node shows
    float speed = 1;

    FIELDS(clips, atStart, speed)
    CALLS(Play, Trigger)
};
