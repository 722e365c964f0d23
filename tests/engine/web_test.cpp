/*
 * Drives the web layer against a small server inside the test and checks what comes back. A
 * request gives a task that moves on only while the test keeps calling Web::Run, so the tests
 * start a request, pump until the task is done and then look at the response. The bundle test
 * stacks a zip cache on the same requests and pumps the main thread's queue as well. Look-ups of
 * host names pass through a replacement defined here, which lets one name hang.
 */
#include "engine/web/web.h"

#include <dlfcn.h>
#include <gtest/gtest.h>
#include <netdb.h>

#include <chrono>
#include <string_view>

#include "engine/core/format.h"
#include "engine/files/files.h"
#include "engine/web/bundle.h"
#include "tests/support/engine_fixture.h"
#include "tests/support/small_server.h"
#include "tests/support/zip_maker.h"

// The system's look-up of names, which takes its time with one of them.
int getaddrinfo(const char* name, const char* service, const addrinfo* wanted, addrinfo** found) {
    // Sleeps on whichever thread asks, then fails as a temporary error. Four seconds is longer
    // than the three the slow test allows itself, so waiting for one look-up is enough to fail it.
    if (name && std::string_view(name) == "slow.example") return sleep(4), EAI_AGAIN;
    // RTLD_NEXT skips this definition and finds the system's own; a plain call by name would come
    // back here without end.
    static const auto real = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    return real(name, service, wanted, found);
}

namespace {

WebResponse Finish(const Task<WebResponse>& task) {
    EXPECT_FALSE(task.IsDone()) << "never inside the call";
    // One round a millisecond, so a request gets at least five seconds before it counts as
    // unanswered.
    for (int i = 0; i < 5000 && !task.IsDone(); i++) {
        usleep(1000);
        Web::Run();
    }
    return task.IsDone() ? task.Result() : WebResponse{.error = "never answered"};
}

class WebTest : public StageTest {
    void TearDown() override {
        // Stopping comes before the fixture's own teardown, and nothing may be left running
        // afterwards, whatever the test left unfinished.
        Web::Stop();
        EXPECT_EQ(Web::Busy(), 0);
        StageTest::TearDown();
    }
};

}  // namespace

TEST_F(WebTest, GetsAndPosts) {
    const SmallServer server([](const std::string& request) {
        if (request.starts_with("GET /missing")) return Reply("404 Not Found", "nothing here");
        return Reply("200 OK", request, "DATE: Wed, 28 Jan 2026 02:00:00 GMT\r\n");
    });
    const WebResponse got = Finish(Web::Get(server.Url("/game.json")));
    EXPECT_TRUE(got.Ok());
    EXPECT_EQ(got.status, 200);
    // Sent as DATE and found as date: header names arrive in lower case.
    EXPECT_EQ(got.headers.at("date"), "Wed, 28 Jan 2026 02:00:00 GMT");

    float share = 0;
    const WebResponse posted = Finish(Web::Send({.url = server.Url("/save"),
                                                 .body = "{\"名\":1}",
                                                 .post = true,
                                                 .headers = {{"Content-Type", "application/json\r\nEvil: 1"}},
                                                 .progress = [&](float now) { share = now; }}));
    EXPECT_TRUE(posted.body.starts_with("POST /save HTTP/1.1\r\n")) << posted.body;
    EXPECT_TRUE(posted.body.ends_with("\r\n\r\n{\"名\":1}"));
    // The server echoes the request, so a line break inside a header's value would show up here as
    // a header of its own.
    EXPECT_EQ(posted.body.find("\nEvil"), std::string::npos);
    EXPECT_EQ(share, 1);

    const WebResponse missing = Finish(Web::Get(server.Url("/missing")));
    EXPECT_TRUE(missing.completed);
    EXPECT_FALSE(missing.Ok());
    EXPECT_EQ(missing.body, "nothing here");
}

TEST_F(WebTest, FailuresEndTheWait) {
    const SmallServer server([](const std::string& request) {
        if (request.starts_with("GET /silent")) return std::string();
        // A redirect from http to a local file must not be followed, or the file's text would end
        // up in the body.
        return Reply("302 Found", "", "Location: file:///etc/hostname\r\n");
    });
    for (const std::string& url : {server.Url("/silent"), server.Url("/elsewhere"), std::string("nonsense"),
                                   std::string(), std::string("gopher://127.0.0.1/")}) {
        const WebResponse response = Finish(Web::Get(url, 0.2f));
        EXPECT_FALSE(response.completed) << url;
        EXPECT_FALSE(response.Ok()) << url;
        EXPECT_EQ(response.body, "") << url;
    }
}

TEST_F(WebTest, ASlowLookUpOfANameHoldsUpNobody) {
    const SmallServer server([](const std::string&) { return Reply("200 OK", "hello"); });
    const auto start = std::chrono::steady_clock::now();
    EXPECT_FALSE(Finish(Web::Get("http://slow.example/", 0.2f)).Ok());
    EXPECT_TRUE(Finish(Web::Get(server.Url("/"))).Ok());
    const auto leaving = Web::Get("http://slow.example/");
    // Gives the look-up time to begin, so that Stop meets it in the middle.
    usleep(100'000);
    Web::Stop();
    // Waiting out the two look-ups would take 4 + 4 = 8 seconds; under three means that neither
    // the time limit nor Stop waited for them.
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(3));
}

TEST_F(WebTest, ReadsFilesThroughTheSameCall) {
    // %41, # and ? would mean something in a web address; here they have to stay plain letters of
    // the file's name.
    const std::string path = testing::TempDir() + "图 %41#?.txt";
    ASSERT_TRUE(Files::Write(path, "hello"));
    EXPECT_EQ(Finish(Web::Get("file://" + path)).body, "hello");
    Files::Delete(path);
    const WebResponse missing = Finish(Web::Get("file://" + path));
    EXPECT_FALSE(missing.completed);
    EXPECT_FALSE(missing.Ok());
}

TEST_F(WebTest, BundlesAreFetchedOnceAVersion) {
    int asked = 0;
    const SmallServer server([&](const std::string& request) {
        asked++;
        if (request.starts_with("GET /broken")) return Reply("200 OK", "no zip");
        return Reply("200 OK", MakeZip({{"Assets/Layout.json", "{}"}, {"Assets/notes.txt", "hello"}}));
    });
    const auto load = [](const std::string& url, int version) {
        const auto task = Bundle::Load(url, version, 5);
        EXPECT_FALSE(task.IsDone());
        for (int i = 0; i < 5000 && !task.IsDone(); i++) {
            usleep(1000);
            Web::Run();
            MainThread::Run();
        }
        return task.Result();
    };
    const std::string url = server.Url("/Android/g4-01?a=1");
    EXPECT_FALSE(Bundle::IsCached(url, 2));
    for (int i = 0; i < 2; i++) {
        const auto bundle = load(url, 2);
        ASSERT_TRUE(bundle);
        // Names are found whatever their case, with the folder Assets or without it.
        EXPECT_EQ(bundle->Text("layout.JSON"), "{}");
        EXPECT_EQ(bundle->Text("assets/notes.txt"), "hello");
        EXPECT_FALSE(bundle->Has("nothing"));
        bundle->Release();
        // A second Release must do no harm; after it the texts read as empty.
        bundle->Release();
        EXPECT_EQ(bundle->Text("notes.txt"), "");
    }
    // The second round came from the cache. A new version, below, is loaded beside the old one,
    // and ForgetAll drops both by the last part of the path without its query.
    EXPECT_EQ(asked, 1);
    EXPECT_TRUE(load(url, 3));
    Bundle::ForgetAll("g4-01");
    EXPECT_FALSE(Bundle::IsCached(url, 2) || Bundle::IsCached(url, 3));
    EXPECT_FALSE(load(server.Url("/broken"), 1));
    EXPECT_FALSE(Bundle::IsCached(server.Url("/broken"), 1));
}
