/*
 * Fills in the places where configuration files are found, in two forms. UrlConfig builds complete
 * addresses on the resource host for direct requests, while MainURL sets relative "json/" names.
 * Both are worked out in the constructors, so an object can be made on the spot for a single name.
 */
#include "game/startup/config/main_url.h"

#include "game/core/tools/global_data.h"

UrlConfig::UrlConfig() {
    // The host is read for each new object, and one made earlier keeps the host it was built with.
    // The path brings its own leading slash.
    const std::string files = GlobalData::resHost() + "/resource/file/orbisk/";
    CHRISMAS_LEVEL_URL = files + "orbisk-ChrismasLevel.json";
    CHRISMAS_PRESENT_URL = files + "orbisk-ChrismasPresentData.json";
    CHRISMAS_REWARD_URL = files + "orbisk-ChrismasRewardView.json";
    CurrentActUrl = files + "orbisk-22springfestionaltime.json";
    ActivityUrl = files + "orbisk-activitytime-test.json";
    DailyUrl = files + "orbisk-dailytime-test.json";
}

MainURL::MainURL() {
    // UrlConfig's constructor gives DailyUrl a complete address, this one a relative name.
    // RenewDailyActivity looks the relative name up in GlobalData, whereas
    // RequestDailyConfigCoroutine sends DailyUrl to the web, so the two forms can't be swapped.
    DailyUrl = "json/orbisk-sign-android.json";
    TEMPLATE_URL = "json/orbisk-template-android.json";
    IDEALEVEL_URL = "json/idea-level.json";
    CONFIG_URL = "json/orbisk-Config-android2.0.json";
    DECORATE_CONFIG_URL = "json/orbisk-decorate-android.json";
    GARDENLEVEL_CONFIG_URL = "json/orbisk-garden-android.json";
    ROLEMISSION_CONFIG_URL = "json/orbisq_RoleMission_android.json";
    MISSION_CONFIG_URL = "json/orbisq_task.json";
    REWARD_CONFIG_URL = "json/orbisq_task_reward.json";
    ROLE_CONFIG_URL = "json/orbisq_role_local_data.json";
    ROLE_TRAVEL_CONSTDATA = "json/orbisq_role_travel_constdata.json";
    TRAVEL_FOODDATA = "json/orbisq_food_data.json";
    TRAVEL_MISSIONDATA = "json/orbisq_travel_mission_data.json";
    TRAVEL_DROPDATA = "json/orbisq_travel_drop.json";
    QUESTION_DATA = "json/orbisk-question-android.json";
    NOTICE_DATA = "json/orbisk-remind.json";
    SLOT_DATA = "json/orbisk-lottery.json";
    SKINCONFIG_URL = "json/orbisk-fashion-rule.json";
    SKINDATA_URL = "json/orbisk-fashion.json";
    ARMOIRE_CONFIG_URL = "json/orbisk-fashion-ui.json";
    APPEARANCECONF_URL = "json/orbisk-appearance-rule.json";
    APPEARANCEDATA_URL = "json/orbisk-appearance.json";
    IMAGEUPDATE_URL = "json/orbisk-img_update.json";
    ADS_CONFIG_URL = "json/i_orbisk_ads_ctrl.json";
    TRAVEL_GUIDE_URL = "json/orbisq_travel_guide_data.json";
    KEYEVENT_URL = "json/orbisk-yy-zhubao.json";
}
