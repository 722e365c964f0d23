/*
 * Makes the tweens that change widgets: colour, fill, slider value, scroll position and typed
 * text. All but the last are a getter and a setter given to Change; typing has a type of its own,
 * which sets the text once and then changes only how much of it is visible.
 */
#include "engine/motion/tween_state.h"
#include "engine/ui/scroll_area.h"
#include "engine/ui/widgets.h"

namespace {

// Marks of rich text never show half typed: the words are all there, only so many letters are visible.
struct TypingTween : TweenState {
    TypingTween(Ref<Text> text, std::string words, float seconds)
        : TweenState(seconds, text.Get()), words(std::move(words)) {}

    // Runs after the delay, so the old text stays until then.
    void ReadStart() override { Target().SetText(words); }
    void Write(float share, int) override {
        const auto letters = static_cast<float>(Target().LetterCount());
        // With 40 letters and a share of 0.5, a linear ease shows 20 and the default out-quad 30.
        // At the end -1 is passed instead of a count.
        Target().SetVisibleLetters(share >= 1 ? -1 : static_cast<int>(Eased(ease, share) * letters));
    }
    Text& Target() const { return *static_cast<Text*>(target.Target()); }

    std::string words;
};

}  // namespace

Tween FadeTo(Ref<Graphic> graphic, float alpha, float seconds) {
    return Change(
        graphic, alpha, seconds, [](const Graphic& it) { return it.GetColour().a; },
        [](Graphic& it, float to) { it.SetAlpha(to); });
}
// Writes the whole colour with its alpha, so together with FadeTo on one graphic the later made
// tween decides the alpha.
Tween ColourTo(Ref<Graphic> graphic, Colour to, float seconds) {
    return Change(
        graphic, to, seconds, [](const Graphic& it) { return it.GetColour(); },
        [](Graphic& it, const Colour& colour) { it.SetColour(colour); });
}
Tween FillTo(Ref<Image> image, float share, float seconds) {
    return Change(
        image, share, seconds, [](const Image& it) { return it.Fill(); },
        [](Image& it, float to) { it.SetFill(to); });
}
Tween SlideTo(Ref<Slider> slider, float value, float seconds) {
    return Change(
        slider, value, seconds, [](const Slider& it) { return it.Value(); },
        [](Slider& it, float to) { it.SetValue(to); });
}
Tween ScrollTo(Ref<ScrollArea> area, Vec2 shares, float seconds) {
    return Change(
        area, shares, seconds, [](const ScrollArea& it) { return it.Position(); },
        [](ScrollArea& it, Vec2 to) { it.SetPosition(to); });
}
Tween TypeText(Ref<Text> text, std::string words, float seconds) {
    return StartTween(std::make_shared<TypingTween>(text, std::move(words), seconds));
}
