#include "game/modes/find_items/variants/dark_rules.h"

#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/game1_controller.h"

static constexpr float candleSeconds = 15;

void DarkRules::OnZoomedIn() {
    searchLight = darkness.Make(Level().pivot->node);
    searchLight->SetSize(Level().pivot->MapSize());
    searchLight->SetActive(!isLit);
}

// A second candle gets its full time.
void DarkRules::HideDark() {
    isLit = true;
    if (searchLight) searchLight->SetActive(false);
    CancelAfter("ShowDark");
    After(candleSeconds, [this] { ShowDark(); }, "ShowDark");
}

void DarkRules::ShowDark() {
    isLit = false;
    if (searchLight) searchLight->SetActive(true);
}
