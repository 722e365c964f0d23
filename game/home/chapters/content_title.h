#pragma once
#include <string>

#include "engine/core/geometry.h"
#include "engine/scene/component.h"
#include "game/story/catalogue/story_loader.h"

class Image;
class RawImage;
class Text;

// The head of a chapter's list: its picture, its title, and what it is about.
class SetContentTitle : public Component {
public:
    void SetUI(int chapter, const std::string& description, const std::string& name, contentType listKind);
    void OnBackButton();

    static std::string Numbered(int chapter, const std::string& name);  // "第一章 搬来新家"
    static Colour ColourOf(contentType kind, int chapter, StoryLoader::ColourOf part);

private:
    Ref<RawImage> bgImage;
    Ref<Image> loadingPic;
    Ref<Text> nameText, desText;
    contentType kind = contentType::story;
    FIELDS(bgImage, loadingPic, nameText, desText)
    CALLS(OnBackButton)
};

// A chapter's title between the levels, where the whole story stands in one list.
class StageTitle : public Component {
public:
    void setTitle(int index);  // from 0

private:
    Ref<Text> title, titleContent;
    FIELDS(title, titleContent)
};
