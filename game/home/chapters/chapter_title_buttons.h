#pragma once
#include <vector>

#include "engine/draw/sprite.h"
#include "game/core/tools/screen_singleton.h"

class Image;

// The three tabs over the chapters, with their locks and their dots for news.
class ChapterTitleButtons : public ScreenSingleton<ChapterTitleButtons> {
public:
    enum Tab { story, character, travel };

    static bool FriendsAreLocked();
    void InitChapterTitle();        // locks and dots
    void UpdateUIState(int index);  // lights one tab; its dot has done its work

private:
    void OnStart() override;
    bool IsLocked(int tab) const;
    void ShowLabel(int tab, bool lit);

    std::vector<Ref<Image>> btnArray;
    Sprite hightLight, darkLight;
    Ref<Node> storyNewImage, characterNewImage, travelNewImage;
    Ref<Node> lockIamge, lockTravelIamge;
    bool chapterState = false;  // the friends' tab is locked
    bool trvaleState = true;    // the travel tab is open
    FIELDS(btnArray, hightLight, darkLight, storyNewImage, characterNewImage, travelNewImage, lockIamge,
           lockTravelIamge)
};
