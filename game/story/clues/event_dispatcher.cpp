/*
 * Keeps a table from event names to handlers, and passes each message as an untyped pointer
 * together with its type. That pointer is cast back without a check inside the handler's wrapper,
 * so comparing the types beforehand is what makes the cast valid. The first registration under a
 * name fixes its type until the last handler has left.
 */
#include "game/story/clues/event_dispatcher.h"

#include <algorithm>
#include <map>
#include <stdexcept>
#include <vector>

#include "engine/core/format.h"

// The handlers of one name, and the kind of message that they take.
struct EventDispatcher::Entry {
    const std::type_info* kind;
    std::vector<Listener> listeners;

    void Demand(const std::type_info& given, const std::string& eventName, const char* action) const {
        if (given == *kind) return;
        throw std::invalid_argument(Format("{} listener {}\" failed, Current type is {}, adding type is {}.",
                                           action, eventName, kind->name(), given.name()));
    }
};

struct EventDispatcher::Table : std::map<std::string, Entry> {};

EventDispatcher::Table& EventDispatcher::EventTable() {
    // Made on first use, so it exists however early somebody registers.
    static Table table;
    return table;
}

void EventDispatcher::Add(const std::string& eventName, const std::type_info& kind, Listener listener) {
    // An entry that is already there is kept with its type, and a handler of another type throws
    // before it is added.
    Entry& entry = EventTable().try_emplace(eventName, Entry{&kind}).first->second;
    entry.Demand(kind, eventName, "Register");
    entry.listeners.push_back(std::move(listener));
}

void EventDispatcher::Remove(const std::string& eventName, const std::type_info& kind,
                             const std::function<bool(const std::any&)>& isIt) {
    const auto found = EventTable().find(eventName);
    if (found == EventTable().end()) return;
    found->second.Demand(kind, eventName, "UnRegister");
    std::vector<Listener>& listeners = found->second.listeners;
    // The search runs backwards, and the base of a reverse iterator lies one behind its element:
    // for the last of 3 listeners it is 3, and 3 - 1 gives index 2.
    const auto last = std::find_if(listeners.rbegin(), listeners.rend(),
                                   [&](const Listener& it) { return isIt(it.handler); });
    if (last != listeners.rend()) listeners.erase(last.base() - 1);
    // An empty entry goes away, so the name may take another type next time.
    if (listeners.empty()) EventTable().erase(found);
}

void EventDispatcher::UnRegister(const std::string& eventName) { EventTable().erase(eventName); }

void EventDispatcher::CleanUp() { EventTable().clear(); }

static void Refuse(const std::string& eventName, size_t listeners, bool hadArguments) {
    const std::string message = "Send " + eventName + " error: types of parameters are not match.";
    if (!hadArguments) throw std::invalid_argument(message);
    for (size_t i = 0; i < listeners; i++) Log::Error(message);
}

void EventDispatcher::Deliver(const std::string& eventName, const std::type_info& kind, const void* message) {
    const auto found = EventTable().find(eventName);
    if (found == EventTable().end()) return;
    // The copy also means that a handler taken off during the delivery is still called if its
    // owner is alive, and a new one waits for the next message.
    const Entry entry = found->second;  // a copy: handlers may register and leave
    const bool hasArguments = kind != typeid(Message<>);
    if (kind != *entry.kind) return Refuse(eventName, entry.listeners.size(), hasArguments);
    for (const Listener& listener : entry.listeners) {
        try {
            listener.call(message);
        } catch (const std::exception& error) {
            // The exception stops here, so one failing handler doesn't keep the message from the
            // others.
            Log::Fault("a handler of " + eventName + ": " + error.what());
            (hasArguments ? Log::Error : Log::Write)(eventName + ": " + error.what());
        }
    }
}
