/*
 * Tests nodes and components: the order of hooks, reading scenes, events, routines and tasks.
 * Teller and Worker append to one shared story, and tests compare it with the expected order. Told
 * empties it, so each comparison covers only what happened since the one before. Faults raised on
 * purpose are taken out and counted through TakeFaults.
 */
#include "tests/support/engine_fixture.h"

namespace {

std::string story;

// Tells which hooks ran, in which order.
class Teller : public Component {
public:
    void Note(const std::string& what) { story += what + "(" + node->name + ") "; }
    void Say(int number) { story += "say" + std::to_string(number) + " "; }
    // Fails on purpose: the Ref is empty, so there is no node to switch off.
    void Fail() { Ref<Node>()->SetActive(false); }

    Ref<Node> target;
    Ref<Teller> friendly;
    int number = 0;
    std::vector<std::string> words;
    BoundEvent<> onTold;
    std::string kill;  // a hook in which it destroys its node

private:
    void OnCreate() override { Hook("create"); }
    void OnEnable() override { Hook("enable"); }
    void OnStart() override { Hook("start"); }
    void OnFrame() override { Hook("frame"); }
    void OnDisable() override { Hook("disable"); }
    void OnDestroy() override { Hook("destroy"); }
    void Hook(const std::string& name) {
        // The note comes first, as destroying the node from within the hook may leave nothing to
        // note with.
        Note(name);
        if (kill == name) node->Destroy();
    }

    // Scene files can set the fields named here and bind events to the calls; other names are
    // reported as mistakes.
    FIELDS(target, friendly, number, words, onTold, kill)
    CALLS(Say, Fail)
};

class SceneTest : public StageTest {
protected:
    void SetUp() override {
        Components::Add<Teller>();
        StageTest::SetUp();
        story.clear();
    }
    std::string Told() { return std::exchange(story, {}); }
};

}  // namespace

TEST_F(SceneTest, HooksRunInOrderAndAllCreatesComeFirst) {
    const Ref<Node> scene = Build("A\n  + Teller\n  B\n    + Teller\nC active=no\n  + Teller\n");
    // B's create comes before A's enable, so in OnEnable a component can count on the others being
    // created. C is inactive and gets no hook until it is switched on.
    EXPECT_EQ(Told(), "create(A) create(B) enable(A) enable(B) ");
    Frame();
    EXPECT_EQ(Told(), "start(A) start(B) frame(A) frame(B) ");
    scene->Find("A")->SetActive(false);
    scene->Find("C")->SetActive(true);
    EXPECT_EQ(Told(), "disable(A) disable(B) create(C) enable(C) ");
    const Ref<Node> b = scene->Find("A/B");
    scene->Find("A")->Destroy();
    // A and B were already switched off, so no second disable is told.
    EXPECT_EQ(Told(), "destroy(A) destroy(B) ");
    // A Ref to a destroyed node turns false by itself.
    EXPECT_FALSE(b);
    EXPECT_EQ(scene->ChildCount(), 1);
}

TEST_F(SceneTest, DestroyedInItsOwnCreateGetsNothingMore) {
    Build("A\n  + Teller kill=create\n");
    Frame();
    // Enable, start and frame never come, and neither does disable, as it was never enabled.
    EXPECT_EQ(Told(), "create(A) destroy(A) ");
    EXPECT_FALSE(Stage::Find("A"));
}

TEST_F(SceneTest, NobodyIsDestroyedTwice) {
    // B destroys itself while the destruction of A has already reached it. Each must still be told
    // exactly once.
    Build("A\n  + Teller\n  B\n    + Teller kill=destroy\n");
    Told();
    Stage::Find("A")->Destroy();
    EXPECT_EQ(Told(), "disable(A) disable(B) destroy(A) destroy(B) ");
}

TEST_F(SceneTest, SceneFilesSetFieldsAndBindCalls) {
    const Ref<Node> scene = Build(R"(
Box anchor="stretch top" size=0,100 pos=0,-50
  + Teller number=3 target=Inner friendly=Other words=[a, "b c"]
      onTold=[Other.Say(7), Box.Fail]
  Inner
Other
  + Teller
)");
    const Ref<Teller> box = scene->Find("Box")->Get<Teller>();
    EXPECT_EQ(box->number, 3);
    EXPECT_EQ(box->target, scene->Find("Box/Inner"));
    EXPECT_EQ(box->friendly->node->name, "Other");
    EXPECT_EQ(box->words, (std::vector<std::string>{"a", "b c"}));
    EXPECT_EQ(Errors(), 0);
    Told();
    // The argument 7 comes from the scene text. Fail runs after Say, and its error doesn't reach
    // the caller of Raise.
    box->onTold.Raise();
    EXPECT_EQ(Told(), "say7 ");
    EXPECT_EQ(TakeFaults().size(), 1u) << "the failing handler is logged and stops nobody";

    const Vec2 canvas = Stage::Root().Size();
    // Stretched sideways with size 0, the box is as wide as the canvas. It hangs from the top edge
    // with its centre 50 below, half of its height.
    EXPECT_EQ(scene->Find("Box")->Size(), (Vec2{canvas.x, 100}));
    EXPECT_EQ(scene->Find("Box")->CanvasPosition(), (Vec2{0, canvas.y / 2 - 50}));

    const Ref<Node> copy = scene->Find("Box")->Copy();
    // A reference to a node inside the copied tree leads to the copy's own Inner, while one to the
    // outside still leads to the same Other.
    EXPECT_EQ(copy->Get<Teller>()->target, copy->Find("Inner"));
    EXPECT_EQ(copy->Get<Teller>()->friendly, box->friendly);
}

TEST_F(SceneTest, MistakesInASceneNameThePlaceAndTheRestOpens) {
    const Ref<Node> scene = Build("A\n  + Teller nummer=3 number=x\n  + Nobody\n  B : none\n");
    EXPECT_TRUE(scene->Find("A/B"));
    ASSERT_EQ(TakeFaults().size(), 4u);
    EXPECT_EQ(log[0], "FAULT test.scene:3: A: no component 'Nobody'");
    EXPECT_EQ(log[2], "FAULT test.scene:2: A Teller: no field 'nummer'");
}

TEST_F(SceneTest, ReparentingKeepsThePlaceOnScreen) {
    const Ref<Node> scene =
        Build("A pos=100,50 scale=2\n  C pos=10,10 turn=90\nB pos=-300,0 scale=0.5 turn=45\n");
    const Ref<Node> c = scene->Find("A/C");
    const std::vector<Vec2> before = c->WorldCorners();
    // The parents differ in scale and turn, so the local values must change: C's scale goes from 1
    // to 4, since 2 / 0.5 = 4, and its turn from 90 to 45.
    c->SetParent(scene->Find("B"));
    const std::vector<Vec2> after = c->WorldCorners();
    for (size_t i = 0; i < 4; i++) EXPECT_LT((after[i] - before[i]).Length(), 1e-4f);
}

namespace {

class Worker : public Component {
public:
    Routine Nested() {
        story += "n1 ";
        co_await NextFrame();
        story += "n2 ";
    }
    Routine Work() {
        story += "w1 ";
        // Nested starts at once, within the same step, and Work goes on in the very frame in which
        // Nested ends.
        co_await Nested();
        story += "w2 ";
        co_await Seconds(0.1f);
        story += "w3 ";
        // Fails on purpose, to show that an error in a routine is logged and not thrown into the
        // loop.
        Ref<Node>()->SetActive(true);
    }
    // Belongs to its component: once that is destroyed, the answer no longer resumes it.
    Task<int> Ask(Task<int> answer) {
        const int n = co_await answer;
        story += "got" + std::to_string(n) + " ";
        co_return n + 1;
    }
};

// A free function, so no object ends it. It throws after its note, and nobody awaits the result.
Task<void> Relay(Task<int> first) {
    story += "relay" + std::to_string(co_await first) + " ";
    throw std::runtime_error("lost");
}

}  // namespace

TEST_F(SceneTest, RoutinesStepOnceAFrameAndEndWithTheirNode) {
    const Ref<Worker> worker = Node::Make("W")->Add<Worker>();
    worker->StartRoutine(worker->Work());
    EXPECT_EQ(Told(), "w1 n1 ");
    Frame();
    EXPECT_EQ(Told(), "n2 w2 ");
    Pass(0.2);
    EXPECT_EQ(Told(), "w3 ");
    EXPECT_EQ(TakeFaults().size(), 1u);

    worker->StartRoutine(worker->Work());
    worker->After(0.05f, [] { story += "timer "; });
    // Switching the node off ends the routine, but the timer set with After still fires.
    worker->node->SetActive(false);
    Told();
    Pass(0.2);
    EXPECT_EQ(Told(), "timer ");
}

TEST_F(SceneTest, ARoutineBegunEarlyInAFrameStillWaitsForTheNext) {
    const Ref<Worker> worker = Node::Make("W")->Add<Worker>();
    // Begins a frame by hand, so the routine starts before the routines get their turn in that
    // same frame. Without a check it would take its next step at once.
    Clock::Advance();
    worker->StartRoutine(worker->Nested());
    Routines::Run(Wait::Turn::Frame);
    EXPECT_EQ(Told(), "n1 ");
    Frame();
    EXPECT_EQ(Told(), "n2 ");
}

TEST_F(SceneTest, TasksResumeInOrderAndDieWithTheirObject) {
    const Ref<Worker> worker = Node::Make("W")->Add<Worker>();
    TaskSource<int> first, second;
    Relay(worker->Ask(first.GetTask()));
    // Finish resumes the waiting tasks before it returns: Ask gets 4 and returns 5, which Relay
    // then tells.
    first.Finish(4);
    EXPECT_EQ(Told(), "got4 relay5 ");
    EXPECT_EQ(TakeFaults().size(), 1u) << "an error that nobody awaits is logged";
    worker->Ask(second.GetTask());
    worker->node->Destroy();
    second.Finish(1);
    EXPECT_EQ(Told(), "");
}

TEST_F(SceneTest, EventsSkipTheDeadAndMayChangeWhileRaised) {
    Event<int> event;
    const Ref<Teller> a = Node::Make("A")->Add<Teller>(), b = Node::Make("B")->Add<Teller>();
    Told();
    // Destroys B while the event is being raised, so B's handler, next in line, must be skipped.
    event.Add(a.Get(), [&](int) { b->node->Destroy(); });
    event.Add(b.Get(), &Teller::Say);
    event.Add(a.Get(), &Teller::Say);
    event.Add(a.Get(), &Teller::Say);
    // The same handler was added twice and is removed once, so one is left and say2 is told a
    // single time.
    event.Remove(a.Get(), &Teller::Say);
    event.Raise(2);
    EXPECT_EQ(Told(), "disable(B) destroy(B) say2 ");
}
