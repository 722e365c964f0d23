#pragma once
#include <functional>
#include <string>

#include "engine/scene/component.h"
#include "game/core/progress/game_data_manager.h"

class ADSNotReadyPanel;
class GetRewardPanel;

// The rating prompt lies floors above the results that open it; this is all that they tell it.
struct RatingPanel : Component {
    bool isFirstShown = true;
};

// Opens the pop-ups that several screens share, each set up the same way for every caller. A panel is none
// when its template is missing. What is inside belongs to the feature that made it.
namespace Panels {

Ref<Node> Open(const std::string& name);

// ---- what a video or a gift has brought; credited when the player taps it away
Ref<GetRewardPanel> ShowGetRewardPanel(int propSource, int propNum, int rewardIconIndex, int rewardType);
Ref<GetRewardPanel> ShowGetRewardPanel(int propSource, int propNum, GameDataManager::PropType propType,
                                       std::function<void()> callback = {});

Ref<Node> ShowSettingPanel();  // with a way to log in, where that is open
Ref<Node> ShowPausePanel();
bool IsPauseOpen();
Ref<ADSNotReadyPanel> ShowADSNotReadyPanel();

// ---- made once in a scene, and used again
void ShowAdConfirm(const std::string& tips, std::function<void()> action);

// ---- the question for a rating; nothing once the player has answered it
void ShowCommentDialog();                             // the platform's own
Ref<RatingPanel> ShowCommentDialog(bool firstState);  // the game's

}  // namespace Panels
