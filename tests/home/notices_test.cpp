/*
 * Checks the notice board from its data to the pages its tiles lead to. A test posts notices as
 * the server's JSON, opens the board and reads its tiles or taps one. Each notice carries a time
 * window, a type that decides where a tap leads, and two flags kept as text. The later tests go
 * through the home screen and the house, where the board also has to take its turn with other
 * pop-ups.
 */
#include "engine/draw/image.h"
#include "game/characters/outfits/armoire_manager.h"
#include "game/characters/outfits/skin_data_mgr.h"
#include "game/home/lottery/slot_manager.h"
#include "game/home/notices/notice_manager.h"
#include "game/home/notices/notice_ui.h"
#include "tests/support/chapters_fixture.h"
#include "tests/support/events_fixture.h"

namespace {

class NoticesTest : public EventsTest {
protected:
    void SetUp() override {
        EventsTest::SetUp();
        Board().noticeOpen = 1;
    }
    // From so many seconds before now to so many after.
    static Json Notice(const std::string& type, int before = 100, int after = 100, const char* open = "true",
                       const char* skip = "true") {
        // Windows are kept in whole seconds since 1970, as "from|to", while the clock gives
        // milliseconds.
        const int64_t now = Clock::UnixMilliseconds() / 1000;
        return {{"noticeTime", Format("{}|{}", now - before, now + after)},
                {"image", "notice_room"},
                {"type", type},
                {"isopen", open},
                {"isskip", skip}};
    }
    static void Post(const std::vector<Json>& notices) { MyDataSourceMgr::LoadNoticeData(JsonText(notices)); }
    // Tile and picture of all that show when the board opens now.
    std::string Tiles() {
        // The board is closed again below, so that a test can post other notices and call this
        // once more.
        const Ref<NoticeUI> board = Panels::ShowNoticeUIPanel(false);
        Frame();
        std::string tiles;
        // Tile numbers may have gaps, so all eight are tried rather than stopping at the first one
        // missing. Cutting seven letters takes "notice_" off the picture's name: notice_room
        // becomes room.
        for (int n = 1; n <= 8; n++)
            if (const Ref<Node> tile = Stage::Find(Format("Notice{}", n)))
                tiles +=
                    Format("{}:{} ", n, tile->FindDeep("Picture")->Get<Image>()->GetSprite().name.substr(7));
        board->FadeClose();
        return tiles;
    }
};

}  // namespace

TEST_F(NoticesTest, ATileShowsOnlyStrictlyInsideItsWindow) {
    // A time without the dividing bar can't be a window, and such a notice must neither show nor
    // keep the others from showing.
    Json broken = Notice("room");
    broken["noticeTime"] = "5";
    Post({broken, Notice("room", 0), Notice("room", 1, 1), Notice("room", 100, 0),
          Notice("room", 100, 100, "True")});
    // Only the window from one second ago to one second ahead holds. A window that starts or ends
    // right now is shut, and "True" isn't the word "true". The tile keeps the number 2 though it
    // stands alone.
    EXPECT_EQ(Tiles(), "2:room ");
    Post({Notice("room", 0)});
    // With no notice to show, the board fills its first two tiles with its own offline pictures.
    EXPECT_EQ(Tiles(), "1:offline 2:offline ");
}

TEST_F(NoticesTest, EachFestivalHeadsTheBoardInItsDays) {
    MyDataSourceMgr::LoadNoticeData(Shipped(MainURL().NOTICE_DATA));
    // The shipped windows are tried near their edges: the national day still leads on 7 October
    // and is gone on the 8th, and Christmas reaches over the turn of the year.
    for (const auto& [day, first] : {std::pair{"2026-01-01", "1:christmas"},
                                     {"2026-01-20", "1:sign"},
                                     {"2029-02-13", "1:spring"},
                                     {"2030-10-07", "1:national_day"},
                                     {"2030-10-08", "1:sign"},
                                     {"2032-12-31", "1:christmas"}}) {
        ItIs(std::string(day) + " 12:00:00");
        const std::string tiles = Tiles();
        EXPECT_TRUE(tiles.starts_with(first) && tiles.ends_with(":theme ")) << day << " " << tiles;
    }
}

TEST_F(NoticesTest, ATapLeadsThereOrTellsWhyNot) {
    // A tap that closes the board is reported, even if the feature turns out to be locked. The
    // exception is a notice whose isskip isn't "true": it closes the board with a word about
    // updating and reports nothing. Where there is nowhere to go, the board stays open.
    const struct {
        const char *type, *skip, *tip;
        bool closes;
        int reports;
    } taps[] = {{"activity", "true", "活动暂未开启", false, 0},
                {"fashion", "true", "功能未解锁", true, 1},
                {"appearance", "true", "功能未解锁", true, 1},
                {"story", "no", "新内容在新版本里，快去更新吧", true, 0},
                {"find", "true", "公园野餐", true, 1},
                {"newYear", "true", "新春放烟花", true, 1},
                {"unheard of", "true", "最新活动", false, 0}};
    LevelLists::game1FreeList = Levels("g1-00-00", 2);
    Board().oldFreeCount = 2;
    for (const auto& tap : taps) {
        Post({Notice(tap.type, 100, 100, "true", tap.skip)});
        // What earlier rounds reported is dropped, so the count below belongs to this tap alone.
        calls.clear();
        OpenHome();
        Tap("Buttons/Notices");
        TapWhenThere("Notice1");
        EXPECT_TRUE(Says(tap.tip)) << tap.type;
        EXPECT_EQ(Shows("NoticeUI"), !tap.closes) << tap.type;
        EXPECT_EQ(Told("event newest_activityt_skip",
                       Format(R"("{}","newest_activity_skipstyle":"open")", tap.type)),
                  tap.reports);
    }
}

TEST_F(NoticesTest, ATapOpensThePageOfAFeatureThatThePlayerHas) {
    LoadTestChapters();
    LevelLists::game2FreeList = Levels("g2-", 2);
    const Ref<Node> managers = Node::Make("Outfits");
    // The house is opened anew for each type, and the outfit managers have to outlive that.
    managers->SurviveScenes();
    managers->Add<SkinDataMgr>();
    managers->Add<ArmoireManager>();
    MoveIn(1);
    Board().fashion_switch = 1;
    Board().curClickListIndex = 1;
    // The types are matched as they are written here, "chrismas" included.
    for (const auto& [type, opened] : {std::pair{"story", "StoryChapters"},
                                       {"findHole", "JigsawList"},
                                       {"fashion", "ArmoireUI"},
                                       {"chrismas", "ChrismasView"}}) {
        Post({Notice(type)});
        OpenHouse();
        Tap("RoomNotices");
        TapWhenThere("Notice1");
        EXPECT_TRUE(Shows(opened)) << type;
    }
}

TEST_F(NoticesTest, TheBuiltInOnesCanReplaceTheServers) {
    Post({Notice("room", 0)});
    // The posted notice is outside its window and would leave the offline tiles; the built-in list
    // takes its place entirely.
    NoticeManager::Get().InitNoticeList();
    const std::string tiles = Tiles();
    EXPECT_TRUE(tiles.starts_with("1:sign") && tiles.ends_with(":theme ")) << tiles;
}

TEST_F(NoticesTest, ANewDayBringsThemOnceAfterTheQuestionnaireAndAFreeDraw) {
    Post({Notice("room")});
    Board().lotterySwitch = Board().questionSwitch = 1;
    Settings::Set("survey", "https://survey.example/1");
    Preferences::SetInt("loginTime", 2);
    // The free draw is taken away first, so the lottery's mark further down can only come from the
    // new day.
    SlotManager::SetFreeDraw(false);
    Board().isNewDay = true;
    OpenHome();
    Pass(2);
    EXPECT_TRUE(HomeController::Instance->slotWarn->IsActiveSelf());
    // Both pop-ups are due, but the notices wait until the questionnaire is closed.
    EXPECT_TRUE(Shows("QuestionSurveyPanel") && !Shows("NoticeUI"));
    Tap("QuestionSurveyPanel/Place/Panel/Close");
    TapWhenThere("Notice1");
    // An opening by itself is reported as "forceopen", unlike the "open" of a tap by the player.
    EXPECT_EQ(Told("event newest_activityt_skip", "forceopen"), 1);
    // A second visit on the same day must bring neither of them again.
    OpenHome();
    Pass(2);
    EXPECT_FALSE(Shows("NoticeUI") || Shows("QuestionSurveyPanel"));

    MoveIn(1);
    OpenHouse();  // there the questionnaire has a button
    Tap("Survey");
    EXPECT_TRUE(Shows("QuestionSurveyPanel"));
}
