/*
 * Runs one style's cell, from its look to what a tap does. Init binds the cell to a shared style
 * and a piece, opens the style if the stars suffice, and draws it. A tap reads the unlock state
 * again, then either puts the style on the piece or offers the way to earn it. For a video, the
 * style and cell are left with GetDecorateWindow, and the advert's callbacks carry on from there.
 * The strip and the list of all furniture share this code, and myView is null in the strip.
 */
#include "game/homescene/rooms/style_cell.h"

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/characters/figures/character_mgr.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/homescene/rooms/decorate_ad_handler.h"
#include "game/homescene/rooms/decorate_data_manager.h"
#include "game/homescene/rooms/decorate_item.h"
#include "game/homescene/rooms/decorate_level_up.h"
#include "game/homescene/rooms/furniture_guide.h"
#include "game/homescene/rooms/list/decorate_list_view.h"
#include "game/homescene/rooms/rooms_manager.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/homescene/unlock/star_unlock_tip.h"
#include "game/homescene/unlock/thumbnail.h"
#include "game/homescene/unlock/unlock_tips.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/adjust_log.h"
#include "game/platform/reports/tga_event.h"

using namespace DecorateDataManager;

static std::string StateLine(const unlockItemInfo& style, bool unLock) {
    return Format("room: {} item: {} , {}", style.roomName, style.name, unLock ? "True" : "False");
}

// ---- what it shows

void DecoratelevelUpItemCell::Init(const ItemPtr& data, MyScrollView& view) {
    // Both casts are to references, so a wrong view or data type throws std::bad_cast instead of
    // giving null. This is where myView gets set; cells set up through the other Init alone keep
    // it null.
    myView = &dynamic_cast<DecorateListView&>(view);
    const auto& cellData = dynamic_cast<const DecorateListCellData&>(*data);
    Init(cellData.iteminfo, cellData.itemobj);
}

void DecoratelevelUpItemCell::Init(const StylePtr& info, const Ref<DecorateItem>& item) {
    constexpr int outOfReach = 999;
    itemUnlockInfo = info;
    ChangeItem = item;
    // With adverts off, a video style turns into one for 999 stars. This writes to the shared
    // record, so tables and other cells see the new price too, and it lasts until the table is
    // loaded again. It has to come before the star check, which then treats the style like any
    // other star style.
    if (!Board().allAdsEnableState && info->lockType == FurnitureLock::video) {
        info->lockType = FurnitureLock::stars;
        info->starCount = outOfReach;
    }
    // The stored state is asked first, so a style that is already open isn't furnished or stored a
    // second time. Reaching the count exactly is enough: 20 stars open a style for 20.
    if (info->lockType == FurnitureLock::stars && !getItemSkinUnlock(*info) &&
        Board().allStarCount >= info->starCount) {
        FurnishIfBare(*info);
        setItemSkinUnlock(*info);
    }
    unLock = getItemSkinUnlock(*info) == 1;
    Log::Write(StateLine(*info, unLock));
    newIcon->SetActive(IsNew(*info));
    setUpLockImage();
    // Has to follow setUpLockImage, which resets the background and turns the highlight off.
    if (unLock && item && item->id == info->name) ShowChosen();
}

void DecoratelevelUpItemCell::setUpLockImage() {
    const unlockItemInfo& style = *itemUnlockInfo;
    // bgSprite needs its three sprites in the order of Background, since the enum value is the
    // index and at() throws when the list is too short.
    BG->SetSprite(bgSprite.at(unLock ? unlocked : locked));
    highLight->SetActive(false);
    LoadImage(unLock);
    owned->SetActive(unLock);
    owned->GetInChildren<Text>()->SetText(style.descripton);
    star->SetActive(!unLock && style.lockType == FurnitureLock::stars);
    video->SetActive(!unLock && style.lockType == FurnitureLock::video);
    // The node `level` carries the coin price, so it shows for coins. A style locked by a level
    // shows no price at all.
    level->SetActive(!unLock && style.lockType == FurnitureLock::coins);
    signIcon->SetActive(!unLock && style.lockType == FurnitureLock::coupons);
    starNeedCount->SetText(std::to_string(style.starCount));
    coinNeedCount->SetText(std::to_string(style.coinNum));
    signIcon->GetInChildren<Text>()->SetText(std::to_string(style.couponNum));
    if (unLock) Log::Write(Format("{} , {}", StateLine(style, unLock), style.starCount));
}

void DecoratelevelUpItemCell::LoadImage(bool unlock) {
    Thumbnail::Load(itemUnlockInfo->ThumbnailUrl(unlock), showImage, loadingPic, "");
}

void DecoratelevelUpItemCell::ShowChosen() {
    BG->SetSprite(bgSprite.at(chosen));
    highLight->SetActive(true);
}

void DecoratelevelUpItemCell::HideHighlight() {
    // A locked cell keeps its locked background, as only unlocked ones can have been given the
    // chosen one.
    if (unLock) BG->SetSprite(bgSprite.at(unlocked));
    highLight->SetActive(false);
}

void DecoratelevelUpItemCell::ShowTutorStar(bool show) { tutorStar->SetActive(show); }
// Reads the node and not the style, so the answer is right only after setUpLockImage has run.
bool DecoratelevelUpItemCell::OffersVideo() const { return video->IsActiveSelf(); }

// Expects the unlock to be stored already and only reads it back, whereas UnlockItem stores it
// itself. The new mark is switched on without asking IsNew.
void DecoratelevelUpItemCell::refresh() {
    newIcon->SetActive(true);
    unLock = getItemSkinUnlock(*itemUnlockInfo) == 1;
    setUpLockImage();
    if (ChangeItem) ChangeItem->HasNewItem();
}

void DecoratelevelUpItemCell::UnlockItem() {
    setItemSkinUnlock(*itemUnlockInfo);
    unLock = true;
    setUpLockImage();
}

void DecoratelevelUpItemCell::OnEnable() {
    if (panelType == fromList) StartRoutine(ReportLocation());
}

Routine DecoratelevelUpItemCell::ReportLocation() {
    // The cell can be enabled before Init has given it a list, so the routine waits until myView
    // can be used.
    co_await Until([this] { return myView != nullptr; });
    if (myView->IsShowComplete && OffersVideo()) myView->RewardLocationMD();
}

// ---- a tap

void DecoratelevelUpItemCell::ClickOnItem(int type) {
    // Read again because the style may have been unlocked elsewhere since the cell was drawn.
    unLock = getItemSkinUnlock(*itemUnlockInfo) == 1;
    if (type != fromWindow) AudioManager::PlayBtnSound();
    ShowTutorStar(false);
    FurnitureGuide::CellWasTapped(unLock);
    if (unLock)
        PutOnPiece(type);
    else
        OfferToUnlock();
}

void DecoratelevelUpItemCell::OfferToUnlock() {
    const unlockItemInfo& style = *itemUnlockInfo;
    UnlockTips& tips = *UnlockTips::Instance;
    // A closed room comes before any price: its styles can't be earned until the room is open,
    // however many coins or stars there are.
    if (!RoomsMannager::IsOpen(style.roomName))
        return HomeController::Instance->ShowDecorateUnlockPop(HomeController::roomIsClosed);
    // A style locked by a level has no case, so a tap on it does nothing here.
    switch (style.lockType) {
        case FurnitureLock::stars:
            return tips.OpenStarUnLockTip(style, StarUnLockTip::forStyle);
        case FurnitureLock::video:
            tips.CloseStarUnLockTip();
            return RewardConfirm();
        // No coins are taken here. The balance is only compared, with 100 coins enough for a price
        // of 100, and the tip receives the result along with this cell.
        case FurnitureLock::coins: {
            const bool affordable = CurrencyMgr::getCoin() >= style.coinNum;
            Log::Write(affordable ? "金币解锁成功" : "金币解锁失败");
            return tips.OpenCoinUnLockTip(itemUnlockInfo, this, affordable);
        }
        case FurnitureLock::coupons:
            return tips.OpenCoinUnLockTip(itemUnlockInfo, this, false);
    }
}

void DecoratelevelUpItemCell::PutOnPiece(int type) {
    if (!ChangeItem) return;
    // The strip's highlights are cleared before this cell gets its own, or ShowChosen would be
    // undone at once. With the list open this is skipped, and refreshList at the end brings the
    // list up to date.
    if (RoomsMannager::Instance->listType != RoomsMannager::listOpen)
        for (const auto& cell : DecorateLevelUp::OnScreen().ItemCells) cell->HideHighlight();
    ShowChosen();
    newIcon->SetActive(false);
    const char* position = type == fromWindow ? "page"
                           : type == fromList ? "decoration_list"
                                              : "decoration_main";
    TGAEvent::TrackDecorationItemStyleChoose("decoration_changestyle", position,
                                             itemUnlockInfo->roomName + "_" + itemUnlockInfo->spriteName);
    ChangeItem->ChangeImage(itemUnlockInfo);
    // Whoever has asked for it stands behind the strip, and wants to be told.
    if (CharacterMgr::Instance->IsAskedFor(Format("{}|{}|{}", itemUnlockInfo->roomName,
                                                  itemUnlockInfo->decorateGameItemName,
                                                  itemUnlockInfo->spriteName)))
        DecorateLevelUp::OnScreen().Hide();
    if (myView) myView->refreshList();
}

// ---- a video

void DecoratelevelUpItemCell::RewardConfirm() {
    if (myView) myView->isLocation = false;
    ShowReward();
}

void DecoratelevelUpItemCell::ShowReward() {
    const Ref<DecorateAdHandler> handler = DecorateAdHandler::instance;
    // Takes its own pointer to the style now, so the reward goes to the style that was tapped even
    // if Init gives the cell another one meanwhile.
    const auto nameStyle = [style = itemUnlockInfo, cell = Ref(this)] {
        GetDecorateWindow::instance->unlockItem = style;
        GetDecorateWindow::instance->cell = cell;
    };
    nameStyle();
    ADSStateManager::currentADSRewardType = RewardType::Decorate;
    TGAEvent::TrackRewardVideoEvent("reward_request", "decorate");
    AdjustLog::rewardReport();
    Log::Write("targetRewardVideoButtonHandle: DecorateAdHandler");
    // The callbacks can run later, so they work on captured copies of the handler, the list and
    // the style instead of this cell's members.
    ADSStateManager::RequestPermissions([=, list = myView] {
        const auto watched = [=](RewardType kind) {
            nameStyle();  // a request that this one has replaced was told "closed", and has cleared it
            handler->RewardVideoCompleted(kind);
            if (list) list->OnClickReward();
        };
        // Decided when the advert is about to show, not at the tap: "furlist" if the list is
        // active then, otherwise "fur".
        ADSStateManager::ShowRewardAd(HomeController::Instance->decorateList->IsActive() ? "furlist" : "fur",
                                      {handler.Get(), watched},
                                      {handler.Get(), &DecorateAdHandler::RewardVideoNotAvailable},
                                      RewardHandle{handler.Get(), &DecorateAdHandler::RewardVideoClosed});
    });
}
