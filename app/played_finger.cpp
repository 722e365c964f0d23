/*
 * Plays a finger for scripts by sending touches to Input and running the frames between them. Tap
 * is a Stroke whose two places are the same, and Stroke moves by Slide, which lets Pass run each
 * frame.
 */
#include "app/played_finger.h"

#include "engine/input/input.h"
#include "engine/run/loop.h"
#include "engine/scene/screen.h"

namespace PlayedFinger {

static constexpr int finger = 100, framesBetweenPictures = 120, framesOfATap = 2;

void Pass(int frames) {
    // Kept across calls, so one frame in 120 is drawn even when each call passes only one.
    static int count = 0;
    for (int i = 0; i < frames && !MainLoop::IsQuitting(); i++)
        MainLoop::RunFrame(++count % framesBetweenPictures == 0);
}

static void Slide(Vec2 from, Vec2 to, int frames) {
    // Counting from 1 makes the last step land exactly on `to`: two frames give the halfway point
    // and the end.
    for (int frame = 1; frame <= frames; frame++) {
        Pass(1);
        const float share = static_cast<float>(frame) / static_cast<float>(frames);
        Input::TouchMove(finger, Screen::ToPixels(Lerp(from, to, share)));
    }
}

void Stroke(const std::vector<Vec2>& places, int frames) {
    // There must be at least one place.
    Input::TouchDown(finger, Screen::ToPixels(places.front()));
    for (size_t i = 1; i < places.size(); i++) Slide(places[i - 1], places[i], frames);
    Pass(1);
    Input::TouchUp(finger);
    Pass(1);
}

void Tap(Vec2 place) { Stroke({place, place}, framesOfATap); }

}  // namespace PlayedFinger
