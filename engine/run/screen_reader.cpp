/*
 * Walks the stage's node tree and answers what a person looking at the screen could make out:
 * which nodes are drawn, what text they show and where a finger would reach them. A node counts as
 * visible when its own graphic passes the tests for colour, size, screen, masks and fading, or
 * when something below it does. Finding a thing by name or text builds on that test, and PlaceOf
 * then probes points of the visible part against the touch system. Nothing is remembered between
 * calls, so an answer holds for the stage as it was at that moment.
 */
#include "engine/run/screen_reader.h"

#include <fnmatch.h>

#include <charconv>
#include <set>

#include "engine/core/format.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/graphic.h"
#include "engine/draw/text.h"
#include "engine/input/pointer.h"
#include "engine/input/touches.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "engine/scene/stage.h"

namespace {

constexpr float faintest = 0.02f;  // less can't be seen

// The canvas has its origin in the middle, so what is compared with this must be in canvas units
// around that point.
Rect WholeScreen() { return Rect::Around({}, Screen::CanvasSize()); }

// No window around the node cuts this place off.
bool IsInsideMasks(const Node& node, Vec2 canvas) {
    // The walk starts at the parent, so a mask on the node itself doesn't count against it.
    for (Ref<Node> at = node.Parent(); at; at = at->Parent())
        if (at->Get<Mask>() && !at->ContainsCanvasPoint(canvas)) return false;
    return true;
}

// Group alphas multiply up the tree: 0.1 inside 0.1 makes 0.01, which is faded although neither
// group is so alone.
bool IsFaded(const Node& node) {
    float alpha = 1;
    for (Ref<Node> at = const_cast<Node*>(&node); at; at = at->Parent())
        if (const Ref<CanvasGroup> group = at->Get<CanvasGroup>()) alpha *= group->alpha;
    return alpha < faintest;
}

// Is something of it drawn on the screen? Its children don't count.
bool IsDrawn(const Node& node) {
    const Ref<Graphic> graphic = node.Get<Graphic>();
    if (!node.IsActive() || !graphic || !graphic->IsActive() || graphic->GetColour().a < faintest)
        return false;
    const Rect shown = node.WorldRect();
    const Vec2 size{std::abs(shown.width), std::abs(shown.height)};  // it may be mirrored
    // World measures become canvas units here: a world width of 0.005 makes 0.5 and fails the
    // minimum of one unit below.
    const Rect rect = Rect::Around(shown.Centre() * 100, size * 100);
    if (rect.width < 1 || rect.height < 1 || !rect.Overlaps(WholeScreen())) return false;
    // One point stands for the whole node in the mask test: the middle of the part that lies on
    // the screen.
    return IsInsideMasks(node, rect.Intersection(WholeScreen()).Centre()) && !IsFaded(node);
}

// What of a thing a finger would aim at: itself, or the first visible part of it.
const Node* VisiblePart(const Node& node) {
    // Depth first, a parent before its children. An inactive node ends the search for its whole
    // branch.
    if (!node.IsActive()) return nullptr;
    if (IsDrawn(node)) return &node;
    for (int i = 0; i < node.ChildCount(); i++)
        if (const Node* const part = VisiblePart(*node.Child(i))) return part;
    return nullptr;
}

std::string WithoutTags(const std::string& text) {
    std::string plain;
    bool inTag = false;
    for (const char c : text) {
        // The bracket is noted before the copy and its end after it, so both brackets go too:
        // "<b>Hi</b>" becomes "Hi".
        if (c == '<') inTag = true;
        if (!inTag && c != '\r') plain += c;
        if (c == '>') inTag = false;
    }
    return plain;
}

std::string ShownText(const Node& node) {
    const Ref<Text> text = node.Get<Text>();
    return text && IsDrawn(node) ? WithoutTags(text->GetText()) : "";
}

// "Settings/Close": a Close somewhere below a Settings.
bool HasPath(const Node& node, std::string_view path) {
    // The last step must be the node's own name, and the rest may fit any ancestor: "A/C" fits a C
    // in a B in an A. The search goes on past a fitting ancestor whose own ancestors don't fit.
    const size_t slash = path.rfind('/');
    if (node.name != path.substr(slash == path.npos ? 0 : slash + 1)) return false;
    if (slash == path.npos) return true;
    for (Ref<Node> above = node.Parent(); above; above = above->Parent())
        if (HasPath(*above, path.substr(0, slash))) return true;
    return false;
}

// Takes "[2]" off the name.
int TakeNumber(std::string& thing) {
    // "Card[2]" becomes "Card" and 2. "Card[x]" keeps its whole name and counts as the first.
    const size_t bracket = thing.rfind('[');
    int number = 1;
    if (bracket == thing.npos || !thing.ends_with(']')) return number;
    const char* const end = thing.data() + thing.size() - 1;
    if (std::from_chars(thing.data() + bracket + 1, end, number).ptr != end) return 1;
    thing.resize(bracket);
    return number;
}

Ref<Node> FindVisible(const std::function<bool(const Node&)>& fits, int number) {
    Ref<Node> found;
    Stage::Root().ForEachBelow([&](const Node& node) {
        // The countdown stands last, so a node is counted after it has passed the other tests.
        // "[0]" finds nothing, as the count goes straight to -1.
        if (!found && node.IsActive() && fits(node) && VisiblePart(node) && --number == 0)
            found = const_cast<Node*>(&node);
    });
    return found;
}

bool HearsTouches(const Node& node) {
    return std::ranges::any_of(node.Components(), [](const auto& component) {
        return dynamic_cast<const TouchListener*>(component.get()) != nullptr;
    });
}

// Is `other` drawn after `node`?
bool IsInFront(const Node& other, const Node& node) {
    // The order of the walk stands for the order of drawing. `inFront` is set before `seen`, so a
    // node isn't in front of itself.
    bool seen = false, inFront = false;
    Stage::Root().ForEachBelow([&](const Node& at) {
        if (&at == &other) inFront = seen;
        if (&at == &node) seen = true;
    });
    return inFront;
}

}  // namespace

namespace ScreenReader {

Ref<Node> Find(const std::string& thing) {
    std::string name = thing;
    const int number = TakeNumber(name);
    // Names win over texts. Each search gets the full number, so matches by name and by text are
    // not added up.
    if (const Ref<Node> named = FindVisible([&](const Node& node) { return HasPath(node, name); }, number))
        return named;
    return FindVisible([&](const Node& node) { return Matches(ShownText(node), name); }, number);
}

bool Shows(const Node& node) { return VisiblePart(node) != nullptr; }

std::string TextOf(const Node& node) {
    std::string text = ShownText(node);
    // The node's own text comes first, then the first one found below it; texts are not joined.
    for (int i = 0; i < node.ChildCount() && text.empty(); i++) text = TextOf(*node.Child(i));
    return text;
}

bool Matches(const std::string& text, const std::string& pattern) {
    // Equality is tried first, so that a text with brackets or stars matches itself. An empty text
    // fits an empty pattern but not "*".
    return text == pattern || (!text.empty() && fnmatch(pattern.c_str(), text.c_str(), FNM_NOESCAPE) == 0);
}

// Tries the middle first, then other places, as one would with a thing that is half covered.
Place PlaceOf(const Node& node) {
    const Node* const part = VisiblePart(node);
    if (!part) return {{}, "it can't be seen"};
    const Rect rect = part->LocalRect();
    std::string obstacle = "it lies outside the screen";
    for (const float x : {.5f, .25f, .75f, .1f, .9f})
        for (const float y : {.5f, .25f, .75f, .1f, .9f}) {
            // Shares of the local rect go through the part's transform, so a turned or scaled part
            // is still probed on itself.
            const Vec2 place = part->ToCanvas() * (rect.Min() + rect.Size() * Vec2{x, y});
            if (!WholeScreen().Contains(place) || !IsInsideMasks(*part, place)) continue;
            const Ref<Node> hit = Touches::Hit(place);
            // A hit is no obstacle when it belongs to the node, contains it, as a button does its
            // label, or is drawn before it.
            if (!hit || hit->IsBelow(&node) || node.IsBelow(hit.Get()) || !IsInFront(*hit, node))
                return {Screen::ToPixels(place), {}};
            obstacle = hit->Path() + " covers it";
        }
    return {{}, obstacle};
}

std::vector<std::string> Texts() {
    std::vector<std::string> texts;
    Stage::Root().ForEachBelow([&](const Node& node) {
        if (std::string text = ShownText(node); !text.empty()) texts.push_back(std::move(text));
    });
    return texts;
}

std::vector<Ref<Node>> Things() {
    std::vector<Ref<Node>> things;
    std::set<const Node*> known;
    Stage::Root().ForEachBelow([&](const Node& node) {
        if (!IsDrawn(node)) return;
        Ref<Node> at = const_cast<Node*>(&node);
        while (at && !HearsTouches(*at)) at = at->Parent();
        // A button with a drawn background and a drawn label is listed once, at the first of them.
        if (at && known.insert(at.Get()).second) things.push_back(at);
    });
    return things;
}

std::string Describe() {
    std::string texts, things;
    for (const std::string& text : Texts()) texts += Format(" \"{}\"", text);
    for (const Ref<Node>& thing : Things()) things += "\n  " + thing->Path();
    return Format("on screen: scene {}\ntexts:{}\nto tap:{}", Scenes::Active(), texts, things);
}

}  // namespace ScreenReader
