#pragma once
#include "engine/scene/scenes.h"

class ChrismasView;
class GlobalPrefebSpawner;
class HomePopups;
class NewYearView;
class SignView;

// The home screen's doors to the sign-in calendar and the festivals.
class HomeEvents : public Component {
public:
    void Begin();       // at every home start, when the stars are counted
    void OnMidnight();  // what is open turns to the new day

    // ---- sign-in
    void checkSignBtnShow();
    void refreshSignWarn();
    static bool Signed();       // today
    void CheckShowDailySign();  // it opens by itself once a day, when its turn has come
    void ShowSignView();

    // ---- Spring Festival
    void OnClickDeepLinkAct();  // a link has led into the app
    void showNewyearView();

    // ---- Christmas
    void showChrismasView();
    void checkCurActivityBtnShow();    // no release has called these two yet
    void CheckChrismasShowCaseView();  // the announcement, once a day

private:
    void OnFrame() override;
    void deepLinkOpen();
    void createNewyearView();
    void showChrismasShowCaseView();

    Ref<HomePopups> popups;
    Ref<GlobalPrefebSpawner> prefebSpanwer;
    Template signViewPrefeb;
    std::vector<Ref<Node>> signBtns, signWarns;
    Ref<Node> CurrentActivityBtn, knot;

    // Made when first wanted.
    Ref<SignView> signView;
    Ref<NewYearView> newYearView;
    Ref<ChrismasView> chrismasView;
    Ref<Node> ShowCaseView;

    bool canShowCurActivity = false;
    bool deeplinkOpenChrismas = false;

    FIELDS(popups, prefebSpanwer, signViewPrefeb, signBtns, signWarns, CurrentActivityBtn, knot)
    CALLS(ShowSignView, showChrismasView, showNewyearView, checkCurActivityBtnShow, CheckChrismasShowCaseView)
};
