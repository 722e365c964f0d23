/*
 * Starts the moves of a pop-up's body and the darkening behind it. Both ways first kill the body's
 * running tweens, so an entry can break off a departure without the two pulling at the same node.
 */
#include "game/core/widgets/drop_in.h"

#include "engine/draw/backdrop_blur.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/tools/screen_tools.h"

static constexpr float offScreen = 2560, darkenSeconds = 0.3f, leaveSeconds = 0.3f;

void DropIn::Enter(const Ref<Node>& body, const Ref<Graphic>& backdrop, float seconds) {
    Tweens::Kill(body.Get());
    SAUtil::WindowMove(body, offScreen, seconds);
    backdrop->SetColour(BackdropBlur::dim.Faded(0));
    SAUtil::ColorFill(backdrop, darkenSeconds, BackdropBlur::dim);
}

void DropIn::Leave(const Ref<Node>& body, std::function<void()> gone) {
    Tweens::Kill(body.Get());
    // The offset is positive both ways, yet here it means 2560 below the body's place, not above
    // it.
    SAUtil::HideWindowMove(body, offScreen, leaveSeconds, std::move(gone));
}
