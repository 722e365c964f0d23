#pragma once
#include <map>
#include <mutex>

#include "engine/files/built_in.h"
#include "engine/web/web.h"
#include "game/startup/pictures/async_task_loader.h"
#include "tests/support/level_fixture.h"
#include "tests/support/small_server.h"

// The smallest PNG: one red pixel.
inline const std::string png(
    "\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\0\1\0\0\0\1\x08\2\0\0\0\x90wS\xde\0\0\0\x0cIDATx\x9c"
    "c\xf8\xcf\xc0\0\0\3\1\1\0\xc9\xfe\x92\xef\0\0\0\0IEND\xae"
    "B`\x82",
    69);
inline const std::string loginPage = "<html>please log in</html>";

// A device with nothing built in, and a resource server that has what the test gives it.
class DownloadTest : public LevelTest {
protected:
    void SetUp() override {
        LevelTest::SetUp();
        Files::MakeFolder(folder + "/app/builtin");
        BuiltIn::SetFolder(folder + "/app/builtin");
        Settings::Set("resource", server.Url(""));
        AsyncTaskLoader::inst = loader = Node::Make("Pictures")->Add<AsyncTaskLoader>();
    }
    void TearDown() override {
        Settle();
        LevelTest::TearDown();
    }

    // For every address that ends in this file name.
    void Serve(const std::string& name, const std::string& body) {
        const std::lock_guard lock(mutex);
        files[name] = body;
    }
    // The file names that the server was asked for since the last look.
    std::string Asked() {
        const std::lock_guard lock(mutex);
        return std::exchange(asked, {});
    }
    // Frames pass until nothing has been under way for a few of them.
    void Settle() {
        for (int quiet = 0, waited = 0; quiet < 5 && waited < 3'000; waited++) {
            quiet = Web::Busy() || Workers::Busy() ? 0 : quiet + 1;
            Frame();
        }
    }
    template <class T>
    T Wait(const Task<T>& task) {
        Settle();
        if (!task.IsDone()) throw std::runtime_error("it never ends");
        return task.Result();
    }
    static std::string OnDevice(const std::string& path) { return Files::Persistent() + "/" + path; }
    static std::string At(const std::string& path) { return Files::Read(OnDevice(path)).value_or("(none)"); }

    Ref<AsyncTaskLoader> loader;
    std::atomic<int> delay = 0;  // of the server's answers, in milliseconds

private:
    std::string Answer(const std::string& request) {
        const size_t end = request.find(" HTTP/"), start = request.rfind('/', end) + 1;
        const std::string name = request.substr(start, end - start);
        std::unique_lock lock(mutex);
        asked += name + " ";
        const std::string reply =
            files.contains(name) ? Reply("200 OK", files[name]) : Reply("404 Not Found", png);
        lock.unlock();
        std::this_thread::sleep_for(std::chrono::milliseconds(delay));
        return reply;
    }

    std::string asked;
    std::map<std::string, std::string> files;
    std::mutex mutex;

protected:
    SmallServer server{[this](const std::string& request) { return Answer(request); }};
};
