/*
 * Checks three behaviours of the catalogue's hub and panels: marks for how long a new player
 * stays, the choice of the first tab, and the rating dialog's count. The fixture creates the hub
 * over the test's own folder; the tests then set the shared ScenePath and the preferences by hand
 * and move the clock, so later steps build on earlier ones.
 */
#include "engine/files/built_in.h"
#include "game/core/tools/dates.h"
#include "game/level/catalogue/game_state_hub.h"
#include "game/level/catalogue/home_ui_state.h"
#include "game/level/props/panels.h"
#include "tests/support/level_fixture.h"

namespace {

class HubTest : public LevelTest {
protected:
    void SetUp() override {
        LevelTest::SetUp();
        BuiltIn::SetFolder(folder);
        GameStateHub::Get();
    }
    void Ship(const std::string& name, const std::string& components = "") {
        Files::Write(Format("{}/templates/{}.scene", folder, name), name + "\n" + components);
    }

    ScenePath& board = *ScenePath::Instance;
};

}  // namespace

TEST_F(HubTest, HowLongANewPlayerStayed) {
    // Joins the marks that exist in rising order, so one comparison also proves that the higher
    // ones are still absent.
    const auto marks = [] {
        std::string set;
        for (const char* mark : {"300", "500", "800"})
            if (Preferences::Has(Format("{}adjust", mark))) set += Format("{} ", mark);
        return set;
    };
    board.newUser = true;
    Preferences::SetString("NewUser_ReqTime", Dates::ToText(Clock::Now()));
    Clock::SkipBackground(299);
    Stage::TellFocus(false);
    EXPECT_EQ(marks(), "");
    // 299 + 351 = 650 seconds, past 300 and 500 but short of 800. Since 351 alone would earn only
    // the first mark, this also shows that both absences add up.
    Clock::SkipBackground(351);
    Stage::TellFocus(false);
    EXPECT_EQ(marks(), "300 500 ");
    Clock::SkipBackground(86400);
    Stage::TellQuit();
    EXPECT_EQ(marks(), "300 500 800 ");
}

TEST_F(HubTest, TheFirstTabIsChosenOnce) {
    struct Case {
        int guideDue, open, tab;
    };
    // Tab 9 needs both settings; either one alone gives tab 1.
    for (const auto& [guideDue, open, tab] : {Case{1, 1, 9}, {1, 0, 1}, {0, 1, 1}}) {
        Preferences::Delete("HomeUIState");
        Preferences::Delete("IsNewIdeaGameUser");
        Preferences::SetInt("galleryTutorialEnableKey", guideDue);
        Preferences::SetInt("newlevel_switch", open);
        board.isFirstSetDefaultGameIndex = true;
        HomeUI::SetDefaultGameIndex();
        EXPECT_EQ(board.curGameIndex, tab) << guideDue << open;
    }
    // The flag isn't raised again here, so the second call must leave tab 3 alone.
    board.curGameIndex = 3;
    HomeUI::SetDefaultGameIndex();
    EXPECT_EQ(board.curGameIndex, 3);
}

TEST_F(HubTest, TheQuestionForARatingCountsOnlyWhenItWasAsked) {
    Components::Add<RatingPanel>();
    Ship("CommentDialog", "  + RatingPanel\n");
    EXPECT_FALSE(Panels::ShowCommentDialog(false)->isFirstShown);
    EXPECT_EQ(Preferences::GetInt("CommentDialogShown"), 1);
    Panels::ShowCommentDialog();
    EXPECT_FALSE(Panels::ShowCommentDialog(true));
    EXPECT_EQ(Called("logThinkingDataEvent comment_dialog_show"), 2);
}
