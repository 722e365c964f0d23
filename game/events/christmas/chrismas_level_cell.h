#pragma once
#include "engine/draw/sprite.h"
#include "game/core/widgets/list_cell.h"

class Image;
class RawImage;
class Text;

// A Christmas level's card: its picture, its stars, and the snowmen that three of them bring.
class ChrismasLevelCell : public ListCell {
public:
    void Init(const ItemPtr& record, MyScrollView& list) override;
    void OnClick();

private:
    void checkUnlock(int unlockLevelIndex);
    void setStars();
    void setSnowMan();
    void LoadGameThumb();

    std::shared_ptr<ActivityLevelData> data;
    bool unlock = false;
    int startCount = 0;  // stars earned

    Ref<Text> nameLbl, rewardCountLbl;
    Ref<RawImage> levelShowImage;
    Ref<Image> snowManBg;
    Ref<Node> starsParent, loadingPic, lockImg;
    Sprite receivedStar, UnreceivedStar, ReceivedRewardBG, UnReceivedRewardBG;

    FIELDS(nameLbl, rewardCountLbl, levelShowImage, snowManBg, starsParent, loadingPic, lockImg, receivedStar,
           UnreceivedStar, ReceivedRewardBG, UnReceivedRewardBG)
    CALLS(OnClick)
};
