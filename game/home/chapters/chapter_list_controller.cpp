/*
 * Switches between the story, friends and travel lists, and from a list to one chapter's levels. A
 * tap is checked against the locks, then noted on the board, then shows the chosen list and lights
 * its tab. OpenChapter goes the other way: it hides lists and tabs, hands the chapter to
 * ContentListController and removes the title area, which that controller restores when it gives
 * the screen back.
 */
#include "game/home/chapters/chapter_list_controller.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/home/chapters/chapter_list.h"
#include "game/home/chapters/chapter_notes.h"
#include "game/home/chapters/chapter_title_buttons.h"
#include "game/home/chapters/content_list_controller.h"
#include "game/story/catalogue/game4_story.h"

using Tab = ChapterTitleButtons::Tab;

static bool IsLocked(int tab) {
    return (tab == Tab::character && ChapterTitleButtons::FriendsAreLocked()) ||
           (tab == Tab::travel && !Game4Story::GetTrvaelState());
}

void ChapterListController::OnClickTitleBtn(int index) {
    if (IsLocked(index) && index == Tab::character)
        return ChapterNotes::Refuse("角色章节未解锁~", "ID_RoleStory_Lock_info");
    if (IsLocked(index)) return ChapterNotes::Refuse("旅行当前不解锁~", "ID_TravleTitleUnlockHint");
    // Reached only by an open tab, so a refused tap leaves the remembered tab and the visible list
    // as they were.
    Board().curClickListIndex = index;
    if (index == Tab::travel && TutorMgr::instance) TutorMgr::instance->Hide();
    clickListType = index == Tab::character ? contentType::character
                    : index == Tab::travel  ? contentType::travel
                                            : contentType::story;
    InitChapterListView(clickListType);
    // Has to follow InitChapterListView, whose InitChapterTitle paints the friends and travel
    // labels as unlit.
    buttonsGroupObj->UpdateUIState(index);
}

// A tab that has closed since, as after a login, gives way to the story.
void ChapterListController::OpenLastUsedList() {
    const int last = Game4Story::GetListIndexByItem();
    OnClickTitleBtn(IsLocked(last) ? Tab::story : last);
}

void ChapterListController::InitChapterListView(contentType kind) {
    SetListContent();
    ChapterNotes::Log("InitChapterListView===>");
    // The last tab chosen outranks the argument: after a tap on travel, a call with story still
    // shows travel.
    SetListViewState(true, clickListType == contentType::none ? kind : clickListType)->CreateChapterGallery();
    if (ContentListController::Instance)
        ContentListController::Instance->SetContentListViewState(false, contentType::all);
    buttonsGroupObj->InitChapterTitle();
}

// A chapter's levels also get the room that awning and tab bar take from the other lists.
void ChapterListController::SetListContent() {
    if (std::exchange(isSetSize, true)) return;
    const float top = node->Parent()->OffsetMax().y;
    Log::Write(Format("new top value  :    {}", top));
    // Negating the parent's insets makes up for them: 120 below and -80 above become -120 and 80.
    contentList->SetOffsets({0, -node->Parent()->OffsetMin().y}, {0, -top});
}

Ref<ChapterList> ChapterListController::SetListViewState(bool state, contentType kind) {
    const Ref<ChapterList> picked = kind == contentType::travel      ? travelChapterList
                                    : kind == contentType::character ? characterChapterList
                                                                     : storyChapterList;
    // With state false all three lists hide, whatever the kind; the return value is still the list
    // for that kind.
    for (const Ref<ChapterList>& list : {storyChapterList, characterChapterList, travelChapterList})
        list->node->SetActive(state && (list == picked || kind == contentType::all));
    buttonsGroupObj->node->SetActive(state);
    return picked;
}

void ChapterListController::SetTitleArea(bool state) {
    for (const Ref<Node>& part : titleArea) part->SetActive(state);
}

void ChapterListController::OpenChapter(contentType kind, const ChapterItemData& chapter) {
    SetListContent();
    SetListViewState(false, kind);
    ContentListController::Instance->InitContentView(kind, chapter);
    SetTitleArea(false);
}
