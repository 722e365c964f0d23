/*
 * Switches the Christmas window between its two tabs and keeps the signs at the tree's tab in step
 * with the snowmen. Opening one tab hides the other's panel, then shows its own and has it update.
 * Going to the levels or closing the window first ends a box that is still opening, so that its
 * prize is paid.
 */
#include "game/events/christmas/chrismas_view.h"

#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/ui/toggle.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/events/christmas/chrismas_level_view.h"
#include "game/events/christmas/tree_panel.h"
#include "game/events/festival/festival_keys.h"
#include "game/events/festival/festival_tools.h"
#include "game/platform/reports/tga_event.h"

void ChrismasView::OnStart() {
    showLevel();
    showSnowManWarn();
    TreePanel->SnowCountChange.Add(this, &ChrismasView::showSnowManWarn);
    if (Board().curActivity) timeDesc->SetText(Board().curActivity->descrption);
}

void ChrismasView::ShowPanel() {
    TGAEvent::CommonTrackEvent("sd_festional_open");
    Festival::CoverHome(true);
    node->SetAsLastSibling();
    node->SetActive(true);
}

void ChrismasView::HidePanel() {
    TreePanel->presentBoxComplete();
    Festival::CoverHome(false);
    node->SetActive(false);
}

// The dot stays as long as there is a snowman; the warning also goes for good once the tree has
// been opened while it showed.
void ChrismasView::showSnowManWarn() {
    const bool canSpend = GameDataManager::getSnowManCount() > 0;
    redDot->SetActive(canSpend);
    snowmanWarn->SetActive(canSpend && Preferences::GetInt(PrefsKey::snowManWarnShowed) == 0);
}

// ---- tabs

void ChrismasView::LevelToggleChanged(bool on) {
    if (on) showLevel();
}

void ChrismasView::TreeToggleChanged(bool on) {
    if (on) ShowTree();
}

void ChrismasView::ShowLevelPanel() {
    levelToggle->SetOn(true);
    // Called outright, so that the levels appear even if the toggle was on already and reports no
    // change.
    showLevel();
}

void ChrismasView::showLevel() {
    TreePanel->presentBoxComplete();
    TreePanel->node->SetActive(false);
    LevelPanel->node->SetActive(true);
    LevelPanel->show();
}

void ChrismasView::ShowTree() {
    if (snowmanWarn->IsActiveSelf()) {
        snowmanWarn->SetActive(false);
        GameDataManager::SetIntToPrefs(PrefsKey::snowManWarnShowed, 1);
    }
    LevelPanel->node->SetActive(false);
    TreePanel->node->SetActive(true);
    TreePanel->show();
}
