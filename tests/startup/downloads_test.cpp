/*
 * Loads packages, texts and bundles from a small server, the device's folder and the app's own
 * files, and checks what is reported against what lies on the disk. The fixture makes a
 * DataDownLoader and a MainRoot with a configuration parsed from a literal. A test puts files in
 * place, chooses the server's answers, starts a job and lets it settle before it looks. Asked()
 * hands over the requests since its last call and forgets them, so a bare call to it merely
 * empties the list. The log works alike, but has to be cleared by hand.
 */
#include "engine/web/bundle.h"
#include "game/startup/boot/game_main.h"
#include "game/startup/packages/data_down_loader.h"
#include "game/startup/packages/main_root.h"
#include "game/startup/pictures/web_request_tool.h"
#include "tests/support/download_fixture.h"
#include "tests/support/startup_package.h"
#include "tests/support/zip_maker.h"

namespace {

// Version 3 of the level "L", as the server's configuration names it.
class Downloads : public DownloadTest {
protected:
    void SetUp() override {
        DownloadTest::SetUp();
        downloads = Node::Make("Downloads")->Add<DataDownLoader>();
        root = Node::Make("Resources")->Add<MainRoot>();
        root->SetEnabled(false);  // no start-up of its own
        // The number under "pkg" is also a folder in the path of the kept package: L at 3 is
        // looked for in res/data/3/L.data, which the member cache spells out. Both have to change
        // together.
        root->config = ConfigJson::Parse(R"({"state": "suc", "pkg": {"json": 3, "L": 3}})");
    }
    void TearDown() override {
        downloads->node->Destroy();
        root->node->Destroy();
        DownloadTest::TearDown();
    }
    // The tests pack the app's own level as version 1 and the server's as the listed version 3, so
    // that the two differ in age as well as in text.
    static std::string Level(const std::string& text, int version = 3) {
        return TestPackage::Packed(version, {{"L/L.json", text}});
    }
    void BuildIn(const std::string& name, const std::string& package) {
        Files::Write(folder + "/app/files/Pkg/" + name + ".data", package);
    }
    // Every state that the job told.
    std::vector<DownloadState> Load(const std::string& name, bool loadLocal = false) {
        // The callback writes to this local vector, so the job has to be over before the function
        // returns. Settle sees to that.
        std::vector<DownloadState> told;
        downloads->LoadPkg(name, [&](DownloadPkgObj& job) { told.push_back(job.state); }, loadLocal);
        Settle();
        return told;
    }

    // Each list holds exactly one state, so comparing with it also proves that the callback came
    // once and not twice.
    const std::vector<DownloadState> finished{DownloadState::finish}, failed{DownloadState::fail};
    const std::string cache = "res/data/3/L.data";
    Ref<DataDownLoader> downloads;
    Ref<MainRoot> root;
};

}  // namespace

// The order is the package kept on the device, then the server's, then the app's own. A source
// whose package is damaged or refused counts as having none, and the next one is tried.
TEST_F(Downloads, APackageComesFromTheFirstSourceThatHasASoundOne) {
    const std::string none = "(none)", kept = Level("kept"), served = Level("served"), own = Level("own", 1);
    const std::string cut = served.substr(0, served.size() - 20);
    // The first entry is harmless, yet "own" is expected for this package: one path that leads out
    // of the folder spoils the whole of it.
    const std::string hostile = TestPackage::Packed(3, {{"L/L.json", "evil"}, {"../preferences.json", "{}"}});
    // The claimed size is 2 to the 36th, 68,719,476,736 bytes, for a package with no files in it.
    const std::string boastful = TestPackage::Squeezed(TestPackage::Content(3, {}), int64_t{1} << 36);
    // The first three texts are laid out before the load; level and cachedThen are what must be
    // there after it. "(none)" serves both ways, as At gives it for a missing file.
    const struct {
        const char* what;
        std::string cached, server, builtIn, level, cachedThen;
    } cases[] = {
        {"kept", kept, served, own, "kept", kept},
        {"new", none, served, own, "served", served},
        {"kept but damaged", cut, served, own, "served", served},
        {"a page for an answer", none, loginPage, own, "own", none},
        {"both cut off", cut, cut, own, "own", none},
        {"writes elsewhere", none, hostile, own, "own", none},
        {"claims a huge size", none, boastful, own, "own", none},
        {"nowhere", none, loginPage, none, none, none},
        {"damaged everywhere", cut, hostile, cut, none, none},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        // A level unpacked by the row before would be found at once, and no source would be tried.
        for (const std::string& old : {OnDevice("res"), OnDevice("L"), folder + "/app/files"})
            Files::Delete(old);
        log.clear();
        if (each.cached != none) Files::Write(OnDevice(cache), each.cached);
        if (each.builtIn != none) BuildIn("L", each.builtIn);
        Serve("L.data", each.server);

        EXPECT_EQ(Load("L"), each.level == none ? failed : finished);
        EXPECT_EQ(At("L/L.json"), each.level);
        EXPECT_EQ(At(cache), each.cachedThen);
        // Only the first row has a sound package on the device. In the others one request goes
        // out, even when a damaged copy is kept.
        EXPECT_EQ(Asked(), each.cached == kept ? "" : "L.data ");
        EXPECT_EQ(Logged("load_cdn_pkg"), each.level == none) << "the failure is reported";
    }
    // "{}" is what the hostile package carries for this path, so finding it there would mean that
    // an entry was written outside the folder.
    EXPECT_NE(At("../preferences.json"), "{}");
}

TEST_F(Downloads, ASlowServerIsNotWaitedFor) {
    BuildIn("L", Level("own", 1));
    Serve("L.data", Level("served"));
    // The answer would be sound but comes too late, so the load ends with the app's own package
    // and tells a single finish, no failure.
    delay = 4500;
    EXPECT_EQ(Load("L"), finished);
    EXPECT_EQ(At("L/L.json"), "own");
}

TEST_F(Downloads, AnUnpackedLevelIsThereAtOnceAndAnUnlistedOneIsTheAppsOwn) {
    BuildIn("L", Level("own", 1));
    EXPECT_EQ(Load("L"), finished) << "the server hasn't got it yet";
    Serve("L.data", Level("served"));
    // Having unpacked the app's own level doesn't keep the loader from asking the server again for
    // the listed version.
    EXPECT_EQ(Load("L"), finished);
    EXPECT_EQ(Wait(loader->txtLoader("L/L.json")), "served");
    EXPECT_EQ(Wait(loader->txtLoader("L/other.json")), "");

    Asked();
    // There is no Settle here: the state is read straight after the call, so a level that is
    // already unpacked must be finished before LoadPkg returns. An empty callback is allowed.
    const auto again = downloads->LoadPkg("L", {}, false);
    EXPECT_EQ(again->state, DownloadState::finish);
    EXPECT_EQ(again->getProgress(), 1);

    // With loadLocal the app's package is unpacked even over the newer level from the server.
    EXPECT_EQ(Load("L", true), finished);
    EXPECT_EQ(At("L/L.json"), "own");
    EXPECT_EQ(Load("unlisted"), failed);
    // Seen from the app's Pkg folder this name leads back to the L.data that BuildIn wrote. The
    // failure is thus due to the name and not to a missing file.
    EXPECT_EQ(Load("../Pkg/L"), failed);
    EXPECT_EQ(Asked(), "");
}

// An author edits a level; an update brings it under the same version.
TEST_F(Downloads, WithoutAServerALevelIsAsTheAppHasIt) {
    Settings::Set("resource", "");
    for (const char* text : {"first", "second"}) {
        // Both texts are packed as version 3, so the version can't show that the level has
        // changed. It has to be unpacked anew at each load.
        BuildIn("L", Level(text));
        EXPECT_EQ(Load("L"), finished);
        EXPECT_EQ(At("L/L.json"), text);
    }
    Files::Delete(folder + "/app/files");
    EXPECT_EQ(Load("L"), finished) << "it came from a server, when there was one";
}

TEST_F(Downloads, TablesAreFiledAtEveryStartAndTheFirstTextStays) {
    Serve("json.data", TestPackage::Packed(3, {{"json/a.json", "first"}, {"notes.txt", "no table"}}));
    EXPECT_EQ(Load("json"), finished);
    // This plays a new start: the tables in memory are gone while the package stays on the device,
    // so the second load files them again without a request.
    GlobalData::Clear();
    EXPECT_EQ(Load("json"), finished);
    EXPECT_EQ(Asked(), "json.data ");
    BuildIn("json", TestPackage::Packed(1, {{"json/a.json", "second"}}));
    EXPECT_EQ(Load("json", true), finished);
    // The app's package is read later and has another text for the same table, but a table that is
    // already filed isn't overwritten.
    EXPECT_EQ(GlobalData::GetDictValue("json/a.json"), "first");
    EXPECT_EQ(GlobalData::GetDictValue("notes.txt"), "");
}

TEST_F(Downloads, TheAppsOwnTablesFillWhatTheServersLack) {
    const std::string catalogue = "json/orbisk-template-android.json",
                      own = R"({"G1":{"Local":[{"name":"own"}]}})";
    // The two brackets stand inside a string, where they open nothing. A check that merely counted
    // brackets would refuse this table.
    const std::string sound = R"({"G1":{"Local":[{"name":"[[served"}]}})";
    // This is well-formed JSON, but nested 100,000 arrays deep. It must be passed over like a
    // broken table and not bring the reader down.
    const std::string deep = R"({"G1":{"Local":[{"name":"a","more":)" + std::string(100'000, '[') +
                             std::string(100'000, ']') + "}]}}";
    BuildIn("json",
            TestPackage::Packed(1, {{catalogue, own}, {"json/new.json", "[1]"}, {"json/torn.json", "[2]"}}));
    // Only the first of these is taken from the server. The deep one, the empty one and the one
    // with an empty list give way to the app's own catalogue.
    for (const std::string& served : {sound, deep, std::string(), std::string(R"({"G1":{"Local":[]}})")}) {
        Files::Delete(OnDevice("res"));
        // The choice is made table by table: "[3" is torn, so the app's "[2]" is used for it, even
        // when the catalogue beside it is sound.
        Serve("json.data", TestPackage::Packed(3, {{catalogue, served}, {"json/torn.json", "[3"}}));
        for (const char* start : {"from the server", "from the device"}) {
            GlobalData::Clear();
            EXPECT_EQ(Load("json"), finished);
            // EXPECT_EQ would print both texts on a failure, and one of them holds 200,000
            // brackets.
            EXPECT_TRUE(GlobalData::GetDictValue(catalogue) == (served == sound ? sound : own)) << start;
            EXPECT_EQ(GlobalData::GetDictValue("json/new.json") + GlobalData::GetDictValue("json/torn.json"),
                      "[1][2]");
        }
    }
}

TEST_F(Downloads, TextsComeInTurnWithThreeTriesEach) {
    Serve("b", "text");
    std::vector<DownloadState> told;
    for (const std::string name : {"a", "b"})
        downloads->createDownloadTxtObj(server.Url("/" + name), name,
                                        [&](DownloadTxt& job) { told.push_back(job.state); });
    Settle();
    using enum DownloadState;
    // Nothing is served for "a": three tries fail, then it is given up, and only now does "b" have
    // its turn. That makes five states for four requests.
    EXPECT_EQ(told, (std::vector{fail, fail, fail, NotDownLoadAnymore, finish}));
    EXPECT_EQ(Asked(), "a a a b ");
    EXPECT_EQ(At("b"), "text");
}

TEST_F(Downloads, ATextJobEndsWhenItsFileIsWrittenOrCantBe) {
    Serve("b", "text");
    // A plain file stands where "file/b" would need a folder, so writing there fails.
    Files::Write(OnDevice("file"), "no folder");
    for (const std::string place : {"texts/b", "file/b", "gamedb/b", "../b"}) {
        SCOPED_TRACE(place);
        const bool canBeKept = place == "texts/b";
        int ends = 0;
        const auto check = [&](auto& job) {
            ends++;
            EXPECT_EQ(job.state, canBeKept ? DownloadState::finish : DownloadState::fail);
            EXPECT_EQ(job.content, "text");
            EXPECT_EQ(At(place), canBeKept ? "text" : "(none)");
            // The second job must write the file itself and not find the one that the first has
            // left.
            Files::Delete(OnDevice("texts"));
        };
        std::make_shared<DownloadTxt>(server.Url("/b"), place, check)->downloadTxt();
        Settle();
        std::make_shared<DownloadObj>(server.Url("/b"), place, DownloadType::Text, "", check)
            ->BeginDownload();
        Settle();
        EXPECT_EQ(ends, 2);
    }
}

TEST_F(Downloads, TheBootObjectsOwnLoaderAcceptsOnlyTheConfiguration) {
    const Ref<GameMain> boot = root->node->Add<GameMain>();
    boot->SetEnabled(false);
    boot->config = root->config;
    EXPECT_EQ(Wait(boot->LoadPkg("json")), 0);
    EXPECT_TRUE(Logged("json pkg local not found,URL下载失败了"));

    Serve("json.data", TestPackage::Packed(3, {{"json/game.json", "{}"}}));
    Asked();
    // LoadPkg gives 1 for success and 0 for failure. The second visit reads the kept package, so
    // the text is logged twice for one request.
    for (int visit = 0; visit < 2; visit++) EXPECT_EQ(Wait(boot->LoadPkg("json")), 1);
    EXPECT_EQ(Asked(), "json.data ");
    EXPECT_EQ(Logged("json text: {}"), 2);

    Serve("L.data", Level("served"));
    // The level is unpacked, but there is nothing here to parse it, hence 0. On the next visit it
    // is found unpacked and the answer is 1.
    EXPECT_EQ(Wait(boot->LoadPkg("L")), 0);
    EXPECT_TRUE(Logged("没有这个pkg解析:L/L.json"));
    EXPECT_EQ(At("L/L.json"), "served");
    EXPECT_EQ(Wait(boot->LoadPkg("L")), 1) << "it is unpacked all the same";
}

TEST_F(Downloads, TheAppsOwnFilesAreTextsOrBundlesByTheirEnding) {
    Files::Write(folder + "/app/files/tables/a.JSON", "[1]");
    Files::Write(folder + "/app/files/sounds.ab", MakeZip({{"assets/click.v2.ogg", "sound"}}));
    EXPECT_EQ(Wait(MainRoot::LocalLoader("tables/a.JSON")).value().text, "[1]");
    for (const char* missing : {"tables/0.xml", "none.ab"})
        EXPECT_FALSE(Wait(MainRoot::LocalLoader(missing)));
    EXPECT_EQ(Logged("请不要加载名字是0或者空字符的资源,"), 1);

    const Ref<GameMain> boot = root->node->Add<GameMain>();
    boot->SetEnabled(false);
    boot->dictResWWW["soundcomm"] = Wait(MainRoot::LocalLoader("sounds.ab")).value();
    boot->doWww();
    // The key is the file's name without its folder and its last ending only:
    // "assets/click.v2.ogg" becomes "click.v2".
    EXPECT_EQ(boot->soundsPerfabDict, (std::map<std::string, std::string>{{"click.v2", "sound"}}));
}

TEST_F(Downloads, ABundleIsHandedOverAndCopiedOnlyWhenItCame) {
    const std::string zip = MakeZip({{"a", "cover"}});
    Serve("covers", zip);
    // The callback uses the bundle without a check, so it must not be called for "lost", which the
    // server doesn't have.
    std::string told;
    for (const std::string name : {"lost", "covers"})
        Wait(WebRequestTool::DoLoadBundle(
            server.Url("/" + name), [&](const auto& bundle) { told += bundle->Text("a"); }, OnDevice(name)));
    EXPECT_EQ(told, "cover");
    EXPECT_EQ(At("lost"), "(none)");
    EXPECT_EQ(At("covers"), zip);

    Files::Write(folder + "/app/files/test.txt", "there");
    log.clear();
    Wait(WebRequestTool::DoLoadFile());
    EXPECT_TRUE(log.empty());
    Wait(WebRequestTool::DoLoadTexture());
    EXPECT_FALSE(log.empty()) << "that file is missing";
}

TEST_F(Downloads, ALevelsBundleIsOpenedOnceAndAnewAfterItsRelease) {
    int ends = 0;
    const auto open = [&] {
        const auto job = downloads->DownloadBundle("L_and/L.ab", 1, [&](DownloadBundleObj&) { ends++; });
        Settle();
        return job->asset;
    };
    // The file isn't there yet. The job has no asset, but it still calls back, which is the first
    // of the four ends counted below.
    EXPECT_FALSE(open());
    Files::Write(OnDevice("L_and/L.ab"), MakeZip({{"a", "old"}}));
    const auto first = open();
    ASSERT_TRUE(first);
    EXPECT_EQ(open(), first);

    // Until the release the same open bundle is handed out. Without it the new file on the disk
    // would go unnoticed.
    first->Release();
    Files::Write(OnDevice("L_and/L.ab"), MakeZip({{"a", "new"}}));
    const auto second = open();
    ASSERT_TRUE(second);
    EXPECT_EQ(second->Text("a"), "new");
    EXPECT_EQ(ends, 4);
    second->Release();
}

TEST_F(Downloads, ABundleOfTheAppIsTakenFirstAndAMissingOneIsGivenUp) {
    Files::Write(folder + "/app/files/Android/own.ab", MakeZip({{"a", "the app's"}}));
    Files::Write(OnDevice("own.ab"), MakeZip({{"a", "the device's"}}));
    std::vector<DownloadState> told;
    const auto tell = [&](DownloadBundleObj& job) { told.push_back(job.state); };
    const auto own = downloads->DownloadBundle("own.ab", 1, tell);
    Settle();
    ASSERT_TRUE(own->asset);
    EXPECT_EQ(own->asset->Text("a"), "the app's");
    own->asset->Release();

    const auto lost = std::make_shared<DownloadBundleObj>("lost.ab", tell, 1);
    // The first three rounds fail, and the fourth says that the job won't try again.
    for (int i = 0; i < 4; i++) {
        lost->BeginDownload();
        Settle();
    }
    using enum DownloadState;
    EXPECT_EQ(told, (std::vector{finish, fail, fail, fail, NotDownLoadAnymore}));
}

TEST_F(Downloads, ATextFromAnAddressStaysUnderItsFileName) {
    Serve("notes.txt", "text");
    EXPECT_EQ(Wait(loader->txtLoader(server.Url("/a/notes.txt"))), "text");
    // The folder "/a/" isn't part of the kept name, so the text is found again as "notes.txt" and
    // no second request goes out.
    EXPECT_EQ(Wait(loader->txtLoader("notes.txt")), "text");
    EXPECT_EQ(Asked(), "notes.txt ");
}
