/*
 * Drives the loading bar and gives each loading one tip. showTips marks that the tip has been
 * chosen, and reaching full progress clears it for the next loading.
 */
#include "game/startup/boot/enter_loading_panel.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/core/board/scene_path.h"
#include "game/core/texts/localize.h"

namespace {

constexpr int kTips = 5;  // "ID_LoadingTips1" and on

}  // namespace

void EnterLoadingPanel::RefreshProgress(float progress) {
    if (progress >= 1)
        showTips = false;
    else if (!showTips)
        ChooseTip();
    progressBarFillImage->SetFill(std::clamp(progress, 0.f, 1.f));
}

// Every tip is shown once before any comes again, whichever panel shows them.
void EnterLoadingPanel::ChooseTip() {
    showTips = true;
    auto& shown = ScenePath::Instance->tipsDic;
    // Clearing a full list is what lets the loop below end: at least one number is free. With 0,
    // 1, 3 and 4 taken, it draws until it gets 2 and shows "ID_LoadingTips3".
    if (shown.size() >= kTips) shown.clear();
    do tipsIndex = Random::Range(0, kTips);
    while (shown.contains(tipsIndex));
    shown[tipsIndex] = 0;
    tipsLbl->SetText(GPLocalizeMgr::GetLocalizedValue(Format("ID_LoadingTips{}", tipsIndex + 1)));
}
