/*
 * Runs a feedback button with a rest period. A tap opens the advice panel, made once and shown
 * again later; CoolDown locks the button, and OnFrame counts the seconds down and unlocks it.
 */
#include "game/events/prompts/story_respond.h"

#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "engine/ui/button.h"
#include "game/core/seams/home_controller.h"
#include "game/events/prompts/advice_panel.h"

static constexpr float restTime = 60;  // seconds

void StoryRespond::OnCreate() { respondBtn->onClick.Add(this, &StoryRespond::ShowAdvice); }

void StoryRespond::ShowAdvice() {
    if (advicePanel) return advicePanel->SetActive(true);
    advicePanel = advicePanelPrefeb.Make(HomeController::Instance->uiCanvasTF);
    advicePanel->Get<AdvicePanel>()->show(this);
}

void StoryRespond::CoolDown() {
    coolDown = restTime;
    CoolDownLbl->node->SetActive(true);
    respondBtn->SetInteractable(false);
}

void StoryRespond::OnFrame() {
    if (coolDown <= 0) return;
    coolDown -= Clock::FrameTime();
    // Rounded up, so 59.2 reads 60s and the label keeps 1s until the rest is over.
    CoolDownLbl->SetText(Format("{:.0f}s", std::ceil(coolDown)));
    if (coolDown > 0) return;
    CoolDownLbl->node->SetActive(false);
    respondBtn->SetInteractable(true);
}
