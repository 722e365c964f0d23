/*
 * Builds account sections from mirrored fields: apply copies the record into the preferences, and
 * gather copies the stored preferences into the record.
 */
#include "game/core/saves/plain_sections.h"

#include "game/core/saves/mirrored.h"

namespace PlainSections {

template <class... Fields>
static AccountSection Of(const char* feature, Fields... fields) {
    return {.feature = feature,
            .apply = [=](const UserInfo& record) { (fields.Apply(record), ...); },
            .gather = [=](UserInfo& record) { (fields.Gather(record), ...); }};
}

AccountSection Garden() { return Of("garden", Mirrored::gardenLevel); }
AccountSection Themes() { return Of("themes", Mirrored::ownedThemes, Mirrored::themesInUse); }
AccountSection MainMissions() {
    // Names exactly three elements, so a fourth mission won't compile until it is added here.
    const auto& [first, second, third] = Mirrored::mainMissions;
    return Of("main missions", first, second, third);
}

AccountSection TravelMission() {
    AccountSection section = Of("travel mission", Mirrored::travelMission);
    // Gather leaves the field alone when no key is stored; a 0 that remains, stored or not, goes
    // to the account as -1.
    section.gather = [](UserInfo& record) {
        Mirrored::travelMission.Gather(record);
        if (record.travelMissionID == 0) record.travelMissionID = -1;
    };
    return section;
}

AccountSection NationalDay() { return Of("national day", Mirrored::signedDays); }
AccountSection Christmas() { return Of("christmas", Mirrored::presents, Mirrored::snowmen); }

}  // namespace PlainSections
