#pragma once
#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

// Changes to files that belong together. Carrying them out twice does no harm.
class SaveBatch {
public:
    void Write(const std::string& path, std::string content);
    void Delete(const std::string& path);  // with all below it
    void Append(SaveBatch later);

    struct Fate {
        bool isChanged = false;
        std::optional<std::string> content;  // none: it is deleted
    };
    Fate FateOf(const std::string& path) const;
    std::vector<std::string> WrittenBelow(const std::string& path) const;
    std::vector<std::string> Written() const;
    bool IsEmpty() const { return writes.empty() && deletions.empty(); }

    // The paths that couldn't be changed.
    std::vector<std::string> CarryOut() const;

    // As a journal holds it: paths are relative to the folder, which may have moved by the next start.
    std::string ToJournal(const std::string& folder) const;
    static std::optional<SaveBatch> FromJournal(std::string_view text, const std::string& folder);

private:
    std::set<std::string> deletions;  // they come first
    std::map<std::string, std::string> writes;
};
