#pragma once

enum class Game5GameState { Load, Play, End };

// The endless shelves keep nothing but this.
namespace Game5DataManager {
inline Game5GameState currentGameState = Game5GameState::Load;  // Play from the first build on
}
