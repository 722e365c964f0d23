#pragma once
#include <optional>
#include <string>

#include "engine/core/event.h"
#include "engine/scene/component.h"
#include "game/platform/reward_type.h"

class Image;
class Text;

// "A video is on its way": asks for one every half second, and gives up after five.
class AdLoadingUI : public Component {
public:
    static void Open(const std::string& source, Handler<RewardType> successAction, Handler<> failAction,
                     std::optional<Handler<RewardType>> closedAction = {});

    void Click();  // the player won't wait
    void ClickClose() { Click(); }

private:
    struct Request {
        std::string source;
        Handler<RewardType> success;
        Handler<> fail;
        std::optional<Handler<RewardType>> closed;
    };

    void OnFrame() override;
    void Init(Request request);
    void GiveUp();
    void Hide();

    static inline Ref<AdLoadingUI> open;  // the scene's own, used again for every request
    std::optional<Request> waiting;       // none once it is decided
    float _currentTime = 0, _stepTime = 0;

    Ref<Node> moveParent;
    Ref<Text> timeText;
    Ref<Image> progressBarImage;
    FIELDS(moveParent, timeText, progressBarImage)
    CALLS(Click, ClickClose)
};
