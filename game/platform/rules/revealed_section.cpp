#include "game/platform/rules/revealed_section.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"

static constexpr float fadeTime = 1, slideTime = 0.75f, below = 300;

void sectionChild::Init() { originImageColor = part->GetColour(); }
void sectionChild::DoColorClear() const { part->node->SetScale(0); }
void sectionChild::DoColor() const {
    ScaleTo(part->node, 1, fadeTime);
    ColourTo(part, originImageColor, fadeTime);
}

void Section::Init() {
    image = selfRect->Get<Image>();
    if (image) originColor = image->GetColour();
    for (const auto& child : selfRect->Children()) {
        if (const Ref<Image> picture = child->GetInChildren<Image>()) allChildren.push_back({picture, {}});
        if (const Ref<Text> words = child->GetInChildren<Text>()) allChildren.push_back({words, {}});
    }
    for (sectionChild& child : allChildren) child.Init();
}
void Section::setOriginPos() { originPos = selfRect->AnchoredPosition(); }

void Section::DoColorClear() const {
    if (image) image->SetColour({originColor.r, originColor.g, originColor.b, 0});
}
void Section::DoColor() const {
    if (image) ColourTo(image, originColor, fadeTime);
}
void Section::DoChildrenColorClear() const {
    for (const sectionChild& child : allChildren) child.DoColorClear();
}
void Section::DoChildrenColor() const {
    for (const sectionChild& child : allChildren) child.DoColor();
}

void Section::DoMove() const {
    selfRect->SetAnchoredPosition(originPos - Vec2{0, below});
    MoveAnchored(selfRect, originPos, slideTime);
}
