/*
 * Builds small scenes from text, lets game time run and checks what their components have done. In
 * the text a plain line is a node, and a line with + is a component with its fields; Run moves the
 * clock frame by frame, so the expected values follow from the times in the scene. Most of it
 * concerns SeqDt sequences: their order, restarts, loops, curves and first values. The rest covers
 * nodes that remove themselves, the touch sheet, the tools window, the overlays and the texts and
 * pictures that depend on settings or screen.
 */
#include "engine/core/format.h"
#include "engine/device/device.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/files/built_in.h"
#include "engine/motion/motion.h"
#include "engine/scene/screen.h"
#include "game/core/debug/ui_gm_tools_window.h"
#include "game/core/effects/seq_dt.h"
#include "game/core/tools/game_clock.h"
#include "tests/support/engine_fixture.h"

namespace {

// Receives the calls a scene makes and strings their arguments together, so one comparison checks
// both their number and their order.
class Notes : public Component {
public:
    std::string told;
    void Tell(const std::string& what) { told += what; }
    // Lets a scene call the method by name, as in onStart=Star.Tell(s).
    CALLS(Tell)
};

// Lets a test see the weight, which it can't read from a Text directly.
class WeighedText : public Text {
public:
    bool IsBold() const { return weight > 0; }
};

class BehavioursTest : public StageTest {
protected:
    void SetUp() override {
        StageTest::SetUp();
        // Notes and WeighedText exist only in these tests, so they have to be made known before a
        // scene names them.
        Components::Add<Notes, WeighedText, Image, Text, CanvasGroup>();
    }
    void Run(double seconds) {
        // The small margin keeps a rounding error in the summed frame times from adding a frame:
        // at 60 frames a second, 0.25 seconds are 15 frames.
        for (double until = Clock::GameSeconds() + seconds - 1e-6; Clock::GameSeconds() < until;) Frame();
    }
};

}  // namespace

TEST_F(BehavioursTest, ASequencePlaysItsStepsAndTellsTheScene) {
    const Ref<Node> scene = Build(R"(
Star pos=5,5
  + Notes
  + SeqDt TargetTra=. AnimationType=AnchoredMove ID=hop PlayAtCreation=yes InitV3=0,0
      AnimationDatas=[[Append, None, 0.5, Linear, "100,0"], [AppendInterval, None, 1], [Append, None, 0.5, Linear, "0,0"]]
      onStart=Star.Tell(s) onStepComplete=Star.Tell(l) onComplete=Star.Tell(e)
Moon pos=5,5
  + SeqDt TargetTra=. AnimationType=AnchoredMove ID=hop PlayAtCreation=yes IsLoops=yes Loops=-1 LoopType=Yoyo
      AnimationDatas=[[Append, None, 0.5, Linear, "100,0"]]
)");
    const Ref<Node> star = scene->Find("Star"), moon = scene->Find("Moon");
    const Ref<SeqDt> hop = star->Get<SeqDt>(), swing = moon->Get<SeqDt>();
    EXPECT_EQ(star->AnchoredPosition().x, 0) << "it begins where the scene says";
    // Both have the ID hop, so a restart by that name would hit the two of them. The TwID has to
    // tell them apart.
    EXPECT_NE(hop->TwID, swing->TwID);

    Run(0.25);
    // Half of the first 0.5 seconds, so half of the 100. One frame moves the star by about 3.3,
    // hence the tolerance of 4.
    EXPECT_NEAR(star->AnchoredPosition().x, 50, 4);
    hop->Play();
    EXPECT_EQ(star->AnchoredPosition().x, 0) << "from the beginning";
    EXPECT_TRUE(swing->IsPlaying()) << "another one of the same ID goes on";
    // Half a second to reach 100 and another half into the pause of one second.
    Run(1);
    EXPECT_EQ(star->AnchoredPosition().x, 100) << "the pause";
    // A paused sequence still counts as playing, and the second that passes now must not bring it
    // nearer its end.
    hop->Pause();
    Run(1);
    EXPECT_TRUE(hop->IsPlaying());
    EXPECT_EQ(star->AnchoredPosition().x, 100);
    hop->ContinuePlay();
    // Half a second of the pause and half a second of the way back are left, so 1.1 goes just past
    // the end.
    Run(1.1);
    EXPECT_FALSE(hop->IsPlaying());
    // One s from the creation and one from Play. The l comes once for the whole round and not for
    // each of its three parts, then e ends it.
    EXPECT_EQ(star->Get<Notes>()->told, "ssle");

    Run(20);
    EXPECT_TRUE(swing->IsPlaying());
    // An endless loop has to end with its node, or it would go on changing something that is gone.
    moon->Destroy();
    Run(0.1);
    EXPECT_EQ(Tweens::Count(), 0);
    EXPECT_EQ(Errors(), 0);
}

TEST_F(BehavioursTest, ASequenceCountsFollowsCurvesAndReadsColours) {
    const Ref<Node> scene = Build(R"(
Number
  + Text text=?
  + SeqDt TargetTra=. AnimationType=TextNumTo PlayAtCreation=yes AnimationDatas=[[Append, None, 1, Linear, "0,0", "", 100]]
Ball
  + SeqDt TargetTra=. AnimationType=LocalMove PlayAtCreation=yes IsBezier=yes BezierPointNum=10 BezierControlPos=50,100
      AnimationDatas=[[Append, None, 1, Linear, "100,0"]]
Empty
  + SeqDt TargetTra=. AnimationType=Fade PlayAtCreation=yes IsLoops=yes Loops=-1 AnimationDatas=[[Append, None, 1]]
)");
    const Ref<Text> number = scene->Find("Number")->Get<Text>();
    EXPECT_EQ(number->GetText(), "0");
    Run(0.51);
    EXPECT_EQ(number->GetText().find('.'), std::string::npos) << number->GetText();
    // The curve starts at 0,0, ends at 100,0 and is drawn towards 50,100, so halfway its height is
    // 2 * 0.5 * 0.5 * 100 = 50.
    EXPECT_NEAR(scene->Find("Ball")->LocalPosition().y, 50, 2) << "the curve's top";
    Run(1);
    EXPECT_EQ(number->GetText(), "100");
    EXPECT_EQ(scene->Find("Ball")->LocalPosition(), (Vec2{100, 0}));

    // A fourth pair of digits is the opacity, here 0x80 = 128 of 255. Without it the colour is
    // opaque.
    EXPECT_EQ(SeqDt::HexToColor("#FF000080"), (Colour{1, 0, 0, 128 / 255.f}));
    EXPECT_EQ(SeqDt::HexToColor("0x00FF00"), (Colour{0, 1, 0, 1}));
    EXPECT_ANY_THROW(SeqDt::HexToColor("red"));
    // The node Empty has nothing that could fade, and its endless sequence must not report an
    // error for that.
    EXPECT_EQ(Errors(), 0);
}

TEST_F(BehavioursTest, SomeThingsEndByThemselves) {
    const Ref<Node> scene = Build(R"(
Notice
  + AutoDestroy
Spark
  + SelfDestroy
Burst
  + Image
  + TransObj curImage=.
)");
    const Ref<Node> notice = scene->Find("Notice"), spark = scene->Find("Spark"),
                    burst = scene->Find("Burst");
    Run(0.25);
    EXPECT_NEAR(burst->Scale().x, 2, 0.08);
    EXPECT_LT(burst->Get<Image>()->GetColour().a, 0.001f);
    // This makes 0.95 seconds in all, and the next step 1.05, so the spark has to go at about one
    // second. The notice is still there at 3.2 and gone at 3.4.
    Run(0.7);
    EXPECT_TRUE(spark);
    Run(0.1);
    EXPECT_FALSE(spark);
    Run(2.15);
    EXPECT_TRUE(notice) << "on its way out";
    Run(0.2);
    EXPECT_FALSE(notice);
}

TEST_F(BehavioursTest, AnUnderlineIsAsLongAsItsWords) {
    const Ref<Node> scene = Build(R"(
Four size=600,80
  + Text text=____
  + TextUnderLine targetText=. font=title
None size=600,80
  + Text text=""
  + TextUnderLine targetText=.
)");
    Run(0.1);
    // The words are underscores themselves, so the line that fits them is exactly four long. An
    // empty text still gets one.
    EXPECT_EQ(scene->Find("Four/Underline")->Get<Text>()->GetText(), "____");
    EXPECT_EQ(scene->Find("None/Underline")->Get<Text>()->GetText(), "_");
}

TEST_F(BehavioursTest, ASheetLetsTouchesThroughAtOnePlaceOnly) {
    const Ref<Node> scene = Build(R"(
Sheet anchor=stretch
  + ModifyBlockRaycast highLightArea=Goal
Goal pos=200,0 size=100,100
)");
    const Ref<Image> sheet = scene->Find("Sheet")->Get<Image>();
    // A sheet that is hit swallows the touch, so a miss at the goal is what lets a touch through
    // to it.
    EXPECT_TRUE(sheet->Hits({0, 0}));
    EXPECT_FALSE(sheet->Hits({200, 0}));
    scene->Find("Goal")->Destroy();
    EXPECT_FALSE(sheet->Hits({0, 0})) << "nothing may lock the screen";
}

TEST_F(BehavioursTest, TheToolsWindowNeverFadesAwayAndReachesTheFriends) {
    Build(R"(
Tools
  + UIGMToolsWindow btnGM=Open content=Panel canvasGroup=Panel
  Open
  Panel active=no
    + CanvasGroup alpha=0.15
)");
    // Looked up from the stage and not from the built scene, since the window has to outlast that
    // scene.
    const Ref<Node> tools = Stage::Root().Find("Tools");
    Build("Next");
    ASSERT_TRUE(tools) << "it stays when the scene changes";
    const Ref<UIGMToolsWindow> window = tools->Get<UIGMToolsWindow>();
    const Ref<CanvasGroup> panel = tools->Find("Panel")->Get<CanvasGroup>();

    window->OnClickBtnOpenGMWindowCallback();
    EXPECT_TRUE(panel->IsActive());
    EXPECT_FALSE(tools->Find("Open")->IsActive());
    // The first press goes from 0.15 to the lower limit of 0.1, and the second must stay there, or
    // the window could no longer be seen. Upwards the limit is 1.
    for (int press = 0; press < 2; press++) {
        window->OnClickBtnSubAlphaCallback();
        EXPECT_FLOAT_EQ(panel->alpha, 0.1f);
    }
    panel->alpha = 0.95f;
    window->OnClickBtnAddAlphaCallback();
    EXPECT_EQ(panel->alpha, 1);

    int ended = 0;
    UIGMToolsWindow::EndMission.Add(window.Get(), [&](int role) { ended = role; });
    window->OnClickBtnRoleRequestMissionCallback(2);
    EXPECT_EQ(ended, 2);
    // A change of scene doesn't remove the window, so it would otherwise still be there in the
    // next test.
    tools->Destroy();
}

TEST_F(BehavioursTest, EachKindOfSequenceGoesFromItsFirstValueToItsLast) {
    using Reading = std::function<float(Node&)>;
    const Reading turn = [](Node& it) { return it.Rotation(); };
    const struct {
        // The component the node needs, then the kind of sequence with its start value, then the
        // end value as it stands in AnimationDatas.
        const char *has, *kindAndStart, *end;
        Reading read;
        // What is read may differ from what was set. Rotation is set in the world but read
        // relative to a parent turned by 30, so 40 and 90 become 10 and 60, while LocalRotation
        // keeps 40 and 90. The CanvasGroup begins at 1 in spite of its InitFloat.
        float first, last;
    } cases[] = {
        {"Image", "Move InitV3=1,0", R"("3,0")", [](Node& it) { return it.WorldPosition().x; }, 1, 3},
        {"Image", "Rotation InitV3=0,0,40", R"("0,0,90")", turn, 10, 60},
        {"Image", "LocalRotation InitV3=0,0,40", R"("0,0,90")", turn, 40, 90},
        {"Image", "Scale InitV3=2,2", R"("3,3")", [](Node& it) { return it.Scale().y; }, 2, 3},
        {"RawImage", "Color InitStr=0x000000", R"("0,0", 0x00FF00)",
         [](Node& it) { return it.Get<RawImage>()->GetColour().g; }, 0, 1},
        {"Text", "Fade InitFloat=0.2", R"("0,0", "", 0.7)",
         [](Node& it) { return it.Get<Text>()->GetColour().a; }, 0.2f, 0.7f},
        {"CanvasGroup", "Fade InitFloat=0.2", R"("0,0", "", 0.7)",
         [](Node& it) { return it.Get<CanvasGroup>()->alpha; }, 1, 0.7f},
        {"Text", "Text InitStr=a", R"("0,0", words)",
         [](Node& it) { return static_cast<float>(it.Get<Text>()->GetText().size()); }, 1, 5},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.kindAndStart);
        const Ref<Node> scene =
            Build(Format("Turned\n  Thing\n    + {}\n    + SeqDt TargetTra=. AnimationType={} "
                         "AnimationDatas=[[Append, None, 0.1, Linear, {}]]\n",
                         each.has, each.kindAndStart, each.end));
        // The parent is turned before Play, which sets the first value. For that reason the scene
        // doesn't ask for PlayAtCreation.
        scene->Find("Turned")->SetRotation(30);
        Node& thing = *scene->Find("Turned/Thing");
        thing.Get<SeqDt>()->Play();
        // Read before any frame has passed, so the first value must be in place as soon as Play
        // returns.
        EXPECT_NEAR(each.read(thing), each.first, 0.01);
        Run(0.2);
        EXPECT_NEAR(each.read(thing), each.last, 0.01);
    }
}

TEST_F(BehavioursTest, WordsHopAndGlowBackAndForth) {
    const Ref<Node> words = Build("Words pos=0,10\n  + Text\n  + TextColorSwitcher\n")->Find("Words");
    const float foot = words->LocalPosition().y;
    // Up, back and up again: the third round shows that the movement repeats. Blue goes from 255
    // to 101 along with the hop of 2.
    for (const bool isUp : {true, false, true}) {
        Run(0.15);
        EXPECT_NEAR(words->LocalPosition().y - foot, isUp ? 2 : 0, 0.5);
        EXPECT_NEAR(words->Get<Text>()->GetColour().b * 255, isUp ? 101 : 255, 35);
    }
}

TEST_F(BehavioursTest, WordsAreBoldForTheListedLanguagesOnly) {
    for (const auto& [language, isBold] : {std::pair{"Chinese", true}, {"English", false}}) {
        // The language is set before the scene is built, so the words find it when they start.
        Settings::Set("language", language);
        const Ref<Node> words = Build("Words\n  + WeighedText\n  + TextFontStyle\n")->Find("Words");
        EXPECT_EQ(words->Get<WeighedText>()->IsBold(), isBold) << language;
    }
}

TEST_F(BehavioursTest, BothOverlaysCountSixtyFramesASecond) {
    FunManager::SetServerTime(FunManager::ServerTime, {2026, 3, 5, 20, 9, 10});
    const Ref<Node> scene = Build("Meter\n  + Text\n  + FPSDisplayer\n  + FPS\n");
    Run(0.7);
    EXPECT_EQ(scene->Find("Meter")->Get<Text>()->GetText(), "FPS: 60.00");
    // This overlay writes to a node of its own called FPS and leaves the text of Meter to the
    // other one. The quality is left unchecked between the two comparisons.
    const std::string line = Stage::Find("FPS")->Get<Text>()->GetText();
    EXPECT_TRUE(line.starts_with("FPS:60 , Quality:")) << line;
    EXPECT_TRUE(line.ends_with(" , t:1,2026-03-05 20:09:10 ")) << line;
    // The time set above isn't tied to the scene, so it is put back for the tests that follow.
    FunManager::SetServerTime(FunManager::DeviceTime, Clock::Now());
}

TEST_F(BehavioursTest, ATabletGetsItsOwnPicture) {
    for (const auto& [width, picture] : {std::pair{1379.f, "UI/pill_white"}, {1380.f, "UI/progress_well"}}) {
        // One pixel apart, these widths lie on either side of the switch: 1379 is 0.6895 of the
        // height of 2000, and 1380 is 0.69. The size has to be set before the scene is built.
        Screen::SetPixels({width, 2000});
        const Ref<Node> scene = Build(R"(
Picture
  + Image
  + UiSwitch tarGetImg=. iphoneSprite=UI/pill_white iPadSprite=UI/progress_well
)");
        Frame();
        EXPECT_EQ(scene->Find("Picture")->Get<Image>()->GetSprite().name, Sprite::BuiltIn(picture).name);
    }
}
