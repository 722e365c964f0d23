#pragma once
#include <string>
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "game/startup/download_pkg_obj.h"
#include "game/startup/main_url.h"

class EnterLoadingPanel;

// What the player sees while the game starts: the splash picture, and a bar that fills once all is ready.
class SplashController : public Component {
public:
    static inline Ref<SplashController> Instance;

    BoundEvent<> onStart;       // the splash is up
    BoundEvent<> onPackage;     // the tables are here; the remote switches are about to be read
    BoundEvent<> onConfigured;  // the remote switches are in force

    // Asks for the configuration tables; once they are here the way to the home screen goes on by itself.
    void LoadPkg();

    // ---- the consent panels
    void OnClickAgree();
    void OnClickRefuse();
    void OnClickPrivacyPolicyButton();
    void OnClickServiceAgreementButton();
    CALLS(OnClickAgree, OnClickRefuse, OnClickPrivacyPolicyButton, OnClickServiceAgreementButton)

private:
    void OnCreate() override;
    void OnStart() override;

    void LoadJsonComplete(const DownloadPkgObj& job);
    void Init();
    Routine InitSplash();
    void CalculateAdsEnableState();
    void RequestRemoteConfig();
    bool IsUpdateTheLevelConfigurationTable(int localVersionNum) const;
    void SetDailyActivity(const std::string& jsonContent);
    void DecideSplashAd();

    MainURL config;
    std::string nextSceneName = "Gallery";
    Ref<EnterLoadingPanel> prograssBar;
    std::vector<Ref<Node>> privacyPanels;
    std::vector<Ref<Node>> notices;  // for channels where the play-time rules for minors apply

    FIELDS(onStart, onPackage, onConfigured, nextSceneName, prograssBar, privacyPanels, notices)
};
