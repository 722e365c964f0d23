#pragma once
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/files/built_in.h"
#include "engine/scene/fields.h"

// The text of a figure, clip or particle file: lines of words. docs/motion.md tells how to write one.
// Mistakes are logged with file and line; what can be read is kept.
class MotionFile {
public:
    struct Line {
        int number = 0;
        bool deeper = false;  // it belongs to the last line that isn't
        std::vector<std::string> words;
    };

    MotionFile(std::string path, std::string_view text);
    // Among the built-in files; none, with a log line, when there is no such file.
    static std::optional<MotionFile> Open(const std::string& path);
    // What such a file describes, read once; none when there is no such file.
    template <class T>
    static std::shared_ptr<const T> Find(const std::string& path) {
        static std::map<std::string, std::shared_ptr<const T>> read;
        auto& known = read[BuiltIn::Folder() + "/" + path];
        if (!known)
            if (const auto file = Open(path)) known = std::make_shared<T>(*file);
        return known;
    }

    void Complain(const Line& line, const std::string& what) const;
    // The words from `first` on as one value.
    template <class T>
    bool Read(const Line& line, size_t first, T& into) const {
        Fields fields;
        fields.Add("", into);
        if (ReadWords(line, first, fields.all.front().kind->read, &into)) return true;
        Complain(line, std::string("should be ") + FieldType<T>::expects);
        return false;
    }
    // The words from `first` on as settings: name=value.
    void ReadSettings(const Line& line, size_t first, const Fields& fields) const;
    // The words from the second on, into the field that the first one names.
    void ReadField(const Line& line, const Fields& fields) const;

    std::string path;
    std::vector<Line> lines;

private:
    static bool ReadWords(const Line& line, size_t first, decltype(FieldKind::read) read, void* into);
    static const SceneFinder& Nowhere();
};
