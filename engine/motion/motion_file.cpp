/*
 * Splits a text into lines of words and hands those words to the readers of typed fields. The
 * constructor does all the splitting and keeps only lines with at least one word, which is why the
 * other methods may use the first word unasked. A mistake is logged and reading goes on with the
 * next setting or line.
 */
#include "engine/motion/motion_file.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/built_in.h"

MotionFile::MotionFile(std::string path, std::string_view text) : path(std::move(path)) {
    // Empty rows and comments count too, so the numbers in the log match the file.
    for (int number = 1; !text.empty(); number++) {
        const size_t end = std::min(text.find('\n'), text.size());
        std::string_view row = text.substr(0, end);
        // The last row may lack its line break, hence the limit.
        text.remove_prefix(std::min(end + 1, text.size()));

        // Has to look at the row before its leading blanks are cut off.
        Line line{number, row.starts_with(' ') || row.starts_with('\t'), {}};
        while (true) {
            row.remove_prefix(std::min(row.find_first_not_of(" \t\r"), row.size()));
            // Behind other words only a lone # begins a comment: #ffffff is a colour.
            if (row.empty() || row.starts_with("# ") || (line.words.empty() && row.front() == '#')) break;
            const size_t length = std::min(row.find_first_of(" \t\r"), row.size());
            line.words.emplace_back(row.substr(0, length));
            row.remove_prefix(length);
        }
        if (!line.words.empty()) lines.push_back(std::move(line));
    }
}

std::optional<MotionFile> MotionFile::Open(const std::string& path) {
    if (const auto text = BuiltIn::Read(path)) return MotionFile(path, *text);
    Log::Fault(Format("there is no {}", path));
    return {};
}

void MotionFile::Complain(const Line& line, const std::string& what) const {
    Log::Fault(Format("{}:{}: {} {}", path, line.number, line.words.front(), what));
}

void MotionFile::ReadSettings(const Line& line, size_t first, const Fields& fields) const {
    for (size_t i = first; i < line.words.size(); i++) {
        const std::string& word = line.words[i];
        // Only the first = divides, so a value may contain others. A word without one gets the
        // same complaint as an unknown name, while `name=` passes an empty value on.
        const size_t equals = std::min(word.find('='), word.size());
        const Field* const field = fields.Find(word.substr(0, equals));
        if (!field || equals == word.size())
            Complain(line, Format("has no setting {}", word));
        else if (!field->kind->read(field->place, {word.substr(equals + 1)}, Nowhere()))
            Complain(line, Format("{} should be {}", word, field->kind->expects));
    }
}

void MotionFile::ReadField(const Line& line, const Fields& fields) const {
    const Field* const field = fields.Find(line.words.front());
    if (!field)
        Complain(line, "is unknown here");
    else if (!ReadWords(line, 1, field->kind->read, field->place))
        Complain(line, Format("should be {}", field->kind->expects));
}

bool MotionFile::ReadWords(const Line& line, size_t first, decltype(FieldKind::read) read, void* into) {
    SceneValue all;
    all.isList = true;
    // Two words or more go to the reader only as a list. No words at all make an empty list, which
    // the reader may refuse.
    for (size_t i = first; i < line.words.size(); i++) all.list.push_back({line.words[i]});
    // A single word may be a value, or a list of one.
    return (all.list.size() == 1 && read(into, all.list.front(), Nowhere())) || read(into, all, Nowhere());
}

// These files have no scene around them, so a lookup of any reference comes back empty.
const SceneFinder& MotionFile::Nowhere() {
    static const struct : SceneFinder {
        AnyRef Find(std::string_view, std::string_view) const override { return {}; }
    } nowhere;
    return nowhere;
}
