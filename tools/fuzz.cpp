// Feeds the readers of downloaded bytes with whatever libFuzzer thinks of. No part of ./test:
//
//     ninja -C build/checked fuzz
//     READER=picture build/checked/fuzz -max_total_time=60 -timeout=5 -close_fd_mask=2 CORPUS_FOLDER
#include <cstdio>
#include <cstdlib>
#include <map>

#include "app/components.h"
#include "engine/draw/picture_file.h"
#include "engine/files/zip.h"
#include "engine/motion/clip_data.h"
#include "engine/motion/particle_effect.h"
#include "engine/motion/skeleton_data.h"
#include "engine/scene/scene_builder.h"
#include "game/core/tools/json.h"
#include "game/startup/packages/json_package.h"
#include "game/startup/packages/lzma4.h"

namespace {

using Reader = void (*)(std::string_view bytes);

// These two refuse by throwing.
template <Reader read>
void Refusing(std::string_view bytes) {
    // Only std::runtime_error counts as a refusal. Any other exception leaves this function, and
    // libFuzzer reports it as a crash.
    try {
        read(bytes);
    } catch (const std::runtime_error&) {
    }
}
void ReadLzma(std::string_view bytes) { LZMA4::Decompress(bytes); }
void ReadPackage(std::string_view bytes) { JsonPackage::GetJsonFromPkg(bytes, "json"); }

void ReadZip(std::string_view bytes) {
    const auto zip = ZipFile::Open(std::string(bytes));
    // The test of zip sits in the loop condition, so an archive that fails to open gets no passes.
    // For one that opens, each entry is read too, not just the list of names.
    for (size_t i = 0; zip && i < zip->Names().size(); i++) zip->Read(i);
}

template <class Data>
void ReadMotion(std::string_view bytes) {
    // Constructing the object is the whole exercise; the result is dropped at once.
    const Data data(MotionFile("fuzz", bytes));
}

const std::map<std::string_view, Reader> readers = {
    {"clip", ReadMotion<ClipData>},
    {"json", [](std::string_view bytes) { JsonText(ParseJson(bytes)); }},
    {"lzma", Refusing<ReadLzma>},
    {"package", Refusing<ReadPackage>},
    {"particles", ReadMotion<ParticleEffect>},
    {"picture", [](std::string_view bytes) { PictureFile::Decode(bytes, 4096); }},
    {"scene", [](std::string_view bytes) { SceneBuilder::BuildScene(SceneFile::Parse("fuzz", bytes)); }},
    {"skeleton", ReadMotion<SkeletonData>},
    {"zip", ReadZip},
};
// Null until LLVMFuzzerInitialize has picked a reader, which libFuzzer does before it sends the
// first input.
Reader chosen = nullptr;

}  // namespace

extern "C" int LLVMFuzzerInitialize(int*, char***) {
    const char* const name = std::getenv("READER");
    if (!name || !readers.contains(name)) {
        std::fputs("set READER to one of:", stdout);
        // Printing data() with %s relies on the keys being string literals, which end in a null
        // character. A string_view in general need not.
        for (const auto& [known, read] : readers) std::printf(" %s", known.data());
        // Leaving here keeps a null chosen from ever being called.
        std::exit(2);
    }
    chosen = readers.at(name);
    RegisterComponents();
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* bytes, size_t count) {
    // The input has no terminating null, so its length must travel with it in the view.
    chosen({reinterpret_cast<const char*>(bytes), count});
    return 0;
}
