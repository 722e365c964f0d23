/*
 * Switches the page between the question chapters and the levels of one of them. ShowLevels keeps
 * exactly one of the two lists on, and the mission bubble is hidden while levels are open.
 */
#include "game/home/chapters/question_chapters.h"

#include "engine/scene/node.h"
#include "game/home/chapters/chapter_list.h"
#include "game/home/chapters/chapter_notes.h"
#include "game/home/chapters/content_list.h"

void QuestionChapters::ShowLevels(bool show) {
    questionChapterList->node->SetActive(!show);
    questionList->node->SetActive(show);
}

void QuestionChapters::OnClickGame1_SpecialBtn() {
    ChapterNotes::Log("InitChapterListView===>");
    // The list is switched on before it is filled.
    ShowLevels(false);
    questionChapterList->CreateGame1SpecialChapterGallery();
}

void QuestionChapters::InitContentView(const ChapterItemData& chapter) {
    ShowLevels(true);
    questionList->InitSpecialListDate(chapter);
    ChapterNotes::ShowMissionBubble(false);
}

void QuestionChapters::SpecialContentBack() {
    ShowLevels(false);
    ChapterNotes::ShowMissionBubble(true);
}

// The page opens on its chapters again.
void QuestionChapters::OnDisable() {
    // ShowLevels uses both lists unchecked, so a page without them is left alone.
    if (questionChapterList && questionList) ShowLevels(false);
}
