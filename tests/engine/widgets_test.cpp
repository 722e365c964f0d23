/*
 * Builds small scenes from text, touches them and checks how buttons, toggles, text fields and
 * spotlights answer. Input is queued by the touch and key calls and takes effect in the next
 * Frame, so a check has to follow a frame. Listeners append to strings or counters, which makes
 * both the number and the order of calls visible. Positions are canvas units from the middle of
 * the screen, turned into pixels before they are handed over as touches.
 */
#include "engine/ui/widgets.h"

#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/input/input.h"
#include "engine/scene/screen.h"
#include "engine/ui/spotlight.h"
#include "tests/support/engine_fixture.h"

namespace {

class WidgetTest : public StageTest {
protected:
    void SetUp() override {
        Components::Add<RawImage, Text, CanvasGroup>();
        Screen::SetPixels({1440, 2560});
        StageTest::SetUp();
        // The hook is static and outlives a test, as does the string, which is therefore emptied
        // for each test.
        Button::playSound = [](const std::string& name) { sounds += name + " "; };
        sounds.clear();
    }
    void Tap(Vec2 at) {
        Pass(0.3);  // the player has seen what is there
        Input::TouchDown(0, Screen::ToPixels(at));
        // Down and up fall into the same frame, the shortest tap there can be.
        Input::TouchUp(0);
        Frame();
    }
    template <class T>
    static Ref<T> Get(const char* name) {
        // With true, nodes that are switched off are found too.
        return Stage::Find(name, true)->Get<T>();
    }
    static inline std::string sounds;
};

}  // namespace

TEST_F(WidgetTest, AButtonAsksOnceWhetherItMayAndCallsACopyOfItsListeners) {
    Build("A\n  + RawImage\n  + Button\n");
    const Ref<Button> button = Get<Button>("A");
    std::string heard;
    button->onClick.Add(button.Get(), [&] {
        heard += "1";
        button->SetInteractable(false);
        button->onClick.Add(button.Get(), [&] { heard += "3"; });
    });
    button->onClick.Add(button.Get(), [&] { heard += "2"; });
    Tap({0, 0});
    Tap({0, 0});
    // The first tap runs 1, which switches the button off and adds 3, and still runs 2, because
    // the check was made before and the list was copied. The second tap finds the button off and
    // makes no sound.
    EXPECT_EQ(heard, "12");
    EXPECT_EQ(sounds, "button ");
    EXPECT_GT(Get<RawImage>("A")->Grey(), 0) << "it looks switched off";
    button->SetInteractable(true);
    EXPECT_EQ(Get<RawImage>("A")->Grey(), 0);
    Tap({0, 0});
    EXPECT_EQ(heard, "12123") << "the first listener switched it off again, for later";
}

TEST_F(WidgetTest, AButtonSinksAndSpringsBackToTheScaleItHad) {
    Build("A scale=2\n  + RawImage\n  + Button pressedScale=0.9\n");
    const Ref<Node> node = Stage::Find("A");
    Tap({0, 0});
    // Both start at the resting scale 2. Pressed, the node should reach 2 * 0.9 = 1.8, and on the
    // way back swing a little past 2.
    float lowest = 2, highest = 2;
    for (int i = 0; i < 30; i++) {
        Frame();
        lowest = std::min(lowest, node->Scale().x);
        highest = std::max(highest, node->Scale().x);
    }
    int clicks = 0;
    node->Get<Button>()->onClick.Add(node->Get<Button>().Get(), [&] { clicks++; });
    // At scale 2 the point 98 is still on the button; at 1.8 the edge lies inside it. The press
    // must count all the same.
    Input::TouchDown(0, Screen::ToPixels({98, 0}));
    for (int i = 0; i < 12; i++) Frame();
    Input::TouchUp(0);
    for (int i = 0; i < 30; i++) Frame();
    EXPECT_EQ(clicks, 1) << "its edge has shrunk away from the finger, not the finger from it";
    EXPECT_FLOAT_EQ(lowest, 1.8f) << "also under a very short tap";
    EXPECT_GT(highest, 2);
    EXPECT_EQ(node->Scale(), (Vec2{2, 2}));

    Input::TouchDown(0, Screen::ToPixels({0, 0}));
    Frame();
    // Set while the button is pressed, so springing back to the remembered 2 would overwrite it.
    node->SetScale(1);  // someone else's business
    Input::TouchUp(0);
    for (int i = 0; i < 30; i++) Frame();
    EXPECT_EQ(node->Scale(), (Vec2{1, 1}));

    node->Get<Button>()->SetInteractable(false);
    Input::TouchDown(0, Screen::ToPixels({0, 0}));
    Frame();
    // Copied while the button is off and a finger is down, so grey and sunken looks could both be
    // carried over.
    const Ref<Node> copy = node->Copy();
    copy->Get<Button>()->SetInteractable(true);
    Frame();
    EXPECT_EQ(copy->Scale(), (Vec2{1, 1}));
    EXPECT_EQ(copy->Get<RawImage>()->Grey(), 0) << "a copy looks as it should, not as the original did";
    Input::TouchUp(0);
    Frame();
}

TEST_F(WidgetTest, TogglesOfAGroupReleaseEachOther) {
    Build(R"(
Tabs
  + CanvasGroup
  A pos=-200,0
    + RawImage
    + Toggle group=Tabs on=yes onMark=Mark
    Mark
  B pos=200,0
    + RawImage
    + Toggle group=Tabs onMark=Mark
    Mark
)");
    std::string heard;
    for (const char* name : {"A", "B"}) {
        const Ref<Toggle> toggle = Get<Toggle>(name);
        // The name is captured by value, since the loop's variable is gone by the time the
        // listener runs.
        toggle->onChange.Add(toggle.Get(),
                             [&heard, name](bool on) { heard += name + std::string(on ? "+" : "-"); });
    }
    Tap({-200, 0});
    EXPECT_EQ(heard, "") << "the chosen one stays chosen";
    Tap({200, 0});
    // The old one lets go before the new one reports, so a listener does not see two chosen at
    // once.
    EXPECT_EQ(heard, "A-B+");
    EXPECT_FALSE(Stage::Find("A")->Find("Mark")->IsActive());
    EXPECT_TRUE(Stage::Find("B")->Find("Mark")->IsActive());
    // Switching off the group above reaches the toggles below it.
    Get<CanvasGroup>("Tabs")->interactable = false;
    Tap({-200, 0});
    EXPECT_EQ(heard, "A-B+");
}

TEST_F(WidgetTest, ATextFieldCountsLettersAndMindsTheInputMethod) {
    Build(R"(
A pos=0,300
  + RawImage
  + InputField limit=4 label=Label placeholder=Hint
  Label
    + Text touchable=no
  Hint
    + Text text=名字
)");
    const Ref<InputField> field = Get<InputField>("A");
    const Ref<Text> label = Get<Text>("Label");
    std::string sent;
    field->onSubmit.Add(field.Get(), [&](std::string text) { sent = text; });
    Input::Typed("ignored");
    Frame();
    EXPECT_TRUE(Stage::Find("Hint"));
    Tap({0, 300});
    EXPECT_FALSE(Stage::Find("Hint"));
    Input::Composing("xiao");
    Input::Key("backspace");  // the input method's own
    Frame();
    // Unfinished input shows in the label with the cursor but is not yet part of the field's text,
    // and the backspace meanwhile must not touch either.
    EXPECT_EQ(label->GetText(), "xiao|");
    EXPECT_EQ(field->GetText(), "");
    Input::Typed("小猫拼图游戏");
    Frame();
    // Six letters are cut to the limit of four. Counting bytes would go wrong, as each of these
    // takes three in UTF-8.
    EXPECT_EQ(field->GetText(), "小猫拼图");
    Input::Key("backspace");
    Input::Key("enter");
    Frame();
    EXPECT_EQ(sent, "小猫拼");
    // Enter also ends the editing, so the cursor is gone from the label.
    EXPECT_EQ(label->GetText(), "小猫拼");
    Tap({0, 300});
    // A second finger number, pressed far from the field; focus may go only when it lifts.
    Input::TouchDown(1, Screen::ToPixels({0, -800}));
    Frame();
    EXPECT_TRUE(field->IsFocused()) << "what made room for the keyboard stays where the finger aims";
    Input::TouchUp(1);
    Frame();
    EXPECT_FALSE(field->IsFocused()) << "a touch elsewhere ends it";
}

TEST_F(WidgetTest, ASpotlightLetsTouchesThroughItsHoleOnly) {
    Build(
        "A\n  + RawImage\n  + Button\nB pos=300,0\n  + RawImage\n  + Button\nSheet size=1440,2560\n  + "
        "Spotlight\n");
    int clicks = 0;
    for (const char* name : {"A", "B"})
        Get<Button>(name)->onClick.Add(Get<Button>(name).Get(), [&] { clicks++; });
    Get<Spotlight>("Sheet")->SetHole({{0, 0}, {60, 60}});
    // B lies under the sheet and outside the hole, so the sheet keeps the touch.
    Tap({300, 0});
    EXPECT_EQ(clicks, 0);
    Tap({0, 40});
    EXPECT_EQ(clicks, 1);
    // 45 across and 45 up is about 63.6 from the middle, beyond the radius of 60.
    Tap({45, 45});
    EXPECT_EQ(clicks, 1) << "outside the circle, inside its square";
    // The false makes the hole a rectangle reaching 50 to each side. The tap is 45 off both ways:
    // inside it, though a circle of 50 would have refused it.
    Get<Spotlight>("Sheet")->SetHole({{300, 0}, {50, 50}, false});
    Tap({345, 45});
    EXPECT_EQ(clicks, 2);
}
