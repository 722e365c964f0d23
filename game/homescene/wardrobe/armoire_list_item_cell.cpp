/*
 * Draws one wardrobe item and answers taps on it. Init prepares the record, copies it into the
 * cell and ends in refresh, which rereads ownership and the current skin from ArmoireDataManager
 * and sets price, background and highlight from them. A tap leads to Wear if the item is owned and
 * otherwise to the Wardrobe's tip.
 */
#include "game/homescene/wardrobe/armoire_list_item_cell.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/characters/figures/character_mgr.h"
#include "game/characters/outfits/armoire_data_manager.h"
#include "game/characters/outfits/armoire_manager.h"
#include "game/core/board/scene_path.h"
#include "game/homescene/unlock/thumbnail.h"
#include "game/homescene/wardrobe/armoire_ui.h"
#include "game/homescene/wardrobe/wardrobe.h"

using namespace ArmoireDataManager;

static constexpr float kTapLockSeconds = 0.5f;

static void GiveFreeItem(const armoireItemInfo& item) {
    setItemUnlock(item);
    setItemIsNew(item);
    // Put on only where the role wears nothing in this position, so filling the shelf again
    // doesn't replace the player's own choice.
    if (getCurrentSkin(item.roleName, item.position).empty())
        setCurrentSkin(item.roleName, item.position, item.name);
}

void ArmoireListItemCell::Init(armoireItemInfo& item) {
    // Has to run before the copy into itemUnlockInfo, or this cell would still ask for a video.
    if (item.lockType == armoireItemInfo::Video && !Board().allAdsEnableState)
        item.lockType = armoireItemInfo::Coins;
    if (item.lockType == armoireItemInfo::Free) GiveFreeItem(item);
    itemUnlockInfo = item;
    nameText->SetText(item.descripton);
    // Decided from the stored value before setItemIsNew below touches it.
    newIcon->SetActive(getItemIsNew(item) == 0);
    setItemIsNew(item);  // the mark stays until the shelf is filled again
    Thumbnail::Load(item.PictureUrl(), showImage, loadingPic, "");
    refresh();
}

void ArmoireListItemCell::refresh() {
    const armoireItemInfo& item = itemUnlockInfo;
    unLock = getItemUnlock(item) == 1;
    setUpLockImage();
    // HideHighlight picks the background from unLock, so unLock is set first; Highlight then
    // overrides that background for the worn item.
    HideHighlight();
    if (unLock && getCurrentSkin(item.roleName, item.position) == item.name) Highlight();
}

void ArmoireListItemCell::UnlockItem() {
    setItemUnlock(itemUnlockInfo);
    refresh();
}

void ArmoireListItemCell::setUpLockImage() {
    // An item has a single lockType, so at most one price shows. An owned item matches none of
    // them and shows its name instead.
    const auto costs = [this](int lockType) { return !unLock && itemUnlockInfo.lockType == lockType; };
    nameText->node->SetActive(unLock);
    video->SetActive(costs(armoireItemInfo::Video));
    level->SetActive(costs(armoireItemInfo::Coins));
    level->GetInChildren<Text>()->SetText(std::to_string(itemUnlockInfo.coinNum));
    signIcon->SetActive(costs(armoireItemInfo::Coupons));
    signIcon->GetInChildren<Text>()->SetText(std::to_string(itemUnlockInfo.couponNum));
}

void ArmoireListItemCell::HideHighlight() {
    BG->SetSprite(bgSprite.at(unLock ? Unlocked : Locked));
    highLight->SetActive(false);
}

void ArmoireListItemCell::Highlight() {
    BG->SetSprite(bgSprite.at(Worn));
    highLight->SetActive(true);
}

void ArmoireListItemCell::ClickOnItem() {
    ArmoireManager& wardrobes = *ArmoireManager::Instance;
    if (wardrobes.changeLock) return;
    wardrobes.time = kTapLockSeconds;
    // Ownership is read again, as it may have changed since the last refresh.
    unLock = getItemUnlock(itemUnlockInfo) == 1;
    newIcon->SetActive(false);
    unLock ? Wear() : Wardrobe::Instance->OpenCoinUnLockTip(this);
}

void ArmoireListItemCell::Wear() {
    const armoireItemInfo& item = itemUnlockInfo;
    // This clears the tapped cell as well as its siblings, so Highlight has to come after it.
    for (const Ref<ArmoireListItemCell>& cell : node->Parent()->GetAllInChildren<ArmoireListItemCell>())
        cell->HideHighlight();
    Highlight();
    setCurrentSkin(item.roleName, item.position, item.name);
    node->GetInParents<ArmoireUI>()->TryOn(item.name);
    // Without a CharacterMgr, only the stored skin and the preview in the wardrobe change.
    if (CharacterMgr::Instance)
        CharacterMgr::Instance->ChangeSkinByIdAndName(std::to_string(ArmoireManager::Instance->currentRole),
                                                      item.name);
}
