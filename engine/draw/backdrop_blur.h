#pragma once
#include "engine/draw/graphic.h"
#include "engine/draw/snapshot.h"

// The screen behind a pop-up, out of focus and darkened. It is taken once, when this shows.
class BackdropBlur : public Graphic {
public:
    static constexpr Colour dim{0.204f, 0.086f, 0.235f, 0.6f};  // over whatever lies behind a pop-up

    BackdropBlur() { colour = dim; }
    void Refresh() { snapshot.Forget(); }  // what lies behind has changed for good
    void Draw(Painter& painter) override;

protected:
    void OnEnable() override { Refresh(); }
    void OnDisable() override { Refresh(); }
    float blur = 9;  // canvas units

    FIELDS_WITH(Graphic, blur)
    CALLS(Refresh)

private:
    Snapshot snapshot;
};
