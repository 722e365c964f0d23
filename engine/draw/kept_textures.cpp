/*
 * Keeps two lists with opposite aims. The first owns small textures up to a budget of pixels, and
 * drops the oldest when that is exceeded. The second watches loaded ones through weak pointers,
 * and sends those unwanted for too long back to their files. LetUnwantedGo also restarts the
 * interval that IsLookDue measures.
 */
#include "engine/draw/kept_textures.h"

#include <algorithm>
#include <deque>
#include <vector>

#include "engine/core/clock.h"
#include "engine/core/memory.h"
#include "engine/draw/texture_data.h"

namespace {

constexpr float mostPixels = 4e6f;  // 16 MB
constexpr float mostPixelsOfOne = mostPixels / 8;

std::deque<std::shared_ptr<TextureData>>& kept =
    *new std::deque<std::shared_ptr<TextureData>>;  // oldest first
float keptPixels = 0;

constexpr double secondsBetweenLooks = 1;

std::vector<std::weak_ptr<TextureData>>& watched = *new std::vector<std::weak_ptr<TextureData>>;
uint32_t lookCount = 0;
double lastLook = 0;

// In seconds.
void LetGo(uint32_t patience, uint32_t patienceWithPlain) {
    std::erase_if(watched, [&](const std::weak_ptr<TextureData>& each) {
        const std::shared_ptr<TextureData> texture = each.lock();
        if (!texture) return true;
        if (!texture->IsUnwanted(texture->isPlain ? patienceWithPlain : patience)) return false;
        // It leaves the list too, and has to come through Watch again to be looked at.
        texture->ReturnToFile();
        return true;
    });
}

float PixelsOf(const TextureData& texture) { return texture.size.x * texture.size.y; }

}  // namespace

void KeptTextures::Note(const std::shared_ptr<TextureData>& texture) {
    if (PixelsOf(*texture) > mostPixelsOfOne) return;
    // One that was there already moves to the end, and its pixels aren't counted twice.
    if (std::erase(kept, texture) == 0) keptPixels += PixelsOf(*texture);
    kept.push_back(texture);
    // The newest is at most an eighth of the budget, so the loop ends before it.
    for (; keptPixels > mostPixels; kept.pop_front()) keptPixels -= PixelsOf(*kept.front());
}

void KeptTextures::Forget() {
    kept.clear();
    keptPixels = 0;
}

void KeptTextures::Watch(const std::shared_ptr<TextureData>& texture) { watched.push_back(texture); }
uint32_t KeptTextures::Round() { return lookCount; }

bool KeptTextures::IsLookDue() {
    return std::abs(Clock::UnscaledSeconds() - lastLook) >= secondsBetweenLooks;
}

void KeptTextures::LetUnwantedGo() {
    lastLook = Clock::UnscaledSeconds();
    LetGo(6, Memory::IsShort() ? 6 : 600);
    lookCount++;
}

void KeptTextures::LetHiddenGo() { LetGo(2, 2); }
