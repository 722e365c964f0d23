#include "engine/draw/canvas_group.h"
#include "game/home/settings/common_dialog.h"
#include "game/home/settings/warning_panel.h"
#include "tests/support/home_fixture.h"

using HomeDialogs = HomeTest;

TEST_F(HomeDialogs, AWarningOutlivesItsSceneAndLeavesUpwards) {
    Build("Warning\n  + WarningPanel movePanel=Body\n  Body\n");
    const Ref<Node> warning = Stage::Find("Warning"), body = Stage::Find("Body");
    Pass(0.1);
    EXPECT_GT(body->LocalPosition().y, 100);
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
