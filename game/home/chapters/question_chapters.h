#pragma once
#include "game/core/tools/screen_singleton.h"
#include "game/story/catalogue/chapter_item_data.h"

class ChapterList;
class ContentList;

// The other side of the find-items tab: chapters of levels that ask riddles.
class QuestionChapters : public ScreenSingleton<QuestionChapters> {
public:
    Ref<ChapterList> questionChapterList;

    void OnClickGame1_SpecialBtn();  // shows the chapters
    void InitContentView(const ChapterItemData& chapter);
    void SpecialContentBack();

private:
    void OnDisable() override;
    void ShowLevels(bool show);

    Ref<ContentList> questionList;
    FIELDS(questionChapterList, questionList)
    CALLS(SpecialContentBack)
};
