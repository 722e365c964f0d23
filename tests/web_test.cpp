/*
 * Checks the web calls and the bundle cache against a small HTTP server on this machine. The
 * server answers on a thread of its own while the test's thread polls: a task must not be done
 * when the call that starts it returns, so Finish or the load helper runs Web::Run until it is.
 * The server lives inside a test's body, so it is gone before TearDown stops the client and checks
 * that nothing is still busy.
 */
#include "engine/web/web.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <thread>

#include "engine/core/format.h"
#include "engine/files/files.h"
#include "engine/web/bundle.h"
#include "tests/zip_maker.h"

namespace {

// Answers each connection with what `answer` makes of the request, one after the other.
class SmallServer {
public:
    // The address asks for port 0, so the system picks a free one and getsockname tells which.
    // Listening begins before the thread does: a client that connects at once waits in the queue
    // and isn't refused. The answer function runs on that thread.
    explicit SmallServer(std::function<std::string(const std::string&)> answer) : answer(std::move(answer)) {
        listener = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(listener, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
        port = ntohs(address.sin_port);
        listen(listener, 8);
        thread = std::thread([this] { Serve(); });
    }
    // Shutting the socket down makes the waiting accept fail, which ends Serve. It is closed only
    // after the join, when the thread no longer uses it.
    ~SmallServer() {
        shutdown(listener, SHUT_RDWR);
        thread.join();
        close(listener);
    }
    std::string Url(const std::string& path) const { return Format("http://127.0.0.1:{}{}", port, path); }

private:
    void Serve() {
        while (true) {
            const int client = accept(listener, nullptr, nullptr);
            if (client < 0) return;
            const std::string reply = answer(ReadRequest(client));
            // An empty answer sends nothing and holds the connection for 0.4 seconds, twice the
            // 0.2 that FailuresEndTheWait allows. MSG_NOSIGNAL keeps a client that has left from
            // ending the process.
            if (!reply.empty())
                send(client, reply.data(), reply.size(), MSG_NOSIGNAL);
            else
                usleep(400'000);  // the silent server
            close(client);
        }
    }
    static std::string ReadRequest(int client) {
        std::string request;
        char bytes[4096];
        while (true) {
            const ssize_t count = recv(client, bytes, sizeof bytes, 0);
            if (count <= 0) return request;
            request.append(bytes, static_cast<size_t>(count));
            const size_t end = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
            // A request may come in pieces. With the blank line found at 100 and a body of 9
            // bytes, 100 + 4 + 9 = 113 bytes must be there; without a length the headers are
            // enough.
            if (end == request.npos) continue;
            const size_t body = length == request.npos ? 0 : std::stoul(request.substr(length + 16));
            if (request.size() >= end + 4 + body) return request;
        }
    }

    std::function<std::string(const std::string&)> answer;
    int listener, port = 0;
    std::thread thread;
};

// Extra headers must bring their own line ends, since the blank line follows directly.
std::string Reply(const std::string& status, const std::string& body, const std::string& headers = "") {
    return Format("HTTP/1.1 {}\r\nContent-Length: {}\r\nConnection: close\r\n{}\r\n{}", status, body.size(),
                  headers, body);
}

WebResponse Finish(const Task<WebResponse>& task) {
    EXPECT_FALSE(task.IsDone()) << "never inside the call";
    // 5000 waits of a millisecond: after five seconds or a little more the test gets an error in
    // place of a hang.
    for (int i = 0; i < 5000 && !task.IsDone(); i++) {
        usleep(1000);
        Web::Run();
    }
    return task.IsDone() ? task.Result() : WebResponse{.error = "never answered"};
}

class WebTest : public testing::Test {
    void TearDown() override {
        Web::Stop();
        EXPECT_EQ(Web::Busy(), 0);
    }
};

}  // namespace

TEST_F(WebTest, GetsAndPosts) {
    const SmallServer server([](const std::string& request) {
        if (request.starts_with("GET /missing")) return Reply("404 Not Found", "nothing here");
        // Sends the request back as the body, so that the test can read what went over the wire.
        return Reply("200 OK", request, "DATE: Wed, 28 Jan 2026 02:00:00 GMT\r\n");
    });
    const WebResponse got = Finish(Web::Get(server.Url("/game.json")));
    EXPECT_TRUE(got.Ok());
    EXPECT_EQ(got.status, 200);
    EXPECT_EQ(got.headers.at("date"), "Wed, 28 Jan 2026 02:00:00 GMT");

    float share = 0;
    const WebResponse posted = Finish(Web::Send({.url = server.Url("/save"),
                                                 .body = "{\"名\":1}",
                                                 .post = true,
                                                 .headers = {{"Content-Type", "application/json\r\nEvil: 1"}},
                                                 .progress = [&](float now) { share = now; }}));
    EXPECT_TRUE(posted.body.starts_with("POST /save HTTP/1.1\r\n")) << posted.body;
    EXPECT_TRUE(posted.body.ends_with("\r\n\r\n{\"名\":1}"));
    // The line break in the header's value must not start a header of its own.
    EXPECT_EQ(posted.body.find("\nEvil"), std::string::npos);
    EXPECT_EQ(share, 1);

    const WebResponse missing = Finish(Web::Get(server.Url("/missing")));
    // An answer with a bad status still completes and keeps its body; Ok is what tells it apart.
    EXPECT_TRUE(missing.completed);
    EXPECT_FALSE(missing.Ok());
    EXPECT_EQ(missing.body, "nothing here");
}

TEST_F(WebTest, FailuresEndTheWait) {
    const SmallServer server([](const std::string& request) {
        if (request.starts_with("GET /silent")) return std::string();
        return Reply("302 Found", "", "Location: file:///etc/hostname\r\n");
    });
    // No answer in time, a redirect to a local file, no scheme, no text at all and a scheme that
    // isn't served: each must end as not completed.
    for (const std::string& url : {server.Url("/silent"), server.Url("/elsewhere"), std::string("nonsense"),
                                   std::string(), std::string("gopher://127.0.0.1/")}) {
        const WebResponse response = Finish(Web::Get(url, 0.2f));
        EXPECT_FALSE(response.completed) << url;
        EXPECT_FALSE(response.Ok()) << url;
        EXPECT_EQ(response.body, "") << url;
    }
}

TEST_F(WebTest, ReadsFilesThroughTheSameCall) {
    // A URL would decode %41 to A and cut at # or ?; here the path has to be taken as it stands.
    const std::string path = testing::TempDir() + "图 %41#?.txt";
    ASSERT_TRUE(Files::Write(path, "hello"));
    EXPECT_EQ(Finish(Web::Get("file://" + path)).body, "hello");
    Files::Delete(path);
    const WebResponse missing = Finish(Web::Get("file://" + path));
    EXPECT_FALSE(missing.completed);
    EXPECT_FALSE(missing.Ok());
}

TEST_F(WebTest, BundlesAreFetchedOnceAVersion) {
    const std::string persistent = Files::Persistent(), temporary = Files::Temporary();
    Files::SetFolders(testing::TempDir() + "bundles", temporary);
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
        // Names must match whatever their case, and with or without the folder Assets.
        EXPECT_EQ(bundle->Text("layout.JSON"), "{}");
        EXPECT_EQ(bundle->Text("assets/notes.txt"), "hello");
        EXPECT_FALSE(bundle->Has("nothing"));
        bundle->Release();
        bundle->Release();
        EXPECT_EQ(bundle->Text("notes.txt"), "");
    }
    // The second round has to come from the cache.
    EXPECT_EQ(asked, 1);
    EXPECT_TRUE(load(url, 3));
    Bundle::ForgetAll("g4-01");
    EXPECT_FALSE(Bundle::IsCached(url, 2) || Bundle::IsCached(url, 3));
    EXPECT_FALSE(load(server.Url("/broken"), 1));
    EXPECT_FALSE(Bundle::IsCached(server.Url("/broken"), 1));
    // Must come before the folders are set back, or it would delete the folder that was in use
    // before the test.
    Files::Delete(Files::Persistent());
    Files::SetFolders(persistent, temporary);
}
