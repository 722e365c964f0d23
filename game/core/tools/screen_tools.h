#pragma once
#include <functional>
#include <string>

#include "engine/core/geometry.h"
#include "engine/core/object.h"

class Graphic;
class Node;

// What many screens share: how pop-ups come and go, the screen's shape, panels by name, days and rewards.
namespace SAUtil {

using Done = std::function<void()>;

// ---- pop-ups. The offset is where it comes from, or minus where it goes to, above its place.
void WindowMove(Ref<Node> moveAbleDialogue, float startYOffset, float moveTime);
void HideWindowMove(Ref<Node> moveAbleDialogue, float startYOffset, float moveTime, Done moveComplete = {});
void WindowScaleShow(Ref<Node> moveAbleDialogue, float scaleTimer);
void HideWindowScale(Ref<Node> moveAbleDialogue, float scaleTimer, Done scaleComplete = {});
void ColorFill(Ref<Graphic> transSprite, float scalTimer, Colour color);

// ---- the screen
bool isWidthSreen();                           // a tablet's shape
float HeightScaleParam();                      // of 2560 pixels, at most 1
inline bool IsIphoneXAbove() { return true; }  // every screen is treated as if it had a notch

// ---- content
std::string GetFolderInPersist(const std::string& folderName);  // made when missing; empty when it can't be
std::string GetFolderInTemp(const std::string& folderName);
// The player's copy of a text, else the built-in one, else nothing.
std::string getJsonContent(const std::string& filePath, const std::string& localFilePath);
Ref<Node> LoadPrefabs(const std::string& name,
                      Ref<Node> parent = nullptr);  // none when there is no such panel

// ---- days between now and a date written as text
int DaysToTargetDate(const std::string& targetDate);  // past ones count up
float DaysToTargetDateWithFloat(const std::string& targetDate);
bool DaysToFirstLoginDate(const std::string& targetDate);  // did the player first come then, or later?
std::string AddDays(float days, const std::string& from);  // to now, when the text is empty
std::string FormatTime(float totalSeconds);                // "01:02:05"

int getRewardId(const std::string& name);  // of "coin", "potato", "north"; 0 for anything else

}  // namespace SAUtil
