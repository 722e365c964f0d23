#pragma once
#include <string>

#include "game/core/board/level_descriptor.h"
#include "game/platform/adverts/reward_type.h"

// When an advert may come between two levels, and how many levels were played so far.
namespace InterstitialPacing {

void CountFinishedLevel();
void RefreshFinishedLevelCount();  // at every find: counts the level once

void ShowCommonInterstitial(const std::string& interPoint);          // on leaving: "continue" or "back_menu"
void FirstIntoLevelShowInsertScreen();                               // on entering, when the level is there
void ShowFirstIntoLevelInterstitial(const std::string& interPoint);  // ... unless it is too soon
void UpdateFirstIntoLevelInsertScreenState(const LevelPtr& cid);     // no advert on entering it any more
int currentIntoLevelNum(const std::string& templateName);            // which entry into the level this is
void UpdateIntoLevelNum(const LevelPtr& cid, int intoLevelFlag);     // one more; 10000: it came by "next"
void CommonTemplateInterstitialClosed(InterstitialType interType);

void ShowBannerAD(bool isTop);

}  // namespace InterstitialPacing
