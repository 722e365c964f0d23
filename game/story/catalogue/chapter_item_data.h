#pragma once
#include <string>
#include <vector>

#include "engine/scene/fields.h"
#include "game/core/board/level_descriptor.h"
#include "game/core/tools/json.h"

// The kinds of chapters. The names are part of pictures' paths and of the colours file.
enum class contentType { story, character, travel, all, question, none };
template <>
inline constexpr std::string_view EnumNames<contentType>[] = {"story", "character", "travel",
                                                              "all",   "question",  "none"};
inline std::string_view NameOf(contentType kind) { return EnumNames<contentType>[static_cast<size_t>(kind)]; }

// A chapter with its levels, as the level table has it.
struct ChapterItemData {
    int sortStage = 0;                        // its place in its own list, from 1
    std::string name, stageDes, newStageDes;  // keys of texts
    int isFree = 0;                           // 1: its card wears the sign of a video
    LevelList jigSawItemData;

    ChapterItemData() = default;
    explicit ChapterItemData(const Json& chapter);

private:
    void InitChapter(const Json& itemData);
};

using Chapters = std::vector<ChapterItemData>;
