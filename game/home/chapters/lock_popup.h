/*
 * Declares the one popup shared by locked levels, which takes a chapter and a level, fills itself
 * and opens in a single call.
 */
#pragma once
#include "game/core/tools/screen_singleton.h"
#include "game/story/catalogue/chapter_item_data.h"

class CanvasGroup;
class Image;
class Skeleton;
class Text;

// Tells what a friend's or a travel level still waits for.
class PopupPanel : public ScreenSingleton<PopupPanel> {
public:
    // For a character level, chapter.sortStage must be a role that RoleManager knows. Travel text
    // is the same for all levels, so neither argument is read then.
    void InitPanel(const ChapterItemData& chapter, const JigSawItemData& level, contentType kind);
    void OnCloseButton();

private:
    void SetUIState(int role, int wantedLevel);
    void OpenPanel();
    // Sets visibility and touch together, so a hidden panel doesn't take taps.
    void SetShown(bool shown);

    Ref<Node> root, travelObj, characterObj;
    Ref<Image> rootImage;  // dims the screen
    Ref<Skeleton> roleObj;
    Ref<Image> scrollbar;
    Ref<Text> titleText, infoText, infoTrvaleText, levelText, levelInfoText, scrollbarText, promptlText,
        promptlTrvaleText;
    // The panel grows from 0.6 to full size and shrinks to 0.4 on closing; times are in seconds.
    float scaleParm = 1, startScaleTime = 0.35f, startScaleSize = 0.6f, endScaleTime = 0.3f,
          endScaleSize = 0.4f;
    float startFadeTime = 0.1f, startFadeValue = 0.66f;
    FIELDS(root, travelObj, characterObj, rootImage, roleObj, scrollbar, titleText, infoText, infoTrvaleText,
           levelText, levelInfoText, scrollbarText, promptlText, promptlTrvaleText, scaleParm, startScaleTime,
           startScaleSize, endScaleTime, endScaleSize, startFadeTime, startFadeValue)
    CALLS(OnCloseButton)
};
