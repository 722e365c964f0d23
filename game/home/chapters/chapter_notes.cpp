/*
 * Gathers small calls the chapter pages share; Refuse both logs its reason and asks
 * HomeController::Instance, which must exist by then, to show the tip.
 */
#include "game/home/chapters/chapter_notes.h"

#include "game/characters/missions/mission_bubble.h"
#include "game/core/debug/debug_color.h"
#include "game/core/seams/home_controller.h"

namespace ChapterNotes {

void Log(const char* words) { DebugColor::LogGreen(words); }

void Refuse(const char* why, const char* tipKey) {
    Log(why);
    HomeController::Instance->ShowUnlockTipPopUp(tipKey);
}

void ShowMissionBubble(bool show) { show ? MissionBubble::Get().show() : MissionBubble::Get().Hide(); }

}  // namespace ChapterNotes
