#pragma once
#include "game/homescene/themes/owned_themes.h"
#include "game/homescene/themes/theme_scenery.h"

class ThemeHand;
class UIAppearancePanel;

// The themes on the home screen: it dresses the map in the player's choice, and opens the panel to choose.
// While `weather_Switch` is off, the map keeps the pictures of its scene.
class AppearanceController : public Component, public OwnedThemes {
public:
    static inline Ref<AppearanceController> Instance;
    static constexpr float lockSeconds = 0.5f;

    float time = lockSeconds;  // until the list takes the next change
    bool changeLock = false;
    bool isOpen = false;  // the panel

    void InitDic();  // when the home screen starts
    void Init();     // when the map shows; a second later it wears the themes
    void CatchUp();  // map and panel, when the account is another one or a trial may be over

    void SetChange(const ThemePtr& info);                 // refused while the last change is under way
    void SetCurrentUnLockItem(const ThemePtr& info);      // it has been paid for
    void SetCurrentItemExperience(const ThemePtr& info);  // a trial
    static bool Give(const std::string& name);  // a reward, in any scene; false if the player has it

    void OpenAppearance();       // from a notice
    void OpenAppearancePanel();  // from its button, which the hand then stops pointing at
    void OnClickBtnAppearanceCallback() { OpenAppearancePanel(); }
    void SetAppearancePanel(const Ref<UIAppearancePanel>& panel);
    void RefreshPanel();
    void CloseAppearancePanel();

private:
    void OnCreate() override;
    void OnFrame() override;
    Task<> Change(ThemeScenery::Queue parts);

    Ref<ThemeScenery> scenery;
    Ref<ThemeHand> hand;
    Ref<Node> themeButton;

    Ref<UIAppearancePanel> appearancePanel;
    ThemeScenery::Queue atStart;
    bool isInit = false;
    bool isCompleted = true;  // no change of the player's is under way

    FIELDS(scenery, hand, themeButton)
    CALLS(OnClickBtnAppearanceCallback)
};
