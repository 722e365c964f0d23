#pragma once
#include <string>

#include "game/core/progress/level_progress.h"

enum class Game3GameState { Load, Play, Win };

// What the device remembers of the levels with two pictures. Best stars and what was found stand with those
// of the other modes, in level_progress.h.
namespace Game3DataManager {

inline Game3GameState currentGameState = Game3GameState::Load;  // of the level that was shown last
inline std::string currentTemplateName = "t000000";

bool GetTutorialEnableState();  // it is still to be shown
void SetTutorialEnableState(bool state);

bool GetTemplatePerfectCompletedState(const std::string& name);
void SetTemplatePerfectCompletedState(const std::string& name, bool state);

void DeleteAllGame3Data();  // the device's notes of all unfinished levels

}  // namespace Game3DataManager
