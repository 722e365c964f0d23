/*
 * Plays logins, saves, crashes and long sleeps frame by frame against a fake account service, and
 * compares the phone's records with the accounts. Play changes the records, LogIn and SaveNow run
 * frames until the exchange has had its time, and service.Get shows what has arrived.
 * service.Expect lines up how the next requests will fare, one mood for each, so the number and
 * order of requests matter to the tests; an empty list makes the service well again. Kill keeps
 * only what is on the disk, while Sleep keeps the memory but may end the login. Kill also makes a
 * new LoginController, so its Instance has to be read afresh afterwards.
 */
#include "engine/core/random.h"
#include "engine/files/built_in.h"
#include "engine/scene/routine.h"
#include "engine/scene/scene_builder.h"
#include "engine/scene/scenes.h"
#include "engine/scene/stage.h"
#include "engine/ui/button.h"
#include "engine/web/web.h"
#include "game/core/phone/wipe.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/platform/adverts/ads_manager.h"
#include "game/startup/account/account_service.h"
#include "game/startup/account/level_sync.h"
#include "game/startup/account/login_controller.h"
#include "game/startup/account/ui_login_dialog.h"
#include "tests/support/core_fixture.h"
#include "tests/support/download_fixture.h"
#include "tests/support/startup_service.h"

using Mood = FakeService::Mood;

// Notes the last tip that the player was shown.
struct TipsOfHome : HomeController {
    void ShowUnlockTipPopUp(const std::string& message, bool, bool, bool) override { tip = message; }
    std::string tip;
};

// A phone whose players come and go.
class LoginTest : public CoreTest {
protected:
    void SetUp() override {
        CoreTest::SetUp();
        AddScene("Gallery", "Home\n");
        Open();
    }
    void TearDown() override {
        Close();
        // Every test ends with this check, whatever else it looks at: the service must have noted
        // no fault in the requests it got.
        EXPECT_EQ(service.Faults(), std::vector<std::string>());
        CoreTest::TearDown();
    }

    void Open() {
        Preferences::SetInt("isOpenLogin", 1);
        Node::Make("LoginController")->Add<LoginController>();
        Frames(2);
        LoginController::Instance->isNeedWait = false;
    }
    void Close() {
        if (LoginController::Instance) LoginController::Instance->node->Destroy();
        Stage::BuryDead();
        Web::Stop();
    }
    // The battery falls out: whatever isn't on the disk is lost.
    void Kill() {
        // The old controller and the web go first, so that no answer under way can reach the new
        // start.
        Close();
        Start();
        Open();
    }

    void Frames(int count) {
        while (count-- > 0) Frame();
    }

    // This only hands over the messaging app's answer and returns. Tests that interrupt a login,
    // or lay one over another, use it instead of LogIn.
    void BeginLogin(const std::string& openid, const std::string& avatar = "") {
        LoginController::Instance->loginType = "weixin";
        LoginController::Instance->LoginSucceeded(
            JsonText({{"pt", "weixin"}, {"openid", openid}, {"Nickname", ""}, {"AvatarURL", avatar}}));
    }
    bool LogIn(const std::string& openid, const std::string& avatar = "") {
        BeginLogin(openid, avatar);
        // It gives up after 2000 frames. isLogin is looked at before each frame, so if it still
        // stands from an earlier login, the loop ends at once and the result says nothing about
        // the new one.
        for (int i = 0; i < 2000 && !LoginState::isLogin; i++) Frame();
        Frames(2);
        return LoginState::isLogin;
    }
    void Play(const std::string& level, const std::string& found, int count) {
        DB::UpdateHistoryFindedItemsInfo(level, found, count);
        // A level has at most three stars: one thing found gives 1, seventeen give 3.
        DB::UpdateHistoryStarsInfo(level, std::min(count, 3));
    }
    static void Sleep(int seconds) {
        Stage::TellFocus(false);
        // The clock moves while the focus is away, so the seconds count as time in the background.
        // In these tests 60 leave the login standing and 3600 end it.
        Clock::SkipBackground(seconds);
        Stage::TellFocus(true);
    }
    // 660 frames are eleven seconds at 60 a second, just enough for one save to fall due.
    void SaveNow() { Frames(11 * 60); }  // the account is saved every ten seconds
    std::string Found(const std::string& openid, const std::string& level) {
        return TextIn(service.Get(openid).levels[level], "FindedItems");
    }
    static std::string FoundHere(const std::string& level) {
        const HistoryInfo* const info = DB::inst->hislist.Find(level);
        return info ? info->FindedItems : "(none)";
    }

    FakeService service;
};

TEST_F(LoginTest, ANewAccountAdoptsWhatThePlayerHas) {
    Play("g1-00-001", "cat,hat", 2);
    Preferences::SetInt("allStar", 40);
    ASSERT_TRUE(LogIn("anna"));
    // The account is new, so the phone's records win and go up: isUseLocal tells which side was
    // chosen.
    EXPECT_TRUE(LoginState::isUseLocal);
    EXPECT_EQ(Found("anna", "g1-00-001"), "cat,hat");

    Play("g1-00-002", "bee", 1);
    SaveNow();
    EXPECT_EQ(Found("anna", "g1-00-002"), "bee");
    EXPECT_EQ(IntIn(service.Get("anna").user, "star"), 40);
    // This marks the account as used. A login that finds it set takes the account's records,
    // unless the phone had already won before.
    EXPECT_EQ(IntIn(service.Get("anna").user, "IsLogined"), 1);
}

TEST_F(LoginTest, AnotherPlayersAccountReplacesEverything) {
    Play("g1-00-001", "annas", 1);
    Play("g1-00-003", "annas", 1);
    ASSERT_TRUE(LogIn("anna"));
    LoginController::Instance->Logout();
    Frames(5);

    // The account is marked as used, so it wins over what anna has left on the phone. The
    // Magnifier value is there to show that fields untouched by the test survive as well.
    service.Put(
        "ben",
        {77,
         {{"star", 9}, {"coin", 5}, {"IsLogined", 1}, {"Magnifier", 50}},
         {{"g1-00-001", {{"name", "g1-00-001"}, {"star", 1}, {"FindedItems", "bens"}, {"progress", 7}}}}});
    const Json before = service.Get("ben").user;
    ASSERT_TRUE(LogIn("ben"));
    EXPECT_FALSE(LoginState::isUseLocal);
    EXPECT_EQ(FoundHere("g1-00-001"), "bens");
    // Ben's account doesn't know this level. Merging alone would leave anna's record standing, so
    // it has to be removed, and its stars in the preferences with it.
    EXPECT_EQ(FoundHere("g1-00-003"), "(none)");
    EXPECT_EQ(Preferences::GetInt("Game1HighestStartNum_g1-00-003"), 0);

    // The next start finds the same player, and changes nothing of what they had.
    Kill();
    LoginController::Instance->AutoLogin();
    SaveNow();
    ASSERT_TRUE(LoginState::isLogin);
    // Every field is compared with the state before ben's first login, so neither that login nor
    // the restart may have saved a changed or empty value over it.
    for (const auto& [name, value] : before.items())
        EXPECT_EQ(ValueIn(service.Get("ben").user, name), value) << name;
    EXPECT_EQ(Found("anna", "g1-00-001"), "annas");
    EXPECT_EQ(Found("anna", "g1-00-003"), "annas");
}

// Two players share a phone that crashes at any moment and a service that fails. Nobody ever gets what is the
// other's, and what was played while logged in reaches its account.
TEST_F(LoginTest, NothingCrossesAndNothingIsLost) {
    std::map<std::string, std::map<std::string, std::string>> played;
    for (int turn = 0; turn < 16; turn++) {
        const std::string player = Random::Range(0, 2) ? "anna" : "ben";
        SCOPED_TRACE(Format("turn {}, {}", turn, player));
        // These logins are cut off after a few frames, so the crash falls on different steps of
        // the exchange from turn to turn.
        for (int crash = Random::Range(0, 3); crash > 0; crash--) {
            BeginLogin(player);
            Frames(Random::Range(0, 8));
            Kill();
        }
        std::vector<Mood> moods;
        for (int i = Random::Range(0, 20); i > 0; i--)
            moods.push_back(static_cast<Mood>(Random::Range(0, 4)));
        // Each request uses up a mood, so the logins and restarts below succeed at the latest some
        // time after the list has run out.
        service.Expect(moods);
        while (!LogIn(player)) Kill();

        for (int i = 0; i < 3; i++) {
            const std::string level = Format("g1-00-{:03}", Random::Range(1, 7));
            // The text names the player and the turn, such as "anna-5". The equality check further
            // down thus finds anything lost or outdated, and starts_with finds anything that
            // crossed over.
            played[player][level] = Format("{}-{}", player, turn);
            Play(level, played[player][level], turn + 1);
        }
        // The first request reaches the service but its answer doesn't come back, and the next one
        // fails. The second SaveNow gives the phone time to make up for both.
        service.Expect({Mood::Lost, Mood::Error});
        SaveNow();
        SaveNow();
        if (Random::Range(0, 2)) LoginController::Instance->Logout();
        Kill();

        // Everything played since the first turn is compared, so a later turn must not damage what
        // an earlier one has brought in.
        for (const auto& [who, levels] : played)
            for (const auto& [level, found] : levels)
                ASSERT_EQ(Found(who, level), found) << who << " " << level;
        for (const char* who : {"anna", "ben"}) {
            const auto account = service.Get(who);
            for (const auto& [level, record] : account.levels)
                ASSERT_TRUE(TextIn(record, "FindedItems").starts_with(who)) << level << " of " << who;
        }
    }
}

TEST_F(LoginTest, ALoginThatGaveUpLeavesNothingForTheNextAccount) {
    Play("g1-00-001", "guests", 1);
    // The login itself goes well and the six errors meet the exchange after it: five steps, the
    // first of them tried twice, make 1 + 5 + 1 = 7 requests.
    std::vector<Mood> moods(7, Mood::Error);
    moods.front() = Mood::Well;
    service.Expect(moods);
    ASSERT_FALSE(LogIn("anna"));
    EXPECT_EQ(service.Requests(), 7) << "five steps, and only the first has a second try";
    EXPECT_EQ(Preferences::GetInt("AutoLogin"), 0);

    ASSERT_TRUE(LogIn("ben"));
    SaveNow();
    // The guest's level was already bound to anna when her login gave up. It may not go to ben,
    // and ben's login clears it from the phone, so neither account has it.
    EXPECT_TRUE(service.Get("ben").levels.empty()) << "the device had become the first account's";
    EXPECT_TRUE(service.Get("anna").levels.empty());
}

TEST_F(LoginTest, ADeviceThatWonStaysTheWinnerThoughTheExchangeGaveUp) {
    Play("g1-00-001", "guests", 1);
    Preferences::SetInt("CoinCount", 80);
    std::vector<Mood> moods(7, Mood::Error);
    moods.front() = Mood::Well;
    service.Expect(moods);
    ASSERT_FALSE(LogIn("anna"));
    // Marking the account as used would normally let it win the next login. The phone had been
    // chosen before the exchange broke off, and that choice must outlast the restart.
    auto usedElsewhere = service.Get("anna");
    usedElsewhere.user["IsLogined"] = 1;
    service.Put("anna", usedElsewhere);

    Kill();
    ASSERT_TRUE(LogIn("anna"));
    // The 80 coins were the guest's. Had the account won this time, they would have been replaced
    // by its own count.
    EXPECT_EQ(Preferences::GetInt("CoinCount"), 80);
    EXPECT_EQ(Found("anna", "g1-00-001"), "guests");
}

TEST_F(LoginTest, AStalePhoneLowersNoStars) {
    Play("g1-00-001", "kite", 1);
    ASSERT_TRUE(LogIn("anna"));
    SaveNow();
    Kill();
    auto playedElsewhere = service.Get("anna");
    // The phone still has 1 star for this level while the account has 3 from elsewhere.
    playedElsewhere.levels["g1-00-001"].update({{"star", 3}, {"progress", 12}});
    service.Put("anna", playedElsewhere);

    service.Expect({Mood::Well, Mood::Error, Mood::Error});  // the first look at the level fails
    ASSERT_TRUE(LogIn("anna"));
    SaveNow();
    // When the look at the level fails, the phone doesn't know about the 3 stars. It must hold
    // back its own record until it does, or the save would put 1 in their place.
    EXPECT_EQ(IntIn(service.Get("anna").levels["g1-00-001"], "star"), 3);
    EXPECT_EQ(Preferences::GetInt("Game1HighestStartNum_g1-00-001"), 3);
}

// The other phone has won the level, and has found one thing again since.
TEST_F(LoginTest, AStalePhoneLowersNoStarsOfALevelThatLooksTheSame) {
    Play("g1-00-001", "kite", 1);
    ASSERT_TRUE(LogIn("anna"));
    SaveNow();
    Kill();
    auto playedElsewhere = service.Get("anna");
    // Only the stars change. The things found and the progress stay as this phone last saved them,
    // so a comparison of those shows no difference.
    playedElsewhere.levels["g1-00-001"]["star"] = 3;
    service.Put("anna", playedElsewhere);
    const auto stars = [&] { return IntIn(service.Get("anna").levels["g1-00-001"], "star"); };

    const int before = service.Requests();
    ASSERT_TRUE(LogIn("anna"));
    Frames(60);
    EXPECT_EQ(service.Requests() - before, 2) << "the login and a save: no level is asked for";

    service.Expect({Mood::Error, Mood::Error});  // the first look at the level fails
    // Two things found give 2 stars here, fewer than the 3 in the account, and the level has to go
    // up because of the new find.
    Play("g1-00-001", "kite,sun", 2);
    SaveNow();
    EXPECT_EQ(stars(), 3);
    SaveNow();
    EXPECT_EQ(stars(), 3);
    // After the second save both sides are joined: the new find from this phone and the higher
    // stars from the other.
    EXPECT_EQ(Found("anna", "g1-00-001"), "kite,sun");
    EXPECT_EQ(Preferences::GetInt("Game1HighestStartNum_g1-00-001"), 3);
}

// The tablet was played on while this phone slept. In a level nothing disturbs the player, and home logs in.
TEST_F(LoginTest, APhoneThatWakesUndoesNothingOfAnotherPhone) {
    Play("g1-00-001", "kite", 1);
    ASSERT_TRUE(LogIn("anna"));
    SaveNow();
    Sleep(60);
    EXPECT_TRUE(LoginState::isLogin);

    for (const bool isHome : {false, true}) {
        auto playedElsewhere = service.Get("anna");
        // Each round brings another appearance and another level, so the second can't pass on what
        // the first has left.
        playedElsewhere.user["unlockAppearance"] = Format(R"({{"theme{}":""}})", isHome);
        playedElsewhere.levels[Format("g1-00-00{}", isHome + 3)] = {{"star", 3}, {"progress", 12}};
        service.Put("anna", playedElsewhere);
        const Ref<Node> home = isHome ? Node::Make("Home") : nullptr;
        if (home) home->Add<TipsOfHome>();

        Sleep(3600);
        Play("g1-00-001", Format("kite,sun{}", isHome), 2);
        CurrencyMgr::DirectAddCoin(30);
        Frames(2);
        // Without a home on the stage nobody logs in by themselves: the wait changes nothing, and
        // the test has to ask for it. At home the login comes of its own accord.
        if (!isHome) {
            SaveNow();
            EXPECT_FALSE(LoginState::isLogin);
            LoginController::Instance->AutoLogin();
        }
        SaveNow();
        ASSERT_TRUE(LoginState::isLogin);
        EXPECT_EQ(service.Get("anna").user["unlockAppearance"], playedElsewhere.user["unlockAppearance"]);
        // Each round wins 30 coins while the phone is logged out, so the account must have 30
        // after the first and 60 after the second.
        EXPECT_EQ(IntIn(service.Get("anna").user, "coin"), isHome ? 60 : 30);
        EXPECT_EQ(Found("anna", "g1-00-001"), Format("kite,sun{}", isHome));
    }
}

// In a tunnel no save arrives, or only its answer gets lost. The phone sleeps and logs in anew.
TEST_F(LoginTest, CoinsSpentOrWonOfflineCountOnce) {
    // The four rounds lead from 500 to 300, 400, 200 and 300.
    int coins = 500;
    CurrencyMgr::DirectAddCoin(coins);
    ASSERT_TRUE(LogIn("anna"));
    SaveNow();
    Node::Make("Home")->Add<TipsOfHome>();
    for (const Mood mood : {Mood::Error, Mood::Lost})
        for (const int change : {-200, 100}) {
            CurrencyMgr::DirectAddCoin(change);
            coins += change;
            // After Error the service lacks the change, and after Lost it has it, but the phone
            // sees a failure both times. The next login has to tell the two apart, or a change
            // would be dropped or counted twice.
            service.Expect({mood, mood});
            SaveNow();
            Sleep(3600);
            SaveNow();
            ASSERT_TRUE(LoginState::isLogin);
            EXPECT_EQ(CurrencyMgr::getCoin(), coins) << change;
            EXPECT_EQ(IntIn(service.Get("anna").user, "coin"), coins) << change;
        }
}

TEST_F(LoginTest, CouponsSpentOfflineStaySpent) {
    CurrencyMgr::SetCoupon(12);
    ASSERT_TRUE(LogIn("anna"));
    SaveNow();
    Node::Make("Home")->Add<TipsOfHome>();
    // First the account still has 12 and the phone 7: nobody else touched it, so 7 stands. Then
    // the phone goes down to 2 while the account rises from 7 to 10, and 10 stands.
    for (const int wonElsewhere : {0, 3}) {
        CurrencyMgr::addCoupon(-5);
        service.Expect({Mood::Error, Mood::Error});
        SaveNow();
        auto account = service.Get("anna");
        const int there = IntIn(account.user, "coupon") + wonElsewhere;
        account.user["coupon"] = there;
        service.Put("anna", account);
        // Coupons aren't added up like coins: as soon as the account's count was changed
        // elsewhere, it replaces the phone's.
        const int expected = wonElsewhere ? there : CurrencyMgr::getCoupon();
        Sleep(3600);
        SaveNow();
        ASSERT_TRUE(LoginState::isLogin);
        EXPECT_EQ(CurrencyMgr::getCoupon(), expected);
        EXPECT_EQ(IntIn(service.Get("anna").user, "coupon"), expected);
    }
}

// The phone is put away in a level, a moment after a save has failed.
TEST_F(LoginTest, NoSecondTryOfASaveUndoesWhatAnotherPhoneHasDone) {
    ASSERT_TRUE(LogIn("anna"));
    SaveNow();
    CurrencyMgr::DirectAddCoin(5);
    service.Expect({Mood::Error});
    const int before = service.Requests();
    // The loop stops as soon as the save has reached the service. The five frames after it let the
    // phone read the failure while its second try is still to come.
    for (int i = 0; i < 11 * 60 && service.Requests() == before; i++) Frame();
    Frames(5);
    auto account = service.Get("anna");
    account.user["unlockAppearance"] = R"({"seaside":""})";
    service.Put("anna", account);
    // After so long the pending try carries old records. Sending it would put the former
    // appearance over "seaside".
    Sleep(3600);
    SaveNow();
    EXPECT_EQ(service.Get("anna").user["unlockAppearance"], account.user["unlockAppearance"]);
}

// An older save might arrive last.
TEST_F(LoginTest, OneSaveIsUnderWayAtATime) {
    ASSERT_TRUE(LogIn("anna"));
    SaveNow();
    const int before = service.Requests();
    // While this lock is held the service deals with no request, so the first save stays under way
    // during all three changes.
    auto tunnel = service.Tunnel();
    for (const int found : {1, 2, 3}) {
        Play("g1-00-001", Format("kite{}", found), found);
        // Eleven seconds make a save due each time, yet the first one hasn't ended.
        Sleep(11);
        Frames(2);
    }
    tunnel.unlock();
    while (service.Requests() == before) usleep(1000);
    // A second request sent alongside the first would show up in this pause. No frame runs here,
    // so the phone can't have sent it only now.
    usleep(50'000);
    EXPECT_EQ(service.Requests(), before + 1);
    SaveNow();
    // The changes that had to wait aren't dropped: the next save carries the latest of them.
    EXPECT_EQ(Found("anna", "g1-00-001"), "kite3");
}

TEST_F(LoginTest, TheLastSaveBeforeALogoutArrivesLast) {
    ASSERT_TRUE(LogIn("anna"));
    SaveNow();
    // The stars are left out for now, so that the save which fails next holds an older state of
    // the level than the logout.
    DB::UpdateHistoryFindedItemsInfo("g1-00-001", "kite,sun", 2);
    const int before = service.Requests();
    service.Expect({Mood::Error});
    while (service.Requests() == before) Frame();
    DB::UpdateHistoryStarsInfo("g1-00-001", 3);
    LoginController::Instance->Logout();
    SaveNow();
    EXPECT_EQ(service.Requests(), before + 3);
    // Whatever the second try of the older save carries, it must not land after the logout's save,
    // or the 3 stars would be gone.
    EXPECT_EQ(IntIn(service.Get("anna").levels["g1-00-001"], "star"), 3);
}

// The settings offer a login while the levels go up unseen.
TEST_F(LoginTest, WhoLogsInByHandMeanwhileKeepsWhatTheyHave) {
    const auto play = [&](int found) {
        for (int i = 1; i <= 6; i++) Play(Format("g1-00-00{}", i), Format("kite{}", found), found);
    };
    play(1);
    CurrencyMgr::DirectAddCoin(1800);
    ASSERT_TRUE(LogIn("anna"));
    SaveNow();
    Node::Make("Home")->Add<TipsOfHome>();
    // The saves of the six levels and of the coins fail, so at the next login the phone is ahead
    // of the account in all of them.
    service.Expect(std::vector<Mood>(8, Mood::Error));
    play(2);
    CurrencyMgr::DirectAddCoin(-1500);
    SaveNow();
    service.Expect({});
    struct Player : Object {
        std::function<void()> logsIn;
        void OnLevel() {
            // The function is taken out before it is called, so a further event can't start
            // another login by hand.
            if (const auto once = std::exchange(logsIn, nullptr)) once();
        }
    } player;
    player.logsIn = [this] { BeginLogin("anna"); };
    // The event comes while the levels are being exchanged, which puts the login by hand right
    // into the middle of the automatic one.
    GameEvents::SyncNext.Add(&player, &Player::OnLevel);
    Sleep(3600);
    SaveNow();
    // Had the event not come, the function would still be there and the test would have proved
    // nothing.
    EXPECT_FALSE(player.logsIn);
    ASSERT_TRUE(LoginState::isLogin);
    // 1800 - 1500 leaves 300. Taking the account's side would give 1800, and counting the spending
    // twice would go below zero.
    EXPECT_EQ(CurrencyMgr::getCoin(), 300);
    EXPECT_EQ(IntIn(service.Get("anna").user, "coin"), 300);
}

// It is put away again before the login's answer is read, and another phone goes on.
TEST_F(LoginTest, ALoginThatThePhoneSleptThroughUndoesNothing) {
    CurrencyMgr::DirectAddCoin(1000);
    ASSERT_TRUE(LogIn("anna"));
    SaveNow();
    Node::Make("Home")->Add<TipsOfHome>();
    CurrencyMgr::DirectAddCoin(-400);
    const int before = service.Requests();
    Sleep(3600);
    while (service.Requests() == before) usleep(1000);
    // The service has answered the login with 1000 coins, but no frame has run since, so the phone
    // hasn't read it. What the other phone does now makes that answer outdated.
    auto account = service.Get("anna");
    account.user.update({{"unlockAppearance", R"({"seaside":""})"}, {"coin", 1050}});
    service.Put("anna", account);
    Sleep(3600);
    SaveNow();
    ASSERT_TRUE(LoginState::isLogin);
    EXPECT_EQ(service.Get("anna").user["unlockAppearance"], account.user["unlockAppearance"]);
    // The 400 coins spent here are taken from the account's newest count: 1050 - 400 = 650.
    // Building on the unread answer would give 600 and lose the other phone's 50.
    EXPECT_EQ(IntIn(service.Get("anna").user, "coin"), 650);
}

// The train enters a tunnel while the levels are exchanged, or the battery falls out. Nobody asked for that
// login: it covers nothing, fails without a word, and is tried again.
TEST_F(LoginTest, WhoWakesDuringABadMomentIsStillKnown) {
    ASSERT_TRUE(LogIn("anna"));
    SaveNow();
    const auto home = Node::Make("Home")->Add<TipsOfHome>();
    for (const bool killed : {false, true}) {
        // The parts of Sleep are written out because the level is played and the moods are set
        // before the focus returns and the login starts.
        Stage::TellFocus(false);
        Clock::SkipBackground(3600);
        Play(killed ? "g1-00-002" : "g1-00-001", "kite", 1);
        std::vector<Mood> moods(9, Mood::Error);
        // The login request goes well and the errors hit the exchange of the levels, so the phone
        // is stopped halfway.
        moods.front() = Mood::Well;
        service.Expect(moods);
        Stage::TellFocus(true);
        for (int i = 0; i < (killed ? 40 : 300); i++) {
            Frame();
            // No loading screen may cover the game at any frame, as the player didn't ask for this
            // login.
            EXPECT_FALSE(Stage::Find("UILoading"));
        }
        ASSERT_FALSE(LoginState::isLogin);
        service.Expect({});
        if (killed) {
            Kill();
            // After a restart the test asks for the automatic login itself. In the other round the
            // player is at home and it is tried again without a call.
            LoginController::Instance->AutoLogin();
        }
        SaveNow();
        EXPECT_TRUE(LoginState::isLogin) << killed;
        EXPECT_EQ(home->tip, "");
    }
}

// The settings were open while the phone slept.
TEST_F(LoginTest, WhoLogsOutBeforeTheNewLoginSavesToNobody) {
    ASSERT_TRUE(LogIn("anna"));
    SaveNow();
    Stage::TellFocus(false);
    Clock::SkipBackground(3600);
    Stage::TellFocus(true);
    Play("g1-00-001", "kite", 1);
    const int before = service.Requests();
    // No frame has run since the focus came back, so the new login hasn't begun and the old one no
    // longer counts. The logout may send nothing.
    LoginController::Instance->Logout();
    Frames(30);
    EXPECT_EQ(service.Requests(), before);
    ASSERT_TRUE(LogIn("anna"));
    // The level wasn't saved at the logout but is still known as hers, so her next login brings it
    // in.
    EXPECT_EQ(Found("anna", "g1-00-001"), "kite");
}

TEST_F(LoginTest, AFailedLoginIsTriedAgainAtHomeAndToldToWhoAskedForIt) {
    ASSERT_TRUE(LogIn("anna"));
    Kill();
    const auto home = Node::Make("Home")->Add<TipsOfHome>();
    for (const bool isAskedFor : {false, true}) {
        // Both tries of the login fail. The second AutoLogin joins the one under way, so two
        // requests are counted and not four.
        service.Expect({Mood::Error, Mood::Error});
        const int before = service.Requests();
        if (isAskedFor) LoginController::Instance->UpdateData();
        LoginController::Instance->AutoLogin();
        LoginController::Instance->AutoLogin();  // one is under way
        Frames(200);
        EXPECT_EQ(service.Requests() - before, 2);
        // The tip says that the login failed. It is shown only after UpdateData, which is how a
        // player asks for it.
        EXPECT_EQ(home->tip, isAskedFor ? "登录失败" : "");
        EXPECT_FALSE(LoginState::isLogin);
        Frames(11 * 60);
        EXPECT_TRUE(LoginState::isLogin);
    }
}

// An automatic login ends while the player is away in the messaging app, choosing another account.
TEST_F(LoginTest, ALoginOverAnotherSavesTheFirstOne) {
    ASSERT_TRUE(LogIn("anna"));
    Play("g4-00-001", "annas", 1);
    Preferences::SetString("Game4Progress_g4-00-001", "key,letter");
    // There is no logout in between, so the change of accounts must itself save anna's level
    // before her records are replaced.
    BeginLogin("ben");
    SaveNow();
    EXPECT_EQ(Found("anna", "g4-00-001"), "annas");
    EXPECT_TRUE(service.Get("ben").levels.empty());
    // The progress inside a level is kept under a key of its own in the preferences and has to go
    // too, or ben would go on with anna's game.
    EXPECT_EQ(Preferences::GetString("Game4Progress_g4-00-001"), "");
}

TEST_F(LoginTest, OnlyADeletedAccountTakesTheProgressWithIt) {
    Play("g1-00-001", "annas", 1);
    ASSERT_TRUE(LogIn("anna"));
    // Both tries of the deletion fail. Nothing may be wiped before the service has confirmed it,
    // and the login stays as well.
    service.Expect({Mood::Error, Mood::Error});
    LoginController::Instance->DeleteUserLogin();
    Frames(200);
    EXPECT_EQ(FoundHere("g1-00-001"), "annas");
    EXPECT_TRUE(LoginState::isLogin);

    EndAtOnce = [] {};
    LoginController::Instance->DeleteUserLogin();
    Frames(10);
    EndAtOnce = nullptr;
    EXPECT_EQ(service.Get("anna").cid, 0);
    // The restart shows that the progress is gone from the disk too, and not just from memory.
    Kill();
    EXPECT_EQ(FoundHere("g1-00-001"), "(none)");
    EXPECT_FALSE(Preferences::Has("LoginOpenID"));
}

TEST_F(LoginTest, WithoutAServiceNothingHappens) {
    Play("g1-00-001", "annas", 1);
    for (const Mood mood : {Mood::Error, Mood::Garbage, Mood::Lost}) {
        // Whichever way the requests go wrong, the login must end as a failure and leave the
        // player's records alone.
        service.Expect({mood, mood, mood});
        EXPECT_FALSE(LogIn("anna"));
        EXPECT_EQ(FoundHere("g1-00-001"), "annas");
    }
    Settings::Set("account", "");
    EXPECT_FALSE(LogIn("anna"));
}

TEST_F(LoginTest, WhatTheMessagingAppsAnswerEndsInATipOrALogin) {
    const auto home = Node::Make("Home")->Add<TipsOfHome>();
    const auto phone = Node::Make("AdsManager")->Add<ZorvSDK::AdsManager>();
    using Answer = void (ZorvSDK::AdsManager::*)(std::string);
    const Answer older = &ZorvSDK::AdsManager::weChatLogin, failed = &ZorvSDK::AdsManager::LoginFailed,
                 succeeded = &ZorvSDK::AdsManager::LoginSucceeded;
    // In turn the tips say that the app isn't installed, that the player cancelled, or that the
    // authorization failed. An answer of success without an openid counts as cancelled.
    const std::tuple<Answer, const char*, const char*> refusals[] = {
        {older, R"({"msg":"-1"})", "应用程序未安装"},
        {older, R"({"msg":"-3"})", "授权操作取消"},
        {older, "nonsense", "授权失败"},
        {failed, "1001", "应用程序未安装"},
        {failed, "", "授权操作取消"},
        {succeeded, "{}", "授权操作取消"}};
    for (const auto& [answer, text, tip] : refusals) {
        home->tip.clear();
        (*phone.*answer)(text);
        Frames(2);
        EXPECT_EQ(home->tip, tip) << text;
    }
    // None of the refusals may reach the account service.
    EXPECT_EQ(service.Requests(), 0);

    Play("g1-00-001", "guests", 1);
    LoginController::Instance->QQLogin();
    phone->weChatLogin(R"({"msg":"1","data":"a code"})");  // from before the player tapped the other way in
    Frames(30);
    EXPECT_TRUE(LoginState::isLogin);
    // The kind of login follows the answer that came, not the button tapped last, which was the
    // other app's.
    EXPECT_EQ(Preferences::GetString("LoginType"), "weixin");
    // The answer has only a code, and the service names the player it belongs to. That name must
    // be kept for the restart below.
    EXPECT_EQ(Found("owner of a code", "g1-00-001"), "guests");

    // The code serves once: the next start logs in as whom the service has named.
    Kill();
    LoginController::Instance->AutoLogin();
    Frames(30);
    EXPECT_TRUE(LoginState::isLogin && LoginState::isUseLocal);

    // Another app answers while the first one's name stands there from an automatic login.
    (*phone.*succeeded)(R"({"pt":"qq","openid":"ben","Nickname":"","AvatarURL":""})");
    Frames(30);
    EXPECT_EQ(Preferences::GetString("LoginType"), "qq");
}

TEST_F(LoginTest, EveryWayInWantsTheTickAndALoginClosesTheDialogs) {
    std::string asked;
    // Calls to the activity are noted by their method, others by their first argument. An
    // asked-for address is answered with the method's own name, so opening a link leaves that name
    // in the list.
    Device::SetResponder([&](auto target, std::string_view method, auto& arguments) -> std::string {
        if (method.starts_with("retrieveUrl")) return std::string(method);
        asked += target == "activity" ? std::string(method) : arguments.at(0);
        asked += " ";
        return "";
    });
    const Ref<Node> dialog = Template("Startup/Login").Make();
    const auto press = [&](const std::vector<const char*>& buttons) {
        for (const char* button : buttons) {
            // A button may be hidden, so it is shown before it is pressed.
            dialog->FindDeep(button)->SetActive(true);
            dialog->FindDeep(button)->Get<Button>()->Press();
        }
        return std::exchange(asked, "");
    };
    dialog->Get<UILoginDialog>()->Init();
    press({"Box"});
    dialog->Get<UILoginDialog>()->Init();  // opened anew, it has no tick
    // Without the tick only the two links do something; the four ways in leave no trace.
    EXPECT_EQ(press({"WeChat", "QQ", "Douyin", "Apple", "PolicyLink", "TermsLink"}),
              "retrieveUrlForPrivacyPolicy retrieveUrlForTermOfUse ");
    // The phone login calls nothing outside the app, so it adds no word here. It shows in the
    // dialog that is looked for one frame later.
    EXPECT_EQ(press({"Box", "QQ", "Douyin", "Apple", "Phone"}),
              "click_qq_login qqLogin click_douyin_login DouYinLogin click_apple_login ");
    Frame();
    EXPECT_TRUE(Stage::Find("PhoneLogin"));

    // The responder refers to variables of this test and is taken out before the login goes on.
    Device::SetResponder({});
    ASSERT_TRUE(LogIn("anna"));
    EXPECT_FALSE(Stage::Find("Login") || Stage::Find("PhoneLogin"));
}

TEST_F(LoginTest, ThePlayersPictureComesWithTheLoginAndGoesWithIt) {
    // Only anna's address gives a picture. Any other gets a web page with the status 200, so the
    // status alone can't tell that the picture is missing.
    SmallServer pictures([](const std::string& request) {
        return Reply("200 OK", request.find("/anna.png") != request.npos ? png : loginPage);
    });
    LoginController& login = *LoginController::Instance;
    int told = 0;
    login.avatarDownloaded.Add(Handler<>(&login, [&] { told++; }));

    ASSERT_TRUE(LogIn("anna", pictures.Url("/anna.png")));
    Frames(10);
    EXPECT_TRUE(login.tex2d);
    login.Logout();
    EXPECT_FALSE(login.tex2d);

    // She is logged out at the moment her login ends. The picture that arrives afterwards belongs
    // to nobody and must be dropped.
    LoginController::OnLoginCallback.Set(&login, &LoginController::Logout);  // her picture is on its way then
    BeginLogin("anna", pictures.Url("/anna.png"));
    Frames(30);
    LoginController::OnLoginCallback.Clear();
    ASSERT_TRUE(LogIn("ben", pictures.Url("/ben.png")));
    Frames(10);
    EXPECT_FALSE(login.tex2d);
    // Only the very first picture is told. The second came after the logout, and ben's answer was
    // no picture, which is the one error in the log.
    EXPECT_EQ(told, 1);
    EXPECT_EQ(Logged("Download Icon Error ===>"), 1);
}

TEST_F(LoginTest, AResultFromElsewhereReplacesOnlyALevelThatWasPlayed) {
    Play("g1-00-001", "kite", 1);
    // The same result is given for both levels, but only the first has a record to replace. For
    // the other none may be created.
    for (const char* level : {"g1-00-001", "g1-00-002"}) CWebRequest::dealHis(level, {"", 2, "sun,rose", 2});
    EXPECT_EQ(FoundHere("g1-00-001"), "sun,rose");
    // Replacing the record isn't enough: it must also be queued under its "history_" name, like a
    // change made by playing.
    EXPECT_TRUE(DB::inst->IsQueued("history_g1-00-001"));
    EXPECT_EQ(FoundHere("g1-00-002"), "(none)");
}
