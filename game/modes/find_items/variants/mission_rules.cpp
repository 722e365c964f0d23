/*
 * Holds what the mission modes share: the choice by game type, the rule shown at the start, the
 * tally in the top bar and the panel at the end or in a pause.
 */
#include "game/modes/find_items/variants/mission_rules.h"

#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "game/core/widgets/panel_tip.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/variants/special_finish.h"

bool MissionRules::IsMeant() const { return Board().gameType == gameType; }

void MissionRules::OnBuilt() {
    setTopBarShowStyle();
    tip->Show(rule);
}

void MissionRules::OnArrived() { ShowTally(); }

void MissionRules::setTopBarShowStyle() {
    CommonTopBar::Instance->ShowTimerLbl();
    ShowTally();
}

void MissionRules::ShowTally() {
    // Rules without a tally label still run through here after each find.
    if (!tally) return;
    const size_t found = Level().finishedChips.size();
    tally->node->Parent()->SetActive(true);
    // The total is found plus left: 3 finished and 4 active give "3/7".
    tally->SetText(Format("{}/{}", found, found + Level().activeChips.size()));
}

void MissionRules::specialFinish(bool win) {
    // Stops the clock of a timed level, which runs only while this is set.
    Level().countDown = false;
    SpecialFinish::Open()->ShowWin(win, SpecialFinish::ending);
    // A loss, or a level without a mission, completes nothing.
    if (win && Board().mission) Board().mission->isComplete();
}

void MissionRules::showSpecialSetting() { SpecialFinish::Open()->ShowWin(false, SpecialFinish::pause); }
