#pragma once
#include <optional>
#include <string>

#include "engine/core/event.h"
#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

class Image;
class Text;

// "A video is on its way": asks for one every half second, and gives up after five.
class AdLoadingUI : public Component {
public:
    // Opens the scene's own panel, which is made on first use.
    static void ShowAdLoading(const std::string& source, RewardHandle successAction, Handler<> failAction,
                              std::optional<RewardHandle> closedAction = {});

    void Init(const std::string& source, RewardHandle successAction, Handler<> failAction,
              std::optional<RewardHandle> closedAction = {});
    void Click();  // the player won't wait
    void ClickClose() { Click(); }

private:
    struct Request {
        std::string _source;
        RewardHandle _successAction;
        Handler<> _failAction;
        std::optional<RewardHandle> _closedAction;
    };

    void OnFrame() override;
    void GiveUp();
    void Show();
    void HideSoon();
    void Hide();

    static inline Ref<AdLoadingUI> adLoading;
    std::optional<Request> waiting;  // none once it is decided
    float _currentTime = 0, _stepTime = 0;
    double lastLook = 0;  // at the clock: frame times are cut short on a slow phone

    Ref<Node> moveParent;
    Ref<Text> timeText;
    Ref<Image> progressBarImage;
    FIELDS(moveParent, timeText, progressBarImage)
    CALLS(Click, ClickClose)
};
