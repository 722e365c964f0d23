/*
 * Lays out a level's layers as elements, tests taps on them and draws the marks of a find. Build
 * reads the layout LoadLevelJson holds at that moment, so the level has to be loaded there first,
 * and full sizes are looked up in it later by the element's name. Elements, rings and marks are
 * children of one node, whose scale is the zoom: what should look the same at every zoom is
 * divided by it. Sibling order decides what covers what.
 */
#include "game/modes/find_items/find_picture.h"

#include <algorithm>

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/level/play/level_loading.h"
#include "game/modes/find_items/load_level_json.h"
#include "game/modes/find_items/variants/find_variant.h"
#include "game/startup/pictures/async_task_loader.h"

namespace {

using LoadLevelJson::ground;

constexpr float leastReach = 150;                  // of a tap, picture pixels
constexpr float ringSize = 1.5f, leastRing = 200;  // times the thing's size, and canvas units

}  // namespace

// ---- building

// All pictures are decoded side by side.
Task<bool> FindPicture::Build(std::string level, Ref<FindVariant> variant) {
    // Kept first, since AddElement makes the pictures' paths from it.
    levelName = level;
    frame->SetSize(MapSize());
    std::vector<Task<bool>> loading;
    for (const auto& [name, rect] : LoadLevelJson::levelData)
        if (name == ground || variant->IsShown(name)) loading.push_back(AddElement(name, rect));
    co_return co_await LevelLoading::AllShown(std::move(loading));
}

Task<bool> FindPicture::AddElement(const std::string& name, const LayerRect& rect) {
    const bool isGround = name == ground;
    const Ref<Node> element = elementTemplate.Make(node);
    element->name = name;
    // The layout measures from a corner, the elements from the middle: on a map of 2000 by 1000,
    // (1500, 250) becomes (500, -250).
    element->SetAnchoredPosition(Vec2{rect.x, rect.y} - MapSize() / 2);
    element->SetSize({rect.width, rect.height});
    // A thing of 40 by 60 with a reach of 1.5 would get 90, so it is given 150.
    const float side = std::max(std::max(rect.width, rect.height) * reach, leastReach);
    element->Find("ChildRect")->SetSize({side, side});
    if (isGround) element->SetAsFirstSibling();

    // Noted before the load has an outcome, so OnDestroy also drops a picture that failed.
    pictures.push_back(levelName + "/" + name + (isGround ? ".jpg" : ".png"));
    return AsyncTaskLoader::inst->pictureLoader(pictures.back(), element->Get<Image>(), nullptr, levelName);
}

// A level's pictures are large: they go with it.
void FindPicture::OnDestroy() {
    if (!AsyncTaskLoader::inst) return;
    for (const std::string& picture : pictures) AsyncTaskLoader::inst->DictDelete(picture);
}

Vec2 FindPicture::MapSize() const {
    const LayerRect* whole = LoadLevelJson::Find(ground);
    return whole ? Vec2{whole->width, whole->height} : Vec2{};
}

// ---- elements

Ref<Node> FindPicture::FindChip(const std::string& name) const { return node->Find(name); }

bool FindPicture::IsHit(const Node& element, Vec2 canvasPoint) {
    return element.Find("ChildRect")->ContainsCanvasPoint(canvasPoint);
}

Vec2 FindPicture::FullSize(const Node& element) {
    const LayerRect* rect = LoadLevelJson::Find(element.name);
    return rect ? Vec2{rect->width, rect->height} : element.Size();
}

Ref<Node> FindPicture::Lift(const Node& element) const {
    const Ref<Node> copy = element.Copy(node);
    copy->SetAsLastSibling();
    copy->SetSize(FullSize(element));
    return copy;
}

// The scan's ring stays right behind it.
void FindPicture::BringIntoLight(Ref<Node> element) {
    // The ring goes first: the element then lands in front with the ring next to it.
    if (const Ref<Node> ring = ScanRingOf(*element)) ring->SetAsLastSibling();
    element->SetAsLastSibling();
}

Ref<Node> FindPicture::ScanRingOf(const Node& element) {
    const Ref<Node> behind = element.Parent()->Child(element.SiblingIndex() - 1);
    return behind && behind->name.find("Scan") != std::string::npos ? behind : nullptr;
}

// ---- marks

Ref<Node> FindPicture::HilightSource(Ref<Node> element, float seconds) const {
    const Ref<Node> ring = ringTemplate.Make(node);
    ring->SetAnchoredPosition(element->AnchoredPosition());
    // Taking the element's own index pushes the element one forward, which leaves the ring right
    // behind it.
    ring->SetSiblingIndex(element->SiblingIndex());
    const Vec2 size = FullSize(*element);
    // The least size is meant in canvas units: at zoom 0.5 a thing 100 at its longest asks for
    // 150, but gets 400, seen as 200.
    const float side = std::max(std::max(size.x, size.y) * ringSize, leastRing / node->Scale().x);
    ring->SetSize({0, 0});
    SizeTo(ring, {side, side}, seconds).SetEase(Ease::OutBack);
    return ring;
}

static void Dissolve(Ref<Node> ring, float scale, float seconds, Ease growing, Ease fading) {
    ScaleTo(ring, ring->Scale() * scale, seconds).SetEase(growing);
    FadeTo(ring->Get<Image>(), 0, seconds).SetEase(fading);
    ring->DestroyAfter(seconds);
}
void FindPicture::PlayDestroyHilightAnim(Ref<Node> ring, float seconds) {
    Dissolve(ring, 1.5f, seconds, Ease::Linear, Ease::Linear);
}
void FindPicture::PlayDestroyHilightAnim2(Ref<Node> ring, float seconds) {
    Dissolve(ring, 1.2f, seconds, Ease::OutQuint, Ease::InQuint);
}

void FindPicture::Burst(Ref<Node> element) const {
    const Ref<Node> burst = clickParticle.Make(node);
    burst->SetAnchoredPosition(element->AnchoredPosition());
    burst->SetScale(1 / node->Scale().x);
    burst->DestroyAfter(2);
}

// A small tick stays at the thing's upper right corner.
void FindPicture::MarkFound(Ref<Node> element, bool atOnce) const {
    const Ref<Node> mark = markTemplate.Make(node);
    mark->SetAnchoredPosition(element->AnchoredPosition() + FullSize(*element) * 0.34f);
    // Turned against the picture, so the tick stands upright when the picture is tilted.
    mark->SetRotation(-node->Rotation());
    // Leaves the mark at its full size, without the pop.
    if (atOnce) return;
    mark->SetScale(0);
    ScaleTo(mark, 1, 0.32f).SetEase(Ease::OutBack);
}
