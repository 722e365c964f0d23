/*
 * Gives one chapter's levels the whole screen and takes it back. InitContentView shows the right
 * list, hides the bottom area and the mission bubble, and sets hasScreen. BackToChapters or
 * OnDisable ends this through GiveScreenBack, which hasScreen lets act once for each opening.
 */
#include "game/home/chapters/content_list_controller.h"

#include <utility>

#include "engine/draw/canvas_group.h"
#include "engine/scene/node.h"
#include "game/home/chapters/chapter_list.h"
#include "game/home/chapters/chapter_list_controller.h"
#include "game/home/chapters/chapter_notes.h"
#include "game/home/chapters/content_list.h"
#include "game/platform/phone/native_app.h"

Ref<ContentList> ContentListController::SetContentListViewState(bool state, contentType kind) {
    const Ref<ContentList> picked = kind == contentType::travel      ? travelList
                                    : kind == contentType::character ? characterList
                                                                     : storyList;
    for (const Ref<ContentList>& list : {storyList, characterList, travelList})
        list->node->SetActive(state && (list == picked || kind == contentType::all));
    return picked;
}

void ContentListController::InitContentView(contentType kind, const ChapterItemData& chapter) {
    hasScreen = true;
    SetContentListViewState(true, kind)->InitContentListDate(chapter, kind);
    ShowBottomArea(false);
    ChapterNotes::ShowMissionBubble(false);
}

bool ContentListController::IsShowing() { return Instance && Instance->hasScreen; }

void ContentListController::BackToChapters(contentType kind) {
    const Ref<ChapterList> chapters = ChapterListController::Instance->SetListViewState(true, kind);
    // Redraws the cards, whose contents may have changed during the stay among the levels.
    chapters->RefreshUI();
    SetContentListViewState(false, kind);
    GiveScreenBack();
    ChapterNotes::ShowMissionBubble(true);
}

void ContentListController::GiveScreenBack() {
    // After BackToChapters a later OnDisable stops here, so it cannot clear back handlers set
    // since.
    if (!std::exchange(hasScreen, false)) return;
    AndroidPluginsMrg::OnBackClickEvent.Clear();
    AndroidPluginsMrg::SetLocatedType(false);
    // OnDisable can also run while the scene is torn down, when the other objects may be gone.
    if (ChapterListController::Instance) ChapterListController::Instance->SetTitleArea(true);
    if (bottomArea) ShowBottomArea(true);
}

void ContentListController::ShowBottomArea(bool show) {
    // The node stays active: it is only made invisible and deaf to touches.
    bottomArea->alpha = show ? 1 : 0;
    bottomArea->touchable = show;
}

// A level starts, or a notice leads to another page.
void ContentListController::OnDisable() { GiveScreenBack(); }
