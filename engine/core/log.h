#pragma once
#include <exception>
#include <functional>
#include <string>
#include <string_view>

// One line a message, in the profile's log.txt.
namespace Log {

void Write(std::string_view line);
void Warn(std::string_view line);
void Error(std::string_view line);  // what a sound game meets too: no network, a full disk, a damaged file
// A mistake in our own code or content. The game goes on, but the terminal shows it and every test fails on
// it.
void Fault(std::string_view line);

// Where lines go from now on; opened once at the start of the run.
void OpenFile(const std::string& path);
// Tests listen in: called with the marked line. An empty function stops it.
void Listen(std::function<void(std::string_view)> listener);
int FaultCount();  // so far in this run

}  // namespace Log

// Runs one hook, handler or step. An exception in it is a fault, told with what was running, and goes no
// further. `what` is only asked for a name when there was one.
template <class What, class F>
bool Guarded(What&& what, F&& run) {
    try {
        run();
        return true;
    } catch (const std::exception& error) {
        Log::Fault(what() + ": " + error.what());
    }
    return false;
}
