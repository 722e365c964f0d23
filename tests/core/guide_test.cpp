#include "game/core/guide/guide.h"

#include <algorithm>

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
    static bool HoldsAll() {
        return HomeController::isInTutorial && !Guide::homeMapMoves && Board().CoinTutor;
    }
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
        Build("Page anchor=stretch\n  Target size=200,200\nPopUp anchor=stretch active=no\n  + Image\n");
        const Ref<Node> target = Stage::Find("Target"), popUp = Stage::Find("PopUp", true);
        Guide::Begin(target, all);
        Pass(1);
        EXPECT_TRUE(HoldsAll()) << fate;
        popUp->SetActive(true);
        target->SetActive(false);
        Pass(1);
        target->SetActive(true);
        popUp->SetActive(false);
        Pass(1);
        EXPECT_TRUE(HoldsAll()) << "it waits while a pop-up covers it";

        befall(*target);
        Pass(0.4);
        EXPECT_TRUE(HoldsAll()) << "it may come back when " << fate;
        Pass(0.2);
        EXPECT_TRUE(HoldsNothing()) << fate;
    }
}

TEST_F(GuideTest, AStepThatNeverComesFreesThePlayerToo) {
    Guide::Begin(nullptr, all);
    Pass(9);
    EXPECT_TRUE(HoldsAll());
    Pass(2);
    EXPECT_TRUE(HoldsNothing());
}

TEST_F(GuideTest, TheHandHidesLittleOfWhatItPointsAt) {
    constexpr float half = 115, foot = -1280;
    for (const float height : {0.f, foot + half + 40}) {
        TutorMgr::Get().Show({.pos = {0, height / 100}, .size = {2 * half, 2 * half}});
        const Rect target = Rect::Around({0, height / 100}, {half / 50, half / 50});
        float hidden = 0;
        for (int frame = 0; frame < 60; frame++, Frame())
            if (const Ref<Node> finger = Stage::Find("TutorMgr/Hand/Finger")) {
                const Vec2 shared = finger->WorldRect().Intersection(target).Size();
                hidden = std::max(hidden, shared.x * shared.y);
            }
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
    for (const char* target : {"Window", "Sign", "Plain"}) {
        const Ref<Node> node = Stage::Find(target);
        dark->Get<TeachRect>()->SetTarget(node, 0);
        EXPECT_NE(Touches::Hit(node->CanvasPosition()), dark) << target;
        EXPECT_EQ(Touches::Hit(node->CanvasPosition() + Vec2{150, 0}), dark)
            << "the friend before the " << target;
    }
    dark->Get<TeachRect>()->SetTarget(Stage::Find("Plain"), 0);
    dark->Get<TeachRect>()->LetThrough(Stage::Find("Friend"));
    EXPECT_EQ(Touches::Hit({150, -600}), Stage::Find("Friend"));
    EXPECT_EQ(Touches::Hit({0, -600}), dark);
}
