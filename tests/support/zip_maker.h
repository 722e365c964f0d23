/*
 * Builds an archive in memory in one pass: each entry's header, name and data go into one string
 * while its directory record grows in another, which is put behind them at the end with the
 * closing record.
 */
#pragma once
#include <zlib.h>

#include <string>
#include <utility>
#include <vector>

// Zip files for tests: every second entry is deflated.
inline std::string MakeZip(const std::vector<std::pair<std::string, std::string>>& files) {
    // Lowest byte first, as zip wants it: 300 in two bytes gives 44, 1.
    const auto number = [](std::string& out, size_t value, int bytes) {
        for (int i = 0; i < bytes; i++) out += static_cast<char>(value >> (8 * i));
    };
    std::string zip, directory;
    for (size_t i = 0; i < files.size(); i++) {
        const auto& [name, content] = files[i];
        std::string packed = content;
        if (i % 2) {
            // Short content can grow when deflated, and the one call below must finish in the room
            // given.
            packed.resize(content.size() + 100);
            z_stream stream{};
            // Negative window bits leave out zlib's own header and checksum, which zip entries
            // don't have.
            deflateInit2(&stream, 9, Z_DEFLATED, -MAX_WBITS, 9, Z_DEFAULT_STRATEGY);
            stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(content.data()));
            stream.avail_in = static_cast<uInt>(content.size());
            stream.next_out = reinterpret_cast<Bytef*>(packed.data());
            stream.avail_out = static_cast<uInt>(packed.size());
            deflate(&stream, Z_FINISH);
            packed.resize(stream.total_out);
            deflateEnd(&stream);
        }
        std::string facts;  // what both headers of an entry share
        number(facts, 20, 2);
        number(facts, 0, 2);
        number(facts, i % 2 ? 8 : 0, 2);
        number(facts, 0, 4);
        number(facts,
               crc32(0, reinterpret_cast<const Bytef*>(content.data()), static_cast<uInt>(content.size())),
               4);
        number(facts, packed.size(), 4);
        number(facts, content.size(), 4);
        number(facts, name.size(), 2);
        number(facts, 0, 2);
        directory += std::string("PK\1\2\24\0", 6) + facts;
        directory += std::string(10, '\0');
        // The entry's offset is the archive's size before it is appended, so the directory record
        // has to come first.
        number(directory, zip.size(), 4);
        directory += name;
        zip += "PK\3\4" + facts + name + packed;
    }
    const size_t start = zip.size();
    zip += directory + "PK\5\6";
    number(zip, 0, 4);
    number(zip, files.size(), 2);
    number(zip, files.size(), 2);
    number(zip, directory.size(), 4);
    number(zip, start, 4);
    number(zip, 0, 2);
    return zip;
}
