#pragma once
#include <string>

#include "engine/core/event.h"
#include "engine/draw/sprite.h"
#include "engine/scene/component.h"
#include "game/core/board/login_state.h"
#include "game/core/saves/save_store.h"
#include "game/startup/account/account_bundle.h"

class CWebRequest;
class LevelSync;

// Logs the player in, decides whether the device's progress or the account's counts, and saves to the account
// while they play.
class LoginController : public Component, public LoginState {
public:
    static inline Ref<LoginController> Instance;
    static inline Event<> OnLoginCallback;  // a login is complete, and the device's progress was kept

    std::string loginType;  // "weixin", "qq", "Douyin" or "Apple"
    Texture tex2d;          // the account's own picture, once it is there
    Event<> avatarDownloaded;
    bool isNeedWait = true;  // until the catalogue has its lists, nothing is saved to the account

    // ---- chosen by the player; the device asks the app in question and answers later
    void WeChatLogin();
    void QQLogin();
    void DouYinLogin();
    void AppleLogin();

    // ---- by itself, on every visit home until it succeeds
    void AutoLogin();
    void ContinueLogin();  // once more, as the same player

    // ---- what the device answers
    void OnLoginSuccessCallback(const std::string& json);  // older form: {"msg": "1", "data": code}
    // "ok" and who the player is, or "error" and its number.
    void OnLoginCommonSuccessCallback(const std::string& state, const std::string& code);
    // The same as the device's messages, which carry one text.
    void weChatLogin(std::string msg) { OnLoginSuccessCallback(msg); }
    void LoginSucceeded(std::string userInfo) { OnLoginCommonSuccessCallback("ok", userInfo); }
    void LoginFailed(std::string res) { OnLoginCommonSuccessCallback("error", res); }

    void Logout();
    void UpdateData();       // logs in again and compares everything anew
    void DeleteUserLogin();  // the account at the service, and then all progress on the device

    void saveData(bool isQuit);
    void SaveToWeb();

    CALLS(weChatLogin, LoginSucceeded, LoginFailed)

private:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnFocus(bool focused) override;

    void Choose(const char* type, const char* event);
    void CatchUp();  // with what another phone may have done while this one was put away
    void TryAgainSoon();
    Task<> AutoUserData(std::string type, std::string data);
    void LoginCallback(const webRet& reply);
    void ReadAutoUserOK(DBData account);
    bool IsUseLocalInfo() const;
    void TakeAccount();
    void OnceUpdateHistoryInfo();
    void RememberIdentity();
    void NoteWhatTheAccountHas();
    void UpdateUIInfo();  // the login is complete
    void GiveUp();
    void ShowNewProgress();
    void TellNews();
    void ForgetPlayer();
    void LeaveAccount();
    Task<> RequestDeletion();
    void DeleteUserLoginCallback(const webRet& reply);
    void DownloadTexture(const std::string& url);
    Task<> RequestIconTexture(std::string url);
    Task<webRet> Send(std::string type, std::string payload, std::string keys);
    authdb KnownIdentity() const;  // of the last login; empty when there was none

    Ref<CWebRequest> webRequest;
    Ref<LevelSync> sync;
    DBData dbdata;           // the last login's answer
    std::string loginJson;   // who the service was last told the player is
    double saveTimeout = 0;  // when the account was last saved
    int attempt = 0;         // logins begun; only the newest one's answer counts
    int session = 0;         // changes with whoever is logged in
    bool isLoggingIn = false;
    bool isOutdated = false;    // the phone was put away during the login: another one follows
    bool isCatchingUp = false;  // until a login succeeds
    bool isAskedFor = false;    // by the player, who is told when it fails
    bool hasNews = false;       // a login has found progress of another phone's
    int64_t leftAt = 0;         // when the app last lost the focus, in Unix milliseconds
    bool isDeleting = false;
};
