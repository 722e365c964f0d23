/*
 * Reads the text form of a scene, one line at a time, into nodes with settings, components and
 * children. Line cuts a single line into words and values; Parser uses the indentation to decide
 * which open node or component a line belongs to. A line that starts with "+" is a component, one
 * with "~" changes an existing node, and others are nodes or further settings of the component
 * above. Mistakes are reported with path and line number, and reading goes on with the next line.
 */
#include "engine/scene/scene_file.h"

#include "engine/core/format.h"

namespace {

constexpr size_t deepestList = 16, deepestNode = 64;

// Reads one line from left to right.
class Line {
public:
    explicit Line(std::string_view text) : text(text) {}

    void SkipSpaces() {
        while (!text.empty() && (text.front() == ' ' || text.front() == '\t' || text.front() == '\r'))
            text.remove_prefix(1);
    }
    bool AtEnd() {
        SkipSpaces();
        // A "#" starts a remark where a new word would begin; in "tint=#fff" it belongs to the
        // value.
        return text.empty() || text.front() == '#';
    }
    bool Take(char c) {
        SkipSpaces();
        if (text.empty() || text.front() != c) return false;
        text.remove_prefix(1);
        return true;
    }
    // Up to one of `ends`, or a quoted text.
    std::string Word(std::string_view ends) {
        // The end character itself is left for the caller. Quotes let a word contain it, as in
        // anchor="bottom left".
        SkipSpaces();
        if (Take('"')) return Quoted();
        const size_t end = std::min(text.find_first_of(ends), text.size());
        std::string word(text.substr(0, end));
        while (!word.empty() && (word.back() == ' ' || word.back() == '\r')) word.pop_back();
        text.remove_prefix(end);
        return word;
    }
    SceneValue Value(std::string_view ends, size_t depth = 0) {
        SceneValue value;
        // At the deepest level a "[" is read as plain text, which bounds the recursion.
        if (depth == deepestList || !Take('[')) {
            SkipSpaces();
            // A call may hold spaces, commas and quotes inside its brackets: Node.Method("a, b").
            const size_t open = text.find_first_of(std::string(ends) + "(\"");
            if (open != std::string_view::npos && text[open] == '(') {
                // The call goes up to the first ")", or to the end of the line if there is none,
                // and keeps its quotes as written.
                const size_t close = std::min(text.find(')', open), text.size() - 1);
                value.text = text.substr(0, close + 1);
                text.remove_prefix(close + 1);
            } else {
                value.text = Word(ends);
            }
            return value;
        }
        value.isList = true;
        // A list without "]" ends with its line. "[1,2,]" has two items, "[1,,2]" three with an
        // empty one in the middle.
        while (!AtEnd() && !Take(']')) {
            value.list.push_back(Value(",]", depth + 1));
            Take(',');
        }
        return value;
    }

private:
    std::string Quoted() {
        std::string word;
        while (!text.empty() && text.front() != '"') {
            if (text.front() == '\\' && text.size() > 1) {
                text.remove_prefix(1);
                // \n is a line break; before other characters the backslash just drops out, which
                // gives \" and \\.
                word += text.front() == 'n' ? '\n' : text.front();
            } else {
                word += text.front();
            }
            text.remove_prefix(1);
        }
        if (!text.empty()) text.remove_prefix(1);
        return word;
    }

    std::string_view text;
};

class Parser {
public:
    explicit Parser(SceneFile& file) : file(file) {}

    // Lines at the same or a greater indent are closed first: after A at 0, B at 2 and C at 4, a
    // line at 2 closes C and B and belongs to A. A tab counts as one character.
    void Add(std::string_view text, int number) {
        const size_t indent = text.find_first_not_of(" \t\r");
        if (indent == std::string_view::npos || text[indent] == '#') return;
        Line line(text.substr(indent));
        while (!open.empty() && open.back().indent >= indent) open.pop_back();

        if (line.Take('+')) {
            if (open.empty() || open.back().component)
                return Complain(number, "a component needs a node above it");
            SceneNode& node = *open.back().node;
            node.components.push_back({line.Word(" \t"), {}, number});
            TakeSettings(line, node.components.back().settings, number);
            open.push_back({indent, &node, true});
            return;
        }
        if (!open.empty() && open.back().component) {  // a component's settings go on
            // The last component is still the right one, since another "+" line would have closed
            // or failed to join this one.
            TakeSettings(line, open.back().node->components.back().settings, number);
            return;
        }
        if (open.size() >= deepestNode) return Complain(number, "nodes lie too deep in each other");
        const bool changes = line.Take('~');
        SceneNode node;
        node.name = line.Word(" \t:");
        node.changes = changes;
        node.line = number;
        if (line.Take(':')) node.copyOf = line.Word(" \t");
        TakeSettings(line, node.settings, number);
        // Before the first node, "canvas" holds settings of the file. Later on it is a name like
        // others.
        if (node.name == "canvas" && open.empty() && file.nodes.empty()) {
            file.canvas = node.settings;
            return;
        }
        auto& siblings = open.empty() ? file.nodes : open.back().node->children;
        // This may move the siblings in memory, but none of them is open any more: their indent
        // was no smaller, so they were closed above.
        siblings.push_back(std::move(node));
        open.push_back({indent, &siblings.back(), false});
    }

private:
    struct Open {
        size_t indent;
        SceneNode* node;
        bool component;
    };

    void TakeSettings(Line& line, std::vector<SceneSetting>& settings, int number) {
        while (!line.AtEnd()) {
            SceneSetting setting;
            setting.name = line.Word("= \t");
            setting.line = number;
            // The rest of the line is dropped; settings read before this one stay.
            if (!line.Take('='))
                return Complain(number, "'" + setting.name + "' is followed by no value (name=value)");
            setting.value = line.Value(" \t");
            settings.push_back(std::move(setting));
        }
    }
    void Complain(int number, const std::string& what) {
        Log::Fault(Format("{}:{}: {}", file.path, number, what));
    }

    SceneFile& file;
    std::vector<Open> open;  // the nodes that the next line may belong to; they stay put while open
};

}  // namespace

// With no end characters a plain value takes the whole text, spaces and commas included.
SceneValue ParseSceneValue(std::string_view text) { return Line(text).Value(""); }

SceneFile SceneFile::Parse(std::string path, std::string_view text) {
    SceneFile file;
    file.path = std::move(path);
    Parser parser(file);
    for (int number = 1; !text.empty(); number++) {
        const size_t end = std::min(text.find('\n'), text.size());
        parser.Add(text.substr(0, end), number);
        // The last line may lack its line break, and then end + 1 would lie beyond the text.
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return file;
}
