#include "engine/core/log.h"

#include <cstdio>
#include <mutex>

namespace {

struct Output {
    std::mutex mutex;
    std::FILE* file = nullptr;
    std::function<void(std::string_view)> listener;
    int errors = 0;
};

Output& Out() {
    static Output& output = *new Output;
    return output;
}

void Put(std::string_view mark, std::string_view line, bool isError) {
    Output& out = Out();
    std::lock_guard lock(out.mutex);
    if (isError) out.errors++;
    std::string marked(mark);
    marked += line;
    for (char& c : marked)
        if (c == '\n' || c == '\r') c = ' ';
    for (std::FILE* target : {out.file, isError ? stderr : nullptr}) {
        if (!target) continue;
        std::fprintf(target, "%s\n", marked.c_str());
        std::fflush(target);
    }
    if (out.listener) out.listener(marked);
}

}  // namespace

namespace Log {

void Write(std::string_view line) { Put("", line, false); }
void Warn(std::string_view line) { Put("WARNING ", line, false); }
void Error(std::string_view line) { Put("ERROR ", line, true); }

void OpenFile(const std::string& path) {
    Output& out = Out();
    std::lock_guard lock(out.mutex);
    if (out.file) std::fclose(out.file);
    out.file = std::fopen(path.c_str(), "a");
}

void Listen(std::function<void(std::string_view)> listener) {
    std::lock_guard lock(Out().mutex);
    Out().listener = std::move(listener);
}

int ErrorCount() {
    std::lock_guard lock(Out().mutex);
    return Out().errors;
}

}  // namespace Log
