/*
 * Checks on each frame which of the two arrows beside the open list may show, and glides the list
 * when one is tapped. Both taps go through GlideTo, which starts no second glide until the first
 * has ended.
 */
#include "game/home/lists/list_locator.h"

#include <algorithm>
#include <utility>

#include "engine/scene/node.h"
#include "game/core/seams/home_controller.h"
#include "game/home/lists/gallery_list.h"
#include "game/home/screen/home_tabs.h"

// An arrow that would lead nowhere is hidden.
void ListLocator::IsShowListLocationBtn() {
    const Ref<GalleryList> list = tabs->OpenList();
    const bool shows = list && list->IsBuilt() && !HomeController::isInTutorial;
    const int centre = shows ? list->GetScreenCenterItem() : 0;
    LocationBtnUp->SetActive(shows && centre > 1 && !list->IsAtTop());
    LocationBtnDown->SetActive(shows && (centre <= 1 || centre < list->lastLevelLine()) && !list->IsAtEnd());
}

void ListLocator::GlideTo(int row) {
    // Tests and closes the gate in one step; MovePanelFinish opens it again.
    if (!std::exchange(btnClickEnable, false)) return;
    tabs->OpenList()->moveToIndex(std::max(row, 0)).OnComplete([this] { MovePanelFinish(); });
}

// The row wanted stands below another one, so that the player sees where it lies.
void ListLocator::OnLocationBtnUpClick() {
    const Ref<GalleryList> list = tabs->OpenList();
    const int current = list->GetCurrentGameMaxUnLockLevelIndex();
    // With the level to play in row 4 and row 9 at the centre, the glide goes to row 3.
    GlideTo(current < list->GetScreenCenterItem() ? current - 1 : 0);
}

void ListLocator::OnLocationBtnDownClick() {
    const Ref<GalleryList> list = tabs->OpenList();
    const int current = list->GetCurrentGameMaxUnLockLevelIndex();
    GlideTo(current > list->GetScreenCenterItem() ? current - 1 : list->LastRow());
}
