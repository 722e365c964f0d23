/*
 * Works the settings and pause panels with taps and passing time, then reads the stage, the saved
 * preferences and the reported events. The settings tests open the home screen or build a panel
 * from text; the pause tests put a stub level into an otherwise empty scene and open the pause
 * over it. Preferences outlive a panel, so a panel that is opened again shows what was really
 * saved.
 */
#include "engine/ui/toggle.h"
#include "game/home/settings/setting_ui.h"
#include "game/level/play/story_level_in_play.h"
#include "tests/support/home_fixture.h"

namespace {

// Stands in for a story level: it gives fixed answers and counts restarts, so the pause panel can
// be tested without a level being played.
struct TestStory : StoryLevelInPlay {
    int restarts = 0;
    int CheckStars() override { return 0; }
    void RestartLevel() override { restarts++; }
    std::string getGameModeName() const override { return "jiemi"; }
    float getLeftTime() const override { return 0; }
    void HintBtnClick(Ref<Node>, int) override {}
    void HideHintBubble() override {}
};

class HomeSettings : public HomeTest {
protected:
    void OpenSettings() {
        Tap("Settings");
        Pass(0.5);
    }
    // The side on which the ball rests tells the state: right of the middle, with x above 0, is
    // on.
    static bool IsOn(const std::string& row) {
        return Stage::Find(row + "/Switch/Ball")->AnchoredPosition().x > 0;
    }
    // A level that stays when it begins again.
    Ref<TestStory> Pause(const std::string& scene) {
        AddScene(scene, "Level\n");
        Scenes::Load(scene);
        Scenes::Run();
        const Ref<TestStory> level = Stage::Find("Level")->Add<TestStory>();
        Panels::ShowPausePanel();
        Pass(0.5);
        return level;
    }
};

}  // namespace

TEST_F(HomeSettings, SwitchesAreKeptButForTheOneThatDoesNothing) {
    OpenHome();
    OpenSettings();
    EXPECT_EQ(TextOf("Music/Label"), "音乐：");
    EXPECT_TRUE(IsOn("Music") && IsOn("Sound") && !IsOn("Vibrate") && IsOn("Personal"));
    for (const char* row : {"Music", "Sound", "Vibrate", "Personal"}) Tap(Format("{}/Switch", row));
    Pass(0.3);
    EXPECT_FALSE(IsOn("Personal"));
    // The fallback of 1 makes a key that was never written fail here, so 0 proves the save.
    EXPECT_EQ(Preferences::GetFloat("music_on", 1), 0);
    Tap("Close");
    Pass(0.1);
    OpenSettings();  // the first one lets taps through while it goes
    Pass(0.4);
    EXPECT_EQ(Stage::Scene()->GetAllInChildren<SettingUI>().size(), 1u);
    // Each row was tapped once, so the three saved ones are reversed, while Personal is on again
    // because its tap changed only the panel that has gone.
    EXPECT_TRUE(!IsOn("Music") && !IsOn("Sound") && IsOn("Vibrate") && IsOn("Personal"));
    Tap("Music/Switch");
    // Switched on again, music is kept as 0.5 and not as 1, so this key is more than a yes or no.
    EXPECT_EQ(Preferences::GetFloat("music_on"), 0.5f);
    EXPECT_EQ(Errors(), 0);
}

TEST_F(HomeSettings, AToggleThatIsOnMeansSilence) {
    Build(
        "Panel\n  + CanvasGroup\n"
        "  + SettingUI moveAbleDialogue=. canvasGroup=. musicToggle=Music soundToggle=Sound "
        "VibrateToggle=Vibrate\n"
        "  Sound\n    + Toggle onChange=Panel.OnClickSoundToggle\n"
        "  Music\n    + Toggle onChange=Panel.OnClickMusicToggle\n"
        "  Vibrate\n    + Toggle onChange=Panel.OnClickVibrateToggle\n");
    Pass(0.1);
    const auto music = Stage::Find("Music")->Get<Toggle>(), vibrate = Stage::Find("Vibrate")->Get<Toggle>();
    EXPECT_TRUE(!music->IsOn() && vibrate->IsOn());
    music->SetOn(true);
    vibrate->SetOn(false);
    Stage::Find("Sound")->Get<Toggle>()->SetOn(true);
    EXPECT_EQ(Preferences::GetInt("sound_on", 1), 0);
    EXPECT_EQ(Preferences::GetFloat("music_on", 1), 0);
    EXPECT_EQ(Preferences::GetInt("vibrate_on"), 1);
    EXPECT_EQ(Errors(), 0);
}

TEST_F(HomeSettings, ALayoutMayGoWithoutThePersonalRow) {
    AddTemplate("Shorter",
                "SettingUI : SettingUI\n  + SettingUI isCloseLogin=yes personalizedObj=Personal "
                "verticalLayoutGroup=Rows\n");
    Template("Shorter").Make();
    Pass(0.5);
    const Ref<Node> music = Stage::Find("Music"), sound = Stage::Find("Sound");
    EXPECT_FALSE(Shows("Personal"));
    EXPECT_NEAR(music->LocalPosition().y - sound->LocalPosition().y, music->Size().y + 100, 0.1);
}

TEST_F(HomeSettings, TwoPressesOnTheRibbonOpenTheGiftCodesAndThenItRests) {
    OpenHome();
    OpenSettings();
    const auto opensAfter = [&](double seconds) {
        Pass(seconds);
        const Ref<Node> panel = Stage::Find("CDKeyPanel");
        if (!panel) return false;
        panel->Destroy();
        return true;
    };
    // A first press still counts after 5 seconds, and the second opens the panel. The next two
    // fall into the rest: nothing after 2.3 seconds, the panel after 0.3 more.
    Tap("Panel/Ribbon");
    EXPECT_FALSE(opensAfter(5));
    Tap("Panel/Ribbon");
    EXPECT_TRUE(opensAfter(0.05));
    Tap("Panel/Ribbon");
    Tap("Panel/Ribbon");
    EXPECT_FALSE(opensAfter(2.3));
    EXPECT_TRUE(opensAfter(0.3));
}

TEST_F(HomeSettings, ThePauseClosesItselfOnlyAfterRestartingAClueLevel) {
    for (const bool clues : {true, false}) {
        const Ref<TestStory> level = Pause(clues ? "GameScene9" : "GameScene4");
        Tap("Restart");
        Pass(1);
        EXPECT_EQ(level->restarts, 1);
        EXPECT_EQ(Shows("PauseUI"), !clues);
    }
    // The clue level's panel has closed itself, so this closes the one left open by the second
    // round.
    Tap("Continue");
    Pass(1);
    EXPECT_FALSE(Shows("PauseUI"));
}

TEST_F(HomeSettings, LeavingALevelIsReportedOnceWithAllThatWasLeft) {
    // The zeros stand at places 2 and 5, counted from 1, and these are the places that the report
    // must name.
    Pause("GameScene4")->leftItem = {"1", "0", "1", "1", "0"};
    log.clear();
    Device::SetResponder([this](auto, auto, auto& arguments) {
        log.insert(log.end(), arguments.begin(), arguments.end());
        return std::string();
    });
    Tap("BackHome");
    // The scene changes only at Scenes::Run, so this second tap still meets the panel and must not
    // report again.
    Tap("BackHome");
    EXPECT_EQ(Logged("g4_back_menu"), 1);
    EXPECT_EQ(Logged("_2,_5,"), 1);
    EXPECT_EQ(Logged("jiemi"), 0);
    Scenes::Run();
    EXPECT_EQ(Scenes::Active(), "Gallery");
}
