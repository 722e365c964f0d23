#include "game/modes/find_items/scan_item.h"

#include <algorithm>

#include "engine/audio/audio_source.h"
#include "engine/core/random.h"
#include "engine/draw/image.h"
#include "engine/files/preferences.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"

namespace {

constexpr float step = 0.02f, pace = 0.35f;    // seconds; sweeps a second
constexpr float nearest = 20, farthest = 300;  // above the beam, canvas units: there things are shown
constexpr float ringSize = 1.7f, leastRing = 200;

}  // namespace

void ScanItem::OnStart() { beam->SetActive(false); }

void ScanItem::StartMove(const std::vector<Ref<Node>>& checkDic, Ref<Node> hightLightParent) {
    highLightParent = hightLightParent;
    soundIndex = 0;
    speed = 0;
    move = true;
    foudAll = false;
    randomFindChip(checkDic);
    beam->SetActive(true);
}

void ScanItem::randomFindChip(std::vector<Ref<Node>> candidates) {
    std::erase_if(candidates,
                  [&](const Ref<Node>& one) { return std::ranges::count(randomFindedChip, one) > 0; });
    for (int picked = 0; picked < findCount && !candidates.empty(); picked++) {
        const auto chosen = candidates.begin() + Random::Range(0, static_cast<int>(candidates.size()));
        randomFindedChip.push_back(*chosen);
        candidates.erase(chosen);
    }
}

void ScanItem::OnFixedStep() {
    if (!move) return;
    speed = std::min(speed + step * pace, 1.f);
    const float from = Screen::CanvasSize().y / 2 + beam->Size().y / 2;
    beam->SetAnchoredPosition({0, Lerp(from, -from, speed)});
    if (speed >= 1) {
        move = false;
        beam->SetActive(false);
    }
    if (foudAll) return;
    for (const Ref<Node>& element : std::vector(randomFindedChip)) {
        if (!highLights.contains(element->name) && IsPassing(*element)) Reveal(element);
        if (soundIndex < findCount && highLights.size() < randomFindedChip.size()) continue;
        foudAll = true;
        After(0.6f, [this] { outLineIdle(); });
        return;
    }
}

bool ScanItem::IsPassing(const Node& element) const {
    const float above = element.CanvasPosition().y - (beam->CanvasPosition().y - beam->Size().y / 2);
    return above > nearest && above < farthest;
}

void ScanItem::Reveal(Ref<Node> element) {
    if (static_cast<size_t>(soundIndex) < getSounds.size()) {
        const auto sound = getSounds[static_cast<size_t>(soundIndex)];
        sound->SetVolume(static_cast<float>(Preferences::GetInt("sound_on", 1)));
        sound->Play();
    }
    soundIndex++;
    highLights[element->name] = HilightSource(element);
}

// The ring lies right behind the thing, which pops up in it.
Ref<Node> ScanItem::HilightSource(Ref<Node> source) const {
    const Ref<Node> ring = highlight.Make(highLightParent);
    ring->SetAnchoredPosition(source->AnchoredPosition());
    ring->SetSiblingIndex(source->SiblingIndex());
    const Vec2 size = source->Size();
    const float side = std::max(std::max(size.x, size.y) * ringSize, leastRing / highLightParent->Scale().x);
    for (const auto& [node, share] : {std::pair{ring, 1.f}, {ring->Child(0), 0.67f}}) {
        node->SetSize({0, 0});
        SizeTo(node, Vec2{side, side} * share, 0.05f);
    }
    source->SetSize({0, 0});
    SizeTo(source, size, 1.2f).SetEase(Ease::OutElastic);
    return ring;
}

void ScanItem::outLineIdle() {
    for (const auto& [name, ring] : highLights)
        if (ring) FadeTo(ring->GetInChildren<Image>(), 0.3f, 0.65f).SetLoops(-1, Loop::Yoyo);
}

void ScanItem::FoudItem(const std::string& foundName) {
    std::erase_if(randomFindedChip, [&](const Ref<Node>& one) { return one->name == foundName; });
    const auto shown = highLights.find(foundName);
    if (shown == highLights.end()) return;
    const Ref<Node> ring = shown->second;
    highLights.erase(shown);
    constexpr float seconds = 0.1f;
    ScaleTo(ring, ring->Scale() * 1.5f, seconds);
    for (const Ref<Image>& image : ring->GetAllInChildren<Image>()) {
        Tweens::Kill(image.Get());
        FadeTo(image, 0, seconds);
    }
    ring->DestroyAfter(seconds);
}
