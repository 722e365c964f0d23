#pragma once
#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdlib>
#include <string>

// Runs a test whose name begins with DISABLED_ in a process of its own, which can then be killed. It finds
// the folder to work in with SharedFolder().
class AnotherProcess {
public:
    AnotherProcess(std::string test, const std::string& folder) {
        setenv("SHARED_FOLDER", folder.c_str(), 1);
        // As one share of many it might find that its only test is somebody else's.
        unsetenv("GTEST_TOTAL_SHARDS");
        unsetenv("GTEST_SHARD_INDEX");
        test = "--gtest_filter=" + test;
        std::string program = "tests", disabledToo = "--gtest_also_run_disabled_tests";
        char* const words[] = {program.data(), test.data(), disabledToo.data(), nullptr};
        posix_spawn_file_actions_t quiet;
        posix_spawn_file_actions_init(&quiet);
        for (const int output : {1, 2})
            posix_spawn_file_actions_addopen(&quiet, output, "/dev/null", O_WRONLY, 0);
        posix_spawn(&process, "/proc/self/exe", &quiet, nullptr, words, environ);
        posix_spawn_file_actions_destroy(&quiet);
    }
    // False when it ends before that.
    template <class Condition>
    bool RunsUntil(Condition condition) {
        for (; !condition(); usleep(500))
            if (waitpid(process, nullptr, WNOHANG) != 0) return false;
        return true;
    }
    void Kill() { kill(process, SIGKILL); }
    void WaitForEnd() { waitpid(process, nullptr, 0); }

    static std::string SharedFolder() {
        const char* const folder = std::getenv("SHARED_FOLDER");
        return folder ? folder : "";
    }

private:
    pid_t process = 0;
};
