#pragma once

// How a new player gets on: the first adverts, the first levels, the days on which they came back. Each mark
// is set once and kept.
namespace AdjustLog {

// ---- as this kind of phone keeps them
void AndroidRewardReport();
void AndroidInterstialReport();
void AndroidStoryReport();
void AndroidUserRemainReport();

// ---- what the game calls
inline void rewardReport() { AndroidRewardReport(); }          // a video was asked for
inline void InterstialReport() { AndroidInterstialReport(); }  // an advert between levels was
void LevelReport(int sequence);                                // a level of the list ended
inline void storyGameReport() { AndroidStoryReport(); }        // a story level did
inline void UserRemainReport() { AndroidUserRemainReport(); }  // the home screen opened

}  // namespace AdjustLog
