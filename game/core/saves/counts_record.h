#pragma once

class UserInfo;

// The shared counts in the account record: stars, coins, coupons, props, finished and unlocked levels.
namespace CountsRecord {

void Clear();  // what the former player had unlocked
void Apply(const UserInfo& record);
void Gather(UserInfo& record);  // the record holds the account's counts

}  // namespace CountsRecord
