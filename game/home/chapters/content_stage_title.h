#pragma once
#include <string>

#include "engine/core/geometry.h"
#include "engine/scene/component.h"
#include "game/story/catalogue/chapter_item_data.h"

class Image;
class ListView;
class Text;

// The bar over a chapter's levels, with the way back. It fades in as the chapter's picture scrolls away.
class ContentStageTitle : public Component {
public:
    void SetUI(contentType listKind, int chapter, const std::string& name);
    void OnBackButton();  // also the phone's back key

    static float Opacity(float contentHeight, float scrolled);

private:
    void OnFrame() override;
    void Fade(float opacity);

    Ref<ListView> currentListRect;
    Ref<Image> BGImage, titleImage, outlineImage;
    Ref<Text> titleText;
    contentType kind = contentType::story;
    Colour defaultColor;
    FIELDS(currentListRect, BGImage, titleImage, outlineImage, titleText)
    CALLS(OnBackButton)
};
