#pragma once
#include <functional>
#include <vector>

class UserInfo;

// A feature's share in the account record. Fields that no section owns stay as the account has them.
// So must those that the device has no value for: the account may come from a build that knew the feature
// earlier than this device did.
struct AccountSection {
    const char* feature;
    std::function<void()> clear;                 // forget the former player; their preferences are gone
    std::function<void(const UserInfo&)> apply;  // the account's progress becomes the device's
    std::function<void(UserInfo&)> gather;       // the device's progress becomes the account's
};

// `app/` lists them in their order. Each of the three may be left out; an error in one is logged, the next
// runs.
namespace AccountSections {

void Set(std::vector<AccountSection> all);
void Clear();
void Apply(const UserInfo& record);
void Gather(UserInfo& record);

}  // namespace AccountSections
