/*
 * Turns touches into a depth from 0 to 1, and depth into the node's scale. Touch hooks set `held`
 * and `sinking`, and OnFrame moves the depth down, back up with a spring, or lets a calling button
 * breathe. Look dresses the button for its state: sprite, sunken labels and grey. Scale, sprite
 * and label places are each remembered as last set, so that a change made by other code is noticed
 * and kept.
 */
#include "engine/ui/button.h"

#include <numbers>

#include "engine/core/clock.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"

namespace {

constexpr float sinkTime = 0.08f, riseTime = 0.18f;
constexpr float breathTime = 1.2f, breathSize = 0.04f;
constexpr float disabledGrey = 0.85f;

// Runs from 0 to 1 but reaches about 1.1 on the way. Depth thus dips below 0, and a button with a
// pressedScale under 1 briefly grows past its resting size.
float OutBack(float t) {
    constexpr float back = 1.70158f;
    t -= 1;
    return 1 + (back + 1) * t * t * t + back * t * t;
}

// The skin has a sunken version of each button, and a grey one of each shape: button_leaf_small,
// button_leaf_small_pressed, button_grey_small.
Sprite InSkin(const std::string& name) {
    return Sprite::Exists("UI/" + name) ? Sprite::BuiltIn("UI/" + name) : Sprite();
}
Sprite SunkenVersion(const Sprite& own) { return own ? InSkin(own.name + "_pressed") : Sprite(); }
Sprite GreyVersion(const Sprite& own) {
    constexpr std::string_view family = "button_";
    if (!own || !own.name.starts_with(family)) return {};
    // button_leaf_small keeps "_small" and becomes button_grey_small. Without a second underscore
    // find gives npos, min makes that the length, and button_leaf becomes button_grey.
    const size_t colourEnd = std::min(own.name.find('_', family.size()), own.name.size());
    return InSkin("button_grey" + own.name.substr(colourEnd));
}
float SinkOf(const Sprite& own) { return own.name.ends_with("_large") ? 14 : 10; }

}  // namespace

void (*Button::playSound)(const std::string&) = nullptr;

bool GroupsLetReact(const Component& widget) {
    // Begins at the widget's own node. One enabled group that forbids reacting is enough; a group
    // further in can't lift that.
    for (Ref<Node> at = widget.node; at; at = at->Parent())
        if (const Ref<CanvasGroup> group = at->Get<CanvasGroup>();
            group && group->IsEnabled() && !group->interactable)
            return false;
    return true;
}

void Button::SetInteractable(bool on) {
    interactable = on;
    if (IsActive()) Look();
}

void Button::OnEnable() {
    Appear();
    Look();
}

void Button::OnDisable() {
    Vanish();
    // The motion is ended here at once, so that a button disabled halfway comes back at rest.
    held = sinking = false;
    depth = 0;
    risen = 1;
    ScaleBy(1);
    Look();
}

// The copy of a pressed or disabled button knows what it will look like at rest.
void Button::OnCopied(const Component& original) {
    const Button& from = dynamic_cast<const Button&>(original);
    ownScale = from.ownScale;
    shownScale = from.shownScale;
    ownSprite = from.ownSprite;
    wornSprite = from.wornSprite;
    sunkBy = from.sunkBy;
    for (const auto& [label, place] : from.sunk)
        if (label) sunk.emplace_back(node->Child(label->SiblingIndex()), place);
    // The copy has the same tree, so the same place in both lists means the same graphic; labels
    // above are matched by sibling index.
    const auto theirs = from.node->GetAllInChildren<Graphic>(), ours = node->GetAllInChildren<Graphic>();
    for (size_t i = 0; i < theirs.size() && i < ours.size(); i++)
        if (std::ranges::find(from.greyed, theirs[i]) != from.greyed.end()) greyed.push_back(ours[i]);
}

void Button::OnTouchDown(const Pointer&) {
    if (!interactable || !GroupsLetReact(*this)) return;
    held = true;
    // The way back starts from the present depth, even if the finger leaves before the next frame.
    lowest = depth;
    risen = 0;
    Look();
}

void Button::OnClick(const Pointer&) {
    if (!interactable || !GroupsLetReact(*this)) return;
    // A tap of 0.03 s gets to a depth of 0.375; `sinking` lets OnFrame take it to the bottom
    // before it rises.
    sinking = depth < 1;
    if (playSound && !sound.empty()) playSound(sound);
    // Raised last, since a listener may disable or destroy the button.
    onClick.Raise();
}

void Button::OnFrame() {
    const float time = Clock::UnscaledFrameTime();
    if (held || sinking) {
        // The spring may have left the depth below 0; a new press counts from 0.
        depth = std::min(1.f, std::max(depth, 0.f) + time / sinkTime);
        lowest = depth;
        risen = 0;
        sinking = sinking && depth < 1;
    } else if (risen < 1) {
        // Still 0 only in the first frame of the way back, which is when the resting look returns.
        if (risen == 0) Look();
        risen = std::min(1.f, risen + time / riseTime);
        depth = lowest * (1 - OutBack(risen));
    } else if (calling && interactable) {
        breath = std::fmod(breath + time, breathTime);
        // One turn takes the scale from 1 to 1.04 at 0.6 s and back to 1 at 1.2 s, without a jump
        // where breath wraps round.
        const float turn = breath / breathTime * 2 * std::numbers::pi_v<float>;
        return ScaleBy(1 + breathSize * (1 - std::cos(turn)) / 2);
    } else {
        breath = 0;
    }
    // A face that sinks has less need to shrink.
    ScaleBy(Lerp(1, wornSprite ? Lerp(1, pressedScale, .5f) : pressedScale, depth));
}

// Whoever else scales the node meanwhile sets the scale that the motion starts from.
Vec2 Button::RestingScale() const { return node->Scale() == shownScale ? ownScale : node->Scale(); }

void Button::ScaleBy(float factor) {
    // Must come before shownScale changes, as RestingScale compares with it. If other code set the
    // scale to 2, that becomes ownScale, and a factor of 0.95 then shows 1.9.
    ownScale = RestingScale();
    shownScale = ownScale * factor;
    node->SetScale(shownScale);
}

// The sprite, labels and colours of its state.
void Button::Look() {
    const bool down = interactable && (held || sinking);
    // Takes off the worn sprite first. Otherwise `own` would be the pressed one, and its name
    // would get a second "_pressed".
    Wear({});
    const Ref<Image> image = node->Get<Image>();
    const Sprite own = image ? image->GetSprite() : Sprite();
    if (!interactable)
        Wear(disabled ? disabled : GreyVersion(own));
    else if (down)
        Wear(pressed ? pressed : SunkenVersion(own));
    SinkLabels(down && wornSprite ? SinkOf(own) : 0);

    for (const Ref<Graphic>& graphic : greyed)
        if (graphic) graphic->SetGrey(0);
    greyed.clear();
    if (interactable) return;
    // After the reset above, a graphic that is still grey was made so by other code. It is left
    // out, so that enabling the button won't undo that. An image wearing a disabled sprite needs
    // no grey either.
    for (const Ref<Graphic>& graphic : node->GetAllInChildren<Graphic>())
        if (graphic->Grey() == 0 && !(wornSprite && graphic == image.Get())) greyed.push_back(graphic);
    for (const Ref<Graphic>& graphic : greyed) graphic->SetGrey(disabledGrey);
}

// An empty sprite gives the image its own back, unless it was given another one meanwhile.
void Button::Wear(const Sprite& sprite) {
    const Ref<Image> image = node->Get<Image>();
    if (!image) return;
    if (wornSprite && image->GetSprite() == wornSprite) image->SetSprite(ownSprite);
    wornSprite = sprite;
    if (!sprite) return;
    ownSprite = image->GetSprite();
    image->SetSprite(sprite);
}

// What stands on the button's face goes down with it. A label that was moved meanwhile stays where it is.
void Button::SinkLabels(float depth) {
    for (const auto& [label, place] : sunk)
        if (label && label->AnchoredPosition() == place) label->SetAnchoredPosition(place + Vec2{0, sunkBy});
    sunk.clear();
    // Replaced only after the labels have gone back up, which takes the old value.
    sunkBy = depth;
    for (int i = 0; depth > 0 && i < node->ChildCount(); i++) {
        const Ref<Node> label = node->Child(i);
        label->SetAnchoredPosition(label->AnchoredPosition() - Vec2{0, depth});
        // Notes the place the node reports after the move, since that is what the next call
        // compares with.
        sunk.emplace_back(label, label->AnchoredPosition());
    }
}
