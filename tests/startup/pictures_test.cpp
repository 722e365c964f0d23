/*
 * Follows pictures from a test server into memory, onto the device and to the image that shows
 * them. Serve sets what the server answers, Wait or Settle lets the requests end, and the tests
 * then look at the image, the files and Asked(). Asked() lists the names requested since its last
 * call and thereby empties the record, so its place among the steps matters. PictureTest covers
 * single requests, queues and bundles, while ImageUpdateTest plays several starts of the app on
 * one device.
 */
#include "engine/draw/image.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/skeleton_data.h"
#include "engine/web/bundle.h"
#include "game/core/phone/remote_picture.h"
#include "game/startup/pictures/download_obj.h"
#include "game/startup/pictures/furniture_prefetch.h"
#include "game/startup/pictures/image_update_mgr.h"
#include "game/startup/pictures/res_load.h"
#include "game/startup/pictures/web_request_tool.h"
#include "tests/support/download_fixture.h"
#include "tests/support/zip_maker.h"

// Pictures from the network on their way to the screen.
class PictureTest : public DownloadTest {
protected:
    // Four names answer with a real picture. "page.png" answers with a login page instead, and
    // "no.png", which some tests ask for, is not served at all.
    void SetUp() override {
        DownloadTest::SetUp();
        image = Node::Make("Card")->Add<RawImage>();
        for (const char* name : {"x.png", "first.png", "second.png", "late.png"}) Serve(name, png);
        Serve("page.png", loginPage);
    }

    Ref<RawImage> image;
};

TEST_F(PictureTest, IsShownButNotKeptOutsideThePlacesForDownloads) {
    // The first place climbs out of the downloads' root and the second is a folder of begun
    // levels. The check is on the folder itself, so not even an empty one may be made.
    for (const auto& [place, name] : {std::pair{"../out", "first.png"}, {"Game1", "second.png"}}) {
        EXPECT_TRUE(Wait(loader->pictureLoader(server.Url("/") + name, image, nullptr, place)));
        EXPECT_FALSE(Files::Exists(OnDevice(place))) << place;
    }
}

TEST_F(PictureTest, ComesFromTheNetworkOnceThenFromTheDevice) {
    const std::string url = server.Url("/a/x.png");
    const Ref<Node> spinner = Node::Make("Spinner");
    EXPECT_TRUE(Wait(loader->pictureLoader(url, image, spinner, "cards")));
    EXPECT_TRUE(image->GetTexture());
    EXPECT_FALSE(spinner->IsActiveSelf());
    EXPECT_EQ(At("cards/x.png"), png);

    // Clearing the image shows that the next call really sets it again. The task is done on
    // return, without a frame in between.
    image->SetTexture({});
    EXPECT_TRUE(loader->pictureLoader(url, image, nullptr, "cards").IsDone()) << "from memory";
    EXPECT_TRUE(image->GetTexture());
    // With the memory entry gone the picture has to come from the file, and Asked() still finds
    // just the first request.
    loader->DictDelete(url);
    EXPECT_TRUE(Wait(loader->pictureLoader(url, image, nullptr, "cards")));
    EXPECT_EQ(Asked(), "x.png ");

    // A file that can't be read as a picture must not block the picture for good: the loader asks
    // the server again. Asked() was emptied above, so this "x.png " is a second request.
    Files::Write(OnDevice("cards/x.png"), "damaged");
    loader->DictDelete(url);
    EXPECT_TRUE(Wait(loader->pictureLoader(url, image, nullptr, "cards")));
    EXPECT_EQ(Asked(), "x.png ");
}

TEST_F(PictureTest, WhatIsNoPictureIsNotKept) {
    const Ref<Node> spinner = Node::Make("Spinner");
    for (const std::string name : {"page.png", "no.png"}) {
        // An empty place puts files straight into the root, which is why At(name) is where a
        // wrongly kept one would be.
        EXPECT_FALSE(Wait(loader->pictureLoader(server.Url("/" + name), image, spinner, "")));
        EXPECT_EQ(At(name), "(none)");
    }
    EXPECT_TRUE(spinner->IsActiveSelf());
}

TEST_F(PictureTest, TheLatestWishOfAnImageWins) {
    int shown = 0, given = 0;
    // The callback gets true for a picture that was shown and false for a wish that was overtaken,
    // and the two counters keep these apart.
    const auto count = [&](bool ok) { (ok ? shown : given)++; };
    // Both requests are under way for the same image. The first has to end with false and leave
    // nothing behind, neither a file nor an entry in memory.
    const Task<bool> first = loader->pictureLoader(server.Url("/first.png"), image, nullptr, "", count);
    const Task<bool> second = loader->pictureLoader(server.Url("/second.png"), image, nullptr, "", count);
    EXPECT_FALSE(Wait(first));
    EXPECT_TRUE(Wait(second));
    EXPECT_EQ(shown, 1);
    EXPECT_EQ(given, 1);
    EXPECT_EQ(At("first.png"), "(none)");
    EXPECT_FALSE(loader->Has(server.Url("/first.png")));

    const Texture known = image->GetTexture();
    // Here the newer wish is met from memory while x.png is still on its way, so x.png must not
    // replace it when it arrives.
    const Task<bool> overtaken = loader->pictureLoader(server.Url("/x.png"), image, nullptr, "");
    loader->pictureLoader(server.Url("/second.png"), image, nullptr, "");
    EXPECT_FALSE(Wait(overtaken)) << "by a picture from memory";
    EXPECT_EQ(image->GetTexture(), known);

    // The image is destroyed before its picture arrives. The task still ends with true, and the
    // log notes the missing image once.
    const Task<bool> late = loader->pictureLoader(server.Url("/late.png"), image, nullptr, "");
    image->node->Destroy();
    EXPECT_TRUE(Wait(late)) << "an image that is gone hurts nobody";
    EXPECT_EQ(Logged("show obj null"), 1);
}

TEST_F(PictureTest, MemoryHoldsAThousandAndLetsTheOldestGo) {
    // The addresses differ only in their folder, and all end in x.png. They are separate entries
    // in memory but share one file, so a thousand of them cost a single request.
    const auto url = [&](int i) { return server.Url(Format("/{}/x.png", i)); };
    Wait(loader->pictureLoader(url(0), image, nullptr, ""));
    // A weak pointer watches the texture without keeping it alive. It expires once the memory has
    // dropped the entry and the image shows another picture.
    const std::weak_ptr<TextureData> oldest = image->GetTexture().data;
    // Numbers 1 to 999 join number 0 and make a thousand. This form of the call takes no image and
    // just fills the memory.
    for (int i = 1; i < 1000; i++) loader->pictureLoader(url(i), "", nullptr);
    Settle();
    Wait(loader->pictureLoader(url(0), image, nullptr, ""));  // use doesn't make it younger
    Wait(loader->pictureLoader(url(1000), image, nullptr, ""));
    // Number 1000 is the 1001st entry, yet number 0 is still there. Only the next request brings
    // the memory back to its limit, and it drops number 0 although that was used just before.
    EXPECT_TRUE(loader->Has(url(0)));

    loader->pictureLoader(url(1000), image, nullptr, "");
    EXPECT_FALSE(loader->Has(url(0)));
    EXPECT_TRUE(loader->Has(url(1)));
    EXPECT_TRUE(oldest.expired()) << "nothing shows it any more";
    EXPECT_EQ(Asked(), "x.png ") << "in one folder, the file name tells the picture";
}

TEST_F(PictureTest, AJobTellsHowItEndedAndGivesUpAtTheFourthTry) {
    std::vector<DownloadState> told;
    // The state is copied at each report, so the list keeps the order of events and not just the
    // last state.
    const auto tell = [&](DownloadObj& job) { told.push_back(job.state); };
    const auto shown =
        std::make_shared<DownloadObj>(server.Url("/x.png"), "", DownloadType::Texture, "a", tell);
    // The image is set before the start, so that the job has it when the picture arrives.
    shown->setShowObj(image);
    shown->BeginDownload();
    EXPECT_EQ(shown->getProgress(), 0);
    Settle();
    EXPECT_TRUE(image->GetTexture());

    const auto lost =
        std::make_shared<DownloadObj>(server.Url("/no.png"), "", DownloadType::Texture, "a", tell);
    // A job doesn't start over by itself: each BeginDownload gives one report. Three failures are
    // told as fail and the fourth as NotDownLoadAnymore.
    for (int i = 0; i < 4; i++) {
        lost->BeginDownload();
        Settle();
    }
    using enum DownloadState;
    EXPECT_EQ(told, (std::vector{finish, fail, fail, fail, NotDownLoadAnymore}));
}

TEST_F(PictureTest, RoomsAreFetchedAheadInTurn) {
    Serve("room1_bed_real.png", png);
    const Ref<SpriteAltasMgr> rooms = loader->node->Add<SpriteAltasMgr>();
    // "room1|bed" becomes room1_bed_real.png. The missing "no" is asked for four times before the
    // queue moves on, so one lost picture delays the rest but doesn't stop them.
    rooms->decorateDownLoadList = {"room1|no", "room1|bed"};
    rooms->BeginLoadDecorateImage();
    Settle();
    EXPECT_EQ(Asked(),
              "room1_no_real.png room1_no_real.png room1_no_real.png room1_no_real.png room1_bed_real.png ");
    EXPECT_EQ(At("room1_bed_real.png"), png);
    rooms->node->Destroy();
}

TEST_F(PictureTest, AThumbnailIsKeptUnlessItsImageHasMovedOn) {
    const Ref<Image> card = Node::Make("Prize")->Add<Image>();
    std::string done;
    // Both go to the same card. Unlike pictureLoader, the overtaken request doesn't call back at
    // all, so done holds just "second". The name is captured by value because the callback runs
    // after the loop has moved on.
    for (const std::string name : {"first", "second"})
        SAUtil::RequestSprit(server.Url("/" + name + ".png"), card, "light", [&done, name] { done += name; });
    Settle();
    EXPECT_EQ(done, "second");
    EXPECT_TRUE(card->GetSprite());
    EXPECT_EQ(At("thumbnail/light/first.png"), "(none)");

    // This empties the record, so that the check below proves that second.png came from the
    // thumbnail folder.
    Asked();
    Wait(SAUtil::RequestTexture(server.Url("/second.png"), image, "light"));
    EXPECT_TRUE(image->GetTexture());
    EXPECT_EQ(Asked(), "");

    // The callback also runs after a failure, so it tells that the request is over and not that a
    // picture came.
    Wait(SAUtil::RequestSprit(server.Url("/page.png"), card, "light", [&] { done = "failed"; }));
    EXPECT_EQ(done, "failed");
    EXPECT_TRUE(card->GetSprite()) << "it keeps what it showed";

    Wait(SAUtil::RequestTexture("file://" + OnDevice("thumbnail/light/second.png"), image, "black"));
    EXPECT_EQ(At("thumbnail/black/second.png"), "(none)") << "what is on the device needs no copy";
}

TEST_F(PictureTest, AnOutfitsChainStepsOverWhatIsMissing) {
    using Arrived = SAUtil::SkinArrived<std::string>;
    std::deque<std::string> parts{"first", "no", "second"};
    std::string worn;
    // Each step takes one part off the queue and hands the queue and itself to RequestSprite,
    // which calls it again whether the part arrived or not. An empty queue ends the chain. The
    // queue is passed by reference and has to live until Settle returns.
    std::function<void(std::deque<std::string>&, Arrived)> next = [&](auto& queue, Arrived wear) {
        if (queue.empty()) return;
        const std::string part = queue.front();
        queue.pop_front();
        SAUtil::RequestSprite(*image, server.Url("/" + part + ".png"), "role_fashion", part, queue, wear,
                              next);
    };
    next(parts, [&](const std::string& part, const Sprite&) { worn += part + " "; });
    Settle();
    EXPECT_EQ(worn, "first second ");
    EXPECT_EQ(At("role_fashion/second.png"), png);
}

TEST_F(PictureTest, AChapterThatStillWaitsTakesItsNewestWish) {
    const Ref<ResLoad> chapters = Node::Make("Chapters")->Add<ResLoad>();
    const Ref<RawImage> other = Node::Make("Other")->Add<RawImage>();
    // "x" keeps the loader busy, so "first" is still waiting when "second" comes for the same
    // image and takes its place. That is why first.png is never asked for.
    chapters->ReceiveGetTextureCommand("x", other);
    chapters->ReceiveGetTextureCommand("first", image);
    chapters->ReceiveGetTextureCommand("second", image);
    Settle();
    EXPECT_EQ(Asked(), "x.png second.png ");
    EXPECT_TRUE(image->GetTexture() && other->GetTexture());
    chapters->node->Destroy();
}

TEST_F(PictureTest, AFigureComesOutOfABundleWithItsPictures) {
    // The slot names its picture "board", which is found in the folder called like the skeleton
    // file without its ending: resources/sign/board.png.
    Serve("signs",
          MakeZip(
              {{"resources/sign.skeleton",
                "bone root parent=- x=7 y=0\nslot board bone=root picture=board\nanimation sway seconds=1\n"},
               {"resources/sign/board.png", png}}));
    const auto bundle = Wait(Bundle::Load(server.Url("/signs"), 1));
    // Without a bundle, or with a name that isn't in it, the answer is null. The error count at
    // the end takes in these two calls as well.
    EXPECT_FALSE(Wait(WebRequestTool::LoadAssetsContent("resources/sign.skeleton", nullptr)));
    EXPECT_FALSE(Wait(WebRequestTool::LoadAssetsContent("resources/other.skeleton", bundle)));
    const auto data = Wait(WebRequestTool::LoadAssetsContent("resources/sign.skeleton", bundle));
    ASSERT_TRUE(data);
    EXPECT_TRUE(data->pictures.contains("board"));

    const Ref<Skeleton> sign = Node::Make("Sign")->Add<Skeleton>();
    sign->SetData("sign", data);
    EXPECT_TRUE(sign->HasAnimation("sway"));
    EXPECT_EQ(sign->BonePosition("root").x, 7);
    EXPECT_EQ(Errors(), 0);
}

// New pictures for outfits and themes, from one start of the app to the next.
class ImageUpdateTest : public DownloadTest {
protected:
    // The updater is reached through a static Instance and would outlast the test, so it goes
    // before the base fixture is taken down.
    void TearDown() override {
        if (ImageUpdateMgr::Instance) ImageUpdateMgr::Instance->node->Destroy();
        DownloadTest::TearDown();
    }
    // Stands for one start of the app. The updater is made anew, while preferences and files stay,
    // and these carry the progress from one start to the next. The returned reference holds until
    // the next Start.
    static ImageUpdateMgr& Start(const std::string& table) {
        if (ImageUpdateMgr::Instance) ImageUpdateMgr::Instance->node->Destroy();
        Node::Make("Updates")->Add<ImageUpdateMgr>();
        ScenePath::Instance->loadConfigFinished = true;
        ImageUpdateMgr::LoadImageUpdateDataJson(table);
        return *ImageUpdateMgr::Instance;
    }
    // The outfits' code comes first, then the themes'. A code that was never stored reads as -1.
    static std::pair<int, int> Codes() {
        return {Preferences::GetInt(skinKey, -1), Preferences::GetInt(themeKey, -1)};
    }

    static constexpr const char *skinKey = "skinImageUpdateVersionCode",
                                *themeKey = "appearanceImageUpdateVersionCode";
    // The versions are out of order, and one list has an empty name, a repeated one and one that
    // leaves the folder. From a stored 3, versions 5 and 4 count and give hat, coat and shoe once
    // each, while "old" of version 2 is skipped.
    const std::string table =
        R"({"Skin": [{"version": 5, "content": "hat||coat|hat|../up"}, {"version": 2, "content": "old"},
                                           {"version": 4, "content": "shoe"}],
                                  "Appearance": [{"version": 1, "content": "snow"}]})";
};

TEST_F(ImageUpdateTest, WhatWasMissedOfflineComesAtALaterStart) {
    Preferences::SetInt(skinKey, 3);
    Preferences::SetInt(themeKey, 0);
    Files::Write(OnDevice("role_fashion/hat.png"), "last year's");
    Serve("hat.png", loginPage);
    Start(table);
    Settle();
    // The outfits are tried in three whole rounds, not each name three times in a row. With
    // nothing usable received, both codes stay and the old hat is not overwritten by the login
    // page.
    EXPECT_EQ(
        Asked(),
        "hat.png coat.png shoe.png hat.png coat.png shoe.png hat.png coat.png shoe.png snow.png dengpai ");
    EXPECT_EQ(Codes(), std::pair(3, 0));
    EXPECT_EQ(At("role_fashion/hat.png"), "last year's");

    // A code rises only when its whole list has arrived: the themes reach 1 with snow, but the
    // outfits stay at 3 for want of the coat.
    for (const char* name : {"hat.png", "shoe.png", "snow.png"}) Serve(name, png);
    Start(table);
    Settle();
    EXPECT_EQ(Codes(), std::pair(3, 1)) << "the coat is still missing";

    Serve("coat.png", png);
    Serve("dengpai", MakeZip({{"a", "b"}}));
    const std::string hat = ImageUpdateMgr::GetUrlByType(0) + "/hat.png";
    // Brings the hat of the last start into memory, so that the check further down can tell
    // whether the new download drops it.
    ASSERT_TRUE(Wait(loader->pictureLoader(hat, "role_fashion", nullptr)));
    Asked();
    const ImageUpdateMgr& updates = Start(table);
    ImageUpdateMgr::Instance->StartDownloadTexture();  // twice is still one at a time
    Settle();
    // Hat and shoe are fetched again although they arrived last time, because the stored 3 still
    // covers the whole list. Snow is done and stays out.
    EXPECT_EQ(Asked(), "hat.png coat.png shoe.png dengpai ");
    EXPECT_EQ(Codes(), std::pair(5, 1));
    EXPECT_EQ(At("role_fashion/coat.png"), png);
    EXPECT_FALSE(loader->Has(hat)) << "the old one has left the memory";
    EXPECT_TRUE(updates.billBoardBundle);

    // The same table, an empty one and a page that is no table must all leave the codes alone and
    // ask for nothing.
    for (const std::string& later : {table, std::string(), loginPage}) {
        Start(later);
        Settle();
        EXPECT_EQ(Asked(), "");
        EXPECT_EQ(Codes(), std::pair(5, 1));
    }
}

TEST_F(ImageUpdateTest, ANewDeviceWantsAllThemesOnceTheSwitchesAreRead) {
    Serve("rain.png", png);
    ImageUpdateMgr& updates = Start(table);
    // Start has set this flag, and it is taken back before the first frame runs.
    ScenePath::Instance->loadConfigFinished = false;
    EXPECT_TRUE(updates.isNeedDownloadAppearanceAll);
    updates.imageAppearanceList.push_back("rain");  // as the themes' table does
    Settle();
    EXPECT_EQ(Asked(), "");

    ScenePath::Instance->loadConfigFinished = true;
    Settle();
    EXPECT_EQ(Asked(), "rain.png dengpai dengpai dengpai dengpai dengpai dengpai dengpai ");
    // A new device goes straight to the newest versions, 5 and 1, without fetching the outfits in
    // the table or "snow". The missing dengpai doesn't hold the codes back.
    EXPECT_EQ(Codes(), std::pair(5, 1));
}
