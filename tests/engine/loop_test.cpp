/*
 * Tests how scenes change and how the loop hands out frames, fixed steps and pauses. Two small
 * scenes are written to the test folder, and Witness components in them append what happens to one
 * shared story. SetUp loads the first scene, runs the frame that makes it and clears the story, so
 * tests begin with A and Kept alive. Loading only asks for a scene; the change comes with a later
 * Frame.
 */
#include "engine/run/loop.h"

#include <unistd.h>

#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/scene/scenes.h"
#include "tests/support/engine_fixture.h"

namespace {

std::string story;

// Tells in which scene it came and went, and counts its turns.
class Witness : public Component {
public:
    int frames = 0, steps = 0;
    bool stays = false;

private:
    void OnCreate() override {
        // stays comes from the scene file, so fields must be filled in before OnCreate runs.
        if (stays) node->SurviveScenes();
        Note("create");
    }
    void OnFixedStep() override { steps++; }
    void OnFrame() override { frames++; }
    void OnPause(bool paused) override { Note(paused ? "pause" : "resume"); }
    void OnDestroy() override { Note("destroy"); }
    // The active scene is read at the moment of the call, which tells whether a hook ran before or
    // after the change.
    void Note(const std::string& what) { story += what + "(" + node->name + "@" + Scenes::Active() + ") "; }

    FIELDS(stays)
};

class LoopTest : public StageTest {
protected:
    void SetUp() override {
        // The type must be known before a scene that names it is read.
        Components::Add<Witness>();
        StageTest::SetUp();
        Files::Write(folder + "/scenes/One.scene", "A\n  + Witness\nKept\n  + Witness stays=yes\n");
        Files::Write(folder + "/scenes/Two.scene", "B\n  + Witness\n");
        BuiltIn::SetFolder(folder);
        Scenes::Load("One");
        Frame();
        story.clear();
    }
    // Hands the story over and empties it, so each check sees only what came since the last one.
    std::string Told() { return std::exchange(story, {}); }

    const std::string usualFolder = BuiltIn::Folder();
};

}  // namespace

TEST_F(LoopTest, TheOldSceneIsGoneBeforeTheNewOneIsMade) {
    Scenes::Load("Two");
    // Asking twice before the frame still makes the scene once.
    Scenes::Load("Two");
    EXPECT_EQ(Told(), "");
    Frame();
    Frame();
    EXPECT_EQ(Told(), "destroy(A@One) create(B@Two) ");
    EXPECT_EQ(Stage::Find("Kept")->Get<Witness>()->frames, 2);
}

TEST_F(LoopTest, APreparedSceneWaitsForItsReleaseAndAMissingOneChangesNothing) {
    Scenes::Prepare("Two");
    // The failed load leaves one fault and doesn't push out the prepared scene.
    Scenes::Load("Nowhere");
    Frame();
    EXPECT_EQ(Told(), "");
    EXPECT_EQ(TakeFaults().size(), 1u);
    Scenes::ReleasePrepared();
    Frame();
    EXPECT_EQ(Told(), "destroy(A@One) create(B@Two) ");
}

TEST_F(LoopTest, FixedStepsCatchUpButNotWithTheTimeInTheBackground) {
    const Ref<Witness> witness = Stage::Find("A")->Get<Witness>();
    for (int i = 0; i < 60; i++) Frame();
    // Below, a tenth of a second gives 5 steps, so a step is 0.02 seconds. 50 steps are then one
    // second, spread over 60 frames.
    EXPECT_NEAR(witness->steps, 50, 1);

    // The loop isn't paused yet, so this tells nobody anything. The Frame during the pause isn't
    // counted either: frames stays at 60.
    MainLoop::SetPaused(false);
    MainLoop::SetPaused(true);
    Frame();
    Clock::SkipBackground(600);
    MainLoop::SetPaused(false);
    EXPECT_EQ(Told(), "pause(A@One) pause(Kept@One) resume(A@One) resume(Kept@One) ");
    EXPECT_EQ(witness->frames, 60);

    witness->steps = 0;
    Clock::AdvanceBy(3);  // a frame that hung counts a tenth of a second
    Stage::RunFixedSteps();
    EXPECT_NEAR(witness->steps, 5, 1);
}
