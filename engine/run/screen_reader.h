#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/core/geometry.h"
#include "engine/core/object.h"

class Node;

// The screen as somebody sees it who looks for a thing to tap: hidden, covered and cut-off things don't
// count. A thing is named by its node's name, by a path ("Settings/Close", which may leave steps out) or by
// the text it shows; "Card[2]" is the second one of that name. In texts * stands for anything.
namespace ScreenReader {

Ref<Node> Find(const std::string& thing);
bool Shows(const Node& node);  // something of it is drawn, covered or not
// The text at this node or below it, without its tags.
std::string TextOf(const Node& node);
bool Matches(const std::string& text, const std::string& pattern);

struct Place {
    std::optional<Vec2> pixel;  // where a finger would reach it
    std::string obstacle;       // else what is in the way
};
Place PlaceOf(const Node& node);

std::vector<std::string> Texts();
std::vector<Ref<Node>> Things();  // that are drawn and hear touches, covered or not
std::string Describe();           // both, for somebody who wonders what went wrong

}  // namespace ScreenReader
