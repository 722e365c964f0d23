/*
 * Animates a list's content from half size to full, and back down while the background fades.
 * `done` runs when the scaling ends; the panel stays on after Close unless `done` switches it off.
 */
#include "game/homescene/rooms/list/list_pop_up.h"

#include "engine/draw/backdrop_blur.h"
#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/phone/tracking.h"
#include "game/homescene/rooms/rooms_manager.h"

void ListPopUp::Open(Node& panel, std::function<void()> done) const {
    Analytics::Track("decoration_listshow");
    // The fade of an unfinished Close would otherwise go on and clear the dim colour set below.
    Tweens::Kill(bgImg.Get());
    Tweens::Kill(contentTF.Get());
    panel.SetActive(true);
    darkBg->SetActive(true);
    bgImg->SetColour(BackdropBlur::dim);
    contentTF->SetScale(0.5f);
    ScaleTo(contentTF, 1, 0.35f).SetEase(Ease::Linear).OnComplete(std::move(done));
}

void ListPopUp::Close(std::function<void()> done) const {
    constexpr float seconds = 0.1f;
    Tweens::Kill(contentTF.Get());
    FadeTo(bgImg, 0, seconds);
    RoomsMannager::Instance->listType = RoomsMannager::listClosed;
    ScaleTo(contentTF, 0.7f, seconds).SetEase(Ease::Linear).OnComplete(std::move(done));
}
