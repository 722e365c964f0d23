/*
 * Moves and zooms the map of the home scene with simulated fingers and checks where it comes to
 * rest. Pull leaves the finger down, so a test can look at the map beyond its resting bounds; Lift
 * ends the touch and gives the map time to spring back; Swipe does both. The later tests look at
 * what shares the screen with the map: the tab bar, friends' words, guides, clouds and price tags.
 * Most positions are those of targetPivot, whose y grows as the map moves up.
 */
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "game/characters/missions/mission_store.h"
#include "game/core/guide/guide.h"
#include "tests/support/house_fixture.h"

namespace {

class HomeMapTest : public HouseTest {
protected:
    static Vec2 Place() { return Fingers().targetPivot->AnchoredPosition(); }

    // Places are shares of the screen. The finger stays down.
    void Pull(Vec2 from, Vec2 to) {
        // The first step is only 2 percent of the way. The map starts to follow after it, so a
        // pull moves the map by 98 percent of its length.
        Input::TouchDown(0, from * Screen::Pixels());
        Frame();
        for (const float share : {0.02f, 0.5f, 1.f}) {
            Input::TouchMove(0, Lerp(from, to, share) * Screen::Pixels());
            Frame();
        }
    }
    void Lift() {
        Input::TouchUp(0);
        Pass(0.3);
    }
    void Swipe(Vec2 from, Vec2 to, int times = 1) {
        for (int i = 0; i < times; i++) {
            Pull(from, to);
            Lift();
        }
    }
    // The fingers move apart evenly around one pixel, so their middle stays still and a shift of
    // the map comes from the zoom alone.
    void Pinch(Vec2 pixel, float from, float to) {
        for (const int finger : {0, 1}) Input::TouchDown(finger, pixel + Vec2{finger ? from : -from, 0});
        for (float share = 0; share <= 1; share += 0.02f) {
            const float half = Lerp(from, to, share);
            for (const int finger : {0, 1}) Input::TouchMove(finger, pixel + Vec2{finger ? half : -half, 0});
            Frame();
        }
        Input::EndAllTouches();
        Frame();
    }
    static bool IsScreenPainted() {
        const Rect sky = Stage::Find("World/Sky")->WorldRect(), lawn = Stage::Find("World/Lawn")->WorldRect();
        // Half the canvas, at 100 canvas units to a world unit. The small margin forgives
        // rounding.
        const Vec2 corner = Screen::CanvasSize() / 200 - Vec2{0.001f, 0.001f};
        return sky.Top() >= corner.y && lawn.y <= -corner.y && sky.x <= -corner.x && sky.Right() >= corner.x;
    }

    static constexpr Vec2 low{0.5f, 0.2f}, high{0.5f, 0.9f};
};

}  // namespace

TEST_F(HomeMapTest, ItFollowsTheFingerBetweenItsBoundsAndSpringsBackFromTheSky) {
    Visit(0);
    EXPECT_EQ(Place(), (Vec2{0, 1220}));
    Pull({0.3f, 0.5f}, {0.8f, 0.25f});
    EXPECT_EQ(Place().x, 0);
    // A quarter of 2560 is 640, and 98 percent of that is 627.2, so the map stands near 592.8.
    // Sideways it stays at 0, since at zoom 1 it doesn't move that way.
    EXPECT_NEAR(Place().y, 1220 - 2560 * 0.25f * 0.98f, 1);
    Lift();

    // The upper bound is half of what the map is taller than the view: (6850 - 2560) / 2 = 2145.
    Swipe(low, high, 2);
    EXPECT_FLOAT_EQ(Place().y, 2145);
    Swipe(high, low, 2);
    // While the finger is down the map may go 1200 past its resting bound of -620. Lifting it
    // brings the map back.
    Pull(high, low);
    EXPECT_FLOAT_EQ(Place().y, -1820);
    Lift();
    EXPECT_FLOAT_EQ(Place().y, -620);

    // The same sum with the new limit: (3700 - 2560) / 2 = 570. The map's own starting place, 560,
    // lies just inside.
    Fingers().YmoveMaxLimit = 3700;
    Swipe(low, high);
    EXPECT_FLOAT_EQ(Place().y, 570);
    Fingers().BackToOriginPos();
    EXPECT_FLOAT_EQ(Place().y, 560);
}

TEST_F(HomeMapTest, NoScreenShowsABareEdgeAtAnyZoom) {
    for (const Vec2 screen : {Vec2{1080, 1920}, {1080, 2400}, {1536, 2048}}) {
        Screen::SetPixels(screen);
        Visit(0);
        for (const float zoom : {1.f, 2.f}) {
            // Skipped at zoom 1. Three wide pinches reach the largest zoom, which the check below
            // expects to be exactly 2.
            for (int i = 0; zoom > 1 && i < 3; i++) Pinch(screen / 2, 60, 500);
            ASSERT_FLOAT_EQ(Fingers().targetPivot->Scale().x, zoom);
            for (const auto& [from, to] :
                 {std::pair<Vec2, Vec2>{{0.3f, 0.9f}, {0.9f, 0.2f}}, {{0.9f, 0.2f}, {0.3f, 0.9f}}}) {
                // Seven swipes bring the map to its corner. The pull after them holds it past its
                // bound, where a bare edge would show first.
                Swipe(from, to, 7);
                Pull(from, to);
                EXPECT_TRUE(IsScreenPainted()) << screen.y << " at zoom " << zoom << ", towards " << to.y;
                Lift();
            }
        }
    }
}

TEST_F(HomeMapTest, WhatLiesBetweenTwoFingersStaysThereAndZoomingOutEndsAtTheGarden) {
    Screen::SetPixels({1080, 2400});
    Visit(0);
    const Vec2 before = Thing("room2/table")->CanvasPosition();
    Pinch(Screen::ToPixels(before), 60, 240);
    EXPECT_GT(Fingers().curZoomFactor, 1.3f);
    EXPECT_LT((Thing("room2/table")->CanvasPosition() - before).Length(), 1);

    for (int steps = 0; Fingers().curZoomFactor > 1; steps++) {
        // Makes the test fail, and not run forever, if a step stops making the zoom smaller.
        ASSERT_LT(steps, 60);
        Fingers().scaleExcute();
    }
    // Zoomed out fully, the map rests at its upper bound: (5480 - 2560) / 2 = 1460.
    EXPECT_NEAR(Place().y, (6850 * 0.8f - 2560) / 2, 0.01f);
}

TEST_F(HomeMapTest, ItTakesNoTouchThatIsNotItsOwn) {
    Visit(4);
    // Compared only once, at the end. Every pull here goes up the screen, so slips would add up
    // and not cancel out.
    const Vec2 rest = Place();
    Swipe({0.5f, 0.03f}, {0.5f, 0.5f});  // from the tab bar

    Fingers().SetEnabled(false);
    Swipe(low, high);
    Touch("room1/bed");
    EXPECT_FALSE(Shows("StyleStrip"));
    Fingers().SetEnabled(true);

    // Set free under the finger, it still doesn't jump.
    Guide::homeMapMoves = false;
    Pull(low, {0.5f, 0.4f});
    Guide::homeMapMoves = true;
    Input::TouchMove(0, high * Screen::Pixels());
    Frame();
    Lift();

    Touch("FindTab/Face");
    Swipe(low, high);
    EXPECT_EQ(Place(), rest);
}

TEST_F(HomeMapTest, ItMakesRoomForOneFriendsWordsAndMovesUnderThemToo) {
    MoveIn(2);
    MissionStore::Request(1, 14, static_cast<int>(CharacterPosType::GardenRight));
    MissionStore::Request(2, 33, static_cast<int>(CharacterPosType::FirstFloor));
    Visit(19);
    const float tabBar = Thing("TabBar")->WorldRect().Top();
    const float way = tabBar - Thing("Cat/Ask")->WorldPosition().y;
    // Puts the cat's button 100 units above the tab bar, too low for the words under it, so the
    // map has to move up by itself. World distances are turned into canvas units by the 100.
    Fingers().targetPivot->SetAnchoredPosition(Place() + Vec2{0, way * 100 + 100});
    Touch("Cat/Ask");
    while (!Thing("Cat/Wait")) Touch("Cat/Open");
    EXPECT_GE(Thing("Cat/Wait")->WorldRect().y, tabBar);

    Touch("Panda/Ask");
    EXPECT_TRUE(Thing("Panda/Open") && !Thing("Cat/Open"));
    const Vec2 rest = Place(), at = Thing("Panda/Open")->CanvasPosition(), canvas = Screen::CanvasSize();
    // Canvas positions count from the middle of the screen and Swipe wants shares from its corner,
    // hence the added half.
    const Vec2 speech{0.5f + at.x / canvas.x, 0.5f + at.y / canvas.y};
    Swipe(speech, speech - Vec2{0, 0.1f});
    EXPECT_LT(Place().y, rest.y - 100);
}

TEST_F(HomeMapTest, InTheStudioAFriendsWordsOpenAwayFromTheDoorsAndReadTheRightWay) {
    Board().SignSwitch = 1;
    Preferences::SetString("DailySignShowTime", "today");
    MoveIn(3);
    for (const auto& [errand, place, toTheRight] :
         {std::tuple{54, CharacterPosType::ThirdFloor, false}, {47, CharacterPosType::Roof, true}}) {
        // The rabbit's earlier request has to go before the next, or the second round would still
        // meet the first.
        MissionStore::Forget(3);
        MissionStore::Request(3, errand, static_cast<int>(place));
        Visit(57);
        Swipe(high, low, 2);
        Touch("Rabbit/Ask");
        for (int line = 0; line < 2 && !Thing("Rabbit/Wait"); line++) Touch("Rabbit/Open");
        const float friendAt = Thing("Rabbit/Figure")->CanvasPosition().x;
        for (const char* part : {"Rabbit/Open", "Rabbit/Go", "Rabbit/Wait"})
            EXPECT_EQ(Thing(part)->CanvasPosition().x > friendAt, toTheRight) << part;
        // A positive a means that the text isn't mirrored, whichever side the words open to.
        for (const char* part : {"Rabbit/Words", "Rabbit/Cost", "Rabbit/Go/Label", "Rabbit/Wait/Label"})
            EXPECT_GT(Thing(part)->ToCanvas().a, 0) << part;
        if (!toTheRight)
            EXPECT_FALSE(Thing("Rabbit/Open")->WorldRect().Overlaps(Thing("RoomSignIn")->WorldRect()));
    }
}

TEST_F(HomeMapTest, AGuideBringsItBackWholeAndHoldsItsZoom) {
    Visit(0);
    // Off the middle on purpose: zooming there also pushes the map sideways, so the way back has
    // both place and zoom to restore.
    Pinch({300, 1200}, 60, 500);
    ASSERT_GT(Place().x, 0);
    Guide::Begin(nullptr, Guide::map);
    Fingers().BackToOriginPos();
    Pinch({300, 1200}, 60, 500);
    EXPECT_EQ(Place(), (Vec2{0, 560}));
    EXPECT_EQ(Fingers().targetPivot->Scale(), (Vec2{1, 1}));
    Guide::End();
    // The same pinch works again once the guide ends, so it was the guide that held the zoom.
    Pinch({300, 1200}, 60, 500);
    EXPECT_GT(Fingers().curZoomFactor, 1);
}

TEST_F(HomeMapTest, CloudsComeRoundAgain) {
    Visit(0);
    const Ref<Node> cloud = Stage::Find("Cloud2");
    cloud->SetAnchoredPosition({-1145.5f, 70});
    Frame();
    // Past -1145 the cloud jumps to 1145 and still takes its step of 0.4 in the same frame. Its
    // height stays.
    EXPECT_EQ(cloud->AnchoredPosition(), (Vec2{1145 - 0.4f, 70}));
}

TEST_F(HomeMapTest, NoPricePeepsOutFromUnderACounter) {
    Screen::SetPixels({1080, 2400});
    Visit(6);
    const Ref<Node> tag = Stage::Find("bedstand/Price"), map = Fingers().targetPivot;
    const float unit = map->Parent()->WorldScale().y * 100;
    // Moves the map until the tag lies the given number of canvas units below the star counter,
    // then waits for the fade. The distance is divided by unit because the map's own units are
    // scaled by its parent.
    const auto isSeen = [&](float below) {
        const float way = Stage::Find("StarCounter")->CanvasPosition().y - below - tag->CanvasPosition().y;
        map->SetAnchoredPosition({0, Place().y + way / unit});
        Pass(0.2);
        return tag->Get<CanvasGroup>()->alpha == 1;
    };
    EXPECT_FALSE(isSeen(0));
    EXPECT_FALSE(isSeen(60)) << "half of it";
    EXPECT_TRUE(isSeen(900));
}
