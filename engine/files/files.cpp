/*
 * Reads, writes, lists and deletes files so that callers see changes that are still waiting in
 * PendingWrites as if they were on disk already. Read, Exists and List ask there first and only
 * then the file system. Write replaces a file in one step, by way of a neighbour with its own
 * ending that is renamed over it. OpenProfile sets the two folders and opens the pending writes;
 * before it, the folders have default values.
 */
#include "engine/files/files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cerrno>
#include <cstring>
#include <filesystem>
#include <functional>
#include <mutex>
#include <set>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/pending_writes.h"

namespace fs = std::filesystem;

namespace {

// Content on its way to a file; a leftover of a crash is overwritten by the next write.
constexpr std::string_view unfinished = ".unfinished";

// Never destroyed, so threads that still run while the program ends can use it.
std::string& PersistentFolder() {
    static std::string& folder = *new std::string(".");
    return folder;
}
std::string& TemporaryFolder() {
    static std::string& folder = *new std::string("/tmp");
    return folder;
}

// Two threads that write the same file take turns; different files hardly ever wait for each other.
std::mutex& LockOf(const std::string& path) {
    static std::array<std::mutex, 16>& locks = *new std::array<std::mutex, 16>;
    // The same path always gets the same lock, but different ones may share it. A thread that
    // holds one must not ask for another: it could be the same mutex.
    return locks[std::hash<std::string>()(path) % locks.size()];
}

class OpenFile {
public:
    OpenFile(const std::string& path, int flags) : number(open(path.c_str(), flags | O_CLOEXEC, 0644)) {}
    ~OpenFile() {
        if (number >= 0) close(number);
    }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;

    bool IsOpen() const { return number >= 0; }
    // One write may take only a part, so it goes on with the rest; an interruption by a signal is
    // no failure.
    bool Put(std::string_view content) const {
        while (!content.empty()) {
            const ssize_t written = write(number, content.data(), content.size());
            if (written < 0 && errno == EINTR) continue;
            if (written <= 0) return false;
            content.remove_prefix(static_cast<size_t>(written));
        }
        return true;
    }
    // None when reading fails half-way: a part must not pass for the whole.
    std::optional<std::string> TakeAll(size_t expectedSize) const {
        // The extra byte leaves room for the read that finds the end: with a full buffer, read
        // would return 0 as if the file were over. For 100 bytes the buffer has 101, and the
        // second read returns 0.
        std::string content(expectedSize + 1, '\0');
        for (size_t filled = 0;;) {
            const ssize_t taken = read(number, content.data() + filled, content.size() - filled);
            if (taken < 0 && errno == EINTR) continue;
            if (taken < 0) return std::nullopt;
            filled += static_cast<size_t>(taken);
            // At the end it is cut to what was read; a file that has grown past the expected size
            // doubles the buffer.
            if (taken == 0 || filled == content.size()) content.resize(taken == 0 ? filled : filled * 2);
            if (taken == 0) return content;
        }
    }
    bool Sync() const { return fsync(number) == 0; }

private:
    int number;
};

// Reports errno, so nothing may change that between the failed call and this one.
bool Fail(const std::string& path) {
    Log::Error(Format("can't write {}: {}", path, std::strerror(errno)));
    return false;
}

bool WriteWhole(const std::string& path, std::string_view content) {
    const OpenFile file(path, O_WRONLY | O_CREAT | O_TRUNC);
    return file.IsOpen() && file.Put(content) && file.Sync();
}

std::string FolderOf(const std::string& path) {
    const std::string folder = fs::path(path).parent_path().string();
    return folder.empty() ? "." : folder;
}

}  // namespace

namespace Files {

void OpenProfile(const std::string& folder) {
    PersistentFolder() = folder + "/files";
    TemporaryFolder() = folder + "/temporary";
    MakeFolder(Persistent());
    MakeFolder(Temporary());
    PendingWrites::Open(folder);
}
const std::string& Persistent() { return PersistentFolder(); }
const std::string& Temporary() { return TemporaryFolder(); }

std::optional<std::string> Read(const std::string& path) {
    if (auto fate = PendingWrites::FateOf(path); fate.isChanged) return std::move(fate.content);
    std::error_code error;
    const uintmax_t size = fs::file_size(path, error);
    // Without O_NONBLOCK, opening a named pipe would wait until somebody writes to it.
    const OpenFile file(path, O_RDONLY | O_NONBLOCK);
    return !error && file.IsOpen() ? file.TakeAll(size) : std::nullopt;
}

bool Write(const std::string& path, std::string_view content) {
    // Covers the neighbour too: both writers of a path would use the same one.
    const std::lock_guard lock(LockOf(path));
    const std::string folder = FolderOf(path), beside = path + std::string(unfinished);
    std::error_code none;
    fs::create_directories(folder, none);
    // The content is synced before the rename, so the name never points to data that hasn't
    // reached the disk. Until then readers get the old file.
    if (!WriteWhole(beside, content) || std::rename(beside.c_str(), path.c_str()) != 0) {
        // Removing the neighbour may change errno, which Fail is about to report.
        const int reason = errno;
        unlink(beside.c_str());
        errno = reason;
        return Fail(path);
    }
    // The new name is only sure to outlive a power cut once the folder is synced too.
    const OpenFile entries(folder, O_RDONLY | O_DIRECTORY);
    if (entries.IsOpen()) entries.Sync();
    return true;
}

bool Append(const std::string& path, std::string_view content) {
    const std::lock_guard lock(LockOf(path));
    std::error_code none;
    fs::create_directories(FolderOf(path), none);
    const OpenFile file(path, O_WRONLY | O_CREAT | O_APPEND);
    return (file.IsOpen() && file.Put(content)) || Fail(path);
}

bool Exists(const std::string& path) {
    // Whatever waits to be written at or below the path makes it exist, even before its folder is
    // made.
    if (!PendingWrites::WrittenBelow(path).empty()) return true;
    std::error_code none;
    return !PendingWrites::FateOf(path).isChanged && fs::exists(path, none);
}

bool Delete(const std::string& path) {
    const bool isOnItsWay = !PendingWrites::WrittenBelow(path).empty();
    if (isOnItsWay) DeleteLater(path);
    std::error_code error;
    // When remove_all fails it returns the largest number, not 0, so the error has to be checked
    // as well.
    return (fs::remove_all(path, error) > 0 || isOnItsWay) && !error;
}

bool SetAside(const std::string& path) { return std::rename(path.c_str(), (path + ".broken").c_str()) == 0; }

bool MakeFolder(const std::string& path) {
    std::error_code error;
    fs::create_directories(path, error);
    // create_directories returns false for a folder that is there already, so this asks for the
    // result instead.
    return fs::is_directory(path, error);
}

std::vector<std::string> List(const std::string& folder) {
    // A parent path has no slash at its end, so the comparison below would fail with one.
    const std::string plain = folder.ends_with('/') ? folder.substr(0, folder.size() - 1) : folder;
    // Sorts the names, and keeps one once that is both on disk and about to be written.
    std::set<std::string> names;
    for (const fs::path written : PendingWrites::WrittenBelow(plain))
        if (written.parent_path() == plain) names.insert(written.filename().string());
    std::error_code none;
    for (fs::directory_iterator at(plain, none), end; !none && at != end; at.increment(none)) {
        const std::string name = at->path().filename().string();
        std::error_code unreadable;
        // Exists leaves out files on disk whose deletion is still waiting.
        if (at->is_regular_file(unreadable) && !name.ends_with(unfinished) && Exists(at->path().string()))
            names.insert(name);
    }
    return {names.begin(), names.end()};
}

bool IsPlainName(std::string_view name) {
    using namespace std::string_view_literals;
    return !name.empty() && name != "." && name.find("..") == name.npos &&
           name.find_first_of("/\\\0"sv) == name.npos;
}

// Each part between slashes has to be a plain name: "a/b.txt" passes, while "/a", "a//b" and "a/"
// fail because one part is empty.
bool IsPlainPath(std::string_view path) {
    for (size_t slash; (slash = path.find('/')) != path.npos; path.remove_prefix(slash + 1))
        if (!IsPlainName(path.substr(0, slash))) return false;
    return IsPlainName(path);
}

}  // namespace Files
