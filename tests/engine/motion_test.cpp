/*
 * Tests skeletons, clips and particles, using small data files written in SetUp. Run moves the
 * clock by a chosen time and then runs only the motion, so tests can check positions at exact
 * moments. Completed animations are gathered in told. Many tests call Run(0) first, to begin at
 * time zero before the clock moves.
 */
#include <filesystem>

#include "engine/draw/canvas_group.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "engine/motion/skeleton.h"
#include "tests/support/engine_fixture.h"

namespace {

// The arm hangs on the root, so at rest it is at 10 + 0, 0 + 100. Of the animations, idle takes 1
// second, wave 0.5 and blink 0.1; the sums in the tests rest on these.
const char* const figureText = R"(
bone root parent=- x=10 y=0
bone arm parent=root x=0 y=100
slot arm bone=arm picture=-
skin winter arm=glove
animation idle seconds=1
  move root 0:0,0 0.5:0,10 1:0,0
animation wave seconds=0.5
  rotate arm 0:0 0.25:90~ 0.5:0
animation blink seconds=0.1
)";

// A dot stands for the node that has the player, other names for nodes below it. Values work on
// top of the node's own: a scale of 0.5 on a panel of scale 2 gives 1.
const char* const clipText = R"(
clip Open seconds=0.2
  scale . 0:0.5,0.5~ 0.2:1,1
  fade . 0:0~ 0.2:1
clip Close seconds=0.2
  fade . 0:1~ 0.2:0
clip Shake seconds=0.2
  move Icon 0:0,0~ 0.1:10,0~ 0.2:0,0
)";

// Three particles come at 0 and two at 0.1. With a life of 0.3 the last are gone at about 0.4,
// after the emitter's own 0.2 seconds.
const char* const particlesText = R"(
emitter
  pictures none
  bursts 0:3 0.1:2
  seconds 0.2
  life 0.3
)";

class MotionTest : public StageTest {
protected:
    void SetUp() override {
        StageTest::SetUp();
        BuiltIn::SetFolder(folder);
        Files::Write(folder + "/friend.skeleton", figureText);
        Files::Write(folder + "/clips/test.clip", clipText);
        Files::Write(folder + "/particles/test.particles", particlesText);
    }
    void Run(double seconds) {
        Clock::AdvanceBy(seconds);
        Motion::Run();
    }
    Ref<Skeleton> MakeFriend() {
        Ref<Skeleton> made = Node::Make("Friend")->Add<Skeleton>();
        made->SetData("friend");
        // Notes the track and the name together, as in "1blink ".
        made->onComplete.Add({made.Get(), [this](int track, const std::string& name) {
                                  told += std::to_string(track) + name + " ";
                              }});
        return made;
    }

    std::string told;
};

}  // namespace

TEST_F(MotionTest, AnimationsReportEveryLoopUnlessReplaced) {
    Ref<Skeleton> it = MakeFriend();
    it->Play("wave", true);
    it->Play("blink", false, 1);
    Run(0);
    // 1.1 seconds hold two laps of wave, at 0.5 and 1.0. Blink on track 1 ends first and doesn't
    // repeat.
    for (int i = 0; i < 11; i++) Run(0.1);
    EXPECT_EQ(told, "1blink 0wave 0wave ");
    it->Play("idle", false);
    for (int i = 0; i < 5; i++) Run(0.1);
    // Idle is replaced halfway through its second, so it has no completion to report later.
    it->Play("wave", false);
    it->Queue("idle", true);
    told.clear();
    // Wave ends after 0.5 seconds and the queued idle takes over. It has played only half its
    // length by the end, so told has no lap of it.
    for (int i = 0; i < 10; i++) Run(0.1);
    EXPECT_EQ(told, "0wave ");
    EXPECT_EQ(it->Playing(), "idle");
}

TEST_F(MotionTest, AHandlerMayStartTheNextAnimationOrAnotherFigure) {
    Ref<Skeleton> it = MakeFriend();
    it->onComplete.Add({it.Get(), [&](int, const std::string& name) {
                            if (name == "wave") it->Play("idle", false);
                            // Loads the figure anew while its own completion is being reported.
                            // The event and the player must survive that, and nothing plays
                            // afterwards.
                            if (name == "idle") it->SetData("friend");
                        }});
    it->Play("wave", false);
    Run(0);
    // 2 seconds leave room for wave and idle one after the other, 1.5 together.
    for (int i = 0; i < 20; i++) Run(0.1);
    EXPECT_EQ(told, "0wave 0idle ");
    EXPECT_EQ(it->Playing(), "");
}

TEST_F(MotionTest, AMissingAnimationCompletesOnceWithTheNextFrame) {
    Ref<Skeleton> it = MakeFriend();
    // Asked to loop, but a missing animation completes just once. It does so in the next Run and
    // not inside Play, so callers that wait for the end go on without being called back too early.
    it->Play("dance", true);
    EXPECT_EQ(told, "");
    for (int i = 0; i < 5; i++) Run(0.01);
    EXPECT_EQ(told, "0dance ");
    it->SetData("nobody");
    EXPECT_FALSE(it->HasData());
    it->Play("idle", true);
    Run(0.01);
    EXPECT_EQ(told, "0dance 0idle ");
    // One missing animation, one missing figure and one Play without a figure make three.
    EXPECT_EQ(TakeFaults().size(), 3u);
}

TEST_F(MotionTest, BonesFollowTheirParentsAndHigherTracksMoveOverLowerOnes) {
    Ref<Skeleton> it = MakeFriend();
    EXPECT_EQ(it->BonePosition("arm"), (Vec2{10, 100}));
    it->Play("idle", false);
    it->Play("wave", false, 1);
    Run(0);
    for (int i = 0; i < 5; i++) Run(0.1);
    // After 0.5 seconds idle has lifted the root by 10, so the arm is at 110. Wave turns the arm
    // on track 1 and must not undo the move of track 0.
    EXPECT_NEAR(it->BonePosition("arm").y, 110, 0.01);
    it->ToSetupPose();
    EXPECT_EQ(it->BonePosition("arm"), (Vec2{10, 100}));
}

TEST_F(MotionTest, MistakesInAFigureAreToldWithTheirLines) {
    Files::Write(folder + "/odd.skeleton",
                 "bone root parent=- size=3\nslot hat bone=head\nanimation a seconds=x\n  rotate nobody 0:0\n"
                 "  rotate root 1:0 0:5\n  move root 0:1\n  dance root 0:1\n  rotate root 0:45\n");
    Ref<Skeleton> it = Node::Make("Odd")->Add<Skeleton>();
    it->SetData("odd");
    // Its length can't be read, but the animation still exists, so one mistake doesn't cost the
    // rest of the figure.
    EXPECT_TRUE(it->HasAnimation("a"));
    // Stops the test on a wrong count, because the next check indexes the log.
    ASSERT_EQ(TakeFaults().size(), 7u);
    EXPECT_NE(log[0].find("odd.skeleton:1: bone has no setting size=3"), std::string::npos) << log[0];
}

TEST_F(MotionTest, ClipsMoveNodesAndLetThemRestWhereTheyWerePut) {
    Build("Panel scale=2,2\n  + ClipPlayer clips=test atStart=Open\n  Icon pos=5,0\n");
    Ref<Node> panel = Stage::Find("Panel");
    Ref<ClipPlayer> player = panel->Get<ClipPlayer>();
    player->onComplete.Add({player.Get(), [&](const std::string& name) { told += name; }});
    // The first pose is already applied before any Run, so the panel doesn't flash at full size: 2
    // * 0.5 = 1.
    EXPECT_EQ(panel->Scale().x, 1);
    Run(0);
    Run(0.1);
    EXPECT_NEAR(panel->Get<CanvasGroup>()->alpha, 0.5, 0.01);
    Run(0.1);
    EXPECT_EQ(panel->Scale().x, 2);
    EXPECT_EQ(told, "Open");

    player->SetFlag("Shake", true);
    Ref<Node> icon = panel->Find("Icon");
    Run(0.1);
    // Halfway through Shake the icon is 10 away from its place at 5.
    EXPECT_NEAR(icon->AnchoredPosition().x, 15, 0.01);
    icon->SetAnchoredPosition({100, 0});
    Run(0.05);
    // The node was moved to 100 while the clip ran. At 0.15 seconds the offset is halfway from 10
    // back to 0, so 100 + 5.
    EXPECT_NEAR(icon->AnchoredPosition().x, 105, 0.01);
    player->SetFlag("Shake", false);
    // Clearing the flag takes the offset away at once, without another Run.
    EXPECT_EQ(icon->AnchoredPosition().x, 100);

    player->Trigger("Close");
    Run(0.1);
    Run(0.1);
    EXPECT_EQ(panel->Get<CanvasGroup>()->alpha, 0);
    player->Trigger("Nothing");
    Run(0.1);
    // A trigger without a clip still completes, with one fault. Shake is absent, since it was cut
    // off before its end.
    EXPECT_EQ(told, "OpenCloseNothing");
    EXPECT_EQ(TakeFaults().size(), 1u);
    // Close no longer holds the panel at 0, so its own alpha of 1 is back.
    EXPECT_EQ(panel->Get<CanvasGroup>()->alpha, 1);
}

TEST_F(MotionTest, ParticlesEndWhenTheLastOneIsGone) {
    Ref<Particles> shower = Node::Make("Shower")->Add<Particles>();
    shower->Play("test");
    for (int i = 0; i < 4; i++) Run(0.1);
    EXPECT_TRUE(shower->IsAlive());
    for (int i = 0; i < 2; i++) Run(0.1);
    EXPECT_FALSE(shower->IsAlive());
}
