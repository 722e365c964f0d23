#include "game/platform/stand_in/advert_panel.h"

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/platform/phone/phone_layer.h"

void AdvertPanel::OnFrame() {
    passed += Clock::UnscaledFrameTime();
    bar->SetFill(std::min(1.f, passed / seconds));
    secondsText->SetText(Format("{} 秒", std::max(1, static_cast<int>(std::ceil(seconds - passed)))));
    if (passed >= seconds) End(true);
}

void AdvertPanel::Close() { End(false); }

void AdvertPanel::End(bool watched) {
    const Event<bool> listeners = onEnd;
    node->GetInParents<PhoneLayer>()->node->Destroy();
    listeners.Raise(watched);
}
