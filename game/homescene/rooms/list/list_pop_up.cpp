#include "game/homescene/rooms/list/list_pop_up.h"

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/core/phone/tracking.h"
#include "game/core/tools/screen_tools.h"
#include "game/homescene/rooms/rooms_manager.h"

void ListPopUp::FitToScreen() {
    scaleParm = SAUtil::CalcPopUpAreaScale();
    Log::Write(Format("d: {}", Screen::Pixels().y / Screen::Pixels().x));
}

void ListPopUp::Open(Node& panel, std::function<void()> done) const {
    Analytics::Track("decoration_listshow");
    Tweens::Kill(bgImg.Get());
    Tweens::Kill(contentTF.Get());
    panel.SetActive(true);
    darkBg->SetActive(true);
    bgImg->SetColour({0, 0, 0, 0.6f});
    contentTF->SetScale(0.5f);
    ScaleTo(contentTF, scaleParm, 0.35f).SetEase(Ease::Linear).OnComplete(std::move(done));
}

void ListPopUp::Close(std::function<void()> done) const {
    constexpr float seconds = 0.1f;
    Tweens::Kill(contentTF.Get());
    ColourTo(bgImg, {0, 0, 0, 0}, seconds);
    RoomsMannager::Instance->listType = RoomsMannager::listClosed;
    ScaleTo(contentTF, 0.7f, seconds).SetEase(Ease::Linear).OnComplete(std::move(done));
}
