/*
 * Slides a notice in as soon as it starts, keeps it across scene changes, and destroys it after it
 * has slid out.
 */
#include "game/home/settings/warning_panel.h"

#include "engine/scene/node.h"
#include "game/core/tools/screen_tools.h"

static constexpr float above = 2560;  // out of sight on every screen

void WarningPanel::OnStart() {
    ShowPanel();
    node->SurviveScenes();
}

void WarningPanel::ShowPanel() { SAUtil::WindowMove(movePanel, above, 0.5f); }
void WarningPanel::HidePanel() {
    SAUtil::HideWindowMove(movePanel, -above, 0.3f, [this] { node->Destroy(); });
}
