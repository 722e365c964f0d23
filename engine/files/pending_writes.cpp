// A frame's saves go into one journal file, then into their own files; then the journal is removed. A crash
// before the journal is in place leaves the old state, and after it the next start completes the new one.
#include "engine/files/pending_writes.h"

#include <cstdio>
#include <mutex>
#include <utility>

#include "engine/core/task.h"
#include "engine/files/files.h"

namespace {

struct Queue {
    std::mutex mutex;  // of all below
    std::string profile = ".";
    // From the oldest to the newest. Only who has the turn changes `writing`.
    SaveBatch writing, waiting, thisFrame;
    std::set<std::string> failed;

    std::mutex turn;  // one writer at a time, so that an older content never overtakes a newer one

    std::string Journal() const { return profile + "/saves.journal"; }
};
Queue& All() {
    static Queue& queue = *new Queue;
    return queue;
}

// False when the frame has saved nothing.
bool CloseFrame(Queue& queue) {
    const std::lock_guard lock(queue.mutex);
    if (queue.thisFrame.IsEmpty()) return false;
    queue.waiting.Append(std::exchange(queue.thisFrame, {}));
    return true;
}

// A batch that fails stays in `writing`, and the next one joins it.
void CarryOut(Queue& queue) {
    const std::vector<std::string> failed = queue.writing.CarryOut();
    if (failed.empty()) std::remove(queue.Journal().c_str());
    const std::lock_guard lock(queue.mutex);
    queue.failed = {failed.begin(), failed.end()};
    if (failed.empty()) queue.writing = {};
}

void WriteWaiting() {
    Queue& queue = All();
    const std::lock_guard turn(queue.turn);
    std::unique_lock lock(queue.mutex);
    queue.writing.Append(std::exchange(queue.waiting, {}));
    lock.unlock();
    if (queue.writing.IsEmpty()) return;
    if (Files::Write(queue.Journal(), queue.writing.ToJournal(queue.profile))) return CarryOut(queue);
    lock.lock();
    for (const std::string& path : queue.writing.Written()) queue.failed.insert(path);
}

// For who has the turn.
void Forget(Queue& queue) {
    const std::lock_guard lock(queue.mutex);
    queue.writing = queue.waiting = queue.thisFrame = {};
    queue.failed.clear();
}

}  // namespace

namespace Files {

void WriteLater(const std::string& path, std::string content) {
    const std::lock_guard lock(All().mutex);
    All().failed.erase(path);
    All().thisFrame.Write(path, std::move(content));
}

void DeleteLater(const std::string& path) {
    if (!Exists(path)) return;
    const std::lock_guard lock(All().mutex);
    All().thisFrame.Delete(path);
}

bool TakeFailure(const std::string& path) {
    const std::lock_guard lock(All().mutex);
    return All().failed.erase(path) > 0;
}

void FinishWrites() {
    CloseFrame(All());
    WriteWaiting();
}

void DropWrites() {
    const std::lock_guard turn(All().turn);
    Forget(All());
    std::remove(All().Journal().c_str());
}

}  // namespace Files

namespace PendingWrites {

void Open(const std::string& profile) {
    Files::FinishWrites();
    Queue& queue = All();
    const std::lock_guard turn(queue.turn);
    Forget(queue);
    queue.profile = profile;
    const auto journal = Files::Read(queue.Journal());
    if (!journal) return;
    auto batch = SaveBatch::FromJournal(*journal, profile);
    if (!batch) Log::Error("the journal of saves is damaged; the saves before it count");
    std::unique_lock lock(queue.mutex);
    queue.writing = std::move(batch).value_or(SaveBatch());
    lock.unlock();
    CarryOut(queue);
}

bool AnyInThisFrame() {
    const std::lock_guard lock(All().mutex);
    return !All().thisFrame.IsEmpty();
}

void EndFrame() {
    if (CloseFrame(All())) Workers::Run(WriteWaiting);
}

SaveBatch::Fate FateOf(const std::string& path) {
    Queue& queue = All();
    const std::lock_guard lock(queue.mutex);
    for (const SaveBatch* batch : {&queue.thisFrame, &queue.waiting, &queue.writing})
        if (SaveBatch::Fate fate = batch->FateOf(path); fate.isChanged) return fate;
    return {};
}

std::vector<std::string> WrittenBelow(const std::string& path) {
    Queue& queue = All();
    std::vector<std::string> paths;
    std::unique_lock lock(queue.mutex);
    for (const SaveBatch* batch : {&queue.thisFrame, &queue.waiting, &queue.writing})
        for (std::string& written : batch->WrittenBelow(path)) paths.push_back(std::move(written));
    lock.unlock();
    std::erase_if(paths, [](const std::string& written) { return !FateOf(written).content; });
    return paths;
}

}  // namespace PendingWrites
