/*
 * Checks the friends' outfits: the wardrobe's table, what is owned and worn, the marks for new
 * items, renames, the pieces that make up an outfit, and the actions that follow an animation.
 * Ownership is kept under a key made of role and item name, such as "itemrole1hair_1", both on the
 * device and in the account, and several tests check that neither half is mixed up. Pieces come
 * through the download fixture, which must settle before its results can be read.
 */
#include "engine/draw/sprite.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/skeleton_data.h"
#include "game/characters/figures/character_anim_controller.h"
#include "game/characters/outfits/armoire_data_manager.h"
#include "game/characters/outfits/armoire_manager.h"
#include "game/characters/outfits/skin_data_mgr.h"
#include "game/core/saves/decoration_record.h"
#include "game/core/saves/user_info_mgr.h"
#include "tests/support/download_fixture.h"

namespace {

using namespace ArmoireDataManager;

class OutfitTest : public DownloadTest {
protected:
    void SetUp() override {
        DownloadTest::SetUp();
        const Ref<Node> managers = Node::Make("Outfits");
        skins = managers->Add<SkinDataMgr>();
        wardrobe = managers->Add<ArmoireManager>();
        // The table is built for mix-ups: hair_1 stands twice, hair_10 begins with the same
        // letters, and role2 has items with the same names as role1.
        wardrobe->LoadArmoireJson(R"({
            "role1": {"hair": [{"position": "hair", "name": "hair_10", "roleType": 1, "lockType": "1", "coinNum": "30"},
                               {"position": "hair", "name": "hair_1", "roleType": 1},
                               {"position": "hair", "name": "hair_1", "roleType": 1}],
                      "hat": [{"position": "hat", "name": "hat_1", "roleType": 1}]},
            "role2": {"hair": [{"position": "hair", "name": "hair_1", "roleType": 2}],
                      "hat": [{"position": "hat", "name": "hat_1", "roleType": 2}]}})");
    }
    void TearDown() override {
        // Lets running downloads finish while the managers still exist. Destroying the node
        // removes both managers, as they sit on the same one.
        Settle();
        skins->node->Destroy();
        DownloadTest::TearDown();
    }
    const armoireItemInfo& Item(const char* role, const char* name) {
        return *wardrobe->FindItem(role, name);
    }

    Ref<SkinDataMgr> skins;
    Ref<ArmoireManager> wardrobe;
};

TEST_F(OutfitTest, ItemsKeepTheTablesOrderAndStandOnce) {
    const std::vector<armoireItemInfo>& hair = wardrobe->getRoleArmoire("role1").unlockInfos["hair"];
    ASSERT_EQ(hair.size(), 2u);
    EXPECT_EQ(hair[0].name, "hair_10");
    EXPECT_EQ(hair[0].lockType, armoireItemInfo::Coins);
    EXPECT_EQ(hair[0].coinNum, 30);
    // The rows hold no such name. It is filled in on loading from the group that the row stands
    // in.
    EXPECT_EQ(hair[1].roleName, "role1");
}

TEST_F(OutfitTest, WhatIsBoughtOrGivenReachesTheAccountUnderItsWholeName) {
    LoginState::isLogin = true;
    UserInfoMgr::Instance->userInfo = std::make_shared<UserInfo>();
    setItemUnlock(Item("role1", "hair_10"));
    // The account's list is one text, and "itemrole1hair_1" is the beginning of
    // "itemrole1hair_10". A search for part of the text would find it wrongly.
    EXPECT_EQ(getItemUnlock("role1", "hair_1"), 0);
    // Given once by its key and once as an item, yet it must appear in the account's list a single
    // time.
    setItemUnlock(UnlockKey("role1", "hair_1"));
    setItemUnlock(Item("role1", "hair_1"));
    setCurrentSkin("role1", "hair", "hair_1");
    const auto account = UserInfoMgr::Instance->userInfo;
    EXPECT_EQ(account->unlockArmoireDecName.Get(), "itemrole1hair_10,itemrole1hair_1");

    Preferences::DeleteAll();  // a second device
    UserInfoMgr::Instance->UpdateUserInfo(account, false);
    // Asked in both login states, because the answers must be there for a player who logs out
    // after the account was loaded.
    for (const bool isLogin : {true, false}) {
        LoginState::isLogin = isLogin;
        EXPECT_EQ(getItemUnlock("role1", "hair_1"), 1);
        EXPECT_EQ(getItemUnlock("role2", "hair_1"), 0);
        EXPECT_EQ(getCurrentSkin("role1", "hair"), "hair_1");
    }
}

TEST_F(OutfitTest, AnItemIsSeenOnceAndOnlyHairAlwaysCountsByRole) {
    // Marking hair_1 twice must not count for two items: hair_10 is still unseen and keeps the
    // hair new. The single hat is seen.
    for (const char* name : {"hair_1", "hair_1", "hat_1"}) setItemIsNew(Item("role1", name));
    EXPECT_TRUE(wardrobe->HasNews("role1", "hair"));
    EXPECT_FALSE(wardrobe->HasNews("role1", "hat"));
    EXPECT_TRUE(wardrobe->HasNews("role2", "hat"));
    // With the switch on, the mark on role1's hat_1 covers role2's hat of the same name. Hair
    // still goes by role.
    Board().fashion_abswitch = 1;
    EXPECT_FALSE(wardrobe->HasNews("role2", "hat"));
    EXPECT_TRUE(wardrobe->HasNews("role2", "hair"));
}

TEST_F(OutfitTest, ARenamedItemStaysThePlayers) {
    for (const char* name : {"hair_10", "hair_1"}) setItemUnlock(Item("role1", name));
    // The first rename of an item wins, so "second" is ignored, and a change with three parts
    // isn't applied. Renaming something that isn't owned leaves no entry in the preferences,
    // though the new name can still be looked up.
    skins->ApplyRenames(R"([{"change": "itemrole1hair_1|itemrole1bow"}, {"change": "itemrole1hair_1|second"},
                            {"change": "a|b|c"}, {"change": "unowned|other"}])");
    EXPECT_EQ(getAllUnlockItem(), "itemrole1hair_10,itemrole1bow");
    EXPECT_EQ(getItemUnlock("role1", "bow"), 1);
    EXPECT_FALSE(Preferences::Has("other"));
    EXPECT_EQ(DecorationRecord::GetChangeName("unowned"), "other");
    EXPECT_EQ(skins->GetChangeName("unowned", 0), "unowned");
    EXPECT_EQ(skins->GetChangeName("a", 1), "a");
}

TEST_F(OutfitTest, PiecesComeInOrderWithoutThoseThatAreMissing) {
    // The outfit lists 13, 99, 14 and 12. There is no piece 99, and the picture of 14 is not
    // served, so 13 and 12 remain, in the outfit's order and not in that of the ids.
    skins->LoadSkinDataInfo(R"({"role2": {"any": [{"ID": 12, "slotKey": "left", "imgName": "a"},
        {"ID": 13, "slotKey": "right", "imgName": "b"}, {"ID": 14, "slotKey": "lost", "imgName": "c"}]}})");
    skins->LoadSkinConfInfo(R"({"Role_2": {"any": [{"name": "boots", "SkinConfigID": "13|99|14|12"}]}})");
    Serve("a.png", png);
    Serve("b.png", png);
    std::string slots;
    // Role 2 is the one with these boots. Role 1 has none and role 4 isn't known, and each leaves
    // its own line in the log.
    for (const int role : {1, 2, 4})
        skins->ChangeSpriteByImgName(role, "boots",
                                     [&](SkinData piece, Sprite) { slots += piece.slotKey + " "; });
    Settle();
    EXPECT_EQ(slots, "right left ");
    EXPECT_EQ(At("role_fashion/a.png"), png);
    EXPECT_EQ(Logged("role 1 config is error ====>boots"), 1);
    EXPECT_EQ(Logged("role id is Error4"), 1);
}

TEST_F(OutfitTest, AnAnimationsActionRunsOnceAndMayStartTheNext) {
    const Ref<Node> figure = Node::Make("Friend");
    const Ref<Skeleton> skeleton = figure->Add<Skeleton>();
    std::string animations = "bone root parent=-\n";
    for (const char* name : {"daiji", "gaoxing", "qidai", "shuohua"})
        (animations += "animation ") += name + std::string(" seconds=1\n");
    Files::Write(folder + "/mime.skeleton", animations);
    BuiltIn::SetFolder(folder);
    skeleton->SetData("mime");
    const Ref<CharacterAnimController> cat = figure->Add<CharacterAnimController>();
    // Reports the end of the current animation by hand, so no time has to pass.
    const auto end = [&] { skeleton->onComplete.Raise(0, std::string(skeleton->Playing())); };
    EXPECT_EQ(skeleton->Playing(), "daiji");

    std::string done;
    // The first end runs the outer action, which starts the animation again with a new one; the
    // second end runs that. The third finds nothing left, so "again" stands once.
    cat->DoGaoXing([&] { cat->DoGaoXing([&] { done += "again "; }); });
    for (int i = 0; i < 3; i++) end();
    // This animation repeats, and the end of a round must not run its action.
    cat->DoQiDai([&] { done += "loop "; });
    end();
    EXPECT_EQ(done, "again ");
    cat->DoShuoHua();
    end();
    EXPECT_EQ(skeleton->Playing(), "daiji");
}

}  // namespace
