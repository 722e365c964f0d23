/*
 * Keeps named strings in one map without a lock; setting a name again replaces its value, and
 * lookups hand out copies.
 */
#include <functional>
#include <map>

#include "engine/device/device.h"

namespace {
std::map<std::string, std::string, std::less<>>& All() {
    static auto& settings = *new std::map<std::string, std::string, std::less<>>;
    return settings;
}
}  // namespace

namespace Settings {

void Set(std::string name, std::string value) { All()[std::move(name)] = std::move(value); }
std::string Get(std::string_view name, std::string_view otherwise) {
    const auto found = All().find(name);
    // A name set to an empty string counts as found, so `otherwise` isn't used for it.
    return found == All().end() ? std::string(otherwise) : found->second;
}
bool Has(std::string_view name) { return All().contains(name); }
void Clear() { All().clear(); }

}  // namespace Settings
