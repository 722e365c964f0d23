#pragma once
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/task.h"

// What a package held: its names in order, and the texts of the configuration package.
struct PkgInfo {
    int pkgver = 0;
    int size = 0;
    std::vector<std::string> list;
    std::unordered_map<std::string, std::string> data;
};

// Unpacks a package: configuration tables stay in memory, everything else becomes files on the device.
namespace JsonPackage {

// Throws when the package is malformed or a file can't be written; then it doesn't count as unpacked.
// It waits for the disk, so call it on a worker.
PkgInfo GetJsonFromPkg(std::string_view content, const std::string& filename);
// The same for a package as it comes, squeezed, and on a worker. Both arguments must outlive the task.
Task<PkgInfo> Unpack(const std::string& bytes, const std::string& filename);

// Where a download is kept, "res/data/3/NAME.data", and beside it the record that it is unpacked.
std::string Path(int version, const std::string& filename);
std::string MarkerPath(int version, const std::string& filename);

}  // namespace JsonPackage
