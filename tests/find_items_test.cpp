/*
 * Tests the mode of finding things in a picture: reading a level's layers, counting stars, and
 * moving the picture with the fingers. The first tests call plain functions. The finger tests
 * build a small scene, feed GestureArea with touches in pixels, let frames run and then compare
 * the picture with the window between the bars. Touches are in pixels and positions in canvas
 * units, 1440 to 1080, so one pixel is 4/3 of a unit.
 */
#include "engine/input/gestures.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "game/modes/find_items/load_level_json.h"
#include "game/modes/find_items/register.h"
#include "tests/engine_fixture.h"

TEST(FindItemsData, LayersKeepTheFilesOrderAndFractions) {
    // The zebra comes first in the file though it would come last by name, so a sorted container
    // would fail here. The unknown field \"more\" is passed over.
    const auto layers = LoadLevelJson::Parse(
        R"({"skins":{"other":{},"default":{"zebra":{"zebra":{"x":300.5,"y":1400,"width":50,"height":80,"more":1}},
        "background":{"background":{"x":1000,"y":800,"width":2000,"height":1600}}}}})");
    ASSERT_EQ(layers.size(), 2u);
    EXPECT_EQ(layers[0].first, "zebra");
    EXPECT_FLOAT_EQ(layers[0].second.x, 300.5f);
    EXPECT_FLOAT_EQ(layers[1].second.width, 2000);
}

TEST(FindItemsData, BrokenFilesGiveNothingToPlayWith) {
    // A single bad layer is enough to give up the file: an inner name that differs from the outer,
    // a missing height, a width of 0, or a name that contains a path.
    for (const char* text : {
             "",
             "[]",
             "{\"skins\":{}}",
             R"({"skins":{"default":{"cat":{"dog":{"x":1,"y":1,"width":9,"height":9}}}}})",
             R"({"skins":{"default":{"cat":{"cat":{"x":1,"y":1,"width":9}}}}})",
             R"({"skins":{"default":{"cat":{"cat":{"x":1,"y":1,"width":0,"height":9}}}}})",
             R"({"skins":{"default":{"../cat":{"../cat":{"x":1,"y":1,"width":9,"height":9}}}}})",
         })
        EXPECT_TRUE(LoadLevelJson::Parse(text).empty()) << text;
}

TEST(FindItemsStars, HalfEarnsOneFourFifthsTwoAllThree) {
    struct {
        // The steps are 5, 8 and 10 of 10. With nothing to find, 0 of 0, the result is no star
        // rather than three.
        int found, all, stars;
    } const cases[] = {{4, 10, 0},  {5, 10, 1}, {7, 10, 1}, {8, 10, 2}, {9, 10, 2},
                       {10, 10, 3}, {0, 1, 0},  {1, 1, 3},  {0, 0, 0}};
    for (const auto& level : cases)
        EXPECT_EQ(Game1Controller::StarsFor(level.found, level.all), level.stars)
            << level.found << " of " << level.all;
}

namespace {

constexpr Vec2 middle{540, 960};

// A phone with bars of 214 and 440 units, and a picture between them that is 2000 wide and high.
class FindItemsFingers : public StageTest {
protected:
    void SetUp() override {
        // The component types have to be known before Build() reads their names from the text.
        Components::Add<GestureArea>();
        RegisterFindItems();
        StageTest::SetUp();
        Screen::SetPixels({1080, 1920});
        Screen::SetReference({1440, 2560}, 0);
        Build(
            "Top anchor=\"stretch top\" pivot=top size=0,214\n"
            "Bottom anchor=\"stretch bottom\" pivot=bottom size=0,440\n"
            "Picture anchor=stretch\n"
            "  + GestureArea\n"
            "  + Game1FingerController targetPivot=Map above=Top below=Bottom\n"
            "  Map size=0,0\n");
        fingers = Game1FingerController::instance;
        fingers->SetUp({2000, 2000});
        fingers->SetZoom(fingers->minScale);
        // The bars differ in height, so the window's centre lies (440 - 214) / 2 = 113 units above
        // the middle of the screen.
        Map().SetAnchoredPosition(fingers->Window().Centre());
        fingers->Start();
        Frame();
    }
    Node& Map() { return *fingers->targetPivot; }
    Rect Picture() { return Rect::Around(Map().AnchoredPosition(), Vec2{2000, 2000} * Map().Scale().x); }
    // Allows one unit of rounding at each edge.
    bool FillsWindow() {
        const Rect window = fingers->Window(), picture = Picture();
        return picture.x <= window.x + 1 && picture.Right() >= window.Right() - 1 &&
               picture.y <= window.y + 1 && picture.Top() >= window.Top() - 1;
    }
    // One finger goes down, moves in equal steps, one per frame, and lifts. Fewer frames for the
    // same way mean a faster finger at release.
    void Swipe(Vec2 by, int frames) {
        GestureArea::FingersChanged({middle});
        for (int i = 1; i <= frames; i++) {
            GestureArea::FingersMoved({middle + by * (static_cast<float>(i) / static_cast<float>(frames))});
            Frame();
        }
        GestureArea::FingersChanged({});
    }

    Ref<Game1FingerController> fingers;
};

}  // namespace

TEST_F(FindItemsFingers, PictureFillsTheWindowAndGlidesOnAfterAFling) {
    EXPECT_TRUE(FillsWindow());
    Swipe({-90, 0}, 6);
    const float released = Map().AnchoredPosition().x;
    // 90 pixels are 120 units, so the picture follows the finger exactly while it stays within its
    // edges.
    EXPECT_NEAR(released, -120, 1);
    Frames(0.3);
    EXPECT_LT(Map().AnchoredPosition().x, released - 30);
    Frames(2);
    EXPECT_TRUE(FillsWindow());
}

TEST_F(FindItemsFingers, PulledOverItsEdgeItResistsAndComesBack) {
    Swipe({800, 0}, 30);
    EXPECT_FALSE(FillsWindow());
    // The finger went 800 pixels, about 1067 units; a gap under 400 shows the resistance.
    EXPECT_LT(Picture().x - fingers->Window().x, 400);
    // Long enough for the way back to begin but not to end, so the next touch catches a moving
    // picture, which must not jump.
    Frames(0.05);
    const float caught = Map().AnchoredPosition().x;
    Swipe({2, 0}, 1);
    EXPECT_NEAR(Map().AnchoredPosition().x, caught, 4);
    Frames(0.6);
    EXPECT_TRUE(FillsWindow());
}

TEST_F(FindItemsFingers, PinchKeepsWhatLiesUnderTheFingers) {
    const Vec2 focus{700, 1100};
    const Vec2 below = Map().FromCanvas(Screen::ToCanvas(focus));
    GestureArea::FingersChanged({focus - Vec2{100, 0}, focus + Vec2{100, 0}});
    for (int i = 1; i <= 20; i++) {
        // The fingers start 200 pixels apart and end 320 apart, which gives the factor of 1.6
        // checked below.
        const Vec2 apart{100 + 3.f * static_cast<float>(i), 0};
        GestureArea::FingersMoved({focus - apart, focus + apart});
        Frame();
    }
    // The fingers stay down while the zoom settles; lifting them would let the picture be moved
    // back to its edges.
    Frames(0.3);
    EXPECT_NEAR(fingers->curZoomFactor, fingers->minScale * 1.6f, 0.02f);
    const Vec2 now = Map().FromCanvas(Screen::ToCanvas(focus));
    EXPECT_NEAR((now - below).Length(), 0, 4);
    GestureArea::FingersChanged({});
    Frames(1);
    EXPECT_TRUE(FillsWindow());
}
