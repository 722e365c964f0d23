/*
 * Keeps the chapters of the story tab and answers which levels are open, finished or new.
 * LoadGame4SourceData fills the lists from the table, and LoadGame4FreeList then hands the story
 * levels to the catalogue, which GetItemUnlockState reads. Most questions go through GetTagerList,
 * which turns a kind and a chapter from 1 into levels. The other way round, PlaceOf finds a
 * level's chapter, and the functions for the next level build on it. Stars come from the saved
 * progress, favour and travel passes from the two functions set from above.
 */
#include "game/story/catalogue/game4_story.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/debug/debug_color.h"
#include "game/core/progress/level_progress.h"
#include "game/core/tools/global_data.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/catalogue/level_table.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/startup/config/main_url.h"

namespace Game4Story {

using enum contentType;

// The kinds whose levels count as played, in the order in which PlaceOf searches them. Chapters
// with questions are not among them.
static constexpr contentType playedKinds[] = {story, character, travel};
// Holds the story levels between LoadGame4SourceData and LoadGame4FreeList.
static LevelList tempGame4FreeList;

static int StarsOf(const JigSawItemData& level) {
    return Game4DataManager::GetTemplateMaxStarNum(level.name);
}
static int CountOf(contentType kind) { return static_cast<int>(ChaptersOf(kind).size()); }

// ---- loading

static void ReadJson(const Json& content, Chapters& chapterList) {
    for (const Json& chapter : content)
        if (chapter.is_object()) chapterList.emplace_back(chapter);
}

// This copies pointers, not levels: the chapters and the joined lists share the same level
// objects, and PlaceOf depends on that.
static void AddLevels(const Chapters& chapters, LevelList& levels) {
    for (const ChapterItemData& chapter : chapters)
        levels.insert(levels.end(), chapter.jigSawItemData.begin(), chapter.jigSawItemData.end());
}

void LoadJson() { LoadGame4SourceData(GlobalData::GetDictValue(MainURL().TEMPLATE_URL)); }

void LoadGame4SourceData(const std::string& dataContent) {
    // The lists are emptied first, because reading appends; a second load would otherwise double
    // every chapter.
    Forget();
    const Json table = ParseJson(dataContent);
    const Json& local = ValueIn(ValueIn(table, "G4_newUI2"), "Local");
    ReadJson(ListIn(local, "story"), game4StoryList);
    ReadJson(ListIn(local, "character"), game4CharacterList);
    ReadJson(ListIn(local, "travel"), game4TravelList);
    ReadJson(ListIn(local, "special"), game1SpecialList);
    AddLevels(game4StoryList, tempGame4FreeList);
    for (const contentType kind : playedKinds) AddLevels(ChaptersOf(kind), Game4DataManager::chapterLevels);
    dataLoadState = true;
}

// The kind is told by the address of the list. GetListByItem only gives lists of the played kinds,
// so what is neither story nor character must be travel.
static LevelNavigation::StoryLists::Kind KindOf(const LevelPtr& level) {
    using Kind = LevelNavigation::StoryLists::Kind;
    const Chapters* list = GetListByItem(level);
    if (!list) return Kind::None;
    return list == &game4StoryList       ? Kind::Story
           : list == &game4CharacterList ? Kind::Character
                                         : Kind::Travel;
}

// Of elements that are as at the start. Older editions kept thousands, and each save wrote them anew.
static void DropEmptyRecords() {
    // Only a key with an empty text is deleted. The fallback is not empty on purpose, so a record
    // for which GetString has to fall back on it stays.
    for (const std::string& key : Preferences::KeysBeginningWith("g4-"))
        if (Preferences::GetString(key, "a number").empty()) Preferences::Delete(key);
}

// This needs LoadGame4SourceData to have run; before that, an empty list is handed over.
void LoadGame4FreeList() {
    LevelLists::game4FreeList = tempGame4FreeList;
    MyDataSourceMgr::loadGame4FreeList();
    LevelNavigation::storyLists = {KindOf, GetNextItemData};
    DropEmptyRecords();
}

// References and pointers to chapters or their lists, as GetTagerList and GetItemDataById give
// them, don't survive this. The catalogue's game4FreeList is not cleared here and holds on to its
// levels until it is set again.
void Forget() {
    for (Chapters* list : {&game4StoryList, &game4CharacterList, &game4TravelList, &game1SpecialList})
        list->clear();
    tempGame4FreeList.clear();
    Game4DataManager::chapterLevels.clear();
    dataLoadState = false;
}

// ---- one chapter

const Chapters& ChaptersOf(contentType kind) {
    // An empty list that lives on, so that a reference can be returned for kinds without chapters.
    static const Chapters noChapters;
    switch (kind) {
        case story:
            return game4StoryList;
        case character:
            return game4CharacterList;
        case travel:
            return game4TravelList;
        case question:
            return game1SpecialList;
        default:
            return noChapters;
    }
}

// The index counts from 0 here, while the functions that take a stageIndex count from 1. Outside
// the list the answer is null.
const ChapterItemData* GetItemDataById(const Chapters& chapterList, int index) {
    if (index >= 0 && index < std::ssize(chapterList)) return &chapterList[static_cast<size_t>(index)];
    DebugColor::LogYellow(Format("index 数值不正确 ==> {}", index));
    return nullptr;
}

const LevelList& GetTagerList(contentType kind, int stageIndex) {
    static const LevelList noLevels;
    const Chapters& chapters = ChaptersOf(kind == character || kind == travel ? kind : story);
    // Chapter 1 is entry 0. Zero, negative numbers and numbers past the end give the empty list,
    // so callers need no check of their own.
    if (stageIndex < 1 || stageIndex > std::ssize(chapters)) return noLevels;
    return chapters[static_cast<size_t>(stageIndex - 1)].jigSawItemData;
}

int GetAllLevel(contentType kind, int stageIndex) {
    return static_cast<int>(GetTagerList(kind, stageIndex).size());
}

// A level has up to three stars, so a chapter of 12 levels totals 36.
int GetChapterTotalStarCount(contentType kind, int stageIndex) { return 3 * GetAllLevel(kind, stageIndex); }

int GetChapterStarCount(contentType kind, int stageIndex) {
    int stars = 0;
    for (const LevelPtr& level : GetTagerList(kind, stageIndex)) stars += StarsOf(*level);
    return stars;
}

// The list is taken by value, so the erasing works on a copy and the chapter keeps all its levels.
static LevelList FinishedOf(LevelList levels) {
    std::erase_if(levels, [](const LevelPtr& level) { return StarsOf(*level) <= 0; });
    return levels;
}

LevelList GetFinishedLevelItemList(contentType kind, int stageIndex) {
    return FinishedOf(GetTagerList(kind, stageIndex));
}

int GetFinishedLevel(contentType kind, int stageIndex) {
    return static_cast<int>(GetFinishedLevelItemList(kind, stageIndex).size());
}

LevelList GetUsedLevelItemList(contentType kind, int stageIndex) {
    LevelList levels = GetTagerList(kind, stageIndex);
    std::erase_if(levels, [&](const LevelPtr& level) { return !IsOpen(kind, stageIndex, *level); });
    return levels;
}

// ---- all chapters

LevelList GetTagetModelFinishList(contentType type) {
    if (type == all) return FinishedOf(Game4DataManager::chapterLevels);
    Log::Write("暂不处理");
    return {};
}

int GetChapterListStarsCount() {
    int stars = 0;
    for (const contentType kind : {character, travel})
        for (int stage = 1; stage <= CountOf(kind); stage++) stars += GetChapterStarCount(kind, stage);
    return stars;
}

std::string GetFirstChapteName() {
    const LevelPtr first = LevelTable::At(GetTagerList(character, 1), 0);
    return first ? first->name : "";
}

int GetListIndexByItem() { return std::max(Board().curClickListIndex, 0); }

// ---- what is open

bool GetItemUnlockState(const JigSawItemData& itemData) {
    // The first level of a chapter is open without any condition.
    if (itemData.level <= 1) return true;
    const auto& stages = MyDataSourceMgr::StageTitleIndex;
    if (itemData.stage < 1 || itemData.stage > std::ssize(stages)) return false;
    const int first = stages[static_cast<size_t>(itemData.stage - 1)];
    // If a chapter's levels begin at index 20 of the catalogue's list, level 3 sits at 22 and the
    // one before it at 21. That one needs at least one star; if there is none at that index, the
    // level stays closed.
    const LevelPtr before = LevelTable::At(LevelLists::game4FreeList, first + itemData.level - 2);
    return before && StarsOf(*before) > 0;
}

// Friends' and travel levels open by number: a value of 3 opens levels 1 to 3. Story levels depend
// on the level before, and other kinds are closed.
bool IsOpen(contentType kind, int stageIndex, const JigSawItemData& level) {
    if (kind == character) return GetCharacterLevel(stageIndex) >= level.level;
    if (kind == travel) return travelPassesOf(stageIndex) >= level.level;
    return kind == story && GetItemUnlockState(level);
}

// A negative chapter gives -1 without asking favourLevelOf, which is below any level number from 0
// up.
int GetCharacterLevel(int stageIndex) { return stageIndex < 0 ? -1 : favourLevelOf(stageIndex); }

bool GetItemListState(int stage) {
    return Board().isFullUnlock || (stage >= 1 && stage <= CountOf(travel) && travelPassesOf(stage) > 0);
}

bool GetTrvaelState() {
    for (int stage = 1; stage <= CountOf(travel); stage++)
        if (GetItemListState(stage)) return true;
    // The loop doesn't run when there are no travel chapters, so the full unlock has to be asked
    // for once more.
    return Board().isFullUnlock;
}

// A level is new while it is open, has no stars and has no saved progress. One that was begun but
// not finished no longer counts.
static bool HoldsNewLevel(contentType kind, int stage) {
    return std::ranges::any_of(GetTagerList(kind, stage), [&](const LevelPtr& level) {
        return StarsOf(*level) == 0 && (Board().isFullUnlock || IsOpen(kind, stage, *level)) &&
               Game4DataManager::GetGame4Progress(level->name).empty();
    });
}

bool GetCurListNewState(contentType kind, int stage) {
    // GetTagerList would treat other kinds as the story, so they are turned away here.
    if (std::ranges::count(playedKinds, kind) == 0) return false;
    if (stage != anyChapter) return HoldsNewLevel(kind, stage);
    for (int chapter = 1; chapter <= CountOf(kind); chapter++)
        if (HoldsNewLevel(kind, chapter)) return true;
    return false;
}

bool HasAnyNewLevel() {
    return std::ranges::any_of(playedKinds,
                               [](contentType kind) { return GetCurListNewState(kind, anyChapter); });
}

// ---- from a level

namespace {

struct Place {
    contentType kind = none;
    int chapter = 0;  // from 1
    int index = 0;    // from 0
};

// Levels are compared by pointer, so an equal level from another load isn't found. A level that is
// nowhere gives the default place, with kind none and chapter 0.
Place PlaceOf(const LevelPtr& item) {
    for (const contentType kind : playedKinds)
        for (int chapter = 1; chapter <= CountOf(kind); chapter++) {
            const LevelList& levels = GetTagerList(kind, chapter);
            const auto found = std::ranges::find(levels, item);
            if (found == levels.end()) continue;
            if (kind == story) Log::Write("return game4 story  ~~  ");
            return {kind, chapter, static_cast<int>(found - levels.begin())};
        }
    return {};
}

Place ExpectedPlaceOf(const LevelPtr& item) {
    const Place place = PlaceOf(item);
    if (place.kind == none) DebugColor::LogGreen("获取所在list失败～");
    return place;
}

}  // namespace

const Chapters* GetListByItem(const LevelPtr& item) {
    const contentType kind = PlaceOf(item).kind;
    return kind == none ? nullptr : &ChaptersOf(kind);
}

LevelPtr GetNextItemData(const LevelPtr& item) {
    const auto [kind, chapter, index] = ExpectedPlaceOf(item);
    const int open = kind == travel      ? travelPassesOf(chapter)
                     : kind == character ? GetCharacterLevel(chapter)
                                         : 0;
    // The index counts from 0 and open levels from 1: after index 2 the next level is number 4, so
    // at least 4 must be open. A story level or one without a place has 0 open and gets null.
    return open > index + 1 ? LevelTable::At(GetTagerList(kind, chapter), index + 1) : nullptr;
}

bool GetNextItemDataState(const LevelPtr& item) {
    const auto [kind, chapter, index] = ExpectedPlaceOf(item);
    if (kind == none) return false;
    // The place was found, so the chapter exists and the pointer can't be null. The favour is
    // asked for by the chapter's sortStage, not by its position in the list.
    const int favour = GetCharacterLevel(GetItemDataById(ChaptersOf(kind), chapter - 1)->sortStage);
    // At index 2 a favour of 4 gives true, as 3 < 4, and a favour of 3 gives false.
    if (favour >= 0) return index + 1 < favour;
    DebugColor::LogBlue(Format("next item Index===>{}", index + 1));
    DebugColor::LogBlue(Format("next item OfLevel===>{}", favour));
    return false;
}

int GetItemOfRoleIndex(const LevelPtr& item) {
    const Place place = ExpectedPlaceOf(item);
    // Roles count from 0 and chapters from 1, so the third chapter is role 2.
    if (place.kind == character) return place.chapter - 1;
    if (place.kind != none) DebugColor::LogGreen("item所在list不是角色列表！");
    return -1;
}

}  // namespace Game4Story
