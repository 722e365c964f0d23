#pragma once
#include "engine/core/event.h"
#include "engine/scene/component.h"

class Image;
class Text;

// An advert on a computer: it runs for a few seconds, and may be closed before its end.
class AdvertPanel : public Component {
public:
    Event<bool> onEnd;  // was it watched to the end?

    void Close();

private:
    void OnFrame() override;
    void End(bool watched);

    float seconds = 5;
    float passed = 0;
    Ref<Text> secondsText;
    Ref<Image> bar;
    FIELDS(seconds, secondsText, bar)
    CALLS(Close)
};
