#pragma once
#include <functional>
#include <string>

#include "game/story/catalogue/chapter_item_data.h"

// The chapters of the story tab: which there are, which of their levels are open, and which the player has
// yet to see. Chapters count from 1; one that isn't there has no levels.
namespace Game4Story {

inline Chapters game4StoryList;
inline Chapters game4CharacterList;  // one for each friend
inline Chapters game4TravelList;     // one for each destination
inline Chapters game1SpecialList;    // of the levels with questions
inline bool dataLoadState = false;   // the lists are filled

// ---- told from above
inline std::function<int(int role)> favourLevelOf = [](int) { return 0; };
inline std::function<int(int destination)> travelPassesOf = [](int) { return 0; };  // levels opened there
inline std::function<bool()> CurrentViewState = [] { return false; };  // a chapter's levels are on screen

// ---- loading
void LoadJson();  // from the level table, once it has arrived
void LoadGame4SourceData(const std::string& dataContent);
void LoadGame4FreeList();  // hands the story's levels to the level catalogue
void Forget();

// ---- one chapter
const Chapters& ChaptersOf(contentType kind);  // none for "all" and "none"
const ChapterItemData* GetItemDataById(const Chapters& chapterList, int index);
const LevelList& GetTagerList(contentType kind, int stageIndex);  // other kinds count as the story
int GetAllLevel(contentType kind, int stageIndex);
int GetChapterTotalStarCount(contentType kind, int stageIndex);
int GetChapterStarCount(contentType kind, int stageIndex);
int GetFinishedLevel(contentType kind, int stageIndex);
LevelList GetFinishedLevelItemList(contentType kind, int stageIndex);
LevelList GetUsedLevelItemList(contentType kind, int stageIndex);  // the open ones

// ---- all chapters
LevelList GetTagetModelFinishList(contentType type);
int GetChapterListStarsCount();    // of friends' and travel chapters
std::string GetFirstChapteName();  // the first friend's first level
int GetListIndexByItem();          // the tab that the player had open

// ---- what is open
bool GetItemUnlockState(const JigSawItemData& itemData);  // of a story level
bool IsOpen(contentType kind, int stageIndex, const JigSawItemData& level);
int GetCharacterLevel(int stageIndex);
bool GetItemListState(int stage);  // of a travel chapter
bool GetTrvaelState();             // of any
inline constexpr int anyChapter = 999;
bool GetCurListNewState(contentType kind, int stage);  // holds an open level that was never entered
bool HasAnyNewLevel();

// ---- from a level
const Chapters* GetListByItem(const LevelPtr& item);
LevelPtr GetNextItemData(const LevelPtr& item);  // of a friend's or a travel chapter, if it is open
bool GetNextItemDataState(const LevelPtr& item);
int GetItemOfRoleIndex(const LevelPtr& item);  // -1 unless it is a friend's

}  // namespace Game4Story
