#include "engine/input/input.h"

#include <SDL.h>

#include <vector>

#include "engine/input/touches.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"

namespace {

struct Incoming {
    enum class Kind { Down, Move, Up, Wheel, Typed, Composing, Key, EndAll } kind;
    int finger = 0;
    Vec2 pixel;
    float notches = 0;
    std::string text;
};
std::vector<Incoming> waiting;
bool multiTouch = true;
float pixelsPerInch = 0;
Ref<Component> typingIn;
Ref<Component> leftField;  // a finger has gone down elsewhere, and ends the typing when it is lifted:
int leavingFinger = 0;     // until then nothing slides away under it, as what made room for the keyboard does

constexpr float phoneWidth = 68;  // millimetres

void SendText(const Incoming& it) {
    TextListener* const field = dynamic_cast<TextListener*>(typingIn.Get());
    Guarded([] { return std::string("typing"); },
            [&] {
                if (field && it.kind == Incoming::Kind::Typed) field->OnTyped(it.text);
                if (field && it.kind == Incoming::Kind::Composing) field->OnComposing(it.text);
                if (field && it.kind == Incoming::Kind::Key) field->OnKey(it.text);
                if (!field && it.kind == Incoming::Kind::Key) Input::onKey.Raise(it.text);
            });
}

void TouchDownNow(const Incoming& it) {
    if (typingIn) {
        const Ref<Node> hit = Touches::Hit(Screen::ToCanvas(it.pixel));
        if (!hit || !hit->IsBelow(typingIn->node)) {
            leftField = typingIn;
            leavingFinger = it.finger;
        }
    }
    Touches::Down(it.finger, it.pixel);
}

void LeaveField() {
    if (leftField) Input::StopTyping(leftField.Get());
    leftField = nullptr;
}

void Act(const Incoming& it) {
    switch (it.kind) {
        case Incoming::Kind::Down:
            return TouchDownNow(it);
        case Incoming::Kind::Move:
            return Touches::Move(it.finger, it.pixel);
        case Incoming::Kind::Up:
            Touches::Up(it.finger);
            if (it.finger == leavingFinger) LeaveField();
            return;
        case Incoming::Kind::Wheel:
            return Touches::Wheel(it.pixel, it.notches);
        case Incoming::Kind::EndAll:
            Touches::EndAll();
            return LeaveField();
        default:
            return SendText(it);
    }
}

}  // namespace

namespace Input {

Event<const std::string&> onKey;

void TouchDown(int finger, Vec2 pixel) { waiting.push_back({Incoming::Kind::Down, finger, pixel}); }
void TouchUp(int finger) { waiting.push_back({Incoming::Kind::Up, finger}); }
void Wheel(Vec2 pixel, float notches) { waiting.push_back({Incoming::Kind::Wheel, 0, pixel, notches}); }
void Typed(std::string text) { waiting.push_back({Incoming::Kind::Typed, 0, {}, 0, std::move(text)}); }
void Composing(std::string text) {
    waiting.push_back({Incoming::Kind::Composing, 0, {}, 0, std::move(text)});
}
void Key(std::string name) { waiting.push_back({Incoming::Kind::Key, 0, {}, 0, std::move(name)}); }
void EndAllTouches() { waiting.push_back({Incoming::Kind::EndAll}); }

// A finger that reports more often than the screen shows still moves once a frame.
void TouchMove(int finger, Vec2 pixel) {
    for (size_t i = waiting.size(); i-- > 0;) {
        if (waiting[i].finger != finger || waiting[i].kind > Incoming::Kind::Up) continue;
        if (waiting[i].kind != Incoming::Kind::Move) break;
        waiting[i].pixel = pixel;
        return;
    }
    waiting.push_back({Incoming::Kind::Move, finger, pixel});
}

void SetMultiTouch(bool on) { multiTouch = on; }
bool MultiTouch() { return multiTouch; }

void Run() {
    const auto now = std::move(waiting);
    waiting.clear();
    Touches::BeginFrame();
    for (const Incoming& it : now) Act(it);
    Touches::TellMoves();
}

void SetPixelsPerInch(float density) { pixelsPerInch = density; }
float ToPixels(float millimetres) {
    const Vec2 window = Screen::Pixels();
    return millimetres *
           (pixelsPerInch > 0 ? pixelsPerInch / 25.4f : std::min(window.x, window.y) / phoneWidth);
}

void StartTyping(Component* field, Rect pixels) {
    if (typingIn != field) {
        if (typingIn) StopTyping(typingIn.Get());
        SDL_StartTextInput();
    }
    typingIn = field;
    const SDL_Rect place{static_cast<int>(pixels.x), static_cast<int>(Screen::Pixels().y - pixels.Top()),
                         static_cast<int>(pixels.width), static_cast<int>(pixels.height)};
    SDL_SetTextInputRect(&place);
}
void StopTyping(const Component* field) {
    if (!IsTyping(field)) return;
    TextListener* const ended = dynamic_cast<TextListener*>(typingIn.Get());
    typingIn = nullptr;
    SDL_StopTextInput();
    if (ended) ended->OnTypingEnded();
}
bool IsTyping(const Component* field) { return field && typingIn == field; }

}  // namespace Input
