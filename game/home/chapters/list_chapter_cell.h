#pragma once
#include <string>

#include "engine/core/task.h"
#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "game/story/catalogue/chapter_item_data.h"

class Image;
class Skeleton;
class Text;

// A chapter's card: its moving cover, its name, its stars, and how much of it is open.
class ListChapterCell : public Component {
public:
    void SetItemData(contentType listKind, const ChapterItemData& chapter);
    void SetSpecialItemData(const ChapterItemData& chapter);  // of questions: a picture and a name
    void OnClickSelfItemCell();

private:
    void RefreshUI();
    void RefreshSpecial();
    Task<> ShowCover(std::string path);
    void ShowStars();
    void ShowLock(bool isLocked, bool hasProgress, int open);
    bool MayOpen() const;
    Routine OnClickEvent();
    void storyGuideTutor();

    const ChapterItemData* chapterItemData = nullptr;
    contentType kind = contentType::story;
    int stageIndex = 0;
    bool isClickCurChapter = false;  // the player has looked into it: it is new no more
    std::string cover;               // the figure that is wanted now

    Ref<Node> face;  // what the guide points at
    Ref<Skeleton> imageAnim;
    Ref<Node> loadingImage, lockTextureImage, adLockImage, newImage;
    Ref<Text> nameText, starText, chapterText;
    Ref<Image> star_Scrollbar;
    FIELDS(face, imageAnim, loadingImage, lockTextureImage, adLockImage, newImage, nameText, starText,
           chapterText, star_Scrollbar)
    CALLS(OnClickSelfItemCell)
};
