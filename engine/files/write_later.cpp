// Saves off the frame: the disk takes longer than a frame lasts.
#include <map>
#include <mutex>
#include <set>

#include "engine/core/task.h"
#include "engine/files/files.h"
#include "engine/files/pending_writes.h"

namespace {

// WriteLater fills `waiting`, and FinishWrites empties it, on a worker or on the caller's thread.
// `turn` is held through all the disk writes, `mutex` only for moments, so WriteLater doesn't wait
// for the disk. Where both are needed, `turn` is taken first.
struct Queue {
    std::mutex mutex;  // of all below
    std::map<std::string, std::string> waiting;
    std::pair<std::string, std::string> current;  // being written
    std::set<std::string> failed;

    std::mutex turn;  // one writer at a time, so that an older content never overtakes a newer one
};
Queue& All() {
    static Queue& queue = *new Queue;
    return queue;
}

bool TakeNext(Queue& queue) {
    const std::lock_guard lock(queue.mutex);
    queue.current = {};
    if (queue.waiting.empty()) return false;
    // Under the same lock as the erase, so PendingContent finds the content in one place or the
    // other.
    queue.current = *queue.waiting.begin();
    queue.waiting.erase(queue.waiting.begin());
    return true;
}

}  // namespace

namespace Files {

void WriteLater(const std::string& path, std::string content) {
    Queue& queue = All();
    const std::lock_guard lock(queue.mutex);
    queue.failed.erase(path);
    queue.waiting.insert_or_assign(path, std::move(content));
    // With more than one waiting, a run is already on its way and will take this one too.
    if (queue.waiting.size() == 1) Workers::Run(FinishWrites);
}

void FinishWrites() {
    Queue& queue = All();
    const std::lock_guard turn(queue.turn);
    while (TakeNext(queue)) {
        if (Write(queue.current.first, queue.current.second)) continue;
        const std::lock_guard lock(queue.mutex);
        // A newer content for the same path is still to be tried, and its outcome is the one that
        // counts.
        if (!queue.waiting.contains(queue.current.first)) queue.failed.insert(queue.current.first);
    }
}

bool TakeFailure(const std::string& path) {
    Queue& queue = All();
    const std::lock_guard lock(queue.mutex);
    return queue.failed.erase(path) > 0;
}

std::optional<std::string> PendingContent(const std::string& path) {
    Queue& queue = All();
    const std::lock_guard lock(queue.mutex);
    if (const auto found = queue.waiting.find(path); found != queue.waiting.end()) return found->second;
    // An idle `current` has an empty path, which mustn't match.
    if (queue.current.first == path && !path.empty()) return queue.current.second;
    return std::nullopt;
}

}  // namespace Files
