/*
 * Gives the preference keys names for use in code, the general ones in one namespace and those of
 * numbered games in their own. Preferences are found by text, so constants with equal texts reach
 * one entry. The text also decides what outlives a change of account: PhoneKeys::DeleteAllOthers
 * removes what PhoneKeys::Has doesn't know, and Has compares whole texts, or beginnings where a
 * listed key ends with an underscore. A new key therefore goes with the player unless it is put
 * into `phones` or, for a remote switch, passed to PhoneKeys::Add in each run.
 */
#pragma once

// The keys of what the player's device remembers. They are on players' devices and never change. One that
// ends with an underscore is followed by a name.

namespace PrefsKey {
inline constexpr const char* totalSeekPropertyNumKey = "TotalSeekPropertyNum";
inline constexpr const char* totalTimerPropertyNumKey = "TotalTimerPropertyNum";
inline constexpr const char* couponKey = "CouponCount";
inline constexpr const char* questionSurveySwitchKey = "Question_switch";
inline constexpr const char* pushABTestSwitch = "pushABTest";
inline constexpr const char* interStartLevelKey = "interstitial_start_level";
inline constexpr const char* interIntervalKey = "interstitial_interval";
inline constexpr const char* interCDTimeKey = "inter_cd_time";
inline constexpr const char* interStartlevelSwitchKey = "inter_startlevel_switch";
// The spelling is part of the key. With a corrected text the stored value would no longer be found
// and the default would be used.
inline constexpr const char* insterPlayLeveCountKey = "insterplay_leve_count";
inline constexpr const char* chapteranimVersionState = "chapteranim";
// Not the entry of commentDialogLoopKey, whose text is CommentDialogLoop. `phones` names that one
// but not this one.
inline constexpr const char* commentDialogLoopNumKey = "comment_dialog_loop";
inline constexpr const char* commentDialogIntervalKey = "comment_dialog_interval";
inline constexpr const char* rewardTemplateIntervalRowKey = "reward_template_interval_row";
inline constexpr const char* allSplashEnableKey = "screen_adsnew";
inline constexpr const char* firstSplashEnableKey = "screen_ads_firstnew";
inline constexpr const char* levelVersionNumber = "level_version_number";
inline constexpr const char* projectVersion = "project_version";
inline constexpr const char* bannerEnableKey = "banner_enable";
inline constexpr const char* dynamicPropWaitTimeKey = "dynamic_prop_wait_time";
inline constexpr const char* guoQingBigSwitchFlagKey = "guoQing_BigSwitch_Flag";
inline constexpr const char* isPropGuoQingAnnounceFlagKey = "Prop_GuoQing_Announce_Flag";
inline constexpr const char* whatLevelPropGuoQingKey = "whatLevel_Prop_GuoQing";
inline constexpr const char* storySwitch = "storymode_switch";
// The number stands in front, so the three texts share no beginning by which
// Preferences::KeysBeginningWith could collect them.
inline constexpr const char* StoryCountDownTime1 = "1_start_time";
inline constexpr const char* StoryCountDownTime2 = "2_start_time";
inline constexpr const char* StoryCountDownTime3 = "3_start_time";
inline constexpr const char* Room2_Unlock = "room2_unlock";
inline constexpr const char* Room3_Unlock = "room3_unlock";
inline constexpr const char* IDFA_request_switch = "IDFA_request_switch";
// A separate entry from Current_IDFA_request_interval. Only that one is named in `phones`, so this
// one outlasts a change of account only if it was added for the run.
inline constexpr const char* IDFA_request_interval = "IDFA_request_interval";
inline constexpr const char* StoryInterIntervalKey = "story_interstitial_interval";
inline constexpr const char* NoticeABSwitch = "newestABswitch";
inline constexpr const char* fcm_system_switch = "fcm_system_switch";
inline constexpr const char* sign_switch = "sign_switch";
inline constexpr const char* fcm_switch = "fcm_switch";
inline constexpr const char* fcm_version = "fcm_version";
inline constexpr const char* fcm_holiday = "fcm_holiday";
inline constexpr const char* fcm_time = "fcm_time";
inline constexpr const char* inter_cd_opentime_switch = "inter_cd_opentime_switch";
inline constexpr const char* Weather_Switch = "weather_switch";
inline constexpr const char* newlevel_switch = "newlevel_switch";
inline constexpr const char* appFirstOpenedStateKey = "AppFirstOpenedState";
inline constexpr const char* appFirstOpenedFlagKey = "AppFirstOpenedFlag";
// The two weights aren't named in `phones`, but the groups are: game1CountDownABTestTypeKey and
// remoteConfigABTestTypeKey. So another account on the same phone stays in the group that was
// drawn.
inline constexpr const char* abTestGame1CountDownWeightKey = "ab_game1_countdown_weight";
inline constexpr const char* abTestRemoteConfigWeightKey = "ab_remote_config_weight";
inline constexpr const char* remoteConfigABTestTypeKey = "RemoteConfigABTestType";
inline constexpr const char* installVersionRecordedKey = "InstallVersionRecorded";
inline constexpr const char* ScanABTestKey = "scanABTestValue";
inline constexpr const char* GardenABTest = "GardenABTest";
// From here to LoginAvatarURLKey the keys are in `phones`. Without that, clearing the last
// player's progress would also wipe whose progress is here and how they log in.
inline constexpr const char* LocalCidKey = "localCid";
inline constexpr const char* OnceUpdateHistory = "onceUpdateHistory";
inline constexpr const char* AutoLoginKey = "AutoLogin";
inline constexpr const char* LoginTypeKey = "LoginType";
inline constexpr const char* LoginOpenIDKey = "LoginOpenID";
inline constexpr const char* LoginNickNameKey = "LoginNickName";
inline constexpr const char* LoginAvatarURLKey = "LoginAvatarURL";
inline constexpr const char* abTestchannelname = "test_channelname";
inline constexpr const char* RoleABTest = "RoleABTest";
inline constexpr const char* NoticeABTest = "newestABTest";
// Mind the small t in the text. Has tells capitals from small letters, so an entry written as
// travelABTest would be another one, and would be deleted when the account changes.
inline constexpr const char* TravelABTest = "travelABtest";
inline constexpr const char* TravelAB = "travelAB";
// This and the next two belong to the installation, as the downloaded files do. If they went with
// the player, the phone would forget which versions it has.
inline constexpr const char* SkinImageUpdateVersionCode = "skinImageUpdateVersionCode";
inline constexpr const char* AppearanceImageUpdateVersionCode = "appearanceImageUpdateVersionCode";
inline constexpr const char* AppearanceAssetUpdateVersionCode = "appearanceAssetUpdateVersionCode";
// Needs its own place in `phones` although "ltv0" is there too: that one has no underscore at its
// end, so it matches only itself.
inline constexpr const char* LTV0_Time = "ltv0_Time";
inline constexpr const char* finishedLevelCountKey = "finishedLevelCount";
inline constexpr const char* lastInterLevelCountKey = "lastInterstitialLevelCount";
// Not in `phones`, so the entries made from it go with the player, whereas finishedLevelCountKey
// and lastInterLevelCountKey stay with the phone.
inline constexpr const char* isFirstIntoLevelKey = "isFirstIntoLevel_";
inline constexpr const char* festival_interstitial_interval = "festival_interstitial_interval";
inline constexpr const char* commentDialogEnableKey = "CommentDialogEnable";
inline constexpr const char* commentDialogShownKey = "CommentDialogShown";
inline constexpr const char* commentDialogWaitLoopKey = "CommentDialogWaitLoop";
inline constexpr const char* commentDialogCurrentLoopNumKey = "CommentDialogCurrentLoopNum";
inline constexpr const char* commentDialogLoopCounterKey = "CommentDialogLoopCounter";
inline constexpr const char* commentDialogLoopKey = "CommentDialogLoop";
inline constexpr const char* templateCompletedStateKey = "TemplateCompletedState_";
inline constexpr const char* game1CountDownABTestTypeKey = "game1CountDownABTestType";
inline constexpr const char* checkDecorateInfo = "checkDecorateInfo";
inline constexpr const char* GardenFirstUnLock = "gardenFirstUnLock";
inline constexpr const char* IsNewIdeaGameUser = "IsNewIdeaGameUser";
inline constexpr const char* UserCreativeKey = "UserCreativeKey";
inline constexpr const char* HomeUIState = "HomeUIState";
inline constexpr const char* Game9StarNum = "g9_starNum_";
inline constexpr const char* IsReportVersion = "IsReportVersion";
// Here "Key" belongs to the text as well, as it does in questionSurveyKey; the text of
// commentDialogEnableKey has none. Go by the text, not the constant, when looking for an entry on
// a device.
inline constexpr const char* galleryTutorialEnableKey = "galleryTutorialEnableKey";
inline constexpr const char* firstIntroduction = "firstIntroduction";
// Only an underscore at the end makes Has compare beginnings. This one is at the front, so the key
// is matched whole.
inline constexpr const char* Current_IDFA_request_interval = "_Current_IDFA_request_interval";
inline constexpr const char* FirstRoleShow = "firstRoleShow";
inline constexpr const char* FreeSlot = "freeSlot";
inline constexpr const char* UnlockRoleID = "unlockRoleID";
inline constexpr const char* TravelingBackpackMissionState = "travelingBackpackMissionState";
inline constexpr const char* TravelingBackpackRewardState = "travelingBackpackRewardState";
inline constexpr const char* TravelingMissionRequestTime = "travelingMissionRequestTime";
inline constexpr const char* TravelRole = "travelRole";
inline constexpr const char* TravelMissionID = "travelMissionID";
inline constexpr const char* TravelMissionEndTime = "travelMissionEndTime";
inline constexpr const char* TravelRewardReceive = "travelRewardReceive";
inline constexpr const char* KettleLastResetTime = "kettleLastResetTime";
inline constexpr const char* KettleTodayCount = "kettleTodayCount";
inline constexpr const char* BeeLastResetTime = "beeLastResetTime";
inline constexpr const char* KettleFirstFree = "kettleFirstFree";
inline constexpr const char* BeeFirstFree = "beeFirstFree";
inline constexpr const char* IsCompletedTutor = "isCompletedTutor";
inline constexpr const char* CurrentUseAppearance = "currentUseAppearance";
inline constexpr const char* CurrentUnlockAppearance = "currentUnlockAppearance";
// The four texts are bare words without any prefix, so a new preference called "hat", for example,
// would overwrite the one here.
inline constexpr const char* Position1 = "hair";
inline constexpr const char* Position2 = "clothes";
inline constexpr const char* Position3 = "shoes";
inline constexpr const char* Position4 = "hat";
inline constexpr const char* questionSurveyKey = "questionSurveyKey";
inline constexpr const char* questionSurveyCountKey = "questionSurveyCountKey";
// The underscore at the end does the work in PhoneKeys::Has: a stored CDKey_A1 begins with this
// text and is kept when the account changes. Without it only a preference called exactly CDKey
// would match, and the used codes would be forgotten.
inline constexpr const char* CDKey = "CDKey_";
inline constexpr const char* isNewDayFlagKey = "isNewDayFlag";
inline constexpr const char* isGuoQingFistLoginFlagKey = "isGuoQingFistLoginFlag";
inline constexpr const char* currentGuoQingLevelPicIndexKey = "currentGuoQingLevelPicIndex";
inline constexpr const char* nationDaySign = "nationDaySign";
inline constexpr const char* ChrismasGeted = "ChrismasGeted";
inline constexpr const char* ClickDeeplinkAct = "ClickDeeplinkAct";
// The text shares little with the constant's name, so search a device's preferences for Game4. The
// next constant is a second, independent entry; writing one leaves the other as it was.
inline constexpr const char* storyLevelReached = "Game4CurrentLocalLevel";
inline constexpr const char* laterStoryLevelReached = "Game4Stage2CurrentLevel";
// The texts of this constant and the next two differ from their names as well. All three are in
// `phones`: a new account doesn't make the phone newly installed.
inline constexpr const char* firstOpenReported = "HasTrackFirstOpen";
inline constexpr const char* installedAt = "NewUser_ReqTime";
inline constexpr const char* adultReported = "auth_complete_event";
inline constexpr const char* beeInterval = "beecoin_interval";
inline constexpr const char* beeCoinPercent = "beecoin_value";
inline constexpr const char* waterLimit = "water_limit";
inline constexpr const char* scanGroup = "hasScan";
// Easily confused with NoticeABTest, whose text is newestABTest. They are two entries, and
// `phones` names both, so dropping either there would lose it when the account changes.
inline constexpr const char* noticeGroup = "noticeABTest";
inline constexpr const char* loginOffered = "isOpenLogin";
inline constexpr const char* resultsSinceRiddle = "specialTimes";
inline constexpr const char* travelInspireSwitch = "travel_inspire_switch";
}  // namespace PrefsKey

namespace Game1PrefsKey {
// Game6PrefsKey::templateMaxStarNumKey has this same text. With the same name after it, both
// constants read and write one entry, so a change to either must consider the other.
inline constexpr const char* templateMaxStarNumKey = "Game1HighestStartNum_";
inline constexpr const char* rewardMinTimeKey = "Game1RewardMinTime_";
// Neither this text nor the next begins with the other, so collecting the entries of one by its
// beginning doesn't bring in those of the other.
inline constexpr const char* collectionTotalStarNumKey = "CollectionTotalStarNum_";
inline constexpr const char* collectionHasbeenGetTotalStarNumKey = "CollectionHasbeenGetTotalStarNum_";
}  // namespace Game1PrefsKey

namespace Game2PrefsKey {
inline constexpr const char* correctGridNodeNumKey = "Game2CorrectGridNodeNum_";
inline constexpr const char* newTemplateStateKey = "Game2NewTemplateState_";
inline constexpr const char* templateLockedStateKey = "Game2TemplateLockedState_";
inline constexpr const char* galleryMaskTextureGroupShapeIndexKey = "Game2GalleryMaskTextureGroupShapeIndex_";
// Without an underscore at its end this is a single entry, not one for each name, unlike
// correctGridNodeNumKey above.
inline constexpr const char* enterTemplateTotalNumKey = "Game2EnterTemplateTotalNum";
inline constexpr const char* enterTemplateInterShowEnableKey = "Game2EnterTemplateInterShowEnable";
inline constexpr const char* completeTemplateTotalNumKey = "Game2CompleteTemplateTotalNum";
inline constexpr const char* completeTemplateInterShowEnableKey = "Game2CompleteTemplateInterShowEnable";
inline constexpr const char* tutorialEnableStateKey = "Game2TutorialEnableState";
// The only key of this namespace that `phones` names, because it holds a group the phone was drawn
// into. The others here go with the player.
inline constexpr const char* userTestTypeKey = "Game2UserTestType";
inline constexpr const char* templateStarNumKey = "Game2TemplateStartNum_";
inline constexpr const char* templateMaxStarNumKey = "Game2TemplateMaxStartNum_";
inline constexpr const char* templatePerfectCompletedStateKey = "Game2TemplatePerfectCompletedState_";
}  // namespace Game2PrefsKey

namespace Game3PrefsKey {
// The constants repeat names from Game2PrefsKey, and only the number in the text keeps the entries
// apart. Always write the namespace: with both opened by `using`, the names would be ambiguous.
inline constexpr const char* tutorialEnableStateKey = "Game3TutorialEnableState";
inline constexpr const char* templateStarNumKey = "Game3TemplateStartNum_";
inline constexpr const char* templateMaxStarNumKey = "Game3TemplateMaxStartNum_";
inline constexpr const char* templatePerfectCompletedStateKey = "Game3TemplatePerfectCompletedState_";
}  // namespace Game3PrefsKey

namespace Game5PrefsKey {
inline constexpr const char* RoomLockState = "room_lock_state_";
}  // namespace Game5PrefsKey

namespace Game6PrefsKey {
inline constexpr const char* currentLocalLevelKey = "Game6CurrentLocalLevel";
inline constexpr const char* templateMaxStarNumKey = "Game1HighestStartNum_";
}  // namespace Game6PrefsKey
