/*
 * Checks the find-items mode from its data up to the fingers on the picture. The first tests parse
 * layer files, count stars and read or write progress without a scene. The rest build a small
 * stage with two bars and a square picture, feed raw finger and wheel events to the gesture area,
 * and run frames so that the finger controller can move the picture. Position and scale of the map
 * node are the shared result: the helpers turn them into a rectangle or a point of the picture,
 * which the tests compare with the window between the bars.
 */
#include "engine/input/gestures.h"
#include "engine/motion/motion.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/core/progress/level_progress.h"
#include "game/level/play/star_gain.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "game/modes/find_items/load_level_json.h"
#include "tests/support/core_fixture.h"
#include "tests/support/engine_fixture.h"

TEST(FindItemsData, LayersKeepTheFilesOrderAndFractions) {
    // The names are in reverse alphabetical order, so a parser that sorted them would fail. The
    // empty skin beside the default one and the extra key must both be passed over.
    const auto layers = LayerFile::Parse(
        R"({"skins":{"other":{},"default":{"zebra":{"zebra":{"x":300.5,"y":"1400","width":50,"height":80,"more":1}},
        "background":{"background":{"x":1000,"y":800,"width":2000,"height":1600}}}}})");
    ASSERT_EQ(layers.size(), 2u);
    EXPECT_EQ(layers[0].first, "zebra");
    EXPECT_FLOAT_EQ(layers[0].second.x, 300.5f);
    EXPECT_FLOAT_EQ(layers[0].second.y, 1400) << "a number written as text";
    EXPECT_FLOAT_EQ(layers[1].second.width, 2000);
}

TEST(FindItemsData, BrokenFilesGiveNothingToPlayWith) {
    // Each text breaks one rule: nothing at all, a list at the top, no default skin, two names
    // that differ, no height, a width of zero, a word for a number, an infinite width, and a name
    // that leads out of its folder.
    for (const char* text : {
             "",
             "[]",
             "{\"skins\":{}}",
             R"({"skins":{"default":{"cat":{"dog":{"x":1,"y":1,"width":9,"height":9}}}}})",
             R"({"skins":{"default":{"cat":{"cat":{"x":1,"y":1,"width":9}}}}})",
             R"({"skins":{"default":{"cat":{"cat":{"x":1,"y":1,"width":0,"height":9}}}}})",
             R"({"skins":{"default":{"cat":{"cat":{"x":"left","y":1,"width":9,"height":9}}}}})",
             R"({"skins":{"default":{"cat":{"cat":{"x":1,"y":1,"width":"inf","height":9}}}}})",
             R"({"skins":{"default":{"../cat":{"../cat":{"x":1,"y":1,"width":9,"height":9}}}}})",
         })
        EXPECT_TRUE(LayerFile::Parse(text).empty()) << text;
}

TEST(FindItemsStars, HalfEarnsOneFourFifthsTwoAllThree) {
    // Shares are rounded down to the step reached: 7 of 10 is past the half but below four fifths,
    // so it stays at one star. An empty level earns nothing, although none of its things are
    // missing.
    struct {
        int found, all, stars;
    } const cases[] = {{4, 10, 0},  {5, 10, 1}, {7, 10, 1}, {8, 10, 2}, {9, 10, 2},
                       {10, 10, 3}, {0, 1, 0},  {1, 1, 3},  {0, 0, 0}};
    for (const auto& level : cases)
        EXPECT_EQ(StarGain::ForFinds(level.found, level.all), level.stars)
            << level.found << " of " << level.all;
}

using FindItemsStore = CoreTest;
using Names = std::vector<std::string>;

TEST_F(FindItemsStore, WhatWasFoundIsReadFromTheDeviceOrFromTheAccount) {
    using namespace Game1DataManager;
    // Writes the device's progress file directly, so that its text can be one the game itself
    // might not write.
    const auto note = [](const char* level, const char* text) {
        Files::Write(Files::Persistent() + "/Game1/" + level + ".prog", text);
    };
    note("odd", R"(["", "kite", 2])");
    note("damaged", "[\"ki");
    DB::UpdateHistoryFindedItemsInfo("indexed", "a,b", 2);
    // The empty name is dropped and the number is read as text; a file cut off in the middle
    // counts as no progress.
    EXPECT_EQ(getProgress("odd"), (Names{"kite", "2"}));
    EXPECT_EQ(getProgress("damaged"), Names{});
    EXPECT_EQ(getProgress("indexed"), (Names{"a", "b"}));

    // From here on only the account's index counts, which has no entry for this level, though its
    // file is still on the device.
    LoginState::isLogin = true;
    EXPECT_EQ(getProgress("odd"), Names{}) << "the device's note isn't the account's";
    ClearProgress("indexed");
    ClearProgress("odd");
    EXPECT_EQ(getProgress("indexed"), Names{});
    EXPECT_FALSE(DB::inst->hislist.Find("odd")) << "a level that was never played stays out of the index";
}

TEST_F(FindItemsStore, BestTimesShowMinutesAndSeconds) {
    EXPECT_EQ(Game1DataManager::IsShowRewardMinTime("level"), "");
    // Whole hours are dropped: 3725 seconds are 62:05 and show as 02:05, and 9999 are 166:39 and
    // show as 46:39.
    for (const auto& [seconds, text] : {std::pair{75, "01:15"}, {3725, "02:05"}, {9999, "46:39"}}) {
        Game1DataManager::SetRewardMinTime("level", seconds);
        EXPECT_EQ(Game1DataManager::IsShowRewardMinTime("level"), text);
    }
}

TEST_F(FindItemsStore, ACollectionsTotalNeverFallsAndCountsALevelOnce) {
    using namespace Game1DataManager;
    const LevelList levels = Levels({"a", "b", "c", "d", "e"});
    for (const LevelPtr& level : levels) level->collectionType = level->name == "e" ? 1 : 2;
    UpdateCollectionTotalStarNum(1, 15);
    UpdateCollectionTotalStarNum(2, 9);
    // Each level is worth three stars. The four of the second collection make 12, which replaces
    // the 9 stored; the single one of the first makes 3, which is less than 15 and changes
    // nothing.
    FirstSaveCollectionTotalStarNum(levels);
    EXPECT_EQ(GetCollectionTotalStarNum(1), 15);
    EXPECT_EQ(GetCollectionTotalStarNum(2), 12);

    ScenePath::Instance->curItemData = levels[0];
    UpdateCollectionHasbeenGetTotalStarNum(2, 1);
    UpdateCollectionHasbeenGetTotalStarNum(3, 2);
    // The same level counted first with 2 stars and then with 3, so the total is its 3 and not 5.
    EXPECT_EQ(GetCollectionHasbeenGetTotalStarNum(2), 3);
}

namespace {

constexpr Vec2 middle{540, 960};

// A phone with bars of 214 and 440 units, and a picture between them that is 2000 wide and high.
class FindItemsFingers : public StageTest {
protected:
    void SetUp() override {
        Components::Add<GestureArea>();
        StageTest::SetUp();
        Screen::SetPixels({1080, 1920});
        // The screen has the same shape as the reference, so a pixel is 4/3 of a unit everywhere:
        // 90 pixels are 120 units.
        Screen::SetReference({1440, 2560}, 0);
        Build(
            "Top anchor=\"stretch top\" pivot=top size=0,214\n"
            "Bottom anchor=\"stretch bottom\" pivot=bottom size=0,440\n"
            "Picture anchor=stretch\n"
            "  + GestureArea\n"
            "  + Game1FingerController targetPivot=Map above=Top below=Bottom\n"
            "  Map size=0,0\n");
        fingers = Game1FingerController::instance;
        // The scales depend on the picture's size, so this must come before coverScale is read.
        // The window is 1440 wide and 1906 high, so a picture of 2000 covers it at 0.953, and its
        // full width fits at 0.72.
        fingers->SetUp({2000, 2000});
        fingers->SetZoom(fingers->coverScale);
        // The bars differ in height, so the middle of the window isn't that of the screen.
        Map().SetAnchoredPosition(fingers->Window().Centre());
        fingers->Start();
        Frame();
    }
    Node& Map() { return *fingers->targetPivot; }
    // Takes the picture as upright; it doesn't hold once the map is rotated.
    Rect Picture() { return Rect::Around(Map().AnchoredPosition(), Vec2{2000, 2000} * Map().Scale().x); }
    bool FillsWindow() {
        const Rect window = fingers->Window(), picture = Picture();
        return picture.x <= window.x + 1 && picture.Right() >= window.Right() - 1 &&
               picture.y <= window.y + 1 && picture.Top() >= window.Top() - 1;
    }
    // Moves in equal steps with a frame after each, then lifts at once. Few frames for the same
    // way make a fast swipe, whose speed at the end decides how far the picture glides.
    void Swipe(Vec2 by, int frames) {
        GestureArea::FingersChanged({middle});
        for (int i = 1; i <= frames; i++) {
            GestureArea::FingersMoved({middle + by * (static_cast<float>(i) / static_cast<float>(frames))});
            Frame();
        }
        GestureArea::FingersChanged({});
    }
    // Two fingers that stay on the picture.
    void Spread(Vec2 focus, float from, float to) {
        // From and to are each finger's distance from the focus, so their ratio is the zoom asked
        // for. The fingers are still down on return, which lets a test look at an overstretched
        // zoom before it lifts them.
        GestureArea::FingersChanged({focus - Vec2{from, 0}, focus + Vec2{from, 0}});
        for (float i = 1; i <= 20; i++) {
            const Vec2 apart{Lerp(from, to, i / 20), 0};
            GestureArea::FingersMoved({focus - apart, focus + apart});
            Frame();
        }
        Pass(0.3);
    }
    // Gives a place in the picture's own coordinates, which stays the same if the picture moves
    // and scales with the fingers.
    Vec2 Under(Vec2 pixel) { return Map().FromCanvas(Screen::ToCanvas(pixel)); }

    Ref<Game1FingerController> fingers;
};

}  // namespace

TEST_F(FindItemsFingers, PictureFillsTheWindowAndGlidesOnAfterAFling) {
    EXPECT_TRUE(FillsWindow());
    Swipe({-90, 0}, 6);
    const float released = Map().AnchoredPosition().x;
    EXPECT_NEAR(released, -120, 1);
    Pass(0.3);
    EXPECT_LT(Map().AnchoredPosition().x, released - 30);
    Pass(2);
    EXPECT_TRUE(FillsWindow());
}

TEST_F(FindItemsFingers, PulledOverItsEdgeItResistsAndComesBack) {
    Swipe({800, 0}, 30);
    EXPECT_FALSE(FillsWindow());
    // The finger travels 1067 units and the picture has 233 to spare on that side, so without
    // resistance the gap would be about 834.
    EXPECT_LT(Picture().x - fingers->Window().x, 400);
    Pass(0.05);
    // The picture is on its way back when the next finger lands. It must be held where it is, so a
    // swipe of 2 pixels, or 2.7 units, may not shift it by more than 4.
    const float caught = Map().AnchoredPosition().x;
    Swipe({2, 0}, 1);
    EXPECT_NEAR(Map().AnchoredPosition().x, caught, 4);
    Pass(0.6);
    EXPECT_TRUE(FillsWindow());
}

TEST_F(FindItemsFingers, PinchAndWheelKeepWhatLiesUnderThem) {
    const Vec2 focus{700, 1100}, below = Under(focus);
    Spread(focus, 100, 160);
    EXPECT_NEAR(fingers->curZoomFactor, fingers->coverScale * 1.6f, 0.02f);
    EXPECT_NEAR((Under(focus) - below).Length(), 0, 4);
    GestureArea::FingersChanged({});

    const Vec2 pointer{400, 900}, pointedAt = Under(pointer);
    // More notches than the zoom has room for, so the last ones push against the upper limit,
    // where the place under the pointer must hold as well.
    for (int notch = 0; notch < 9; notch++) {
        GestureArea::WheelTurned(pointer, 1);
        Frame();
        EXPECT_LE(fingers->curZoomFactor, fingers->maxScale + 0.001f);
    }
    Pass(0.5);
    EXPECT_EQ(fingers->curZoomFactor, fingers->maxScale);
    EXPECT_NEAR((Under(pointer) - pointedAt).Length(), 0, 4);
    EXPECT_TRUE(FillsWindow());
}

TEST_F(FindItemsFingers, ZoomGivesALittleAtBothEndsAndSpringsBack) {
    // Both spreads ask for far more than the limits allow, a quarter and then five times. The
    // second starts from the smallest scale, where the first has left the picture.
    for (const auto& [from, to, limit] :
         {std::tuple{400.f, 100.f, fingers->minScale}, {100.f, 500.f, fingers->maxScale}}) {
        Spread({300, 700}, from, to);
        // The logarithm measures both ends alike: 0.03 to 0.15 is roughly 3 to 16 percent past the
        // upper limit, or 3 to 14 below the lower one.
        const float past = std::abs(std::log(fingers->curZoomFactor / limit));
        EXPECT_GT(past, 0.03f);
        EXPECT_LT(past, 0.15f);
        GestureArea::FingersChanged({});
        Pass(0.7);
        EXPECT_EQ(fingers->curZoomFactor, limit);
        // At the smallest scale the square is 1440 high in a window of 1906, so it leaves room
        // above and below.
        EXPECT_EQ(FillsWindow(), limit == fingers->maxScale);
    }
}

TEST_F(FindItemsFingers, ZoomedOutItShowsItsWholeWidthInTheMiddle) {
    Spread({300, 700}, 400, 100);
    GestureArea::FingersChanged({});
    Pass(1);
    EXPECT_NEAR(Picture().width, fingers->Window().width, 1);
    EXPECT_NEAR((Picture().Centre() - fingers->Window().Centre()).Length(), 0, 1);
}

TEST_F(FindItemsFingers, OnATabletItZoomsOutALittleFurther) {
    Screen::SetPixels({1536, 2048});
    fingers->SetUp({2000, 1000});
    // At the smallest scale a twentieth of the window stays free on each side.
    EXPECT_FLOAT_EQ(fingers->minScale * 2000, fingers->Window().width * 0.9f);
    fingers->SetUp({1000, 2000});
    EXPECT_FLOAT_EQ(fingers->coverScale * 1000, fingers->Window().width) << "it still opens without a margin";
}

TEST_F(FindItemsFingers, ARideFindsItsPlaceOnATurnedPicture) {
    const Vec2 place{400, -300};
    Map().SetRotation(90);
    // No time is given for the ride, so a single run of the motions brings it to its end.
    fingers->RideTo(place, fingers->maxScale, 0);
    Motion::Run();
    EXPECT_NEAR((Map().ToCanvas() * place - fingers->Window().Centre()).Length(), 0, 1);
    // The same place is looked up both ways, from picture to canvas and back, so a turn left out
    // of either shows.
    EXPECT_NEAR((fingers->InTheMiddle() - place).Length(), 0, 1);
}

TEST_F(FindItemsFingers, AShakyTapFlingsNothing) {
    fingers->isTapEnabled = false;  // there is no level to hear it
    GestureArea::FingersChanged({middle});
    // Twelve pixels a frame would be quick enough to look like a fling. The tap is announced
    // before the finger lifts and must take that speed away.
    for (const float x : {12.f, 24.f, 36.f}) {
        GestureArea::FingersMoved({middle + Vec2{x, 0}});
        Frame();
    }
    GestureArea::Tapped(middle + Vec2{36, 0});
    GestureArea::FingersChanged({});
    const Vec2 lifted = Map().AnchoredPosition();
    Pass(1);
    EXPECT_EQ(Map().AnchoredPosition(), lifted);
}

TEST_F(FindItemsFingers, ItComesBackThoughPanningWasSwitchedOffUnderTheFinger) {
    GestureArea::FingersChanged({middle});
    GestureArea::FingersMoved({middle + Vec2{0, 400}});
    Frame();
    ASSERT_FALSE(FillsWindow());
    // The finger is still down and the picture hangs 533 units too high. Lifting it must start the
    // way back even though moving is now off.
    fingers->isMoveEnabled = false;
    GestureArea::FingersChanged({});
    Pass(1);
    EXPECT_TRUE(FillsWindow());
}
