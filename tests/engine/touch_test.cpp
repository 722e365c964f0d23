/*
 * Plays short scripts of touches against small scenes and compares what was heard, in order, with
 * an expected string. Ear, Hand and the handlers the tests attach append to the one string heard,
 * and Play returns and empties it, so each script is judged alone. The tables go through who gets
 * a touch, when a tap counts as a click and how buttons, pictures and the gesture area behind them
 * share fingers. Components have to be registered before a scene that names them is built.
 */
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/input/gestures.h"
#include "engine/input/input.h"
#include "engine/scene/screen.h"
#include "engine/ui/scroll_area.h"
#include "engine/ui/widgets.h"
#include "tests/support/engine_fixture.h"

namespace {

// Shared by the listeners and the lambdas of all tests here. SetUp clears it, because a test may
// end without collecting what was said last.
std::string heard;

// Something touchable that tells what it hears.
class Ear : public Component, public TouchListener {
    void Say(const char* what) { heard += node->name + "." + what + " "; }
    void OnTouchDown(const Pointer&) override { Say("down"); }
    void OnTouchUp(const Pointer&) override { Say("up"); }
    void OnTouchExit(const Pointer&) override { Say("exit"); }
    void OnTouchEnter(const Pointer&) override { Say("enter"); }
    void OnClick(const Pointer&) override { Say("click"); }
};

// Something that can be dragged and dropped on. Refuse and destroy are listed as FIELDS so that a
// scene can switch them on by name, as in "Hand refuse=yes".
class Hand : public Component, public DragListener {
    void Say(const char* what) { heard += node->name + "." + what + " "; }
    bool OnDragStart(const Pointer&) override {
        // The answer decides the whole touch: after a refusal no drag or end may follow, however
        // far the finger goes on.
        Say(refuse ? "refuse" : "start");
        return !refuse;
    }
    void OnDrag(const Pointer& pointer) override {
        // Adds up without writing to heard, so the expected strings hold no entry for single moves
        // and don't depend on how many there were.
        moved += pointer.delta;
        // Destroys the node while its own drag is being delivered, the worst moment for whoever is
        // calling.
        if (destroy) node->Destroy();
    }
    void OnDragEnd(const Pointer&) override { Say("end"); }
    void OnDrop(const Pointer& pointer) override {
        heard += node->name + ".drop(" + pointer.dragged->name + ") ";
    }
    bool refuse = false, destroy = false;
    FIELDS(refuse, destroy)
public:
    Vec2 moved;
};

class TouchTest : public StageTest {
protected:
    void SetUp() override {
        Components::Add<Ear, Hand, RawImage, CanvasGroup, Mask>();
        Screen::SetPixels({1440, 2560});
        StageTest::SetUp();
        heard.clear();
    }
    // "down x,y", "move x,y", "up", "frame", "lost", in canvas units from the middle; one step a frame.
    // "wait" takes a twentieth of a second, and the name of a node switches it on.
    std::string Play(const std::string& steps, int finger = 0) {
        // Splits at blanks, so a point has to be written without one: "0,40" is a single step.
        std::istringstream in(steps);
        for (std::string what; in >> what;) {
            Vec2 at;
            char comma;
            if (what == "down" || what == "move") in >> at.x >> comma >> at.y;
            if (what == "down") Input::TouchDown(finger, Screen::ToPixels(at));
            if (what == "move") Input::TouchMove(finger, Screen::ToPixels(at));
            if (what == "up") Input::TouchUp(finger);
            if (what == "wait") Pass(0.05);
            // Looked up for every word, with true to find nodes that are switched off as well. A
            // node named like a command would be switched on by it.
            if (const Ref<Node> gone = Stage::Find(what, true)) gone->SetActive(true);
            if (what == "lost") Input::EndAllTouches();
            // Every word costs a frame, even "up" and "wait", so touches written one after the
            // other are still frames apart.
            Frame();
        }
        // Hands over what was heard and leaves the string empty for the next script.
        return std::exchange(heard, {});
    }
};

}  // namespace

TEST_F(TouchTest, WhoHearsWhat) {
    // The scene texts rely on drawing order, where later and deeper nodes lie on top. A wobble of
    // 9,9, about 13 units, is still a tap, while 40 units start a drag. When a parent takes over
    // the drag, the child under the finger hears exit and later up, but no click. A drop is told
    // before the end, and a destroyed node hears nothing more. Losing the focus ends touch and
    // drag alike, so the "up" that follows it adds nothing.
    const struct {
        const char* story;
        const char* scene;
        const char* touches;
        const char* heard;
    } cases[] = {
        {"a tap", "A size=200,200\n  + RawImage\n  + Ear\n", "down 0,0 up", "A.down A.up A.click A.exit "},
        {"a shaky tap", "A size=200,200\n  + RawImage\n  + Ear\n", "down 0,0 move 9,9 up",
         "A.down A.up A.click A.exit "},
        {"slips off and comes back", "A size=200,200\n  + RawImage\n  + Ear\n",
         "down 0,0 move 150,0 move 0,0 up", "A.down A.exit A.enter A.up A.click A.exit "},
        {"released outside", "A size=200,200\n  + RawImage\n  + Ear\n", "down 0,0 move 150,0 up",
         "A.down A.exit A.up "},
        {"the last drawn is hit first",
         "A size=200,200\n  + RawImage\n  + Ear\nB size=200,200\n  + RawImage\n  + Ear\n", "down 0,0 up",
         "B.down B.up B.click B.exit "},
        {"what doesn't listen passes it up", "A size=200,200\n  + Ear\n  B size=300,300\n    + RawImage\n",
         "down 120,0 up", "A.down A.up A.click A.exit "},
        {"invisible and flat things",
         "A size=200,200\n  + RawImage colour=#00000000\n  + Ear\nB size=200,200 scale=0,1\n"
         "  + RawImage\n  + Ear\nC active=no\n  + RawImage\n  + Ear\nD\n  + RawImage touchable=no\n  + Ear\n",
         "down 0,0 up", "A.down A.up A.click A.exit "},
        {"a group lets touches through",
         "A size=200,200\n  + RawImage\n  + Ear\nB\n  + CanvasGroup touchable=no\n  C\n"
         "    + RawImage\n    + Ear\n",
         "down 0,0 up", "A.down A.up A.click A.exit "},
        {"a mask cuts touches off",
         "A size=400,400\n  + RawImage\n  + Ear\nB size=50,50\n  + Mask\n  C size=400,400\n"
         "    + RawImage\n    + Ear\n",
         "down 100,0 up down 0,0 up", "A.down A.up A.click A.exit C.down C.up C.click C.exit "},
        {"a drag is no click", "A size=400,400\n  + RawImage\n  + Hand\n  B\n    + RawImage\n    + Ear\n",
         "down 0,0 move 0,40 move 0,80 up", "B.down B.exit A.start B.up A.end "},
        {"a refused drag stays refused", "A size=400,400\n  + RawImage\n  + Hand refuse=yes\n",
         "down 0,0 move 0,40 move 0,90 up", "A.refuse "},
        {"drop comes before the end",
         "Slot size=400,400\n  + RawImage\n  + Hand\nPiece pos=500,0\n  + RawImage\n  + Hand\n",
         "down 500,0 move 100,0 move 0,0 up", "Piece.start Slot.drop(Piece) Piece.end "},
        {"destroyed under the finger", "A size=400,400\n  + RawImage\n  + Ear\n  + Hand destroy=yes\n",
         "down 0,0 move 0,40 move 0,80 up", "A.down A.start "},
        {"the window loses its focus", "A size=400,400\n  + RawImage\n  + Ear\n  + Hand\n",
         "down 0,0 move 0,50 lost up", "A.down A.start A.up A.end A.exit "},
    };
    for (const auto& one : cases) {
        Build(one.scene);
        Frame();
        EXPECT_EQ(Play(one.touches), one.heard) << one.story;
        // The message is put together only if the check fails, so the log is read only when there
        // are errors to show.
        EXPECT_EQ(Errors(), 0) << log.back();
    }
}

// A click needs a finger that came down when the player had seen what is there.
TEST_F(TouchTest, ATapCountsOnlyOnWhatWasThere) {
    // Off and on again with no frame between, as when a list fills a row anew. A was there in the
    // last frame and is there in the next, so it must still count as seen.
    const auto blink = [] {
        for (const bool on : {false, true}) Stage::Find("A", true)->SetActive(on);
    };
    const std::string onA = "down -300,0 up ", onB = "down 300,0 up ", onDial = "down 0,300 up ";
    // Each "wait" is a twentieth of a second, so a moment is a tenth and three of them about a
    // third, not counting the frames themselves.
    const std::string moment = "wait wait ", second = moment + moment + moment;
    // A button must have been shown for a while, and one long jump of the clock is not enough.
    // After a click the same button ignores a tap a moment later but takes one after a "second". A
    // neighbour is ignored at once and accepted after a moment, if it is not new itself. The dial,
    // with quick=yes, is bound by none of this and doesn't hold up A either.
    const struct {
        const char* story;
        std::function<void()> before;
        std::string touches, clicked;
    } cases[] = {
        {"as it appears", [] {}, onA, ""},
        {"after one slow frame", [] { Clock::AdvanceBy(3); }, onA, ""},
        {"once it was seen", [&] { Pass(0.3); }, onA, "A"},
        {"a list fills it again", [&] { Pass(0.3), blink(); }, onA, "A"},
        {"gone for a while", [&] { Pass(0.3), Stage::Find("A")->SetActive(false), Pass(0.3), blink(); }, onA,
         ""},
        {"a double tap", [&] { Pass(0.3); }, onA + onA, "A"},
        {"a slow double tap", [&] { Pass(0.3); }, onA + moment + onA, "A"},
        {"twice on purpose", [&] { Pass(0.3); }, onA + second + onA, "AA"},
        {"its neighbour at once", [&] { Pass(0.3); }, onA + onB, "A"},
        {"its neighbour, by a fast finger", [&] { Pass(0.3); }, onA + moment + onB, "AB"},
        {"a neighbour that is new", [&] { Pass(0.3), Stage::Find("B")->SetActive(false), Pass(0.3); },
         onA + "B " + moment + onB, "A"},
        {"a dial", [] {}, onDial + onDial + onDial, "DialDialDial"},
        {"a dial, and then what it opens", [&] { Pass(0.3); }, onDial + onA, "DialA"},
    };
    const auto open = [&](const std::function<void()>& before) {
        Build(
            "A pos=-300,0\n  + RawImage\n  + Button\nB pos=300,0\n  + RawImage\n  + Button\n"
            "Dial pos=0,300\n  + RawImage\n  + Button quick=yes\n");
        // The name is copied into the handler, so telling it needs no look at the node. The step
        // in before comes last, as it may let time pass or switch buttons off.
        for (const auto& button : Stage::Scene()->GetAllInChildren<Button>())
            button->onClick.Add(button.Get(), [name = button->node->name] { heard += name; });
        before();
    };
    for (const auto& one : cases) {
        open(one.before);
        EXPECT_EQ(Play(one.touches), one.clicked) << one.story;
    }
    // Both fingers are down on buttons that have long been seen before either lifts, and still
    // only one click may come out.
    open([&] { Pass(0.3); });
    Play("down -300,0", 0);
    Play("down 300,0", 1);
    EXPECT_EQ(Play("up", 0) + Play("up", 1), "A") << "two fingers open one thing";
}

// What closes under a double tap must not hand its second half to the picture behind it.
TEST_F(TouchTest, OnlyTheSecondHalfOfADoubleTapOnAButtonIsLostOnThePicture) {
    // Close and Under share the middle of the screen, so a second tap there falls on Under once
    // Close is gone. Beside lies clear of both, and the blank place has only the map.
    const std::string close = "down 0,0 up ", behind = close, beside = "down 400,0 up ",
                      blank = "down 0,800 up ";
    // After a tap on the button, the same place stays deaf for a tenth of a second and hears again
    // after a quarter. Another place hears after a tenth already, but not at once. The last story
    // has no button in it, so all three taps count although they follow each other directly.
    const struct {
        const char* story;
        std::string touches, heard;
    } cases[] = {
        {"a double tap", close + behind, ""},
        {"a slow one", close + "wait wait " + behind, ""},
        {"what was behind it", close + "wait wait wait wait wait " + behind, "tap Under "},
        {"a fast finger elsewhere", close + "wait wait " + beside, "tap Beside "},
        {"a second finger", close + beside + blank, ""},
        {"things and places that follow each other", beside + blank + beside, "tap Beside tap tap Beside "},
    };
    for (const auto& one : cases) {
        Build(
            "Map\n  + GestureArea\nUnder size=200,200\n  + RawImage\n  + Ear\n  + ShareTouches\n"
            "Beside pos=400,0 size=200,200\n  + RawImage\n  + Ear\n  + ShareTouches\n"
            "Close size=200,200\n  + RawImage\n  + Button\n");
        const Ref<GestureArea> map = Stage::Find("Map")->Get<GestureArea>();
        map->onTap.Add(map.Get(), [](const Gesture&) { heard += "tap "; });
        const Ref<Button> button = Stage::Find("Close")->Get<Button>();
        // Closing itself on the click is what uncovers Under for the next tap.
        button->onClick.Add(button.Get(), [button] { button->node->SetActive(false); });
        // Without this wait Close would be too new to take the first tap, and nothing would close.
        Pass(0.3);
        std::string clicks;
        std::istringstream all(Play(one.touches));
        // Keeps only taps on the map and clicks, so "Under.down tap Under.up Under.click" becomes
        // "tap Under". A picture that shares its touches gives both, the tap first.
        for (std::string word; all >> word;)
            if (word == "tap")
                clicks += "tap ";
            else if (word.ends_with(".click"))
                clicks += word.substr(0, word.find('.')) + " ";
        EXPECT_EQ(clicks, one.heard) << one.story;
    }
}

TEST_F(TouchTest, AFingerThatReportsOftenMovesOnceAFrame) {
    Build("A size=900,900\n  + RawImage\n  + Hand\n");
    // The first move starts the drag, and its distance is cleared below so that only the later
    // reports are counted.
    Play("down 0,0 move 0,100");
    const Ref<Hand> hand = Stage::Find("A")->Get<Hand>();
    hand->moved = {};
    for (const float y : {120.f, 150.f, 200.f}) Input::TouchMove(0, Screen::ToPixels({0, y}));
    // Three reports wait for this one run. The finger stood at 100 and was last seen at 200, so
    // the drag must have moved by 100.
    Input::Run();
    EXPECT_EQ(hand->moved, (Vec2{0, 100}));
}

TEST_F(TouchTest, ATouchedNodeMayMoveToAnotherParentOrBeSwitchedOff) {
    Build("A size=900,900\n  + RawImage\n  Piece\n    + RawImage\n    + Hand\nB pos=300,0\n");
    Play("down 0,0 move 0,100");
    // The drag belongs to the node and not to its place in the tree, so it goes on under the new
    // parent and ends as usual.
    Stage::Find("Piece")->SetParent(Stage::Find("B"));
    EXPECT_EQ(Play("move 0,200 up"), "Piece.end ");
    Play("down 0,0 move 0,100");
    // Switching off ends the drag by itself. The moves and the release that follow must not tell
    // of a second end.
    Stage::Find("Piece")->SetActive(false);
    EXPECT_EQ(Play("move 0,200 move 0,300 up"), "Piece.end ") << "told once, at once";
}

TEST_F(TouchTest, GesturesHearOnlyWhatNoGraphicCaught) {
    // Bar has a graphic but no listener and still keeps touches from the map. Item has
    // ShareTouches, so both it and the map hear them.
    Build(
        "Map\n  + GestureArea\nBar pos=0,1000 size=1440,200\n  + RawImage\nItem pos=0,-500 size=200,200\n"
        "  + RawImage\n  + Ear\n  + ShareTouches\n");
    const Ref<GestureArea> map = Stage::Find("Map")->Get<GestureArea>();
    // Indexed by the value of the gesture's phase, so the order here must be that of the enum.
    static constexpr const char* phases[] = {"began", "moved", "ended"};
    const auto tell = [](const char* name) {
        return [name](const Gesture& it) {
            const std::string phase = phases[static_cast<int>(it.phase)];
            // Runs of "moved" are written once, since their number depends on the frames. Began
            // and ended are written each time, so a doubled one would be noticed.
            if (!heard.ends_with(phase + " ") || phase != "moved")
                heard += name + std::string("-") + phase + " ";
        };
    };
    // The focus is in pixels from the bottom. The middle of 2560 is 1280, and a unit is one pixel
    // here, so a tap at 30 reads 1310 and one at -500 reads 780.
    map->onTap.Add(map.Get(),
                   [](const Gesture& it) { heard += "tap" + std::to_string(int(it.focus.y)) + " "; });
    map->onPan.Add(map.Get(), tell("pan"));
    map->onPinch.Add(map.Get(), tell("pinch"));
    EXPECT_EQ(Play("down 0,1000 up"), "");
    EXPECT_EQ(Play("down 0,1000 move 0,0 up"), "") << "it began on the bar";
    EXPECT_EQ(Play("down 0,0 up"), "tap1280 ");
    EXPECT_EQ(Play("down 0,0 move 0,30 up"), "pan-began tap1310 pan-ended ") << "a pan under a shaky tap";
    EXPECT_EQ(Play("down 0,0 move 0,300 move 0,400 up"), "pan-began pan-moved pan-ended ");
    EXPECT_EQ(Play("down 0,-500 up"), "Item.down tap780 Item.up Item.click Item.exit ");
    // Once the pan begins, Item loses the finger and gets no click, though it still hears the
    // release.
    EXPECT_EQ(Play("down 0,-500 move 0,-420 up"), "Item.down pan-began Item.exit pan-ended Item.up ");
}

TEST_F(TouchTest, PinchAndPanFollowTheFingersWithoutAJump) {
    Build("Map\n  + GestureArea\n");
    const Ref<GestureArea> map = Stage::Find("Map")->Get<GestureArea>();
    Vec2 panned;
    float zoom = 1;
    map->onPan.Add(map.Get(), [&](const Gesture& it) { panned += it.delta; });
    map->onPinch.Add(map.Get(), [&](const Gesture& it) { zoom *= it.scale; });
    Play("down 0,0 move 100,0", 0);
    // The pan has to include the distance that set it off, so all 100 arrive and the map stays
    // under the finger.
    EXPECT_EQ(panned, (Vec2{100, 0}));
    // The fingers are 300 - 100 = 200 apart at first and 500 - 100 = 400 at the end, which doubles
    // the zoom.
    Play("down 300,0 move 500,0", 1);
    EXPECT_FLOAT_EQ(zoom, 2);
    Play("up", 0);
    Play("move 500,50 up", 1);
    // Only the 50 upwards are new. Neither the pinch nor the change from two fingers to the other
    // one may add to the pan.
    EXPECT_EQ(panned, (Vec2{100, 50}));

    zoom = 1;
    Input::Wheel({700, 1000}, 1);
    Input::Run();
    EXPECT_GT(zoom, 1);

    Input::SetMultiTouch(false);
    zoom = 1;
    Play("down 0,0", 0);
    Play("down 300,0 move 500,0 up", 1);
    Play("up", 0);
    // The setting belongs to Input and not to the stage, so it is put back for the tests that
    // follow.
    Input::SetMultiTouch(true);
    EXPECT_EQ(zoom, 1);
}
