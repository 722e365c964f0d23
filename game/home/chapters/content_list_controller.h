#pragma once
#include "game/core/tools/screen_singleton.h"
#include "game/story/catalogue/chapter_item_data.h"

class CanvasGroup;
class ContentList;

// The way into a chapter's levels, which take the whole screen, and back to the chapters.
class ContentListController : public ScreenSingleton<ContentListController> {
public:
    Ref<ContentList> SetContentListViewState(bool state, contentType kind);  // the other lists hide
    void InitContentView(contentType kind, const ChapterItemData& chapter);
    void BackToChapters(contentType kind);
    static bool IsShowing();

private:
    void OnDisable() override;
    void GiveScreenBack();
    void ShowBottomArea(bool show);

    Ref<ContentList> storyList, characterList, travelList;
    Ref<CanvasGroup> bottomArea;  // never switched off: its tabs would forget which is chosen
    bool hasScreen = false;       // awning, tab bar and the phone's back key are set for a chapter
    FIELDS(storyList, characterList, travelList, bottomArea)
};
