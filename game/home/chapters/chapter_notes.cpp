#include "game/home/chapters/chapter_notes.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/characters/missions/mission_bubble.h"
#include "game/core/seams/home_controller.h"

namespace ChapterNotes {

void Log(const char* words) { Log::Write(Format("<color=#008000>{0}</color>", words)); }

void Refuse(const char* why, const char* tipKey) {
    Log(why);
    HomeController::Instance->ShowUnlockTipPopUp(tipKey);
}

void ShowMissionBubble(bool show) { show ? MissionBubble::Get().show() : MissionBubble::Get().Hide(); }

}  // namespace ChapterNotes
