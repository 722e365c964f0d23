#include "game/platform/register.h"

#include "game/platform/ad_loading_ui.h"
#include "game/platform/adconfirm.h"
#include "game/platform/ads_manager.h"
#include "game/platform/ads_not_ready_panel.h"
#include "game/platform/ads_state_manager.h"
#include "game/platform/analytics_sample.h"
#include "game/platform/anti_addiction_mgr.h"
#include "game/platform/certifiction_panel.h"
#include "game/platform/key_event_mgr.h"
#include "game/platform/om_common_data.h"
#include "game/platform/phone_layer.h"
#include "game/platform/platform_fun.h"
#include "game/platform/private_ui.h"
#include "game/platform/reward_video_button.h"
#include "game/platform/track_authorize_controller.h"
#include "game/platform/track_think_event.h"

void RegisterPlatform() {
    Components::Add<ZorvSDK::AdsManager, ADSStateManager, RewardVideoButton, AdLoadingUI, Adconfirm,
                    ADSNotReadyPanel>();
    Components::Add<KeyEventMgr, OMCommonData, TrackThinkEvent, AnalyticsSample>();
    Components::Add<PlatformFun, AndroidPluginsMrg, PhoneLayer>();
    Components::Add<AntiAddictionMgr, CertifictionPanel, PrivateUI, TrackAuthorizeController>();
}
