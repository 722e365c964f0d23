/*
 * Drives scroll areas, a long list and layout groups with touches, velocities and new sizes, and
 * checks where the nodes end up. Drag sends a finger through canvas points one frame at a time, so
 * thresholds and flings build up as they would from real input. ListTest adds two row templates of
 * different height and a list to that fixture. Its tests call Init with MakeRow first, and
 * ExpectWhole then compares the active rows with the window after jumps, new counts and flings.
 */
#include <chrono>

#include "engine/draw/image.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/input/input.h"
#include "engine/scene/screen.h"
#include "engine/ui/layout.h"
#include "engine/ui/list_view.h"
#include "tests/support/engine_fixture.h"

namespace {

class ScrollTest : public StageTest {
protected:
    void SetUp() override {
        Components::Add<RawImage>();
        // Drag and the canvas positions in the scenes depend on this screen size, so it is fixed
        // before the stage is set up.
        Screen::SetPixels({1440, 2560});
        StageTest::SetUp();
    }
    // Moves finger 0 in equal steps with a frame after each, so the step length sets the speed:
    // 300 units in 10 steps is 30 a frame. The last step lands on the target itself, as i / steps
    // is then 1. With release=false the finger stays down and the caller has to lift it.
    void Drag(Vec2 from, Vec2 to, int steps, bool release = true) {
        Input::TouchDown(0, Screen::ToPixels(from));
        Frame();
        for (int i = 1; i <= steps; i++) {
            Input::TouchMove(0, Screen::ToPixels(Lerp(from, to, float(i) / float(steps))));
            Frame();
        }
        if (release) Input::TouchUp(0);
        Frame();
    }
};

// Content of 3000 in a window of 1000 leaves 2000 to scroll. Hung from the top, it starts at y = 0
// and its y grows towards 2000 as later parts come into view.
constexpr const char* tallArea = R"(
Area size=1000,1000
  + ScrollArea content=Content
  Content anchor=top pivot=top size=1000,3000
)";

}  // namespace

TEST_F(ScrollTest, FollowsTheFingerFliesOnAndComesToRest) {
    const Ref<ScrollArea> area = Build(tallArea)->Find("Area")->Get<ScrollArea>();
    const Ref<Node> content = area->Content();
    Frame();
    Drag({0, -300}, {0, 0}, 10, false);
    // Ten steps of 30 make 300, and the step that turns the touch into a drag moves nothing, which
    // leaves 270.
    EXPECT_NEAR(content->AnchoredPosition().y, 270, 1) << "all but the step that crossed the threshold";
    Input::TouchUp(0);
    Frame();
    const float left = content->AnchoredPosition().y;
    Pass(0.5);
    EXPECT_GT(content->AnchoredPosition().y, left + 300);
    Pass(5);
    EXPECT_EQ(area->Velocity(), Vec2{});
    // It has to stop short of the end at 2000, otherwise the limit and not the slowing down would
    // have brought it to rest.
    EXPECT_LT(content->AnchoredPosition().y, 2000);

    const float rest = content->AnchoredPosition().y;
    Drag({0, -300}, {0, -100}, 5, false);
    // The finger rests for 0.2 seconds while still down, so the speed of the drag has died away by
    // the time it lifts.
    Pass(0.2);
    Input::TouchUp(0);
    const float held = content->AnchoredPosition().y;
    Pass(1);
    EXPECT_EQ(content->AnchoredPosition().y, held) << "no fling after holding still";
    EXPECT_GT(held, rest);
}

TEST_F(ScrollTest, IsTightBeyondItsEndsAndSpringsBackWithoutSwinging) {
    const Ref<ScrollArea> area = Build(tallArea)->Find("Area")->Get<ScrollArea>();
    const Ref<Node> content = area->Content();
    Frame();
    // Pulls down at the top, where there is nothing more to show. Of the 400 units asked for, the
    // content may follow by only 100 to 250.
    Drag({0, 0}, {0, -400}, 20, false);
    const float pulled = -content->AnchoredPosition().y;
    EXPECT_GT(pulled, 100);
    EXPECT_LT(pulled, 250);
    Drag({0, 0}, {0, -400}, 1, true);
    float last = content->AnchoredPosition().y;
    for (int i = 0; i < 60; i++) {
        Frame();
        // Coming back from below, y must rise to 0 without passing it. A spring that swings would
        // show here as a positive y.
        EXPECT_LE(content->AnchoredPosition().y, 0.01f);
        last = content->AnchoredPosition().y;
    }
    EXPECT_NEAR(last, 0, 0.01f);

    // Fast enough to shoot past the end at 2000. It must overshoot by more than 30 but less than
    // 400, and then settle on the end itself.
    area->SetVelocity({0, 9000});
    float furthest = 0;
    for (int i = 0; i < 120; i++) {
        Frame();
        furthest = std::max(furthest, content->AnchoredPosition().y);
    }
    EXPECT_GT(furthest, 2030);
    EXPECT_LT(furthest, 2400);
    EXPECT_FLOAT_EQ(content->AnchoredPosition().y, 2000);
    // Position runs the other way from the content's y: 0 is the end of the content, which is why
    // the list test below sets it to 0 to reach its last row.
    EXPECT_FLOAT_EQ(area->Position().y, 0);

    area->SetFree(true);
    content->SetAnchoredPosition({0, -400});
    Pass(0.5);
    EXPECT_EQ(content->AnchoredPosition().y, -400) << "a free area leaves the content where it was put";
}

TEST_F(ScrollTest, NestedAreasShareByDirection) {
    Build(R"(
Outer size=1000,1000
  + ScrollArea content=Content
  Content anchor=top pivot=top size=1000,3000
    Inner anchor=top pivot=top size=1000,800
      + ScrollArea content=Row horizontal=yes vertical=no
      Row anchor=left pivot=left size=4000,800
)");
    const Ref<Node> outer = Stage::Find("Content"), inner = Stage::Find("Row");
    Frame();
    // Mostly sideways with a little height, so the row takes the whole drag and the outer area
    // must not move at all. Six steps of 50, less the first, give about 250.
    Drag({0, 0}, {-300, 40}, 6);
    EXPECT_LT(inner->AnchoredPosition().x, -200);
    EXPECT_EQ(outer->AnchoredPosition().y, 0);
    // Lets the fling of the row die out. Otherwise the exact comparison after the second drag
    // would catch it still moving.
    Pass(3);
    const float across = inner->AnchoredPosition().x;
    Drag({0, 0}, {40, 300}, 6);
    EXPECT_EQ(inner->AnchoredPosition().x, across);
    EXPECT_GT(outer->AnchoredPosition().y, 200);
}

namespace {

class ListTest : public ScrollTest {
protected:
    void SetUp() override {
        ScrollTest::SetUp();
        // The templates must be in the folder, and the folder made known, before the list that
        // names them is built.
        Files::Write(folder + "/templates/rows/low.scene", "Row size=900,100\n  + RawImage\n");
        Files::Write(folder + "/templates/rows/high.scene", "Row size=900,350\n  + RawImage\n");
        BuiltIn::SetFolder(folder);
        list = Build("List size=1000,1000\n  + ListView rows=[rows/low, rows/high] gap=10\n")
                   ->Find("List")
                   ->Get<ListView>();
    }
    // Every fifth row is 350 high and the others 100, so five rows with their gaps take 350 + 400
    // + 50 = 800. The index becomes the node's name, from which ExpectWhole reads it back.
    static Ref<Node> MakeRow(ListView& list, int index) {
        const Ref<Node> row = list.NewRow(index % 5 == 0 ? "high" : "low");
        row->name = std::to_string(index);
        return row;
    }
    // Every place in the window is covered by the right row, and few others are alive.
    void ExpectWhole(const char* when) {
        // Collects the active rows with their top edges, sorts them from the top down, and walks
        // along them to see how far they cover the window.
        const Ref<Node> content = list->Content();
        float top = content->AnchoredPosition().y, covered = top;
        int alive = 0;
        std::vector<std::pair<float, int>> found;
        for (int i = 0; i < content->ChildCount(); i++) {
            const Ref<Node> row = content->Child(i);
            // Switched-off children are rows kept for later use and show nothing.
            if (!row->IsActive()) continue;
            alive++;
            const int index = std::stoi(row->name);
            EXPECT_EQ(list->ShownRow(index), row) << when;
            EXPECT_EQ(row->Size().y, index % 5 == 0 ? 350 : 100) << when;
            // A row's y is its middle, counted downwards as negative. Row 1 follows 350 + 10, so
            // it lies at -410, and 410 - 50 gives its top edge, 360.
            found.emplace_back(-row->AnchoredPosition().y - row->Size().y / 2, index);
        }
        std::sort(found.begin(), found.end());
        for (size_t i = 0; i < found.size(); i++) {
            if (i > 0) {
                EXPECT_EQ(found[i].second, found[i - 1].second + 1) << when;
            }
            // Each row may begin at most one gap of 10, plus rounding, below the one before it.
            // The first is measured from the top of the window instead.
            EXPECT_LE(found[i].first, std::max(covered, top) + 10.5f) << when;
            covered = found[i].first + (found[i].second % 5 == 0 ? 350.f : 100.f);
        }
        // A short list ends before its window does: three rows make 350 + 100 + 100 + 20 = 570,
        // and nothing is expected below that.
        const float end = std::min(top + 1000, content->Size().y);
        EXPECT_GE(covered, end - 0.5f) << when;
        EXPECT_LE(alive, 15) << when;
    }

    Ref<ListView> list;
};

}  // namespace

TEST_F(ListTest, ShowsTheRightRowsWhereverItIs) {
    list->Init(2000, MakeRow);
    ExpectWhole("opened");
    EXPECT_EQ(list->FirstShown(), 0);
    for (const int index : {1000, 1999, 3, 1503}) {
        list->MoveTo(index, 50);
        ExpectWhole("after a jump");
        EXPECT_TRUE(list->ShownRow(index));
        // The last row cannot rise to 50 below the top, because the content ends with it. The
        // others can: row 3 starts at 580, so the content moves to 530.
        if (index != 1999) {
            EXPECT_NEAR(list->OffsetOf(index), 50, 0.01f);
        }
    }
    list->MoveTo(900);
    for (int i = 0; i < 40; i++) {  // back over rows never seen: what shows moves by no more than asked
        const int first = list->FirstShown();
        const float before = list->OffsetOf(first);
        list->SetVelocity({0, -3000});
        Frame();
        // Followed by the row that was on top, since rows coming in above may turn out higher or
        // lower than assumed. Forty frames of 48.4 are 1936 units, about twelve rows at 160 each,
        // hence the 895 below.
        EXPECT_NEAR(list->OffsetOf(first), before + 48.4f, 1);
        ExpectWhole("scrolling up");
    }
    EXPECT_LT(list->FirstShown(), 895);
    list->SetPosition({0, 0});
    EXPECT_TRUE(list->ShownRow(1999));
    ExpectWhole("at the end");
}

TEST_F(ListTest, KeepsUpWithNewCountsAndFlings) {
    list->Init(2000, MakeRow);
    list->MoveTo(1900);
    // The list stood near row 1900, which no longer exists, so it has to fall back to its new end.
    list->SetCount(1000);
    ExpectWhole("shorter than where it stood");
    EXPECT_TRUE(list->ShownRow(999));
    list->SetCount(3);
    ExpectWhole("shorter than its window");
    Frame();
    EXPECT_EQ(list->FirstShown(), 0);
    list->SetCount(0);
    // An empty list has no first row and says so with -1.
    EXPECT_EQ(list->FirstShown(), -1);
    list->SetCount(2000, true);
    ExpectWhole("full again");
    const Ref<Node> first = list->ShownRow(0);
    list->RefreshShown();
    EXPECT_EQ(list->ShownRow(0), first) << "a refreshed row keeps its node";
    for (int i = 0; i < 200; i++) {
        if (i % 20 == 0) list->SetVelocity({0, 20000});
        Frame();
        ExpectWhole("in flight");
    }
    // Rows are handed on from one index to another. One node for each index passed would go far
    // beyond 30.
    EXPECT_LE(list->Content()->ChildCount(), 30);
    EXPECT_EQ(Errors(), 0);
}

TEST_F(ScrollTest, GroupsArrangeWhatShowsAndOnlyWhenSomethingChanged) {
    Build(R"(
Bar size=1000,200
  + LayoutGroup gap=-12,0 padding=20,0,0,0 align=0,0.5
  A size=100,100
  B size=100,100 active=no
  C size=100,100 scale=0.5
  D size=100,200 pivot=left
Outer pos=0,500
  + LayoutGroup vertical=yes fitSelf=yes gap=0,10
  Inner
    + LayoutGroup fitSelf=yes columns=2 gap=5,5
    E size=100,40
    F size=100,40
    G size=100,40
  H size=50,50
)");
    // Bar is 1000 wide around the middle, so adding 500 measures from its left edge.
    const auto x = [](const char* name) { return Stage::Find(name)->CanvasPosition().x + 500; };
    // A's middle is the padding of 20 plus half its width. C starts at 120 - 12 and is 50 wide
    // when scaled, so its middle is 25 further. D has its pivot on the left and reports its left
    // edge. B is switched off and takes no room.
    EXPECT_EQ(x("A"), 70);
    EXPECT_EQ(x("C"), 120 - 12 + 25);
    EXPECT_EQ(x("D"), 120 - 12 + 50 - 12);
    EXPECT_EQ(Stage::Find("Inner")->Size(), (Vec2{205, 85}));
    EXPECT_EQ(Stage::Find("Outer")->Size(), (Vec2{205, 145}));
    EXPECT_GT(Stage::Find("E")->CanvasPosition().y, Stage::Find("G")->CanvasPosition().y);

    Stage::Find("B", true)->SetActive(true);
    EXPECT_EQ(x("B"), 120 - 12 + 50) << "asking for a place brings the layout up to date";
    Stage::Find("A")->SetAnchoredPosition({33, 0});
    Frame();
    EXPECT_EQ(Stage::Find("A")->AnchoredPosition().x, 33) << "a slide is not undone";
    Stage::Find("Bar")->SetSize({1200, 200});
    // The wider bar starts at -600, 100 further left than the helper assumes. The new size also
    // arranges the children again, which ends A's slide.
    EXPECT_EQ(x("A"), -100 + 70);
}
