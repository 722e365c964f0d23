/*
 * Unlocks styles, rooms and outfits, and pops up a window for each thing to be shown. What a level
 * opens is queued in the static news and told one by one: Show starts with the first, and each
 * Hide goes on to the next. Outside a level the thing lies in unlockItem or unlockRoomStr, and
 * Show presents it directly. The ShowX methods end in Present, which resets the window, so
 * pictures and special nodes are set after it. RealHide clears what belonged to the thing shown.
 */
#include "game/homescene/unlock/get_decorate_window.h"

#include <algorithm>
#include <utility>

#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "game/characters/outfits/armoire_data_manager.h"
#include "game/characters/roles/role_manager.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/homescene/rooms/decorate_data_manager.h"
#include "game/homescene/rooms/furniture_guide.h"
#include "game/homescene/rooms/room_manager.h"
#include "game/homescene/rooms/rooms_manager.h"
#include "game/homescene/rooms/style_cell.h"
#include "game/homescene/themes/appearance_controller.h"
#include "game/homescene/unlock/thumbnail.h"
#include "game/homescene/wardrobe/armoire_list_item_cell.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/platform/reports/tga_event.h"

using namespace DecorateDataManager;
using GPLocalizeMgr::GetLocalizedValue;

static constexpr const char *firstRoleTold = "showCharacter", *firstRole = "role1";

void GetDecorateWindow::OnCreate() {
    NewItemWindow::OnCreate();
    instance = this;
    node->SetActive(false);
}

// ---- unlocking

static void ReportUnlock(const char* way, const unlockItemInfo& style) {
    TGAEvent::TrackDecorationUnlockItem("decoration_unlock", way, style.roomName + "_" + style.name);
}

// The room is opened before the styles, because UnlockReachedStyles looks in the news for rooms
// that have just opened and doesn't announce their styles separately. With checkRole set, finds go
// to the queue; without it, they go to the members that Show reads.
void GetDecorateWindow::UnlockItem(int unlockType, bool checkRole) {
    const bool inLevel = checkRole;  // it asks at each star
    if (inLevel) CheckFirstRole();
    OpenNextRoom(inLevel);
    switch (unlockType) {
        case UnlockWay::stars:
            return UnlockReachedStyles(inLevel);
        case UnlockWay::video:
        case UnlockWay::coins:
        case UnlockWay::present:
            return UnlockStyle(unlockType);
        case UnlockWay::outfit:
            return UnlockOutfit();
    }
}

void GetDecorateWindow::CheckFirstRole() {
    if (Preferences::Has(PrefsKey::FirstRoleShow) || Preferences::Has(firstRoleTold)) return;
    if (Board().allStarCount < RoleManager::Get().GetRoleData(1).conditionStar) return;
    news.push_back({});
    // Remembered as soon as it is queued, so later stars don't queue the welcome again.
    GameDataManager::SetIntToPrefs(firstRoleTold, 1);
}

// Opens one room at most for each call, the first in the table that is still locked and within
// reach. If rooms want 10 and 20 stars and the player has 25, the second waits for the next call.
void GetDecorateWindow::OpenNextRoom(bool inLevel) {
    for (const auto& [room, stars] : MyDataSourceMgr::roomUnLockFactor) {
        if (stars > Board().allStarCount || RoomsMannager::GetRoomLockState(room) != RoomState::locked)
            continue;
        firstUnlock = false;
        if (inLevel)
            news.push_back({.room = room});
        else
            unlockRoomStr = room;
        return RoomsMannager::UpdateRoomLockState(room, RoomState::open);
    }
}

// A new room is shown furnished; its first style alone would take the rest away again.
void GetDecorateWindow::UnlockReachedStyles(bool inLevel) {
    const auto isNewRoom = [](const std::string& room) {
        return std::ranges::count(news, room, &News::room) > 0;
    };
    for (const auto& [stars, style] : MyDataSourceMgr::starUnlockItems) {
        // Styles already unlocked are skipped, so repeated calls neither announce nor report them
        // again.
        if (style->starCount > Board().allStarCount || getItemSkinUnlock(*style)) continue;
        FurnishIfBare(*style);
        setItemSkinUnlock(*style);
        firstUnlock = false;
        if (!inLevel)
            unlockItem = style;  // of many that come at once, the last is shown
        else if (!isNewRoom(style->roomName))
            news.push_back({.style = style});
        ReportUnlock("star", *style);
    }
    RoomsMannager::Redraw();
}

void GetDecorateWindow::UnlockStyle(int unlockType) {
    if (!unlockItem) return;
    if (FurnishIfBare(*unlockItem)) firstUnlock = true;
    // A video unlock is stored and reported even if the style was open already; the other ways do
    // so only the first time.
    if (unlockType == UnlockWay::video || !getItemSkinUnlock(*unlockItem)) {
        setItemSkinUnlock(*unlockItem);
        ReportUnlock(unlockType == UnlockWay::video   ? "ad"
                     : unlockType == UnlockWay::coins ? "coin"
                                                      : "item",
                     *unlockItem);
    }
    // The cell may be gone or may show another style by now; then the rooms are redrawn instead.
    if (cell && cell->itemUnlockInfo == unlockItem)
        cell->refresh();
    else
        RoomsMannager::Redraw();  // nobody will put a present in its place
}

void GetDecorateWindow::UnlockOutfit() {
    if (!armoireItem) return;
    if (!ArmoireDataManager::getItemUnlock(*armoireItem)) {
        firstUnlock = true;
        ArmoireDataManager::setItemUnlock(*armoireItem);
    }
    if (armoireCell) armoireCell->refresh();
}

// ---- showing

void GetDecorateWindow::Show(int unlockType) {
    loading->SetActive(false);
    // The queue has its turn only if nothing was unlocked directly. If both a style and a room are
    // waiting, the room is presented last and is what the player sees.
    if (!unlockItem && unlockRoomStr.empty()) return ShowNews();
    if (unlockItem) ShowStyle(unlockType);
    if (!unlockRoomStr.empty()) ShowRoom(unlockType);
}

bool GetDecorateWindow::IsTelling() { return !news.empty() || (instance && instance->node->IsActive()); }

// Takes out of the queue what the player has seen elsewhere. A style must match in room and sprite
// name, a room in its name, and the first friend goes by the name in firstRole.
void GetDecorateWindow::WasShown(const NeedUnlockItemInfo& goal) {
    std::erase_if(news, [&](const News& one) {
        if (one.style) return one.style->roomName == goal.room && one.style->spriteName == goal.name;
        return goal.name == (one.room.empty() ? firstRole : one.room);
    });
}

void GetDecorateWindow::ShowNews() {
    if (news.empty()) return;
    // Copied and removed before it is shown, so that the call below, or the next Hide, finds the
    // one after it.
    const News next = news.front();
    news.pop_front();
    const bool isInHouse = HomeController::Instance && Board().curGameIndex == HomePage::rooms;
    firstUnlock = false;
    if (next.style) {
        unlockItem = next.style;
        ShowStyle(offerToGoHome);
    } else if (!next.room.empty()) {
        unlockRoomStr = next.room;
        ShowRoom(offerToGoHome);
    } else if (Preferences::Has(PrefsKey::FirstRoleShow) || isInHouse) {
        // Skips this entry and goes on with the next; an empty queue ends the recursion.
        ShowNews();  // they have met, or do so in a moment
    } else {
        ShowFirstRole();
    }
}

void GetDecorateWindow::ShowFirstRole() {
    Present("获得新角色", offerToGoHome, true);
    Thumbnail::ShowBuiltIn(firstRole, showImg, loading);
}

void GetDecorateWindow::ShowStyle(int unlockType) {
    // The style is taken out, so a later Show doesn't present it again. The use button keeps its
    // own copies of style and cell, because RealHide clears the member before the action runs. The
    // cell is checked again at the tap, as it may show another style by then.
    const StylePtr style = std::exchange(unlockItem, nullptr);
    Present(GetLocalizedValue("ID_Decoration_Newitem_title"), unlockType, !firstUnlock, [style, cell = cell] {
        if (cell && cell->itemUnlockInfo == style) cell->ClickOnItem(DecoratelevelUpItemCell::fromWindow);
    });
    Thumbnail::Request(style->ShowcaseUrl(true), showImg, loading, style->roomName);
    TGAEvent::decorationPageShow("decoration_pageshow", unlockType == offerToGoHome ? "game" : "decoration");
}

// It takes the place of a style that came with it, which can still be used.
void GetDecorateWindow::ShowRoom(int unlockType) {
    // Passing useShownThing on keeps the action ShowStyle has just set; the default argument would
    // wipe it.
    Present(GetLocalizedValue("ID_Decoration_NewRoom_title"), unlockType, !firstUnlock, useShownThing);
    Thumbnail::ShowBuiltIn("Decorate/rooms/" + std::exchange(unlockRoomStr, ""), showImg, loading);
}

void GetDecorateWindow::ShowAppearance(const ThemePtr& info) {
    if (!info) return;
    Present(GetLocalizedValue("ID_room_UI_title2"), offerToUse, true, [info] {
        AppearanceController& themes = *AppearanceController::Instance;
        // Compared at the tap, not when the window opens: a theme that is no longer the current
        // one isn't applied.
        if (info->name == themes.CurrentUnLockItemName()) themes.SetChange(info);
    });
    const bool isWeather = info->type == ThemeKind::weather;
    // Present has just switched the plain picture on and the frame off, so this choice has to
    // follow it.
    appearanceRoot->SetActive(isWeather);
    showImg->node->SetActive(info->type == ThemeKind::appearance);
    Thumbnail::Load(ThemePictureUrl(info->miniImage), isWeather ? appearanceImg : showImg, loading,
                    themeFolder);
}

static std::function<void()> Wearing(const Ref<ArmoireListItemCell>& cell) {
    return [cell] {
        if (cell) cell->ClickOnItem();
    };
}

void GetDecorateWindow::ShowArmoire(int unlockType) {
    if (!armoireItem) return;
    Present("获得新装扮", unlockType, true, Wearing(armoireCell));
    // The outfit is used up here, but the use button still works, since it is bound to
    // armoireCell.
    Thumbnail::Request(std::exchange(armoireItem, {})->PictureUrl(), showImg, loading, "");
}

// A guide's spotlight would lie over the window's buttons: it waits.
static void ShowSpotlight(bool show) {
    // Only a guide whose own show flag is set is touched, so closing the window doesn't bring back
    // one that has ended.
    if (TutorMgr::instance && TutorMgr::instance->show) TutorMgr::instance->node->SetActive(show);
}

void GetDecorateWindow::Present(const std::string& title, int unlockType, bool mayContinue,
                                std::function<void()> use) {
    useShownThing = std::move(use);
    titleText->SetText(title);
    showLbl->SetText("");
    loading->SetActive(false);
    showImg->node->SetActive(true);
    appearanceRoot->SetActive(false);
    continueButtonObj->SetActive(mayContinue);
    // For other values of unlockType both buttons stay as they were.
    if (unlockType == offerToGoHome || unlockType == offerToUse) {
        goHomeBtn->SetActive(unlockType == offerToGoHome);
        useItemBtn->SetActive(unlockType == offerToUse);
    }
    ShowSpotlight(false);
    // A fade begun by Hide may still be running. Left alone, it would make the new content
    // transparent and then close the window through RealHide.
    Tweens::Kill(canvasGroup.Get());
    Tweens::Kill(window.Get());
    canvasGroup->alpha = 1;
    canvasGroup->interactable = true;
    node->SetAsLastSibling();  // also in front of a panel that has opened since
    node->SetActive(true);
    window->SetScale(0.3f);
    ScaleTo(window, isNeedSpecial ? 0.5f : 1, 0.35f).SetEase(Ease::OutBack);
}

// ---- closing

void GetDecorateWindow::Hide() {
    // Noted before the fade: only closing a window that was open leads on to the next news.
    const bool wasShown = node->IsActiveSelf();
    canvasGroup->interactable = false;
    FadeTo(canvasGroup, 0, 0.1f).OnComplete([=, this] {
        RealHide();
        if (wasShown) ShowNews();
    });
}

void GetDecorateWindow::RealHide() {
    useShownThing = nullptr;
    cell = nullptr;
    node->SetActive(false);
    ShowSpotlight(true);
    // The flag is cleared as it is read, so the coin guide is ended once for each sale.
    if (std::exchange(coinUnlocktutor, false) && Board().CoinTutor) FurnitureGuide::EndCoinGuide();
}

void GetDecorateWindow::useItem() {
    // Copied first, because RealHide empties useShownThing. The window is closed before the action
    // runs, and unlike Hide this doesn't go on to the next news.
    const auto use = useShownThing;
    RealHide();
    if (HomeController::Instance) HomeController::Instance->DecorateLevelUpPanel->SetActive(false);
    if (use) use();
}

void GetDecorateWindow::useArmoireItem() {
    // Replaces whatever action the window held with wearing the outfit of armoireCell; without a
    // cell the window just closes.
    useShownThing = Wearing(armoireCell);
    useItem();
}

void GetDecorateWindow::GoGallary() {
    TGAEvent::TrackDecorationShow("decoration_show", "page");
    TGAEvent::CommonTrackEvent("old_finish_go_see");
    // Who is there already keeps what else has opened, like a new friend's welcome.
    if (HomeController::Instance && Board().curGameIndex == HomePage::rooms) return Hide();
    if (TutorMgr::instance) TutorMgr::instance->Hide();  // what it pointed at goes with the scene
    Board().intoDecorateFlag = 0;
    Board().SetCurGameIndex(HomePage::rooms);
    // The queue is static, so what hasn't been told yet survives the change of scene.
    Scenes::Load(SceneName::home);
}

// ---- breathing

void GetDecorateWindow::Aniamtion() {
    const Ref<Node> picture = showImg->node;
    // One round takes 0.7 + 0.5 + 0.5 + 0.7 = 2.4 seconds and repeats without end.
    Sequence()
        .Append(ScaleTo(picture, 0.83f, 0.7f))
        .Append(ScaleTo(picture, 0.88f, 0.5f))
        .Append(ScaleTo(picture, 0.83f, 0.5f))
        .Append(ScaleTo(picture, 0.88f, 0.7f))
        .SetLoops(-1);
}

void GetDecorateWindow::ToBig() {
    ScaleTo(showImg->node, 0.85f, 0.5f).SetEase(Ease::Linear).OnComplete([this] { ToLittle(); });
}

void GetDecorateWindow::ToLittle() {
    ScaleTo(showImg->node, 0.8f, 0.5f).SetEase(Ease::Linear).OnComplete([this] { ToBig(); });
}
