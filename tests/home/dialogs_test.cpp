/*
 * Tests how dialogs come, go and fit the screen. Times are chosen to fall inside and after the
 * animations, so a changed duration needs changed waits. A Ref turns false once its node is
 * destroyed, which is how the tests see that a dialog is gone.
 */
#include "engine/draw/canvas_group.h"
#include "game/home/settings/common_dialog.h"
#include "game/home/settings/warning_panel.h"
#include "game/homescene/map/map_frame.h"
#include "tests/support/home_fixture.h"

using HomeDialogs = HomeTest;

TEST_F(HomeDialogs, AWarningOutlivesItsSceneAndLeavesUpwards) {
    Build("Warning\n  + WarningPanel movePanel=Body\n  Body\n");
    const Ref<Node> warning = Stage::Find("Warning"), body = Stage::Find("Body");
    Pass(0.1);
    EXPECT_GT(body->LocalPosition().y, 100);
    // Replaces the scene while the warning is still sliding in; it has to survive and finish.
    Build("Next\n");
    Pass(0.5);
    ASSERT_TRUE(warning);
    EXPECT_NEAR(body->LocalPosition().y, 0, 0.1);
    warning->Get<WarningPanel>()->HidePanel();
    Pass(0.27);
    EXPECT_GT(body->LocalPosition().y, 100);
    Pass(0.1);
    EXPECT_FALSE(warning);
}

TEST_F(HomeDialogs, ADialogPlaysItsClipsAndIsGoneAfterTheSecond) {
    Build("Dialog\n  + CanvasGroup\n  + ClipPlayer clips=panel\n  + CommonDialog\n");
    const Ref<Node> dialog = Stage::Find("Dialog");
    Pass(0.1);
    EXPECT_LT(dialog->Scale().x, 1);
    Pass(0.3);
    dialog->Get<CommonDialog>()->OnCloseButtonClick();
    Pass(0.25);
    EXPECT_EQ(dialog->Get<CanvasGroup>()->alpha, 0);
    Pass(0.1);
    EXPECT_FALSE(dialog);
}

TEST_F(HomeDialogs, WindowsAreAsWideOnALongPhoneAndTheHouseStillFits) {
    // Opens the window on a short and on a long screen and measures its panel once the opening has
    // ended. Destroying it keeps the next measurement clear of it.
    const auto widths = [this](const char* window) {
        std::vector<float> onBoth;
        for (const float height : {1920.f, 2400.f}) {
            Screen::SetPixels({1080, height});
            const Ref<Node> opened = Panels::Open(window);
            Pass(1.5);
            onBoth.push_back(opened->FindDeep("Panel")->WorldRect().width);
            opened->Destroy();
        }
        return onBoth;
    };
    OpenHome();
    for (const char* window : {"SettingUI", "PauseUI", "NoticeUI", "CDKeyPanel", "CommentDialog", "SlotUI"}) {
        const std::vector<float> found = widths(window);
        EXPECT_GT(found.at(0), 11) << window;
        EXPECT_NEAR(found.at(0), found.at(1), 0.01) << window;
    }
    // The screen still has the last size set, 1080 by 2400, and 1920 / 2400 = 0.8.
    EXPECT_FLOAT_EQ(MapFrame::ContentScale(), 0.8f);
}
