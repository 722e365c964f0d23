#include "engine/draw/kept_textures.h"

#include <algorithm>
#include <deque>

#include "engine/draw/texture_data.h"

namespace {

constexpr float mostPixels = 4e6f;  // 16 MB
constexpr float mostPixelsOfOne = mostPixels / 8;

std::deque<std::shared_ptr<TextureData>>& kept =
    *new std::deque<std::shared_ptr<TextureData>>;  // oldest first
float keptPixels = 0;

float PixelsOf(const TextureData& texture) { return texture.size.x * texture.size.y; }

}  // namespace

void KeptTextures::Note(const std::shared_ptr<TextureData>& texture) {
    if (PixelsOf(*texture) > mostPixelsOfOne) return;
    if (std::erase(kept, texture) == 0) keptPixels += PixelsOf(*texture);
    kept.push_back(texture);
    for (; keptPixels > mostPixels; kept.pop_front()) keptPixels -= PixelsOf(*kept.front());
}

void KeptTextures::Forget() {
    kept.clear();
    keptPixels = 0;
}
