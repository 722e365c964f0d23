#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// A zip file in memory: plain and deflated entries. Files come from outside, so nothing in them is believed.
class ZipFile {
public:
    static std::optional<ZipFile> Open(std::string bytes);  // none when it is no sound zip file

    const std::vector<std::string>& Names() const { return names; }  // of files, with their folders
    std::optional<std::string> Read(size_t index) const;             // none when the entry is damaged

private:
    struct Entry {
        size_t start, packedSize, size;
        uint32_t checksum;
        bool deflated;
    };
    bool ReadEntry(size_t& at);

    std::string bytes;
    std::vector<std::string> names;
    std::vector<Entry> entries;
};
