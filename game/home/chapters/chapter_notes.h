#pragma once
#include <string>

// What the chapter pages tell the log, the player and the friends.
namespace ChapterNotes {

void Log(const char* words);                       // in green
void Refuse(const char* why, const char* tipKey);  // a tap on something locked
void ShowMissionBubble(bool show);                 // it would lie over a chapter's levels

}  // namespace ChapterNotes
