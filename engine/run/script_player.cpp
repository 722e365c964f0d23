/*
 * Plays a script of one-line commands against the running game. Each line is split into words; the
 * first picks a Player method or one of the game's own lines, and the method takes the other words
 * from left to right. Commands feed Input and run the main loop's frames themselves, so a wait is
 * a loop of frames with a condition tested before each. A line that doesn't hold throws: Converse
 * reports that and goes on with the next line, while Follow stops. Log lines are gathered
 * meanwhile under a lock, for the command that searches them.
 */
#include "engine/run/script_player.h"

#include <charconv>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <iostream>
#include <map>
#include <mutex>
#include <stdexcept>
#include <thread>
#include <utility>
#include <variant>
#include <vector>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/device/device.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "engine/input/input.h"
#include "engine/input/touches.h"
#include "engine/run/loop.h"
#include "engine/run/screen_reader.h"
#include "engine/run/window.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "engine/scene/stage.h"

namespace {

constexpr float patience = 60;    // game seconds that `until` waits
constexpr float tapPatience = 3;  // a finger waits so long for its target to come free
constexpr float tapSeconds = 0.06f, hastySeconds = 0.12f;  // a tap, and the pause in a double one
constexpr int finger = 100, secondFinger = 101;            // apart from those of the window

// Both readers catch std::exception, so a line of the game may throw its own kind and is reported
// in the same way.
struct ScriptError : std::runtime_error {
    using runtime_error::runtime_error;
};

// The quotes are remembered because a quoted word is never read as a number or a keyword: "3" in
// quotes can name a thing, and "not" in quotes doesn't negate.
struct Word {
    std::string text;
    bool quoted = false;
};
using Words = std::vector<Word>;

Words Split(const std::string& line) {
    Words words;
    for (size_t i = 0; i < line.size();) {
        if (line[i] == ' ' || line[i] == '\t' || line[i] == '\r') {
            i++;
            continue;
        }
        // A # begins a comment where a word could begin; inside a word or in quotes it is an
        // ordinary character.
        if (line[i] == '#') break;
        Word word;
        word.quoted = line[i] == '"';
        if (word.quoted) {
            // Steps over the opening quote first. Without a closing one the word takes the rest of
            // the line, and the step after the loop lands past the end, which the outer loop's
            // test allows for.
            for (i++; i < line.size() && line[i] != '"'; i++) {
                if (line[i] == '\\' && i + 1 < line.size()) i++;
                word.text += line[i];
            }
            i++;
        } else {
            for (; i < line.size() && line[i] != ' ' && line[i] != '\t' && line[i] != '\r'; i++)
                word.text += line[i];
        }
        words.push_back(std::move(word));
    }
    return words;
}

struct AnywhereOnStage : SceneFinder {
    AnyRef Find(std::string_view path, std::string_view) const override {
        // The search with `true` runs when the first one finds nothing, so what the first finds
        // has precedence.
        const Ref<Node> active = Stage::Find(path);
        return active ? active : Stage::Find(path, true);
    }
};

// Store and Stored are overloaded by kind, so that std::visit on a value of the script picks the
// right preference call.
void Store(const std::string& key, int value) { Preferences::SetInt(key, value); }
void Store(const std::string& key, float value) { Preferences::SetFloat(key, value); }
void Store(const std::string& key, const std::string& value) { Preferences::SetString(key, value); }
// A preference of another kind never reads as the wanted value.
int Stored(const std::string& key, int wanted) { return Preferences::GetInt(key, ~wanted); }
// NAN is unequal to every number, itself included, so the fallback fails any comparison.
float Stored(const std::string& key, float) { return Preferences::GetFloat(key, NAN); }
// The fallback is longer than the wanted text that it ends with, so it can't equal it.
std::string Stored(const std::string& key, const std::string& wanted) {
    return Preferences::GetString(key, "no text, so not " + wanted);
}

// One player serves the whole script: the frame count, the picture rate and the log last from line
// to line, while `words` and `next` belong to the current line. `more` is a reference and must
// outlive the player.
class Player {
public:
    Player(bool watched, const ScriptLines& more) : watched(watched), more(more) {}

    // Throws a ScriptError when the line doesn't hold.
    void Run(const Words& line) {
        static const std::map<std::string, void (Player::*)()> verbs = {
            {"until", &Player::Until}, {"tap", &Player::Tap},       {"drag", &Player::Drag},
            {"wait", &Player::Wait},   {"expect", &Player::Expect}, {"shot", &Player::Shot},
            {"draw", &Player::Draw},   {"kill", &Player::Kill},     {"pinch", &Player::Pinch},
            {"type", &Player::Type},   {"key", &Player::Key},       {"focus", &Player::Focus},
            {"sleep", &Player::Sleep}, {"set", &Player::Set},       {"log", &Player::ExpectLog},
            {"call", &Player::Call},   {"pref", &Player::Pref},     {"stored", &Player::ExpectStored},
        };
        words = line;
        next = 1;
        // The line must have at least one word; both callers leave empty ones out.
        const auto verb = verbs.find(words[0].text);
        // A built-in verb wins over a line of the game with the same name. The game's lines take
        // all their words, so they need no check for leftovers.
        if (verb == verbs.end()) return RunLineOfTheGame();
        (this->*verb->second)();
        // Checked after the verb has done its work: "tap Close 2 3" taps twice and then fails on
        // the 3.
        if (next < words.size()) throw ScriptError("'" + words[next].text + "' is one word too many");
    }

    void Hear(std::string_view line) {  // from any thread
        const std::lock_guard lock(logLock);
        (log += line) += '\n';
    }

private:
    // ---- words
    bool HasWord() const { return next < words.size(); }
    std::string TakeWord() {
        if (!HasWord()) throw ScriptError("something is missing at the end");
        return words[next++].text;
    }
    // The word is used up when the whole of it is a number. "3rd" stays where it is, and the
    // caller may take it as a name.
    std::optional<float> TryNumber() {
        if (!HasWord() || words[next].quoted) return std::nullopt;
        const std::string& text = words[next].text;
        float number = 0;
        const char* const end = text.data() + text.size();
        if (std::from_chars(text.data(), end, number).ptr != end) return std::nullopt;
        next++;
        return number;
    }
    float TakeNumber() {
        if (const auto number = TryNumber()) return *number;
        throw ScriptError("a number is missing");
    }
    // Of a preference: 3 is a whole number, 3.0 is not, and "3" is a text.
    std::variant<int, float, std::string> TakeValue() {
        const auto number = TryNumber();
        if (!number) return TakeWord();
        // TryNumber has moved on, so the word is one back. A whole number is read again from its
        // text, since a float can't hold every int: 16777217 would become 16777216.
        const std::string& text = words[next - 1].text;
        if (text.find('.') != text.npos) return *number;
        return std::stoi(text);
    }
    bool TakeIf(const char* word) {
        const bool is = HasWord() && !words[next].quoted && words[next].text == word;
        next += is;
        return is;
    }

    // ---- time
    void Frame() {
        // The count stands before the ||, so it goes up whether or not somebody watches. At 30,
        // frames 1 to 29 go undrawn and the 30th is drawn.
        MainLoop::RunFrame(++frames % framesBetweenPictures == 0 || watched);
        // Thrown from here, the end of the game also breaks off whatever wait is running.
        if (MainLoop::IsQuitting()) throw ScriptError("the game has ended");
    }
    // False when it didn't come true within so many game seconds.
    template <class Condition>
    bool WaitFor(float seconds, Condition condition) {
        // The condition is tested before the clock and before the first frame. What holds already
        // costs no frame, and a wait of 0 seconds still looks once.
        for (const double end = Clock::UnscaledSeconds() + seconds; !condition(); Frame())
            if (Clock::UnscaledSeconds() >= end) return false;
        return true;
    }
    void Pass(float seconds) {
        // A condition that is never true makes this run frames until the time is over.
        WaitFor(seconds, [] { return false; });
    }

    // ---- places, in window pixels
    Vec2 TakePlace() {
        // Two bare numbers are a point in canvas units: 100 50 at 2 pixels a unit is the pixel
        // (200, 100).
        if (const auto x = TryNumber()) return Vec2{*x, TakeNumber()} * Screen::PixelsPerUnit();
        const std::string thing = TakeWord();
        ScreenReader::Place place;
        // The thing is looked up anew at each look, so no node is held across frames. `place` is
        // shared with the code below, which takes the pixel or the obstacle from the last look.
        const auto isFree = [&] {
            const Ref<Node> node = ScreenReader::Find(thing);
            place = node ? ScreenReader::PlaceOf(*node) : ScreenReader::Place{{}, "it isn't on the screen"};
            return place.pixel.has_value();
        };
        if (!WaitFor(tapPatience, isFree)) throw ScriptError("no finger reaches it: " + place.obstacle);

        // A finger lets what flies in arrive first.
        constexpr float slowEnough = 8;  // canvas units a frame
        Vec2 seen = *place.pixel;
        int calmLooks = 0;  // the first is no proof, and neither is the turn of a swing
        // The result is not used: a thing that never comes to rest is touched after a second where
        // it was last seen free.
        WaitFor(1, [&] {
            if (!isFree()) return false;
            const Vec2 moved = *place.pixel - std::exchange(seen, *place.pixel);
            // At 2 pixels a unit the limit is 16 pixels. Moves of 0, 10 and 6 pixels make three
            // calm looks and end the wait; a single move of 16 or more starts the count again.
            calmLooks = moved.Length() < slowEnough * Screen::PixelsPerUnit() ? calmLooks + 1 : 0;
            return calmLooks == 3;
        });
        return seen;
    }

    // ---- lines
    // "NAME", "NAME text" or "not" before either: does it hold now?
    struct Wish {
        bool negated = false;
        std::string thing;
        std::optional<std::string> text;
        // With "not", a missing thing fulfils the wish, and so does one that shows another text.
        bool Holds() const { return Shows() != negated; }
        bool Shows() const {
            // A name alone may also be that of the active scene. With a text, it has to be a thing
            // on the screen.
            if (!text && Scenes::Active() == thing) return true;
            const Ref<Node> node = ScreenReader::Find(thing);
            return node && (!text || ScreenReader::Matches(ScreenReader::TextOf(*node), *text));
        }
        std::string Found() const {
            const Ref<Node> node = ScreenReader::Find(thing);
            if (!node) return "it isn't on the screen";
            return negated ? "it is on the screen" : "it shows \"" + ScreenReader::TextOf(*node) + "\"";
        }
    };
    Wish TakeWish() {
        Wish wish;
        wish.negated = TakeIf("not");
        wish.thing = TakeWord();
        if (HasWord()) wish.text = TakeWord();
        return wish;
    }
    void Until() {
        const Wish wish = TakeWish();
        if (!WaitFor(patience, [&] { return wish.Holds(); })) throw ScriptError(wish.Found());
    }
    void Expect() {
        const Wish wish = TakeWish();
        if (!wish.Holds()) throw ScriptError(wish.Found());
    }
    void ExpectLog() {
        const std::string text = TakeWord();
        // Hear may be adding lines from another thread. The search covers the log since the script
        // began, so a line from before the last command counts too.
        const std::lock_guard lock(logLock);
        if (log.find(text) == log.npos) throw ScriptError("no line of the log has it");
    }
    void Wait() { Pass(TakeNumber()); }

    void Tap() {
        const Vec2 place = TakePlace();
        const float times = HasWord() ? TakeNumber() : 1;
        // Waits up to a second for touches to count at that place, and taps then in either case.
        WaitFor(1, [&] { return Touches::CountsNow(Screen::ToCanvas(place)); });
        // Frames pass while the finger is down, so the game sees it go down and up at different
        // times. For 2 taps that is down, 0.06 s, up, one frame, 0.12 s and the same again. A
        // fraction is cut off: 2.9 means 2.
        for (int i = 0; i < static_cast<int>(times); i++) {
            if (i > 0) Pass(hastySeconds);
            Input::TouchDown(finger, place);
            Pass(tapSeconds);
            Input::TouchUp(finger);
            Frame();
        }
    }
    // Both fingers, or one, on their way together.
    void Move(float seconds, const std::function<void(float share)>& place) {
        const double start = Clock::UnscaledSeconds();
        WaitFor(seconds, [&] {
            place(std::min(1.f, static_cast<float>(Clock::UnscaledSeconds() - start) / seconds));
            return false;
        });
        // Puts the fingers exactly on their goal whatever the last share was, and the frame after
        // it shows the game that place before the caller lifts them.
        place(1);
        Frame();
    }
    void Drag() {
        // Both places are settled, `from` first, before the finger goes down, so nothing is held
        // while the second is awaited.
        const Vec2 from = TakePlace(), to = TakePlace();
        const float seconds = HasWord() ? TakeNumber() : 0.3f;
        Input::TouchDown(finger, from);
        Move(seconds, [&](float share) { Input::TouchMove(finger, Lerp(from, to, share)); });
        Input::TouchUp(finger);
        Frame();
    }
    void Pinch() {
        const Vec2 middle = TakePlace();
        const float factor = TakeNumber(), apart = Screen::Pixels().x * 0.3f;
        // The wider distance is 0.3 of the screen's width either way. On 1000 pixels a factor of 2
        // goes from 150 to 300, and 0.5 from 300 to 150. Each finger stands half of that from the
        // middle.
        const float first = factor > 1 ? apart / factor : apart;
        const auto spread = [&](float share) { return Vec2{Lerp(first, first * factor, share) / 2, 0}; };
        Input::TouchDown(finger, middle - spread(0));
        Input::TouchDown(secondFinger, middle + spread(0));
        Move(0.4f, [&](float share) {
            Input::TouchMove(finger, middle - spread(share));
            Input::TouchMove(secondFinger, middle + spread(share));
        });
        Input::TouchUp(finger);
        Input::TouchUp(secondFinger);
        Frame();
    }
    void Type() {
        Input::Typed(TakeWord());
        Frame();
    }
    void Key() {
        const std::string name = TakeWord();
        // The window names a phone's back key "escape" too, so the game gets the same key from
        // both.
        Input::Key(name == "back" ? "escape" : name);
        Frame();
    }
    void Focus() {
        const bool on = TakeIf("on");
        if (!on && !TakeIf("off")) throw ScriptError("focus is 'on' or 'off'");
        // Touches end before the focus goes, in the same order as when the real window loses it.
        if (!on) Input::EndAllTouches();
        MainLoop::SetFocused(on);
        Frame();
    }
    void Sleep() {
        const float seconds = TakeNumber();
        // The steps nest as when an app goes to the background and returns. No frame runs between
        // them, so the game meets the skipped time in the frame at the end.
        MainLoop::SetFocused(false);
        MainLoop::SetPaused(true);
        Clock::SkipBackground(seconds);
        MainLoop::SetPaused(false);
        MainLoop::SetFocused(true);
        Frame();
    }
    void Set() {
        // Taken in a statement of its own, because C++ leaves open which argument of a call is
        // evaluated first.
        const std::string name = TakeWord();
        Settings::Set(name, TakeWord());
    }
    void Call() {
        std::vector<SceneCall> calls;
        if (!ReadSceneCalls(calls, {TakeWord()}, AnywhereOnStage()))
            throw ScriptError("there is no such node, or none of its components has that among its CALLS");
        calls.front().Run("");
        Frame();
    }
    void Pref() {
        const std::string key = TakeWord();
        // The way the value is written decides the kind stored: 3 an int, 3.0 a float and "3" a
        // text.
        std::visit([&](const auto& value) { Store(key, value); }, TakeValue());
        Preferences::Save();
    }
    void ExpectStored() {
        const std::string key = TakeWord();
        // Asked first, so that a missing key gets its own message and isn't compared by way of a
        // fallback.
        if (!Preferences::Has(key)) throw ScriptError("there is no such preference");
        const auto compare = [&](const auto& wanted) {
            const auto value = Stored(key, wanted);
            if (value != wanted) throw ScriptError(Format("it is {}", value));
        };
        std::visit(compare, TakeValue());
    }
    void RunLineOfTheGame() {
        const auto line = more.find(words[0].text);
        if (line == more.end()) throw ScriptError("there is no such line");
        std::vector<std::string> rest;
        while (HasWord()) rest.push_back(TakeWord());
        line->second(rest);
        if (frames > 0) Frame();
    }
    void Shot() {
        const std::string path = TakeWord();
        if (!Window::SaveScreenshot(path)) throw ScriptError("can't write it");
    }
    // Frame divides by this, so it must not fall below 1.
    void Draw() { framesBetweenPictures = std::max(1, static_cast<int>(TakeNumber())); }
    // Between two frames, when the disk has had its time: the same script leaves the same profile.
    void Kill() {
        while (Workers::Busy()) std::this_thread::yield();
        // Leaves without destructors, exit handlers or flushing of streams, so this line gets no
        // answer and no later line runs.
        std::_Exit(0);
    }

    const bool watched;
    const ScriptLines& more;
    Words words;
    size_t next = 1;
    // Also tells RunLineOfTheGame whether the game has begun: while it is 0, the game's lines
    // bring no frame.
    int frames = 0;
    int framesBetweenPictures = 30;  // nobody watches; a picture now and then is proof enough
    std::mutex logLock;
    std::string log;  // all lines so far
};

// Whoever writes the lines hears how each went, and decides on the next.
int Converse(Player& player) {
    // Flushed after each answer, since output into a pipe is buffered and the other side would
    // wait for it. Empty lines get a "yes" as well, so there is one answer to each line.
    for (std::string line; std::getline(std::cin, line); std::fflush(stdout)) {
        try {
            if (const Words words = Split(line); !words.empty()) player.Run(words);
            std::puts("yes");
        } catch (const std::exception& error) {
            std::printf("no: %s\n", error.what());
        }
    }
    return 0;
}

int Follow(Player& player, const std::string& path) {
    const auto script = Files::Read(path);
    if (!script) {
        std::fprintf(stderr, "no script %s\n", path.c_str());
        return 2;
    }
    // The status is 0 when the lines held, 1 when one failed and 2 above when the script can't be
    // read. `number` counts from 0 and goes up for empty lines too, hence the + 1 in the message.
    int number = 0, status = 0;
    for (size_t start = 0; start < script->size() && status == 0; number++) {
        // A last line without a line break makes find return npos, which the minimum turns into
        // the end of the script.
        const size_t end = std::min(script->find('\n', start), script->size());
        const std::string line = script->substr(start, end - start);
        start = end + 1;
        const Words words = Split(line);
        if (words.empty()) continue;
        try {
            player.Run(words);
        } catch (const std::exception& error) {
            std::fprintf(stderr, "%s:%d: %s\n  %s\n%s\n", path.c_str(), number + 1, line.c_str(),
                         error.what(), ScreenReader::Describe().c_str());
            Window::SaveScreenshot(Files::Temporary() + "/failed.png");
            std::fprintf(stderr, "its picture: %s/failed.png\n", Files::Temporary().c_str());
            status = 1;
        }
    }
    return status;
}

}  // namespace

int PlayScript(const std::string& path, bool watched, const ScriptLines& more) {
    Player player(watched, more);
    // The listener refers to the local player, so it has to be taken away again below before the
    // player is gone.
    Log::Listen([&](std::string_view line) { player.Hear(line); });
    const int status = path == "-" ? Converse(player) : Follow(player, path);
    Log::Listen({});
    return status;
}
