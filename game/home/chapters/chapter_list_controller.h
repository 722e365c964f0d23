#pragma once
#include <vector>

#include "game/core/tools/screen_singleton.h"
#include "game/story/catalogue/chapter_item_data.h"

class ChapterList;
class ChapterTitleButtons;

// The story tab as it opens: three kinds of chapters behind three tabs.
class ChapterListController : public ScreenSingleton<ChapterListController> {
public:
    Ref<ChapterList> storyChapterList, characterChapterList, travelChapterList;

    void OnClickTitleBtn(int index);  // 0 story, 1 friends, 2 travel
    void OpenLastUsedList();
    void InitChapterListView(contentType kind);
    Ref<ChapterList> SetListViewState(bool state, contentType kind);  // with the tabs; the other lists hide
    void SetTitleArea(bool state);

    void OpenChapter(contentType kind, const ChapterItemData& chapter);  // its levels take the whole screen

private:
    void SetListContent();

    Ref<ChapterTitleButtons> buttonsGroupObj;
    std::vector<Ref<Node>> titleArea;  // the awning, and what stands on it
    Ref<Node> contentList;
    contentType clickListType = contentType::none;
    bool isSetSize = false;
    FIELDS(storyChapterList, characterChapterList, travelChapterList, buttonsGroupObj, titleArea, contentList)
    CALLS(OnClickTitleBtn)
};
