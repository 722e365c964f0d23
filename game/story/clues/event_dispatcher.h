#pragma once
#include <any>
#include <functional>
#include <string>
#include <string_view>
#include <tuple>
#include <typeinfo>

#include "engine/core/event.h"

// The names under which the things of a clue level talk to each other.
namespace EventName {
inline constexpr const char* Complete_One = "Complete_One";
inline constexpr const char* FlyIcon = "FlyIcon";                              // icon, from where, its title
inline constexpr const char* UpdateProgressValue = "UpdateProgressValue";      // float
inline constexpr const char* UpdateTitpId = "UpdateTitpId";                    // int
inline constexpr const char* PlayAudioAction = "PlayAudioAction";              // sound
inline constexpr const char* PlayDialogAudioAction = "PlayDialogAudioAction";  // sound
inline constexpr const char* LevelCountDown_Pasue = "LevelCountDown_Pasue";    // bool
inline constexpr const char* Run_Automatic_Play = "Run_Automatic_Play";
}  // namespace EventName

// Messages by name, for objects that don't know each other. All handlers of a name take the same arguments,
// by value or by reference; a text is a text, however it is written.
class EventDispatcher {
public:
    template <class... Args>
    static void Register(const std::string& eventName, Handler<Args...> handler) {
        const auto call = [handler](const void* message) {
            if (handler.IsAlive()) std::apply(handler, *static_cast<const Message<Args...>*>(message));
        };
        Add(eventName, typeid(Message<Args...>), {handler, call});
    }
    // Takes the last match off.
    template <class... Args>
    static void UnRegister(const std::string& eventName, const Handler<Args...>& handler) {
        Remove(eventName, typeid(Message<Args...>), [&](const std::any& other) {
            const auto* const same = std::any_cast<Handler<Args...>>(&other);
            return same && *same == handler;
        });
    }
    static void UnRegister(const std::string& eventName);

    // A handler that fails is logged, and the next one is called. With other arguments than the handlers take
    // nobody is called: error lines, or an error to the sender when it gave none at all.
    template <class... Args>
    static void Send(const std::string& eventName, Args... args) {
        const Message<Args...> message(std::move(args)...);
        Deliver(eventName, typeid(message), &message);
    }
    static void CleanUp();

private:
    template <class T>
    using Plain =
        std::conditional_t<std::is_convertible_v<T, std::string_view>, std::string, std::decay_t<T>>;
    template <class... Args>
    using Message = std::tuple<Plain<Args>...>;

    struct Listener {
        std::any handler;  // as it was given, to know it again
        std::function<void(const void* message)> call;
    };
    struct Entry;
    struct Table;
    static Table& EventTable();

    static void Add(const std::string& eventName, const std::type_info& kind, Listener listener);
    static void Remove(const std::string& eventName, const std::type_info& kind,
                       const std::function<bool(const std::any&)>& isIt);
    static void Deliver(const std::string& eventName, const std::type_info& kind, const void* message);
};
