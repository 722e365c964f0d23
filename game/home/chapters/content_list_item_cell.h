#pragma once
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "game/story/catalogue/chapter_item_data.h"

class Image;
class RawImage;
class Text;

// A level's card in a chapter. A tap plays it; for a locked one a video comes first.
class ContentListItemCell : public Component {
public:
    const ChapterItemData* chapterItemData = nullptr;
    LevelPtr itemData;

    void SetItemData(contentType listKind, const ChapterItemData& chapter, const LevelPtr& level);
    void OnPointerClick();  // a tap on the card passes the chapter's video by
    void OnClickSelfItemCell();
    void OnVideoCompleted();  // the level's own video has opened it
    void StartGame();

private:
    void OnDisable() override { isStarting = false; }
    bool IsOpen() const;
    bool GetItemUnlockState() const;  // of a story level
    std::string Title() const;
    void LoadGameThumb();
    void setstate();
    void storyGuideTutor();
    Routine OnClickEvent();
    void OnGalleryListItemCellClick();

    contentType kind = contentType::story;
    int starNum = 0;
    bool levelIsUnlocked = false;
    bool isStarting = false;  // a second tap counts for nothing

    Ref<Image> contentBg;  // wears one of three looks
    Sprite openCard, currentCard, lockedCard;
    Ref<RawImage> textureRawImage;
    Ref<Node> loadingPic;
    Ref<Node> lockObj;                 // the haze
    Ref<Node> lockImage, adLockImage;  // on it: the lock, or the video that opens a story level
    Ref<Image> roleImage;              // on it too: whose favour opens it
    Ref<Text> lockObjText, level_Text;
    Ref<Node> starsObj, newImage, playDisc;
    std::vector<Ref<Image>> starts;
    Sprite highLight, normal;
    FIELDS(contentBg, openCard, currentCard, lockedCard, textureRawImage, loadingPic, lockObj, lockImage,
           adLockImage, roleImage, lockObjText, level_Text, starsObj, newImage, playDisc, starts, highLight,
           normal)
    CALLS(OnPointerClick)
};
