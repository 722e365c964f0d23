/*
 * Keeps the list of friends with an open mission and draws their faces in a badge on the house's
 * tab. addOrDelMission changes the list and then redraws, shows or hides the badge; travel moves
 * friends to a second list and back. On creation the list is filled from MissionStore.
 */
#include "game/characters/missions/mission_bubble.h"

#include <algorithm>
#include <utility>

#include "engine/draw/image.h"
#include "game/characters/missions/mission_store.h"
#include "game/characters/roles/role_store.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/first_instance.h"
#include "game/story/catalogue/game4_story.h"

MissionBubble& MissionBubble::Get() {
    if (!instance) Template("Friends/MissionBubble").Make();
    return *instance;
}

void MissionBubble::OnCreate() {
    if (!FirstWins(instance, this)) return;
    node->SurviveScenes();
    for (int role = 1; role <= RoleStore::walkingRoles; role++)
        if (MissionStore::MissionOf(role)) rolesHasMission.push_back(std::to_string(role));
}

// ---- who waits

void MissionBubble::addOrDelMission(const std::string& roleID, bool add) {
    if (!add) {
        std::erase(rolesHasMission, roleID);
        // Dropped here too, so TravelFinish does not bring back a friend whose mission was
        // completed meanwhile.
        std::erase(roleOnTravel, roleID);
    } else if (std::ranges::count(rolesHasMission, roleID) == 0) {
        rolesHasMission.push_back(roleID);
    }
    if (rolesHasMission.empty()) return Hide();
    // show() leaves a badge that is already there untouched, so its faces are redrawn here.
    if (bubble) ShowFaces();
    show();
}

void MissionBubble::clear() {
    for (int role = 1; role <= RoleStore::walkingRoles; role++) MissionStore::Forget(role);
    rolesHasMission.clear();
    roleOnTravel.clear();
    Hide();
}

void MissionBubble::OnTravel(const std::vector<std::string>& roleIDs) {
    roleOnTravel.clear();
    for (const std::string& role : roleIDs) {
        if (std::ranges::count(rolesHasMission, role) == 0) continue;
        addOrDelMission(role, false);
        // Must follow the removal, which erases the role from roleOnTravel as well.
        roleOnTravel.push_back(role);
    }
}

void MissionBubble::TravelFinish() {
    // Friends come back at the end of the list, behind those who asked meanwhile.
    for (const std::string& role : std::exchange(roleOnTravel, {})) addOrDelMission(role, true);
}

// ---- on the screen

void MissionBubble::show() {
    constexpr float aboveTab = 160;
    if (bubble || rolesHasMission.empty() || !HomeController::Instance) return;
    if (Board().curGameIndex == HomePage::rooms || Game4Story::CurrentViewState()) return;
    bubble = badge.Make(HomeController::Instance->decorateBtn);
    bubble->SetAnchoredPosition({0, aboveTab});
    ShowFaces();
}

void MissionBubble::Hide() {
    if (bubble) bubble->Destroy();
}

void MissionBubble::ShowFaces() {
    constexpr float widths[] = {160, 194, 238}, height = 146, faceStep = 40;
    const int count = std::min(static_cast<int>(rolesHasMission.size()), RoleStore::walkingRoles);
    const Ref<Node> missionBG = bubble->Child(0), faces = missionBG->Find("Faces");
    // count must be at least 1 here; callers return early when the list is empty.
    missionBG->SetSize({widths[count - 1], height});
    for (int slot = 0; slot < faces->ChildCount(); slot++) {
        const Ref<Node> face = faces->Child(slot);
        face->SetActive(slot < count);
        if (slot >= count) continue;
        const int role = CFunc::ObjToInt32(rolesHasMission[static_cast<size_t>(slot)]);
        face->Get<Image>()->SetSprite(roleSprites.at(static_cast<size_t>(role - 1)));
        // Centres the row: three faces stand at -40, 0 and 40, two at -20 and 20.
        face->SetAnchoredPosition({faceStep * static_cast<float>(2 * slot - (count - 1)) / 2, 0});
    }
}
