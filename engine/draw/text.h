#pragma once
#include "engine/draw/graphic.h"

// Words on the screen. Understands <color=#RRGGBB>, <size=N>, <b> and <sprite=UI/star_small>.
class Text : public Graphic {
public:
    enum class Align { Left, Centre, Right };
    enum class VerticalAlign { Top, Middle, Bottom };

    const std::string& GetText() const { return text; }
    void SetText(std::string to);
    float FontSize() const { return size; }
    void SetFontSize(float to);
    void SetAlign(Align to);
    void SetFont(std::string name);
    void SetBold();
    Vec2 PreferredSize() const override;  // wrapped to the node's width if `wrap` is set
    void SetVisibleLetters(int count);    // for typing; -1 shows all
    int LetterCount() const;
    void Draw(Painter& painter) override;

protected:
    void OnRectChanged() override;

    std::string text;
    std::string font = "title";  // "title" or "body"
    float size = 60;
    float leading = 1.3f;  // distance of lines, in font sizes
    Align align = Align::Centre;
    VerticalAlign vertical = VerticalAlign::Middle;
    bool wrap = false;
    float shrinkTo = 0;  // the smallest size it may shrink to, to fit its node; 0: never
    float weight = 0;    // how much the strokes grow on each side, canvas units
    float outline = 0;   // width, canvas units
    Colour outlineColour{0.35f, 0.18f, 0.1f, 1};
    Vec2 shadow;  // offset; none at 0,0
    Colour shadowColour{0.29f, 0.12f, 0.06f, 0.5f};

    FIELDS_WITH(Graphic, text, font, size, leading, align, vertical, wrap, shrinkTo, weight, outline,
                outlineColour, shadow, shadowColour)

private:
    struct Layout;
    struct Pass;
    Layout& Arranged() const;
    void Sharpen(const Painter& painter, Layout& set);
    void DrawLetters(Painter& painter, const Layout& set, const Pass& pass) const;

    int visibleLetters = -1;
    mutable std::shared_ptr<Layout> layout;  // as last arranged; none when something changed
    Matrix lastPlace;                        // on the screen, in the frame before
    int stillFrames = 0;                     // so long it has been there
    float sharpAt = 0;                       // the letters were drawn for so many pixels a unit
};
template <>
inline constexpr std::string_view EnumNames<Text::Align>[] = {"left", "centre", "right"};
template <>
inline constexpr std::string_view EnumNames<Text::VerticalAlign>[] = {"top", "middle", "bottom"};
