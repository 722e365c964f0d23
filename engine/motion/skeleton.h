#pragma once
#include <memory>
#include <string>

#include "engine/draw/graphic.h"

struct SkeletonData;

// A figure that moves by bones and changes clothes by slot. Reads `NAME.skeleton` among the built-in files.
class Skeleton : public Graphic {
public:
    // Raised with track and animation at the end of every loop; a handler may start the next animation.
    Event<int, const std::string&> onComplete;

    void SetData(const std::string& path);  // keeps nothing of the old figure
    bool HasAnimation(const std::string& name) const;
    // Replaces what the track plays; the replaced animation never reports.
    void Play(const std::string& name, bool loop, int track = 0);
    void Queue(const std::string& name, bool loop, int track = 0);  // after the current one
    void Stop(int track = 0);
    const std::string& Playing(int track = 0) const;
    void SetSkin(const std::string& name);                            // an outfit for several slots
    void SetPicture(const std::string& slot, const Sprite& picture);  // one slot; an empty sprite empties it
    void ToSetupPose();
    void SetSpeed(float factor) { speed = factor; }
    Vec2 BonePosition(const std::string& bone) const;  // in the node's own coordinates

    void Draw(Painter& painter) override;

protected:
    void OnCreate() override;
    void OnFrame() override;
    std::string data, animation = "idle", skin;  // as set in the scene
    bool loop = true;
    float speed = 1;

    FIELDS_WITH(Graphic, data, animation, skin, loop, speed)

private:
    struct Pose;
    std::shared_ptr<Pose> pose;
};
