/*
 * Loads level bundles from the app's files, the cache or a test server, and checks which source
 * was used, what the loading bar shows and what happens when the player leaves. Begin builds a
 * panel and starts a load, whose two callbacks note the arrival of the bundle and the later
 * opening of the level; End waits for both and gives the outcome as one word. Each archive carries
 * an entry naming its source, while Asked lists the files requested from the server and forgets
 * them once read. The last test does the same for thumbnails.
 */
#include "engine/draw/image.h"
#include "engine/web/bundle.h"
#include "game/level/catalogue/game_state_hub.h"
#include "game/level/catalogue/level_thumbnail.h"
#include "game/level/play/level_loading.h"
#include "game/startup/boot/enter_loading_panel.h"
#include "tests/support/download_fixture.h"
#include "tests/support/zip_maker.h"

namespace {

class BundleLoadingTest : public DownloadTest {
protected:
    void SetUp() override {
        DownloadTest::SetUp();
        Files::Write(folder + "/app/builtin/templates/NetworkErrorPanel.scene",
                     "Notice\n  + ADSNotReadyPanel\n");
    }
    void TearDown() override {
        GameStateHub::Get().node->Destroy();
        DownloadTest::TearDown();
    }

    void Begin(const std::string& name) {
        Build("Panel\n  + Image\n  + Text\n  + EnterLoadingPanel progressBarFillImage=Panel tipsLbl=Panel\n");
        // Cleared for each load, so that an earlier result can't pass for this one.
        opened = arrived = "";
        LevelLoading::LoadTemplateBundle(
            name, Stage::Find("Panel")->Get<EnterLoadingPanel>(),
            [this] { opened = ScenePath::Instance->currentTemplateBundle->Text("from"); },
            [this](const std::shared_ptr<Bundle>& bundle) { arrived = bundle->Text("from"); });
    }
    std::string End() {
        Settle();
        // The level opens some time after its bundle has arrived, so a settled download isn't
        // enough to wait for.
        Pass(1.1);
        Settle();
        // An empty result means that neither the level nor the error notice appeared.
        return Stage::Find("Notice") ? "notice" : opened;
    }
    std::string Load(const std::string& name) {
        Begin(name);
        return End();
    }

    std::string opened, arrived;
};

}  // namespace

TEST_F(BundleLoadingTest, TheAppThenTheCacheThenTheServer) {
    Files::Write(folder + "/app/files/Android/a", MakeZip({{"from", "app"}}));
    Serve("a", MakeZip({{"from", "server"}}));
    Serve("b", MakeZip({{"from", "server"}}));
    EXPECT_EQ(Load("a"), "app");
    EXPECT_EQ(Asked(), "");
    EXPECT_EQ(Load("b"), "server");
    EXPECT_EQ(Load("b"), "server");
    // Three loads but one request: a came from the app, and the second b from the cache.
    EXPECT_EQ(Asked(), "b ");
    EXPECT_EQ(Load("c"), "notice");
    // The path would lead back to a file that exists, yet it must be refused, and without a
    // request, as the last check shows.
    EXPECT_EQ(Load("../Android/a"), "notice");
    ScenePath::Instance->bundleTestFlag = true;
    // The flag makes even the cached b fail.
    EXPECT_EQ(Load("b"), "notice");
    EXPECT_EQ(Asked(), "c ");
}

TEST_F(BundleLoadingTest, WhatWasFetchedAheadIsPlayedAndWhatIsHereIsNotFetched) {
    Files::Write(folder + "/app/files/Android/a", MakeZip({{"from", "app"}}));
    for (const char* name : {"a", "b", "c"}) Serve(name, MakeZip({{"from", "server"}}));
    EXPECT_EQ(Load("c"), "server");
    // Read only to forget the request for c, which is now in the cache.
    Asked();
    for (const char* name : {"a", "b", "c"}) LevelLoading::LoadRemoteTemplate(name);
    Settle();
    // Of the three, a is in the app and c in the cache, so only b is fetched.
    EXPECT_EQ(Asked(), "b ");
    EXPECT_EQ(Load("b"), "server");
    EXPECT_EQ(Asked(), "");
}

TEST_F(BundleLoadingTest, TheBarOfAFirstDownloadClimbsHoweverQuickThatIs) {
    Serve("b", MakeZip({{"from", "server"}}));
    Begin("b");
    const Ref<Image> bar = Stage::Find("Panel")->Get<Image>();
    float highest = 0;
    // The frame limit ends the test with a failed check instead of an endless loop if the level
    // never opens.
    for (int frames = 0; opened.empty() && frames < 3'000; frames++) {
        // A full bar is left out, or it would satisfy the check below without any climb.
        if (bar->Fill() < 1) highest = std::max(highest, bar->Fill());
        Frame();
    }
    EXPECT_EQ(opened + arrived, "serverserver");
    EXPECT_GE(highest, 0.78f);
}

TEST_F(BundleLoadingTest, WhatTheBarHidesCanBeUsedMeanwhile) {
    Files::Write(folder + "/app/files/Android/a", MakeZip({{"from", "app"}}));
    Begin("a");
    for (int frames = 0; arrived.empty() && frames < 3'000; frames++) Frame();
    EXPECT_EQ(arrived, "app");
    Pass(0.8);
    // The bundle arrived at least 0.8 seconds ago, but the bar still holds the level back.
    EXPECT_EQ(opened, "");
    EXPECT_EQ(End(), "app");
}

TEST_F(BundleLoadingTest, PicturesDecodeTogetherAndKeepTheirPlaces) {
    Files::Write(folder + "/a", MakeZip({{"1.png", png}, {"2.png", "torn"}, {"3.png", png}, {"4.png", png}}));
    const auto bundle = Wait(Bundle::Load("file://" + folder + "/a", 1));
    // A limit of 3 lets the three good pictures through and a limit of 2 drops the last. The torn
    // one uses up none of the limit but keeps its place as a dash.
    for (const auto& [mostPixels, expected] : {std::pair{3.f, "1-34"}, {2.f, "1-3-"}}) {
        std::string shown;
        for (const Sprite& sprite :
             Wait(bundle->LoadSprites({"1.png", "2.png", "3.png", "4.png"}, mostPixels)))
            shown += sprite ? sprite.name : "-";
        EXPECT_EQ(shown, expected);
    }
}

TEST_F(BundleLoadingTest, WhoLeavesMeanwhileIsLeftInPeace) {
    Serve("b", MakeZip({{"from", "server"}}));
    for (const char* name : {"b", "missing"}) {
        Begin(name);
        // Replaces the scene in the middle of the load. Neither callback may run and no notice may
        // appear, whether the file exists or not.
        Build("Home\n");
        EXPECT_EQ(End() + arrived, "") << name;
        EXPECT_EQ(Reports(), "") << "no advert in another scene";
    }
}

// A new picture is offered on a banner first, and becomes a card of the list when it is taken.
TEST_F(DownloadTest, ABannersThumbnailIsNotTakenForTheCardOfItsLevel) {
    using namespace LevelThumbnail;
    for (const char* name : {"park.png", "park-small.png"}) Serve(name, png);
    const auto banner = Node::Make("Banner")->Add<RawImage>(), tab = Node::Make("Tab")->Add<RawImage>();
    const Ref<Node> spinner = Node::Make("Spinner");
    LoadGameThumb(1, "park", banner, true, spinner);
    EXPECT_TRUE(spinner->IsActiveSelf());
    Settle();
    // The same level in another size must bring a request of its own, not the banner's picture.
    LoadGameThumb(1, "park", tab, true, nullptr, Size::Small);
    Settle();
    EXPECT_TRUE(banner->GetTexture() && tab->GetTexture() && !spinner->IsActiveSelf());
    EXPECT_EQ(Asked(), "park.png park-small.png ");

    EXPECT_TRUE(
        Wait(loader->pictureLoader(server.Url("/resource/iorbisk/thumbnail/light/park.png"), "", {})));
    // A park.png was fetched before, yet asking the loader for this address still makes a request.
    EXPECT_EQ(Asked(), "park.png ");
}
