/*
 * Checks that the guide leads the player to a target but never locks them in. Small scenes are
 * built from text, Guide::Begin or TutorMgr::Show starts a step, and simulated touches and passing
 * time decide whether it goes on. The first tests read the outcome from three shared flags through
 * HoldsAll and HoldsNothing; the others look at TutorMgr's state, at which node a touch hits, or
 * at how much the pointing finger covers.
 */
#include "game/core/guide/guide.h"

#include <algorithm>

#include "engine/input/input.h"
#include "engine/input/touches.h"
#include "engine/scene/screen.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/teach_circle.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/seams/home_controller.h"
#include "tests/support/level_fixture.h"

namespace {

class GuideTest : public LevelTest {
protected:
    // homeMapMoves has the opposite sense of the other two flags: it is false while the guide
    // holds the map.
    static bool HoldsAll() {
        return HomeController::isInTutorial && !Guide::homeMapMoves && Board().CoinTutor;
    }
    // Not the opposite of HoldsAll: when only some of the flags are freed, both are false, and a
    // test expecting either one fails.
    static bool HoldsNothing() {
        return !HomeController::isInTutorial && Guide::homeMapMoves && !Board().CoinTutor;
    }
    static constexpr unsigned all = Guide::finger | Guide::map | Guide::bedstand;
};

}  // namespace

TEST_F(GuideTest, ItFreesAllSoonAfterItsTargetIsOutOfReach) {
    const std::pair<const char*, void (*)(Node&)> cases[] = {
        {"gone", [](Node& target) { target.Destroy(); }},
        {"on a hidden page", [](Node& target) { target.Parent()->SetActive(false); }},
        {"off the screen", [](Node& target) { target.SetAnchoredPosition({Screen::CanvasSize().x, 0}); }},
    };
    for (const auto& [fate, befall] : cases) {
        // Built anew for each fate, because the last one has destroyed, hidden or moved the
        // target.
        Build("Page anchor=stretch\n  Target size=200,200\nPopUp anchor=stretch active=no\n  + Image\n");
        const Ref<Node> target = Stage::Find("Target"), popUp = Stage::Find("PopUp", true);
        Guide::Begin(target, all);
        Pass(1);
        EXPECT_TRUE(HoldsAll()) << fate;
        // The target is hidden for a whole second, longer than the time that frees the player
        // below, but a pop-up is open meanwhile and so the wait doesn't count.
        popUp->SetActive(true);
        target->SetActive(false);
        Pass(1);
        target->SetActive(true);
        popUp->SetActive(false);
        Pass(1);
        EXPECT_TRUE(HoldsAll()) << "it waits while a pop-up covers it";

        befall(*target);
        // The grace lies between 0.4 and 0.6 seconds: a target that is only briefly gone must not
        // end the step.
        Pass(0.4);
        EXPECT_TRUE(HoldsAll()) << "it may come back when " << fate;
        Pass(0.2);
        EXPECT_TRUE(HoldsNothing()) << fate;
    }
}

TEST_F(GuideTest, ItEndsWhenSomethingStaysInTheWayButNotForAPasserBy) {
    Build(R"(
Target pos=0,200 size=200,200
  + Image
  + Button
Notices pos=600,200 size=200,200
  + Image
  + Button
)");
    const Ref<Node> target = Stage::Find("Target"), notices = Stage::Find("Notices");
    Guide::Begin(target, all);
    // The notices lie exactly on the target, then clear of it, then over half its width. Being
    // wholly covered for 1.5 seconds is still forgiven.
    for (const Vec2 place : {Vec2{0, 200}, {600, 200}, {100, 200}}) {
        notices->SetAnchoredPosition(place);
        Pass(1.5);
        EXPECT_TRUE(HoldsAll()) << place.x;
    }
    Pass(10);
    EXPECT_TRUE(HoldsAll()) << "a finger can still reach its edge";
    // Wholly covered again, this time for 2.5 seconds, which is too long.
    notices->SetAnchoredPosition({0, 200});
    Pass(2.5);
    EXPECT_TRUE(HoldsNothing());
}

TEST_F(GuideTest, WhoTapsAndTapsInVainIsLetGo) {
    Build(R"(
Target pos=0,200 size=200,200
  + Image
  + Button
PopUp anchor=stretch active=no
  + Image
  Close size=200,200
    + Image
    + Button
)");
    const Ref<Node> target = Stage::Find("Target"), popUp = Stage::Find("PopUp", true);
    // Each tap lasts one frame, so that the press is seen before the release. Places are in canvas
    // units from the middle of the screen.
    const auto tap = [&](Vec2 place, int times, double pause) {
        for (int i = 0; i < times; i++) {
            Input::TouchDown(0, Screen::ToPixels(place));
            Frame();
            Input::TouchUp(0);
            Pass(pause);
        }
    };
    // The first place is clear of the target and, with the pop-up open, lies on its bare sheet;
    // the second is the middle, where the Close button is.
    constexpr Vec2 aside{0, -600}, close{};
    // Neither many taps nor much time is enough alone: 20 taps within about 2 seconds keep the
    // guide, as do 7 spread over 35, but 8 taps a second apart end it. An answer starts the tally
    // anew, so 7 and 7 around it are harmless. Taps on the target itself count as vain when no
    // answer follows.
    const struct {
        const char* who;
        std::function<void()> does;
        bool staysLed;
    } cases[] = {
        {"is restless for a moment", [&] { tap(aside, 20, 0.1); }, true},
        {"reads slowly", [&] { tap(aside, 7, 5); }, true},
        {"gets an answer in between", [&] { tap(aside, 7, 1), Guide::Answered(), tap(aside, 7, 1); }, true},
        {"uses a pop-up", [&] { popUp->SetActive(true), tap(close, 12, 1), popUp->SetActive(false); }, true},
        {"taps beside it", [&] { tap(aside, 8, 1); }, false},
        {"taps what doesn't lead on", [&] { tap({0, 200}, 8, 1); }, false},
        {"can't close a pop-up", [&] { popUp->SetActive(true), tap(aside, 8, 1), popUp->SetActive(false); },
         false},
    };
    for (const auto& [who, does, staysLed] : cases) {
        Guide::Begin(target, all);
        does();
        Pass(0.5);
        EXPECT_TRUE(staysLed ? HoldsAll() : HoldsNothing()) << who;
    }
    Guide::Begin(target, all);
    // These eight taps take a little over 7 seconds, just short of what freed the player above.
    // The second Begin must forget them, or the quiet seconds after it could end the new step.
    tap(aside, 8, 0.9);
    Guide::Begin(target, all);  // the last tap was the right one, and the next step took a moment
    Pass(2);
    EXPECT_TRUE(HoldsAll());
}

TEST_F(GuideTest, WhereTheHandDragsThereIsTimeToTry) {
    Build(R"(
Target pos=0,200 size=200,200
  + Image
  + ScrollArea content=Rows vertical=yes
  Rows size=200,900
Goal pos=0,900 size=200,200
)");
    const Vec2 place{0, 200};
    // No way at all is a tap on the spot, the other a drag of 300 upwards; both must come to the
    // same end.
    for (const Vec2 way : {Vec2{}, Vec2{0, 300}}) {
        // The position is given in hundredths of canvas units, the size in canvas units.
        TutorMgr::Get().Show({.pos = place / 100,
                              .size = {200, 200},
                              .dragTarget = Stage::Find("Goal"),
                              .thing = Stage::Find("Target")});
        Pass(1);
        // A step with a drag target bears far more than the 8 tries of a plain one: it still shows
        // before the 24th, and is gone soon after it.
        for (int i = 1; i <= 24; i++) {
            ASSERT_TRUE(TutorMgr::instance->show) << i;
            Input::TouchDown(0, Screen::ToPixels(place));
            Frame();
            Input::TouchMove(0, Screen::ToPixels(place + way));
            Frame();
            Input::TouchUp(0);
            Pass(0.5);
        }
        Pass(1);
        EXPECT_FALSE(TutorMgr::instance->show) << "nobody is locked in, whether they tap or drag";
    }
}

TEST_F(GuideTest, ItsPartsMakeWayForAPopUp) {
    Build(R"(
Target pos=0,200 size=200,200
  + Image
PopUp anchor=stretch
  + Image
Dark anchor=stretch active=no
  + TeachRect
)");
    const Ref<Node> popUp = Stage::Find("PopUp"), dark = Stage::Find("Dark", true);
    Guide::Begin(Stage::Find("Target"), all);
    Guide::ShowWith(dark);
    dark->Get<TeachRect>()->SetTarget(Stage::Find("Target"), 0.1f);
    Pass(0.5);
    // Dark comes later in the scene and would lie over the pop-up, yet the pop-up gets the touch.
    // The middle of the screen is outside the target, so a hole can't explain it.
    EXPECT_EQ(Touches::Hit({}), popUp);
    popUp->SetActive(false);
    Pass(0.1);
    EXPECT_EQ(Touches::Hit({}), dark);
    EXPECT_EQ(dark->Get<TeachRect>()->ShownHole().half.x, 100);
}

TEST_F(GuideTest, AStepThatNeverComesFreesThePlayerToo) {
    // With no target at all the limit is between 9 and 11 seconds, much longer than for a target
    // that has vanished.
    Guide::Begin(nullptr, all);
    Pass(9);
    EXPECT_TRUE(HoldsAll());
    Pass(2);
    EXPECT_TRUE(HoldsNothing());
}

TEST_F(GuideTest, TheHandHidesLittleOfWhatItPointsAt) {
    constexpr float half = 115, foot = -1280;
    // Once in the middle, and once at -1125, where the target's lower edge is 40 above the foot.
    for (const float height : {0.f, foot + half + 40}) {
        TutorMgr::Get().Show({.pos = {0, height / 100}, .size = {2 * half, 2 * half}});
        const Rect target = Rect::Around({0, height / 100}, {half / 50, half / 50});
        float hidden = 0;
        // The finger moves, so the largest overlap of 60 frames counts; frames without a finger
        // are passed over.
        for (int frame = 0; frame < 60; frame++, Frame())
            if (const Ref<Node> finger = Stage::Find("TutorMgr/Hand/Finger")) {
                const Vec2 shared = finger->WorldRect().Intersection(target).Size();
                hidden = std::max(hidden, shared.x * shared.y);
            }
        // Without this a finger that never appeared would pass the limit below.
        EXPECT_GT(hidden, 0) << height;
        EXPECT_LT(hidden, target.width * target.height * 0.4f) << height;
    }
}

TEST_F(GuideTest, InTheBrightWindowOnlyTheTargetTakesTouches) {
    Build(R"(
Card pos=0,600 size=400,400
  + Button
  Face anchor=stretch
    + Image
  Window anchor=stretch
Sign pos=0,0 size=400,400
  + Image
  + Button
  Words size=100,100
    + Image
Plain pos=0,-600 size=400,400
Friend pos=150,0 size=100,1600
  + Image
  + Button
Dark anchor=stretch
  + TeachRect
)");
    const Ref<Node> dark = Stage::Find("Dark");
    // Three kinds of target: a bare node inside a button, a button with a child of its own, and a
    // node that takes no touches at all.
    for (const char* target : {"Window", "Sign", "Plain"}) {
        const Ref<Node> node = Stage::Find(target);
        dark->Get<TeachRect>()->SetTarget(node, 0);
        EXPECT_NE(Touches::Hit(node->CanvasPosition()), dark) << target;
        // The friend spans x from 100 to 200 across all three targets, so this point is inside the
        // bright window and still belongs to the dark sheet.
        EXPECT_EQ(Touches::Hit(node->CanvasPosition() + Vec2{150, 0}), dark)
            << "the friend before the " << target;
    }
    dark->Get<TeachRect>()->SetTarget(Stage::Find("Plain"), 0);
    // From now on the friend gets the touches in the window, and the target's own middle goes to
    // the sheet.
    dark->Get<TeachRect>()->LetThrough(Stage::Find("Friend"));
    EXPECT_EQ(Touches::Hit({150, -600}), Stage::Find("Friend"));
    EXPECT_EQ(Touches::Hit({0, -600}), dark);
}
