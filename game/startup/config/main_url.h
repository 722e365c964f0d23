#pragma once
#include <string>

// Where each configuration table is found. The plain record names files on the resource server.
struct UrlConfig {
    UrlConfig();

    std::string TEMPLATE_URL_A, TEMPLATE_URL_B, TEMPLATE_URL_C, TEMPLATE_URL_D, TEMPLATE_URL_E;
    std::string CONFIG_A, CONFIG_B, CONFIG_C, CONFIG_D, CONFIG_E;
    std::string ABTEST_CONFIG_URL;
    std::string DECORATE_CONFIG_URL_B, GARDENLEVEL_CONFIG_URL_B, ROLE_CONFIG_URL_B, ROLE_TRAVEL_CONSTDATA_B;
    std::string ARMOIRE_CONFIG_URL_A, ARMOIRE_CONFIG_URL_B;
    std::string SKINIMAGEUPDATEDATA_URL;
    std::string CHRISMAS_LEVEL_URL, CHRISMAS_PRESENT_URL, CHRISMAS_REWARD_URL;
    std::string CurrentActUrl, ActivityUrl;

    std::string DailyUrl;             // daily sign-in
    std::string TEMPLATE_URL;         // all levels
    std::string IDEALEVEL_URL;        // clue levels
    std::string CONFIG_URL;           // remote switches
    std::string DECORATE_CONFIG_URL;  // rooms and furniture
    std::string GARDENLEVEL_CONFIG_URL;
    std::string ROLEMISSION_CONFIG_URL, MISSION_CONFIG_URL;
    std::string REWARD_CONFIG_URL;  // what missions and trips drop
    std::string ROLE_CONFIG_URL;
    std::string ROLE_TRAVEL_CONSTDATA, TRAVEL_FOODDATA, TRAVEL_MISSIONDATA, TRAVEL_DROPDATA;
    std::string QUESTION_DATA;                 // question levels
    std::string NOTICE_DATA, SLOT_DATA;        // notice board, lottery
    std::string SKINCONFIG_URL, SKINDATA_URL;  // outfits
    std::string ARMOIRE_CONFIG_URL;            // wardrobe
    std::string APPEARANCECONF_URL, APPEARANCEDATA_URL;
    std::string IMAGEUPDATE_URL;
    std::string ADS_CONFIG_URL;  // from which version a store's players see no adverts
    std::string TRAVEL_GUIDE_URL;
    std::string KEYEVENT_URL;
};

// The tables as the running game finds them: entries of the configuration package.
struct MainURL : UrlConfig {
    MainURL();
};
