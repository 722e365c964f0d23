#pragma once

// How a new player gets on: the first adverts, the first levels, the days on which they came back. Each mark
// is set once and kept.
namespace AdjustLog {

void rewardReport();             // a video was asked for
void InterstialReport();         // an advert between levels was
void LevelReport(int sequence);  // a level of the list ended
void storyGameReport();          // a story level did
void UserRemainReport();         // the home screen opened

}  // namespace AdjustLog
