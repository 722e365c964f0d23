#pragma once
#include <string>
#include <vector>

#include "engine/scene/component.h"
#include "game/core/board/level_descriptor.h"

class Image;
class Text;

// One card of the new-level pop-up.
struct ReceivedGameItem : Component {
    Ref<Image> gameImg;
    Ref<Text> roleName;  // shows the level's name
    Ref<Text> roleFavorableLevel;
    Ref<Node> favorableImg;
    FIELDS(gameImg, roleName, roleFavorableLevel, favorableImg)
};

// "A new level has opened": by a friend's favour, or by a trip.
class GameReceiveUI : public Component {
public:
    static Ref<GameReceiveUI> Shown() { return shown; }  // none once it is closed
    static Ref<GameReceiveUI> ShownOrNew();

    void LoadThumbnail(const std::string& data, int index, int roleID, int sequence);
    void LoadTravelThumbnail(const JigSawItemData& data, int index);
    void OnClickCloseBtn();

private:
    void OnCreate() override { shown = this; }
    void OnStart() override;
    void OnDestroy() override;
    Ref<ReceivedGameItem> ShowRow(int index, const std::string& name, const std::string& title);
    void FitCards();
    void LeadToRolePanel();
    void LeadToTravelChapter();

    static inline Ref<GameReceiveUI> shown;
    Ref<Node> moveAbleDialogue, invokeMask;
    std::vector<Ref<ReceivedGameItem>> gameItemGroup;
    std::vector<Ref<Node>> rewardTitleGroup;  // for a friend's level, for a trip's
    std::string levelName;                    // of the row that was filled last
    std::string tripLevel;                    // of the trip's, a friend's may follow
    bool isClosed = false;

    FIELDS(moveAbleDialogue, invokeMask, gameItemGroup, rewardTitleGroup)
    CALLS(OnClickCloseBtn)
};

namespace Panels {
Ref<GameReceiveUI> ShowGameReceivedPanel();  // the caller fills it
}
