#pragma once
#include "game/core/seams/account_section.h"

// Shares in the account record that are no more than preferences under another name. A feature that keeps
// these preferences lists its section in `app/`; until then the fields stay as the account has them.
namespace PlainSections {

AccountSection Garden();         // its level
AccountSection Themes();         // owned and in use
AccountSection MainMissions();   // how far each role is
AccountSection TravelMission();  // a part of the trip's; -1 in the account: none
AccountSection NationalDay();    // the days signed in
AccountSection Christmas();      // presents and snowmen

}  // namespace PlainSections
