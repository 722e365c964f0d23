/*
 * Checks how the home map is dressed in weathers and styles: each test prepares saved data and the
 * board's switches, opens the map, changes a theme by touch or by call, and reads back sprite
 * names, preferences and logged events. Two saved JSON strings are the shared state: one maps a
 * theme's name to the end of its trial, or to an empty string where it is owned without end, the
 * other names what is in use. Seeding comes before the map is opened, because opening it is what
 * puts the saved themes on. Theme changes take time, so a test lets some pass before it looks.
 */
#include "engine/draw/image.h"
#include "engine/motion/skeleton.h"
#include "engine/web/bundle.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/saves/plain_sections.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/screen_tools.h"
#include "game/homescene/themes/appearance_controller.h"
#include "game/startup/pictures/image_update_mgr.h"
#include "tests/support/house_fixture.h"
#include "tests/support/zip_maker.h"

namespace {

class ThemesTest : public HouseTest {
protected:
    static AppearanceController& Themes() { return *AppearanceController::Instance; }
    static ThemePtr Theme(const char* name) {
        return AppearanceDataMgr::Instance->GetAppearanceInfoByName(name);
    }
    // The result of Find is used unchecked, so the part has to be on the stage when this is
    // called.
    static std::string PictureOf(const std::string& part) {
        return Stage::Find(part, true)->Get<Image>()->GetSprite().name;
    }
    static std::string InUse() { return Preferences::GetString("currentUseAppearance"); }
    // The fallback "none" tells a theme that is missing from the table from one owned without end,
    // whose stored value is an empty string. Several tests join such values and compare the sum
    // with "", which fails as soon as one of them is missing.
    static std::string Stored(const char* name) {
        return TextIn(ParseJson(Preferences::GetString("currentUnlockAppearance")), name, "none");
    }
    // Counts from the present day. A negative number gives a trial that is already over, zero one
    // that ends today.
    static std::string InDays(float days) { return SAUtil::AddDays(days, ""); }

    // Overwrites both strings, so nothing of an earlier round in the same test stays. It writes no
    // style into the record of what is in use, just the weather.
    static void Have(const Json& unlocks, const char* weather = "") {
        Preferences::SetString("currentUnlockAppearance", JsonText(unlocks));
        Preferences::SetString("currentUseAppearance", JsonText({{"weather", weather}}));
    }
    void OpenWeathers() {
        Touch("Themes", 0.8);
        Touch("WeatherTab");
    }
};

}  // namespace

// Loading goes on only up to a repeated key. The resource after the second ID 1 is lost, while
// list b is still read, and the style s, which comes after the repeated w, can't be found.
TEST_F(ThemesTest, TablesStopAtWhatTheyHaveTwice) {
    AppearanceDataMgr tables;
    tables.LoadAppearanceDataJson(
        R"({"a": [{"ID": 1, "imageName": "one"}, {"ID": 1}, {"ID": 2, "imageName": "lost"}],
                                      "b": [{"ID": 3, "imageName": "../three", "type": 2}]})");
    // The theme asks for parts 3, 2 and 1. Part 2 was lost above and drops out, which leaves 3 and
    // then 1, in the order of the string. The path with ".." leaves part 3 without an imageName.
    tables.LoadAppearanceJson(
        R"({"weather": [{"name": "w", "unlockType": -1, "useResourceID": "3|2|1"}, {"name": "w"}],
                                  "appearance": [{"name": "s", "type": 1}]})");
    // Asserted, not just expected, because the next lines index into the list.
    ASSERT_EQ(tables.DefaultList().size(), 1u);
    const auto& parts = tables.DefaultList()[0]->useList;
    ASSERT_EQ(parts.size(), 2u);
    EXPECT_TRUE(parts[0].imageName.empty() && parts[1].imageName == "one");
    EXPECT_FALSE(tables.GetAppearanceInfoByName("s"));
}

TEST_F(ThemesTest, EveryShippedThemeDressesTheMap) {
    Visit(0);
    // Without any saved choice the first visit writes the usual pair itself.
    EXPECT_EQ(InUse(), R"({"weather":"weather_sunny","appearance":"style_coral"})");
    // Night has to stay last: it hides Cloud9, and the next loop checks that no change of style
    // brings the cloud back.
    for (const std::string look : {"sunset", "snow", "sunny", "night"}) {
        Themes().SetChange(Theme(("weather_" + look).c_str()));
        // A change asked for while another is still running is refused, so each one gets its time
        // before the next.
        Pass(0.3);
        EXPECT_EQ(PictureOf("World/Sky") + PictureOf("World/Land"), "sky_" + look + "land_" + look);
        EXPECT_EQ(Shows("Cloud9"), look != "night");
    }
    for (const std::string look : {"seaside", "gingerbread", "coral"}) {
        Themes().SetChange(Theme(("style_" + look).c_str()));
        Pass(0.3);
        for (const std::string slice : {"floor_1", "floor_2", "floor_3", "floor_roof"})
            EXPECT_EQ(PictureOf(slice), slice + "_" + look);
        // For "seaside" this expects dengpai/seaside/seaside_SkeletonData.
        EXPECT_EQ(Stage::Find("Billboard")->Get<Skeleton>()->Data(),
                  Format("dengpai/{0}/{0}_SkeletonData", look));
        EXPECT_FALSE(Shows("Cloud9"));
    }
    EXPECT_EQ(Logged("RequestTexture Error"), 0);
}

// A part that can't be loaded must not hold up the parts after it, and a running change must not
// be replaced by a later one.
TEST_F(ThemesTest, AChangeGoesOnPastWhatCanNotBeHadAndIsNotOvertaken) {
    Have({{"weather_snow", ""}}, "weather_snow");
    Board().isFirstSetDefaultGameIndex = false;
    Board().curGameIndex = HomePage::rooms;
    OpenHome();  // the snow is yet to come

    using enum AppearanceType;
    // The first two parts can't be loaded and the third can, so the night sky shows that the
    // change went on past both failures.
    Themes().SetChange(std::make_shared<AppearanceInfo>(AppearanceInfo{
        .name = "odd",
        .useList = {{1, "", "lost", Billboard}, {2, "lost", "", Cloud}, {3, "sky_night", "", Weather}}}));
    // Comes while the change to "odd" is still under way, so it is answered with the notice and
    // dropped.
    Themes().SetChange(Theme("style_seaside"));
    EXPECT_TRUE(Thing("换得太快啦*"));
    Pass(1.5);
    // The sky comes from "odd", the land from the saved snow, which "odd" has no part for, and the
    // cloud keeps its picture because "lost" can't be loaded.
    EXPECT_EQ(PictureOf("World/Sky") + " " + PictureOf("World/Land") + " " + PictureOf("Cloud1"),
              "sky_night land_snow cloud_sunny");
    EXPECT_EQ(Logged("appearance/lost.png||local ===>False"), 1);
    EXPECT_EQ(Logged("load assets is null!"), 1);
    // Two calls of SetChange make one report, since the refused style counts for nothing.
    EXPECT_EQ(Told("room_changestyle"), 1);
}

TEST_F(ThemesTest, ABillboardThatTheAppLacksComesFromTheBundle) {
    const Ref<ImageUpdateMgr> updates = Node::Make("Updates")->Add<ImageUpdateMgr>();
    Visit(0);
    // The path inside the archive follows the same pattern as the app's own billboards, with "new"
    // in both places.
    Files::Write(folder + "/dengpai", MakeZip({{"resources/dengpai/new/new_SkeletonData.skeleton",
                                                "bone root parent=-\nanimation animation seconds=1\n"}}));
    const Task<std::shared_ptr<Bundle>> loading = Bundle::Load("file://" + folder + "/dengpai", 1);
    // The bundle loads as a task, so time has to pass before its result is taken, and the result
    // has to be in place before the theme asks for it.
    Pass(0.2);
    updates->billBoardBundle = loading.Result();
    Themes().SetChange(std::make_shared<AppearanceInfo>(AppearanceInfo{
        .type = ThemeKind::appearance, .useList = {{1, "", "new", AppearanceType::Billboard}}}));
    Pass(0.2);
    const Skeleton& billboard = *Stage::Find("Billboard")->Get<Skeleton>();
    // The second half makes sure that the animation being played belongs to the new skeleton and
    // isn't a name left over from the former one.
    EXPECT_TRUE(billboard.Data().ends_with("new_SkeletonData") &&
                billboard.HasAnimation(billboard.Playing()));
}

// With one day left the snow is still worn. With zero days the end date is today, which already
// counts as over: the sky falls back to sunny and the entry leaves the table.
TEST_F(ThemesTest, ATrialEndsWhenItsLastDayBegins) {
    for (const auto& [days, sky] : {std::pair{1.f, "sky_snow"}, {0.f, "sky_sunny"}}) {
        Have({{"weather_snow", InDays(days)}, {"weather_sunset", InDays(days)}, {"gone", ""}},
             "weather_snow");
        Visit(0);
        EXPECT_EQ(PictureOf("World/Sky"), sky);
        EXPECT_EQ(Stored("weather_snow") != "none", days > 0);
        OpenWeathers();
        EXPECT_EQ(Says("Weathers/Trial"), days > 0 ? "试用还剩\n1天" : "(not shown)");
        // The sunset is a trial that isn't worn. It is looked at after the panel has been opened,
        // and must be gone from the table by then as well.
        EXPECT_EQ(Stored("weather_sunset") != "none", days > 0);
        // An entry without an end survives the clearing of trials, and the usual style is entered
        // as owned even though the saved table lacked it.
        EXPECT_EQ(Stored("gone") + Stored("style_coral"), "");
    }
}

// The map isn't opened again after the trial ends, so the panel has to notice it: when it opens,
// or, if it was open all the time, when a tab is touched.
TEST_F(ThemesTest, ATrialThatEndsUnderTheMapGivesWayWhenThePanelShows) {
    const struct {
        const char *trial, *tab, *part, *usual;
    } kinds[] = {{"weather_snow", "WeatherTab", "World/Sky", "sky_sunny"},
                 {"style_seaside", "StyleTab", "floor_1", "floor_1_coral"}};
    for (const bool isPanelOpen : {false, true})
        for (const auto& [trial, tab, part, usual] : kinds) {
            // Clears the trial of the round before, so that each round begins with the usual look.
            Have({});
            Visit(0);
            Themes().SetCurrentItemExperience(Theme(trial));
            Pass(0.6);
            EXPECT_NE(PictureOf(part), usual);
            if (isPanelOpen) Touch("Themes", 0.8);
            // A trial lasts two days, so skipping 2 * 86400 seconds brings its end date.
            Clock::SkipBackground(2 * 86400);
            if (!isPanelOpen) Touch("Themes", 0.8);
            // Touching both tabs means that the kind on trial is shown whichever tab the panel
            // stood on.
            for (const char* each : {"WeatherTab", "StyleTab"}) Touch(each);
            EXPECT_EQ(PictureOf(part), usual) << trial << isPanelOpen;
            EXPECT_EQ(Stored(trial), "none");
        }
}

// Snow ends tomorrow and gets two more days on top of that date, while the sunset ended nine days
// ago and gets two days from now, not from its old end.
TEST_F(ThemesTest, AVideoAddsItsDaysToARunningTrialOrCountsThemFromNow) {
    const std::string tomorrow = InDays(1);
    Have({{"weather_snow", tomorrow}, {"weather_sunset", InDays(-9)}, {"weather_night", ""}});
    Visit(0);
    for (const char* name : {"weather_snow", "weather_sunset", "weather_night"}) {
        Themes().SetCurrentItemExperience(Theme(name));
        Pass(0.3);
    }
    EXPECT_EQ(Stored("weather_snow"), SAUtil::AddDays(2, tomorrow));
    EXPECT_EQ(OwnedThemes::DaysLeft(Stored("weather_sunset")), 2);
    // A theme owned without end isn't turned into a trial: its value stays empty and the sky stays
    // at the sunset, the last one lent.
    EXPECT_EQ(Stored("weather_night") + PictureOf("World/Sky"), "sky_sunset");
}

TEST_F(ThemesTest, TheHandPointsUntilTheButtonIsPressedButNotDuringAGuide) {
    Visit(0);
    // The loop ends with false, so that no guide is running when the button is touched below.
    for (const bool isGuiding : {true, false}) {
        HomeController::isInTutorial = isGuiding;
        Frame();
        EXPECT_EQ(Shows("Themes/Hand"), !isGuiding);
    }
    Touch("Themes");
    EXPECT_FALSE(Shows("Themes/Hand"));
    // A second visit shows that the press is remembered and not just the state of the open map.
    Visit(0);
    EXPECT_FALSE(Shows("Themes/Hand"));
}

TEST_F(ThemesTest, TheTipSellsOnceOrLends) {
    Visit(0);
    CurrencyMgr::SaveCoin(1300);
    OpenWeathers();
    Touch("晚霞");
    // The button is held and its event raised directly, so that the second press reaches it even
    // if the tip is already closing.
    const Ref<Button> buy = Thing("ThemeTip/Buy")->Get<Button>();
    for (int twice = 0; twice < 2; twice++) buy->onClick.Raise();
    Pass(0.5);
    // The sunset costs 600: 1300 - 600 = 700. A second payment would leave 100.
    EXPECT_EQ(CurrencyMgr::getCoin(), 700);
    // One sale and one refusal with code 602 make the two.
    EXPECT_EQ(Told("room_reward", "coin") + Told("reward_error", "602"), 2);
    // Buying alone doesn't change the sky. The theme is owned, but worn only once Use is touched
    // in the window.
    EXPECT_EQ(Stored("weather_sunset") + PictureOf("World/Sky"), "sky_sunny");
    Touch("NewItem/Use");
    EXPECT_EQ(PictureOf("World/Sky"), "sky_sunset");

    OpenWeathers();
    Touch("雪天");
    // Snow costs 900, so with 700 left 200 are missing, and the tip offers Collect in place of
    // Buy.
    EXPECT_TRUE(Thing("还差200") && Thing("ThemeTip/Collect") && !Thing("ThemeTip/Buy"));
    Touch("ThemeTip/Try");
    // A video closed early lends nothing and leaves the tip open for another try.
    EndVideo(ADSStateManager::RewardedClosedCallBack);
    EXPECT_TRUE(Shows("ThemeTip") && Stored("weather_snow") == "none");
    Touch("ThemeTip/Try");
    EndVideo(ADSStateManager::RewardedCompletedCallBack);
    Pass(0.3);
    EXPECT_TRUE(!Shows("ThemeTip") && PictureOf("World/Sky") == "sky_snow" &&
                Told("room_reward", "ads") == 1);

    Touch("晴天", 0.3);
    // This touch follows the change to sunny too soon, so it brings the notice and leaves the sky
    // as it was.
    Touch("晚霞");
    EXPECT_TRUE(Thing("换得太快啦*") && PictureOf("World/Sky") == "sky_sunny");
}

// With adverts off the label promises two free days, and the touch lends the theme at once, with
// no video to end.
TEST_F(ThemesTest, WithoutAdvertsATrialIsNoVideo) {
    Visit(0);
    Board().allAdsEnableState = false;
    OpenWeathers();
    Touch("雪天");
    EXPECT_EQ(Says("ThemeTip/Try/Row/Label"), "免费试用2天");
    Touch("ThemeTip/Try");
    EXPECT_EQ(PictureOf("World/Sky"), "sky_snow");
}

TEST_F(ThemesTest, APlayerWhoCanNotPayIsToldOrSentForCoins) {
    Visit(0);
    Touch("Themes", 0.8);
    Touch("姜饼*");
    Touch("ThemeTip/TooFew");
    EXPECT_TRUE(Thing("礼券不够啦"));
    Touch("ThemeTip/Close");
    EXPECT_TRUE(!Shows("ThemeTip") && Shows("AppearancePanel"));
    EXPECT_EQ(Told("reward_error", R"("room","error_code":"505")"), 1);

    // Makes sure that the view isn't at the garden yet. Otherwise the check after Collect would
    // pass without any movement.
    EXPECT_NE(Fingers().targetPivot->AnchoredPosition().y, Fingers().yMaxClamp);
    Touch("海边灯塔");
    Touch("ThemeTip/Collect");
    EXPECT_EQ(Fingers().targetPivot->AnchoredPosition().y, Fingers().yMaxClamp) << "at the garden";
    EXPECT_FALSE(Shows("ThemeTip") || Shows("AppearancePanel") || Themes().isOpen ||
                 ScenePath::isPanelShowing);
    EXPECT_EQ(Told("collect_coin_click"), 1);
}

// While the switch is off nothing can be given or opened and the saved snow isn't worn, but the
// saved table must survive.
TEST_F(ThemesTest, SwitchedOffTheyShowNothingAndAGiftKeepsWhatThePlayerHad) {
    Board().weather_Switch = 0;
    Have({{"weather_snow", ""}}, "weather_snow");
    EXPECT_FALSE(AppearanceController::Give("weather_snow"));
    Visit(0);
    Themes().OpenAppearance();
    EXPECT_FALSE(Shows("Themes") || Shows("AppearancePanel"));
    EXPECT_EQ(PictureOf("World/Sky"), "sky_sunny");
    Themes().SetUnlockItem("style_seaside");
    // The new entry joins the old one. The usual weather and style aren't added here.
    EXPECT_EQ(Preferences::GetString("currentUnlockAppearance"), R"({"weather_snow":"","style_seaside":""})");
}

TEST_F(ThemesTest, AnAccountThatArrivesUnderTheMapBringsItsOwnHouse) {
    AccountSections::Set({PlainSections::Themes()});
    Have({{"weather_snow", ""}}, "weather_snow");
    Visit(0);
    const auto account = std::make_shared<UserInfo>();
    account->unlockAppearance = R"({"weather_night":""})";
    account->useAppearance = R"({"weather":"weather_night"})";
    account->unlockDecName = "itemroom1rug";
    account->currentUseDecName = R"({"idroom1rug":"rug3"})";
    // The login state is set before the update, so that the account's data arrives for a player
    // who is logged in.
    LoginState::isLogin = true;
    UserInfoMgr::Instance->UpdateUserInfo(account, false);
    Pass(0.5);
    EXPECT_EQ(PictureOf("World/Sky"), "sky_night");
    // The account's key "idroom1rug" becomes the preference "Dspriteroom1rug".
    EXPECT_EQ(Preferences::GetString("Dspriteroom1rug"), "rug3");
    EXPECT_TRUE(AppearanceController::Give("style_seaside"));
    // The snow owned before the login isn't carried over. The account's own night comes first,
    // then the usual pair, then the gift, which is written into the account as well.
    EXPECT_EQ(account->unlockAppearance.Get(),
              R"({"weather_night":"","weather_sunny":"","style_coral":"","style_seaside":""})");
}
