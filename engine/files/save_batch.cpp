/*
 * Gathers writes and deletions of files into one change, and turns it into journal text and back.
 * Deletions come before writes wherever a batch is carried out, written down or appended, so a
 * file saved below a deleted folder survives. Delete keeps this true by dropping the writes it
 * covers. FromJournal rebuilds a batch through the same Write and Delete. The class has no lock;
 * whoever shares a batch must guard it.
 */
#include "engine/files/save_batch.h"

#include <algorithm>
#include <charconv>
#include <filesystem>

#include "engine/core/format.h"
#include "engine/files/files.h"

namespace {

// A journal is a row of pieces, each "LENGTH:BYTES": a deed, its path and its content; then `lastPiece`.
// A copy has the content that was written last.
constexpr std::string_view writeDeed = "write", copyDeed = "copy", deleteDeed = "delete", lastPiece = "end";

// The length in front lets a piece hold any bytes, even colons: "write" becomes 5:write.
void PutPiece(std::string& journal, std::string_view piece) {
    (journal += Format("{}:", piece.size())) += piece;
}

// The piece points into the journal's text and lives only as long as that does. On failure the
// view isn't moved.
std::optional<std::string_view> TakePiece(std::string_view& journal) {
    size_t length = 0;
    const auto [colon, error] = std::from_chars(journal.data(), journal.data() + journal.size(), length);
    const size_t start = static_cast<size_t>(colon - journal.data()) + 1;
    // Comparing with what is left, rather than adding, keeps a huge length from overflowing. In
    // 5:write, start is 2 and 5 bytes are left, so it fits; cut off to 5:wri, it is refused.
    if (error != std::errc() || start > journal.size() || length > journal.size() - start)
        return std::nullopt;
    const std::string_view piece = journal.substr(start, length);
    journal.remove_prefix(start + length);
    return piece;
}

bool IsAtOrBelow(std::string_view path, std::string_view top) {
    // The slash keeps neighbours apart: a/b/c is below a/b, but a/bc isn't.
    return path.starts_with(top) && (path.size() == top.size() || path[top.size()] == '/');
}

}  // namespace

void SaveBatch::Write(const std::string& path, std::string content) {
    writes.insert_or_assign(path, std::move(content));
}

void SaveBatch::Delete(const std::string& path) {
    // Earlier writes here would bring the files back, as writes are carried out last.
    std::erase_if(writes, [&](const auto& write) { return IsAtOrBelow(write.first, path); });
    deletions.insert(path);
}

void SaveBatch::Append(SaveBatch later) {
    // These go first: they strip this batch's older writes, but mustn't touch the later batch's
    // own.
    for (const std::string& path : later.deletions) Delete(path);
    for (auto& [path, content] : later.writes) Write(path, std::move(content));
}

SaveBatch::Fate SaveBatch::FateOf(const std::string& path) const {
    // A write outranks a deletion of its path or of a folder above it, because it is carried out
    // after that.
    if (const auto found = writes.find(path); found != writes.end()) return {true, found->second};
    return {std::ranges::any_of(deletions, [&](const std::string& top) { return IsAtOrBelow(path, top); })};
}

std::vector<std::string> SaveBatch::Written() const {
    std::vector<std::string> paths;
    for (const auto& [path, content] : writes) paths.push_back(path);
    return paths;
}

std::vector<std::string> SaveBatch::WrittenBelow(const std::string& path) const {
    std::vector<std::string> paths = Written();
    std::erase_if(paths, [&](const std::string& written) { return !IsAtOrBelow(written, path); });
    return paths;
}

std::vector<std::string> SaveBatch::CarryOut() const {
    std::vector<std::string> failed;
    for (const std::string& path : deletions) {
        std::error_code error;
        // A path that isn't there is no error, so a batch can be carried out again after a crash.
        std::filesystem::remove_all(path, error);
        if (error && std::filesystem::exists(path, error)) failed.push_back(path);
    }
    for (const auto& [path, content] : writes)
        if (!Files::Write(path, content)) failed.push_back(path);
    return failed;
}

std::string SaveBatch::ToJournal(const std::string& folder) const {
    std::string journal;
    std::string_view last;  // written
    const auto put = [&](std::string_view deed, std::string_view path, std::string_view content) {
        if (!path.starts_with(folder + '/')) return;
        // Only the write just before is compared. If p and p.copy hold the same text, the second
        // becomes 4:copy6:p.copy0: and the text is stored once. Empty content is never a copy.
        const bool isCopy = deed == writeDeed && !content.empty() && content == last;
        PutPiece(journal, isCopy ? copyDeed : deed);
        PutPiece(journal, path.substr(folder.size() + 1));
        PutPiece(journal, isCopy ? "" : content);
        if (deed == writeDeed) last = content;
    };
    for (const std::string& path : deletions) put(deleteDeed, path, "");
    for (const auto& [path, content] : writes) put(writeDeed, path, content);
    PutPiece(journal, lastPiece);
    return journal;
}

std::optional<SaveBatch> SaveBatch::FromJournal(std::string_view text, const std::string& folder) {
    SaveBatch batch;
    std::string_view last;
    // An unreadable deed doesn't equal the end mark, so the body runs; the next TakePiece then
    // fails at the same spot, and a journal that breaks off is refused as a whole.
    for (auto deed = TakePiece(text); deed != lastPiece; deed = TakePiece(text)) {
        const auto name = TakePiece(text), content = TakePiece(text);
        if (!name || !content || !Files::IsPlainPath(*name)) return std::nullopt;
        const std::string path = Format("{}/{}", folder, *name);
        if (deed == writeDeed)
            batch.Write(path, std::string(last = *content));
        else if (deed == copyDeed)
            batch.Write(path, std::string(last));
        else if (deed == deleteDeed)
            batch.Delete(path);
        else
            return std::nullopt;
    }
    return batch;
}
