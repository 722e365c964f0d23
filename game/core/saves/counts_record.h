#pragma once

class UserInfo;

// The shared counts in the account record: stars, coins, coupons, props, finished and unlocked levels.
namespace CountsRecord {

void Apply(const UserInfo& record);
void Gather(UserInfo& record);  // which holds the account's counts

}  // namespace CountsRecord
