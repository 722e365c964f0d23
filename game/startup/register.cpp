#include "game/startup/register.h"

#include "game/startup/async_task_loader.h"
#include "game/startup/data_down_loader.h"
#include "game/startup/enter_loading_panel.h"
#include "game/startup/game_main.h"
#include "game/startup/image_update_mgr.h"
#include "game/startup/login_controller.h"
#include "game/startup/res_load.h"
#include "game/startup/splash_controller.h"
#include "game/startup/splash_image.h"
#include "game/startup/sprite_altas_mgr.h"
#include "game/startup/ui_login_dialog.h"
#include "game/startup/ui_logout_dialog.h"
#include "game/startup/ui_phone_login_dialog.h"
#include "game/startup/ui_update_info.h"
#include "game/startup/www_root.h"

void RegisterStartup() {
    Components::Add<GameMain, SplashController, SplashImage, EnterLoadingPanel, DataDownLoader,
                    AsyncTaskLoader, SpriteAltasMgr, ImageUpdateMgr, ResLoad, WWWRoot>();
    Components::Add<LoginController, UILoginDialog, UIPhoneLoginDialog, UILogoutDialog, UIUpdateInfo>();
}
