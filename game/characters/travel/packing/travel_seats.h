#pragma once
#include <string>
#include <vector>

#include "engine/scene/scenes.h"

// The friends who are about to leave, standing by the road in what they wear at home.
class TravelSeats : public Component {
public:
    void Show(const std::vector<int>& roles);  // the one who made the offer first

private:
    void Seat(const Ref<Node>& seat, int role);

    std::vector<Ref<Node>> missionRole;
    std::vector<std::string> allRoleAnim;  // the friends' figures, by role
    Template traveller;
    FIELDS(missionRole, allRoleAnim, traveller)

    std::vector<int> seated;  // 0: nobody
};
