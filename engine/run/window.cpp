/*
 * Owns the program's one SDL window with its OpenGL ES 3 context and turns SDL's events into calls
 * on Input, MainLoop, Screen and Renderer. A single state holds the window, the context and the
 * table of fingers; Open fills it, and Close resets it, also after an Open that failed halfway.
 * Places reach Input in screen pixels with y pointing up, whether they come from the mouse or from
 * glass. Presenting and saving pictures need the context, so they come after a successful Open.
 */
#include "engine/run/window.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <filesystem>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/picture_file.h"
#include "engine/draw/renderer.h"
#include "engine/input/input.h"
#include "engine/run/loop.h"
#include "engine/scene/screen.h"

namespace {

struct {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    // The finger at index 0 is number 1. A lifted one leaves `nobody` in its place, so the others
    // keep their numbers.
    std::vector<SDL_FingerID> fingers;  // by the small numbers that Input knows them by
} state;

constexpr int mouse = 0;  // the mouse is the first finger; those on glass count from 1
constexpr SDL_FingerID nobody = -1;

bool Fail(const char* what) {
    // SDL's error is read before Close, whose own SDL calls could replace it.
    Log::Fault(Format("window: {}: {}", what, SDL_GetError()));
    Window::Close();
    return false;
}

void FitScreen() {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(state.window, &width, &height);
    const Vec2 pixels{float(width), float(height)};
    // A size of zero is passed over, and an unchanged one isn't set again. The picture is asked
    // for in any case, as an uncovered window needs it at the same size.
    if (width > 0 && height > 0 && pixels != Screen::Pixels()) Screen::SetPixels(pixels);
    Renderer::DrawAgain();
}

// Without a display SDL would go on where nobody sees it, which only who names such a driver wants.
bool IsUnseen() {
    // Needs the video subsystem to be up: before that SDL returns null here, from which no string
    // can be made.
    const std::string driver = SDL_GetCurrentVideoDriver();
    return (driver == "offscreen" || driver == "dummy") && !SDL_GetHint(SDL_HINT_VIDEODRIVER);
}

// A phone held upright is taller than most monitors.
float ScaleToFitDisplay(const Window::Options& options) {
    constexpr int titleBar = 64;
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) != 0) return 1;
    // Only ever shrinks. For 1080 by 1920 in a room of 1920 by 1080 the height decides: (1080 -
    // 64) / 1920 is about 0.53.
    return std::min(
        {1.f, float(room.w) / float(options.width), float(room.h - titleBar) / float(options.height)});
}

// The one place where the window's y, which points down, is turned.
Vec2 FromWindow(int x, int y) {
    // The mouse comes in window units, which may be larger than pixels. The half aims at the
    // middle of a unit: in a window 400 high with 800 pixels, y 0 becomes 800 - 1 = 799.
    int width = 0, height = 0;
    SDL_GetWindowSize(state.window, &width, &height);
    const Vec2 size = Screen::Pixels();
    return {(float(x) + .5f) * size.x / float(width), size.y - (float(y) + .5f) * size.y / float(height)};
}
// SDL gives fingers as shares of the window from 0 to 1, so its size isn't needed.
Vec2 FromGlass(const SDL_TouchFingerEvent& touch) { return Vec2{touch.x, 1 - touch.y} * Screen::Pixels(); }

int FingerNumber(SDL_FingerID finger, bool isNew) {
    // A new finger takes the first free place, or a new one at the end. With 1 and 2 down and 1
    // lifted, the next becomes 1 while 2 stays 2. An unknown finger that isn't new gives -1.
    auto place = std::ranges::find(state.fingers, finger);
    if (place == state.fingers.end() && isNew) {
        place = std::ranges::find(state.fingers, nobody);
        if (place == state.fingers.end()) place = state.fingers.insert(place, nobody);
        *place = finger;
    }
    return place == state.fingers.end() ? -1 : int(place - state.fingers.begin()) + 1;
}

void Touch(const SDL_TouchFingerEvent& touch) {
    const int finger = FingerNumber(touch.fingerId, touch.type == SDL_FINGERDOWN);
    // Moves and lifts of a finger that LoseTouches has dropped end here, until it touches the
    // glass anew.
    if (finger < 0) return;
    if (touch.type == SDL_FINGERDOWN) return Input::TouchDown(finger, FromGlass(touch));
    if (touch.type == SDL_FINGERMOTION) return Input::TouchMove(finger, FromGlass(touch));
    // What remains is the lift. Its place is freed after Input has heard the number, which the
    // next finger may then get.
    Input::TouchUp(finger);
    state.fingers[size_t(finger - 1)] = nobody;
}

void LoseTouches() {
    // The table is emptied together with Input's touches, so neither side keeps a finger that the
    // other has forgotten.
    std::ranges::fill(state.fingers, nobody);
    Input::EndAllTouches();
}

void HandleWindow(const SDL_WindowEvent& event) {
    switch (event.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED:
        case SDL_WINDOWEVENT_EXPOSED:
            FitScreen();
            break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            MainLoop::SetFocused(true);
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
            // The lift may go to another window once the focus is gone, so touches are ended here,
            // before the game hears of it.
            LoseTouches();
            MainLoop::SetFocused(false);
            break;
        case SDL_WINDOWEVENT_MINIMIZED:
            MainLoop::SetPaused(true);
            break;
        case SDL_WINDOWEVENT_RESTORED:
            MainLoop::SetPaused(false);
            break;
    }
}

std::string KeyName(SDL_Keycode key) {
    // Both enter keys share one name, and a phone's back key counts as escape. Other keys have
    // SDL's name in small letters, such as "space".
    if (key == SDLK_RETURN || key == SDLK_KP_ENTER) return "enter";
    if (key == SDLK_AC_BACK) return "escape";
    std::string name = SDL_GetKeyName(key);
    // Taken as unsigned, because tolower is undefined for negative values other than EOF.
    std::ranges::transform(name, name.begin(), [](unsigned char c) { return char(std::tolower(c)); });
    return name;
}

void Handle(const SDL_Event& event) {
    switch (event.type) {
        case SDL_WINDOWEVENT:
            return HandleWindow(event.window);
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            return Touch(event.tfinger);
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT)
                Input::TouchDown(mouse, FromWindow(event.button.x, event.button.y));
            break;
        case SDL_MOUSEMOTION:
            // A mouse that moves without its left button held is no finger, so it isn't passed on.
            if (event.motion.state & SDL_BUTTON_LMASK)
                Input::TouchMove(mouse, FromWindow(event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT) Input::TouchUp(mouse);
            break;
        case SDL_MOUSEWHEEL: {
            int x = 0, y = 0;
            SDL_GetMouseState(&x, &y);
            Input::Wheel(FromWindow(x, y), event.wheel.preciseY);
            break;
        }
        case SDL_TEXTINPUT:
            return Input::Typed(event.text.text);
        case SDL_TEXTEDITING:
            return Input::Composing(event.edit.text);
        case SDL_KEYDOWN:
            return Input::Key(KeyName(event.key.keysym.sym));
        case SDL_APP_LOWMEMORY:
            return Renderer::FreeMemory();
    }
}

}  // namespace

bool Window::Open(const Options& options) {
    if (options.headless) {
        // The hint has to be set before the video subsystem starts, which is when SDL picks its
        // driver. The variable asks Mesa to draw on the processor, and the last 1 replaces a value
        // already there.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_setenv("LIBGL_ALWAYS_SOFTWARE", "1", 1);
    }
    // Otherwise SDL would report one touch as a finger and as a mouse too, and Input would see two
    // fingers.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return Fail("no display");
    if (!options.headless && IsUnseen()) {
        // SDL itself has not failed here, so the reason that Fail prints is set by hand.
        SDL_SetError("nobody would see the game");
        return Fail("no display");
    }
    // SDL reads these attributes when it makes the window and the context, so they must be set
    // before both.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 8);
    // Like a phone's screen it keeps its size: scenes fit themselves to it once.
    const Uint32 look = options.headless ? 0 : SDL_WINDOW_ALLOW_HIGHDPI;
    // Without a display the size is taken as asked, so that pictures come out the same on any
    // machine's monitor.
    const float scale = options.headless ? 1 : ScaleToFitDisplay(options);
    state.window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                    int(float(options.width) * scale), int(float(options.height) * scale),
                                    SDL_WINDOW_OPENGL | look);
    if (!state.window) return Fail("cannot be made");
    state.context = SDL_GL_CreateContext(state.window);
    if (!state.context) return Fail("no OpenGL ES 3");
    // Waiting for the monitor's beat makes no sense where there is none, so headless runs don't
    // wait.
    SDL_GL_SetSwapInterval(options.headless ? 0 : 1);
    // The context just made is the current one, which the renderer needs; FitScreen comes after it
    // because it asks the renderer to draw.
    Renderer::Open();
    FitScreen();
    return true;
}

// Goes backwards: the renderer while its context lives, then the context, then the window. The
// null checks allow for an Open that stopped on the way.
void Window::Close() {
    if (state.context) {
        Renderer::Close();
        SDL_GL_DeleteContext(state.context);
    }
    if (state.window) SDL_DestroyWindow(state.window);
    state = {};
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::Tell(const std::string& title, const std::string& text) {
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr);
}

bool Window::TakeEvents() {
    bool goesOn = true;
    for (SDL_Event event; SDL_PollEvent(&event);) {
        // A wish to quit is remembered, and the events still waiting are handled all the same.
        if (event.type == SDL_QUIT) goesOn = false;
        Guarded([] { return std::string("window event"); }, [&] { Handle(event); });
    }
    return goesOn;
}

void Window::Present() {
    // After a swap the back buffer's content is undefined, so swapping without a new picture could
    // show anything.
    if (Renderer::HasNewPicture()) SDL_GL_SwapWindow(state.window);
}

bool Window::SaveScreenshot(const std::string& path) {
    // What was presented may be gone from the card, so it is drawn once more, whole.
    for (int tries = 0; tries < 500; tries++) {
        // Draws until no picture is awaited any more. 500 tries with 10 ms between them wait about
        // 5 seconds at least, and then it is taken as it is.
        Renderer::DrawAgain();
        Renderer::DrawFrame();
        if (!Renderer::WaitsForPictures()) break;
        SDL_Delay(10);
    }
    Renderer::DrawFrame();  // a blurred backdrop shows from its second frame on
    Pixels pixels;
    pixels.width = int(Screen::Pixels().x);
    pixels.height = int(Screen::Pixels().y);
    const size_t row = size_t(pixels.width) * 4;
    Pixels::Bytes bytes(row * size_t(pixels.height));
    // Rows are stored without padding, so `row` is the true distance from one to the next.
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, pixels.width, pixels.height, GL_RGBA, GL_UNSIGNED_BYTE, bytes.data());
    pixels.bytes.resize(bytes.size());
    // OpenGL gives the lowest row first, and the picture begins with the highest: at a height of
    // 3, row 0 is copied from row 2.
    for (size_t y = 0; y < size_t(pixels.height); y++)
        std::copy_n(&bytes[(size_t(pixels.height) - 1 - y) * row], row, &pixels.bytes[y * row]);
    // The error is taken but not looked at: a path without a folder is no failure, and a folder
    // that can't be made shows when the picture is written.
    std::error_code none;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), none);
    if (PictureFile::SavePng(path, pixels)) return true;
    Log::Fault("screenshot " + path + ": cannot be written");
    return false;
}
