/*
 * Drives the list of privacy papers and the tracking prompt as a player would, by presses and
 * passing time. It then compares what the phone was asked to open, what is visible and what was
 * reported.
 */
#include "engine/draw/graphic.h"
#include "engine/ui/button.h"
#include "game/platform/rules/track_authorize_controller.h"
#include "tests/support/platform_fixture.h"

TEST_F(PlatformTest, OneStoreHasPapersOfItsOwn) {
    std::string opened;
    Device::SetResponder([&](auto, std::string_view method, auto& arguments) -> std::string {
        if (method == "openURL" || method == "showToast") opened += arguments[0] + " ";
        return method == "getChannelName" ? "Huawei2" : "";
    });
    // Each setting holds its own name as its value, so the opened text shows which key was chosen.
    // The store Huawei2 gets the Huawei papers where they exist and the common ones otherwise;
    // Row5 ends in a toast instead.
    const char* const papers[] = {"policy.privacy", "policy.privacy.Huawei", "policy.summary.Huawei",
                                  "policy.permissions", "policy.sdks"};
    for (const char* paper : papers) Settings::Set(paper, paper);
    Template("Platform/PrivacyPapers").Make();
    for (const char* button : {"Row1", "Row2", "Row3", "Row4", "Row5", "Close"})
        Stage::Find(button)->Get<Button>()->Press();
    EXPECT_EQ(opened,
              "policy.privacy.Huawei policy.summary.Huawei policy.permissions policy.sdks 页面暂时打不开 ");
    Pass(0.5);
    EXPECT_FALSE(Stage::Find("PrivacyPapers", true));
    for (const char* paper : papers) Settings::Set(paper, "");
}

TEST_F(PlatformTest, TheTrackingPromptComesInSectionBySection) {
    ScenePath::Instance->ShowIDFAInGallery = true;
    const Ref<Node> prompt = Template("Platform/TrackAuthorize").Make();
    prompt->Get<TrackAuthorizeController>()->InitTrackAuthorize();
    const auto alpha = [](const char* section) {
        return Stage::Find(section)->Get<Graphic>()->GetColour().a;
    };
    // At 1.3 seconds the reasons have begun to appear while the button is still fully transparent;
    // at 3.3 seconds the button must be opaque.
    Pass(1.3);
    EXPECT_GT(alpha("Reasons"), 0);
    EXPECT_EQ(alpha("Go"), 0);
    Pass(2);
    EXPECT_EQ(alpha("Go"), 1);
    EXPECT_LT(Stage::Find("Go")->AnchoredPosition().y, Stage::Find("Reasons")->AnchoredPosition().y);

    Stage::Find("Go")->Get<Button>()->Press();
    EXPECT_FALSE(prompt->IsActiveSelf());
    EXPECT_FALSE(ScenePath::Instance->ShowIDFAInGallery);
    EXPECT_EQ(events, std::vector<std::string>{"idfa_continue_click {}"});
}
