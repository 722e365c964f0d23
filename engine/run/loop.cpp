#include "engine/run/loop.h"

#include <algorithm>
#include <chrono>
#include <thread>
#include <utility>

#include "engine/audio/speaker.h"
#include "engine/core/clock.h"
#include "engine/core/task.h"
#include "engine/device/device.h"
#include "engine/draw/renderer.h"
#include "engine/draw/sending_time.h"
#include "engine/files/files.h"
#include "engine/files/pending_writes.h"
#include "engine/files/preferences.h"
#include "engine/input/input.h"
#include "engine/input/touches.h"
#include "engine/motion/motion.h"
#include "engine/run/window.h"
#include "engine/scene/routine.h"
#include "engine/scene/scenes.h"
#include "engine/scene/stage.h"
#include "engine/web/web.h"

using Steady = std::chrono::steady_clock;
using namespace std::chrono_literals;

namespace {

constexpr auto frameLength = 1s / 60.0;
constexpr double secondsToCalm = 10;  // without a touch
constexpr auto longestHold = 2s;      // then a stepped clock goes on at the pace of a real one

bool quitting = false;
bool inBackground = false;
Steady::time_point lastFrame;
void (*savesWatcher)() = nullptr;

void TakeAnswers() {
    MainThread::Run();
    Web::Run();
}

// Answers lead to further questions: many of them fit between two frames. Pictures that were decoded
// meanwhile go to the graphics card.
template <class Condition>
void TakeAnswersWhile(const Condition& goesOn, SendingTime& time) {
    for (const auto begun = Steady::now(); goesOn(); TakeAnswers(), Renderer::SendPictures(time))
        // The longer it takes, the less often it asks: waking costs time too.
        std::this_thread::sleep_for(std::clamp<Steady::duration>((Steady::now() - begun) / 4, 200us, 8ms));
}

// A stepped clock stands still while answers are on their way, so that the same script meets the same frames.
// A server that never answers makes it go on at a real clock's pace: a time-out still means real time.
void HoldSteppedClock() {
    static bool slow = false;
    const auto until = slow ? lastFrame + frameLength : Steady::now() + longestHold;
    SendingTime unlimited = SendingTime::Unlimited();
    TakeAnswersWhile([&] { return Workers::Busy() || (Web::Busy() && Steady::now() < until); }, unlimited);
    Renderer::SendPictures(unlimited);  // those of the very last moment
    slow = Web::Busy();
}

// Where the display doesn't set the pace.
void WaitForNextFrame() {
    const auto left = [] { return lastFrame + frameLength - Steady::now(); };
    SendingTime time(static_cast<int>(left() / 1ms) - 1);
    Renderer::SendPictures(time);
    TakeAnswersWhile([&] { return left() > 1ms && (Workers::Busy() || Web::Busy()); }, time);
    if (left() > 1ms) std::this_thread::sleep_for(left());
}

// In the background the game stands still and only listens for the player's return.
void Doze() {
    std::this_thread::sleep_for(50ms);
    if (!Window::TakeEvents()) MainLoop::Quit();
}

void FlushPreferences() {
    if (savesWatcher) savesWatcher();
    Preferences::Flush();
}

void SaveAll() {
    Preferences::Save();
    FlushPreferences();
    Files::FinishWrites();
}

}  // namespace

namespace MainLoop {

void RunFrame(bool draw) {
    if (inBackground) return Doze();
    Clock::IsStepped() ? HoldSteppedClock() : WaitForNextFrame();
    lastFrame = Steady::now();
    Clock::Advance();
    if (!Window::TakeEvents()) Quit();
    Input::Run();
    Stage::RunStarts();
    Stage::RunFixedSteps();
    Stage::RunFrames();
    Routines::Run(Wait::Turn::Frame);
    Timers::Run();
    Web::Run();
    Device::Run();
    MainThread::Run();
    Motion::Run();
    Stage::RunStarts();
    Stage::FlushLayout();
    if (draw) {
        Renderer::SetCalm(Touches::SecondsAlone() >= secondsToCalm);
        Renderer::DrawFrame();
        Window::Present();
    }
    Routines::Run(Wait::Turn::EndOfFrame);
    Scenes::Run();
    FlushPreferences();
    PendingWrites::EndFrame();
    Stage::BuryDead();
}

void Quit() { quitting = true; }
bool IsQuitting() { return quitting; }
void WatchSaves(void (*watcher)()) { savesWatcher = watcher; }

void SetPaused(bool paused) {
    if (std::exchange(inBackground, paused) == paused) return;
    Speaker::SetAsleep(paused);
    Stage::TellPause(paused);
    if (!paused) return;
    SaveAll();
    Renderer::FreeMemory();  // then the system ends other apps first
}

void SetFocused(bool focused) { Stage::TellFocus(focused); }

void End() {
    Stage::TellFocus(false);
    Stage::TellQuit();
    while (Stage::Root().ChildCount() > 0) Stage::Root().Child(0)->Destroy();
    Stage::BuryDead();
    SaveAll();
    Web::Stop();
    Workers::Stop();
}

}  // namespace MainLoop
