/*
 * Drives the dialogs that ask the player for something: a rating, a survey or a gift code. The
 * tests go through the real panels and then read the stored preferences, the recorded calls and
 * the coins. Preferences and flags on the board decide whether a question comes, so the helpers
 * and loops set these before they open a page or a panel. Steps within a test build on the answers
 * given earlier.
 */
#include "engine/ui/input_field.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/events/prompts/cd_key_panel.h"
#include "game/events/prompts/comment_dialog.h"
#include "game/level/result/rating_loop.h"
#include "tests/support/events_fixture.h"

namespace {

class PromptsTest : public EventsTest {
protected:
    // 0 when ten of them bring no question.
    int WinsUntilAsked() {
        // The count starts anew with each call, so a result of 5 after an earlier question means
        // five further wins, not the fifth in total.
        for (int wins = 1; wins <= 10; wins++) {
            RatingLoop::CountWin();
            Pass(0.6);
            if (Shows("CommentDialog")) return wins;
        }
        return 0;
    }
    // Plays the start with this number. The flag on the board has to be cleared, because it
    // outlasts OpenHome() here and would pass for a question already shown in this run.
    void StartNumber(int start) {
        Preferences::SetInt("loginTime", start);
        Board().questionSwitchShowed = false;
        OpenHome();
        Pass(1.2);
    }
};

}  // namespace

TEST_F(PromptsTest, ARatingThatIsPutOffIsAskedForOnceMore) {
    // Asked after win 3, put off, asked again five wins later at win 8, put off again, and then
    // left alone for ten more.
    EXPECT_EQ(WinsUntilAsked(), 3);
    TapWhenThere("CommentDialog/Panel/Close");
    EXPECT_EQ(WinsUntilAsked(), 5);
    TapWhenThere("CommentDialog/Panel/Close");
    EXPECT_EQ(WinsUntilAsked(), 0);
    EXPECT_EQ(Preferences::GetInt("CommentDialogCurrentLoopNum"), 1);
    EXPECT_FALSE(Preferences::Has("CommentDialogEnable"));
}

TEST_F(PromptsTest, FiveStarsLeadToTheStoreAndFewerToTheAdviceForm) {
    OpenHome();
    for (const int stars : {5, 4}) {
        calls.clear();
        // The first round ends with the dialog switched off, so the second has to switch it on
        // again.
        Board().commentDialogEnable = true;
        Panels::ShowCommentDialog(true);
        TapWhenThere("Submit");
        EXPECT_EQ(Told("event comment_dialog_go"), 0);  // not without a star
        TapWhenThere(Format("Rate{}", stars));
        Tap("Submit");
        // A second press right after the first must not report the rating twice.
        Part<CommentDialog>().OnGradeButtonClick();
        Pass(0.6);
        EXPECT_EQ(Told("event comment_dialog_go", Format("\"comment_level\":{}", stars)), 1);
        EXPECT_EQ(Told("startAppShop"), stars == 5 ? 1 : 0);
        EXPECT_EQ(Shows("AdvicePanel"), stars < 5);
        // The default of 1 makes sure that the 0 was really stored.
        EXPECT_EQ(Preferences::GetInt("CommentDialogEnable", 1), 0);
        EXPECT_FALSE(Shows("CommentDialog") || Panels::ShowCommentDialog(false));
    }
}

TEST_F(PromptsTest, TheQuestionnaireComesAtEverySecondStartUntilItIsOpened) {
    Board().questionSwitch = 1;
    StartNumber(2);
    EXPECT_FALSE(Shows("QuestionSurveyPanel"));  // it has no address

    Settings::Set("survey", "https://survey.example/1");
    StartNumber(3);
    EXPECT_FALSE(Shows("QuestionSurveyPanel"));
    StartNumber(4);
    EXPECT_TRUE(ScenePath::isPanelShowing);
    Tap("QuestionSurveyPanel/Place/Panel/Close");
    EXPECT_FALSE(ScenePath::isPanelShowing);
    // The closing panel may still be fading; when it ends it must leave a flag that now belongs to
    // another panel.
    ScenePath::isPanelShowing = true;  // another's by now
    Pass(1.2);
    EXPECT_TRUE(ScenePath::isPanelShowing && !Shows("QuestionSurveyPanel"));
    EXPECT_EQ(Preferences::GetInt("questionSurveyCountKey"), 1);

    StartNumber(6);
    TapWhenThere("QuestionSurveyPanel/Place/Panel/Go");
    EXPECT_EQ(Told("", "https://survey.example/1"), 1);
    StartNumber(8);
    EXPECT_FALSE(Shows("QuestionSurveyPanel"));
    // Still the 1 from start 4: neither opening the survey at start 6 nor start 8 has added to it.
    EXPECT_EQ(Preferences::GetInt("questionSurveyCountKey"), 1);
}

TEST_F(PromptsTest, AGiftCodeIsGoodOnceAndOnlyInItsTime) {
    GlobalData::SetDictValue("json/CDKeyData.json", Shipped("json/CDKeyData.json"));
    // The rows share one state and must stay in order: the fifth redeems the code, and the sixth
    // is refused because of it. In the last, the account is replaced by an empty one, which takes
    // the coins back to 0 but does not make the code good again.
    const struct {
        const char *time, *typed, *objection;
        int coins;
        bool isAnotherAccount = false;
    } tries[] = {{"2027-01-01 12:00:00", "  ", "UI_CDK_Des005", 0},
                 {"2027-01-01 12:00:00", "ZHAOYIZHAO ", "UI_CDK_Des007", 0},
                 {"2025-06-01 12:00:00", "ZHAOYIZHAO", "UI_CDK_Des006", 0},
                 {"2033-06-01 12:00:00", "ZHAOYIZHAO", "UI_CDK_Des006", 0},
                 {"2027-01-01 12:00:00", "ZHAOYIZHAO", nullptr, 200},
                 {"2027-01-01 12:00:00", "ZHAOYIZHAO", "UI_CDK_Des008", 200},
                 {"2027-01-01 12:00:00", "ZHAOYIZHAO", "UI_CDK_Des008", 0, true}};
    for (const auto& attempt : tries) {
        ItIs(attempt.time);
        if (attempt.isAnotherAccount)
            UserInfoMgr::Instance->UpdateUserInfo(std::make_shared<UserInfo>(), false);
        const Ref<CDKeyPanel> panel = Panels::ShowCDKeyPanel();
        Frame();
        panel->node->GetInChildren<InputField>()->SetText(attempt.typed);
        panel->OnExchangeBtnClick();
        EXPECT_EQ(TextOf("CDKeyPanel/Tip"),
                  attempt.objection ? GPLocalizeMgr::GetLocalizedValue(attempt.objection) : "(not shown)");
        EXPECT_EQ(CurrencyMgr::getCoin(), attempt.coins);
        panel->FadeClose();
    }
}
