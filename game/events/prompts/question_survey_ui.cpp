/*
 * Offers a questionnaire and records the answer in the preferences. Opening it sets a key that
 * makes IsOffered false from then on, while closing it only adds one to a counter.
 */
#include "game/events/prompts/question_survey_ui.h"

#include "engine/device/device.h"
#include "engine/files/preferences.h"
#include "engine/scene/scenes.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/phone.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"

static std::string Address() { return Settings::Get("survey"); }

Ref<QuestionSurveyUI> Panels::ShowQusetionSurveyPanel() {
    return Template("QuestionSurveyPanel").Make()->Get<QuestionSurveyUI>();
}

bool QuestionSurveyUI::IsOffered() {
    return Board().questionSwitch == 1 && !Address().empty() &&
           Preferences::GetInt(PrefsKey::questionSurveyKey) != 1;
}

void QuestionSurveyUI::OpenQusetionSurvey() {
    if (IsLeaving()) return;
    GameDataManager::SetBoolToPrefs(PrefsKey::questionSurveyKey, true);
    // Naming the base class skips this class's own OnClickCloseBtn, which would count the opening
    // as a dismissal too.
    PromptPanel::OnClickCloseBtn();
    CommonUtils::OpenURL(Address());
}

void QuestionSurveyUI::OnClickCloseBtn() {
    // A second tap while the panel leaves must not count twice.
    if (IsLeaving()) return;
    const char* const key = PrefsKey::questionSurveyCountKey;
    GameDataManager::SetIntToPrefs(key, Preferences::GetInt(key) + 1);
    PromptPanel::OnClickCloseBtn();
}

void QuestionSurveyUI::OnSlidOut() { node->DestroyAfter(0.5f); }
