/*
 * Draws three tabs with their locks, label colours and dots for news. InitChapterTitle takes a
 * fresh reading of the locks into chapterState and trvaleState and repaints with it; UpdateUIState
 * lights one tab using that reading. InitChapterTitle therefore goes first, since it also paints
 * the friends and travel labels as unlit. The dots depend on flags on the board, which opening the
 * tab clears.
 */
#include "game/home/chapters/chapter_title_buttons.h"

#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/seams/game_events.h"
#include "game/core/seams/home_controller.h"
#include "game/home/chapters/chapter_notes.h"
#include "game/story/catalogue/game4_story.h"

static constexpr int starsForFriends = 15;

// Turns a shade from 0 to 255 into three equal parts of 1: 55 gives about 0.22.
static constexpr Colour Grey(float shade) { return {shade / 255, shade / 255, shade / 255}; }
static constexpr Colour litLabel = Grey(255), openLabel = Grey(55), lockedLabel = Grey(159);

bool ChapterTitleButtons::FriendsAreLocked() {
    // 14 stars keep the tab locked and 15 open it; a full unlock opens it with any count.
    return !Board().isFullUnlock && Board().allStarCount < starsForFriends;
}

void ChapterTitleButtons::OnStart() {
    // Runs on the fields' defaults, both tabs open, unless InitChapterTitle came earlier.
    UpdateUIState(Game4Story::GetListIndexByItem());
    const auto redraw = [this] {
        InitChapterTitle();
        UpdateUIState(Game4Story::GetListIndexByItem());
    };
    GameEvents::AccountReplaced.Add(this, [this, redraw] { After(0, redraw); });
}

bool ChapterTitleButtons::IsLocked(int tab) const {
    return (tab == character && chapterState) || (tab == travel && !trvaleState);
}

void ChapterTitleButtons::ShowLabel(int tab, bool lit) {
    // A locked tab keeps its grey label even when lit.
    btnArray[static_cast<size_t>(tab)]->node->GetInChildren<Text>(true)->SetColour(IsLocked(tab) ? lockedLabel
                                                                                   : lit         ? litLabel
                                                                                                 : openLabel);
}

void ChapterTitleButtons::InitChapterTitle() {
    using Game4Story::anyChapter, Game4Story::GetCurListNewState;
    ChapterNotes::Log("init Chapter title~");
    chapterState = FriendsAreLocked();
    trvaleState = Game4Story::GetTrvaelState();
    for (const Tab tab : {character, travel}) {
        ShowLabel(tab, false);
        btnArray[tab]->SetGrey(IsLocked(tab) ? 1 : 0);
        (tab == character ? lockIamge : lockTravelIamge)->SetActive(IsLocked(tab));
    }

    Log::Write("newlogo update===>");
    storyNewImage->SetActive(false);
    characterNewImage->SetActive(Board().chapterTitleRedDot &&
                                 GetCurListNewState(contentType::character, anyChapter));
    travelNewImage->SetActive(Board().trvaelTitleRedDot &&
                              GetCurListNewState(contentType::travel, anyChapter));
    HomeController::Instance->SetGame4RedDotFun(Game4Story::HasAnyNewLevel());
}

void ChapterTitleButtons::UpdateUIState(int index) {
    for (const Tab tab : {story, character, travel}) {
        btnArray[tab]->SetSprite(tab == index ? hightLight : darkLight);
        ShowLabel(tab, tab == index);
    }
    // Cleared on the board, not just hidden, or the next InitChapterTitle could show the dot
    // again.
    if (index == character) Board().chapterTitleRedDot = false;
    if (index == travel) Board().trvaelTitleRedDot = false;
    // A locked tab shows no dot, even if InitChapterTitle has just switched one on.
    if (index == character || IsLocked(character)) characterNewImage->SetActive(false);
    if (index == travel || IsLocked(travel)) travelNewImage->SetActive(false);
}
