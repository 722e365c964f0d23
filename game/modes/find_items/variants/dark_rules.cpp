#include "game/modes/find_items/variants/dark_rules.h"

#include <utility>

#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/game1_controller.h"

static constexpr float candleSeconds = 15;

void DarkRules::OnZoomedIn() {
    searchLight = darkness.Make(Level().pivot->node);
    searchLight->SetSize(Level().pivot->MapSize());
    searchLight->SetActive(!isLit);
}

bool DarkRules::HideDark() {
    if (std::exchange(isLit, true)) return false;
    if (searchLight) searchLight->SetActive(false);
    After(candleSeconds, [this] { ShowDark(); });
    return true;
}

void DarkRules::ShowDark() {
    isLit = false;
    if (searchLight) searchLight->SetActive(true);
}
