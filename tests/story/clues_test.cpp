/*
 * Plays clue levels that the tests write themselves, each as a scene text with a small
 * configuration. Ship packs them into a bundle on the device, Open starts the level and waits for
 * the loading to end, and the tests then touch, drag, let time pass and read the outcome from the
 * stage and the log. Thing and At look a node up by name at each call, so they still hold after a
 * level is opened again. The last test needs no level and checks the clock and the reading of
 * layers.
 */
#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/input/gestures.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/layout.h"
#include "game/core/progress/game_data_manager.h"
#include "game/home/lists/level_start.h"
#include "game/startup/packages/json_package.h"
#include "game/story/clues/event_dispatcher.h"
#include "game/story/clues/game9_mgr.h"
#include "game/story/clues/hander_mgr.h"
#include "game/story/clues/level_rule.h"
#include "game/story/clues/mini_game_timer_mgr.h"
#include "game/story/clues/texture_effects.h"
#include "tests/support/game_fixture.h"
#include "tests/support/short_of_memory.h"
#include "tests/support/zip_maker.h"

using GameDataManager::GetTotalSeekPropertyNum;

namespace {

// One clue level of the test's own, unpacked on the device.
class ClueLevel : public GameTest {
protected:
    static LevelPtr Trial(int sequence) {
        return std::make_shared<JigSawItemData>(JigSawItemData{.name = "trial", .sequence = sequence});
    }
    // Starts whatever is first in the list, so Ship must have come before. Some time has to pass
    // ahead of the wait, because its condition is also met while Loading has not yet appeared.
    void Open() {
        LevelStart::StartGame(9, LevelLists::game9List.at(0));
        Pass(0.1);
        ASSERT_TRUE(Await([] { return !Shows("Loading"); }));
    }
    // The marker and the bundle together make the level count as already on the device. Both paths
    // carry the name "trial" and the marker the sequence 1, so they have to change along with
    // Trial(1).
    static void Ship(const std::vector<std::pair<std::string, std::string>>& files) {
        LevelLists::game9List = {Trial(1)};
        Files::Write(Files::Persistent() + "/" + JsonPackage::MarkerPath(1, "trial_and"), "1");
        Files::Write(Files::Persistent() + "/" + Game9Mgr::GetLevelBundlePath("trial"), MakeZip(files));
    }
    // The extra configuration is put behind findNum inside the same braces, so it must begin with
    // a comma. A key given again there replaces the earlier one: ,"findNum":8 makes eight slots
    // instead of two.
    void Open(const std::string& items, const std::string& configuration = "") {
        const std::string path = "assets/Level/trial/trial";
        Ship({{path + ".scene", "Picture size=1440,3000\n" + items},
              {path + "_config.json", R"({"backgroundWidth":1440,"findNum":2)" + configuration + "}"}});
        Open();
    }
    // A touchable square, so far right of the middle.
    static std::string Item(const std::string& name, int x, const std::string& fields) {
        return Format("  {} pos={},0 size=200,200\n    + Image sprite=UI/white\n    + ImgItem info={},0 {}\n",
                      name, x, x, fields);
    }
    static Ref<Node> Thing(const std::string& name) { return Stage::Find("Picture")->Find(name); }
    static Vec2 At(const std::string& name) { return Thing(name)->CanvasPosition(); }
};

}  // namespace

TEST_F(ClueLevel, ADropRunsTheTargetsListFirstAndOnlyOnce) {
    Open(Item("wrong", -500, "handleType=Drop") +
         Item("right", -200, "handleType=Drop actions=[[PlayAudio, AudioRes, target]]") +
         Item("key", 200,
              "handleType=Drag dropTargets=[right] actions=[[PlayAudio, AudioRes, key]] "
              "endDragFailActions=[[PlayAudio, AudioRes, missed]]") +
         Item("other", 500, "handleType=Drag"));
    Drag(At("key"), At("wrong"));
    Pass(0.25);
    EXPECT_EQ(Thing("key")->AnchoredPosition(), (Vec2{200, 0}));
    Drag(At("key"), At("right"));
    // The target has run its list already and this item names no target, so it has to go home
    // without a sound.
    Drag(At("other"), At("right"));
    Pass(0.25);
    EXPECT_EQ(Thing("other")->AnchoredPosition(), (Vec2{500, 0}));
    std::string heard;
    // "PlayAudioAction:" has 16 characters; what follows them is the name of the sound. The names
    // are joined in the order of the log, which proves that the target's list runs before the
    // key's own.
    for (const std::string& line : log)
        if (const size_t at = line.find("PlayAudioAction:"); at != line.npos)
            heard += line.substr(at + 16) + " ";
    EXPECT_EQ(heard, "missed target key ");
}

TEST_F(ClueLevel, AMovingFingerTakesTheItemOrThePictureOrNeither) {
    for (const auto& [kind, drags, pans] : {std::tuple{"Drag", true, false},
                                            {"OnClick", false, true},
                                            {"Drop", false, true},
                                            {"Slide_Left", false, false}}) {
        Open(Item("thing", 0, Format("handleType={}", kind)));
        Press(At("thing"));
        for (const float y : {100.f, 300.f}) MoveTo({0, y});
        // Looked at while the finger is still down, since an item that is let go outside a target
        // returns to its place.
        EXPECT_EQ(Thing("thing")->AnchoredPosition() != Vec2{}, drags) << kind;
        EXPECT_EQ(Stage::Find("Picture")->AnchoredPosition() != Vec2{}, pans) << kind;
        Release();
    }
}

TEST_F(ClueLevel, SceneryThatCatchesTouchesPansToo) {
    // A component at this depth belongs to Picture itself and not to a child, so the finger meets
    // an image that catches touches but has no item.
    Open("  + Image sprite=UI/white\n");
    Drag({0, 0}, {0, 300});
    EXPECT_GT(Stage::Find("Picture")->AnchoredPosition().y, 0);
}

TEST_F(ClueLevel, AShakyTapIsATapButASwipeIsNone) {
    Open(Item("bell", 0, "handleType=OnClick actions=[[PlayAudio, AudioRes, ding]]") +
         Item("lid", 400,
              "handleType=Slide_Up actions=[[SetHandleType, handleType, OnClick], [PlayAudio, AudioRes, "
              "creak]]"));
    // A slip of this size still counts as a tap. It is worked out in pixels and divided, because
    // positions here are in units of the canvas.
    Drag(At("bell"), At("bell") + Vec2{Input::ToPixels(2.2f) / Screen::PixelsPerUnit(), 0});
    EXPECT_EQ(Logged("PlayAudioAction:ding"), 1);
    // The swipe's first step turns the lid into something to tap, and the same finger must not tap
    // it on release. At 2000 high the lid reaches 1000 above its middle, so the finger is still on
    // it after 800.
    Thing("lid")->SetSize({200, 2000});
    Drag(At("lid"), At("lid") + Vec2{0, 800});
    EXPECT_EQ(Logged("PlayAudioAction:creak"), 1);
}

TEST_F(ClueLevel, EitherKindOfPictureScrollsAndStillTakesTaps) {
    for (const char* picture : {"RawImage texture=UI/page", "Image sprite=UI/white"}) {
        Open(Format(
            "  land size=400,400\n    + {}\n    + TextureMaterialMove Target=. value=0.25 isPlaying=no\n"
            "    + ImgItem handleType=OnClick actions=[[Hide, Target, land]]\n",
            picture));
        ASSERT_EQ(Thing("land")->ChildCount(), 2) << picture;
        // The picture is cut where it wraps round: at a value of 0.25 the first of the two pieces
        // keeps 400 × 0.75 = 300 of the width.
        EXPECT_EQ(Thing("land")->Child(0)->Size(), (Vec2{300, 400})) << picture;
        Touch(*Thing("land"));
        EXPECT_FALSE(Thing("land")->IsActive()) << picture;
    }
}

TEST_F(ClueLevel, SwipesCountersAndDelays) {
    Open(Item("lid", -400,
              "handleType=Slide_Up actions=[[ProgressValue, UpdateProgressVaule, 50]] "
              "endDragFailActions=[[PlayAudio, AudioRes, stuck]]") +
             Item("bell", 0,
                  "handleType=OnClick actions=[[Conditions, Target, count, UpdateConditionsValue, 1]]") +
             Item("count", 2000,
                  "handleType=Conditions_Run conditionsCompleteValue=2 actions=[[FindOne, Delay, 2], "
                  "[Show, Target, egg, Delay, 1], [Hide, Target, egg, Delay, 2]]") +
             Item("egg", 400, "initActive=no"),
         R"(,"isProgressBar":true)");
    // A swipe counts from about 100 pixels in its own direction. 99 up and 300 down both fail and
    // give the two "stuck" sounds, 102 up succeeds, and the last swipe adds nothing because the
    // lid has had its turn.
    for (const auto& [way, percent] :
         {std::pair{Vec2{0, 99}, "0%"}, {{0, -300}, "0%"}, {{0, 102}, "50%"}, {{0, 300}, "50%"}}) {
        Drag(At("lid"), At("lid") + way / Screen::PixelsPerUnit());
        EXPECT_EQ(Says("Bar/Amount"), percent);
    }
    EXPECT_EQ(Logged("PlayAudioAction:stuck"), 2);
    // The counter runs its list at the second tap; the third must not run it again.
    for (int tap = 0; tap < 3; tap++) Touch(*Thing("bell"));
    EXPECT_EQ(Logged("通知完成一个"), 1);
    // Each delay counts from the start of the list and not from the step before. The looks at
    // about 0, 1.05 and 2.1 seconds therefore find the egg hidden, shown after 1 and hidden again
    // after 2. Added up, the delays would show it only after 3.
    for (const bool shows : {false, true, false}) {
        EXPECT_EQ(Thing("egg")->IsActive(), shows);
        Pass(1.05);
    }
}

TEST_F(ClueLevel, ProgressIsShownInRoundNumbers) {
    const auto tap = [&](int times, const std::string& value, const char* type) {
        Open(Item("bell", 0,
                  "handleType=OnClick actions=[[ProgressValue, UpdateProgressVaule, " + value + "]]"),
             Format(R"(,"isProgressBar":true,"levelProgressType":{})", type));
        for (; times > 0; times--) Touch(*Thing("bell"));
    };
    tap(1, "12.5", "0");
    EXPECT_EQ(Says("Bar/Amount"), "13%");
    // 0.1 has no exact binary form, so a sum of seven has to be rounded before it is shown.
    tap(7, "0.1", "1");
    EXPECT_EQ(Says("Count/Number"), "0.7");
}

TEST_F(ClueLevel, ABundleNeedsNeitherTheSameCaseNorAWidth) {
    PictureFile::SavePng(folder + "/dot.png", {2, 2, 4, Pixels::Bytes(16, 255), {}});
    const std::string bell = Item("bell", 0, "handleType=OnClick actions=[[FlyIcon, FlyIconName, Gong]]");
    // The folders are in small letters here and the icon is asked for as "Gong" but stored as
    // gong.png, so the search must not mind the case.
    Ship({{"assets/level/trial/trial.scene", "Picture size=2880,6000\n" + bell},
          {"assets/level/trial/Icon/gong.png", *Files::Read(folder + "/dot.png")},
          {"assets/level/trial/trial_config.json", R"({"findNum":2})"}});
    Open();
    // Without backgroundWidth the picture's own width decides: 1440 / 2880 = 0.5.
    EXPECT_FLOAT_EQ(Stage::Find("Picture")->Scale().x, 0.5);
    Touch(*Thing("bell"));
    EXPECT_TRUE(Stage::Find("Gong")->Get<Image>()->GetSprite());
}

TEST_F(ClueLevel, StepsTintTurnScrollAndChangeWhatAnItemTakes) {
    Open(Item("switch", 0,
              "handleType=Automatic_Play actions=[[ImageColor, Image, switch, Color, \"#FF0000\"], "
              "[SkeletonColor, SkeletonView, cat, Color, \"#00FF00\"], [SetHandleType, handleType, OnClick], "
              "[PlayTextureRotation, Target, wheel], [UpdateTextureRotation, Target, wheel, "
              "UpdateSpeedValue, -10], "
              "[PlayTextureMove, Target, land], [UpdateTextureMove, Target, land, UpdateSpeedValue, 150]]") +
         "  cat\n    + Skeleton data=Skeletons/cat\n  wheel\n    + TextureRotation Target=. isPlaying=no "
         "Direction=Right\n"
         "  land\n    + RawImage texture=UI/page touchable=no\n    + TextureMaterialMove Target=. "
         "isPlaying=no\n");
    // Items of this kind have no finger to start them and wait for the event. The wheel and the
    // land begin with isPlaying=no, so their movement below also proves that the Play steps were
    // run.
    EventDispatcher::Send(EventName::Run_Automatic_Play);
    Pass(1);
    EXPECT_EQ(Thing("switch")->Get<Image>()->GetColour(), (Colour{1, 0, 0}));
    EXPECT_EQ(Thing("cat")->Get<Skeleton>()->GetColour(), (Colour{0, 1, 0}));
    EXPECT_FALSE(Thing("switch")->Get<Image>()->CatchesTouches());
    EXPECT_NEAR(Thing("wheel")->Rotation(), -90, 2);
    EXPECT_NEAR(Thing("land")->Get<TextureMaterialMove>()->value, 0.5, 0.02);
}

TEST_F(ClueLevel, StepsSpeakMoveActAndLetTouchesThroughButNotAfterARestart) {
    Open(Item("bell", 0,
              "handleType=OnClick actions=[[ShowDialogBox, Target, bubble, DesTxt, 你好, Pos, \"10,560\", "
              "Size, "
              "\"300,120\", Time, 1, AudioRes, hello], [Move, Target, cat, Pos, \"200,0\", Time, 0.5], "
              "[PlaySkeletonAnimation, SkeletonView, cat, AnimationName, zou, IsLoop, yes], [BeginDrag], "
              "[None], "
              "[SetRaycast, Target, bell, isRaycast, no], [ProgressValue, UpdateProgressVaule, 2.5], "
              "[Hide, Target, cat, Delay, 3]]") +
             "  cat\n    + Skeleton data=Skeletons/cat touchable=no\n  bubblegum pos=10,560 size=300,120\n"
             "  bubble active=no scale=0.5\n    txt\n "
             "     + "
             "Text\n",
         R"(,"isProgressBar":true,"levelProgressType":1,"initValue":10)");
    Tap("TopBar/Next");
    EXPECT_TRUE(Shows("NotYet"));
    Pass(0.3);
    // The first touch makes the bell let touches through, so the second must not count: 10 + 2.5
    // gives 12.5, where two would give 15.
    for (int tap = 0; tap < 2; tap++) Touch(*Thing("bell"));
    EXPECT_FALSE(Shows("NotYet"));
    Pass(0.6);
    EXPECT_EQ(Says("bubble/txt") + Says("Count/Number"), "你好12.5");
    EXPECT_EQ(std::pair(Thing("bubble")->LocalPosition(), Thing("bubble")->Size()),
              std::pair(Vec2{10, 560}, Vec2{300, 120}));
    // The step sets place and size but leaves the box its own scale.
    EXPECT_EQ(Thing("bubble")->Scale(), (Vec2{0.5, 0.5}));
    EXPECT_EQ(Logged("PlayDialogAudioAction:hello"), 1);
    EXPECT_EQ(Thing("cat")->AnchoredPosition(), (Vec2{200, 0}));
    EXPECT_EQ(Thing("cat")->Get<Skeleton>()->Playing(), "zou");
    Pass(0.5);
    EXPECT_FALSE(Shows("bubble"));

    Tap("TopBar/Back");
    Tap("PauseUI/Restart");
    // The cat was to be hidden 3 seconds after the touch. That moment passes here, in the
    // restarted level, and the step must have ended with the level it belonged to.
    Pass(3);
    EXPECT_TRUE(Thing("cat")->IsActive());
    EXPECT_EQ(Says("Count/Number"), "10");
    EXPECT_EQ(Logged("eventName ==>g9_start"), 2);
    Touch(*Thing("bell"));
    EXPECT_TRUE(Shows("bubble"));
    Tap("TopBar/Next");
    EXPECT_FALSE(Shows("bubble")) << "one at a time in one place";
    EXPECT_TRUE(Thing("bubblegum")->IsActive()) << "it says nothing";
}

TEST_F(ClueLevel, TheSlotsFitThePhoneAndComeIntoViewForTheirFinds) {
    constexpr float pad = 60;
    for (const float height : {1920.f, 2400.f}) {
        Screen::SetPixels({1080, height});
        Open(Item("bell", 0, "handleType=OnClick actions=[[FlyIcon, FlyIconName, bell, IconUIName, 铃]]"),
             R"(,"findNum":8)");
        const Ref<Node> row = Stage::Find("Slots"), last = row->Child(7);
        EXPECT_FLOAT_EQ(row->Get<LayoutGroup>()->gap.x, pad);
        EXPECT_EQ(row->Get<LayoutGroup>()->padding.x, pad);
        // Nine finds for eight slots, so the row also has to bear one too many.
        for (int tap = 0; tap < 9; tap++, Pass(0.3)) Touch(*Thing("bell"));
        Pass(0.6);
        EXPECT_EQ(ScreenReader::TextOf(*last->Find("Name")), "铃");
        // The canvas is 1440 wide with 0 in the middle, so its right edge is at 720 and the last
        // slot has to end at 660, one padding before it.
        EXPECT_NEAR(last->CanvasPosition().x + last->Size().x / 2, 720 - pad, 1);
    }
}

TEST_F(ClueLevel, WhatIsMoreThanAPictureLeadsHome) {
    std::string crowd;
    for (int i = 0; i < 700; i++) crowd += "  n\n";
    // In turn: a component that is no part of a picture, a nested SettingUI, a button with a
    // handler, a giant text, a crowd of 700 nodes, and a step whose target does not exist. Each
    // has to end with the error panel and the way back to the Gallery.
    for (const std::string& scene :
         {std::string("  n\n    + LoginController\n"), std::string("  n : SettingUI\n"),
          std::string("  n\n    + Button onClick=n.Press\n"), std::string("  n\n    + Text size=90000\n"),
          crowd, Item("n", 0, "actions=[[Show, Target, nobody]]")}) {
        Open(scene);
        Tap("NetworkErrorPanel/Ok");
        ASSERT_TRUE(Await([] { return Scenes::Active() == "Gallery"; })) << scene;
        Pass(0.2);
    }
    EXPECT_EQ(TakeFaults().size(), 1u) << "only the last gets as far as being built";
}

TEST_F(ClueLevel, OneThatFindsNoMemoryLeadsHomeAndKeepsItsPackage) {
    constexpr int side = 2400;  // 23 MB
    PictureFile::SavePng(folder + "/large.png",
                         {side, side, 4, Pixels::Bytes(size_t{side} * side * 4, 255), {}});
    Open("  n\n");  // with all that the page itself needs
    const std::string path = "assets/Level/trial/";
    Ship({{path + "trial.scene", "Picture size=1440,3000\n  n\n    + Image sprite=pic/large\n"},
          {path + "trial_config.json", R"({"backgroundWidth":1440,"findNum":2})"},
          {path + "pic/large.png", *Files::Read(folder + "/large.png")}});
    {
        // Memory is short only until the end of this block, so the panel and the way home have it
        // again.
        const ShortOfMemory meanwhile;
        Open();
    }
    Tap("NetworkErrorPanel/Ok");
    ASSERT_TRUE(Await([] { return Scenes::Active() == "Gallery"; }));
    // Want of memory says nothing against the package, so it is kept, and the next Open succeeds
    // without shipping it again.
    EXPECT_TRUE(Files::Exists(Files::Persistent() + "/" + JsonPackage::MarkerPath(1, "trial_and")));
    Open();
    EXPECT_TRUE(Thing("n")->IsActive());
}

TEST_F(ClueLevel, CountersInARingComeToAnEnd) {
    // The bell starts the ring twice and each run of the ring starts it twice more, so without a
    // limit the runs would double from 2 to 4 to 8 and on. However many are cut off, the log gets
    // one line.
    const std::string runs = "actions=[[Conditions, Target, ring], [Conditions, Target, ring]]";
    Open(Item("bell", 0, "handleType=OnClick " + runs) +
         Item("ring", 400, "handleType=Conditions_Run " + runs));
    Touch(*Thing("bell"));
    EXPECT_EQ(Logged("don't come to an end"), 1);
}

TEST_F(ClueLevel, StarsArePaidOnceAndNextStaysInTheScene) {
    const std::string bell = Item(
        "bell", 0, "handleType=OnClick actions=[[FlyIcon, FlyIconName, bell, IconUIName, 铃], [FindOne]]");
    Open(bell);
    Tap("TopBar/Next");
    EXPECT_TRUE(Shows("NotYet"));
    Pass(2.1);
    EXPECT_FALSE(Shows("NotYet"));
    // The level is won twice in the same way, but the stars and the count of finished levels must
    // stay at 3 and 1.
    for (int round = 0; round < 2; round++) {
        for (int tap = 0; tap < 2; tap++) Touch(*Thing("bell"));
        Pass(1);
        EXPECT_TRUE(Shows("FinishUI"));
        EXPECT_EQ(std::pair(Board().allStarCount, Board().game9FinishCount), std::pair(3, 1));
        Open();
    }
    LevelLists::game9List.push_back(Trial(2));
    const Ref<Game9Mgr> scene = Game9Mgr::Instance;
    // The level has been won before, so Next brings up FinishUI at once, although nothing was
    // found this time.
    for (const char* button : {"TopBar/Next", "FinishUI/Close"}) Tap(button);
    EXPECT_TRUE(Await([] { return !Stage::Scene()->FindDeep("FinishUI"); }, 3));
    Tap("TopBar/Next");
    Tap("下一关");
    ASSERT_TRUE(
        Await([] { return Board().curItemData->sequence == 2 && !Shows("Loading") && !Shows("FinishUI"); }));
    // The reference taken before the change must still be alive: the second level is built within
    // the same scene.
    EXPECT_TRUE(scene && Shows("bell"));
    // There is no third level, so the same message now leads to the Gallery.
    scene->ReceiveButtonMsgFromTemplateCompletedPanel(FinishMsg::Next);
    Frame();
    EXPECT_EQ(Scenes::Active(), "Gallery");
}

TEST_F(ClueLevel, AClueCostsAHintAndThePictureTwo) {
    GameDataManager::SetTotalSeekPropertyNum(1);
    Open(
        Item("bell", 0, "handleType=OnClick actions=[[Titp, TitpId, 7]]"),
        R"(,"levelTitpType":1,"levelProgressTitps":[{"titpId":7,"titpDes":"seven"},{"titpId":2,"titpDes":"two"},{"titpId":3,"titpDes":"three"}])");
    // The log may hold such lines already, so only the rise from here on is compared.
    const int declinedAtHome = Logged("\"505\"");
    Touch(*Thing("bell"));
    Tap("TopBar/Hint");
    Tap("Reveal");
    EXPECT_TRUE(Shows("seven") && Shows("two") && !Shows("three"));
    // The only hint went on the clue before, so this one is declined and "three" stays hidden.
    Tap("Reveal");
    Tap("MoreHints/Close");
    Pass(0.6);
    EXPECT_FALSE(Shows("three"));
    EXPECT_EQ(Logged("\"505\""), declinedAtHome + 1);
    Tap("Stock");
    WatchVideo();
    Tap("GetRewardPanel");
    ASSERT_TRUE(Await([] { return GetTotalSeekPropertyNum() == 1; }, 5));

    Open("");
    Tap("TopBar/Hint");
    Tap("Uncover");
    // Uncovering costs two hints and one is in stock, so one is missing. The video brings it, both
    // are spent, and the stock ends at 0.
    EXPECT_EQ(Says("Missing"), "1");
    Tap("Watch");
    WatchVideo();
    Pass(0.6);
    EXPECT_TRUE(Shows("Solution") && !Shows("MoreHints") && !Shows("Uncover"));
    EXPECT_EQ(GetTotalSeekPropertyNum(), 0);
}

TEST_F(ClueLevel, ThePictureKeepsItsWindowCovered) {
    Screen::SetPixels({1080, 1920});
    Open("");
    const Ref<Node> picture = Stage::Find("Picture");
    Press({0, 0});
    for (const float y : {100.f, 300.f}) MoveTo({0, y});
    Release();
    // The finger goes 300 but the picture only 200: the first 100 serve to tell a drag from a tap,
    // and the picture follows from there without a jump.
    EXPECT_NEAR(picture->AnchoredPosition().y, 200, 1) << "it stays under the finger";
    Drag({0, 0}, {500, 900});
    // The picture is exactly as wide as the window and cannot go sideways. Upwards it stops at
    // half of what it is higher than the window; a window of 2600 would allow (3000 - 2600) / 2 =
    // 200.
    EXPECT_EQ(picture->AnchoredPosition(), (Vec2{0, (3000 - picture->Parent()->Size().y) / 2}));
    for (int notch = 0; notch < 200; notch++, Frame()) GestureArea::WheelTurned({700, 1200}, 1);
    EXPECT_FLOAT_EQ(picture->Scale().x, 2);

    // With isCloseHander the drag moves nothing, and a scale of 3 from the configuration is kept
    // although the wheel stops at 2.
    Open("", R"(,"isCloseHander":true,"scaleInit":3)");
    Drag({0, 0}, {500, 900});
    EXPECT_EQ(std::pair(Stage::Find("Picture")->AnchoredPosition(), Stage::Find("Picture")->Scale().x),
              std::pair(Vec2{}, 3.f));
}

// The highest and the lowest things that recipes make, on the screens where the bars leave the least.
TEST_F(ClueLevel, BarsAndBannerLeaveEveryThingFree) {
    const auto item = [](const char* name, int y) {
        return Format(
            "  {} pos=0,{} size=200,200\n    + Image sprite=UI/white\n    + ImgItem "
            "handleType=OnClick actions=[[PlayAudio, AudioRes, {}]]\n",
            name, y, name);
    };
    const std::string path = "assets/Level/trial/trial";
    for (const Vec2 pixels : {Vec2{1080, 1920}, {1080, 2400}, {1536, 2048}})
        for (const bool banner : {false, true})
            for (const int slots : {0, 1}) {
                // Three screens, with and without banner and with two kinds of level, make twelve
                // rounds; this names the round in which a check fails.
                SCOPED_TRACE(
                    Format("{} wide, {} high, banner {}, kind {}", pixels.x, pixels.y, banner, slots));
                Screen::SetPixels(pixels);
                Board().bannerEnable = Board().allAdsEnableState = banner;
                Ship({{path + ".scene", "Picture size=2048,4320\n" + item("high", 890) + item("low", -1180)},
                      {path + "_config.json",
                       Format(R"({{"backgroundWidth":2048,"findNum":6,"successType":{}}})", slots)}});
                Open();
                const Ref<Node> bar = Stage::Find("Collects"), task = Stage::Find("Task");
                // Without the bar the floor is the lower edge of the canvas, raised by the banner.
                // World units are hundredths of the canvas: for a height of 2560 the edge is at
                // -12.8, and a banner of 200 lifts the floor to -10.8.
                const float floor =
                    bar ? bar->WorldRect().Top()
                        : (banner ? Board().bannerHeight : 0) / 100 - Screen::CanvasSize().y / 200;
                EXPECT_GE(Thing("low")->WorldRect().y, floor);
                EXPECT_LE(Thing("high")->WorldRect().Top(), task->WorldRect().y);
                // Rectangles alone do not prove that a thing can be reached, so each is also
                // touched. The log is emptied first so that every touch is counted by itself.
                for (const char* name : {"low", "high"}) {
                    log.clear();
                    Touch(*Thing(name));
                    EXPECT_EQ(Logged(Format("PlayAudioAction:{}", name)), 1);
                }
            }
}

TEST_F(StageTest, TheCluesClockCountsWholeSeconds) {
    MiniGameTimerMgr& clock = *Node::Make("Clock")->Add<MiniGameTimerMgr>();
    std::string told;
    clock.Delay(0.0009f, [&] { told += "now "; });
    clock.StartLevelCountDown(5, [&](int left) { told += Format("{} ", left); }, [&] { told += "end"; });
    Pass(1.1);
    clock.Pasue(true);
    Pass(3);
    clock.Pasue(false);
    // Four seconds are left, and taking away ten stops at 0 without ending the countdown. The
    // second added next is what is counted down: 1, 0, end.
    clock.RemoveTime(10);
    clock.AddTime(1);
    Pass(5);
    clock.StartLevelCountDown(1, {}, [&] { told += " again"; });
    // A countdown that is reset must not call its end, so " again" never appears.
    clock.ResetLevelCountDonw();
    Pass(2);
    EXPECT_EQ(told, "now 4 1 0 end");

    // The layers come in the reverse order of the file, with the cat ahead of the background. The
    // background is put at x=0 whatever its entry says, here 100, but keeps its width.
    const auto layers = LevelLoader::AnalysisConfig(
        R"({"skins":{"default":{"background":{"background":{"x":100,"y":50,"width":9}},"cat":{"cat":{"x":3}}}}})");
    ASSERT_EQ(layers.size(), 2u);
    EXPECT_EQ(std::tuple(layers[0].x, layers[1].x, layers[1].width), std::tuple(3.f, 0.f, 9.f));
}
