/*
 * Adds the component types that the start of the game needs to the engine's Components: boot,
 * packages and pictures in the first call, the account dialogs in the second. A further type needs
 * its header above and a place in one of the two lists.
 */
#include "game/startup/register.h"

#include "game/startup/account/login_controller.h"
#include "game/startup/account/ui_login_dialog.h"
#include "game/startup/account/ui_logout_dialog.h"
#include "game/startup/account/ui_phone_login_dialog.h"
#include "game/startup/account/ui_update_info.h"
#include "game/startup/boot/enter_loading_panel.h"
#include "game/startup/boot/game_main.h"
#include "game/startup/boot/splash_controller.h"
#include "game/startup/boot/splash_image.h"
#include "game/startup/packages/data_down_loader.h"
#include "game/startup/packages/www_root.h"
#include "game/startup/pictures/async_task_loader.h"
#include "game/startup/pictures/furniture_prefetch.h"
#include "game/startup/pictures/image_update_mgr.h"
#include "game/startup/pictures/res_load.h"

void RegisterStartup() {
    Components::Add<GameMain, SplashController, SplashImage, EnterLoadingPanel, DataDownLoader,
                    AsyncTaskLoader, SpriteAltasMgr, ImageUpdateMgr, ResLoad, WWWRoot>();
    Components::Add<LoginController, UILoginDialog, UIPhoneLoginDialog, UILogoutDialog, UIUpdateInfo>();
}
