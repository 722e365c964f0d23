/*
 * Makes the platform layer's component types known to the engine through one function. The types
 * are only named here, as template arguments in four calls: adverts, reports, phone and the rules
 * for players. No component is created by it.
 */
#include "game/platform/register.h"

#include "game/platform/adverts/ad_confirm.h"
#include "game/platform/adverts/ad_loading_ui.h"
#include "game/platform/adverts/ads_manager.h"
#include "game/platform/adverts/ads_not_ready_panel.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/adverts/reward_video_button.h"
#include "game/platform/phone/native_app.h"
#include "game/platform/phone/phone_layer.h"
#include "game/platform/reports/analytics_sample.h"
#include "game/platform/reports/key_event_mgr.h"
#include "game/platform/reports/om_common_data.h"
#include "game/platform/reports/track_think_event.h"
#include "game/platform/rules/anti_addiction_mgr.h"
#include "game/platform/rules/privacy_panel.h"
#include "game/platform/rules/real_name_panel.h"
#include "game/platform/rules/track_authorize_controller.h"
#include "game/platform/stand_in/advert_panel.h"

void RegisterPlatform() {
    // A new component needs its header included above as well as a place in one of these lists,
    // because the template works on the type itself, not on a name in text.
    Components::Add<ZorvSDK::AdsManager, ADSStateManager, RewardVideoButton, AdLoadingUI, Adconfirm,
                    ADSNotReadyPanel>();
    Components::Add<KeyEventMgr, OMCommonData, TrackThinkEvent, AnalyticsSample>();
    Components::Add<PlatformFun, AndroidPluginsMrg, PhoneLayer, AdvertPanel>();
    Components::Add<AntiAddictionMgr, CertifictionPanel, PrivateUI, TrackAuthorizeController>();
}
