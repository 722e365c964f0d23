/*
 * Fills the account card from the saved user data: name, number, counts and picture. Init sets the
 * texts and then tries the picture, in case it is there already; if it arrives later, the download
 * callback sets it.
 */
#include "game/home/settings/ui_player_info.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/tools/conversions.h"
#include "game/startup/account/login_controller.h"

void UIPlayerInfo::Init(bool isLogin) {
    // Logged out, the card keeps its old texts and the user data is not touched.
    if (!isLogin) return;
    const UserInfo& account = *UserInfoMgr::Instance->userInfo;
    const authdb& identity = UserInfoMgr::Instance->userLocalDataInfo->OpenDB;
    const std::string name = CFunc::DecodeBase64(identity.Nickname);
    // The stored nickname is Base64; one that decodes to "Unknown" is shown as empty.
    userNameText->SetText(name == "Unknown" ? "" : name);
    userIDText->SetText(Format("ID:{}", static_cast<int64_t>(account.cid)));
    const std::pair<Ref<Text>, int> counts[] = {
        {starNumText, account.star},
        {coinNumText, account.coin},
        {completedGetTheLevelText, account.AcquireCount},
        {completedFindText, account.game1Count},
        {completedJigsawText, account.game2Count},
        {completedFindTheDifferenceText, account.game3Count},
        {completedPlotText, account.game4Count},
        {completedIdeaLevelText, account.game9Count},
    };
    // A layout may leave out some of the counts.
    for (const auto& [text, count] : counts)
        if (text) text->SetText(Format("{}", count));
    OnDownloadSuccuessCallback();
}

void UIPlayerInfo::OnDownloadSuccuessCallback() {
    const Ref<LoginController> login = LoginController::Instance;
    if (login && login->tex2d) icon->SetTexture(login->tex2d);
}
