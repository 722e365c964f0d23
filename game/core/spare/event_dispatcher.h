#pragma once
#include <algorithm>
#include <any>
#include <map>
#include <stdexcept>
#include <string>
#include <typeinfo>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/format.h"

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

// Messages by name, for objects that don't know each other. All handlers of a name take the same arguments.
class EventDispatcher {
public:
    template <class... Args>
    static void Register(const std::string& eventName, Handler<Args...> handler) {
        EventTable.try_emplace(eventName, Handlers<Args...>());
        Find<Args...>(eventName, "Register").push_back(std::move(handler));
    }
    // Takes the last match off.
    template <class... Args>
    static void UnRegister(const std::string& eventName, const Handler<Args...>& handler) {
        if (!EventTable.contains(eventName)) return;
        Handlers<Args...>& handlers = Find<Args...>(eventName, "UnRegister");
        if (const auto last = std::find(handlers.rbegin(), handlers.rend(), handler); last != handlers.rend())
            handlers.erase(last.base() - 1);
        if (handlers.empty()) EventTable.erase(eventName);
    }
    static void UnRegister(const std::string& eventName) { EventTable.erase(eventName); }

    // A handler that fails is logged, and the next one is called. With other arguments than the handlers take
    // nobody is called: error lines, or an error to the sender when it gave none at all.
    template <class... Args>
    static void Send(const std::string& eventName, Args... args) {
        const auto found = EventTable.find(eventName);
        if (found == EventTable.end()) return;
        const Entry entry = found->second;  // a copy: handlers may register and leave
        const auto* handlers = std::any_cast<Handlers<Args...>>(&entry.handlers);
        if (!handlers) return Refuse(eventName, entry, sizeof...(Args) > 0);
        for (const auto& handler : *handlers) {
            try {
                if (handler.IsAlive()) handler(args...);
            } catch (const std::exception& error) {
                (sizeof...(Args) > 0 ? Log::Error : Log::Write)(eventName + ": " + error.what());
            }
        }
    }
    static void CleanUp() { EventTable.clear(); }

private:
    template <class... Args>
    using Handlers = std::vector<Handler<Args...>>;

    // The handlers of one name, whatever they take.
    struct Entry {
        template <class H>
        explicit Entry(std::vector<H> list)
            : handlers(std::move(list)),
              count([](const std::any& all) { return std::any_cast<const std::vector<H>&>(all).size(); }) {}

        std::any handlers;
        size_t (*count)(const std::any& handlers);
    };

    template <class... Args>
    static Handlers<Args...>& Find(const std::string& eventName, const char* action) {
        Entry& entry = EventTable.at(eventName);
        if (auto* same = std::any_cast<Handlers<Args...>>(&entry.handlers)) return *same;
        throw std::invalid_argument(Format("{} listener {}\" failed, Current type is {}, adding type is {}.",
                                           action, eventName, entry.handlers.type().name(),
                                           typeid(Handlers<Args...>).name()));
    }

    static void Refuse(const std::string& eventName, const Entry& entry, bool hadArguments) {
        const std::string message = "Send " + eventName + " error: types of parameters are not match.";
        if (!hadArguments) throw std::invalid_argument(message);
        for (size_t i = entry.count(entry.handlers); i > 0; i--) Log::Error(message);
    }

    static inline std::map<std::string, Entry> EventTable;
};
