#include <filesystem>

#include "engine/files/built_in.h"
#include "tests/support/engine_fixture.h"

namespace fs = std::filesystem;

// Unknown components and fields, references to nothing and missing pictures are faults as soon as the nodes
// are made, also in a panel that no journey opens.
TEST_F(StageTest, EveryTemplateAndSceneCanBeBuilt) {
    int built = 0;
    for (const char* kind : {"templates", "scenes"}) {
        for (const fs::path& file : fs::recursive_directory_iterator(BuiltIn::Folder() + "/" + kind)) {
            if (file.extension() != ".scene") continue;
            const std::string path = file.lexically_relative(BuiltIn::Folder());
            const SceneFile parsed = SceneFile::Parse(path, BuiltIn::Read(path).value());
            const bool isScene = path.starts_with("scenes");
            EXPECT_TRUE(isScene ? SceneBuilder::BuildScene(parsed) : SceneBuilder::BuildTemplate(parsed))
                << path;
            built++;
        }
    }
    EXPECT_GT(built, 50);
}
