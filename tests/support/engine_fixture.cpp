/*
 * Builds the world that each engine test runs in and takes it apart afterwards. SetUp makes a
 * temporary folder, opens it as the player's profile, and raises an empty stage on a stepped
 * clock; the log listener then fills log and faults. TearDown closes in the opposite sense: nodes
 * first, then listener, workers, globals and files. Added templates and scenes go into a copy
 * inside the test's folder.
 */
#include "tests/support/engine_fixture.h"

#include <algorithm>
#include <filesystem>
#include <thread>
#include <utility>

#include "app/components.h"
#include "engine/device/device.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "engine/input/touches.h"
#include "engine/run/loop.h"
#include "engine/scene/scenes.h"
#include "engine/web/web.h"
#include "tests/support/resets.h"

namespace fs = std::filesystem;

static constexpr int64_t firstMoment = 1'767'000'000'000;

// Nothing of this test may reach into the next: nodes, scene changes, answers, tweens.
static void EmptyTheStage() {
    while (Stage::Root().ChildCount() > 0) Stage::Root().Child(0)->Destroy();
    Web::Stop();
    Scenes::Forget();
    MainLoop::RunFrame(false);
}

// They may still read from the built-in content, or from the test's folder.
static void AwaitWorkers() {
    while (Workers::Busy()) std::this_thread::yield();
}

void StageTest::SetUp() {
    std::string pattern = testing::TempDir() + "worldXXXXXX";
    // mkdtemp writes the final name over the X's, so it needs a writable buffer of our own.
    folder = mkdtemp(pattern.data());
    Clock::UseSteps(firstMoment);
    OpenProfile();
    ResetGlobals();
    // Two levels up from the program: /x/build/bin/tests gives /x/build/content/builtin.
    BuiltIn::SetFolder(fs::read_symlink("/proc/self/exe").parent_path().parent_path() / "content/builtin");
    RegisterComponents();
    Stage::Replace(SceneBuilder::BuildScene({}));
    // The listener holds this, so TearDown has to take it off before the fixture goes. Lines from
    // before this point reach neither list.
    Log::Listen([this](std::string_view line) {
        log.emplace_back(line);
        if (line.starts_with("FAULT")) faults.emplace_back(line);
    });
}

void StageTest::TearDown() {
    while (Stage::Root().ChildCount() > 0) Stage::Root().Child(0)->Destroy();
    // Taken off only after the nodes are destroyed, so that faults raised by their end still
    // count.
    Log::Listen({});
    EXPECT_EQ(faults, std::vector<std::string>());
    Settings::Clear();
    AwaitWorkers();
    ResetGlobals();
    EmptyTheStage();
    AwaitWorkers();
    for (int i = 0; i < 3; i++) {  // the next test's first tap follows no click
        Clock::AdvanceBy(0.1);
        Touches::BeginFrame();
    }
    Files::DropWrites();
    Preferences::Open("");
    // Removes the links that OwnContent made, not the built content behind them.
    fs::remove_all(folder);
}

void StageTest::OpenProfile() {
    Files::OpenProfile(folder);
    Preferences::Open(folder + "/preferences.json");
}

void StageTest::Frame() { MainLoop::RunFrame(false); }

// Runs whole frames, so it may overshoot by part of one; zero seconds run none.
void StageTest::Pass(double seconds) {
    for (const double until = Clock::UnscaledSeconds() + seconds; Clock::UnscaledSeconds() < until;) Frame();
}

Ref<Node> StageTest::Build(std::string_view text) {
    Stage::Replace(SceneBuilder::BuildScene(SceneFile::Parse("test.scene", text)));
    return Stage::Scene();
}

// Links to the built content, but for templates and scenes, which are copied.
static std::string OwnContent(const std::string& folder) {
    const fs::path content = folder + "/content";
    // False when an earlier call has made the folder, which then keeps what was added to it.
    if (!fs::create_directory(content)) return content;
    for (const auto& entry : fs::directory_iterator(BuiltIn::Folder())) {
        const fs::path name = entry.path().filename();
        // Copied because AddTemplate and AddScene write there; through a link they would change
        // the built content for all tests.
        if (name == "templates" || name == "scenes")
            fs::copy(entry, content / name, fs::copy_options::recursive);
        else
            fs::create_symlink(entry, content / name);
    }
    // Only now, since the loop above reads the old folder.
    BuiltIn::SetFolder(content);
    return content;
}

void StageTest::AddTemplate(const std::string& name, const char* text) {
    const std::string path = OwnContent(folder) + "/templates/" + name + ".scene";
    text ? Files::Write(path, text) : Files::Delete(path);
}

void StageTest::AddScene(const std::string& name, const char* text) {
    Files::Write(OwnContent(folder) + "/scenes/" + name + ".scene", text);
}

int StageTest::Logged(std::string_view text) const {
    return static_cast<int>(
        std::ranges::count_if(log, [&](const std::string& line) { return line.find(text) != line.npos; }));
}

int StageTest::Errors() const {
    return static_cast<int>(
        std::ranges::count_if(log, [](const std::string& line) { return line.starts_with("ERROR"); }));
}

// Leaves the list empty, so TearDown complains only of faults that come later.
std::vector<std::string> StageTest::TakeFaults() { return std::exchange(faults, {}); }
