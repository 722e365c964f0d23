#pragma once
#include "engine/draw/sprite.h"
#include "game/core/widgets/list_cell.h"
#include "game/platform/adverts/reward_type.h"

class Image;
class SignView;
class Text;
struct NationDaySignCellData;

// One day of the sign-in calendar, and its present.
class SignCell : public ListCell {
public:
    // Today's; missed, and had for a video; taken; still to come.
    enum class rewardState { GetReward = 1, replenish, Finish, NotYet };

    std::shared_ptr<NationDaySignCellData> data;
    Ref<SignView> view;
    rewardState curRewardState = rewardState::NotYet;

    void Init(const ItemPtr& record, MyScrollView& list) override;
    void ShowPresentOn(Image& picture, Text& count) const;
    void ClickEvent();

    // ---- once for a day, however often they are called
    void getPresent(int mul);
    void getDoublePresent() { getPresent(2); }
    bool getPresentState() const;

    // ---- a video for a missed day (SignUp) or for twice as much (SignUpDouble)
    void ShowReward(RewardType type);
    void rewardCallBack();
    void DoublerewardCallBack();

private:
    void checkUnlock();
    void SetImage();
    void setPresentState();
    size_t getShowSpriteIndex() const;

    Ref<Image> BG, showImage;
    std::vector<Sprite> bgSprites;  // by state
    std::vector<Sprite> ShowSprites;
    Ref<Text> dayLbl, NameLbl, CountLbl;
    Ref<Node> replenishTitle, lightImg, SignPic, hand, getRewardAnim;

    FIELDS(BG, showImage, bgSprites, ShowSprites, dayLbl, NameLbl, CountLbl, replenishTitle, lightImg,
           SignPic, hand, getRewardAnim)
    CALLS(ClickEvent)
};
