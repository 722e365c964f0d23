/*
 * Builds a level's picture out of its template and keeps the elements findable by name. Build fits
 * the picture to the free area, makes one node for each element, places them by their pixel
 * rectangles and then hangs the children into their parents. After that, Begin or Resume sets the
 * elements going. The scale found while fitting turns template pixels into canvas units
 * throughout, so it has to be known before anything is placed. The rest serves elements in play:
 * lookups, counted copies, bubbles and pop-ups.
 */
#include "game/story/player/story_picture.h"

#include <algorithm>

#include "engine/draw/image.h"
#include "engine/scene/screen.h"
#include "engine/scene/stage.h"
#include "game/story/elements/interact_item.h"
#include "game/story/elements/puzzle_element.h"
#include "game/story/elements/puzzle_lock_item.h"
#include "game/story/elements/script_text.h"
#include "game/story/player/story_assets.h"

static constexpr int deepestNesting = 40;  // nodes above a layer
static constexpr int mostCopiedNodes = 2000;

// Takes one side from the free area and the other from the picture's ratio. A square picture in an
// area of 1440 by 1800 on a narrow screen becomes 1440 by 1440 with its middle at 720, so it
// stands on the lower edge. In an area only 1000 high the middle drops to 280: the top edge meets
// the area's top at 1000, and the surplus hangs out below.
StoryPicture::Fit StoryPicture::TemplateAreaAdaptation(Vec2 basePixelSize, Vec2 freeArea, Vec2 screenPixels) {
    constexpr float tallBase = 3200, designHeight = 2560, wideShape = 0.69f, widerShape = 0.7f;
    const float ratio = basePixelSize.x / basePixelSize.y, shape = screenPixels.x / screenPixels.y;
    const bool tall = basePixelSize.y == tallBase;  // such pictures are drawn to be cut
    // On a wide screen ordinary pictures fill the height and tall ones the width; on a narrow
    // screen it is the other way round.
    const bool byHeight = (shape >= wideShape) != tall;
    const Vec2 size = byHeight ? Vec2{ratio * freeArea.y, freeArea.y} : Vec2{freeArea.x, freeArea.x / ratio};
    // A height of 2560 puts the middle at 2560, and each unit more lowers it by two: 2600 gives
    // 2480.
    if (tall && shape >= widerShape) return {size, {0, designHeight - 2 * (size.y - designHeight)}};
    return {size, {0, std::min(size.y / 2, freeArea.y - size.y / 2)}};
}

void StoryPicture::FitBetweenBars(Vec2 basePixelSize) {
    const Fit fit = TemplateAreaAdaptation(basePixelSize, middleAreaRT->Size(), Screen::Pixels());
    templateAreaRT->SetSize(fit.size);
    // The fit counts from the free area's lower edge, so that edge is added, brought from world to
    // canvas units by the factor 100.
    templateAreaRT->SetAnchoredPosition(fit.position + Vec2{0, middleAreaRT->WorldRect().y * 100});
    scaleAmout = fit.size.x / basePixelSize.x;
}

// ---- building

void StoryPicture::Build(const PuzzleTemplate& level, std::shared_ptr<const StoryAssets> loaded) {
    assets = std::move(loaded);
    // Copied before the elements are made, since GetAllPuzzleElements looks each one up through
    // RecordOf.
    records = level.FileItemInfoDic;
    FitBetweenBars(level.basePixelSize);
    const Ref<Image> background = templateBgRT->Get<Image>();
    background->SetSprite(assets->Picture("background"));
    background->SetAlpha(level.loadBGPic ? 1 : 0);
    GetAllPuzzleElements(level);
    ModifyAllPuzzleElements(level);
}

void StoryPicture::GetAllPuzzleElements(const PuzzleTemplate& level) {
    for (const std::string& name : level.allPuzzleItemName) {
        const fileItemInfo& info = RecordOf(name);
        const Ref<Node> layer =
            (InteractItem::IsFigure(name) ? puzzleAnimElement : puzzleElement).Make(templateBgRT);
        layer->name = name;
        layer->SetActive(info.show);
        const Ref<InteractItem> element = layer->Get<InteractItem>();
        element->Init(info, this);
        elements.push_back(element);
        if (name.starts_with("speech-")) speeches.push_back(layer);
        if (name.ends_with("wish")) wishes.push_back(layer);
        allPuzzleElementDictionary[name] = element;
    }
}

void StoryPicture::Place(Node& layer, const Rect& pixels) const {
    layer.SetAnchoredPosition(pixels.Min() * scaleAmout);
    layer.SetSize(pixels.Size() * scaleAmout);
}

// Collectable children have no rectangle in the dictionary and are placed by Nest. By then every
// element exists, so a child may name a parent that comes later in the file.
void StoryPicture::ModifyAllPuzzleElements(const PuzzleTemplate& level) {
    const auto& rectangles = level.allElementsPixelRectDictionary;
    for (const Ref<InteractItem>& element : elements) {
        element->ShowPicture(element->Name());
        if (const auto rect = rectangles.find(element->Name()); rect != rectangles.end()) {
            Place(*element->node, rect->second);
            element->puzzleItem->CreatAllFeaturePoints(featurePointPrefab);
        }
        element->createMask();
    }
    for (const PuzzleTemplate::Child& child : level.allChildElementList) Nest(child);
    // Waits until all children are nested, because a later one can carry a whole branch deeper.
    // The count includes the element's own node.
    for (const Ref<InteractItem>& element : elements) {
        int depth = 0;
        for (Ref<Node> above = element->node; above; above = above->Parent()) depth++;
        if (depth > deepestNesting) throw ScriptFault(element->Name() + " lies too deep");
        element->originAncoredPos = element->node->LocalPosition();  // before a resume moves it
    }
}

// A parent has to be an element: anchors are not in the dictionary, so nothing can be nested in
// one. An anchor gets a bare new node named after its attachment.
void StoryPicture::Nest(const PuzzleTemplate::Child& child) {
    const InteractItem* const parent = Find(child.parent);
    if (!parent) throw ScriptFault(child.attachment + " has no parent");
    InteractItem* const element = child.element.empty() ? nullptr : Find(child.element);
    const Ref<Node> layer = element ? element->node : Node::Make(child.attachment, parent->node);
    // Without this, two children that name each other would close a ring, and the walk up the
    // parents would never end.
    if (parent->node->IsBelow(layer.Get())) throw ScriptFault(child.attachment + " lies inside itself");
    layer->SetParent(parent->node);
    // Both anchors at zero make the rectangle count from the parent's lower left corner.
    layer->SetAnchors({}, {});
    Place(*layer, child.rect);
    layer->SetScale(element ? element->RestingScale() : 1);
}

// The count runs over the picture's whole life and doesn't fall when a copy is destroyed. It is
// checked before the copy is made.
Ref<Node> StoryPicture::Copy(const Node& element) {
    element.ForEachBelow([this](const Node&) { copiedNodes++; });
    if (copiedNodes > mostCopiedNodes) throw ScriptFault("too many copies of " + element.name);
    return element.Copy();
}

// ---- starting

void StoryPicture::ClearRecords() {
    for (const Ref<InteractItem>& element : elements) element->ClearRecord();
}

void StoryPicture::Begin() {
    ClearRecords();
    StartElements();
}

// All stand as they were left before the first of them acts on another.
void StoryPicture::Resume() {
    for (const Ref<InteractItem>& element : elements) element->DeRecord();
    StartElements();
}

// Three passes and not one: each step is finished for all elements before the next begins for the
// first of them.
void StoryPicture::StartElements() {
    for (const Ref<InteractItem>& element : elements) element->ScrollMakeCopy();
    for (const Ref<InteractItem>& element : elements) element->ResumeWait();
    for (const Ref<InteractItem>& element : elements) element->DoAutoMove();
}

// ---- looking up

InteractItem* StoryPicture::Find(const std::string& name) const {
    const auto found = allPuzzleElementDictionary.find(name);
    return found == allPuzzleElementDictionary.end() ? nullptr : found->second.Get();
}

// The earliest in build order wins where several overlap; leftOut lets the caller look past some,
// such as itself.
Ref<InteractItem> StoryPicture::FirstUnder(Vec2 canvasPoint, const std::set<std::string>& leftOut) const {
    for (const Ref<InteractItem>& element : elements)
        if (element->node->ContainsCanvasPoint(canvasPoint) && !leftOut.contains(element->Name()))
            return element;
    return nullptr;
}

// ---- bubbles

Ref<Node> StoryPicture::Speech() const {
    const auto shown = std::ranges::find_if(speeches, [](const auto& speech) { return speech->IsActive(); });
    return shown == speeches.end() ? nullptr : *shown;
}

void StoryPicture::Hush() {
    for (const Ref<Node>& speech : speeches) speech->SetActive(false);
}

// Whether they are there is the script's affair, and remembered.
void StoryPicture::HideWishesUnder(const Rect& place) {
    for (const Ref<Node>& wish : wishes) {
        // A place without width covers nothing, which brings all wishes back.
        const bool isUnder = place.width > 0 && wish->WorldRect().Overlaps(place);
        wish->Get<Graphic>()->SetAlpha(isUnder ? 0 : 1);
    }
}

// ---- pop-ups

static void ShowCloseUp(const Node& popUp, const StoryAssets& assets, const std::string& element) {
    popUp.Get<PuzzleDetailItem>()->setDetailImage(assets.Picture("detail" + element), element);
}

void StoryPicture::ShowDetail(const std::string& element) {
    // HideDetail only switches the node off, so the last close-up lives on until the next one
    // replaces it here.
    if (detailObj) detailObj->Destroy();
    detailObj = detailObjPrefeb.Make(Stage::Scene());
    ShowCloseUp(*detailObj, *assets, element);
}

void StoryPicture::HideDetail() {
    if (detailObj) detailObj->SetActive(false);
}

// A lock's name is its combination.
Ref<Node> StoryPicture::MakeLock(const Node& element) const {
    constexpr size_t fewDials = 3, manyDials = 4;
    const Ref<Node> parent = element.Parent();
    const Ref<Node> lock = (element.name.size() == fewDials ? lockPrefeb : lockPrefebType2).Make(parent);
    // The new lock is already counted: among ten children it moves to index 8, just below the
    // last. The maximum keeps an only child at 0.
    if (element.name.size() == manyDials) lock->SetSiblingIndex(std::max(0, parent->ChildCount() - 2));
    lock->SetWorldPosition(middleAreaRT->WorldPosition());
    ShowCloseUp(*lock, *assets, element.name);
    return lock;
}
