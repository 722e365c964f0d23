#pragma once
#include <string>

enum class HomeUIState { None, OldUI, NewUIOldUser, NewUINewUser };

// An advert for the game, and the clue level that it shows.
struct CreativeLevelData {
    std::string ad_id, level_id;
};

// Which home screen a player gets, decided once for good, and the clue level that an advert promised.
namespace HomeUI {

HomeUIState GetUIState();
void SetUIState(HomeUIState uiState);
void SetDefaultGameIndex();  // the tab on which a run begins
bool IsNewIdeaGameUser();    // was new when this was first asked

std::string GetCreativeLevelName();  // the advert's level, or empty
bool IsGetCreativeLevel();           // ... and is it one of the clue levels?

}  // namespace HomeUI
