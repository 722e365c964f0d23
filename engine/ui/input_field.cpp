/*
 * Edits a text at its end. Typed text and keys go through Change, which filters, shortens and
 * raises onChange, while SetText stores and shows without any of that. What an input method is
 * still composing is kept apart from the text and only shown. Input knows who has the focus; Show
 * puts text, composition and caret together for the label.
 */
#include "engine/ui/input_field.h"

#include "engine/core/clock.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/button.h"

namespace {

constexpr float blinkTime = 0.53f;

// In UTF-8 the later bytes of a letter have the form 10xxxxxx; any other byte begins one.
bool BeginsLetter(char c) { return (c & 0xC0) != 0x80; }

int Letters(const std::string& text) {
    return static_cast<int>(std::count_if(text.begin(), text.end(), BeginsLetter));
}
std::string FirstLetters(const std::string& text, int count) {
    size_t end = 0;
    // Having counted down to 0, it still takes the bytes that belong to the last letter: "aéb" cut
    // to 2 keeps three bytes, "aé".
    while (end < text.size() && (count > 0 || !BeginsLetter(text[end])))
        if (BeginsLetter(text[end++])) count--;
    return text.substr(0, end);
}

}  // namespace

bool InputField::IsFocused() const { return Input::IsTyping(this); }

void InputField::Focus() {
    if (!GroupsLetReact(*this)) return;
    const Vec2 corner = Screen::ToPixels(node->ToCanvas() * node->LocalRect().Min());
    const Vec2 size = node->WorldScale() * 100 * node->Size() * Screen::PixelsPerUnit();
    Input::StartTyping(this, {corner.x, corner.y, size.x, size.y});
    blink = 0;
    Show();
}

void InputField::OnTypingEnded() {
    composing.clear();
    Show();
}

void InputField::SetText(std::string to) {
    text = std::move(to);
    Show();
}

void InputField::Change(std::string to) {
    if (digits) std::erase_if(to, [](char c) { return c < '0' || c > '9'; });
    if (!lines) std::erase_if(to, [](char c) { return c == '\n' || c == '\r'; });
    if (limit > 0) to = FirstLetters(to, limit);
    blink = 0;
    // Compared before the move empties `to`. A letter typed into a field for digits is filtered
    // out again and raises nothing.
    const bool changed = to != text;
    SetText(std::move(to));
    if (changed) onChange.Raise(text);
}

void InputField::OnTyped(const std::string& typed) {
    composing.clear();
    Change(text + typed);
}

void InputField::OnComposing(const std::string& shown) {
    composing = shown;
    Show();
}

void InputField::OnKey(const std::string& name) {
    if (!composing.empty()) return;  // the input method's own
    if (name == "backspace") {
        // On an empty text the count is -1; the result is empty too, so onChange stays silent.
        Change(FirstLetters(text, Letters(text) - 1));
    } else if (name == "enter" && lines) {
        Change(text + "\n");
    } else if (name == "enter") {
        // Comes before the event, so that it can't undo a focus set by a listener.
        Leave();
        onSubmit.Raise(text);
    } else if (name == "escape") {
        Leave();
    }
}

void InputField::OnFrame() {
    // Without focus it goes on while a caret is still shown, so that Show can take it away.
    if (!IsFocused() && !caret) return;
    blink += Clock::UnscaledFrameTime();
    const bool visible = IsFocused() && std::fmod(blink, 2 * blinkTime) < blinkTime;
    if (visible != caret) Show();
}

// The caret is a letter of the label, so that it stands wherever the text has got to; while it blinks it
// keeps its room.
void InputField::Show() {
    caret = IsFocused() && std::fmod(blink, 2 * blinkTime) < blinkTime;
    const std::string all = text + composing;
    if (placeholder) placeholder->node->SetActive(all.empty() && !IsFocused());
    if (!label) return;
    std::string shown;
    // One dot for each letter rather than each byte, so "é" shows one.
    if (secret)
        for (int i = Letters(all); i > 0; i--) shown += "•";
    else
        shown = all;
    if (IsFocused()) shown += caret ? "|" : "<color=#00000000>|</color>";
    label->SetText(std::move(shown));
}
