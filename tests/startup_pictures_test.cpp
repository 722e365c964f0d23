/*
 * Loads pictures through pictureLoader of AsyncTaskLoader and checks what reaches the image, the
 * folder and the server. Each test begins with an emptied folder and no request counted, so the
 * count tells a download from a find in memory or on the device. Loads that cannot finish at once
 * are driven to their end by Wait, which runs the web and the main thread.
 */
#include <filesystem>

#include "engine/draw/image.h"
#include "engine/files/files.h"
#include "engine/web/web.h"
#include "game/startup/async_task_loader.h"
#include "tests/engine_fixture.h"
#include "tests/small_server.h"

namespace {

// The smallest PNG: one red pixel.
const std::string png(
    "\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\0\1\0\0\0\1\x08\2\0\0\0\x90wS\xde\0\0\0\x0cIDATx\x9c"
    "c\xf8\xcf\xc0\0\0\3\1\1\0\xc9\xfe\x92\xef\0\0\0\0IEND\xae"
    "B`\x82",
    69);

}  // namespace

// Pictures from the network on their way to the screen.
class PictureTest : public StageTest {
protected:
    void SetUp() override {
        StageTest::SetUp();
        folder = testing::TempDir() + "pictures";
        std::filesystem::remove_all(folder);
        Files::SetFolders(folder, folder + "_temporary");
        loader = Node::Make("Pictures")->Add<AsyncTaskLoader>();
        image = Node::Make("Card")->Add<RawImage>();
    }
    void TearDown() override {
        StageTest::TearDown();
        Web::Stop();
    }
    // Gives up after 5000 rounds of at least a millisecond each and then returns false, so a task
    // that hangs looks like one that failed.
    bool Wait(const Task<bool>& task) {
        for (int i = 0; i < 5000 && !task.IsDone(); i++) {
            usleep(1000);
            Web::Run();
            MainThread::Run();
        }
        return task.IsDone() && task.Result();
    }

    std::string folder;
    Ref<AsyncTaskLoader> loader;
    Ref<RawImage> image;
    std::atomic<int> requests = 0;
    SmallServer server{[this](const std::string& request) {
        requests++;
        if (request.starts_with("GET /page")) return Reply("200 OK", "<html>please log in</html>");
        // A whole picture under a 404 can only be turned down by its status, while the page above
        // comes with 200 and can only be turned down by its content.
        return request.starts_with("GET /no") ? Reply("404 Not Found", png) : Reply("200 OK", png);
    }};
};

TEST_F(PictureTest, ComesFromTheNetworkOnceThenFromTheDevice) {
    const Ref<Node> spinner = Node::Make("Spinner");
    EXPECT_TRUE(Wait(loader->pictureLoader(server.Url("/a/x.png"), image, spinner, "cards")));
    EXPECT_TRUE(image->GetTexture());
    EXPECT_FALSE(spinner->IsActiveSelf());
    EXPECT_TRUE(Files::Exists(folder + "/cards/x.png"));

    // The texture is taken away so that the next load has to set it again.
    image->SetTexture({});
    EXPECT_TRUE(loader->pictureLoader(server.Url("/a/x.png"), image, nullptr, "cards").IsDone())
        << "from memory";
    EXPECT_TRUE(image->GetTexture());
    loader->Forget(server.Url("/a/x.png"));
    EXPECT_TRUE(Wait(loader->pictureLoader(server.Url("/a/x.png"), image, nullptr, "cards")));
    EXPECT_EQ(requests, 1);

    // A file that is no picture must be fetched anew, which raises the count from 1 to 2.
    Files::Write(folder + "/cards/x.png", "damaged");
    loader->Forget(server.Url("/a/x.png"));
    EXPECT_TRUE(Wait(loader->pictureLoader(server.Url("/a/x.png"), image, nullptr, "cards")));
    EXPECT_EQ(requests, 2);
}

TEST_F(PictureTest, WhatIsNoPictureIsNotKept) {
    const Ref<Node> spinner = Node::Make("Spinner");
    for (const char* name : {"/page.png", "/no.png"}) {
        EXPECT_FALSE(Wait(loader->pictureLoader(server.Url(name), image, spinner, "")));
        EXPECT_FALSE(Files::Exists(folder + name));
    }
    EXPECT_TRUE(spinner->IsActiveSelf());
}

TEST_F(PictureTest, TheLatestWishOfAnImageWins) {
    int shown = 0, given = 0;
    const auto count = [&](bool ok) { (ok ? shown : given)++; };
    const Task<bool> first = loader->pictureLoader(server.Url("/first.png"), image, nullptr, "", count);
    const Task<bool> second = loader->pictureLoader(server.Url("/second.png"), image, nullptr, "", count);
    // The second wish for the same image ends the first as false, yet both callbacks run: one with
    // true, one with false.
    EXPECT_FALSE(Wait(first));
    EXPECT_TRUE(Wait(second));
    EXPECT_EQ(shown, 1);
    EXPECT_EQ(given, 1);
    EXPECT_FALSE(Files::Exists(folder + "/first.png"));

    const Task<bool> late = loader->pictureLoader(server.Url("/late.png"), image, nullptr, "");
    image->node->Destroy();
    EXPECT_TRUE(Wait(late)) << "an image that is gone hurts nobody";
}
