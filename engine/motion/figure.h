#pragma once
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/motion/skeleton_data.h"

class Painter;

// One figure on the screen: what it plays, what it wears, and how its bones stand right now.
class Figure {
public:
    struct Playing {
        std::string name;
        const SkeletonData::Animation* animation = nullptr;  // none for a name that the figure doesn't know
        float time = 0;
        bool loop = false;
        bool rests = false;  // played to its end
        int turn = 0;        // grows with every start, to notice a replacement
        std::vector<std::pair<std::string, bool>> queue;

        float Seconds() const { return animation ? animation->seconds : 0; }
    };

    Figure(const std::string& path, std::shared_ptr<const SkeletonData> data);

    Playing& TrackAt(int track);
    void Start(int track, const std::string& name, bool loop, float time);
    void Stop(int track);
    void Reset();

    void Wear(const std::string& skin);
    void SetPicture(const std::string& slot, const Sprite& picture);

    void Fade(float seconds) { fadeLeft = std::max(0.f, fadeLeft - seconds); }
    void JumpToPose() { seen = false; }  // nobody saw the last pose: no gliding from there
    void Pose();                         // puts the bones where the tracks want them
    void Draw(Painter& painter, const Colour& colour);
    void ForEachPicture(const std::function<void(const Texture&)>& call);
    const Matrix* BonePlace(const std::string& name) const;

    std::shared_ptr<const SkeletonData> data;  // none when there was no file
    std::vector<Playing> tracks;

private:
    struct BoneShift {  // from the resting pose
        Vec2 move;
        float turn = 0;
        Vec2 scale{1, 1};
    };
    struct Dress {
        std::string worn;                    // by skin
        std::optional<Sprite> replaced;      // instead of it
        const std::string* shown = nullptr;  // by an animation, instead of both
        Colour colour;
    };

    const Sprite& PictureOf(const std::string& name);
    const Sprite& PictureOf(const Dress& dress);
    void Apply(const Playing& playing);
    void BeginFade();

    std::string folder;
    std::map<std::string, Sprite> pictures;
    std::vector<BoneShift> shifts, before;  // now, and where a cross-fade comes from
    std::vector<Matrix> places;             // of the bones, in the node's coordinates
    std::vector<Dress> dresses;
    float fadeLeft = 0;
    bool seen = false;  // was a pose drawn already?
};
