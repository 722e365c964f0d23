#pragma once
#include <memory>
#include <string>

#include "engine/draw/graphic.h"
#include "engine/motion/motion.h"

class Figure;
struct SkeletonData;

// A figure that moves by bones and changes clothes by slot. Reads `NAME.skeleton` among the built-in files
// and stands on its node's pivot. docs/motion.md tells how such a file is written.
class Skeleton : public Graphic, public Mover {
public:
    // Raised with track and animation at the end of every loop; a handler may start the next animation.
    Event<int, const std::string&> onComplete;

    void SetData(const std::string& path);  // keeps nothing of the old figure
    void SetData(const std::string& name,
                 std::shared_ptr<const SkeletonData> fetched);  // one that isn't built in
    const std::string& Data() const { return data; }
    bool HasData() const;
    bool HasAnimation(const std::string& name) const;
    // Replaces what the track plays; the replaced animation never reports. One that doesn't exist completes
    // with the next frame, so that nobody waits for it in vain. A higher track moves over the lower ones.
    void Play(const std::string& name, bool loop, int track = 0);
    void Queue(const std::string& name, bool loop,
               int track = 0);  // after the current one, or its present loop
    void Stop(int track = 0);
    const std::string& Playing(
        int track = 0) const;               // its name, also when it has come to rest; empty for none
    void SetSkin(const std::string& name);  // an outfit for several slots; "" as the figure was drawn
    void SetPicture(const std::string& slot, const Sprite& picture);  // one slot; an empty sprite empties it
    void ToSetupPose();                                               // at once, with all tracks stopped
    void SetSpeed(float factor) { speed = factor; }
    Vec2 BonePosition(const std::string& bone) const;  // in the node's own coordinates

    void Draw(Painter& painter) override;
    void ForEachPicture(const std::function<void(const Texture&)>& call) const override;
    void Move(float seconds) override;

protected:
    void OnCreate() override;
    void OnEnable() override;
    std::string data, animation = "idle", skin;  // as set in the scene
    bool loop = true;
    float speed = 1;

    FIELDS_WITH(Graphic, data, animation, skin, loop, speed)

private:
    Figure& GetFigure() const;
    void MoveTrack(int track, float seconds);

    mutable std::shared_ptr<Figure> figure;  // made when first needed, maybe before the node is active
};
