/*
 * Reads tables, asks for videos and moves the missions' bubble out of the way on behalf of the
 * festivals' windows.
 */
#include "game/events/festival/festival_tools.h"

#include "engine/files/files.h"
#include "game/characters/missions/mission_bubble.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/screen_tools.h"
#include "game/platform/adverts/ads_state_manager.h"

namespace Festival {

Json Table(const std::string& file, const std::string& builtIn) {
    const Json table =
        ParseJson(SAUtil::getJsonContent(Files::Persistent() + "/" + file, "Events/" + builtIn + ".json"));
    // Callers loop over the result unchecked, so anything that is not a list becomes an empty one.
    return table.is_array() ? table : Json::array();
}

void AskForVideo(RewardType kind, const std::string& placement, RewardHandle watched) {
    // The advert layer tells the player itself when there is none, and every offer here stays open.
    void (*const noneCame)() = [] {};
    // Set before the request, so that the kind is in place when the video is shown.
    ADSStateManager::currentADSRewardType = kind;
    ADSStateManager::RequestPermissions([&] { ADSStateManager::ShowRewardAd(placement, watched, noneCame); });
}

// Uncovering brings the bubble back, except while the current game index is HomePage::rooms.
void CoverHome(bool covered) {
    if (covered)
        MissionBubble::Get().Hide();
    else if (Board().curGameIndex != HomePage::rooms)
        MissionBubble::Get().show();
}

}  // namespace Festival
