/*
 * Runs the dialog in which players prove their age, and holds up minors outside their hour. Init
 * must come before ShowPanel, since it picks the window by the stored age. From there submit
 * checks the input and the day's attempts, and SendToVerify asks the identity service. A definite
 * age is stored and Hide acts on it; without one, AttemptFailed counts the try. HidePanel ends the
 * dialog by destroying its node, which lets AntiAddictionMgr make a new one later.
 */
#include "game/platform/rules/real_name_panel.h"

#include <utility>

#include "engine/core/log.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "engine/ui/input_field.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/phone.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"
#include "game/core/tools/screen_tools.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/rules/addiction_data.h"
#include "game/platform/rules/common_data.h"
#include "game/platform/rules/identity_check.h"

static constexpr int attemptsADay = 3;
static constexpr int idLength = 18;
static constexpr float above = 2560;

void CertifictionPanel::OnCreate() { node->SurviveScenes(); }

void CertifictionPanel::Init(bool isHoliday) {
    fcmReward->SetActive(ScenePath::Instance->fcmRewardVersion >= CommonUtils::GetVerCode());
    addictionData::ForgetYesterday();
    holiday = isHoliday;
    const int age = addictionData::getAdult();
    for (const Ref<Node>& tip : {loading, firstTip, SecondTip, NonFinishTip}) tip->SetActive(false);
    NonAdultTip->SetActive(age == addictionData::Minor);
    CertifictionWindow->SetActive(age != addictionData::Minor);
    Say("");
    // Adults, and minors in their hour, have nothing to answer. The node is only switched off and
    // not destroyed, so the manager still holds a dialog and doesn't make another at its next
    // check.
    if (age == addictionData::Adult || (age == addictionData::Minor && holiday)) node->SetActive(false);
}

void CertifictionPanel::ShowPanel() {
    TGAEvent::CommonTrackEvent("fcm_smrz_show");
    SAUtil::WindowMove(allWinParent, above, 0.5f);
}

// The node stays active until the closing animation is over, hence the second condition.
bool CertifictionPanel::IsAsking() const { return node->IsActiveSelf() && !closing; }

void CertifictionPanel::BeginPlayHour() {
    holiday = true;
    // Only the notice to a minor goes away. The form stays, because whoever sees it hasn't shown
    // their age yet.
    if (IsAsking() && NonAdultTip->IsActiveSelf()) HidePanel();
}

void CertifictionPanel::Say(const std::string& words) { hint->SetText(words); }

void CertifictionPanel::submit() {
    const std::string id = IDInputField->GetText();
    // Only the length is tested here; whether the number is genuine is left to the service.
    if (CFunc::LettersIn(id) != idLength) {
        Log::Write("请输入正确的身份证号");
        return Say("请输入正确的身份证号");
    }
    Say("");
    // The dialog may have been open since before midnight, so the day is compared again before the
    // count is read.
    addictionData::ForgetYesterday();
    // After the third failure the count is 3, and a fourth try on that day ends here without a
    // request.
    if (addictionData::getVerifyTime() >= attemptsADay) return SecondTip->SetActive(true);
    loading->SetActive(true);
    SendToVerify(nameInput->GetText(), id);
}

Task<> CertifictionPanel::SendToVerify(std::string name, std::string id) {
    TGAEvent::CommonTrackEvent("fcm_smrz_submit");
    // The coroutine has its own copy of the number, so the field can be emptied before the request
    // goes out.
    IDInputField->SetText("");
    const int sent = ++request;
    const IdentityCheck::Answer answer = co_await IdentityCheck::Ask(name, id);
    // Only the latest submission counts. If a second one is sent while the first still waits,
    // request is 2 and the first one's number is 1, so its reply is dropped without storing an age
    // or counting a failure.
    if (sent != request) co_return;
    loading->SetActive(false);
    // Saved after a failure too, since ForgetYesterday needs the date to tell which day the count
    // belongs to.
    addictionData::saveVerifyDate(Dates::ToText(Fun::GetServerDate()));
    if (answer.adult) {
        // Must be stored before Hide, which reads the age back to choose what to show.
        addictionData::setAdult(*answer.adult);
        Hide();
        co_return;
    }
    AttemptFailed();
    if (!answer.readable) networkError.Make(node);
}

void CertifictionPanel::AttemptFailed() {
    // The first and second failure give 1 and 2 and show firstTip; the third gives 3 and shows
    // SecondTip.
    const int failed = addictionData::getVerifyTime() + 1;
    (failed < attemptsADay ? firstTip : SecondTip)->SetActive(true);
    addictionData::SetVerifyTime(failed);
}

void CertifictionPanel::Hide() {
    switch (addictionData::getAdult()) {
        case addictionData::Adult:
            TGAEvent::CommonTrackEvent("fcm_smrz_finish_adult");
            return HidePanel();
        case addictionData::Minor:
            TGAEvent::CommonTrackEvent("fcm_smrz_finish_child");
            // In their hour minors go on to the game. Otherwise the form gives way to the notice,
            // which stays until BeginPlayHour takes it away or the player quits.
            if (holiday) return HidePanel();
            CertifictionWindow->SetActive(false);
            return NonAdultTip->SetActive(true);
        default:
            // Without a stored age the dialog stays open and only a tip is laid over it.
            TGAEvent::CommonTrackEvent("fcm_smrz_cancel");
            NonFinishTip->SetActive(true);
    }
}

void CertifictionPanel::HidePanel() {
    // exchange returns the old value, so the first call finds false and starts the animation.
    // Later calls leave here, and the node isn't destroyed twice.
    if (std::exchange(closing, true)) return;
    SAUtil::HideWindowMove(allWinParent, -above, 0.3f, [this] { node->Destroy(); });
}

void CertifictionPanel::ChildQuit() {
    // The reports tell players who quit without a known age from those whose age is stored.
    const bool unknown = addictionData::getAdult() == addictionData::Unknown;
    TGAEvent::CommonTrackEvent(unknown ? "fcm_endgame_weirenzheng" : "fcm_endgame_shijian");
    ScenePath::AppQuitGame();
}

void CertifictionPanel::FirstConfirm() { firstTip->SetActive(false); }
void CertifictionPanel::SecondConfirm() { SecondTip->SetActive(false); }
void CertifictionPanel::NonFinishTipConfirm() { NonFinishTip->SetActive(false); }
void CertifictionPanel::OnClickDetailInfo() { CommonUtils::OpenURL(CommonData::getAddictUrl()); }
