#include "game/core/saves/plain_sections.h"

#include "game/core/saves/count_keys.h"
#include "game/core/saves/mirrored_field.h"
#include "game/core/saves/prefs_key.h"

namespace PlainSections {

template <class... Fields>
static AccountSection Of(const char* feature, Fields... fields) {
    return {.feature = feature,
            .apply = [=](const UserInfo& record) { (fields.Apply(record), ...); },
            .gather = [=](UserInfo& record) { (fields.Gather(record), ...); }};
}

AccountSection Garden() { return Of("garden", MirroredField{&UserInfo::gardenLevel, CountKey::gardenLevel}); }

AccountSection Themes() {
    return Of("themes", MirroredField{&UserInfo::unlockAppearance, PrefsKey::CurrentUnlockAppearance},
              MirroredField{&UserInfo::useAppearance, PrefsKey::CurrentUseAppearance});
}

AccountSection MainMissions() {
    return Of("main missions", MirroredField{&UserInfo::mainMissionRole1, "1MainMission"},
              MirroredField{&UserInfo::mainMissionRole2, "2MainMission"},
              MirroredField{&UserInfo::mainMissionRole3, "3MainMission"});
}

AccountSection TravelMission() {
    static constexpr MirroredField mission{&UserInfo::travelMissionID, PrefsKey::TravelMissionID};
    AccountSection section = Of("travel mission", mission);
    section.gather = [](UserInfo& record) {
        mission.Gather(record);
        if (record.travelMissionID == 0) record.travelMissionID = -1;
    };
    return section;
}

AccountSection NationalDay() {
    return Of("national day", MirroredField{&UserInfo::nationDaySign, PrefsKey::nationDaySign});
}

AccountSection Christmas() {
    return Of("christmas", MirroredField{&UserInfo::ChrismasGeted, PrefsKey::ChrismasGeted},
              MirroredField{&UserInfo::snowmancount, CountKey::snowmen});
}

}  // namespace PlainSections
