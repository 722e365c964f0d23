#pragma once
#include <string>

#include "engine/core/geometry.h"
#include "game/core/progress/level_progress.h"

enum class Game2GameState { Load, Play, Win };

// The tints of cells and pieces, in the order of `textureUnitColorArray`.
enum class CellTint { Rest, Landing, Wrong, RightPlace };

// The jigsaw's measures, and what the device remembers of its levels. Best stars stand with those of the
// other modes, in level_progress.h.
namespace Game2DataManager {

inline constexpr int textureTotalRowNum = 9, textureTotalColumeNum = 9;
inline constexpr int cellCount = textureTotalRowNum * textureTotalColumeNum;
inline constexpr float maskTextureUnitSize = 120;  // side of a piece's cell in the tray
inline constexpr Colour textureUnitColorArray[] = {{1, 1, 1},
                                                   {220 / 255.f, 232 / 255.f, 252 / 255.f},
                                                   {253 / 255.f, 161 / 255.f, 219 / 255.f},
                                                   {184 / 255.f, 245 / 255.f, 237 / 255.f}};
inline Colour ColourOf(CellTint tint) { return textureUnitColorArray[static_cast<int>(tint)]; }

inline Game2GameState currentGameState = Game2GameState::Load;  // of the level that was loaded last
inline std::string currentTemplateName;

// ---- the tutorial, of which players get one of two kinds
inline bool tutorialEnableState = false;  // it runs in this level
inline int userTestType = -1;
void TutorialStateCheck();  // reads both; a player who has no kind yet draws one
bool IsUserTypeA();
bool IsUserTypeB();
void MarkTutorialAsDone();  // for later levels

// ---- a level's marks
bool GetTemplatePerfectCompletedState(const std::string& name);
void SetTemplatePerfectCompletedState(const std::string& name, bool state);
void SetNewTemplateState(const std::string& name, int state);

// ---- the current level's pieces
void SaveCorrectPlacedGridNum(int count);
std::string GetTextureGroupDataFilePath();  // empty for a name that can't be a file's
void ClearAllDataOfCurrentTemplate();       // best stars stay

}  // namespace Game2DataManager
