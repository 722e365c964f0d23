/*
 * Turns each message into one marked line and hands it to the open log file, to the terminal if it
 * is a fault, and to the listener. Everything goes through one shared output under one mutex, so
 * lines from several threads don't mix. Before a file is opened, the other two still get their
 * lines.
 */
#include "engine/core/log.h"

#include <cstdio>
#include <filesystem>
#include <mutex>

namespace {

constexpr size_t mostBytes = 1'000'000;  // past them, a run begins the file anew

struct Output {
    std::mutex mutex;
    std::FILE* file = nullptr;
    std::function<void(std::string_view)> listener;
    int faults = 0;
};

Output& Out() {
    static Output& output = *new Output;
    return output;
}

void Put(std::string_view mark, std::string_view line, bool isFault) {
    Output& out = Out();
    std::lock_guard lock(out.mutex);
    if (isFault) out.faults++;
    std::string marked(mark);
    marked += line;
    for (char& c : marked)
        if (c == '\n' || c == '\r') c = ' ';
    for (std::FILE* target : {out.file, isFault ? stderr : nullptr}) {
        if (!target) continue;
        std::fprintf(target, "%s\n", marked.c_str());
        std::fflush(target);
    }
    // The mutex is still held here and isn't recursive, so a listener must not log or ask for the
    // fault count.
    if (out.listener) out.listener(marked);
}

}  // namespace

namespace Log {

void Write(std::string_view line) { Put("", line, false); }
void Warn(std::string_view line) { Put("WARNING ", line, false); }
void Error(std::string_view line) { Put("ERROR ", line, false); }
void Fault(std::string_view line) { Put("FAULT ", line, true); }

void OpenFile(const std::string& path) {
    Output& out = Out();
    std::lock_guard lock(out.mutex);
    if (out.file) std::fclose(out.file);
    std::error_code none;
    // For a missing file the size reads as the largest number there is, so the error code is
    // checked too, after the call that sets it.
    if (std::filesystem::file_size(path, none) > mostBytes && !none)
        std::filesystem::resize_file(path, 0, none);
    out.file = std::fopen(path.c_str(), "a");  // whoever empties it meanwhile leaves no gap
}

void Listen(std::function<void(std::string_view)> listener) {
    std::lock_guard lock(Out().mutex);
    Out().listener = std::move(listener);
}

int FaultCount() {
    std::lock_guard lock(Out().mutex);
    return Out().faults;
}

}  // namespace Log
