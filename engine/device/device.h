#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// The phone around the game: adverts, analytics, login, small utilities. Calls go out by name; answers come
// back later, between frames, as messages to a named object's method. On a computer a stand-in plays the
// phone.
namespace Device {

// `target` is the device-side class or "activity". The result is what the call returns at once, often
// nothing.
std::string Call(std::string_view target, std::string_view method,
                 const std::vector<std::string>& arguments = {});
// From the device: calls `method` of the components on a node, in a later frame. `object` is the node's name
// or the class of one of its components. Any thread.
void Send(std::string object, std::string method, std::string text);

// Whoever plays the phone. `Call` is also written to the recorder, if one is on.
using Responder = std::function<std::string(std::string_view target, std::string_view method,
                                            const std::vector<std::string>& arguments)>;
void SetResponder(Responder responder);
void RecordTo(const std::string& path);
void Run();  // the main loop's step: delivers the messages

}  // namespace Device

// What a release would ship as settings: addresses, keys, channel, version. Given by `--set NAME=VALUE`.
namespace Settings {
void Set(std::string name, std::string value);
std::string Get(std::string_view name, std::string_view otherwise = "");
bool Has(std::string_view name);
void Clear();
}  // namespace Settings
