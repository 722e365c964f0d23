/*
 * Gives a banner the next level's picture when it is created, and carries out its two actions,
 * going to the list of levels and closing. The place in game6FreeList is kept in the preferences,
 * so the turn goes on after a restart. A picture built into the app is preferred to one from the
 * server.
 */
#include "game/events/national_day/dynamic_guo_qing.h"

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/files/preferences.h"
#include "engine/scene/scenes.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/remote_picture.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/events/national_day/guo_qing_control.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/level/result/finish_ui.h"
#include "game/platform/reports/tga_event.h"

using MyDataSourceMgr::game6FreeList;

void DynamicGuoQing::OnCreate() {
    const bool showsLevels = Scenes::Active() == SceneName::findItems || Scenes::Active() == SceneName::home;
    // The list is checked first because GetGame6RandomLevelData gives null for an empty one, and
    // the name is read from its result at once.
    if (showsLevels && !game6FreeList.empty())
        LoadGameThumb(ListNumber::nationalDay, GetGame6RandomLevelData()->name, levelImage, true);
}

LevelPtr DynamicGuoQing::GetGame6RandomLevelData() {
    if (game6FreeList.empty()) return nullptr;
    const int last = Preferences::GetInt(PrefsKey::currentGuoQingLevelPicIndexKey);
    // With five levels, a stored 3 gives 4 and a stored 4 goes round to 0. A negative index, or
    // one left from a longer list, starts again at 0 too.
    const int next = last >= 0 && last + 1 < std::ssize(game6FreeList) ? last + 1 : 0;
    GameDataManager::SetIntToPrefs(PrefsKey::currentGuoQingLevelPicIndexKey, next);
    return game6FreeList[static_cast<size_t>(next)];
}

void DynamicGuoQing::LoadGameThumb(int gameIndex, const std::string& templateName, Ref<RawImage> image,
                                   bool isLight) {
    const std::string own =
        Format("Game{}Thumbnail/{}/{}", gameIndex, isLight ? "Bright" : "Gray", templateName);
    if (Sprite::Exists(own)) return image->SetTexture(Sprite::BuiltIn(own).texture);
    // The server names its folders differently from the built-in Bright and Gray, and its path has
    // no game index.
    const std::string folder = isLight ? "light" : "black";
    SAUtil::RequestTexture(PictureCache::ServedUrl(Format("thumbnail/{}/{}.png", folder, templateName)),
                           image, folder);
}

void DynamicGuoQing::ToGuoQingLevelListPage(int fromFlag) {
    // Set before going home, since GuoQingControl::OnStart reads it to open the list straight
    // away.
    Board().isGuoQingLevel = true;
    Board().SetCurGameIndex(HomePage::nationalDay);
    TGAEvent::TrackGuoQingOpenEvent("guoqing_open", fromFlag == 0 ? "login" : "gameEnd");
    LevelNavigation::GoHome();
}

void DynamicGuoQing::CloseMySelf() {
    // Gives the home screen back the taps that the announcement took.
    if (GuoQingControl::_instance) GuoQingControl::_instance->CloseOrOpenHomeListClick(true);
    if (FinishUI::Instance) FinishUI::Instance->HideGuoQing();
    node->SetActive(false);
}
