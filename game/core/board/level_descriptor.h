#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// One level as lists, level scenes and results know it, whatever its mode. The catalogue's lists, the board
// and the cells share the same objects: two descriptors are the same level when they are the same object.
struct JigSawItemData {
    std::string name;         // "g1-00-001": also the package's name and part of every key of this level
    std::string isLocalTemp;  // the template's kind, as analytics reports it
    int businessType = 0;     // 1: never an advert on entering
    int sequence = 0;         // 1-based place in its list: the next level is the list's entry [sequence]
    int remote = 0;
    std::string LevelTitle;
    int unlockType = 0;  // 1: a story level opened by a video
    int gameType = 0;    // of a story level: 5 jigsaw, 4 spot the difference, else an interactive scene
    std::string ideaTitle;
    bool canDrag = false;
    int level = 0;           // number within its stage
    int collectionType = 0;  // of find-items levels; 0 belongs to every collection
    int stage = 0;           // story chapter, 1-based
    int version = 0;         // lowest content version that may play it
    int type = 0;            // 1 question level, 2 and 3 find-one levels of a festival
    std::string titleKey;
    bool needScale = false;  // just opened: its cell pops up once

    std::string Title() const;  // what the player calls it; empty when it has only its number
};

using LevelPtr = std::shared_ptr<JigSawItemData>;
using LevelList = std::vector<LevelPtr>;

// A list of levels as it is stored and as tables hold it.
struct JigSawDataSet {
    std::string name;
    LevelList levels;  // "template" in the text

    std::string ToText() const;
    // Unreadable text gives an empty set; entries that are no objects are left out.
    static JigSawDataSet Parse(std::string_view text);
};

// An entry of the clue levels' table.
struct LevelItemRule {
    int id = 0;
    std::string levelName;
    std::string levelTitle;
    int markers = 0;

    LevelPtr JigSawItemDataConvert() const;
};

// The catalogue's lists, filled at home start; empty until then.
struct LevelLists {
    static inline LevelList game1FreeList;           // find-items levels in order
    static inline LevelList game1CurrentRewardList;  // find-items levels opened by a video
    static inline LevelList game1HasUpdateList;      // levels handed out, or opened by a video
    static inline LevelList game2FreeList;           // jigsaw
    static inline LevelList game3FreeList;           // spot the difference
    static inline LevelList game4FreeList;           // the story's chapters in order
    static inline LevelList game9List;               // clue levels

    // Adds the stored levels that game1HasUpdateList doesn't hold yet; stores such a list.
    static void SetGame1HaseUpdatListData();
    static void SaveHasUpdateList(const LevelList& hasUpdateList);
};
