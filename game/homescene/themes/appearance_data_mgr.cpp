/*
 * Turns two JSON tables into the themes that the panel and the map use. The parts are kept by ID,
 * and a theme copies the parts it names while it is being read, so a part that comes in later
 * would not reach it. A theme goes into a dictionary for lookups by name and, wrapped in a cell,
 * into a list for the panel. Picture names are queued for download along the way.
 */
#include "game/homescene/themes/appearance_data_mgr.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/joined.h"
#include "game/startup/pictures/image_update_mgr.h"

static AppearanceDataMgr allThemes;
AppearanceDataMgr* const AppearanceDataMgr::Instance = &allThemes;

// These names end up in paths.
static std::string FileNameIn(const Json& record, const char* key) {
    // A name that isn't plain turns into an empty one. ThemeScenery takes a part without imageName
    // for a moving figure, and skips it when assetName is empty too.
    const std::string name = TextIn(record, key);
    return Files::IsPlainName(name) ? name : "";
}

static void QueueForDownload(const std::string& imageName) {
    const Ref<ImageUpdateMgr> updates = ImageUpdateMgr::Instance;
    // Without an update manager, or when it doesn't ask for these pictures, nothing is queued.
    if (updates && updates->isNeedDownloadAppearanceAll)
        ImageUpdateMgr::AddImageNameToQueue(imageName, updates->imageAppearanceList);
}

void AppearanceDataMgr::LoadAppearanceDataJson(const std::string& text) {
    const Json table = ParseJson(text);
    if (!table.is_object()) return;
    for (const auto& group : table.items())
        for (const Json& record : ListIn(table, group.key())) {
            const AppearanceDataInfo part{IntIn(record, "ID"), FileNameIn(record, "imageName"),
                                          FileNameIn(record, "assetName"),
                                          static_cast<AppearanceType>(IntIn(record, "type"))};
            // A repeated ID ends its own group only: with 1, 2, 2, 3 the first two are kept and 3
            // isn't read, then the next group goes on.
            if (!appearanceDataDic.emplace(part.ID, part).second) break;
            QueueForDownload(part.imageName);
        }
}

ThemePtr AppearanceDataMgr::ReadTheme(const Json& record) const {
    // Holds a trial's length within bounds: 5000 becomes 3650 and -3 becomes 0, for which the
    // unlock tip hides its video button.
    constexpr double longestTrial = 3650;  // days
    AppearanceInfo theme{.ID = IntIn(record, "ID"),
                         .name = TextIn(record, "name"),
                         .type = IntIn(record, "type"),
                         .miniImage = FileNameIn(record, "miniImage"),
                         .unlockType = IntIn(record, "unlockType"),
                         .needCoin = IntIn(record, "needCoin"),
                         .needCoupon = IntIn(record, "needCoupon"),
                         .tempporaryTime = static_cast<float>(
                             std::clamp(NumberIn(record, "temporaryTime"), 0.0, longestTrial)),
                         .useDistantView = IntIn(record, "useDistantView"),
                         .useCloud = IntIn(record, "useCloud"),
                         .userResourceID = TextIn(record, "useResourceID")};
    // The parts keep the order of the IDs, and an ID that isn't in the table is passed over
    // silently.
    for (const std::string& id : Joined::Entries(theme.userResourceID, '|'))
        if (const auto part = appearanceDataDic.find(CFunc::ObjToInt32(id)); part != appearanceDataDic.end())
            theme.useList.push_back(part->second);
    return std::make_shared<const AppearanceInfo>(std::move(theme));
}

// False when a name comes twice: nothing after it is read.
bool AppearanceDataMgr::ReadThemes(const Json& records, ByName& dic, std::vector<ItemPtr>& list) {
    for (const Json& record : records) {
        const ThemePtr theme = ReadTheme(record);
        QueueForDownload(theme->miniImage);
        // The first theme of a name stays. The second has had its picture queued by now, but gets
        // into no list.
        if (!dic.emplace(theme->name, theme).second) {
            Log::Error("the table of themes has this one twice: " + theme->name);
            return false;
        }
        if (theme->unlockType == AppearanceInfo::free) defaultList.push_back(theme);
        const auto cell = std::make_shared<AppearanceCellData>();
        cell->itemInfo = theme;
        // UIListViews::InitData overwrites this index, but in its own copy of the cell.
        cell->dataGroupIndex = theme->type;
        list.push_back(cell);
    }
    return true;
}

void AppearanceDataMgr::LoadAppearanceJson(const std::string& text) {
    const Json table = ParseJson(text);
    // A name that comes twice among the weathers also keeps the styles from being read.
    if (ReadThemes(ListIn(table, "weather"), weatherDic, weatherDataList))
        ReadThemes(ListIn(table, "appearance"), appearanceDic, appearanceDataList);
}

ThemePtr AppearanceDataMgr::GetAppearanceInfoByName(const std::string& name) const {
    // The two tables may share a name, as each is checked by itself; the weather is then the one
    // found.
    for (const ByName* dic : {&weatherDic, &appearanceDic})
        if (const auto found = dic->find(name); found != dic->end()) return found->second;
    return nullptr;
}

void MyDataSourceMgr::LoadAppearanceDataJson(const std::string& text) {
    allThemes.LoadAppearanceDataJson(text);
}
void MyDataSourceMgr::LoadAppearanceJson(const std::string& text) { allThemes.LoadAppearanceJson(text); }
