#pragma once
#include <string>

// The outfits' tables, for the list in `app/`; in this order.
namespace MyDataSourceMgr {

void LoadSkinDataJson(const std::string& json);
void LoadSkinConfigJson(const std::string& json);  // and the renamed items after it
void LoadArmoireJson(const std::string& json);

}  // namespace MyDataSourceMgr
