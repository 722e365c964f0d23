#pragma once
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/scenes.h"

// The badge over the house's tab: the faces of the friends who wait for the player. It lives as long as the
// app. Roles are named "1" to "3".
class MissionBubble : public Component {
public:
    static inline Ref<MissionBubble> instance;
    static MissionBubble& Get();  // made when first needed

    std::vector<std::string> rolesHasMission;  // in the order in which they asked

    void addOrDelMission(const std::string& roleID, bool add);
    void show();  // where it belongs, and when somebody waits
    void Hide();
    void clear();  // the missions were the former player's

    void OnTravel(const std::vector<std::string>& roleIDs);
    void TravelFinish();

private:
    void OnCreate() override;
    void ShowFaces();

    Template badge;  // made on the tab itself, so that pop-ups cover it
    std::vector<Sprite> roleSprites;
    Ref<Node> bubble;  // none while it is hidden
    std::vector<std::string> roleOnTravel;
    FIELDS(badge, roleSprites)
};
