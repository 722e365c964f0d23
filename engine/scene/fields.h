#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/geometry.h"
#include "engine/core/type_name.h"

// How classes tell which of their members scene files may set, and which methods they may call:
//
//     FIELDS(room, starNumText)      CALLS(OnClick, Close)
//
// at the end of the class. FIELDS_WITH(Base, ...) and CALLS_WITH(Base, ...) keep those of the base class.

class Node;
class Component;

// What a scene file wrote behind `name=`: one text, or a list of values.
struct SceneValue {
    std::string text;
    std::vector<SceneValue> list;
    bool isList = false;
};

// Looks up what a reference in a scene file means, seen from the component that holds it.
class SceneFinder {
public:
    virtual ~SceneFinder() = default;
    virtual AnyRef Find(std::string_view path, std::string_view type) const = 0;
};

// From originals to their copies, while a subtree is copied.
using CopyMap = std::unordered_map<const Object*, Object*>;
void Repoint(AnyRef& reference, const CopyMap& copies);

// How a type of field is read from a scene file. Specialise it for types of your own.
template <class T, class = void>
struct FieldType;

struct FieldKind {
    bool (*read)(void* field, const SceneValue&, const SceneFinder&);
    void (*copy)(void* to, const void* from, const CopyMap&);
    const char* expects;  // "a number", for the error line
};

struct Field {
    const char* name;
    void* place;
    const FieldKind* kind;
};

class Fields {
public:
    template <class T>
    void Add(const char* name, T& field) {
        all.push_back({name, &field, &kind<T>});
    }
    const Field* Find(std::string_view name) const;

    std::vector<Field> all;

private:
    template <class T>
    static constexpr FieldKind kind = {[](void* field, const SceneValue& value, const SceneFinder& finder) {
                                           return FieldType<T>::Read(*static_cast<T*>(field), value, finder);
                                       },
                                       [](void* to, const void* from, const CopyMap& copies) {
                                           FieldType<T>::Copy(*static_cast<T*>(to),
                                                              *static_cast<const T*>(from), copies);
                                       },
                                       FieldType<T>::expects};
};

template <class T>
struct PlainField {
    static void Copy(T& to, const T& from, const CopyMap&) { to = from; }
};

#define PLAIN_FIELD(Type, wanted)                                       \
    template <>                                                         \
    struct FieldType<Type> : PlainField<Type> {                         \
        static constexpr const char* expects = wanted;                  \
        static bool Read(Type&, const SceneValue&, const SceneFinder&); \
    }
PLAIN_FIELD(bool, "yes or no");
PLAIN_FIELD(int, "a whole number");
PLAIN_FIELD(int64_t, "a whole number");
PLAIN_FIELD(float, "a number");
PLAIN_FIELD(double, "a number");
PLAIN_FIELD(std::string, "a text");
PLAIN_FIELD(Vec2, "two numbers: x,y");
PLAIN_FIELD(Rect, "four numbers: x,y,width,height");
PLAIN_FIELD(Colour, "a colour: #RRGGBB or #RRGGBBAA");

// An enumeration is written as its number, or by name where EnumNames<T> lists them in order.
template <class T>
inline constexpr std::string_view EnumNames[1] = {};
template <class T>
struct FieldType<T, std::enable_if_t<std::is_enum_v<T>>> : PlainField<T> {
    static constexpr const char* expects = "one of the kind's names, or its number";
    static bool Read(T& field, const SceneValue& value, const SceneFinder& finder) {
        for (size_t i = 0; i < std::size(EnumNames<T>); i++)
            if (!EnumNames<T>[i].empty() && EnumNames<T>[i] == value.text) {
                field = static_cast<T>(i);
                return true;
            }
        int number = 0;
        if (!FieldType<int>::Read(number, value, finder)) return false;
        field = static_cast<T>(number);
        return true;
    }
};

template <class T>
struct FieldType<Ref<T>> {
    static constexpr const char* expects = "the name of a node that has it";
    static bool Read(Ref<T>& field, const SceneValue& value, const SceneFinder& finder) {
        static_cast<AnyRef&>(field) = finder.Find(value.text, TypeName<T>());
        return field != nullptr || value.text == "none";
    }
    static void Copy(Ref<T>& to, const Ref<T>& from, const CopyMap& copies) {
        to = from;
        Repoint(to, copies);
    }
};

template <class T>
struct FieldType<std::vector<T>> {
    static constexpr const char* expects = "a list: [a, b]";
    static bool Read(std::vector<T>& field, const SceneValue& value, const SceneFinder& finder) {
        if (!value.isList) return false;
        field.assign(value.list.size(), T{});
        bool ok = true;
        for (size_t i = 0; i < field.size(); i++) {
            T item{};
            ok = FieldType<T>::Read(item, value.list[i], finder) && ok;
            field[i] = item;
        }
        return ok;
    }
    static void Copy(std::vector<T>& to, const std::vector<T>& from, const CopyMap& copies) {
        to = from;
        if constexpr (!std::is_same_v<T, bool>)
            for (size_t i = 0; i < from.size(); i++) FieldType<T>::Copy(to[i], from[i], copies);
    }
};

// A method that a scene file bound to an event, with the constant it wrote in brackets.
struct SceneCall {
    Ref<Component> target;
    std::string method;
    bool hasConstant = false;
    SceneValue constant;

    // `argument` is what the event itself tells, as text; it serves methods bound without a constant.
    void Run(const std::string& argument) const;
};

bool ReadSceneCalls(std::vector<SceneCall>& calls, const SceneValue& value, const SceneFinder& finder);

// An event that scene files may bind to methods, besides the handlers that code adds.
template <class... Args>
class BoundEvent : public Event<Args...> {
public:
    // What the scene's calls add or remove counts from the next time on, as with all handlers.
    void Raise(Args... args) const {
        const Event<Args...> handlers = *this;
        const auto calls = sceneCalls;
        for (const SceneCall& call : calls) call.Run(AsText(args...));
        handlers.Raise(args...);
    }

private:
    static std::string AsText() { return {}; }
    template <class T>
    static std::string AsText(const T& value) {
        if constexpr (std::is_same_v<T, bool>)
            return value ? "yes" : "no";
        else if constexpr (std::is_arithmetic_v<T>)
            return std::to_string(value);
        else if constexpr (std::is_convertible_v<T, std::string>)
            return value;
        else
            return {};
    }

    friend struct FieldType<BoundEvent<Args...>>;
    std::vector<SceneCall> sceneCalls;
};

template <class... Args>
struct FieldType<BoundEvent<Args...>> {
    static constexpr const char* expects = "a call: Node.Method or Node.Method(constant), or a list of them";
    static bool Read(BoundEvent<Args...>& field, const SceneValue& value, const SceneFinder& finder) {
        return ReadSceneCalls(field.sceneCalls, value, finder);
    }
    static void Copy(BoundEvent<Args...>& to, const BoundEvent<Args...>& from, const CopyMap& copies) {
        to.sceneCalls = from.sceneCalls;
        for (SceneCall& call : to.sceneCalls) Repoint(call.target, copies);
    }
};

// The methods of a component that scene files may bind.
class Calls {
public:
    template <class T, class R>
    void Add(std::string_view name, T* object, R (T::*method)()) {
        if (name == wanted) run = [object, method](const SceneValue&) { (object->*method)(); };
    }
    template <class T, class R, class A>
    void Add(std::string_view name, T* object, R (T::*method)(A)) {
        if (name != wanted) return;
        run = [object, method](const SceneValue& value) {
            struct Nowhere : SceneFinder {
                AnyRef Find(std::string_view, std::string_view) const override { return {}; }
            };
            std::decay_t<A> argument{};
            if (!FieldType<std::decay_t<A>>::Read(argument, value, Nowhere{}))
                throw std::runtime_error("the constant \"" + value.text + "\" does not fit the method");
            (object->*method)(argument);
        };
    }

    std::string_view wanted;
    std::function<void(const SceneValue&)> run;
};

// ---- the macros' own machinery: M applied to each of up to 200 names
#define FIELDS_PARENS ()
#define FIELDS_EXPAND(...) FIELDS_EXPAND3(FIELDS_EXPAND3(FIELDS_EXPAND3(FIELDS_EXPAND3(__VA_ARGS__))))
#define FIELDS_EXPAND3(...) FIELDS_EXPAND2(FIELDS_EXPAND2(FIELDS_EXPAND2(FIELDS_EXPAND2(__VA_ARGS__))))
#define FIELDS_EXPAND2(...) FIELDS_EXPAND1(FIELDS_EXPAND1(FIELDS_EXPAND1(FIELDS_EXPAND1(__VA_ARGS__))))
#define FIELDS_EXPAND1(...) __VA_ARGS__
#define FIELDS_EACH(M, ...) __VA_OPT__(FIELDS_EXPAND(FIELDS_STEP(M, __VA_ARGS__)))
#define FIELDS_STEP(M, first, ...) M(first) __VA_OPT__(FIELDS_AGAIN FIELDS_PARENS(M, __VA_ARGS__))
#define FIELDS_AGAIN() FIELDS_STEP
#define FIELDS_ADD(member) fields_.Add(#member, member);
#define CALLS_ADD(member) calls_.Add(#member, this, &Self_::member);

#define FIELDS(...) \
public:             \
    void DescribeFields(Fields& fields_) override { FIELDS_EACH(FIELDS_ADD, __VA_ARGS__) }
#define FIELDS_WITH(Base, ...)                      \
public:                                             \
    void DescribeFields(Fields& fields_) override { \
        Base::DescribeFields(fields_);              \
        FIELDS_EACH(FIELDS_ADD, __VA_ARGS__)        \
    }
#define CALLS(...)                                              \
public:                                                         \
    void DescribeCalls(Calls& calls_) override {                \
        using Self_ = std::remove_reference_t<decltype(*this)>; \
        FIELDS_EACH(CALLS_ADD, __VA_ARGS__)                     \
    }
#define CALLS_WITH(Base, ...)                                   \
public:                                                         \
    void DescribeCalls(Calls& calls_) override {                \
        using Self_ = std::remove_reference_t<decltype(*this)>; \
        Base::DescribeCalls(calls_);                            \
        FIELDS_EACH(CALLS_ADD, __VA_ARGS__)                     \
    }
