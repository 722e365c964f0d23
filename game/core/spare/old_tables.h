/*
 * Plain records, each followed by a generated JsonTo that fills it from a Json object. The reader
 * takes a record by value, overwrites the listed members one after the other and returns it, so
 * the caller's own copy stays as it was. Records nest: reading a Discovery reads its Mains, and
 * those read their items. The order in the file matters, because a reader must be declared before
 * another one calls it for a direct member.
 */
#pragma once
#include <string>
#include <vector>

#include "engine/scene/fields.h"
#include "game/core/tools/json.h"

// The picture catalogues of an earlier stage of the game; nothing reads them today. `JsonTo(json, Mains{})`
// fills one by its members' names.
namespace OldTables {

// The member's name serves as the key in the Json, so correcting a spelling here would make the
// reader look for another key. The present value goes along as second argument, and its type picks
// the JsonTo overload.
#define READ_MEMBER(member) record.member = JsonTo(ValueIn(json, #member), record.member);
// Inside this namespace the readers defined here would hide the global JsonTo for ints, texts and
// lists; the using line brings those back. Readers of nested records are still found, through the
// namespace of their argument. A member missing from the list compiles, but keeps the value it
// came with.
#define READ_BY_NAME(Record, ...)                           \
    inline Record JsonTo(const Json& json, Record record) { \
        using ::JsonTo;                                     \
        FIELDS_EACH(READ_MEMBER, __VA_ARGS__)               \
        return record;                                      \
    }

struct MainItem {
    int cid = 0;
    std::string TopicName, TopicDetail, TopicShow, TopicSellAllShow, TopicBanner;
    int Size = 0;
    std::vector<int> PicList;
    int listIndex = 0;

    // A full copy, texts and PicList included; changes to it don't reach the original.
    MainItem Clone() const { return *this; }
};
READ_BY_NAME(MainItem, cid, TopicName, TopicDetail, TopicShow, TopicSellAllShow, TopicBanner, Size, PicList,
             listIndex)

struct Mains {
    std::string MainName;
    int MainType = 0;
    // The type needs its namespace in front, because the member has the same name and the bare
    // word would change its meaning within the struct.
    std::vector<OldTables::MainItem> MainItem;
};
READ_BY_NAME(Mains, MainName, MainType, MainItem)

struct Discovery {
    std::vector<Mains> Main;
    Mains DailyUpdate;
};
// DailyUpdate is a Mains by itself, so the reader for Mains has to stand above this line.
READ_BY_NAME(Discovery, Main, DailyUpdate)

struct Report {
    std::vector<int> completeTemplates, processingTemplates, likeTemplates, themeTemplates;
    float times = 0;
    std::string month, year, title;
};
READ_BY_NAME(Report, completeTemplates, processingTemplates, likeTemplates, themeTemplates, times, month,
             year, title)

struct Name {
    std::string zh, en;
};
READ_BY_NAME(Name, zh, en)

struct PT {
    int cid = 0;
    Name name;
    std::vector<int> list;
    int type = 0;
};
READ_BY_NAME(PT, cid, name, list, type)

struct JsonConfigOne {
    int st = 0;
    std::string id;
    int cid = 0;
    std::vector<int> tags;
    std::string showtime;
    int sz = 0, type = 0;
};
READ_BY_NAME(JsonConfigOne, st, id, cid, tags, showtime, sz, type)

struct JsonConfig {
    std::string state;
    // Kept as raw Json, without a record of its own, so whoever uses it must look into its shape.
    Json banner;
    std::vector<JsonConfigOne> data;
    std::vector<PT> pt;
};
READ_BY_NAME(JsonConfig, state, banner, data, pt)

struct Datas {
    std::vector<JsonConfigOne> data;
};
READ_BY_NAME(Datas, data)

struct ListJsonConfig {
    int defaultTable = 0;
    std::vector<PT> pt;
};
READ_BY_NAME(ListJsonConfig, defaultTable, pt)

struct JsonConfigJXOne {
    int st = 0;
    std::string id;
    int cid = 0, value = 0;
    std::string sharedetail, title;
    int sz = 0;
};
READ_BY_NAME(JsonConfigJXOne, st, id, cid, value, sharedetail, title, sz)

struct JsonConfigJX {
    std::string id;
    bool ieNew = false, isSpecial = false;
    std::string thumbnail, cover, cover_pad, title, author, detail, label;
    bool isEnd = false;
    std::string info, contentColor, introduceBg_color, pheader;
    std::vector<int> cid;
};
READ_BY_NAME(JsonConfigJX, id, ieNew, isSpecial, thumbnail, cover, cover_pad, title, author, detail, label,
             isEnd, info, contentColor, introduceBg_color, pheader, cid)

struct JsonJXConfig {
    std::vector<JsonConfigJXOne> data;
    std::vector<JsonConfigJX> jx;
};
READ_BY_NAME(JsonJXConfig, data, jx)

struct JsonConfigJXList {
    Json header;
    std::vector<JsonConfigJXOne> pic;
};
READ_BY_NAME(JsonConfigJXList, header, pic)

#undef READ_BY_NAME
#undef READ_MEMBER

}  // namespace OldTables
