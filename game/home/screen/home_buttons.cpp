/*
 * Decides which buttons around the home pages show, where the column under the role button stands
 * and which dots are lit, and opens the panels behind them. The answers come from the board, the
 * stores and the home controller, which holds some of the nodes itself. They are read at the
 * moment of the call, so a change shows only when the method is called again. SetSettingState and
 * ShowRoomButtons dress the screen for different pages: the second turns off what the first turned
 * on above a list.
 */
#include "game/home/screen/home_buttons.h"

#include "engine/draw/image.h"
#include "engine/files/preferences.h"
#include "engine/scene/scenes.h"
#include "game/characters/outfits/armoire_manager.h"
#include "game/characters/roles/role_store.h"
#include "game/characters/roles/role_ui.h"
#include "game/characters/travel/panels/travel_guide_view.h"
#include "game/characters/travel/panels/travel_not_ready_panel.h"
#include "game/characters/travel/panels/traveling_panel.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/home_controller.h"
#include "game/events/prompts/question_survey_ui.h"
#include "game/home/lottery/slot_manager.h"
#include "game/home/lottery/slot_ui.h"
#include "game/home/notices/notice_ui.h"
#include "game/home/screen/panel_spawner.h"
#include "game/homescene/rooms/decorate_level_up.h"
#include "game/homescene/rooms/list/decorate_list_view.h"
#include "game/homescene/rooms/rooms_manager.h"
#include "game/homescene/themes/appearance_controller.h"
#include "game/homescene/wardrobe/wardrobe.h"
#include "game/level/props/panels.h"
#include "game/platform/phone/native_app.h"
#include "game/platform/reports/tga_event.h"
#include "game/startup/account/login_controller.h"

static HomeController& Home() { return *HomeController::Instance; }

static bool HasNotices() { return Board().noticeOpen == 1; }
static bool HasWardrobe() { return Board().fashion_switch == 1; }

// ---- which of them show

void HomeButtons::SetSettingState() {
    // The offer is read again from the preferences on each call. Both it and isCanOpenLogin must
    // hold for the first settings button; otherwise the second one stands in, so one of the two is
    // always there.
    Board().IsOpenLogin = Preferences::GetInt(PrefsKey::loginOffered);
    const bool canLogIn = Board().IsOpenLogin == 1 && Board().isCanOpenLogin;
    settingBtn->SetActive(canLogIn);
    settingBtn2->SetActive(!canLogIn);
    noticeBtn1->SetActive(HasNotices());
    noticeBtn2->SetActive(false);
    endlessBtn->SetActive(Board().IsOpenGM);
    signPlace->SetActive(true);
}

void HomeButtons::PutBelowRole(const Ref<Node>& button, float distance) {
    // Only the height changes. With the role button at y = 100 and a distance of 215.5 the button
    // lands at -115.5. Both heights are local, so the two nodes must share a parent's frame.
    button->SetLocalPosition({button->LocalPosition().x, Home().roleBtn->LocalPosition().y - distance});
}
void HomeButtons::PutNoticeBelowRole(float distance) { PutBelowRole(noticeBtn2, distance); }

void HomeButtons::ShowRoomButtons() {
    constexpr float second = 215.5f, third = 400;
    const bool friends = RoleStore::FriendsAtHome() > 0;
    // The switch alone is not enough: the wardrobe also needs a friend at home.
    const bool wardrobe = friends && HasWardrobe();
    Home().roleBtn->SetActive(friends);
    armoireBtn->SetActive(wardrobe);
    PutBelowRole(armoireBtn, second);
    // The dot is touched only while its button shows. With no ArmoireManager yet it stays dark.
    if (wardrobe)
        Home().armoireWarn->SetActive(ArmoireManager::Instance &&
                                      ArmoireManager::Instance->GetArmoireNewState());
    // The notice takes the first free place: 400 below the role button when the wardrobe stands
    // between, 215.5 when only the role button shows, and the role button's own place when neither
    // does.
    PutNoticeBelowRole(wardrobe ? third : friends ? second : 0);
    ChangeRoleUIBtnRedDot();

    for (const Ref<Node>& button : {settingBtn, settingBtn2, noticeBtn1, signPlace}) button->SetActive(false);
    surveyBtn->SetActive(QuestionSurveyUI::IsOffered());
    noticeBtn2->SetActive(HasNotices());
    decorateListBtn->SetActive(true);
}

void HomeButtons::HideRoomButtons() {
    // The notice among the rooms is left alone here; SetSettingState turns it off.
    for (const Ref<Node>& button : {Home().roleBtn, armoireBtn, decorateListBtn}) button->SetActive(false);
}

void HomeButtons::ShowFirstRole() {
    // Shown without asking RoleStore, and the wardrobe's dot is lit without asking ArmoireManager.
    // The next ShowRoomButtons works both out again.
    Home().roleBtn->SetActive(true);
    if (!HasWardrobe()) return PutNoticeBelowRole(225.5f);
    armoireBtn->SetActive(true);
    Home().armoireWarn->SetActive(true);
    PutNoticeBelowRole(516);
}

void HomeButtons::ShowLottery() {
    slotBtn->SetActive(Board().lotterySwitch == 1);
    refreshSlotWarn();
}

// ---- dots and pictures

void HomeButtons::ChangeRoleUIBtnRedDot() {
    Home().roleBtn->Find("redDot")->SetActive(RoleStore::GetHomeRoleRedDotState());
}

void HomeButtons::CheckDecorateRedDot() { decorateRedDot->SetActive(Home().decorateNoneUseCount > 0); }
void HomeButtons::refreshSlotWarn() { Home().slotWarn->SetActive(SlotManager::HasFreeDraw()); }

void HomeButtons::SetIconImage() {
    const Ref<LoginController> login = LoginController::Instance;
    // The downloaded picture counts only while the player is logged in and the texture has
    // arrived, so this must run again once a download ends.
    iconImage->SetTexture(LoginState::isLogin && login && login->tex2d ? login->tex2d : defaultIcon.texture);
}

// ---- where they lead

void HomeButtons::OnClickSettingButton() { Panels::ShowSettingPanel(); }

void HomeButtons::NoticeDemo() {
    using namespace HomePage;
    if (HomeController::isInTutorial) return;
    const int page = Board().curGameIndex;
    // The kind only labels the report; the panel is the same for all pages. A page not named here,
    // such as the clue list, is reported as "find".
    const char* kind = page == jigsaw || page == difference ? "find_hole"
                       : page == story                      ? "story"
                       : page == rooms                      ? "room"
                                                            : "find";
    TGAEvent::TrackNoticeOpenNums(kind, "newest_activity_show");
    Panels::ShowNoticeUIPanel(false);
}

void HomeButtons::ShowNoticesOfTheDay() {
    if (!HasNotices()) return;
    // "force" sets an opening without a tap apart from those of NoticeDemo in the reports.
    TGAEvent::TrackNoticeOpenNums("force", "newest_activity_show");
    Panels::ShowNoticeUIPanel(true);
}

void HomeButtons::ShowSlotUI() { Panels::ShowSlotUIPanel(); }
void HomeButtons::ShowRoleUIPanel() { Panels::ShowRoleUIPanel(); }
void HomeButtons::OnClickQuestionSurveyButton() { Panels::ShowQusetionSurveyPanel(); }
void HomeButtons::JumpToOppoStore() { AndroidNativeCode::JumpToOppoStore(); }

void HomeButtons::OnEndlessChallengeButtonClick() { Scenes::Load(SceneName::endless); }

void HomeButtons::OnClickDecorateList() {
    RoomsMannager::Instance->listType = RoomsMannager::listOpen;
    DecorateLevelUp::OnScreen().Hide();
    const Ref<DecorateListView> list = Home().decorateList->Get<DecorateListView>();
    list->Init();
    list->Show();
}

static bool IsAnyGuideRunning() {
    // One of the three is enough. TutorMgr may be absent, which counts as no travel guide.
    return Home().isDecorateTutor || HomeController::isInTutorial ||
           (TutorMgr::instance && TutorMgr::instance->showTravelTutor);
}

void HomeButtons::NoticeOpenArmoire() {
    // During a guide the tap is dropped, not kept for later.
    if (!IsAnyGuideRunning()) Wardrobe::Instance->ShowArmoireUIPanel();
}

void HomeButtons::NoticeOpenAppearance() {
    if (!IsAnyGuideRunning()) AppearanceController::Instance->OpenAppearance();
}

void HomeButtons::ShowTravelGuide() {
    // The panel is made at the first call and kept, but Init runs before every Show.
    if (!travelGuide) travelGuide = prefebSpanwer->TravelGuidePrefeb();
    travelGuide->Get<TravelGuideView>()->Init();
    travelGuide->Get<TravelGuideView>()->Show();
}

void HomeButtons::ShowTravelNotReady() {
    if (!travelNotReady) travelNotReady = prefebSpanwer->TravelNotReadyPanel();
    travelNotReady->Get<TravelNotReadyPanel>()->Show();
}

void HomeButtons::ShowTravelingPanel() { prefebSpanwer->TravelingPanel()->Get<TravelingPanel>()->Show(); }
