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
    return a.box == b.box && a.maskCount == b.maskCount &&
           std::equal(a.masks.begin(), a.masks.begin() + a.maskCount, b.masks.begin(), SameMask);
}

}  // namespace

void Frame::Begin(Vec2 size) {
    pixels = size;
    misses = false;
    vertexCount = indexCount = 0;
    calls.clear();
    clips.clear();
    clips.push_back({{0, 0, size.x, size.y}, {}, 0});
    clipStack.assign(1, 0);
}

// Grows a list by doubling, so that a frame like the last one takes no memory.
template <class T>
static T* Room(std::vector<T>& list, size_t& used, size_t count) {
    if (used + count > list.size()) list.resize(std::max(list.size() * 2, used + count + 1024));
    T* const first = list.data() + used;
    used += count;
    return first;
}

Frame::Piece Frame::Add(TextureData& picture, size_t newVertices, size_t newIndices) {
    const TextureSheets::Place& home = picture.Home();
    TextureData& texture = home.sheet ? *home.sheet : picture;
    if (calls.empty() || calls.back().texture != &texture || calls.back().clip != clipStack.back()) {
        Call& call = calls.emplace_back();
        call.firstIndex = static_cast<uint32_t>(indexCount);
        call.clip = clipStack.back();
        call.texture = &texture;
        call.serial = texture.serial;
    }
    calls.back().indexCount += static_cast<uint32_t>(newIndices);
    Piece piece;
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
        if (!picture.HasFailed()) Miss();
        return false;
    }
    const TextureSheets::Place& home = picture.Home();
    const Rect shares = sprite.Shares(), part = home.part;
    mask.shape = home.sheet ? home.sheet.get() : &picture;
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
    return pixels == other.pixels && vertexCount == other.vertexCount && indexCount == other.indexCount &&
           calls == other.calls && std::ranges::equal(clips, other.clips, SameClip) &&
           std::memcmp(vertices.data(), other.vertices.data(), vertexCount * sizeof(Vertex)) == 0 &&
           std::memcmp(indices.data(), other.indices.data(), indexCount * sizeof(uint32_t)) == 0;
}
