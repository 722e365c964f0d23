/*
 * Plays story levels from outside: element strings are turned into a level template, opened or
 * shipped as a bundle, worked with simulated fingers and waits, and then read back through node
 * states, preferences, star counts and logged events. Most cases turn on timing, since a find
 * flies to its chip before it lands and a level may be left halfway. Re-entering stands for coming
 * back later, so what a case expects after it must have come through the save. A puzzle save
 * counts only once something has been found, which is why many cases collect a find before they
 * touch what they are about.
 */
#include "engine/audio/audio_source.h"
#include "engine/draw/text.h"
#include "engine/files/built_in.h"
#include "engine/ui/button.h"
#include "game/core/board/activity_data.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/prefs_key.h"
#include "game/level/play/error_marker.h"
#include "game/level/props/panels.h"
#include "game/story/elements/puzzle_element.h"
#include "game/story/elements/script_text.h"
#include "game/story/player/bottom_scroll_view.h"
#include "game/story/player/bottom_tip_controller.h"
#include "game/story/player/game4_finger_controller.h"
#include "tests/support/short_of_memory.h"
#include "tests/support/story_fixture.h"

namespace {

// Places the finds in a row 130 apart, so Finds(3) gives f0 at x=100, f1 at 230 and f2 at 360.
// Each entry closes with its own semicolon, which lets a case append further elements to the
// result directly.
std::string Finds(int count) {
    std::string elements;
    for (int i = 0; i < count; i++) elements += Format("f{}: does=15 collect=true x={};", i, 100 + 130 * i);
    return elements;
}

// Searches the scene only. Error notices are looked up from Stage::Root() instead. Callers use the
// result without a check, so the name has to exist.
Ref<Node> Named(const char* name) { return Stage::Scene()->FindDeep(name); }
Vec2 ChipOf(const char* find) { return Named("Chips")->Find(find)->CanvasPosition(); }
// Tied to one level name, as is Progress() below; both speak for the level under test only while
// the fixture uses that same name.
int Stars() { return Game4DataManager::GetTemplateMaxStarNum("g4-01-02"); }
std::string Progress() { return Game4DataManager::GetGame4Progress("g4-01-02"); }

}  // namespace

// ---- the template

TEST_F(StoryTest, TemplatesKeepTheirOrderAndRefuseWhatIsMalformed) {
    const auto parse = [](const char* elements) {
        return PuzzleTemplate::Parse(JsonText(TemplateOf(elements)));
    };
    // A collect child counts as an item under its last word, so child_z_collect_cup becomes "cup".
    // A hook child adds no item, which is why the names read z, cup, a.
    const PuzzleTemplate level =
        parse("z: direction=1,0 checkValue=3,1; child_z_collect_cup: direction=1; child_z_hook:; a:");
    EXPECT_EQ(level.allPuzzleItemName, (std::vector<std::string>{"z", "cup", "a"}));
    EXPECT_EQ(level.allChildElementList.at(1).parent, "z");
    EXPECT_TRUE(level.FileItemInfoDic.at("z").isCanHorizontal);
    EXPECT_FALSE(level.FileItemInfoDic.at("cup").isCanHorizontal);
    EXPECT_EQ(level.FileItemInfoDic.at("z").checkValue, (std::vector{3, 1}));
    // One malformed form each: a flag that is no boolean, an empty list, words or nan in place of
    // numbers, a vector with one component, a child that takes its parent's name, and a child
    // prefix with nothing after it.
    for (const char* broken : {"a: show=yes", "a: does=", "a: maxStep=x", "a: x=nan", "a: moveDelta=1",
                               "a:; child_a_collect_a:", "child:"})
        EXPECT_THROW(parse(broken), ScriptFault) << broken;
}

TEST_F(StoryTest, ALevelThatCannotBeBuiltEndsInTheNotice) {
    // The four bundles fail at successive depths: no archive at all, a template cut off after its
    // first brace, a picture that cannot be decoded, and two elements that each name the other as
    // parent.
    for (const std::string& bundle :
         {std::string("no zip"), MakeZip({{"PuzzleTemplate.json", "{"}}),
          MakeZip({{"PuzzleTemplate.json", JsonText(TemplateOf("a:"))}, {"a.png", "no picture"}}),
          MakeZip(
              {{"PuzzleTemplate.json", JsonText(TemplateOf("child_b_collect_a:; child_a_collect_b:"))}})}) {
        Ship(bundle);
        Enter();
        EXPECT_TRUE(Stage::Root().FindDeep("NetworkErrorPanel"));
    }
}

TEST_F(StoryTest, ALevelThatFindsNoMemoryEndsInTheNoticeAndKeepsItsBundle) {
    constexpr int side = 2400;  // 23 MB
    // One flat colour packs into a small PNG, so the bundle itself is light and the memory is
    // needed only when the picture is unpacked.
    PictureFile::SavePng(folder + "/large.png",
                         {side, side, 4, Pixels::Bytes(size_t{side} * side * 4, 255), {}});
    const std::string kept = Files::Persistent() + "/bundles/" + levelName + "/1";
    Files::Write(kept, "a copy");
    Open("a:");  // with all that the page itself needs
    Ship(MakeZip({{"PuzzleTemplate.json", JsonText(TemplateOf("a:"))},
                  {"a.png", *Files::Read(folder + "/large.png")}}));
    {
        // The shortage ends with this block, so the second Enter() has memory again and must
        // succeed.
        const ShortOfMemory meanwhile;
        Enter();
    }
    EXPECT_TRUE(Stage::Root().FindDeep("NetworkErrorPanel"));
    EXPECT_FALSE(Named("Loading")->IsActive());
    // Running short of memory says nothing against the bundle, so the stored copy must outlive the
    // failure.
    EXPECT_TRUE(Files::Exists(kept));
    Enter();
    EXPECT_TRUE(Element("a").node->IsActive());
}

// Needs no level and so no fixture: the layout functions work on plain sizes. A picture of 2048 by
// 4096 in an area 1400 high becomes 1400 × 2048 / 4096 = 700 wide.
TEST(StoryLayout, ThePictureFitsPhonesAndTablets) {
    const auto fit = StoryPicture::TemplateAreaAdaptation;
    EXPECT_EQ(fit({2048, 2880}, {1440, 2686}, {1080, 2400}).position, (Vec2{0, 1012.5}));
    EXPECT_EQ(fit({2048, 4096}, {1440, 2046}, {1080, 1920}).position, (Vec2{0, 606}));
    EXPECT_EQ(fit({2048, 4096}, {1440, 1400}, {1536, 2048}).size, (Vec2{700, 1400}));
    EXPECT_EQ(fit({1600, 3200}, {1440, 1400}, {1536, 2048}).position, (Vec2{0, 1920}));
    // From one chip on, the width is 266 for each chip less 10: 256 for one, 522 for two, 1320 for
    // five. No chips is a case of its own with 80, where the formula would go below zero.
    for (const auto& [chips, width] : {std::pair{0, 80}, {1, 256}, {2, 522}, {5, 1320}})
        EXPECT_EQ(BottomScrollView::GetSelfContentWidth(chips), width);
}

TEST_F(StoryTest, ASoundOutOfABundleIsToldByItsBytes) {
    const Ref<AudioSource> source = Build("Voice\n  + AudioSource\n")->GetInChildren<AudioSource>();
    source->PlayFetched("no sound");
    EXPECT_FALSE(source->IsPlaying());
    source->PlayFetched(*BuiltIn::Read("Audio/win.ogg"));
    Pass(0.2);
    EXPECT_TRUE(source->IsPlaying());
    Pass(10);
    EXPECT_FALSE(source->IsPlaying());
}

// ---- fingers

TEST_F(StoryTest, PressesStrokesAndPulls) {
    Open(
        "press: interactType=7; slide: interactType=3; pull: interactType=8 direction=0,1 bottomVec=0,700 "
        "topVec=0,1000 does=39,0,0 dragDest=end; end: x=600 y=700 raycastEnable=false");
    // A press that is too short: with 10 as the last argument the state stays 0, with 13 further
    // down it becomes 1.
    Touch(PlaceOf("press"), PlaceOf("press"), 10);
    Pass(0.5);
    // A plain tap on an element that wants a stroke must leave it untouched.
    Tap("slide");
    EXPECT_ELEMENTS("press.state=0 slide.state=0");
    Touch(PlaceOf("press"), PlaceOf("press"), 13);
    Touch(PlaceOf("slide"), PlaceOf("slide") + Vec2{200, 0}, 4);
    // The finger goes 150 aside and 600 down. Direction 0,1 holds x at 600, and y would come to
    // 1000 - 600 = 400 but stops at the 700 of bottomVec, which is exactly where the destination
    // lies.
    Touch(PlaceOf("pull"), PlaceOf("pull") + Vec2{150, -600}, 20);
    EXPECT_ELEMENTS("press.state=1 slide.state=1 slide.x=400 pull.x=600 pull.y=700 pull.state=1");
}

// From x=200 a pull of 900 would end at 1100, yet the right bound stops it at 520. The finger's
// rise of 300 must not show either: y stays at 1000.
TEST_F(StoryTest, ASidewaysPullStaysOnItsLineAndBetweenItsBounds) {
    Open("a: interactType=8 direction=1,1 leftVec=-6,0 rightVec=-2,0");
    Touch(PlaceOf("a"), PlaceOf("a") + Vec2{900, 300}, 6);
    EXPECT_ELEMENTS("a.x=520 a.y=1000");
}

TEST_F(StoryTest, WhatIsDraggedChangesItsLookAndTakesItBackAtHome) {
    Open(
        "one: interactType=2 dragPic=two; aAnim: interactType=2 checkType=1 animDataAsset=doll "
        "animations=nod,bow,sit playAnimAuto=false AnimNeedCompleteEvent=false");
    // Drag targets are canvas places and have to be turned into screen pixels for the input. The
    // frame afterwards lets the level react before anything is read.
    const auto dragTo = [&](Vec2 place) {
        Input::TouchMove(1, Screen::ToPixels(place));
        Frame();
    };
    Input::TouchDown(1, Screen::ToPixels(PlaceOf("aAnim")));
    dragTo({-400, 300});
    EXPECT_ELEMENTS("aAnim.picture= aAnim.scale=1.3");
    dragTo({400, -300});
    EXPECT_ELEMENTS("aAnim.picture=bow");
    dragTo({-400, 300});
    EXPECT_ELEMENTS("aAnim.picture=sit");
    Input::TouchUp(1);
    Frame();
    // Letting go away from any goal undoes everything the drag changed: the first animation, the
    // home place and the normal scale.
    EXPECT_ELEMENTS("aAnim.picture=nod aAnim.x=400 aAnim.scale=1");

    Input::TouchDown(1, Screen::ToPixels(PlaceOf("one")));
    dragTo({0, 600});
    EXPECT_ELEMENTS("one.picture=two");
    // Called while the finger is still down, so place, picture and scale must be restored at once
    // and not only at the later release.
    Element("one").HidePickFunc();
    EXPECT_ELEMENTS("one.picture=one one.x=200 one.y=1000 one.scale=1");
    Input::TouchUp(1);
}

TEST_F(StoryTest, WhatVanishesUnderTheFingerIsPutDown) {
    Open(
        "box: x=600 y=400; child_box_collect_key: interactType=2 x=100 y=100; t: ;"
        "one: interactType=8 direction=1,0 leftVec=-9,0 rightVec=9,0 dragPic=two dragDest=t does=1");
    Input::TouchDown(1, Screen::ToPixels(PlaceOf("key")));
    Input::TouchMove(1, Screen::ToPixels({300, 600}));
    Frame();
    EXPECT_ELEMENTS("key.scale=1.3");
    // The parent vanishes while its child is held. The release comes afterwards, and the key must
    // still end at its own place and normal size.
    Element("box").HidePickFunc();
    Input::TouchUp(1);
    Frame();
    EXPECT_ELEMENTS("key.scale=1 key.x=100 key.y=100");
    Touch(PlaceOf("one"), PlaceOf("t"), 6);
    // Reaching its goal hides the element in the middle of a drag; the picture worn while dragging
    // must not stick to it.
    EXPECT_ELEMENTS("one.shown=false one.picture=one");
}

// The element is gone before the finger lifts, so the release happens over an empty place. That
// must not count as a miss, whereas the fresh tap on the same spot does.
TEST_F(StoryTest, LettingGoOfALongPressIsNoTap) {
    Open("a: interactType=7 does=1 maxStep=1; b: interactType=7 does=3", StoryKind::normal);
    Pass(2);
    Touch(PlaceOf("a"), PlaceOf("a"), 40);
    EXPECT_ELEMENTS("a.shown=false");
    EXPECT_FALSE(ErrorMarker::isShowing);
    Tap("a");
    EXPECT_TRUE(ErrorMarker::isShowing);
    Pass(1.1);
    Touch(PlaceOf("b"), PlaceOf("b"), 40);
    EXPECT_TRUE(Named("Detail")->IsActive());
}

TEST_F(StoryTest, WhileFindsFlyThePlayerGoesOnUntilTheLast) {
    // With a prop in hand a hint could be paid for, so the check on OpenHint below shows that the
    // chip of a find already in flight offers none.
    GameDataManager::SetTotalSeekPropertyNum(1);
    Open(Finds(4) + "piece: interactType=2 x=900 y=500; place: x=300 y=1500 raycastEnable=false",
         StoryKind::normal);
    Pass(2.1);
    for (const char* find : {"f0", "f0", "f1"}) Tap(find);  // the first one twice
    Touch(PlaceOf("piece"), {0, 0}, 6);
    EXPECT_FALSE(Named("Hold")->IsActive() || ErrorMarker::isShowing);
    Tap(ChipOf("f1"));
    EXPECT_FALSE(Named("OpenHint")->IsActive()) << "nobody pays for what is taken";
    Named("Next")->Get<Button>()->Press();
    Pass(1.3);
    // Two taps on f0 still make one entry. Two of four finds are half, which earns the first star.
    EXPECT_EQ(Progress(), "f0,f1");
    EXPECT_EQ(Stars(), 1);
    for (const char* find : {"f2", "f3"}) Tap(find);
    // Only the last find locks the page while it flies. The completion is then logged once,
    // although two finds land close together.
    EXPECT_TRUE(Named("Hold")->IsActive());
    Pass(1.3);
    EXPECT_EQ(Logged("ShowTemplateCompletedPanel 3"), 1);
}

TEST_F(StoryTest, FindsThatFlyTogetherAreAllSaved) {
    Open(Finds(3) + "1: does=4 y=400 targetIndex=f0,f2");
    // Sets off both targets in the same moment. The level is left 0.7 seconds later, before either
    // has landed, and both must still be in the save, with f1 between them untouched.
    Element("1").setLockFinish();
    Pass(0.7);
    Enter();
    EXPECT_EQ(Level().findedItem, (std::vector{1, 0, 1}));
}

TEST_F(StoryTest, AFindThatStillFliesIsNotShownAgain) {
    Open(Finds(2) + "lid: y=400 does=14 targetIndex=f0");
    Tap("f0");
    Pass(0.6);
    // Acts on f0 while its copy is in the air; the original must stay hidden, or the find would be
    // seen twice.
    Tap("lid");
    EXPECT_ELEMENTS("f0.shown=false");
}

TEST_F(StoryTest, FeaturePointsLieAtTheirSharesOfTheLayer) {
    // Has to come before Open, because the level's elements are built from this template.
    AddTemplate("Story/Element",
                "Element anchor=\"bottom left\"\n  + Image\n  + PuzzleElement "
                "allFeaturePointViewportList=[\"0,0\", \"0.75,2\"]\n  + InteractItem\n");
    Open("a:; low: y=-60");
    const PuzzleElement& layer = *Element("a").puzzleItem;
    EXPECT_EQ(layer.GetFeaturePointGoByIndex(1)->name, "fp_1");
    // Shares count from the layer's lower left corner and positions from its centre. On a layer of
    // 100 by 100 that is (0.75 - 0.5) × 100 = 25 across; the share of 2 lies beyond the edge and
    // is held to 1, so (1 - 0.5) × 100 = 50 up.
    EXPECT_LT((layer.GetFeaturePointGoByIndex(1)->LocalPosition() - Vec2{25, 50}).Length(), 0.01);
    EXPECT_FALSE(layer.GetFeaturePointGoByIndex(2));
    EXPECT_TRUE(Game4FingerController::instance->IsRtInsideScreen(*Element("a").node));
    // At y=-60 an element 100 high ends at -10, wholly below the lower edge.
    EXPECT_FALSE(Game4FingerController::instance->IsRtInsideScreen(*Element("low").node));
}

TEST_F(StoryTest, AStripLeavesNoGap) {
    Open(
        "band: scroll=true needMask=true width=300; child_band_collect_aAnim: x=20 y=20 animDataAsset=doll "
        "animations=sit animloops=true");
    Pass(2);
    const Ref<Node> mask = Element("band").node->Parent();
    EXPECT_EQ(mask->Size(), (Vec2{1440, 100}));
    // The strip is made of pieces laid side by side. After two seconds of scrolling the distance
    // between neighbours must still equal the band's width of 300, since more would leave a gap
    // and less an overlap.
    EXPECT_NEAR(mask->Child(1)->AnchoredPosition().x - mask->Child(0)->AnchoredPosition().x, 300, 0.1);
    EXPECT_EQ(mask->Child(0)->Find("aAnim")->Get<Skeleton>()->Playing(), "sit") << "its copy has a rider too";
}

TEST_F(StoryTest, OnlyAHuntKnowsMissesAndPansButNotUnderADraggedThing) {
    const std::string level = Finds(2) + "piece: interactType=2 x=900 y=500";
    Open(level);
    // In a puzzle neither a stroke over empty ground nor a tap on it is a mistake, so no marker
    // may appear.
    Touch({}, {0, 300}, 5);
    Tap(Vec2{0, 600});
    EXPECT_FALSE(ErrorMarker::isShowing);

    Open(level, StoryKind::normal);
    Pass(2.1);
    Pinch(1.1f);
    // Taken after zooming, because zooming itself can move the area. The drag of the piece is
    // measured against this place.
    const Vec2 rest = Named("Area")->AnchoredPosition();
    Input::TouchDown(1, Screen::ToPixels(PlaceOf("piece")));
    Frame();
    Input::TouchMove(1, Screen::ToPixels({-300, 0}));
    Frame();
    EXPECT_EQ(Named("Area")->AnchoredPosition(), rest);
    Input::TouchUp(1);
    Frame();
    // The same kind of stroke on empty ground does pan: 600 to the right has to move the area by
    // more than 400.
    Touch({0, 600}, {600, 900}, 5);
    EXPECT_GT(Named("Area")->AnchoredPosition().x, rest.x + 400);
    Pinch(0.9f);

    Tap(ChipOf("f0"));
    Collect("f0");
    EXPECT_EQ(Progress(), "f0");
    // The find is gone by now, so its old place counts as empty and the tap as a miss.
    Tap("f0");
    EXPECT_TRUE(ErrorMarker::isShowing);
}

TEST_F(StoryTest, TwoFingersZoomAHuntUpToTwiceItsSize) {
    Open(Finds(1), StoryKind::normal);
    Pass(2.1);
    // The argument is not the final scale: 1.02 already ends above 1.2, and 1.1 runs into the
    // upper limit of exactly 2. Below 1 the picture does not shrink.
    EXPECT_FLOAT_EQ(Pinch(0.99f), 1);
    EXPECT_GT(Pinch(1.02f), 1.2f);
    EXPECT_FLOAT_EQ(Pinch(1.1f), 2);
    EXPECT_FALSE(ErrorMarker::isShowing);
}

TEST_F(StoryTest, EachCornerOfAZoomedHuntComesOutFromUnderTheBars) {
    Json level = TemplateOf("a: y=2000");
    Json& background = level["skins"]["default"]["background"]["background"];
    background["width"] = 2048;
    background["height"] = 2880;
    Ship(level);
    struct Phone {
        Vec2 pixels;
        float notch, homeBar;
    };
    for (const auto& [pixels, notch, homeBar] :
         {Phone{{1080, 1920}, 0, 0}, {{1080, 2400}, 108, 64}, {{1536, 2048}, 0, 0}}) {
        SCOPED_TRACE(Format("{}x{}", pixels.x, pixels.y));
        Screen::SetPixels(pixels);
        // The safe area starts above the home bar and loses both strips in height. On the second
        // phone that is 2400 - 108 - 64 = 2228 pixels, starting at 64.
        Screen::SetSafeArea({0, homeBar, pixels.x, pixels.y - notch - homeBar});
        Enter(StoryKind::normal);
        Pass(2.1);
        const Vec2 rest = Named("Area")->CanvasPosition();
        EXPECT_FLOAT_EQ(Pinch(1.1f), 2);
        const Rect free = Named("Middle")->WorldRect();
        for (const Vec2 side : {Vec2{-1, -1}, {-1, 1}, {1, 1}, {1, -1}}) {
            // Pulls away from the corner in question: for the lower left one the finger goes from
            // -500,-500 to 500,500. Three strokes are made so that the picture is stopped by its
            // limit and not by the length of the stroke.
            for (int i = 0; i < 3; i++) Touch(side * 500, side * -500, 5);
            Pass(1);
            const Rect picture = Named("Area")->WorldRect();
            const Vec2 corner = picture.Centre() + picture.Size() * side / 2;
            // The free area is widened by 0.01 on each side, so that rounding cannot fail a corner
            // that lies exactly on the edge.
            EXPECT_TRUE(Rect::Around(free.Centre(), free.Size() + Vec2{0.02f, 0.02f}).Contains(corner))
                << Format("corner {},{} lies at {},{}", side.x, side.y, corner.x, corner.y);
        }
        EXPECT_FLOAT_EQ(Pinch(0.9f), 1);
        // Zooming out must also undo the panning, or the picture would rest off its place at
        // normal size.
        EXPECT_LT((Named("Area")->CanvasPosition() - rest).Length(), 1);
    }
}

// ---- stars and memory

TEST_F(StoryTest, StarsComeByTheShareAndAReplayPaysOnlyItsGain) {
    Open(Finds(5));
    EXPECT_EQ(Progress(), "-1");
    std::string stars;
    for (const char* find : {"f3", "f0", "f1", "f2"}) {
        Collect(find);
        stars += std::to_string(Stars());
    }
    // Of five finds, one and two (0.2 and 0.4) earn nothing, three (0.6) one star and four (0.8)
    // two. The third star comes with the last find.
    EXPECT_EQ(stars, "0012");
    // Progress keeps the order in which things were found, not that of the template.
    EXPECT_EQ(Progress(), "f3,f0,f1,f2");

    Level().RestartLevel();
    Pass(0.3);
    for (const char* find : {"f0", "f1", "f2", "f3"}) Collect(find);
    // The replay reaches two stars again, but these were paid in the first round, so the total
    // stays at 2 until the fifth find adds the third.
    EXPECT_EQ(Board().allStarCount, 2);
    Collect("f4");
    EXPECT_EQ(Board().allStarCount, 3);
    EXPECT_EQ(Board().game4FinishCount, 1);
    EXPECT_EQ(Logged("ShowTemplateCompletedPanel 3"), 1);
    EXPECT_EQ(Preferences::GetInt("Game4TemplatePerfectCompletedState_g4-01-02"), 1);
}

TEST_F(StoryTest, APuzzleIsTakenUpWhereItWasLeftEvenInTheMiddleOfSomething) {
    Open(Finds(3) +
         "a: x=200 y=500 does=2,28,40,28 connectItems=two soundPlayIndex=16 currentValue=7; mover: y=500 "
         "x=400 does=16,0 moveDelta=2,0;"
         "oven: y=500 x=900 does=12; dough: y=500 x=1100 does=7 targetIndex=oven collect=true maxStep=2 "
         "connectItems=one");
    // Without a find the puzzle would begin anew on return and nothing below could be checked.
    Collect("f0");
    for (const char* name : {"a", "dough", "oven", "mover", "f1"}) Tap(name);
    // Pins the saved form of an element exactly. It is stored under the level's name followed by
    // the element's, opens with place and picture and ends with the current value, here 7.
    EXPECT_EQ(Preferences::GetString("g4-01-02a"), "200,500|two|true|true|true|true|||||1|1|0|false|0|||7");
    // A name that the level does not know must be passed over on loading and not count towards the
    // stars.
    Game4DataManager::setGame4Progress(levelName, Progress() + ",gone");
    Enter();
    Pass(1.1);
    // Left right after the taps, the unfinished steps are completed on return: the mover stands at
    // 400 + 2 × 100 = 600, and f1 counts as found although it was still in flight.
    EXPECT_ELEMENTS(
        "f0.shown=false f1.shown=false a.picture=two mover.x=600 mover.state=1 dough.picture=one");
    EXPECT_EQ(Stars(), 1);
    Collect("dough");
    Collect("f2");
    EXPECT_EQ(Stars(), 3);
}

// Its state is kept by the elements' names, which are numbers in what ships.
TEST_F(StoryTest, APuzzleThatAnUpdateHasChangedBeginsAnewAndKeepsItsStars) {
    for (const int kind : {StoryKind::puzzle, StoryKind::normal}) {
        const bool beginsAnew = kind == StoryKind::puzzle;
        Game4DataManager::setGame4Progress(levelName, "");
        Open(Finds(2) + "a: y=300 does=2 connectItems=two", kind);
        Collect("f0");
        Tap("a");
        Open(Finds(2) + "new: y=500; a: y=300 does=2 connectItems=two", kind);
        // A puzzle whose elements have changed drops its progress, a hunt keeps it. The stars
        // already earned remain in both cases.
        EXPECT_EQ(Progress(), beginsAnew ? "-1" : "f0");
        if (beginsAnew) EXPECT_ELEMENTS("f0.shown=true a.picture=");
        EXPECT_EQ(Stars(), 1);
    }
    Preferences::Delete("Game4Edition_g4-01-02");  // a save from before the mark
    // Without a stored edition there is nothing to compare, so the found list must be left alone.
    Game4DataManager::setGame4Progress(levelName, "f0");
    Enter();
    EXPECT_EQ(Progress(), "f0");
}

TEST_F(StoryTest, AWaitLocksAnElementOnlyWhileItLasts) {
    Open(Finds(2) +
         "a: x=600 y=500 does=36,0 targetIndex=n; b: x=800 y=500 does=36,0 targetIndex=n; n: y=300");
    Collect("f0");
    Tap("a");
    Pass(1.1);
    Tap("b");
    Enter();
    // The wait of a was over before the level was left, that of b had just begun. So only b comes
    // back locked, with its cursor on the step in progress, and is free once the wait has run out.
    EXPECT_ELEMENTS("a.takes=true a.cursor=0 b.takes=false b.cursor=1");
    Pass(1.1);
    EXPECT_ELEMENTS("b.state=1");
    Enter();
    EXPECT_ELEMENTS("b.takes=true b.cursor=0");
}

TEST_F(StoryTest, AHuntTakenUpAgainKeepsHiddenWhatItHidAndTapsMeetWhatLiesThere) {
    Open(Finds(3) + "lid: x=100 does=0; hider: does=26 nextHideItem=f0 y=300", StoryKind::normal);
    // Written by hand, so both finds count as found though nobody tapped them. The one that the
    // hider names comes back hidden; the other stays visible but can no longer be hit.
    Game4DataManager::setGame4Progress(levelName, "f0,f1");
    Enter(StoryKind::normal);
    Pass(2.1);
    EXPECT_ELEMENTS("f0.shown=false f1.shown=true f1.hit=false");
    // The lid lies where f0 is, so this tap meets something and is no miss. The tap on f1 below
    // goes through the picture and is one.
    Tap("lid");
    EXPECT_FALSE(ErrorMarker::isShowing);
    Tap("f1");
    EXPECT_TRUE(ErrorMarker::isShowing);
}

TEST_F(StoryTest, WhatWasHungUpAnimatedOrUsedUpComesBackSo) {
    Open(Finds(2) +
         "coat: x=600 does=5,28 dragDest=rack,0; rack: x=800; child_rack_hook: x=10 y=10;"
         "aAnim: x=1000 does=84,84,84,53 animDataAsset=doll animations=nod,bow animloops=true,true;"
         "pot: x=1200 does=34 collect=true maxStep=1 connectItems=two nextHideItem=rack");
    Collect("f0");
    for (const char* name : {"coat", "aAnim", "pot"}) Tap(name);
    Element("coat").record(true);
    Enter();
    EXPECT_ELEMENTS("coat.parent=child_rack_hook aAnim.picture=bow pot.picture=two pot.state=0");
    // Being recorded and loaded again must not enter the coat a second time.
    EXPECT_EQ(Element("coat").usedItem, std::vector<std::string>{"coat"});
    // The pot came back changed but not yet taken, so it can still be collected, and doing so
    // hides the rack along with it.
    Collect("pot");
    EXPECT_ELEMENTS("pot.shown=false rack.shown=false");
}

TEST_F(StoryTest, WhatAMachineHasMadeAFindComesBackAsOneAndInItsPlace) {
    const std::string find = " does=7 collect=true maxStep=2 connectItems=one";
    Open(Finds(2) + "cake: x=400 targetIndex=oven" + find + "; oven: x=600 does=11;" +
         "fish: x=800 needMask=true targetIndex=pan" + find + "; pan: x=1000 does=12;" +
         "tray: x=1200 y=500; child_tray_collect_egg: x=50 y=200 targetIndex=pot" + find +
         "; pot: x=1200 does=12");
    // Measured before anything happens, because a mask or a parent could shift an element when it
    // is put back.
    const Vec2 fish = PlaceOf("fish"), egg = PlaceOf("egg");
    Collect("f0");
    for (const char* name : {"cake", "oven", "fish", "pan"}) Tap(name);
    Pass(2.1);
    for (const char* name : {"egg", "pot"}) Tap(name);  // still cooking when the level is left
    // The second visit loads what was recorded during the first. An error in converting the place
    // would add up from visit to visit.
    for (int visit = 0; visit < 2; visit++) {
        Enter();
        EXPECT_LT((PlaceOf("fish") - fish).Length(), 0.1);
        EXPECT_LT((PlaceOf("egg") - egg).Length(), 0.1);
        Element("egg").record(true);
    }
    for (const char* name : {"cake", "fish", "egg"}) Collect(name);
    EXPECT_EQ(Progress(), "f0,cake,fish,egg");
}

TEST_F(StoryTest, WhatIsNoFindGoesOnFromAnUnfinishedChangeAndIsNotSetBackAgain) {
    Open(Finds(2) + "dough: x=600 does=7,10,2 maxStep=2 connectItems=one,two targetIndex=oven; oven: x=800");
    Collect("f0");
    Tap("dough");
    Enter();
    // The first step counts as done on return, so the next tap goes on to picture two and does not
    // repeat picture one.
    EXPECT_ELEMENTS("dough.state=1 dough.picture=one");
    Tap("dough");
    Enter();
    EXPECT_ELEMENTS("dough.state=2 dough.picture=two");
}

TEST_F(StoryTest, AFigureThatIsTakenUpAtItsFirstAnimationGoesOnFromIt) {
    Open(Finds(2) + "aAnim: x=600 animDataAsset=doll animations=nod,bow AnimNeedCompleteEvent=false");
    Collect("f0");
    EXPECT_ELEMENTS("aAnim.state=0");
    // Saves the figure while its state is still 0. After the return it has to move on by itself
    // and not wait at the first animation.
    Element("aAnim").record(true);
    Enter();
    Pass(0.5);
    EXPECT_ELEMENTS("aAnim.state=1");
}

TEST_F(StoryTest, AFindFliesToItsChipAtAnEvenPace) {
    Open(Finds(2));
    Tap("f0");
    // The flight starts after 0.5 seconds, and 0.35 more should be half the way, which makes it
    // 0.7 long. A find lands after about 1.2 seconds, and waits of 1.3 elsewhere cover that.
    Pass(0.5 + 0.35);
    const auto all = Stage::Scene()->GetAllInChildren<InteractItem>();
    // The find and its flying copy share a name. The original is hidden as soon as the copy flies,
    // so being active tells them apart.
    const auto copy =
        std::ranges::find_if(all, [](const auto& it) { return it->Name() == "f0" && it->IsActive(); });
    ASSERT_NE(copy, all.end());
    const Vec2 flown = (*copy)->node->CanvasPosition() - PlaceOf("f0"), way = ChipOf("f0") - PlaceOf("f0");
    EXPECT_NEAR(flown.Length() / way.Length(), 0.5, 0.07);
}

TEST_F(StoryTest, TheBarScrollsToTheNearestFindThatIsLeft) {
    Open(Finds(8));
    const BottomScrollView& bar = *Stage::Scene()->GetInChildren<BottomScrollView>();
    for (const char* find : {"f0", "f1", "f2", "f3"}) Collect(find);
    Pass(0.6);
    EXPECT_FALSE(bar.Contains(*bar.GetItemByName("f5"))) << "one that is left was in view";
    Collect("f4");
    Pass(0.6);
    EXPECT_TRUE(bar.Contains(*bar.GetItemByName("f5")));
    EXPECT_EQ(Joined::Join(Level().leftItem, ','), "1,1,1,1,1,1,0,0");
}

TEST_F(StoryTest, AFestivalsLevelPaysSnowmenOnceAndNoStars) {
    OpenInChain(Finds(2));
    // The second round finds the same things again: the snowmen stay at 4, and no stars are added
    // in either round.
    for (int round = 0; round < 2; round++) {
        for (const char* find : {"f0", "f1"}) Collect(find);
        EXPECT_EQ(std::pair(GameDataManager::getSnowManCount(), Board().allStarCount), std::pair(4, 0));
        Level().RestartLevel();
        Pass(0.3);
    }
}

TEST_F(StoryTest, ANewYearsLevelKeepsItsStarsApart) {
    OpenInChain(Finds(2));
    // Set after opening and before the first find, so the star goes to the New Year's count and
    // the ordinary one stays at 0.
    Board().newNewYearMode = true;
    Collect("f0");
    EXPECT_EQ(std::pair(NewYearGameDataManager::GetTemplateMaxStarNum(levelName), Stars()), std::pair(1, 0));
}

TEST_F(StoryTest, WithoutAFindItBeginsAnew) {
    Open(Finds(1) + "a: x=600 does=1");
    Tap("a");
    Enter();
    EXPECT_ELEMENTS("a.shown=true a.kept=false");
}

TEST_F(StoryTest, TimeRunsOutOnceAndASlowWinKeepsTheBest) {
    Preferences::SetInt(PrefsKey::StoryCountDownTime1, 3);
    Preferences::SetInt(PrefsKey::StoryCountDownTime2, 2);
    Preferences::SetInt(PrefsKey::StoryCountDownTime3, 1);
    // A better result from earlier. The slow win below is worth only one star and must not lower
    // it.
    Game4DataManager::SetTemplateMaxStarNum(levelName, 2, false);
    Open(Finds(2), StoryKind::timed);
    EXPECT_TRUE(Named("TimeLeft")->IsActive());
    Pass(2);
    const Ref<Node> pause = Panels::ShowPausePanel();
    // Far longer than the limit of 3 seconds, so the check below tells whether the offer still
    // appears once the window is closed.
    Pass(10);
    pause->Destroy();
    Pass(2.5);
    EXPECT_TRUE(Named("Revived")->IsActive()) << "the offer waits for the pause window";
    Named("Revived")->Get<Button>()->Press();
    EXPECT_EQ(Logged("reward video Btn CLick 3"), 1);
    Pass(1.5);
    Collect("f0");
    Collect("f1");
    EXPECT_EQ(Logged("ShowTemplateCompletedPanel 0"), 1);
    EXPECT_EQ(Logged("ShowTemplateCompletedPanel 1"), 1);
    EXPECT_EQ(Stars(), 2);
    // A timed round leaves no finds behind, even when it is won.
    EXPECT_EQ(Progress(), "-1");
    EXPECT_EQ(Preferences::GetInt("Game4CurrentLocalLevel"), 3);
}

// ---- hints

TEST_F(StoryTest, APuzzlesHintCostsOnePropAndStaysOpen) {
    GameDataManager::SetTotalSeekPropertyNum(1);
    Open(Finds(2));
    Tap(ChipOf("f1"));
    Pass(0.4);
    Tap(Named("OpenHint")->CanvasPosition());
    // The prop pays for the hint, so no video is asked for and the log stays empty.
    EXPECT_EQ(GameDataManager::GetTotalSeekPropertyNum(), 0);
    EXPECT_EQ(Logged("reward video Btn CLick 3"), 0);
    EXPECT_EQ(Preferences::GetString("g4-01-02hintRecord"), "0,1,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0");
    Enter();
    Tap(ChipOf("f1"));
    EXPECT_FALSE(Named("OpenHint")->IsActive());
    Tap(ChipOf("f0"));
    EXPECT_TRUE(Named("Film")->IsActive());
    // Chips are numbered from one in the order of asking: f1 is 2, f0 is 1. With the only prop
    // spent, the hint for f0 can be had only for a video.
    EXPECT_EQ(Level().allHintIndex, "2,1");
    Tap(Vec2{0, 600});
    EXPECT_EQ(Logged("\"505\""), 1);
}

TEST_F(StoryTest, AHuntsHintTakesTheFindAndCostsNothingWhenItCannot) {
    GameDataManager::SetTotalSeekPropertyNum(2);
    // The locked find cannot be taken, so asking for it must leave the props alone. Only f0 is
    // paid for, which brings two down to one.
    Open(Finds(1) + "locked: collect=true canInteract=false", StoryKind::normal);
    for (const char* find : {"locked", "f0"}) {
        Tap(ChipOf(find));
        Pass(0.4);
        Tap(Named("OpenHint")->CanvasPosition());
        Pass(1.3);
    }
    EXPECT_EQ(GameDataManager::GetTotalSeekPropertyNum(), 1);
    EXPECT_EQ(Progress(), "f0");

    Level().RestartLevel();
    Pass(0.3);
    Tap(ChipOf("f0"));
    EXPECT_TRUE(Named("OpenHint")->IsActive()) << "begun anew, it can be had again";
}

TEST_F(StoryTest, TheVideosOfARacesResultAreRewardedByWhoAsked) {
    Board().allAdsEnableState = true;
    Preferences::SetInt(PrefsKey::StoryCountDownTime1, 50);
    Open(Finds(1), StoryKind::timed);
    Collect("f0");
    Pass(3);
    BottomTipController& hints = *Stage::Scene()->GetInChildren<BottomTipController>();
    const Ref<Button> openHint = Named("OpenHint")->Get<Button>();
    // Both videos of this case end in the same call with the same reward type, so the controller
    // has to remember who asked. The count of fail_prop events tells the two apart.
    hints.OnSeekPropertyButtonClick(BottomTipController::FailProp);
    EXPECT_FALSE(openHint->IsInteractable());
    hints.RewardVideoNotAvailable();
    EXPECT_TRUE(openHint->IsInteractable());
    hints.RewardVideoCompleted(RewardType::Seek);
    EXPECT_EQ(Called("logThinkingDataEvent g4_timemode_fail_prop"), 1);

    ASSERT_TRUE(Named("HintForTheWay")->IsActiveSelf());
    Named("HintForTheWay")->Get<Button>()->Press();
    hints.RewardVideoCompleted(RewardType::Seek);
    EXPECT_FALSE(Named("HintForTheWay")->IsActiveSelf());
    EXPECT_EQ(Called("logThinkingDataEvent g4_timemode_fail_prop"), 1);
}

TEST_F(StoryTest, HintsTipsAndWhatFriendsSayShowOneAtATime) {
    Json level =
        TemplateOf(Finds(2) + "speech-1: y=120 show=false; speech-2: y=1900 show=false; wish: y=1900");
    level["tipsCount"] = 6;
    Ship(level);
    GPLocalizeMgr::LoadLocalizedText("ChineseSimplified");
    Enter();
    const Ref<Node> speech = Element("speech-1").node, tip = Named("IdleTip"), hint = Named("HintBubble");
    // Runs a frame first, because the bubbles give way to each other only when the level updates.
    // The names are joined without a gap, so two that show together read as "speechtip" and fail
    // the comparison.
    const auto shown = [&] {
        Frame();
        return Format("{}{}{}", speech->IsActive() ? "speech" : "", tip->IsActive() ? "tip" : "",
                      hint->IsActive() ? "hint" : "");
    };
    speech->SetActive(true);
    // Long enough for an idle tip to fall due, so the tip is being held back by the speech and
    // comes as soon as that ends.
    Pass(8.5);
    EXPECT_EQ(shown(), "speech") << "a tip waits for its end";
    speech->SetActive(false);
    EXPECT_EQ(shown(), "tip");
    speech->SetActive(true);
    EXPECT_EQ(shown(), "speech");
    Tap(ChipOf("f0"));
    EXPECT_EQ(shown(), "hint");
    speech->SetActive(true);
    EXPECT_EQ(shown(), "hint") << "the player has asked for it";

    const Ref<Node> high = Element("speech-2").node, topTip = Named("TopBar")->Find("Tip");
    high->SetActive(true);
    EXPECT_EQ(shown(), "hint");
    EXPECT_TRUE(high->IsActive()) << "words that hang elsewhere stay";
    high->SetActive(false);
    Level().HideHintBubble();
    speech->SetActive(true);
    EXPECT_EQ(shown(), "speech");
    topTip->SetActive(true);
    // The low speech is at y=120 and the tip hangs at the top, so they do not collide. The wish at
    // y=1900 does, and is faded out.
    EXPECT_EQ(shown(), "speech") << "far below the tip";
    EXPECT_ELEMENTS("wish.alpha=0");
    speech->SetActive(false);
    high->SetActive(true);
    // Two frames are needed: the first takes the tip away for the newer speech, the second lets
    // the wish return.
    Frame();
    EXPECT_FALSE(topTip->IsActive());
    Frame();
    EXPECT_ELEMENTS("wish.alpha=1");
    // The other way round, the tip comes last and the high speech has to give way: the newer of
    // the two stays.
    topTip->SetActive(true);
    Frame();
    EXPECT_FALSE(high->IsActive());
    EXPECT_TRUE(topTip->IsActive());
}

TEST_F(StoryTest, SixIdleTipsComeInTurnAsLongAsTheyAreOfUse) {
    Json level = TemplateOf(Finds(2));
    level["tipsCount"] = 6;
    level["tipFinds"] = "f0,f0,f0,f0,f1";  // an older level names none
    Ship(level);
    GPLocalizeMgr::LoadLocalizedText("ChineseSimplified");
    Enter();
    Board().curItemData->sequence = 6;  // the attic's
    // The level has to begin again to take up the changed sequence.
    Level().RestartLevel();
    // Four of the six tips belong to f0. Once it has been taken they are of no use, which leaves
    // the one for f1 and the sixth, which names no find: 6 - 4 = 2.
    for (const size_t useful : {6u, 2u}) {
        std::set<std::string> tips;
        for (int i = 0; i < 6; i++) {
            Pass(7);
            // After 7 seconds it is still too early, and after 8.5 the tip is due. The tap on
            // empty ground ends the idling, so each round measures the wait from the start.
            EXPECT_FALSE(Named("IdleTip")->IsActive());
            Pass(1.5);
            if (Named("IdleTip")->IsActive()) tips.insert(Named("TipWords")->Get<Text>()->GetText());
            Tap(Vec2{0, 600});
        }
        // The set keeps different texts only, so six rounds must bring six tips at first and later
        // just two in turn.
        EXPECT_EQ(tips.size(), useful);
        Tap("f0");
    }
}
