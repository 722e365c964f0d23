/*
 * Sets up the area round the chips for the game mode and passes a used Seek prop on to the level
 * in play. BottomAreaInit decides on the mode once and subscribes to prop use only in CountDown.
 */
#include "game/modes/find_items/prop_area.h"

#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/core/board/scene_path.h"
#include "game/core/seams/level_in_play.h"

void PropArea::BottomAreaInit() {
    const bool isTimed = GameDataManager::currentGameMode == GameDataManager::GameMode::CountDown;
    bottomAreaBgImage->SetActive(isTimed);
    propAreaRT->SetActive(isTimed && ScenePath::Instance->allAdsEnableState);
    // The chips move down by 50 in a timed level and go back to 0 in others.
    scrollContent->SetAnchoredPosition({0, isTimed ? -50.f : 0});
    if (isTimed) GameDataManager::UsePropSuccessEvent.Add(this, &PropArea::OnUsePropSuccess);
}

void PropArea::OnUsePropSuccess(GameDataManager::PropType propType) {
    if (propType == GameDataManager::PropType::Seek) LevelInPlay::Instance->OnClickFindTool();
}

void PropArea::SetPopAreaInteractableState(bool state) {
    seekPropButton->SetInteractable(state);
    timerPropButton->SetInteractable(state);
}
