#pragma once
#include <map>

#include "game/core/tools/json.h"
#include "game/core/widgets/my_scroll_view.h"
#include "game/homescene/themes/appearance_info.h"

struct AppearanceCellData : ItemData {
    ThemePtr itemInfo;
};

// All themes there are, and the parts they are made of. Read once a run, the parts first.
class AppearanceDataMgr {
public:
    static AppearanceDataMgr* const Instance;  // never none

    std::vector<ItemPtr> weatherDataList, appearanceDataList;  // of AppearanceCellData, for the panel's lists

    void LoadAppearanceDataJson(const std::string& text);
    void LoadAppearanceJson(const std::string& text);

    ThemePtr GetAppearanceInfoByName(const std::string& name) const;          // none for an unknown one
    const std::vector<ThemePtr>& DefaultList() const { return defaultList; }  // everybody's from the start

private:
    using ByName = std::map<std::string, ThemePtr>;
    ThemePtr ReadTheme(const Json& record) const;
    bool ReadThemes(const Json& records, ByName& dic, std::vector<ItemPtr>& list);

    ByName weatherDic, appearanceDic;
    std::map<int, AppearanceDataInfo> appearanceDataDic;
    std::vector<ThemePtr> defaultList;
};

namespace MyDataSourceMgr {
void LoadAppearanceDataJson(const std::string& text);
void LoadAppearanceJson(const std::string& text);
}  // namespace MyDataSourceMgr
