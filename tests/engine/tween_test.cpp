/*
 * Steps tweens by hand and checks the values they write and the order in which their callbacks
 * come. Run moves the clock and then the tweens, with no whole frame around them, and Begin gives
 * new tweens a step of no length so that later times can be worked out exactly. Most tests move
 * one node along x and collect callbacks as letters in told. They cover easing, delays, loops,
 * sequences, killing, ownership and what is left over when a step is longer than a tween.
 */
#include "engine/motion/tween.h"

#include <algorithm>

#include "engine/draw/canvas_group.h"
#include "tests/support/engine_fixture.h"

namespace {

class TweenTest : public StageTest {
protected:
    void SetUp() override {
        StageTest::SetUp();
        node = Node::Make("Star");
    }
    // The clock has to move first, because the tweens take the length of their step from it.
    void Run(double seconds) {
        Clock::AdvanceBy(seconds);
        Tweens::Run();
    }
    // A first step of no length: from then on times are exact.
    void Begin() { Run(0); }
    float X() const { return node->AnchoredPosition().x; }

    Ref<Node> node;
    std::string told;
};

}  // namespace

TEST_F(TweenTest, EasesStartAtZeroEndAtOneAndPassTheirMiddle) {
    // The values follow from the curves: OutQuad at a quarter is 1 - 0.75 * 0.75 = 0.4375. The
    // Back and Elastic kinds may leave the range from 0 to 1 on the way, so callers can't count on
    // it, but the ends must be exact.
    const struct {
        Ease ease;
        float quarter, middle;
    } cases[] = {
        {Ease::Linear, .25f, .5f},           {Ease::OutQuad, .4375f, .75f},
        {Ease::InOutQuad, .125f, .5f},       {Ease::InCubic, .0156f, .125f},
        {Ease::OutQuint, .7627f, .96875f},   {Ease::InOutSine, .1464f, .5f},
        {Ease::OutBack, .8174f, 1.0877f},    {Ease::InBack, -.0641f, -.0877f},
        {Ease::InOutBack, -.0997f, .5f},     {Ease::OutCirc, .6614f, .866f},
        {Ease::OutExpo, .8232f, .9688f},     {Ease::OutBounce, .4727f, .7656f},
        {Ease::OutElastic, .9116f, 1.0156f},
    };
    for (const auto& it : cases) {
        EXPECT_EQ(Eased(it.ease, 0), 0);
        EXPECT_EQ(Eased(it.ease, 1), 1);
        EXPECT_NEAR(Eased(it.ease, .25f), it.quarter, 1e-3) << static_cast<int>(it.ease);
        EXPECT_NEAR(Eased(it.ease, .5f), it.middle, 1e-3) << static_cast<int>(it.ease);
    }
}

TEST_F(TweenTest, ReadsItsStartAfterTheDelayAndRunsOnInactiveNodes) {
    MoveAnchoredX(node, 100, .2f).SetEase(Ease::Linear).SetDelay(.1f).OnComplete([&] { told += "done"; });
    node->SetActive(false);
    Begin();
    // Moved during the delay, so a start read when the tween was made would be wrong. Halfway from
    // 50 to 100 is 75, where a start at 0 would give 50. The y of 7 must survive, as only x is
    // written.
    node->SetAnchoredPosition({50, 7});
    Run(.1);
    Run(.1);
    EXPECT_NEAR(X(), 75, .01);
    EXPECT_EQ(node->AnchoredPosition().y, 7);
    EXPECT_EQ(told, "");
    Run(.1);
    EXPECT_EQ(X(), 100);
    EXPECT_EQ(told, "done");
    EXPECT_EQ(Tweens::Count(), 0);
}

TEST_F(TweenTest, LoopsRestartSwingAndGrow) {
    // Halfway through the second lap, Restart is at 5 again, Yoyo at 5 on its way back, and
    // Incremental at 10 + 5. The ends are 10, 0 and 20.
    const struct {
        Loop kind;
        float middleOfSecond, end;
    } cases[] = {{Loop::Restart, 5, 10}, {Loop::Yoyo, 5, 0}, {Loop::Incremental, 15, 20}};
    for (const auto& it : cases)
        for (const bool asSequence : {false, true}) {
            node->SetAnchoredPosition({});
            int laps = 0;
            Tween tween = MoveAnchoredX(node, 10, .1f).SetEase(Ease::Linear);
            // Wrapped like this, the loops belong to the sequence, which must carry its part
            // through the same laps as a bare tween.
            if (asSequence) tween = Sequence().Append(tween);
            tween.SetLoops(2, it.kind).OnLoop([&] { laps++; });
            Begin();
            Run(.1);
            Run(.05);
            EXPECT_NEAR(X(), it.middleOfSecond, .01) << static_cast<int>(it.kind) << asSequence;
            EXPECT_EQ(laps, 1);
            // Goes 0.05 past the end of the second lap, and the surplus must not begin a third.
            Run(.1);
            EXPECT_NEAR(X(), it.end, .01) << static_cast<int>(it.kind) << asSequence;
            EXPECT_EQ(laps, 2);
            EXPECT_FALSE(tween.IsRunning());
        }
}

TEST_F(TweenTest, OfTwoOnOnePropertyTheLaterWritesLast) {
    Tween first = MoveAnchoredX(node, 100, .5f);
    MoveAnchoredX(node, -100, .1f).SetEase(Ease::Linear);
    Begin();
    Run(.1);
    // Both tweens wrote x in this step, and the one made later had the last word. It is finished
    // now, so the first shows again in the next step.
    EXPECT_EQ(X(), -100);
    EXPECT_TRUE(first.IsRunning());
    Run(.1);
    EXPECT_GT(X(), 0);
}

TEST_F(TweenTest, SequencePlaysItsPartsInOrder) {
    // The parts lie at these times: the move and the scale from 0, "i" at 0.1, "a" at 0.2, the
    // wait until 0.3, and the second move until 0.5, where "b" comes before the "c" of the whole.
    // Join starts with the part before it, and Insert counts from the start of the sequence.
    Sequence()
        .Append(MoveAnchoredX(node, 10, .2f).SetEase(Ease::Linear))
        .Join(ScaleTo(node, 2, .1f))
        .Call([&] { told += "a"; })
        .Wait(.1f)
        .Append(MoveAnchoredX(node, 5, .2f).SetEase(Ease::Linear).OnComplete([&] { told += "b"; }))
        .Insert(.1f, CallAfter(0, [&] { told += "i"; }))
        .OnComplete([&] { told += "c"; });
    Begin();
    Run(.1);
    EXPECT_NEAR(X(), 5, .01);
    EXPECT_EQ(node->Scale().x, 2);
    EXPECT_EQ(told, "i");
    Run(.1);
    Run(.1);
    EXPECT_EQ(X(), 10);
    EXPECT_EQ(told, "ia");
    Run(.1);
    EXPECT_NEAR(X(), 7.5, .01);
    Run(.1);
    EXPECT_EQ(X(), 5);
    EXPECT_EQ(told, "iabc");
}

TEST_F(TweenTest, ASequenceInASlowFrameSkipsNothing) {
    // One step of 0.1 runs over both moves of 0.02. The relative one must still start from the
    // finished first, 10 + 10, and the inner call must come before the outer.
    Sequence()
        .Append(MoveAnchoredX(node, 10, .02f))
        .Append(Sequence().Append(MoveAnchoredX(node, 10, .02f).Relative()).Call([&] { told += "n"; }))
        .Call([&] { told += "c"; });
    Begin();
    Run(.1);
    EXPECT_EQ(X(), 20);
    EXPECT_EQ(told, "nc");
}

TEST_F(TweenTest, ChainedShortTweensCarryTheirSurplusOver) {
    int steps = 0;
    std::function<void()> next = [&] {
        steps++;
        CallAfter(.03f, next, node.Get());
    };
    next();
    Begin();
    for (int i = 0; i < 10; i++) Run(.1);
    // One second holds 33 links of 0.03, and the first call is made by hand. If each link began
    // only at the end of a step, ten steps would give about eleven.
    EXPECT_NEAR(steps, 34, 1);
}

TEST_F(TweenTest, ZeroSecondsCompleteAtOnceAndCannotHoldUpTheFrame) {
    MoveAnchoredX(node, 9, 0).OnComplete([&] { told += "z"; });
    Begin();
    EXPECT_EQ(X(), 9);
    EXPECT_EQ(told, "z");
    int steps = 0;
    // Each call asks for another with no delay, so a run that went on until nothing was due would
    // not return. The bounds below expect it to get through many and then leave the rest for
    // later.
    std::function<void()> forever = [&] {
        steps++;
        CallAfter(0, forever, node.Get());
    };
    forever();
    Begin();
    EXPECT_GT(steps, 50);
    EXPECT_LT(steps, 200);
}

TEST_F(TweenTest, KilledAndOrphanedTweensEndInSilence) {
    const auto tell = [&] { told += "!"; };
    Ref<Node> other = Node::Make("Other");
    Ref<CanvasGroup> group = node->Add<CanvasGroup>();
    FadeTo(group, 0, .1f).OnComplete(tell);
    Tween kept = MoveAnchoredX(other, 10, .1f);
    // The target is the other node but the owner is this one, so it has to end when this one is
    // destroyed.
    MoveAnchoredX(other, 10, .1f).SetOwner(node.Get()).OnComplete(tell);
    Sequence().Append(ScaleTo(node, 2, .05f)).Wait(.1f).Call(tell);
    MoveAnchoredX(other, 10, .1f).SetId("slide").OnComplete(tell).Pause();
    Begin();
    // Paused tweens still count as running. After the kill the same search must give back a tween
    // that isn't running.
    EXPECT_TRUE(Tweens::Find("slide").IsRunning());
    Tweens::Kill("slide");
    EXPECT_FALSE(Tweens::Find("slide").IsRunning());
    Run(.06);
    // Takes along the fade of its component, the tween it owns and the sequence, now in its wait
    // with the call still to come. Only the kept tween remains, and it brings the other node to
    // 10.
    node->Destroy();
    EXPECT_EQ(Tweens::Count(), 1);
    Run(.1);
    Run(.1);
    EXPECT_EQ(told, "");
    EXPECT_EQ(other->AnchoredPosition().x, 10);
}

TEST_F(TweenTest, KillByTargetReachesComponentsAndPartsOfSequences) {
    Ref<Node> other = Node::Make("Other");
    Ref<CanvasGroup> group = node->Add<CanvasGroup>();
    FadeTo(group, 0, .1f);
    Sequence both;
    both.Append(MoveAnchoredX(node, 10, .1f)).Join(MoveAnchoredX(other, 10, .1f));
    Begin();
    // Reaches the fade through the component on the node, and only one part of the sequence. The
    // part that moves the other node goes on to its end.
    Tweens::Kill(node.Get());
    Run(.1);
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(group->alpha, 1);
    EXPECT_EQ(other->AnchoredPosition().x, 10);

    MoveAnchoredX(node, 30, 1).OnComplete([&] { told += "c"; });
    // With true the tween jumps to its end and tells that it is complete, even though it has not
    // had a single step.
    Tweens::Kill(node.Get(), true);
    EXPECT_EQ(X(), 30);
    EXPECT_EQ(told, "c");
}

TEST_F(TweenTest, PunchesAndShakesComeToRestWhereTheyBegan) {
    node->SetAnchoredPosition({3, 4});
    PunchScale(node, {.2f, .2f}, .3f, 2, 0);
    ShakePosition(node, .2f, 3, 25);
    float widest = 0, least = 1, furthest = 0;
    // Forty steps of 0.01 are 0.4 seconds, longer than both the punch of 0.3 and the shake of 0.2,
    // so both have come to rest when the loop ends.
    for (int i = 0; i < 40; i++) {
        Run(.01);
        widest = std::max(widest, node->Scale().x);
        least = std::min(least, node->Scale().x);
        furthest = std::max(furthest, (node->AnchoredPosition() - Vec2{3, 4}).Length());
    }
    EXPECT_NEAR(widest, 1.2, .01);
    // This punch swings only outwards: the scale may reach 1.2 but must not fall below where it
    // began.
    EXPECT_EQ(least, 1);
    EXPECT_GT(furthest, 1);
    EXPECT_LE(furthest, 3.01);
    EXPECT_EQ(node->Scale(), (Vec2{1, 1}));
    EXPECT_NEAR((node->AnchoredPosition() - Vec2{3, 4}).Length(), 0, 1e-4);
}

TEST_F(TweenTest, FollowsAPathAtAnEvenSpeed) {
    // The legs are 30 and 10 long, so 0.4 seconds means 10 units for each 0.1. Giving both legs
    // equal time would put x at 15 after the first step. At 0.35 the way covered is 35, which is 5
    // up the second leg.
    MoveAlongLocal(node, {{30, 0}, {30, 10}}, .4f).SetEase(Ease::Linear);
    Begin();
    Run(.1);
    EXPECT_NEAR(node->LocalPosition().x, 10, .01);
    Run(.1);
    Run(.1);
    Run(.05);
    EXPECT_NEAR(node->LocalPosition().y, 5, .01);
    Run(.1);
    EXPECT_EQ(node->LocalPosition(), (Vec2{30, 10}));
}

TEST_F(TweenTest, TimeScaleStopsAllButThoseThatIgnoreIt) {
    // The clock still advances in Run, but scaled time stands still. Only the tween that ignores
    // the scale sees the 0.1 pass.
    Clock::SetTimeScale(0);
    Tween held = MoveAnchoredX(node, 10, .1f);
    Tween free = ScaleTo(node, 3, .1f).IgnoreTimeScale();
    Begin();
    Run(.1);
    EXPECT_TRUE(held.IsRunning());
    EXPECT_FALSE(free.IsRunning());
    EXPECT_EQ(X(), 0);
}

TEST_F(TweenTest, TenThousandRunInAFrame) {
    std::vector<Ref<Node>> nodes;
    int completed = 0;
    for (int i = 0; i < 10000; i++) {
        nodes.push_back(Node::Make("n"));
        MoveAnchored(nodes.back(), {100, 100}, 1).OnComplete([&] { completed++; });
    }
    Begin();
    Run(.1);
    // With the default ease a tenth of the time gives 1 - 0.9 * 0.9 = 0.19 of the way, so 19 of
    // 100.
    const auto hasMoved = [](const Ref<Node>& it) { return std::abs(it->AnchoredPosition().x - 19) < .01f; };
    EXPECT_EQ(std::ranges::count_if(nodes, hasMoved), 10000);
    // Together with the step above this makes 1.1 seconds, so rounding in the sum can't leave a
    // tween just short of its end.
    for (int i = 0; i < 10; i++) Run(.1);
    EXPECT_EQ(completed, 10000);
}
