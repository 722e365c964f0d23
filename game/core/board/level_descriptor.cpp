/*
 * Carries level descriptors between the lists in memory and JSON text in the preferences.
 * SaveHasUpdateList writes a list through ToText; SetGame1HaseUpdatListData parses that text and
 * merges it by name into `game1HasUpdateList`. ToText and ReadLevel must agree on every key, or a
 * field is lost on the way.
 */
#include "game/core/board/level_descriptor.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/saves/count_keys.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/json.h"

std::string JigSawItemData::Title() const {
    if (!LevelTitle.empty()) return LevelTitle;
    // Without a `titleKey` the key comes from the name: "g1-00-001" looks up "ID_title_g1-00-001".
    return GPLocalizeMgr::GetLocalizedValue(titleKey.empty() ? "ID_title_" + name : titleKey);
}

std::string JigSawDataSet::ToText() const {
    Json list = Json::array();
    for (const LevelPtr& level : levels)
        list.push_back({{"name", level->name},
                        {"isLocalTemp", level->isLocalTemp},
                        {"businessType", level->businessType},
                        {"sequence", level->sequence},
                        {"remote", level->remote},
                        {"LevelTitle", level->LevelTitle},
                        {"unlockType", level->unlockType},
                        {"gameType", level->gameType},
                        {"ideaTitle", level->ideaTitle},
                        {"canDrag", level->canDrag},
                        {"level", level->level},
                        {"collectionType", level->collectionType},
                        {"stage", level->stage},
                        {"version", level->version},
                        {"type", level->type},
                        {"titleKey", level->titleKey},
                        {"needScale", level->needScale}});
    return JsonText({{"name", name}, {"template", list}});
}

// Makes a new object for each entry, so a parsed level is never the same object as one already in
// a list.
static LevelPtr ReadLevel(const Json& from) {
    auto level = std::make_shared<JigSawItemData>();
    level->name = TextIn(from, "name");
    level->isLocalTemp = TextIn(from, "isLocalTemp");
    level->businessType = IntIn(from, "businessType");
    level->sequence = IntIn(from, "sequence");
    level->remote = IntIn(from, "remote");
    level->LevelTitle = TextIn(from, "LevelTitle");
    level->unlockType = IntIn(from, "unlockType");
    level->gameType = IntIn(from, "gameType");
    level->ideaTitle = TextIn(from, "ideaTitle");
    level->canDrag = FlagIn(from, "canDrag");
    level->level = IntIn(from, "level");
    level->collectionType = IntIn(from, "collectionType");
    level->stage = IntIn(from, "stage");
    level->version = IntIn(from, "version");
    level->type = IntIn(from, "type");
    level->titleKey = TextIn(from, "titleKey");
    level->needScale = FlagIn(from, "needScale");
    return level;
}

JigSawDataSet JigSawDataSet::Parse(std::string_view text) {
    JigSawDataSet set;
    const Json json = ParseJson(text);
    set.name = TextIn(json, "name");
    for (const Json& entry : ListIn(json, "template"))
        if (entry.is_object()) set.levels.push_back(ReadLevel(entry));
    return set;
}

// The table's title goes to `ideaTitle`, so Title() still looks its text up by name. As `id`
// becomes the 1-based `sequence`, finding the next level needs ids that follow the list's order.
LevelPtr LevelItemRule::JigSawItemDataConvert() const {
    auto level = std::make_shared<JigSawItemData>();
    level->name = levelName;
    level->ideaTitle = levelTitle;
    level->sequence = id;
    return level;
}

void LevelLists::SetGame1HaseUpdatListData() {
    const std::string text = Preferences::GetString(CountKey::handedOutLevels);
    Log::Write("*** 获取已解锁模板数据,json:" + text);
    // Names are compared because parsed levels are new objects. A level already present keeps its
    // object, which others may share. Each addition counts for the next check: with A in the list,
    // a stored A, B, B adds one B.
    for (const LevelPtr& level : JigSawDataSet::Parse(text).levels)
        if (std::ranges::none_of(game1HasUpdateList,
                                 [&](const auto& has) { return has->name == level->name; }))
            game1HasUpdateList.push_back(level);
}

void LevelLists::SaveHasUpdateList(const LevelList& hasUpdateList) {
    // Replaces the whole stored text, so a level absent from the given list is not restored by a
    // later load.
    Preferences::SetString(CountKey::handedOutLevels, JigSawDataSet{"", hasUpdateList}.ToText());
    Preferences::Save();
}
