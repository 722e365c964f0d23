/*
 * Decides when a player who comes home is asked something: a survey, leave for advert tracking, or
 * a rating. Each check reads the board and the stored counters and returns quietly when nothing is
 * due. Flags on the board hold back repeats, while counts in the preferences carry over from start
 * to start.
 */
#include "game/home/screen/home_prompts.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/events/prompts/question_survey_ui.h"
#include "game/level/props/panels.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/rules/common_data.h"

namespace HomePrompts {

void CheckQuestionSurvey() {
    // A login count of 4 lets the survey through, one of 5 does not.
    if (Board().questionSwitchShowed || !QuestionSurveyUI::IsOffered() || CommonData::getLoginTime() % 2 != 0)
        return;
    Panels::ShowQusetionSurveyPanel();
    Board().questionSwitchShowed = true;
}

static void AskAboutTracking(const char* occasion) {
    TGAEvent::TrackIDFAShowEvent("idfa_show", occasion);
    // Opens nothing itself: HomeScreen reads this flag and makes the panel.
    Board().ShowIDFAInGallery = true;
}

void CheckIDFA_OPEN(int state) {
    constexpr const char* askedOnceKey = "firstShowIDFA";
    // Reading the flag also clears it, so further calls do nothing until it is set again.
    if (!std::exchange(Board().needCheckIDFA, false)) return;
    Board().IDFASwitch = Preferences::GetInt(PrefsKey::IDFA_request_switch);
    const int interval = Board().IDFARequestInterval =
        Preferences::GetInt(PrefsKey::IDFA_request_interval, 4);
    if (state != 0) return;
    if (Preferences::GetInt(askedOnceKey) == 0) {
        Preferences::SetInt(askedOnceKey, 1);
        return AskAboutTracking("first");
    }
    const int starts = Preferences::GetInt(PrefsKey::Current_IDFA_request_interval) + 1;
    // With an interval of 4 the stored count goes 1, 2, 3, and the fourth start is due and puts it
    // back to 0. An interval of 0 means never, and testing it first avoids a division by zero.
    const bool due = interval != 0 && starts % interval == 0;
    Preferences::SetInt(PrefsKey::Current_IDFA_request_interval, due ? 0 : starts);
    if (due) AskAboutTracking("daily");
}

static bool HasJustPlayed() { return Board().comboTemplateNum >= 1 && Board().comboTemplateNum <= 2; }

void CheckCommentDialog() {
    if (Board().commentDialogEnable && HasJustPlayed()) Panels::ShowCommentDialog();
}

void CheckCommentDialogState(bool newUser) {
    Log::Write(Format("{}返回首页评论框弹出状态", GameDataManager::commentDialogNeeded));
    if (!GameDataManager::commentDialogNeeded || !Board().commentDialogEnable) return;
    const bool firstTime = !Board().commentDialogShown;
    // The first dialog is for new users only; later ones depend on commentDialogLoop.
    if ((firstTime ? newUser : Board().commentDialogLoop) && HasJustPlayed())
        Panels::ShowCommentDialog(firstTime);
}

}  // namespace HomePrompts
