#pragma once
#include "game/events/prompts/prompt_panel.h"

// The invitation to fill in a questionnaire, which opens in the browser.
class QuestionSurveyUI : public PromptPanel {
public:
    // There is one (the setting "survey" is its address), and the player hasn't opened it.
    static bool IsOffered();

    void OpenQusetionSurvey();
    void OnClickCloseBtn() override;

private:
    void OnSlidOut() override;

    CALLS_WITH(PromptPanel, OpenQusetionSurvey)
};

namespace Panels {
Ref<QuestionSurveyUI> ShowQusetionSurveyPanel();
}
