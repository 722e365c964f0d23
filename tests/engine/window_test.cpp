// What a real window and a real sound card hand over, as SDL delivers it.
#include "engine/run/window.h"

#include <SDL.h>

#include <filesystem>
#include <fstream>

#include "engine/audio/mix.h"
#include "engine/audio/speaker.h"
#include "engine/run/loop.h"
#include "engine/scene/screen.h"
#include "engine/ui/widgets.h"
#include "tests/support/engine_fixture.h"

namespace {

// Puts events into SDL's own queue and lets the next frame fetch them, so they take the way real
// ones do. The window is as large as the canvas reference, which makes one pixel one canvas unit:
// the middle is pixel (100, 200), and a node at 0,100 sits in row 100, as rows count downwards.
class WindowTest : public StageTest {
protected:
    void SetUp() override {
        StageTest::SetUp();
        ASSERT_TRUE(Window::Open({200, 400, true, "test"}));
        Screen::SetReference({200, 400}, 0);
    }
    void TearDown() override {
        // The scene goes first, while the window it was drawn in is still open.
        StageTest::TearDown();
        Window::Close();
    }

    void Send(SDL_Event event) {
        // SDL copies the event, so a temporary will do. One frame follows each event, so a press
        // and its release are seen in separate frames.
        SDL_PushEvent(&event);
        Frame();
    }
    // From the upper left corner: the mouse in pixels, fingers in shares.
    void Mouse(Uint32 type, int x, int y, Uint8 button = SDL_BUTTON_LEFT) {
        Send({.button = {.type = type, .button = button, .x = x, .y = y}});
    }
    void Click(int x, int y, Uint8 button = SDL_BUTTON_LEFT) {
        Mouse(SDL_MOUSEBUTTONDOWN, x, y, button);
        Mouse(SDL_MOUSEBUTTONUP, x, y, button);
    }
    void Finger(Uint32 type, SDL_FingerID id, float x, float y) {
        Send({.tfinger = {.type = type, .fingerId = id, .x = x, .y = y}});
    }
    void Key(SDL_Keycode key) { Send({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = key}}}); }
    void Tell(Uint8 what) { Send({.window = {.type = SDL_WINDOWEVENT, .event = what}}); }
};

}  // namespace

TEST_F(WindowTest, MouseAndFingersPressWhatIsUnderThem) {
    Build("Upper pos=0,100\n  + RawImage\n  + Button\nLower pos=0,-100\n  + RawImage\n  + Button\n");
    std::string pressed;
    for (const char* name : {"Upper", "Lower"}) {
        const Ref<Button> button = Stage::Find(name)->Get<Button>();
        button->onClick.Add(button.Get(), [&pressed, name] { pressed += std::string(name) + " "; });
    }
    Pass(0.3);
    Click(100, 100);
    // Right above Lower, yet it must press nothing; Lower's entry comes from the finger below, at
    // .75 * 400 = row 300.
    Click(100, 300, SDL_BUTTON_RIGHT);
    Pass(0.3);
    Finger(SDL_FINGERDOWN, 9001, .5f, .75f);
    Finger(SDL_FINGERUP, 9001, .5f, .75f);
    EXPECT_EQ(pressed, "Upper Lower ");

    Pass(0.3);
    // Row .25 * 400 = 100 is on Upper, so a touch kept alive through the loss of focus would add a
    // second "Upper ".
    Finger(SDL_FINGERDOWN, 9002, .5f, .25f);
    Tell(SDL_WINDOWEVENT_FOCUS_LOST);
    Tell(SDL_WINDOWEVENT_FOCUS_GAINED);
    Finger(SDL_FINGERUP, 9002, .5f, .25f);
    EXPECT_EQ(pressed, "Upper Lower ") << "a touch that the window lost is no tap";
}

TEST_F(WindowTest, AListFollowsMouseFingerAndWheel) {
    const Ref<Node> content = Build(
                                  "Area anchor=stretch\n  + RawImage\n  + ScrollArea content=Content\n"
                                  "  Content anchor=top pivot=top size=200,9000\n")
                                  ->FindDeep("Content");
    float reached = 0;
    const auto goesOn = [&] {
        // Waits for the coasting, then asks whether the list rests more than 50 further on than
        // last time. The exchange hands out the old place and stores the new one for the next
        // question.
        Pass(3);
        return content->AnchoredPosition().y > std::exchange(reached, content->AnchoredPosition().y) + 50;
    };
    Mouse(SDL_MOUSEBUTTONDOWN, 100, 350);
    // Upwards in steps of 20 pixels, one a frame, with the button reported as held; the content
    // follows and its y grows.
    for (int y = 330; y > 100; y -= 20)
        Send({.motion = {.type = SDL_MOUSEMOTION, .state = SDL_BUTTON_LMASK, .x = 100, .y = y}});
    Mouse(SDL_MOUSEBUTTONUP, 100, 100);
    EXPECT_TRUE(goesOn()) << "the mouse";

    Finger(SDL_FINGERDOWN, 7, .5f, .9f);
    // The same drag by finger: .05 of 400 is again 20 pixels a step.
    for (float y = .85f; y > .3f; y -= .05f) Finger(SDL_FINGERMOTION, 7, .5f, y);
    Finger(SDL_FINGERUP, 7, .5f, .3f);
    EXPECT_TRUE(goesOn()) << "a finger";
    Pass(5);
    // Called only to store where the list has come to rest, so that what is left of the finger's
    // swing is not credited to the wheel.
    goesOn();

    Send({.wheel = {.type = SDL_MOUSEWHEEL, .preciseY = -1}});
    EXPECT_TRUE(goesOn()) << "the wheel";
}

TEST_F(WindowTest, KeysReachTheFieldThatWasClicked) {
    const Ref<InputField> field =
        Build("A\n  + RawImage\n  + InputField digits=yes label=Label\n  Label\n    + Text touchable=no\n")
            ->GetInChildren<InputField>();
    std::string sent;
    field->onSubmit.Add(field.Get(), [&](std::string text) { sent = text; });
    Click(100, 200);
    Send({.text = {.type = SDL_TEXTINPUT, .text = "4x27"}});
    Key(SDLK_BACKSPACE);
    Key(SDLK_KP_ENTER);
    // The field takes digits only: "4x27" becomes 427, backspace leaves 42, and the keypad's enter
    // submits like the other one.
    EXPECT_EQ(sent, "42");
}

TEST_F(WindowTest, TheGameStandsStillWhileTheWindowIsPutAway) {
    Tell(SDL_WINDOWEVENT_MINIMIZED);
    const double before = Clock::GameSeconds();
    Frame();
    // Tell runs a frame of its own, and even that one, in which the window returns, must not add
    // the time spent away.
    Tell(SDL_WINDOWEVENT_RESTORED);
    EXPECT_EQ(Clock::GameSeconds(), before);
    Frame();
    EXPECT_GT(Clock::GameSeconds(), before);
}

// SDL can take a file for its sound card.
TEST_F(StageTest, MusicAndSoundsReachTheSoundCard) {
    const std::string card = folder + "/card.raw";
    // SDL reads these when the sound device is opened, so they have to be set before
    // Speaker::Open. The short delay between writes fills the file faster than the sound would
    // play.
    SDL_setenv("SDL_AUDIODRIVER", "disk", 1);
    SDL_setenv("SDL_DISKAUDIOFILE", card.c_str(), 1);
    SDL_setenv("SDL_DISKAUDIODELAY", "1", 1);
    for (const char* clip : {"menu", "button"}) {  // read on the way, and decoded at once
        Speaker::Open();
        const int voice = Speaker::Play(clip, 1, true);
        Frame();                                              // it waits for the decoder
        constexpr size_t threeSeconds = 3 * Sound::rate * 2;  // samples
        // Counted from what the file holds now, so three seconds are written after the clip was
        // started. The loop gives up after about 30 seconds.
        const size_t wanted = std::filesystem::file_size(card) + threeSeconds * sizeof(float);
        for (int i = 0; i < 3000 && std::filesystem::file_size(card) < wanted; i++) SDL_Delay(10);
        // Closed before reading, so that the file no longer grows. The voice is stopped as well,
        // or it could sound on into the next clip's round.
        Speaker::Close();
        Speaker::GetMix().Stop(voice);

        std::vector<float> samples(std::filesystem::file_size(card) / sizeof(float));
        std::ifstream(card, std::ios::binary)
            .read(reinterpret_cast<char*>(samples.data()), std::streamsize(samples.size() * sizeof(float)));
        ASSERT_GE(samples.size(), threeSeconds);
        // Only the last second is judged, when the decoder is long under way: it must be neither
        // silence nor louder than full scale.
        const float loudestAtLast = *std::max_element(samples.end() - threeSeconds / 3, samples.end());
        EXPECT_TRUE(loudestAtLast > 0.02f && loudestAtLast <= 1) << clip << ": " << loudestAtLast;
    }
}
