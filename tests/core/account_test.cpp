/*
 * Follows a player's record between the device's preferences, the upload queue and the web
 * database. Service takes the place of DB's Send and holds back its replies, so a test can change
 * things while an upload is under way and then compare the keys and payloads that went out. The
 * later tests put accounts on the device with UpdateUserInfo or UseLocalInfo, mostly with a
 * Restart between them, and compare the resulting record field by field. AccountSections and the
 * DecorationRecord tables decide which parts of a record become preferences, so a test sets them
 * before an account arrives.
 */
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/decoration_record.h"
#include "game/core/saves/plain_sections.h"
#include "game/core/tools/conversions.h"
#include "game/level/catalogue/level_navigation.h"
#include "tests/support/core_fixture.h"

// The web database: answers when the test says so, and remembers what came.
struct Service {
    // The task handed to DB stays unfinished until Answer finishes this reply, which keeps an
    // upload open for as long as a test needs.
    struct Call {
        std::string type, payload, keys;
        TaskSource<webRet> reply;
    };
    // Answered calls stay here too, so the size counts all that was sent and back() is the newest.
    std::vector<Call> calls;

    Service() {
        // The lambda holds this, so a Service has to live for as long as DB may still send through
        // it.
        DB::inst->Send = [this](std::string type, std::string payload, std::string keys) {
            calls.push_back({type, payload, keys, {}});
            return calls.back().reply.GetTask();
        };
    }
    // Replies to the newest call. There has to be one, as back() of an empty vector is undefined.
    void Answer(const webRet& reply) { calls.back().reply.Finish(reply); }
};

TEST_F(CoreTest, ChangesDuringAnUploadGoWithTheNext) {
    Service service;
    DB::inst->saveToWeb();
    EXPECT_TRUE(service.calls.empty()) << "nothing to say";

    // The queue's order comes from the save calls below, not from these updates: user_0 is saved
    // first and so leads the keys, although both levels changed before it.
    DB::UpdateHistoryStarsInfo("g1-00-001", 1);
    DB::UpdateHistoryStarsInfo("g9_starNum_bag2", 2);
    Record().star = 3;
    DB::inst->saveUser(true);
    DB::inst->saveHistory(false);
    DB::inst->saveToWeb();
    ASSERT_EQ(service.calls.size(), 1u);
    EXPECT_EQ(service.calls[0].keys, "user_0|history_g1-00-001|history_g9_starNum_bag2|");
    EXPECT_EQ(Game9DataManager::GetGame9TemplateMaxStarNum("bag2"), 2)
        << "a clue level, whatever its name holds";

    // The level changes again before the first upload is answered. The answer can confirm only the
    // 1 star that was sent, so the key has to go out again with the 3.
    DB::UpdateHistoryStarsInfo("g1-00-001", 3);
    DB::inst->saveHistory(false);
    // The reply brings the account's cid, 77, and names the keys it has stored. history_gone was
    // not among the keys sent, and must do no harm.
    service.Answer({77, "ok", "user_0|history_g1-00-001|history_g9_starNum_bag2|history_gone|", nullptr});
    EXPECT_EQ(Record().cid.Get(), 77);
    DB::inst->saveToWeb();
    ASSERT_EQ(service.calls.size(), 2u);
    // The user's key is made with the cid, so it is now user_77 where the first upload had user_0.
    EXPECT_EQ(service.calls[1].keys, "history_g1-00-001|user_77|history_g9_starNum_bag2|");
    EXPECT_EQ(IntIn(ValueIn(ParseJson(service.calls[1].payload), "history_g1-00-001"), "star"), 3);

    // A failed upload confirms no keys, so all that it carried has to stay queued.
    service.Answer({0, "netError", "", nullptr});
    DB::inst->saveToWeb();
    EXPECT_EQ(service.calls[2].keys, service.calls[1].keys) << "all of it again";
}

TEST_F(CoreTest, UploadsOutliveTheApp) {
    Service service;
    DB::UpdateHistoryStarsInfo("g1-00-001", 1);
    // One level is saved with each value of the flag, and both have to survive the restart.
    DB::inst->saveHistory(false);
    DB::UpdateHistoryStarsInfo("g1-00-002", 2);
    DB::inst->saveHistory(true);
    UserInfoMgr::Instance->saveuserData();
    Restart();
    // This comes before saveToWeb, so that the levels left over from the last run are in the queue
    // when it is sent. The stored list of ids has to end up empty, or a later start would take
    // them for unsaved again.
    DB::inst->dealNotSaveHis();
    DB::inst->saveToWeb();
    EXPECT_EQ(service.calls.back().keys, "history_g1-00-001|history_g1-00-002|");
    EXPECT_TRUE(UserInfoMgr::Instance->userLocalDataInfo->saveHisIDList.Get().empty());
}

TEST_F(CoreTest, LevelsComeStepByStepAndBadAnswersEndTheLogin) {
    Service service;
    // It derives from Object so that the events can take it as a receiver. The three counters tell
    // a step forward, a failure and the end of patience apart.
    struct Login : Object {
        int next = 0, failed = 0, givenUp = 0;
        void Next() { next++; }
        void Failed(GameEvents::Sync, std::string) { failed++; }
        void GivenUp() { givenUp++; }
    } login;
    GameEvents::SyncNext.Add(&login, &Login::Next);
    GameEvents::SyncFailed.Add(&login, &Login::Failed);
    GameEvents::SyncGivenUp.Add(&login, &Login::GivenUp);

    // The level has to be asked for first, because Answer replies to the newest call. The service
    // sends its data as Base64, hence the encoding.
    const auto answer = [&](const std::string& json) {
        DB::inst->readOneHis("g2-00-001");
        service.Answer({0, "ok", "", CFunc::EncodeBase64(json)});
    };
    // The quotes inside history aren't escaped, so this isn't valid JSON, yet the level has to be
    // read. It has no progress field either: the entry's progress of 2 is the star count.
    answer(R"({"name":"g2-00-001","star":2,"FindedItems":"","history":"["a","b"]"})");
    EXPECT_EQ(login.next, 1);
    EXPECT_EQ(DB::inst->hislist.Find("g2-00-001")->progress, 2);
    EXPECT_EQ(Game2DataManager::GetTemplateMaxStarNum("g2-00-001"), 2);

    // Next has been called once before. The first four failures still go on, which makes 5, and
    // the fifth gives up in place of a step.
    for (int i = 0; i < 5; i++) answer("<html>");
    EXPECT_EQ(login.failed, 5);
    EXPECT_EQ(login.next, 5);
    EXPECT_EQ(login.givenUp, 1);
    answer("<html>");
    EXPECT_EQ(login.givenUp, 1) << "the next login has all its patience again";

    // Counted afresh, so that the check below sees the one step of the odd name and not those
    // before it.
    const int steps = login.next;
    answer(R"({"name":"../g1","star":2})");
    EXPECT_FALSE(DB::inst->checkMbIsLock("../g1"));
    EXPECT_EQ(login.next, steps + 1) << "a name that can't be a file's is passed over";

    // What goes back is built from the level's entry: history is gone, and progress is written as
    // 0.
    DB::inst->saveOneHis("g2-00-001");
    EXPECT_EQ(service.calls.back().payload,
              R"({"history_g2-00-001":{"name":"g2-00-001","star":2,"FindedItems":"","progress":0}})");
}

// A plays, B logs in on the same device, the app restarts and B is logged in again: B has what B had.
TEST_F(CoreTest, NoAccountLosesOrInheritsAnything) {
    // Makes the rooms, beds and outfits known from which the preference names are put together,
    // such as itemroom1bed from room1 and bed. It runs again after the Restart, before B's record
    // is used.
    const auto readTables = [] {
        for (const char* style : {"bed1", "bed2"})
            DecorationRecord::InitRecordDecorate("room1", "bed", style);
        for (const char* outfit : {"hat", "boots"}) DecorationRecord::InitRecordArmoire("role1", outfit);
    };
    AccountSections::Set(
        {PlainSections::MainMissions(), PlainSections::Garden(), PlainSections::TravelMission()});

    // From here to the boots of B's record, all that is set is A's: levels, props, coins, a
    // mission, furniture and clothes. Each kind has to be gone once B is logged in.
    readTables();
    GameDataManager::setRewardLevel("a1", true);
    GameDataManager::SetTemplateUnlockState("a2", true);
    GameDataManager::GetSeekProperty(3);
    CurrencyMgr::AddCoin(500);
    Preferences::SetInt("1MainMission", 9);
    for (const char* key : {"itemroom1bed", "room1bed2", "itemrole1hat"}) Preferences::SetInt(key, 1);
    Preferences::SetString("unlockArmoireDecName", "itemrole1hat");
    DecorationRecord::SetCurrentDecDicInfo("idroom1bed", "bed2");
    DecorationRecord::SetCurrentArmoireDicInfo("idrole1hat", "hat");

    // itemroom9boat is in no table that readTables fills, yet B must still own it at the end. The
    // two current...DecName fields are JSON written as text inside the JSON, hence the escaped
    // quotes.
    const std::string b =
        R"({"uid":"b","cid":42,"star":30,"coin":80,"game1Count":12,"AcquireCount":1,"SpecialLevelInfo":"b1",)"
        R"("Magnifier":50,"Scan":4,"IsLogined":1,"unlockDecName":"itemroom1bed,itemroom9boat",)"
        R"("unlockDecSkinName":"room1bed1","currentUseDecName":"{\"idroom1bed\":\"bed1\"}","gardenLevel":2,)"
        R"("favorableAry":"1|2|3|4|5|6","mainMissionRole1":4,"travelMissionID":-1,"coupon":6,)"
        R"("currentArmoireDecName":"{\"idrole1shoes\":\"boots\"}","unlockArmoireDecName":"itemrole1boots"})";
    auto account = std::make_shared<UserInfo>();
    account->Parse(b);
    // Taken from the parsed account and not from the text, so the fields that b leaves out are
    // compared as well, with their defaults.
    const Json before = account->ToJson();

    UserInfoMgr::Instance->UpdateUserInfo(account, false);
    EXPECT_FALSE(GameDataManager::GetTemplateUnlockState("a2", false));
    // Each would be 1 if it were still A's, so a sum of 0 clears both.
    EXPECT_EQ(Preferences::GetInt("itemrole1hat") + Preferences::GetInt("room1bed2"), 0);
    // B's 50 alone, without the props A was given; likewise the coins below are 80 and not 580.
    EXPECT_EQ(GameDataManager::GetTotalSeekPropertyNum(), 50);
    EXPECT_EQ(CurrencyMgr::getCoin(), 80);
    EXPECT_EQ(GameDataManager::getGardenLevel(), 2);
    EXPECT_EQ(DecorationRecord::unlockSkins(), std::vector<std::string>{"room1bed1"});
    EXPECT_EQ(DecorationRecord::GetCurrentArmoireDic(), Json({{"idrole1shoes", "boots"}}));
    Restart();
    readTables();
    UserInfo reply;
    reply.Parse(b);
    // Set before UseLocalInfo, so that the login goes on with what the device kept and joins the
    // reply to it.
    LoginState::isUseLocal = true;
    ScenePath::Instance->allAdsEnableState = false;  // the 99 free props are nobody's
    UserInfoMgr::Instance->UseLocalInfo(reply);
    for (const auto& [name, value] : before.items()) EXPECT_EQ(Record().ToJson()[name], value) << name;

    // What B wins now goes to B's account.
    LoginState::isLogin = true;
    // B's 80 coins and these 20 make the 100 below, and bed2 takes the place of bed1 in the
    // record's text.
    CurrencyMgr::AddCoin(20);
    DecorationRecord::SetCurrentDecDicInfo("idroom1bed", "bed2");
    EXPECT_EQ(Record().coin.Get(), 100);
    EXPECT_EQ(Record().currentUseDecName.Get(), R"({"idroom1bed":"bed2"})");
}

// An account in which no field has its default; `n` makes it another.
static std::shared_ptr<UserInfo> FullAccount(int n) {
    auto account = std::make_shared<UserInfo>();
    // A default account serves as the list of fields, so a field added later is covered without a
    // change here. With n = 5, uid becomes "uid5" and coin becomes 5.
    Json fields = account->ToJson();
    for (auto& [name, value] : fields.items())
        value = value.is_string() ? Json(name + std::to_string(n)) : Json(n);
    // These fields have a format of their own, which a name with a number after it would break.
    fields["currentUseDecName"] = JsonText({{"idroom1bed", "bed" + std::to_string(n)}});
    fields["unlockDecName"] = "itemroom1bed,";
    // Account 2 has no story state, so after a join the whole of it has to come from the other
    // account.
    fields["allAdStoryState"] = n == 2 ? "" : "1,2|";
    account->Fill(fields);
    return account;
}

// This phone was away for a while, and another one has gone on; or the other way round.
TEST_F(CoreTest, WhatIsOwnedOrReachedOnOnePhoneIsntLostByOpeningAnother) {
    // One field a row. Levels take the larger number, and the lists split by | do so place by
    // place: "10|0|0|0|0|0" with "5|20" gives "10|20|0|0|0|0", a missing place counting as
    // nothing. foodLockState differs, as its first place takes 0 over 3. For an appearance the
    // later date wins, and an empty date wins over any.
    const struct {
        // Lists of names keep the account's order, and what only the phone has is put behind.
        // Names are compared whole: 13_present is added although 3_present is there, and "1,2"
        // although "1,22" begins the same way.
        const char* field;
        // Where there can be one choice, as in useAppearance or the bed in use, the phone's
        // stands. Magnifier stays at the phone's 3 too and doesn't rise to 50. An empty text on
        // the phone gives way to the account's.
        Json phone, account, joined;
    } cases[] = {
        {"gardenLevel", 1, 2, 2},
        {"gardenLevel", 3, 2, 3},
        {"unlockAppearance",
         R"({"snow":"","night":"2026-03-01 10:00:00","rain":"2026-03-01 10:00:00","fog":"2026-01-01 10:00:00"})",
         R"({"night":"2026-02-01 10:00:00","rain":"","sea":"","fog":"2026-01-02 10:00:00"})",
         R"({"night":"2026-03-01 10:00:00","rain":"","sea":"","fog":"2026-01-02 10:00:00","snow":""})"},
        {"unlockDecSkinName", "room1bed1,room1rug1", "room1bed1,room1bed2,", "room1bed1,room1bed2,room1rug1"},
        {"currentUseDecName", R"({"bed":"bed1"})", R"({"bed":"bed2","rug":"rug1"})",
         R"({"bed":"bed1","rug":"rug1"})"},
        {"favorableAry", "10|0|0|0|0|0", "5|20", "10|20|0|0|0|0"},
        {"roleLockState", "1|-1|-1|-1|-1|-1|1", "1|0|-1|-1|-1|-1|2", "1|0|-1|-1|-1|-1|2"},
        {"foodLockState", "0|2|1|0", "3|0|0|1", "0|2|1|1"},
        {"nationDaySign", "|2026-10-01", "|2026-10-02", "|2026-10-02|2026-10-01"},
        {"ChrismasGeted", "3_present13_present", "1_present3_present", "1_present3_present13_present"},
        {"allAdStoryState", "1,2|", "1,22|1,", "1,22|1,2|"},
        {"useAppearance", "its own", "the other's", "its own"},
        {"Magnifier", 3, 50, 3},
        {"UnlockNum", "", "from a later version", "from a later version"},
    };
    for (const auto& it : cases) {
        UserInfo phone;
        // The phone's value is filled in and the account's joined to it. Swapping the two would
        // turn round each row in which the phone's choice stands.
        phone.Fill({{it.field, it.phone}});
        phone.Join({{it.field, it.account}});
        EXPECT_EQ(phone.ToJson()[it.field], it.joined) << it.field;
    }
}

// The player goes on with a newer build on another phone, and comes back to this one.
TEST_F(CoreTest, FieldsOfFeaturesThatArentHerePassThrough) {
    // With this one section in place, the fields of the other features have no code here that
    // reads them, and the record alone has to carry them.
    AccountSections::Set({LevelNavigation::AdStoryAccount()});
    UserInfoMgr::Instance->UpdateUserInfo(FullAccount(2), false);
    Restart();
    const auto newer = FullAccount(5);
    LoginState::isUseLocal = true;
    UserInfoMgr::Instance->UseLocalInfo(*newer);
    LoginState::isLogin = true;
    ScenePath::Instance->game2FinishCount =
        GameDataManager::getGame2FinishCount();  // as the catalogue counts
    GameDataManager::setGame2FinishCount();

    Json expected = newer->ToJson();
    const Json older = FullAccount(2)->ToJson();
    // Props can be used up, so this phone's 2 stand and not the account's 5.
    for (const char* spent : {"Magnifier", "Scan"}) expected[spent] = older[spent];
    // Both lists are kept, the newer first: "DayLevelInfo5|DayLevelInfo2".
    for (const char* levels : {"DayLevelInfo", "SpecialLevelInfo"})
        expected[levels] = TextIn(expected, levels) + '|' + TextIn(older, levels);
    expected["TempLevelInfo"] = "";
    // A diff is a list of changes, so an empty array means equal, and a failure prints just the
    // fields that differ.
    EXPECT_EQ(Json::diff(expected, Record().ToJson()), Json::array());

    // Then an update brings the features here too.
    Restart();
    AccountSections::Set({PlainSections::Garden(), PlainSections::Themes(), PlainSections::MainMissions(),
                          PlainSections::TravelMission(), PlainSections::NationalDay(),
                          PlainSections::Christmas()});
    // The newer account uses bed5, which has to be known before UseLocalInfo can write it to
    // idroom1bed.
    DecorationRecord::InitRecordDecorate("room1", "bed", "bed5");
    Preferences::SetInt("SnowManCount", 8);
    Preferences::SetInt("travelMissionID", 0);
    UserInfoMgr::Instance->UseLocalInfo(*newer);
    // The 8 snowmen counted here outdo the account's 5, a travel mission of 0 here ends as -1, and
    // the furniture list loses its trailing comma now that a section writes it.
    expected.update({{"snowmancount", 8}, {"travelMissionID", -1}, {"unlockDecName", "itemroom1bed"}});
    EXPECT_EQ(Json::diff(expected, Record().ToJson()), Json::array());
    EXPECT_EQ(GameDataManager::getGardenLevel(), 5);
    EXPECT_EQ(DecorationRecord::unlockitemdec(), "itemroom1bed");
    EXPECT_EQ(Preferences::GetString("idroom1bed"), "bed5");
}

TEST_F(CoreTest, ARecordCantNameAnyPreference) {
    // The cap is the one outfit known here, so itemrole1cap is the one name in the account below
    // that may become a preference.
    DecorationRecord::InitRecordArmoire("role1", "cap");
    DecorationRecord::GetChangeName = [](const std::string& old) {
        return old == "itemrole1hat" ? "itemrole1cap" : old;
    };
    // A setting of the device, at 0, so that both an unlock, which writes 1, and a deletion would
    // show.
    Preferences::SetInt("sound_on", 0);
    auto account = std::make_shared<UserInfo>();
    account->unlockDecName = "Adult";
    account->unlockDecSkinName = "Adult";
    account->unlockArmoireDecName = "itemrole1hat,sound_on";
    account->currentUseDecName = R"({"localCid":"1"})";
    account->currentArmoireDecName = "[no object";
    UserInfoMgr::Instance->UpdateUserInfo(account, false);
    EXPECT_FALSE(Preferences::Has("Adult") || Preferences::Has("localCid"));
    EXPECT_EQ(Preferences::GetInt("itemrole1cap"), 1);
    // The old name is replaced by the new one. The unknown name stays in the list, though no
    // preference is set for it.
    EXPECT_EQ(Preferences::GetString("unlockArmoireDecName"), "itemrole1cap,sound_on,");

    // Changing to an empty account clears away what the last one listed, and that list had
    // sound_on in it. Read with a default of 1, a deleted setting would give 1.
    UserInfoMgr::Instance->UpdateUserInfo(std::make_shared<UserInfo>(), false);
    EXPECT_EQ(Preferences::GetInt("sound_on", 1), 0) << "neither set nor deleted";
    DecorationRecord::GetChangeName = nullptr;
}

TEST_F(CoreTest, OnlyARecordWithAnAccountIsTakenFromTheService) {
    std::string answer;
    std::vector<std::string> requests;
    // Answers at once, so readUData has its record by the time it returns and the loop can look at
    // it directly.
    DB::inst->Send = [&](std::string, std::string payload, std::string) -> Task<webRet> {
        requests.push_back(payload);
        co_return webRet{.state = "ok", .data = CFunc::EncodeBase64(answer)};
    };
    DB::inst->saveWebDB("user_0", UserInfoMgr::Instance->userInfo);
    // Text that isn't JSON and a record with cid 0 both leave the stars at 0. Only the third has
    // an account, and its 5 are taken.
    for (const auto& [record, stars] :
         {std::pair{"<html>", 0}, {R"({"cid":0,"star":4})", 0}, {R"({"cid":7,"star":5})", 5}}) {
        answer = record;
        DB::inst->readUData();
        EXPECT_EQ(Record().star, stars) << record;
    }
    // The lambda refers to this test's own variables, so it must not stay behind in DB.
    DB::inst->Send = {};
    EXPECT_FALSE(DB::inst->IsQueued("user_0"));
    // The accepted record has to be stored on the device too, not just held in memory.
    EXPECT_EQ(IntIn(ParseJson(tbl_db::read(UserInfo::type)), "star"), 5);
    EXPECT_NE(requests[0], requests[1]) << "each request has an id of its own";
}
