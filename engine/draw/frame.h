#pragma once
#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/draw/sprite.h"

struct TextureData;
class Snapshot;

// One picture of the screen on its way to the graphics card: triangles in drawing order, gathered into as few
// calls as their textures and masks allow. Places are screen pixels from the lower left corner.
class Frame {
public:
    static constexpr int masksPerCall = 4, texturesPerCall = 4;

    struct Vertex {
        float x, y;
        float u, v;          // from the texture's top left corner
        uint16_t colour[4];  // multiplied by alpha; 65535 stands for 4
        uint8_t grey;
        uint8_t texture;  // which of its call's
        uint8_t unused[2];
    };
    // A rounded rectangle, turned any way, inside or outside of which things show.
    struct Mask {
        Matrix toMask;  // from screen pixels to pixels of the rectangle, from its middle
        Vec2 halfSize;
        float radius = 0;
        float softness = 0;  // pixels; inside the edge, or outside the edge of a hole
        bool isHole = false;
        TextureData* shape = nullptr;  // its alpha counts too
        Rect part;                     // of its texture, from the top left corner
    };
    struct Clip {
        Rect box;  // nothing shows outside
        std::array<Mask, masksPerCall> masks;
        int maskCount = 0;
    };
    struct Call {
        uint32_t firstIndex = 0, indexCount = 0;
        int clip = 0;
        size_t textureCount = 0;
        bool hasLargePiece = false;  // then it keeps to one texture
        std::array<TextureData*, texturesPerCall> textures{};
        std::array<uint64_t, texturesPerCall> serials{};  // other textures may later have their addresses
        Snapshot* snapshot = nullptr;                     // no triangles: takes a picture of all behind it
        friend bool operator==(const Call&, const Call&) = default;
    };
    // Room for a piece: write its vertices, then its indices counted from `firstVertex`.
    struct Piece {
        Vertex* vertices;
        uint32_t* indices;
        uint32_t firstVertex;
        Rect part;        // where the picture lies on the texture, from the top left corner
        uint8_t texture;  // for its vertices
    };

    // A glance only tells whether anything has changed, and is never shown: it may hold notes in place of
    // triangles.
    enum class Purpose { Show, Glance };

    void Begin(Vec2 pixels, Purpose purpose = Purpose::Show);
    bool IsGlance() const { return purpose == Purpose::Glance; }
    void Note(std::span<const float> numbers);
    // `area`: about how many pixels it covers.
    Piece Add(TextureData& texture, float area, size_t vertexCount, size_t indexCount);
    void Take(Snapshot& snapshot);
    // What comes next hides all so far.
    void DropAllBehind();

    const Clip& CurrentClip() const { return clips[size_t(clipStack.back())]; }
    // Gives a mask the shape of a picture; false while that is still being decoded.
    bool SetShape(Mask& mask, const Sprite& sprite);
    void PushClip(const Clip& clip);
    void PopClip() { clipStack.pop_back(); }

    void Miss() { misses = true; }  // something wanted to show a picture that is still being decoded
    bool Misses() const { return misses; }
    Vec2 Pixels() const { return pixels; }
    bool ShowsTheSame(const Frame& other) const;

    std::vector<Vertex> vertices;  // only the first `vertexCount` are of this frame, and so on
    std::vector<uint32_t> indices;
    size_t vertexCount = 0, indexCount = 0;
    std::vector<Call> calls;
    std::vector<Clip> clips;

private:
    uint8_t JoinCall(TextureData& texture, bool isLarge);

    Vec2 pixels;
    Purpose purpose = Purpose::Show;
    std::vector<float> notes;
    std::vector<int> clipStack;
    bool misses = false;
};
