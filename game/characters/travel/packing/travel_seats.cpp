/*
 * Keeps a figure on each seat in step with a list of roles. Only seats whose role has changed are
 * rebuilt, so it can be called every frame.
 */
#include "game/characters/travel/packing/travel_seats.h"

#include <utility>

#include "engine/motion/tween.h"
#include "game/characters/figures/character_anim_controller.h"

void TravelSeats::Show(const std::vector<int>& roles) {
    seated.resize(missionRole.size());
    for (size_t i = 0; i < seated.size(); i++) {
        // Seats beyond the list get 0: {2} after {2, 3} keeps the first figure and removes the
        // second.
        const int role = i < roles.size() ? roles[i] : 0;
        if (std::exchange(seated[i], role) != role) Seat(missionRole[i], role);
    }
}

// A new figure each time: pieces of the last one's outfit may still be on their way.
void TravelSeats::Seat(const Ref<Node>& seat, int role) {
    if (const Ref<Node> former = seat->Child(0)) former->Destroy();
    // Checked after the former figure has gone, so 0 just leaves the seat empty.
    if (role < 1 || role > std::ssize(allRoleAnim)) return;
    const Ref<Node> figure = traveller.Make(seat);
    const auto acting = figure->GetInChildren<CharacterAnimController>();
    acting->InitAnim(allRoleAnim[static_cast<size_t>(role - 1)]);
    acting->WearOutfits(role);
    acting->DoDaZhaoHu();
    figure->SetScale(0);
    ScaleTo(figure, 1, 0.32f).SetEase(Ease::OutBack);
}
