/*
 * Follows furniture from the table that describes it to the house that shows it. A style is opened
 * by stars, coins, coupons or a video, is kept in the preferences or the account, is announced by
 * the NewItem window and is then worn by its piece on the map. Most tests begin with Visit and a
 * number of stars, touch the map, the style strip or the furniture list, and check three things
 * together: what is shown, what is saved and which events were told. Raising allStarCount does
 * nothing by itself; UnlockItem has to be called for the new count to take effect.
 */
#include "app/features.h"
#include "engine/draw/image.h"
#include "engine/files/built_in.h"
#include "engine/ui/list_view.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/seams/account_section.h"
#include "game/homescene/garden/coin_guide.h"
#include "game/homescene/rooms/decorate_data_manager.h"
#include "game/homescene/rooms/decorate_item.h"
#include "game/homescene/rooms/list/decorate_list_view.h"
#include "game/homescene/rooms/list/decorate_show_list.h"
#include "game/homescene/rooms/rooms_manager.h"
#include "game/homescene/rooms/style_cell.h"
#include "tests/support/house_fixture.h"

using namespace DecorateDataManager;

namespace {

class FurnitureTest : public HouseTest {
protected:
    static std::string Shown(const std::string& piece) { return Thing(piece)->Get<DecorateItem>()->id; }
    // A piece without a picture keeps its RawImage but not at full alpha, so the alpha is what
    // tells them apart.
    static bool HasPicture(const std::string& piece) {
        return Thing(piece)->Get<RawImage>()->GetColour().a == 1;
    }
    // The titles of all windows that a visit of the home screen begins with.
    std::string NewsAtHome() {
        OpenHome();
        std::string titles;
        // Each Continue may bring the next window, so the loop ends only when none follows. Every
        // title gets a space after it, and no news gives an empty string.
        for (Pass(0.5); Shows("NewItem"); Touch("NewItem/Continue")) titles += Says("NewItem/Title") + " ";
        return titles;
    }
    // The map goes back to its first position so that the piece can be touched wherever an earlier
    // step left it. Cells count from 1, so cell 2 is the second style.
    void Choose(const std::string& piece, int cell) {
        Fingers().BackToOriginPos();
        Touch(piece);
        Touch(Format("StyleStrip/StyleCell[{}]", cell));
    }

    // Some numbers are given as text on purpose, such as a starCount of "30" and a pos_x of "1.5",
    // and must still be read as numbers. In changes a null removes the field, as merge_patch does,
    // which is how a row without a width is made.
    static Json Row(const char* name, int lockType, const char* suit, Json changes = Json::object()) {
        Json row{{"name", name},
                 {"lockType", lockType},
                 {"sprite", name},
                 {"starCount", "30"},
                 {"description", "新"},
                 {"category", ""},
                 {"Designated_Level_ID", "g1-7"},
                 {"Suit_ID", suit},
                 {"Level_show_index", 0},
                 {"coinNum", 0},
                 {"pos_x", "1.5"},
                 {"pos_y", 0},
                 {"width", 200},
                 {"height", 200}};
        row.merge_patch(changes);
        return row;
    }
};

}  // namespace

// ---- table and saves

TEST_F(FurnitureTest, TheTableKeepsItsOrderAndLeavesFaultyStylesOut) {
    // Loading the table also fills this list, so it is emptied first for the count below to belong
    // to this table alone.
    FinishUnlockManager::UnlockItemList.clear();
    MyDataSourceMgr::LoadDecorateJson(JsonText(
        {{"room2",
          {{"desk", {Row("desk1", 1, "9"), Row("desk2", 5, "1", {{"couponNum", 12}}), Row("desk1", 4, "1")}},
           {"bin",
            {Row("bin1", 3, "9"), Row("bin2", 1, "1", {{"width", nullptr}}), Row("../bin3", 1, "1")}}}},
         {"room1", {{"bed", Json::array({Row("bed1", 1, "1")})}}}}));
    // The three faults are the second desk1, bin2 without its width, and the name with a path in
    // it. Each costs only its own style; the rest of the piece is kept.
    EXPECT_EQ(Errors(), 3);

    const Room& room = RoomManager::instance->rooms.front();
    ASSERT_EQ(room.suitLockInfos.size(), 2u);
    // Suits stand in the order in which they first appear, 9 before 1, and each gathers its styles
    // across the pieces of the room.
    EXPECT_EQ(room.suitLockInfos[0],
              (std::pair{std::string("9"), Styles{Style("room2", "desk1"), Style("room2", "bin1")}}));
    // A row without couponNum gets 5.
    EXPECT_EQ(Style("room2", "desk1")->couponNum, 5);
    EXPECT_EQ(Style("room2", "desk2")->couponNum, 12);
    EXPECT_EQ(Style("room2", "desk1")->pos_x, 1.5f);
    // bed1 in the other room also wants 30 stars, but the first style to claim a number keeps it.
    EXPECT_EQ(MyDataSourceMgr::starUnlockItems, (std::map<int, StylePtr>{{30, Style("room2", "desk1")}}));
    EXPECT_EQ(MyDataSourceMgr::LevelUnlockItems.at("g1-7"), Style("room2", "bin1"));
    ASSERT_EQ(FinishUnlockManager::UnlockItemList.size(), 1u);
    EXPECT_EQ(FinishUnlockManager::UnlockItemList[0].room, "room2");
}

TEST_F(FurnitureTest, EveryShippedStyleHasItsPieceItsPicturesAndItsSuitsName) {
    Visit(0);
    int count = 0;
    for (const Room& room : RoomManager::instance->rooms)
        for (const auto& [suit, styles] : room.suitLockInfos)
            for (const StylePtr& style : styles) {
                count++;
                const std::string &name = style->spriteName, both = room.name + "_" + name;
                EXPECT_TRUE(RoomsMannager::Instance->PieceOf(*style)) << both;
                EXPECT_NE(GPLocalizeMgr::GetLocalizedValue(room.name + "_" + suit + "_name"), "");
                for (const std::string& path :
                     {"room_BG/" + both + "_real", "room_small/" + both, "room_small/" + both + "-lock",
                      room.name + "/" + name, room.name + "/" + name + "-lock"})
                    EXPECT_TRUE(Sprite::Exists("served/UI/" + path)) << path;
            }
    // Without a lower limit a table that failed to load would pass, because the loops would have
    // nothing to check.
    EXPECT_GE(count, 65);
}

TEST_F(FurnitureTest, TheAccountAnswersByWholeNamesAndLearnsWhatIsWon) {
    const unlockItemInfo& bed = *Style("room1", "bed2");
    LoginState::isLogin = true;
    // The longer name begins with the shorter one, so a plain search in the text would find the
    // bed as well. The preference set below says the bed is open, but with a login the account's
    // word counts.
    Record().unlockDecName = "itemroom1bedstand";
    Preferences::SetInt("itemroom1bed", 1);
    EXPECT_EQ(getItemUnlock("room1bedstand"), 1);
    EXPECT_EQ(getItemUnlock(bed), 0);

    // The second round must add nothing, or the names would stand twice in the lists.
    for (int twice = 0; twice < 2; twice++) {
        setItemUnlock(bed);
        setItemSkinUnlock(bed);
        setCurrentSkin(bed);
    }
    EXPECT_EQ(Record().unlockDecName.Get(), "itemroom1bedstand,itemroom1bed");
    EXPECT_EQ(Record().unlockDecSkinName.Get(), "room1bed2");
    EXPECT_EQ(Record().currentUseDecName.Get(), R"({"idroom1bed":"bed2"})");
    // The answers must be the same without the account, so what is won has to be kept in the
    // preferences too.
    for (const bool isLogin : {true, false}) {
        LoginState::isLogin = isLogin;
        EXPECT_TRUE(getItemUnlock(bed) && getItemSkinUnlock(bed) && getCurrentSkin(bed) == "bed2");
    }
}

// ---- what stars open

TEST_F(FurnitureTest, ACheckOpensAllReachedStylesButOneRoom) {
    Visit(4);
    Board().allStarCount = 15;
    Window().UnlockItem(UnlockWay::stars, false);
    EXPECT_EQ(Told("decoration_unlock", "star"), 3);
    // 3 is the state of an opened room. room3 stays at 0 although the same 15 stars are enough for
    // it, because one check opens one room; the second check at the end brings it.
    EXPECT_EQ(Preferences::GetInt("room_lock_state_room2"), 3);
    EXPECT_EQ(Preferences::GetInt("room_lock_state_room3"), 0);
    Pass(0.2);
    EXPECT_FALSE(Shows("room2/Veil"));
    EXPECT_EQ(Shown("room1/rug"), "rug1");

    Window().Show(NewItemWindow::offerToGoHome);
    Pass(0.5);  // the rug's picture must not land on the room's
    EXPECT_EQ(Says("NewItem/Title"), "新房间打开啦");
    EXPECT_EQ(Thing("NewItem/Picture")->Get<Image>()->GetSprite().name, "room2");
    EXPECT_EQ(Told("decoration_pageshow", "game"), 1);
    Touch("NewItem/Continue");
    // All that one check has opened is told by a single window here, so asking again must show
    // nothing.
    Window().Show(NewItemWindow::offerToGoHome);
    EXPECT_FALSE(Shows("NewItem"));
    Window().UnlockItem(UnlockWay::stars, false);
    EXPECT_EQ(Preferences::GetInt("room_lock_state_room3"), 3);
}

TEST_F(FurnitureTest, WhatALevelHasOpenedIsShownAtHomeEachByItselfAndOnce) {
    // Room 2 is made to open at 7 stars, so the round from 4 to 7 brings both furniture and a
    // room. The repeated check at 7 must not add a fourth window.
    MyDataSourceMgr::roomUnLockFactor = {{"room2", 7}};
    Visit(0);
    for (const int stars : {4, 7, 7}) {
        Board().allStarCount = stars;
        Window().UnlockItem(UnlockWay::stars, true);
    }
    EXPECT_EQ(NewsAtHome(), "新家具到啦 新房间打开啦 新家具到啦 ");
    EXPECT_EQ(NewsAtHome(), "");

    Board().allStarCount = 12;
    Window().UnlockItem(UnlockWay::stars, true);
    // A thing that was already shown elsewhere is taken out of the waiting news, and the others
    // stay.
    NewItemWindow::Instance->WasShown({.room = "room1", .name = "window1"});
    EXPECT_EQ(NewsAtHome(), "新家具到啦 ") << "the rug: a result's card has shown the window";

    Board().allStarCount = 18;
    Window().UnlockItem(UnlockWay::stars, true);
    RegisterFeatures();
    // News from the check at 18 stars is still waiting, and clearing the account's sections must
    // drop it before the next visit.
    AccountSections::Clear();
    EXPECT_EQ(NewsAtHome(), "") << "another player has come";
}

TEST_F(FurnitureTest, ANewRoomIsToldOnceThoughItsFirstWallpaperComesWithIt) {
    MyDataSourceMgr::roomUnLockFactor = {{"room2", 24}};
    Visit(22);
    // At 24 stars the room and its first wallpaper come together and give one window, the room's.
    // At 27 ordinary furniture is told again.
    for (const auto& [stars, news] : {std::pair{24, "新房间打开啦 "}, {27, "新家具到啦 "}}) {
        Board().allStarCount = stars;
        Window().UnlockItem(UnlockWay::stars, true);
        EXPECT_EQ(NewsAtHome(), news) << stars;
    }
    EXPECT_EQ(Shown("room2/wallPaper"), "wallPaper1");
}

TEST_F(FurnitureTest, TheNewThingsPictureBreathesOnAndOn) {
    const struct {
        void (GetDecorateWindow::*breathe)();
        float least, most;
    } cases[] = {{&GetDecorateWindow::ToBig, 0.8f, 0.85f}, {&GetDecorateWindow::Aniamtion, 0.83f, 0.88f}};
    for (const auto& [breathe, least, most] : cases) {
        Visit(0);
        (Window().*breathe)();
        // Over three seconds go by first, so a movement that plays once and stops would fail. The
        // 90 frames after that must reach both ends of the range.
        Pass(3.2);
        std::vector<float> scales;
        for (int frame = 0; frame < 90; frame++, Frame())
            scales.push_back(Window().node->FindDeep("Picture")->Scale().x);
        EXPECT_NEAR(std::ranges::min(scales), least, 0.005);
        EXPECT_NEAR(std::ranges::max(scales), most, 0.005);
    }
}

TEST_F(FurnitureTest, EverySceneThatGivesStarsHasTheWindowThatKeepsTheirPromise) {
    using namespace SceneName;
    // A scene that isn't among the built-in files is passed over; one that exists must contain the
    // window's template.
    for (const char* scene : {findItems, jigsaw, difference, story, clues})
        if (const auto text = BuiltIn::Read(Format("scenes/{}.scene", scene)))
            EXPECT_NE(text->find(": Rooms/NewItemWindow"), text->npos) << scene;
}

TEST_F(FurnitureTest, TheFirstFriendIsAnnouncedOnceAndOnlyByALevel) {
    Visit(0);
    Board().curGameIndex = HomePage::findItems;  // in the house they say hello themselves
    Board().allStarCount = Roles().GetRoleData(1).conditionStar;
    // The first round comes from no level and announces nobody, and it must not use up the
    // announcement, which belongs to the second. The third finds it already made.
    for (const auto& [checkRole, isAnnounced] : {std::pair{false, false}, {true, true}, {true, false}}) {
        // Two checks in a row must neither lose the announcement nor change it.
        for (int star = 0; star < 2; star++) Window().UnlockItem(UnlockWay::stars, checkRole);
        Window().Show(NewItemWindow::offerToGoHome);
        EXPECT_EQ(Says("NewItem/Title") == "获得新角色", isAnnounced);
        Window().Hide();
        Pass(0.2);
    }
}

TEST_F(FurnitureTest, AClosedRoomShowsItsProgressAndLeadsToTheNearestLevel) {
    // The number on the board has no effect until SetRoomUnLockFactor carries it over to the
    // rooms.
    Board().room2_Unlock = 24;
    MyDataSourceMgr::SetRoomUnLockFactor();
    Visit(12);
    EXPECT_EQ(TextOf("room2/Veil"), "<color=#C4FF94>12</color>/24");
    RoomsMannager::Redraw();
    // 12 of 24 stars fill half of the water, and at half the wave stands at y 0.
    EXPECT_EQ(Thing("room2/Water")->Get<Image>()->Fill(), 0.5f);
    EXPECT_NEAR(Stage::Find("room2/Veil/Bubble/Inside/Wave1")->AnchoredPosition().y, 0, 0.01f);

    Touch("room2/stove");
    EXPECT_EQ(Says("StarTip/Missing"), "还差12");
    EXPECT_FALSE(Shows("StyleStrip") || Told("decoration_chooseitem"));
    AddScene("GameScene1", "Level");
    // Level 41 does not exist, so the way to the nearest level must end at the last one, g1-40.
    Board().currenPlayMaxLevel = 41;  // all forty are won
    Touch("StarTip/Play");
    EXPECT_EQ(Scenes::Active(), "GameScene1");
    EXPECT_EQ(Board().templateName, "g1-40");
    EXPECT_FALSE(ScenePath::isPanelShowing);
}

TEST_F(FurnitureTest, ARoomThatWaitsOpensAtATapOnTheMapOrInTheList) {
    // 1 is a room that has its stars but waits for the player's tap; 3 is one that was opened. The
    // visit alone must not turn 1 into 3.
    for (const char* room : {"room1", "room2", "room3"})
        Preferences::SetInt(std::string("room_lock_state_") + room, 1);
    Visit(0);
    EXPECT_EQ(Preferences::GetInt("room_lock_state_room1"), 1);
    EXPECT_TRUE(Thing("room2/Padlock") && !Thing("room2/Badge"));
    Touch("room2/fridge", 1);
    EXPECT_EQ(Preferences::GetInt("room_lock_state_room2"), 3);
    // One tap both opens the room and chooses the piece under it.
    EXPECT_TRUE(Shows("StyleStrip") && !Shows("room2/Veil"));

    Touch("Furniture");
    const auto& lines = Part<DecorateListView>().Lines();
    const auto lastHeader = std::ranges::find(lines.rbegin(), lines.rend(), "RoomLine", &lineData::lineName);
    // A reverse iterator is turned into a row from the front: of ten lines with the last header at
    // index 7, rend is 8 steps away, and 8 - 1 gives 7.
    const int row = static_cast<int>(lines.rend() - lastHeader) - 1;
    Stage::Find("FurnitureList")->GetInChildren<ListView>()->MoveTo(row);
    Pass(0.2);
    // A cell of a closed room answers only with a tip; the padlock in the room's header is what
    // opens it.
    Touch("FurnitureList/ListCell");
    EXPECT_EQ(Says("FurnitureTip"), "先把这个房间打开吧");
    Touch("RoomHeader/Padlock", 1);
    EXPECT_EQ(Preferences::GetInt("room_lock_state_room3"), 3);
    EXPECT_FALSE(Thing("RoomHeader/Padlock") || Thing("RoomHeader/Haze") || Shows("room3/Veil"));
}

// ---- choosing and earning styles

TEST_F(FurnitureTest, TheFrontPieceOffersItsStylesAndNewOnesAreMarkedUntilUsed) {
    Visit(4);
    EXPECT_TRUE(HasPicture("room1/bed") && !HasPicture("room1/wardrobe"));
    EXPECT_EQ(Says("room1/wardrobe/Price"), "22");
    Choose("room1/bed", 1);  // its second style has opened in its cell
    // The second style is open but not yet used, which marks both the piece and the button of the
    // list. Using it takes both marks away.
    EXPECT_TRUE(Thing("room1/bed/new") && Shows("Furniture/redDot"));

    Touch("StyleStrip/StyleCell[2]");
    EXPECT_EQ(Shown("room1/bed"), "bed2");
    EXPECT_EQ(Preferences::GetString("Dspriteroom1bed"), "bed2");
    EXPECT_TRUE(Thing("StyleCell[2]")->Find("Chosen")->IsActive() &&
                !Thing("StyleCell[1]")->Find("Chosen")->IsActive());
    EXPECT_FALSE(Thing("room1/bed/new") || Shows("Furniture/redDot"));
    EXPECT_EQ(Told("decoration_changestyle", R"("decoration_main","style_id":"room1_bed2")"), 1);

    Touch("room1/wardrobe");
    EXPECT_EQ(Told("decoration_chooseitem"), 1);
    Fingers().targetPivot->SetAnchoredPosition({0, -620});
    Touch("Billboard");
    EXPECT_FALSE(Shows("StyleStrip"));
}

TEST_F(FurnitureTest, ALockedStyleEndsTheBedsGuideAndFreesTheMap) {
    Board().guide_FirsthomeSwitch = 1;
    Visit(4);
    ASSERT_TRUE(HomeController::Instance->isDecorateTutor);
    Touch("room1/bed");
    Thing("StyleStrip/StyleCell[3]")->Get<DecoratelevelUpItemCell>()->ClickOnItem(0);
    // Choosing a style that is still locked must also finish the guide, or the map would stay
    // fixed with nothing left to tap.
    Pass(0.6);
    EXPECT_EQ(Told("firsthome_guide", R"("step":3)"), 1);
    EXPECT_TRUE(Game5FingerController::isMoveEnabled && !HomeController::Instance->isDecorateTutor);
}

TEST_F(FurnitureTest, NoGuideWaitsForATapOnAPieceThatTheTableLacks) {
    // Asked with the shipped table first, so that the later no is due to the empty table and not
    // to the coins or the garden.
    ASSERT_TRUE(CoinGuide::HasSomethingToBuy());
    MyDataSourceMgr::LoadDecorateJson("{}");
    Board().guide_FirsthomeSwitch = 1;
    Visit(4);
    EXPECT_FALSE(HomeController::Instance->isDecorateTutor);
    EXPECT_FALSE(CoinGuide::HasSomethingToBuy());
}

TEST_F(FurnitureTest, ATipOffersTheWayToPayThatFits) {
    Visit(12);
    struct {
        int gardenLevel, coins, cell;
        const char *offer, *words;
    } const cases[] = {{0, 100, 2, "NoGarden", "花费100解锁"},
                       {1, 99, 2, "Collect", "还差1"},
                       {1, 100, 2, "Buy", "花费100解锁"},
                       {0, 0, 3, "Redeem", "花费5解锁"}};
    for (const auto& price : cases) {
        Preferences::SetInt("garden_level", price.gardenLevel);
        CurrencyMgr::SaveCoin(price.coins);
        Choose("room1/rug", price.cell);
        // Exactly one of the four ways may be offered, so the other three must be absent as well.
        for (const std::string offer : {"NoGarden", "Collect", "Buy", "Redeem"})
            EXPECT_EQ(Thing("CoinTip/" + offer) != nullptr, offer == price.offer) << price.offer;
        EXPECT_TRUE(Thing(price.words)) << price.words;
        Touch("CoinTip/Close", 0.9);
        // The tip takes about a second to close and counts as a panel until then: still after 0.9
        // seconds, no longer after 1.1.
        EXPECT_TRUE(ScenePath::isPanelShowing);
        Pass(0.2);
        EXPECT_FALSE(ScenePath::isPanelShowing || Shows("CoinTip"));
    }
}

TEST_F(FurnitureTest, GoingForCoinsLeavesNothingInFrontOfTheGarden) {
    Visit(4);
    Touch("Furniture");
    Touch("ListCell[2]");  // the bedside table
    Touch("CoinTip/Collect", 1.2);
    EXPECT_FALSE(Shows("CoinTip") || Shows("FurnitureList"));
    // The list must be closed in the manager's state too, not only out of sight, and the map must
    // be free to move again once it has gone to the garden.
    EXPECT_EQ(RoomsMannager::Instance->listType, RoomsMannager::listClosed);
    EXPECT_EQ(Fingers().targetPivot->AnchoredPosition(), (Vec2{0, 2145}));
    EXPECT_TRUE(Fingers().IsEnabled());
}

TEST_F(FurnitureTest, AStyleIsPaidOnceAndNeverHadUnpaid) {
    Visit(4);
    CurrencyMgr::SaveCoin(250);
    Choose("room1/wardrobe", 2);
    // The tip was opened with enough coins and still offers Buy. The price has to be checked again
    // at the press, so 50 coins buy nothing.
    CurrencyMgr::SaveCoin(50);
    Touch("CoinTip/Buy");
    EXPECT_FALSE(getItemSkinUnlock(*Style("room1", "wardrobe2")));
    Touch("CoinTip/Close", 1.1);

    CurrencyMgr::SaveCoin(250);
    Touch("StyleStrip/StyleCell[2]");
    const Ref<Button> buy = Thing("CoinTip/Buy")->Get<Button>();
    // Both presses come in the same frame, before the tip can close. Only one may be paid, so 250
    // coins become 150 and one event is told.
    for (int twice = 0; twice < 2; twice++) buy->onClick.Raise();
    Pass(0.5);
    EXPECT_EQ(CurrencyMgr::getCoin(), 150);
    EXPECT_EQ(Told("decoration_unlock", "coin"), 1);
    // With no style on the piece yet, the window offers Use but no way to go on without it.
    EXPECT_FALSE(Thing("NewItem/Continue"));  // the piece is still bare
    Touch("NewItem/Use");
    EXPECT_TRUE(Shown("room1/wardrobe") == "wardrobe2" && HasPicture("room1/wardrobe"));
    EXPECT_EQ(Told("decoration_changestyle", "page"), 1);

    CurrencyMgr::SetCoupon(4);
    Choose("room1/lamp", 3);
    Touch("CoinTip/Redeem");
    EXPECT_TRUE(Thing("礼券不够啦") && !Shows("NewItem"));
    // Five coupons are just enough. They go down to 0, and the 150 coins must stay untouched.
    CurrencyMgr::SetCoupon(5);
    Touch("CoinTip/Redeem");
    EXPECT_TRUE(getItemSkinUnlock(*Style("room1", "lamp3")) && CurrencyMgr::getCoupon() == 0 &&
                CurrencyMgr::getCoin() == 150);
}

TEST_F(FurnitureTest, OnlyAWatchedVideoBringsItsStyle) {
    Visit(10);
    const unlockItemInfo& window = *Style("room1", "window3");
    Choose("room1/window", 3);
    EXPECT_EQ(Told("reward_location", "fur"), 1);
    // Closing the video early gives nothing and also forgets the chosen style, so that a later
    // reward can't bring it.
    EndVideo(ADSStateManager::RewardedClosedCallBack);
    EXPECT_FALSE(getItemSkinUnlock(window) || Window().unlockItem);
    Touch("StyleStrip/StyleCell[3]");
    // A completed video for another kind of reward must not open the style either.
    ADSStateManager::RewardedCompletedCallBack.Raise(RewardType::Bee);
    EXPECT_FALSE(getItemSkinUnlock(window));

    Touch("StyleStrip/StyleCell[3]");  // while the last request is still open
    EndVideo(ADSStateManager::RewardedCompletedCallBack);
    Pass(0.5);
    EXPECT_EQ(Told("decoration_unlock", "ad"), 1);
    // Continue keeps the style without using it: the piece still wears window1 and is marked as
    // having something new.
    Touch("NewItem/Continue");
    EXPECT_TRUE(getItemSkinUnlock(window) && Shown("room1/window") == "window1" && Thing("room1/window/new"));
    Touch("FindTab/Face");
    EXPECT_EQ(Told("reward_error"), 0);
}

TEST_F(FurnitureTest, WithoutAdvertsAVideoStyleWantsStarsBeyondReach) {
    Board().allAdsEnableState = false;
    Visit(10);
    Choose("room1/window", 3);
    // 989 missing with 10 stars means that the style asks for 999.
    EXPECT_EQ(Says("StarTip/Missing"), "还差989");
    Touch("StarTip/Close", 1.1);
    EXPECT_FALSE(Shows("StarTip"));

    // Opened directly through its cell, the style can be chosen like others, so only the price
    // stood in the way.
    Thing("StyleCell[3]")->Get<DecoratelevelUpItemCell>()->UnlockItem();
    Touch("StyleStrip/StyleCell[3]");
    EXPECT_EQ(Shown("room1/window"), "window3");
}

TEST_F(FurnitureTest, APieceWithoutItsPictureOrWithAForgottenStyleKeepsItsOutline) {
    Preferences::SetInt("itemroom1rug", 1);
    // rug9 is not a style of the table, and the bed's picture gets a name without a file. Both
    // pieces must end with their outline and not with a spinner that turns on.
    Preferences::SetString("idroom1rug", "rug9");
    Style("room1", "bed1")->spriteName = "lost";
    Visit(4);
    for (const std::string piece : {"room1/bed", "room1/rug"})
        EXPECT_TRUE(Thing(piece + "/Outline") && !Thing(piece + "/Spinner") && !HasPicture(piece)) << piece;
}

// ---- the list

TEST_F(FurnitureTest, TheListGoesSuitBySuitAndReportsItsVideosOnce) {
    Visit(4);
    Touch("Furniture");
    std::string rows;
    // A row of cells becomes its number of cells, any other row the first letter of its name, so
    // the whole list can be compared as one string.
    for (const lineData& line : Part<DecorateListView>().Lines())
        rows +=
            line.lineName == "DecorateLine" ? std::to_string(line.datas.size()) : line.lineName.substr(0, 1);
    std::string expected;
    for (const Room& room : RoomManager::instance->rooms) {
        expected += expected.empty() ? "R" : "JR";
        for (const auto& [suit, styles] : room.suitLockInfos) {
            expected += "T";
            // Four cells fit in a row, so a suit of 6 gives 4 and then 2, and no row mixes two
            // suits.
            for (size_t i = 0; i < styles.size(); i += 4)
                expected += std::to_string(std::min<size_t>(4, styles.size() - i));
        }
    }
    EXPECT_EQ(rows, expected);

    Touch("薄荷小床");
    EXPECT_EQ(Shown("room1/bed"), "bed2");
    EXPECT_EQ(Told("decoration_changestyle", "decoration_list"), 1);
    // Both rows are brought into sight, yet the list reports its videos once for the whole time it
    // is open.
    for (const int row : {7, 19}) {
        Stage::Find("FurnitureList")->GetInChildren<ListView>()->MoveTo(row);
        Pass(0.2);
    }
    Touch("FurnitureList/Close");
    EXPECT_EQ(Told("reward_location", "furlist"), 1);
    EXPECT_EQ(Told("reward_error", R"("furlist","error_code":"505")"), 1);
    EXPECT_FALSE(Shows("FurnitureList"));
}

TEST_F(FurnitureTest, ARowOfOnePieceGivesItsFirstStyle) {
    Visit(4);
    const StylePtr any = RoomManager::instance->getRoom("room2").suitLockInfos.front().second.front();
    const Styles& styles = RoomsMannager::Instance->PieceOf(*any)->AllStyles();
    // The first style must still be closed here, or the check below would not show that making the
    // row is what gives it.
    ASSERT_FALSE(getItemSkinUnlock(*styles.front()));
    const Ref<Node> row = Template("Rooms/PlainRow").Make();
    row->Get<DecorateListCell>()->createItemCell(styles, any->decorateGameItemName, "room2");
    EXPECT_EQ(row->ChildCount(), std::ssize(styles));
    // Building the cells opens the first style as a side effect, and none of the others.
    for (const StylePtr& style : styles) EXPECT_EQ(getItemSkinUnlock(*style), style == styles.front());
}

TEST_F(FurnitureTest, ThePlainListGrowsInThreeGoesAndIsEmptiedWhenClosed) {
    Visit(4);
    const Ref<Node> list = Template("Rooms/PlainList").Make(), rows = list->FindDeep("Rows");
    list->Get<DecorateShowList>()->Show();
    // The counts add up over time: 5 rows after 0.5 seconds, 10 after 1 and 25 after 2.2, so the
    // list isn't full when it first shows.
    for (const auto& [seconds, count] : {std::pair{0.5, 5}, {0.5, 10}, {1.2, 25}}) {
        Pass(seconds);
        EXPECT_EQ(rows->ChildCount(), count);
    }
    Touch("PlainList/Close");
    // The rows are destroyed and not just hidden, or the next Show would add its rows to the old
    // ones.
    EXPECT_TRUE(rows->ChildCount() == 0 && !list->IsActive());
}
