#pragma once
#include "engine/draw/sprite.h"
#include "engine/scene/component.h"
#include "game/core/board/level_descriptor.h"

class Image;
class RawImage;
class StoryCellLayout;
class Text;

// A level's card in a list: its picture, its stars, and whether it is open. A tap plays it; for a locked one
// a video comes first.
class ListItemCell : public Component {
public:
    int gameIndex = 1;  // the mode, set in the row's template

    void SetItemData(const LevelPtr& level);
    const LevelPtr& ItemData() const { return itemData; }
    void OnGalleryListItemCellClick();

private:
    void ShowName();
    void ShowStars(int best);
    void LoadThumbnail();
    void Appear();
    void UnlockByVideo();

    LevelPtr itemData;
    bool levelIsUnlocked = false;

    Ref<Image> card;  // wears one of three looks
    Sprite openCard, currentCard, lockedCard;
    Ref<RawImage> textureRawImage;
    Ref<Node> loadingPic;
    Ref<Text> level_Text;  // in the flag
    Ref<Text> LevelTitle;  // its name
    std::vector<Ref<Image>> starts;
    Sprite highLight, normal;          // a star won, and one still to win
    std::vector<Ref<Node>> openParts;  // what only an open level shows
    Ref<Node> lockImage;               // lock, haze, and what opens it
    Ref<Node> unlock_Text;             // ... a video, where there are any
    Ref<Node> playDisc;                // on a level that waits for its first star
    Ref<Node> NewPicImg, rewardIcon;   // marks that other lists set on the same card
    Ref<StoryCellLayout> storyLayout;  // of story levels
    Ref<Node> cloudObj;                // of festival levels: it lies left and right by turns

    FIELDS(gameIndex, card, openCard, currentCard, lockedCard, textureRawImage, loadingPic, level_Text,
           LevelTitle, starts, highLight, normal, openParts, lockImage, unlock_Text, playDisc, NewPicImg,
           rewardIcon, storyLayout, cloudObj)
    CALLS(OnGalleryListItemCellClick)
};
