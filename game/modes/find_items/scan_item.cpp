/*
 * Runs the scanning beam and keeps the rings round what it has shown. StartMove picks things by
 * lot and puts the beam at its start; OnFixedStep then moves it and reveals the picks it passes.
 * Picks stay in randomFindedChip and rings in highLights, keyed by the thing's name, across sweeps
 * until FoudItem takes them out. The two lists together tell what is picked but not yet shown.
 */
#include "game/modes/find_items/scan_item.h"

#include <algorithm>

#include "engine/audio/audio_source.h"
#include "engine/core/random.h"
#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/core/effects/sound_settings.h"
#include "game/modes/find_items/find_picture.h"

namespace {

constexpr float step = 0.02f, pace = 0.35f;    // seconds; sweeps a second
constexpr float nearest = 20, farthest = 300;  // above the beam, canvas units: there things are shown
constexpr float ringSize = 1.7f, leastRing = 200;

}  // namespace

void ScanItem::StartMove(const std::vector<Ref<Node>>& checkDic, Ref<Node> hightLightParent) {
    highLightParent = hightLightParent;
    soundIndex = 0;
    speed = 0;
    move = true;
    foudAll = false;
    randomFindChip(checkDic);
    // Half the canvas plus half the beam puts it just out of sight: with a canvas 1920 high and a
    // beam of 400, y goes from 1160 to -1160.
    originPos = {0, (Screen::CanvasSize().y + beam->Size().y) / 2};
    targetPos = originPos * -1;
    beam->SetAnchoredPosition(originPos);
    beam->SetActive(true);
}

void ScanItem::MoveFinish() {
    move = false;
    beam->SetActive(false);
}

std::vector<Ref<Node>> ScanItem::NewAmong(std::vector<Ref<Node>> elements) const {
    std::erase_if(elements,
                  [&](const Ref<Node>& one) { return std::ranges::count(randomFindedChip, one) > 0; });
    return elements;
}

void ScanItem::randomFindChip(const std::vector<Ref<Node>>& checkDic) {
    std::vector<Ref<Node>> candidates = NewAmong(checkDic);
    // Ends early when fewer than findCount things are left. Each choice is erased from the
    // candidates, so none is picked twice.
    for (int picked = 0; picked < findCount && !candidates.empty(); picked++) {
        const auto chosen = candidates.begin() + Random::Range(0, static_cast<int>(candidates.size()));
        randomFindedChip.push_back(*chosen);
        candidates.erase(chosen);
    }
}

std::vector<Ref<Node>> ScanItem::NotShownYet() const {
    std::vector<Ref<Node>> picked = randomFindedChip;
    // A pick counts as shown once a ring stands under its name, so names must be unique within a
    // picture.
    std::erase_if(picked, [&](const Ref<Node>& one) { return highLights.contains(one->name); });
    return picked;
}

// What the player has moved out of the beam's way meanwhile shows at its end: the scan was paid for.
void ScanItem::OnFixedStep() {
    if (!move) return;
    speed = std::min(speed + step * pace, 1.f);
    beam->SetAnchoredPosition(Lerp(originPos, targetPos, speed));
    // Must come before the loop: with move false, the position no longer matters and the remaining
    // picks are revealed in this last step.
    if (speed >= 1) MoveFinish();
    if (foudAll) return;
    // NotShownYet returns a copy, so Reveal may add to highLights during the loop.
    for (const Ref<Node>& element : NotShownYet())
        if (soundIndex < findCount && (!move || IsPassing(*element))) Reveal(element);
    // From here on the beam only travels to its end; there is nothing more to look for.
    foudAll = soundIndex == findCount || NotShownYet().empty();
    if (foudAll) After(0.6f, [this] { outLineIdle(); });
}

bool ScanItem::IsPassing(const Node& element) const {
    // Measured from the beam's lower edge. With the beam's centre at 100 and a height of 400 the
    // edge is at -100, so a thing at y 0 is 100 above it and gets shown.
    const float above = element.CanvasPosition().y - (beam->CanvasPosition().y - beam->Size().y / 2);
    return above > nearest && above < farthest;
}

void ScanItem::Reveal(Ref<Node> element) {
    if (static_cast<size_t>(soundIndex) < getSounds.size()) {
        const auto sound = getSounds[static_cast<size_t>(soundIndex)];
        sound->SetVolume(SoundSettings::SoundVolume());
        sound->Play();
    }
    // Counts reveals without a sound too, since it also holds the sweep to findCount.
    soundIndex++;
    FindPicture::BringIntoLight(element);
    highLights[element->name] = HilightSource(element);
}

// The ring lies right behind the thing, which pops up in it.
Ref<Node> ScanItem::HilightSource(Ref<Node> source) const {
    const Ref<Node> ring = highlight.Make(highLightParent);
    ring->SetAnchoredPosition(source->AnchoredPosition());
    ring->SetSiblingIndex(source->SiblingIndex());
    const Vec2 size = FindPicture::FullSize(*source);
    // The least size is divided by the picture's scale, so it holds on the screen at any zoom. At
    // scale 1 a thing of 100 by 60 gets a ring of 200, as 170 is too small; at scale 2 the least
    // is 100 and the ring is 170.
    const float side = std::max(std::max(size.x, size.y) * ringSize, leastRing / highLightParent->Scale().x);
    for (const auto& [node, share] : {std::pair{ring, 1.f}, {ring->Child(0), 0.67f}}) {
        node->SetSize({0, 0});
        SizeTo(node, Vec2{side, side} * share, 0.05f);
    }
    // The full size was read above, before the thing shrinks to nothing and springs back.
    source->SetSize({0, 0});
    SizeTo(source, size, 1.2f).SetEase(Ease::OutElastic);
    return ring;
}

// Rings of an earlier sweep fall in step.
void ScanItem::outLineIdle() {
    for (const auto& [name, ring] : highLights) {
        const Ref<Image> image = ring->GetInChildren<Image>();
        // Without this the endless fade of an earlier sweep would go on beside the new one on the
        // same image.
        Tweens::Kill(image.Get());
        FadeTo(image, 0.3f, 0.65f).From(1).SetLoops(-1, Loop::Yoyo);
    }
}

void ScanItem::FoudItem(const std::string& foundName) {
    // Also drops a pick that the beam hasn't reached yet, so the sweep won't reveal a thing
    // already found. If no ring was shown, the next line does nothing.
    std::erase_if(randomFindedChip, [&](const Ref<Node>& one) { return one->name == foundName; });
    if (const auto shown = highLights.extract(foundName)) PlayDestroyHilightAnim(shown.mapped(), 0.1f);
}

void ScanItem::PlayDestroyHilightAnim(Ref<Node> hilight, float duration) {
    for (const Ref<Image>& image : hilight->GetAllInChildren<Image>()) {
        // The blinking never ends by itself and would work against the fade-out.
        Tweens::Kill(image.Get());
        FadeTo(image, 0, duration);
    }
    ScaleTo(hilight, hilight->Scale() * 1.5f, duration);
    hilight->DestroyAfter(duration);
}
