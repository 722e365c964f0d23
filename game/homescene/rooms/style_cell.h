#pragma once
#include "engine/draw/sprite.h"
#include "engine/input/pointer.h"
#include "engine/scene/routine.h"
#include "game/core/widgets/list_cell.h"
#include "game/homescene/rooms/unlock_item_info.h"

class DecorateItem;
class DecorateListView;
class Image;
class RawImage;
class Text;

// One style to choose, in the strip or in the list of all furniture. A tap puts it on its piece, or begins
// the way to earn it.
class DecoratelevelUpItemCell : public ListCell, public TouchListener {
public:
    static constexpr int fromWindow = 1, fromList = 2;  // where a choice was made; else in the strip

    StylePtr itemUnlockInfo;

    void Init(const ItemPtr& data, MyScrollView& view) override;
    void Init(const StylePtr& info, const Ref<DecorateItem>& item);  // also opens what the stars have reached
    void ClickOnItem(int type);
    void refresh();  // it has just been unlocked
    void UnlockItem();
    void HideHighlight();
    void ShowTutorStar(bool show);
    bool OffersVideo() const;

private:
    enum Background { locked, unlocked, chosen };

    void OnEnable() override;
    void OnClick(const Pointer&) override { ClickOnItem(panelType); }
    Routine ReportLocation();
    void setUpLockImage();
    void LoadImage(bool unlock);
    void ShowChosen();
    void OfferToUnlock();
    void PutOnPiece(int type);
    void RewardConfirm();
    void ShowReward();

    Ref<Image> BG;
    std::vector<Sprite> bgSprite;  // by Background
    Ref<RawImage> showImage;
    Ref<Node> star, video, level, signIcon;  // the price: stars, a video, coins, coupons
    Ref<Text> starNeedCount, coinNeedCount;
    Ref<Node> owned;  // in the price's place
    Ref<Node> tutorStar, newIcon, highLight, loadingPic;
    int panelType = 0;

    bool unLock = true;
    Ref<DecorateItem> ChangeItem;
    Ref<DecorateListView> myView;  // none in the strip

    FIELDS(BG, bgSprite, showImage, star, video, level, signIcon, starNeedCount, coinNeedCount, owned,
           tutorStar, newIcon, highLight, loadingPic, panelType)
};
