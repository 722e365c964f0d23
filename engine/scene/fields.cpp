/*
 * Turns the text of scene values into typed fields and into calls of component methods. The
 * readers report a value that does not fit by returning false and leave the message to their
 * caller. A bound method is kept by name: ReadSceneCalls picks the component that knows it, and
 * SceneCall::Run asks that component for it again at each call.
 */
#include "engine/scene/fields.h"

#include <charconv>
#include <cmath>

#include "engine/core/format.h"
#include "engine/scene/node.h"
#include "engine/scene/scene_file.h"

namespace {

// The whole text must be one finite number, so "5 " and "inf" fail and leave `into` as it was.
// from_chars takes no leading plus, hence its removal: "+5" gives 5.
template <class T>
bool Number(std::string_view text, T& into) {
    if (!text.empty() && text.front() == '+') text.remove_prefix(1);
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc{} || end != text.data() + text.size()) return false;
    if (!std::isfinite(static_cast<double>(value))) return false;
    into = value;
    return true;
}

// Reads exactly N numbers with commas between. A failure may leave `into` half filled, so callers
// read into an array of their own first.
template <size_t N>
bool Numbers(std::string_view text, float (&into)[N]) {
    for (size_t i = 0; i < N; i++) {
        const size_t end = std::min(text.find(','), text.size());
        // A comma must follow every number but the last: for N = 2, "3,4" passes, while "3" fails
        // at the first number and "3,4,5" at the second.
        if ((i + 1 < N) != (end < text.size()) || !Number(text.substr(0, end), into[i])) return false;
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return true;
}

}  // namespace

// What lies outside the copied subtree is not in the map, so a reference to it keeps pointing at
// the original.
void Repoint(AnyRef& reference, const CopyMap& copies) {
    const auto copy = copies.find(reference.Target());
    if (copy != copies.end()) reference = AnyRef(copy->second);
}

// The first match wins; with FIELDS_WITH that is the base class's field, since the base describes
// its own first.
const Field* Fields::Find(std::string_view name) const {
    for (const Field& field : all)
        if (field.name == name) return &field;
    return nullptr;
}

bool FieldType<bool>::Read(bool& field, const SceneValue& value, const SceneFinder&) {
    const bool yes = value.text == "yes" || value.text == "true" || value.text == "1";
    if (!yes && value.text != "no" && value.text != "false" && value.text != "0") return false;
    field = yes;
    return true;
}
bool FieldType<int>::Read(int& field, const SceneValue& value, const SceneFinder&) {
    return Number(value.text, field);
}
bool FieldType<int64_t>::Read(int64_t& field, const SceneValue& value, const SceneFinder&) {
    return Number(value.text, field);
}
bool FieldType<float>::Read(float& field, const SceneValue& value, const SceneFinder&) {
    return Number(value.text, field);
}
bool FieldType<double>::Read(double& field, const SceneValue& value, const SceneFinder&) {
    return Number(value.text, field);
}
bool FieldType<std::string>::Read(std::string& field, const SceneValue& value, const SceneFinder&) {
    field = value.text;
    return !value.isList;
}
bool FieldType<Vec2>::Read(Vec2& field, const SceneValue& value, const SceneFinder&) {
    float n[2];
    if (!Numbers(value.text, n)) return false;
    field = {n[0], n[1]};
    return true;
}
bool FieldType<Rect>::Read(Rect& field, const SceneValue& value, const SceneFinder&) {
    float n[4];
    if (!Numbers(value.text, n)) return false;
    field = {n[0], n[1], n[2], n[3]};
    return true;
}
bool FieldType<Colour>::Read(Colour& field, const SceneValue& value, const SceneFinder&) {
    return field.Parse(value.text);
}

bool ReadSceneCalls(std::vector<SceneCall>& calls, const SceneValue& value, const SceneFinder& finder) {
    if (value.isList) {
        bool ok = true;
        // The recursive call stands before ok, so one bad entry does not keep the later ones from
        // being bound.
        for (const SceneValue& each : value.list) ok = ReadSceneCalls(calls, each, finder) && ok;
        return ok;
    }
    const std::string_view text = value.text;
    const size_t open = std::min(text.find('('), text.size());
    // Only the last dot before the bracket counts: "Menu/Box.Show(1.5)" splits into node
    // "Menu/Box", method "Show" and constant "1.5".
    const size_t dot = text.substr(0, open).rfind('.');
    if (dot == std::string_view::npos) return false;
    SceneCall call;
    call.method = text.substr(dot + 1, open - dot - 1);
    // For "Box.Show()" open + 2 equals the size, so empty brackets count as no constant and the
    // event's argument is passed instead.
    if (open + 2 < text.size()) {
        call.hasConstant = true;
        call.constant = ParseSceneValue(text.substr(open + 1, text.size() - open - 2));
    }
    const AnyRef node = finder.Find(text.substr(0, dot), "Node");
    const auto* const target = static_cast<Node*>(node.Target());
    if (!target) return false;
    for (const auto& component : target->Components()) {
        Calls known;
        known.wanted = call.method;
        component->DescribeCalls(known);
        // Calls::Add sets run only for the wanted name, so an empty one means that this component
        // lacks the method. The first component that has it is bound.
        if (!known.run) continue;
        call.target = component.get();
        calls.push_back(std::move(call));
        return true;
    }
    return false;
}

void SceneCall::Run(const std::string& argument) const {
    if (!target) return;
    Guarded([&] { return target->node->Path() + " " + method; },
            [&] {
                Calls known;
                known.wanted = method;
                target->DescribeCalls(known);
                // The event's argument takes the same way as a written constant; a text that the
                // parameter's type cannot read throws inside Guarded.
                known.run(hasConstant ? constant : SceneValue{argument, {}, false});
            });
}
