#include "game/startup/account/login_controller.h"

#include <cstdlib>
#include <utility>

#include "engine/core/clock.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/wipe.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/count_keys.h"
#include "game/core/saves/home_keys.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/game_clock.h"
#include "game/platform/phone/native_app.h"
#include "game/platform/reports/tga_event.h"
#include "game/startup/account/account_service.h"
#include "game/startup/account/level_sync.h"

namespace {

constexpr double AutoTime = 10;               // seconds between two saves to the account
constexpr float kBeforeNextTry = 10;          // seconds after a login that failed
constexpr int64_t kLongAway = 5 * 60 * 1000;  // milliseconds
constexpr float kHomeIsBack = 0.3f;
constexpr const char* kNotLoggedIn = "登录失败";
constexpr const char* kNextTry = "next try";
constexpr const char* kNotDeleted = "注销失败，请稍后再试";

void Tell(const char* text) {
    if (HomeController::Instance) HomeController::Instance->ShowUnlockTipPopUp(text);
}

}  // namespace

// ---- life
void LoginController::OnCreate() {
    if (!FirstWins(Instance, this)) return;
    node->SurviveScenes();
    XMLRoot::InitXml();
}

void LoginController::OnStart() {
    webRequest = node->Add<CWebRequest>();
    sync = node->Add<LevelSync>();
    sync->onFinished.Add(this, &LoginController::UpdateUIInfo);
    sync->onGivenUp.Add(this, &LoginController::GiveUp);
    DB::inst->Send = [this](std::string type, std::string payload, std::string keys) {
        return Send(std::move(type), std::move(payload), std::move(keys));
    };
    DB::inst->initDB();
}

void LoginController::OnFrame() {
    if (!isLogin || isLoggingIn || isNeedWait || isDeleting) return;
    TellNews();
    if (Clock::UnscaledSeconds() <= saveTimeout + AutoTime || webRequest->IsSaving()) return;
    saveTimeout = Clock::UnscaledSeconds();
    SaveToWeb();
}

void LoginController::OnFocus(bool focused) {
    const int64_t away = Clock::UnixMilliseconds() - std::exchange(leftAt, Clock::UnixMilliseconds());
    if (!focused) return saveData(true);
    DB::inst->MarkAllChanged();
    if (std::abs(away) > kLongAway) CatchUp();  // the clock may have been set back
}

// The next save would undo what another phone has done, and so would a former one's second try. Whoever is in
// a level finishes it first: they play on logged out, and the next visit home brings both together.
void LoginController::CatchUp() {
    if (!webRequest || isDeleting) return;
    webRequest->EndSecondTries();
    isOutdated = isLoggingIn;
    if (!isLogin || isLoggingIn) return;
    ForgetPlayer();
    isCatchingUp = true;
    if (HomeController::Instance) AutoLogin();
}

// In a level, the next visit home does it.
void LoginController::TryAgainSoon() {
    CancelAfter(kNextTry);
    const auto logIn = [this] {
        if (HomeController::Instance) AutoLogin();
    };
    if (!isDeleting) After(kBeforeNextTry, logIn, kNextTry);
}

Task<webRet> LoginController::Send(std::string type, std::string payload, std::string keys) {
    const bool belongsToNobody = UserInfoMgr::Instance->userInfo->cid.Get() == 0;  // they have just left
    if (isDeleting || belongsToNobody) co_return webRet{.state = webRetSate::err};
    const int then = session;
    webRet reply = co_await webRequest->saveQueue(std::move(type), std::move(payload), std::move(keys));
    if (then != session) reply.cid = 0;  // it would mark the next player's record as the former one's
    co_return reply;
}

// ---- saving
void LoginController::saveData(bool isQuit) {
    if (isQuit) UserInfoMgr::Instance->userLocalDataInfo->needsave = true;
    DB::inst->saveUser(true);
    DB::inst->saveHlist();
    DB::inst->saveHistory(isQuit);
    UserInfoMgr::Instance->saveuserData();
}

void LoginController::SaveToWeb() {
    DB::inst->dealNotSaveHis();
    saveData(false);
    DB::inst->saveToWeb();
}

// ---- the way in
void LoginController::Choose(const char* type, const char* event) {
    loginType = type;
    TGAEvent::CommonTrackEvent(event);
}
void LoginController::WeChatLogin() {
    Choose("weixin", "click_wechat_login");
    AndroidNativeCode::WeChatLogin();
}
void LoginController::QQLogin() {
    Choose("qq", "click_qq_login");
    AndroidNativeCode::QQLogin();
}
void LoginController::DouYinLogin() {
    Choose("Douyin", "click_douyin_login");
    AndroidNativeCode::DouYinLogin();
}
void LoginController::AppleLogin() { Choose("Apple", "click_apple_login"); }

void LoginController::OnLoginSuccessCallback(const std::string& json) {
    const PlatformLoginInfo answer = PlatformLoginInfo::Parse(json);
    if (answer.msg == "1") {
        loginType = "weixin";
        TGAEvent::TrackLoginResultEvent("login_succeed", "wexin");
        isAskedFor = true;
        AutoUserData("wxlogin", answer.data);
    } else if (HomeController::Instance) {
        TGAEvent::TrackLoginResultEvent("login_fail", "wexin");
        Tell(answer.msg == "-1" ? "应用程序未安装" : answer.msg == "-3" ? "授权操作取消" : "授权失败");
    }
}

void LoginController::OnLoginCommonSuccessCallback(const std::string& state, const std::string& code) {
    if (state == "ok" && code.find("pt") != code.npos) {
        sync->OpenUpdateInfoDialog(0, 0);
        if (const std::string kind = TextIn(ParseJson(code), "pt"); !kind.empty()) loginType = kind;
        TGAEvent::TrackLoginResultEvent("login_succeed", loginType);
        isAskedFor = true;
        AutoUserData("commlogin", code);
    } else if (HomeController::Instance) {
        TGAEvent::TrackLoginResultEvent("login_fail", loginType);
        Tell(code == "-1" || code == "1001" ? "应用程序未安装" : "授权操作取消");
    }
}

authdb LoginController::KnownIdentity() const {
    const authdb& known = UserInfoMgr::Instance->userLocalDataInfo->OpenDB;
    if (!known.pt.empty()) return known;
    const authdb stored{Preferences::GetString(PrefsKey::LoginTypeKey),
                        Preferences::GetString(PrefsKey::LoginOpenIDKey),
                        Preferences::GetString(PrefsKey::LoginNickNameKey),
                        Preferences::GetString(PrefsKey::LoginAvatarURLKey)};
    return stored.pt.empty() || stored.openid.empty() ? authdb{} : stored;
}

void LoginController::AutoLogin() {
    if (isLogin || isLoggingIn || isDeleting) return;
    ScenePath& board = *ScenePath::Instance;
    board.IsOpenLogin = Preferences::GetInt(PrefsKey::loginOffered);
    if (board.IsOpenLogin == 0 || !board.isCanOpenLogin || Preferences::GetInt(PrefsKey::AutoLoginKey) != 1)
        return;
    const authdb identity = KnownIdentity();
    if (identity.pt.empty()) return;
    loginType = identity.pt;
    loginJson = identity.ToText();
    ContinueLogin();
}

void LoginController::ContinueLogin() { AutoUserData("commlogin", loginJson); }

// ---- the account's answer
Task<> LoginController::AutoUserData(std::string type, std::string data) {
    const int mine = ++attempt;
    isLoggingIn = true;
    isOutdated = false;
    const std::string kind = loginType;
    co_await sync->Ended();  // a former login's levels; it may also be complete then
    if (mine != attempt) co_return;
    isLoggingIn = true;
    co_await webRequest->AllAnswered();  // a save that arrived later would undo what the login has found
    if (mine != attempt) co_return;
    const webRet reply = co_await webRequest->saveQueue(std::move(type), std::move(data));
    if (mine != attempt) co_return;
    loginType = kind;  // the player may have tapped another way meanwhile, and left it again
    LoginCallback(reply);
}

void LoginController::LoginCallback(const webRet& reply) {
    if (auto account = DBData::Parse(CFunc::DecodeBase64(TextOf(reply.data))))
        return ReadAutoUserOK(std::move(*account));
    isLoggingIn = false;
    if (std::exchange(isAskedFor, false)) Tell(kNotLoggedIn);
    sync->HideUpdateInfo();
    if (isOutdated) CatchUp();  // whoever was logged in before still is
    TryAgainSoon();
}

void LoginController::ReadAutoUserOK(DBData account) {
    // An automatic login may have ended while the player was choosing another account.
    if (isLogin && account.user->cid.Get() != UserInfoMgr::Instance->userInfo->cid) SaveToWeb();
    LeaveAccount();
    dbdata = std::move(account);
    dbdata.opendb.pt = loginType;
    UserInfoMgr::Instance->userLocalDataInfo->OpenDB = dbdata.opendb;
    isUseLocal = IsUseLocalInfo();
    // Together with the decision: whoever logs in after a crash or a failed exchange finds the right owner.
    Preferences::SetString(PrefsKey::LocalCidKey, std::to_string(dbdata.user->cid));
    if (isUseLocal)
        hasNews |= UserInfoMgr::Instance->UseLocalInfo(*dbdata.user);
    else
        TakeAccount();
    NoteWhatTheAccountHas();
    OnceUpdateHistoryInfo();
    sync->UpdateHistoryInfo(dbdata, isUseLocal);
    RememberIdentity();
    saveData(false);
    sync->Begin(isCatchingUp && !isAskedFor);
}

// The same account as before finds its progress here. On a device without one, an account that was never used
// adopts what is here; any other brings its own.
bool LoginController::IsUseLocalInfo() const {
    if (Preferences::Has(PrefsKey::LocalCidKey))
        return Preferences::GetString(PrefsKey::LocalCidKey) == std::to_string(dbdata.user->cid);
    return dbdata.user->IsLogined == 0;
}

void LoginController::TakeAccount() {
    UserInfoMgr::Instance->UpdateUserInfo(dbdata.user, false);
    Preferences::SetInt(HomeKeys::furnitureGuide, 1);
    dbdata.user->needsave = true;
}

void LoginController::OnceUpdateHistoryInfo() {
    if (Preferences::Has(PrefsKey::OnceUpdateHistory)) return;
    Preferences::SetInt(PrefsKey::OnceUpdateHistory, 1);
    LevelLists::SetGame1HaseUpdatListData();
    DB::inst->OnceUpdateHistory();
}

void LoginController::RememberIdentity() {
    // Until the levels are exchanged too; but whoever was logged in before the phone slept stays known.
    Preferences::SetInt(PrefsKey::AutoLoginKey, isCatchingUp);
    Preferences::SetString(PrefsKey::LoginTypeKey, loginType);
    Preferences::SetString(PrefsKey::LoginOpenIDKey, dbdata.opendb.openid);
    Preferences::SetString(PrefsKey::LoginNickNameKey, dbdata.opendb.Nickname);
    Preferences::SetString(PrefsKey::LoginAvatarURLKey, dbdata.opendb.AvatarURL);
    Preferences::Save();
    TGAEvent::TrackUserUpdateProperty("login_status", loginType);
}

// What it lacks counts as won or spent since the last save, until the next one: that may not come before
// another login, which would bring back what was spent.
void LoginController::NoteWhatTheAccountHas() {
    GameDataManager::tempAddedCoin(UserInfoMgr::Instance->userInfo->coin - dbdata.user->coin);
    Preferences::SetInt(CountKey::couponsInAccount, dbdata.user->coupon);
}

// ---- the end of a login
void LoginController::UpdateUIInfo() {
    DownloadTexture(dbdata.opendb.AvatarURL);
    UserInfo& record = *UserInfoMgr::Instance->userInfo;
    if (isUseLocal) {  // the player has gone on meanwhile
        record.coin = dbdata.user->coin.Get();
        UserInfoMgr::Instance->GatherProgress();
        NoteWhatTheAccountHas();
    }
    Preferences::SetString(PrefsKey::LocalCidKey, std::to_string(record.cid));
    Preferences::SetInt(PrefsKey::AutoLoginKey, 1);
    record.IsLogined = 1;
    Preferences::Save();
    saveTimeout = 0;
    isLogin = true;
    isLoggingIn = isCatchingUp = isAskedFor = false;
    TGAEvent::TrackUserUpdateProperty("enter_accountid", static_cast<int>(record.cid));
    if (isUseLocal) {
        hasNews |= sync->HasBroughtStars();
        TellNews();
        OnLoginCallback.Raise();
    } else {
        ShowNewProgress();
    }
    if (isOutdated) CatchUp();
}

// A guide comes to its end first.
void LoginController::TellNews() {
    if (HomeController::isInTutorial || !std::exchange(hasNews, false)) return;
    GameEvents::AccountReplaced.Raise();
}

void LoginController::GiveUp() {
    const bool isForgotten = !isCatchingUp;  // no login follows by itself
    isLoggingIn = false;
    LeaveAccount();
    if (!isUseLocal) ShowNewProgress();
    // A tip that came at once would go with the old home screen.
    if (std::exchange(isAskedFor, false) || isForgotten) After(kHomeIsBack, [] { Tell(kNotLoggedIn); });
    TryAgainSoon();
}

// Where the former player's lists stood, and which red dots they had seen.
static void ForgetPlaces() {
    ScenePath& board = *ScenePath::Instance;
    board.curItemData = std::make_shared<JigSawItemData>();
    board.clickGame4RedDot = board.chapterTitleRedDot = board.trvaelTitleRedDot = true;
    for (int ScenePath::* const place :
         {&ScenePath::game1CurrentItemIndex, &ScenePath::game2CurrentItemIndex,
          &ScenePath::game3CurrentItemIndex, &ScenePath::game4CurrentItemIndex,
          &ScenePath::game9CurrentItemIndex, &ScenePath::game1CurrentConllectionIndex1,
          &ScenePath::game1CurrentConllectionIndex2, &ScenePath::game1CurrentConllectionIndex3})
        board.*place = 0;
}

// The home screen still shows what the former player had.
void LoginController::ShowNewProgress() {
    hasNews = false;
    ForgetPlaces();
    GameEvents::AccountReplaced.Raise();
    Scenes::Load(SceneName::home);
}

void LoginController::DownloadTexture(const std::string& url) {
    if (!url.empty()) RequestIconTexture(url);
}

Task<> LoginController::RequestIconTexture(std::string url) {
    const int then = session;
    const WebResponse answer = co_await Web::Get(url);
    const Texture picture = answer.Ok() ? co_await Texture::FromBytes(answer.body) : Texture();
    if (!picture) Log::Write("Download Icon Error ===>" + answer.error);
    if (!picture || then != session) co_return;
    tex2d = picture;
    avatarDownloaded.Raise();
}

// ---- the way out
void LoginController::Logout() {
    if (isLogin) SaveToWeb();  // a level may not go up before the account's has been read
    ForgetPlayer();
    if (Preferences::Has(PrefsKey::AutoLoginKey)) {
        Preferences::SetInt(PrefsKey::AutoLoginKey, 0);
        Preferences::Delete(PrefsKey::LoginOpenIDKey);
        Preferences::Delete(PrefsKey::LoginTypeKey);
        Preferences::Save();
    }
    TGAEvent::TrackUserUpdateProperty("login_status", "-1");
}

void LoginController::LeaveAccount() {
    session++;
    isLogin = false;
    // What waits under this account's number would go to whoever logs in next.
    DB::inst->removeSaveList("user_" + std::to_string(UserInfoMgr::Instance->userInfo->cid));
    DB::inst->ForgetDoubts();
    UserInfoMgr::Instance->ClearUserInfo();
    tex2d = {};
}

void LoginController::ForgetPlayer() {
    attempt++;
    isLoggingIn = isCatchingUp = isAskedFor = false;
    LeaveAccount();
    DB::inst->saveHistory(false);
    UserInfoMgr::Instance->saveuserData();
    DB::inst->historyTmp.clear();
    if (HomeController::Instance) HomeController::Instance->SetIconImage();
}

void LoginController::UpdateData() {
    ForgetPlayer();
    isAskedFor = true;
    DB::inst->OnceUpdateHistory();
    LevelLists::SetGame1HaseUpdatListData();
    Preferences::SetInt(PrefsKey::AutoLoginKey, 1);
    Preferences::Save();
    AutoLogin();
}

void LoginController::DeleteUserLogin() {
    if (isDeleting) return;
    const authdb identity = KnownIdentity();
    if (identity.openid.empty()) return Tell(kNotDeleted);
    loginJson = JsonText({{"pt", identity.pt}, {"openid", identity.openid}});
    RequestDeletion();
}

// A save that arrives after the deletion would bring the account back: none begins, and the last one is
// waited for.
Task<> LoginController::RequestDeletion() {
    isDeleting = true;
    attempt++;  // a login would bring it back too
    isLoggingIn = false;
    CancelAfter(kNextTry);
    sync->OpenDeletingDialog();
    co_await webRequest->AllAnswered();
    const webRet reply = co_await webRequest->saveQueue("dodeleteuser", loginJson);
    isDeleting = false;
    DeleteUserLoginCallback(reply);
}

// Only an account that is really gone takes the progress on the device with it.
void LoginController::DeleteUserLoginCallback(const webRet& reply) {
    if (reply.state == webRetSate::ok) return SAUtil::ClearAllRecordManual();
    sync->HideUpdateInfo();
    Tell(kNotDeleted);
    TryAgainSoon();
}
