#pragma once
#include <functional>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class Painter;

// Something visible that fills its node's rectangle.
class Graphic : public Component {
public:
    Graphic() { look = Look::Graphic; }
    const Colour& GetColour() const { return colour; }
    void SetColour(const Colour& to) { colour = to; }
    void SetAlpha(float alpha) { colour.a = alpha; }
    bool CatchesTouches() const { return touchable; }  // also while invisible
    void SetCatchesTouches(bool on) { touchable = on; }
    // Shades of grey instead of colours; `share` 1 is wholly grey.
    void SetGrey(float share) { grey = share; }
    float Grey() const { return grey; }

    virtual void Draw(Painter& painter) = 0;
    // Those that it shows now, or would if its page were open.
    virtual void ForEachPicture(const std::function<void(const Texture&)>&) const {}
    // Does a touch at this place, in the node's own coordinates, belong to it?
    virtual bool Hits(Vec2 local) const;
    // The size it would like to have; none by default.
    virtual Vec2 PreferredSize() const { return {}; }

protected:
    Colour colour;
    bool touchable = true;
    float grey = 0;

    FIELDS(colour, touchable, grey)
};
