/*
 * Takes a package apart and puts its files on the device, or keeps the texts in memory when the
 * package is "json". Unpack decompresses on a worker and hands the result to GetJsonFromPkg, which
 * reads two numbers (version and entry count), a table of lengths, and then names and contents.
 * The whole package is checked before the first file is written. A marker file, written last,
 * records that a version is complete; DownloadPkgObj relies on it to skip the work.
 */
#include "game/startup/packages/json_package.h"

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <mutex>
#include <stdexcept>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/files.h"
#include "game/core/saves/progress_folders.h"
#include "game/core/tools/json.h"
#include "game/startup/packages/lzma4.h"

namespace {

struct Entry {
    std::string name;
    // A view into the package's content, which must outlive the entry.
    std::string_view data;
};

// Reads from front to back, and never past the end.
class Reader {
public:
    explicit Reader(std::string_view content) : rest(content) {}

    int Number() {
        const std::string_view bytes = Take(4);
        uint32_t value = 0;
        // The lowest byte comes first: 01 02 00 00 is read as 0x0201, which is 513.
        for (int i = 3; i >= 0; i--)
            value = value << 8 | static_cast<unsigned char>(bytes[static_cast<size_t>(i)]);
        return static_cast<int>(value);
    }
    std::string_view Take(int64_t length) {
        // A length with its top bit set arrives here as a negative number and is refused before
        // the cast to an unsigned type.
        if (length < 0 || static_cast<uint64_t>(length) > rest.size())
            throw std::runtime_error("the package ends too early");
        const std::string_view taken = rest.substr(0, static_cast<size_t>(length));
        rest.remove_prefix(taken.size());
        return taken;
    }
    size_t Left() const { return rest.size(); }

private:
    std::string_view rest;
};

// Packages come over plain HTTP: no entry may land outside the player's folder, on saved progress, or among
// the packages themselves.
bool IsSafePath(const std::string& name) {
    return !DownloadPath(name).empty() && !name.starts_with("res/data/");
}

std::vector<Entry> ReadEntries(Reader& reader, int count) {
    // An entry takes at least 8 bytes, for its two lengths. With 100 bytes left at most 12 entries
    // are possible, so a wrong count is refused before memory is reserved for it.
    if (count < 0 || static_cast<size_t>(count) > reader.Left() / 8)
        throw std::runtime_error(Format("a package of {} entries can't be right", count));
    std::vector<std::pair<int, int>> lengths(static_cast<size_t>(count));
    for (auto& [name, data] : lengths) {
        name = reader.Number();
        data = reader.Number();
    }
    std::vector<Entry> entries;
    // The lengths stand together in front; after them each name is followed directly by its
    // content.
    for (const auto& [name, data] : lengths) {
        entries.push_back({std::string(reader.Take(name)), reader.Take(data)});
        if (!IsSafePath(entries.back().name))
            throw std::runtime_error("the package wants to write to '" + entries.back().name + "'");
    }
    return entries;
}

void WriteFile(const std::string& path, std::string_view content) {
    if (!Files::Write(Files::Persistent() + "/" + path, content))
        throw std::runtime_error("can't unpack " + path);
}

bool IsInPlace(const Entry& entry) {
    return Files::Read(Files::Persistent() + "/" + entry.name) == entry.data;
}

// The files on the device will be of one version only, so no other version counts as unpacked.
void ForgetMarkers(const std::string& filename) {
    // With an error code a missing folder gives an empty loop, and a version without this marker
    // is passed over, instead of an exception.
    std::error_code none;
    for (const auto& version : std::filesystem::directory_iterator(Files::Persistent() + "/res/data", none))
        std::filesystem::remove(version.path() / (filename + ".dataok"), none);
}

void WriteMarker(const PkgInfo& info, const std::string& filename) {
    Json data = Json::object();
    for (const std::string& name : info.list) data[name] = "";
    WriteFile(JsonPackage::MarkerPath(info.pkgver, filename),
              JsonText({{"pkgver", info.pkgver}, {"size", info.size}, {"list", info.list}, {"data", data}}));
}

}  // namespace

std::string JsonPackage::Path(int version, const std::string& filename) {
    return Format("res/data/{}/{}.data", version, filename);
}

std::string JsonPackage::MarkerPath(int version, const std::string& filename) {
    return Path(version, filename) + "ok";
}

PkgInfo JsonPackage::GetJsonFromPkg(std::string_view content, const std::string& filename) {
    Log::Write("GetJsonFromPkg: " + filename);
    const bool staysInMemory = filename == "json";
    Reader reader(content);
    PkgInfo info;
    info.pkgver = reader.Number();
    info.size = reader.Number();
    const std::vector<Entry> entries = ReadEntries(reader, info.size);
    for (const Entry& entry : entries) {
        // A name that comes twice is refused here, while nothing has been written yet. For
        // packages other than "json" the map holds only the names, with empty texts.
        if (!info.data.emplace(entry.name, staysInMemory ? entry.data : "").second)
            throw std::runtime_error("the package holds '" + entry.name + "' twice");
        info.list.push_back(entry.name);
    }
    if (staysInMemory) return info;

    // One lock for all packages. Of two threads with the same level, the second finds the marker
    // and the files in place and returns without writing.
    static std::mutex unpacking;  // a level may be asked for twice
    const std::lock_guard lock(unpacking);
    // A built-in package comes by at every visit; what is in place opens on a full disk too.
    if (Files::Exists(Files::Persistent() + "/" + MarkerPath(info.pkgver, filename)) &&
        std::ranges::all_of(entries, IsInPlace))
        return info;

    // Old markers go first and the new one comes last. If writing stops in between, no marker
    // vouches for the half-written files, and the next load unpacks them again.
    ForgetMarkers(filename);
    for (const Entry& entry : entries) WriteFile(entry.name, entry.data);
    WriteMarker(info, filename);
    return info;
}

Task<PkgInfo> JsonPackage::Unpack(const std::string& bytes, const std::string& filename) {
    // The lambda refers to the caller's strings, hence the rule that both must outlive the task.
    return InBackground([&] { return GetJsonFromPkg(LZMA4::Decompress(bytes), filename); });
}
