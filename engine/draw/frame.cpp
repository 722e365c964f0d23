/*
 * Collects one frame's triangles, draw calls and clips, and compares two finished frames. After
 * `Begin`, each `Add` picks or opens a call for its texture and the current clip, then hands out
 * room in the shared vertex and index lists for the caller to fill. Calls refer to clips by index,
 * so clips stay in their list until the next `Begin`, even after `PopClip`.
 */
#include "engine/draw/frame.h"

#include <cstring>

#include "engine/draw/texture_data.h"

namespace {

bool SameMask(const Frame::Mask& a, const Frame::Mask& b) {
    return std::memcmp(&a.toMask, &b.toMask, sizeof a.toMask) == 0 && a.halfSize == b.halfSize &&
           a.radius == b.radius && a.softness == b.softness && a.isHole == b.isHole && a.shape == b.shape &&
           a.part == b.part;
}

bool SameClip(const Frame::Clip& a, const Frame::Clip& b) {
    // Masks beyond `maskCount` are not in use and must not make two clips differ.
    return a.box == b.box && a.maskCount == b.maskCount &&
           std::equal(a.masks.begin(), a.masks.begin() + a.maskCount, b.masks.begin(), SameMask);
}

}  // namespace

void Frame::Begin(Vec2 size, Purpose meantFor) {
    pixels = size;
    purpose = meantFor;
    notes.clear();
    misses = false;
    // Only the counts go back to zero; the lists keep their size and old contents for `Room` to
    // reuse.
    vertexCount = indexCount = 0;
    calls.clear();
    clips.clear();
    // Clip 0 is the whole screen, so `CurrentClip` has an answer before anything is pushed.
    clips.push_back({{0, 0, size.x, size.y}, {}, 0});
    clipStack.assign(1, 0);
}

void Frame::Note(std::span<const float> numbers) {
    notes.insert(notes.end(), numbers.begin(), numbers.end());
    notes.push_back(static_cast<float>(vertexCount));  // its place in the order of drawing
    notes.push_back(static_cast<float>(clipStack.back()));
}

// Grows a list by doubling, so that a frame like the last one takes no memory.
template <class T>
static T* Room(std::vector<T>& list, size_t& used, size_t count) {
    // An empty list asked for 100 grows to 1124. Growing moves the contents, so pointers from an
    // earlier `Room` on the same list end here.
    if (used + count > list.size()) list.resize(std::max(list.size() * 2, used + count + 1024));
    T* const first = list.data() + used;
    used += count;
    return first;
}

// Choosing among textures costs something for every pixel, which small pieces don't feel and large ones do.
static bool HasRoom(const Frame::Call& call, const TextureData& texture, bool isLarge) {
    // A large piece joins a call only if that call's single texture is its own; once it is in,
    // small pieces with other textures must start a new call too.
    if (isLarge || call.hasLargePiece) return call.textureCount == 1 && call.textures[0] == &texture;
    return call.textureCount < Frame::texturesPerCall || std::ranges::count(call.textures, &texture) > 0;
}

// Gives the texture's place in the last call, which is a new one if need be.
uint8_t Frame::JoinCall(TextureData& texture, bool isLarge) {
    if (calls.empty() || calls.back().snapshot || calls.back().clip != clipStack.back() ||
        !HasRoom(calls.back(), texture, isLarge))
        calls.push_back({.firstIndex = static_cast<uint32_t>(indexCount), .clip = clipStack.back()});
    Call& call = calls.back();
    call.hasLargePiece |= isLarge;
    uint8_t place = 0;
    while (place < call.textureCount && call.textures[place] != &texture) place++;
    // Grows only when the search above ran off the end, that is, for a texture new to this call.
    call.textureCount = std::max<size_t>(call.textureCount, place + 1u);
    call.textures[place] = &texture;
    call.serials[place] = texture.serial;
    return place;
}

Frame::Piece Frame::Add(TextureData& picture, float area, size_t newVertices, size_t newIndices) {
    constexpr float largeShare = 0.06f;  // of the screen
    const TextureSheets::Place& home = picture.Home();
    Piece piece;
    // Must come before `Room` raises `indexCount`, since a new call takes its first index from
    // there. On a screen of 1000 by 2000 pixels, a piece is large above 120,000.
    piece.texture = JoinCall(home.sheet ? *home.sheet : picture, area > pixels.x * pixels.y * largeShare);
    calls.back().indexCount += static_cast<uint32_t>(newIndices);
    piece.firstVertex = static_cast<uint32_t>(vertexCount);
    piece.vertices = Room(vertices, vertexCount, newVertices);
    piece.indices = Room(indices, indexCount, newIndices);
    piece.part = home.part;
    return piece;
}

bool Frame::SetShape(Mask& mask, const Sprite& sprite) {
    TextureData& picture = *sprite.texture.data;
    picture.Prepare();
    if (!picture.IsReady()) {
        // A miss is noted only while the picture may still arrive; one that has failed would keep
        // the frame incomplete for good.
        if (!picture.HasFailed()) Miss();
        return false;
    }
    const TextureSheets::Place& home = picture.Home();
    const Rect shares = sprite.Shares(), part = home.part;
    mask.shape = home.sheet ? home.sheet.get() : &picture;
    // Sprite shares count from the bottom and `part` from the top, hence the flip: a sprite in the
    // lowest quarter (y 0, height 0.25) starts 0.75 of the way down.
    mask.part = {part.x + shares.x * part.width, part.y + (1 - shares.Top()) * part.height,
                 shares.width * part.width, shares.height * part.height};
    return true;
}

void Frame::Take(Snapshot& snapshot) {
    Call call;
    call.firstIndex = static_cast<uint32_t>(indexCount);
    call.snapshot = &snapshot;
    calls.push_back(call);
}

void Frame::DropAllBehind() {
    // A snapshot in the list still needs what was drawn before it, so then nothing is dropped.
    for (const Call& call : calls)
        if (call.snapshot) return;
    calls.clear();
    vertexCount = indexCount = 0;
}

void Frame::PushClip(const Clip& clip) {
    clips.push_back(clip);
    clipStack.push_back(static_cast<int>(clips.size()) - 1);
}

bool Frame::ShowsTheSame(const Frame& other) const {
    // The cheap comparisons come first. The last two compare raw bytes, so whoever fills a vertex
    // must write its `unused` bytes the same way every time.
    return pixels == other.pixels && vertexCount == other.vertexCount && indexCount == other.indexCount &&
           notes == other.notes && calls == other.calls && std::ranges::equal(clips, other.clips, SameClip) &&
           (indexCount == 0 ||
            (std::memcmp(vertices.data(), other.vertices.data(), vertexCount * sizeof(Vertex)) == 0 &&
             std::memcmp(indices.data(), other.indices.data(), indexCount * sizeof(uint32_t)) == 0));
}
