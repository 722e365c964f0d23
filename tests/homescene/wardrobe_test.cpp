/*
 * Opens the wardrobe on the home map with three friends moved in, and checks what its items look
 * like, cost and change. The data are the shipped tables, so cell indices, prices and counts in
 * the tests depend on those files. Tests reach an item by its cell's index in the open screen,
 * then read back the outfit worn, the coins, the dots and the open panels. A bought item is
 * unlocked first and worn in a later step.
 */
#include "game/homescene/wardrobe/wardrobe.h"

#include "engine/motion/skeleton_data.h"
#include "game/characters/outfits/armoire_data_manager.h"
#include "game/characters/outfits/armoire_manager.h"
#include "game/characters/outfits/outfit_tables.h"
#include "game/characters/outfits/skin_data_mgr.h"
#include "game/core/guide/guide.h"
#include "game/core/progress/currency_mgr.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/homescene/wardrobe/armoire_list_item_cell.h"
#include "game/homescene/wardrobe/armoire_ui.h"
#include "game/homescene/wardrobe/armoire_unlock_tip.h"
#include "tests/support/friends_fixture.h"

namespace {

using ArmoireDataManager::getCurrentSkin, ArmoireDataManager::getItemUnlock;

// The shipped wardrobes, at home with all three friends.
class WardrobeTest : public FriendsTest {
protected:
    // The managers are added before the tables are loaded, and the friends move in last, when the
    // outfits are known and switched on.
    void SetUp() override {
        FriendsTest::SetUp();
        const Ref<Node> managers = Node::Make("Outfits");
        managers->Add<SkinDataMgr>();
        managers->Add<ArmoireManager>();
        MyDataSourceMgr::LoadSkinDataJson(Shipped(MainURL().SKINDATA_URL));
        MyDataSourceMgr::LoadSkinConfigJson(Shipped(MainURL().SKINCONFIG_URL));
        MyDataSourceMgr::LoadArmoireJson(Shipped(MainURL().ARMOIRE_CONFIG_URL));
        Board().fashion_switch = 1;
        MoveIn(3);
    }
    void Open() {
        OpenHouse();
        TapWhenThere("Buttons/Wardrobe");
    }
    // Calls the cell directly, with an index into the tab now shown. An index past the end fails
    // in at(). The pause leaves time for the tip to open or the outfit to change.
    void TapItem(int index) {
        Stage::Find("ArmoireUI")->GetAllInChildren<ArmoireListItemCell>().at(index)->ClickOnItem();
        Pass(0.7);
    }
    static ArmoireUnLockTip& Tip() { return Part<ArmoireUnLockTip>(); }
};

TEST_F(WardrobeTest, EveryItemHasItsPictureAndDressesSlotsOfItsFigure) {
    const char* figures[] = {"Skeletons/cat", "Skeletons/panda", "Skeletons/rabbit"};
    int items = 0;
    for (int role = 1; role <= 3; role++)
        for (const auto& [position, all] :
             ArmoireManager::Instance->getRoleArmoire(Format("role{}", role)).unlockInfos)
            for (const armoireItemInfo& item : all) {
                EXPECT_NE(BuiltIn::PathOf(Format("served/UI/armoire/role{}_{}.png", role, item.spriteName)),
                          "");
                std::vector<std::string> slots;
                // The callback runs once for each piece and may come later. It writes to the local
                // list by reference, so the pause below is needed both for the count and to keep
                // late calls from outliving the list.
                SkinDataMgr::Instance->ChangeSpriteByImgName(
                    role, item.name, [&](SkinData piece, Sprite) { slots.push_back(piece.slotKey); });
                Pass(0.5);
                // Clothes are made of six pieces, shoes of two, and items of other positions of
                // one.
                EXPECT_EQ(slots.size(), position == "clothes" ? 6u
                                        : position == "shoes" ? 2u
                                                              : 1u)
                    << item.name;
                // A slot name unknown to the figure has a negative index, and its piece would have
                // nowhere to go. Roles count from 1, the array from 0.
                for (const std::string& slot : slots)
                    EXPECT_GE(SkeletonData::Find(figures[role - 1])->SlotIndex(slot), 0);
                items++;
            }
    // Without a lower limit the test would pass on empty tables, as the loops would check nothing.
    EXPECT_GE(items, 39);
}

// Covers both currencies: item 2 is sold for coupons, more than the two at hand, and item 1 for
// 100 coins, one more than the 99.
TEST_F(WardrobeTest, APriceIsPaidOnceAndOnlyWithEnough) {
    CurrencyMgr::SaveCoin(99);
    CurrencyMgr::SetCoupon(2);
    Open();
    EXPECT_EQ(getCurrentSkin("role1", "hair"), "hair_everyday");
    TapItem(2);
    Tap("OutfitTip/Place/Panel/ForCoupons/Redeem");
    EXPECT_TRUE(Shows("OutfitTip"));
    TapWhenThere("OutfitTip/Place/Panel/Close");
    TapItem(1);
    EXPECT_EQ(TextOf("OutfitTip/Place/Panel/ForCoins/Coins/Missing"), "还差1");
    Tip().OnToUnLockClick();
    // Each value is 0 for a locked item, so the sum shows that neither failed try unlocked
    // anything.
    EXPECT_EQ(getItemUnlock("role1", "hair_winter") + getItemUnlock("role1", "hair_festive"), 0);

    CurrencyMgr::SaveCoin(250);
    // The first tap takes 100 of the 250 coins. If the second one paid again, 50 would be left and
    // not 150.
    for (int taps = 0; taps < 2; taps++) Tip().OnToUnLockClick();
    EXPECT_EQ(CurrencyMgr::getCoin(), 150);
    TapWhenThere("NewItem/Window/Continue");
    // Continue closes the window without putting the item on. The next tap on the cell, now
    // unlocked, wears it.
    EXPECT_EQ(getCurrentSkin("role1", "hair"), "hair_everyday");
    TapItem(1);
    EXPECT_EQ(getCurrentSkin("role1", "hair"), "hair_winter");
    EXPECT_FALSE(Shows("OutfitTip") || Shows("HairTab/Dot"));
    EXPECT_TRUE(Shows("HatTab/Dot"));
}

TEST_F(WardrobeTest, WhatWasOnTheScreenIsNoNewsTheNextTime) {
    Open();
    // Counts the cells of the shown tab whose "New" mark is active. The cells are looked up anew
    // at each call, because tabs and friends change them.
    const auto newItems = [] {
        return std::ranges::count_if(
            Stage::Find("ArmoireUI")->GetAllInChildren<ArmoireListItemCell>(),
            [](const Ref<ArmoireListItemCell>& cell) { return cell->node->Find("New")->IsActive(); });
    };
    EXPECT_EQ(newItems(), 2);
    // Hair has no tap of its own, since it is the tab shown first. The warning on the map must
    // still be there before each tap, up to the ninth, and go only when the last tab has been
    // seen.
    for (int friends = 0; friends < 3; friends++) {
        for (const char* tab : {"ClothesTab", "ShoesTab", "HatTab"}) {
            EXPECT_TRUE(HomeController::Instance->armoireWarn->IsActiveSelf());
            Tap(tab);
        }
        EXPECT_FALSE(Shows("HatTab/Dot"));
        // The third step leads back to the first friend, whose two new items from the beginning
        // must no longer be marked.
        Part<ArmoireUI>().ChangeNextRole(1);
    }
    EXPECT_EQ(newItems(), 0);
    EXPECT_FALSE(HomeController::Instance->armoireWarn->IsActiveSelf());
}

// With adverts off an item meant for a video is offered for coins. Collect then has to close the
// tip and the wardrobe and clear both flags on the board.
TEST_F(WardrobeTest, WithoutAdvertsTheVideosHatCostsCoinsWhichGrowInTheGarden) {
    Board().allAdsEnableState = false;
    Open();
    Tap("HatTab");
    TapItem(3);
    EXPECT_FALSE(Shows("ForVideo"));
    EXPECT_EQ(Called("logThinkingDataEvent collect_coin_show"), 1);
    TapWhenThere("OutfitTip/Place/Panel/ForCoins/Collect");
    Pass(0.6);
    EXPECT_FALSE(Shows("ArmoireUI") || Shows("OutfitTip") || Board().armoireUIOpen || Board().isPanelShowing);
}

TEST_F(WardrobeTest, TheMirrorShowsWhatIsChosenAlsoWithOutfitsSwitchedOff) {
    Board().fashion_switch = 0;
    // No table knows this hat, so the error in the log serves as a sign that somebody tried to put
    // it on: not yet when the house opens with outfits switched off, but once when the mirror
    // shows.
    ArmoireDataManager::setCurrentSkin("role1", "hat", "hat_lost");
    OpenHouse();
    EXPECT_EQ(Logged("config is error ====>hat_lost"), 0);
    Wardrobe::Instance->ShowArmoireUIPanel();
    Pass(0.1);
    EXPECT_EQ(Logged("config is error ====>hat_lost"), 1);
}

TEST_F(WardrobeTest, AGivenItemIsWornFromTheWindow) {
    Open();
    const Ref<ArmoireListItemCell> cell =
        Stage::Find("ArmoireUI")->GetAllInChildren<ArmoireListItemCell>().at(1);
    cell->UnlockItem();
    GetDecorateWindow& window = *GetDecorateWindow::instance;
    // The window works on the item and cell it is handed, so both are set before it is shown.
    window.armoireItem = cell->Item();
    window.armoireCell = cell;
    window.ShowArmoire(GetDecorateWindow::offerToUse);
    window.useArmoireItem();
    EXPECT_EQ(getCurrentSkin("role1", "hair"), "hair_winter");
    EXPECT_FALSE(Shows("NewItem") || Shows("OutfitTip"));
}

TEST_F(WardrobeTest, FriendsTakeTurnsInOneScreen) {
    Open();
    // The screen is already open, and a second request is turned down instead of opening another.
    EXPECT_FALSE(Wardrobe::Instance->ShowArmoireUIPanel());
    Part<ArmoireUI>().UnlockTipMessage("ID_room_duihuanquan");
    EXPECT_TRUE(ScreenReader::Find("礼券不够啦"));
    Tap("HatTab");
    // Going back from the first friend wraps round to the last one, and Next returns to the first.
    Tap("Turns/Previous");
    EXPECT_EQ(TextOf("Plate"), "糯米");
    EXPECT_EQ(Stage::Find("ArmoireUI")->GetAllInChildren<ArmoireListItemCell>(false).size(), 3u);
    Tap("Turns/Next");
    EXPECT_EQ(TextOf("Plate"), "橘子");
    TapWhenThere("ArmoireUI/Panel/Close");
    // The screen is closed by now, so this refusal comes from the guide's flag alone.
    Guide::homeMapMoves = false;
    EXPECT_FALSE(Wardrobe::Instance->ShowArmoireUIPanel());
}

}  // namespace
