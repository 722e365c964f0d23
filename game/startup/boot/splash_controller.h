#pragma once
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "game/core/board/numberings.h"
#include "game/startup/config/main_url.h"
#include "game/startup/packages/download_pkg_obj.h"

class EnterLoadingPanel;
class OMCommonData;
class RawImage;

// What the player sees while the game starts: the splash picture, and a bar that fills once all is ready.
class SplashController : public Component {
public:
    static inline Ref<SplashController> Instance;

    // Asks for the configuration tables; once they are here the way to the home screen goes on by itself.
    void LoadPkg();
    // Sets everything up. With a result, `jsonContent` tells which stores try out other configurations.
    void ConfigURL(bool result, const std::string& jsonContent);

    static int GetVersionCode();
    static void CheckVersionCode();  // tells analytics
    static bool IsPolicyShowed() { return true; }

    // ---- the consent panels
    void OnClickAgree();
    void OnClickRefuse();
    void OnClickPrivacyPolicyButton();
    void OnClickServiceAgreementButton();
    CALLS(OnClickAgree, OnClickRefuse, OnClickPrivacyPolicyButton, OnClickServiceAgreementButton)

    // ---- another way in, behind an advert; the start doesn't take it
    void ShowSplashAd();
    void allowSceneActivation();

private:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

    void LoadJsonComplete(const DownloadPkgObj& job);
    void InitUrl();
    void Init();
    void setSplashImg();
    void RequestRemoteAdsConfigCoroutine();
    void CalculateAdsEnableState(const std::string& jsonContent);
    void RequestRemoteConfig();
    void IsUpdateTheLevelConfigurationTable(int localVersionNum);
    Routine InitSplash();
    Routine PrepareHome();
    Routine FillBar(float until, float barTime);  // seconds; then the home screen may come
    static void HomeMD();

    bool DecideSplashAd();
    void OnAdsInitialised();
    void OnSplashAdFailed();
    void OnSplashAdLoaded();
    void OnSplashAdShown();
    Routine loadSplashCortine();

    // ---- a scene leaves out the panels and notices that it doesn't show
    Ref<Node> privacyPanel, pelvoPrivacyPanel;  // go by themselves when all is set up
    Ref<Node> lastingPrivacyPanel;              // stays until the player agrees
    Ref<RawImage> splashImg;
    std::vector<Texture> splashSprites;
    std::string nextSceneName = SceneName::home;
    Ref<EnterLoadingPanel> prograssBar;
    Ref<OMCommonData> om;
    Ref<Node> GameLevelWaring, gameAdvice, rightsNotice;  // where the play-time rules for minors apply
    Ref<Node> GameLevelWaring12;

    MainURL config;
    std::string remoteContentURL, remoteconfigURL;  // entries of the catalogue and of the remote switches
    bool needSplashAd = false;
    bool loadComplete = false;
    bool needRefreshRemoteLevel = false;  // the catalogue is newer than at the last start
    int currentVersionCode = 0, thresholdVersionCode = 0;
    std::string currentChannelName;
    int remoteConfigABTestType = -1;

    FIELDS(privacyPanel, pelvoPrivacyPanel, lastingPrivacyPanel, splashImg, splashSprites, nextSceneName,
           prograssBar, om, GameLevelWaring, gameAdvice, rightsNotice, GameLevelWaring12)
};
