#pragma once
#include <string>

#include "engine/core/object.h"
#include "game/core/game_data_manager.h"

class GetRewardPanel;
class Node;

// Opens the pop-ups that several screens share, each set up the same way for every caller. A panel is none
// when its template is missing. What is inside belongs to the feature that made it.
namespace Panels {

Ref<Node> Open(const std::string& name);

// ---- what a video or a gift has brought; credited when the player taps it away
Ref<GetRewardPanel> ShowGetRewardPanel(int propSource, int propNum, int rewardIconIndex, int rewardType);
Ref<GetRewardPanel> ShowGetRewardPanel(int propSource, int propNum, GameDataManager::PropType propType);

Ref<Node> ShowSettingPanel();  // with a way to log in, where that is open
Ref<Node> ShowPausePanel();

// ---- one at a time: the panel itself clears its mark on the board when it closes
inline bool homeMapMoves = true;  // nothing holds the home screen's map just now
Ref<Node> ShowRoleUIPanel();
Ref<Node> ShowArmoireUIPanel();
Ref<Node> ShowTravelUIPanel();  // the open one again, refreshed
Ref<Node> ShowSlotUIPanel();

// ---- may the player be asked for a rating?
void ShowSystemCommentDialog();                // the platform's own
inline bool commentDialogIsFirst = true;       // for the dialog: it was never shown before
Ref<Node> ShowCommentDialog(bool firstState);  // the game's; none when the player has answered before

}  // namespace Panels
