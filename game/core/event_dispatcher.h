#pragma once
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <typeinfo>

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
        Table<Args...>& table = Get<Args...>(eventName, "Register");
        table.handlers.Add(std::move(handler));
    }
    template <class... Args>
    static void UnRegister(const std::string& eventName, const Handler<Args...>& handler) {
        if (!tables.contains(eventName)) return;
        Table<Args...>& table = Get<Args...>(eventName, "UnRegister");
        table.handlers.Remove(handler);
        if (table.handlers.IsEmpty()) tables.erase(eventName);
    }
    static void UnRegister(const std::string& eventName) { tables.erase(eventName); }

    // With other arguments than the handlers take nobody is called: an error line, or an error to the sender
    // when it gave none at all.
    template <class... Args>
    static void Send(const std::string& eventName, Args... args) {
        const auto found = tables.find(eventName);
        if (found == tables.end()) return;
        const auto table = found->second;  // a handler may take the name away
        if (auto* same = dynamic_cast<Table<Args...>*>(table.get()))
            same->handlers.Raise(args...);
        else if constexpr (sizeof...(Args) == 0)
            throw std::invalid_argument("Send " + eventName + " error: types of parameters are not match.");
        else
            Log::Error("Send " + eventName + " error: types of parameters are not match.");
    }
    static void CleanUp() { tables.clear(); }

private:
    struct AnyTable {
        virtual ~AnyTable() = default;
    };
    template <class... Args>
    struct Table : AnyTable {
        Event<Args...> handlers;
    };

    template <class... Args>
    static Table<Args...>& Get(const std::string& eventName, const char* action) {
        auto& table = tables[eventName];
        if (!table) table = std::make_shared<Table<Args...>>();
        if (auto* same = dynamic_cast<Table<Args...>*>(table.get())) return *same;
        throw std::invalid_argument(Format("{} listener {}\" failed, Current type is {}, adding type is {}.",
                                           action, eventName, typeid(*table).name(),
                                           typeid(Table<Args...>).name()));
    }

    static inline std::map<std::string, std::shared_ptr<AnyTable>> tables;
};
