/*
 * Takes tests through picture levels: opening one, opening it again, restarting it, passing its
 * result, and spoiling its files. Whatever asks for a scene has to be followed by AwaitLevel, as
 * Open, Reopen and Restart do. The helpers for files go by the template name on the Board, so they
 * need a level that has been opened before. A real window exists only for tests that measure
 * drawing.
 */
#pragma once
#include "engine/device/device.h"
#include "engine/draw/renderer.h"
#include "engine/files/files.h"
#include "engine/run/loop.h"
#include "engine/run/window.h"
#include "game/core/board/login_state.h"
#include "game/core/board/numberings.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/level_in_play.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/joined.h"
#include "game/home/lists/level_start.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/level/result/result_screen.h"
#include "tests/support/game_fixture.h"
#include "tests/support/startup_package.h"

// A player of jigsaws and twin pictures who knows both, and whom no advert disturbs.
class PictureLevelTest : public GameTest {
protected:
    void SetUp() override {
        // Set before the base class sets up, so that everything started there already finds it.
        Settings::Set("adverts", "none");
        GameTest::SetUp();
        Preferences::SetInt("Game2TutorialEnableState", 0);
        Preferences::SetInt("Game3TutorialEnableState", 0);
    }
    void TearDown() override {
        GameTest::TearDown();
        // Closed last, after the base class has taken down what it built, and only if
        // CostOfDrawing opened it.
        if (hasWindow) Window::Close();
    }

    // After a scene was asked for.
    void AwaitLevel() {
        // These frames give the change of scene time to begin. Without them the wait below could
        // end at once, before "Loading" has appeared.
        Frame();
        Frame();
        ASSERT_TRUE(Await([] { return !Shows("Loading"); }));
        Pass(0.75);
    }
    void Open(int page, const LevelPtr& level) {
        Board().SetCurGameIndex(page);
        LevelStart::StartGame(page, level);
        AwaitLevel();
    }
    // The level on the screen once more, as the first of the story.
    void OpenInStory(int kind) {
        // Packs the current level's files again under the story level's name, so "g2-5/a.json"
        // would go in as "g4-01-99/a.json". This has to happen before Open, while the Board still
        // names the old level.
        TestPackage::Entries entries;
        for (const std::string& file : Files::List(FileOf("")))
            entries.emplace_back(
                CFunc::Replaced(Board().templateName + "/" + file, Board().templateName, storyLevel),
                *Files::Read(FileOf(file)));
        Files::Write(Files::Persistent() + "/res/data/1/" + storyLevel + ".data",
                     TestPackage::Packed(1, entries));
        const auto level = std::make_shared<JigSawItemData>();
        level->name = storyLevel;
        level->gameType = kind;
        level->stage = level->level = 1;
        Board().storyStageFinishCount = {0};
        Open(HomePage::story, level);
    }
    void Reopen() {
        Scenes::Load(Scenes::Active());
        AwaitLevel();
    }
    void Restart() {
        // Both taps go through Tap, so the restart fails if either button is covered.
        Tap("TopBar/Back");
        Tap("Restart");
        AwaitLevel();
    }
    static bool ShowsResult() { return ResultScreen::InUse && ResultScreen::InUse->IsShown(); }
    // Past the present and what the stars have opened.
    void GoOn() {
        ASSERT_TRUE(ShowsResult());
        // The window may have more than one thing to show, so it is hidden again and again, with a
        // pause between, until its node is inactive.
        for (const auto news = GetDecorateWindow::instance; news->node->IsActive(); Pass(0.2)) news->Hide();
        // This button need not come. If the wait ends without it, the way goes on to the next
        // level.
        if (Await([] { return Shows("不用了"); }, 3)) Tap("不用了");
        Tap("FinishUI/Next");
    }

    // ---- the level's files on the device
    static std::string FileOf(const std::string& file) {
        // Follows the Board at the moment of the call. An empty name gives the level's folder,
        // which OpenInStory lists.
        return Files::Persistent() + "/" + Board().templateName + "/" + file;
    }
    // With a server the game trusts what it has unpacked; without one the level would mend itself.
    static void Damage(const std::string& file, const std::string& content) {
        Settings::Set("resource", "http://127.0.0.1:1");
        Files::Write(FileOf(file), content);
    }
    void ExpectWayHome() {
        // The stars are compared with 0, so this suits a test that has earned none before.
        Tap("知道了");
        EXPECT_TRUE(Await([] { return Scenes::Active() == SceneName::home; }));
        EXPECT_EQ(Board().allStarCount, 0);
    }

    Renderer::Cost CostOfDrawing() {
        // The exchange sets the flag on the first call, so later calls draw in the same window.
        if (!std::exchange(hasWindow, true)) {
            EXPECT_TRUE(Window::Open({360, 640, true, "test"}));
        }
        // Draws at least once, and again while pictures are still awaited, so that the cost comes
        // from a frame that left none outstanding.
        do MainLoop::RunFrame(true);
        while (Renderer::WaitsForPictures());
        return Renderer::LastCost();
    }

    static constexpr const char* storyLevel = "g4-01-99";

private:
    bool hasWindow = false;
};
