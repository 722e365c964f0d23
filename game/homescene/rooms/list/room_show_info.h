#pragma once
#include "engine/draw/sprite.h"
#include "game/core/widgets/list_cell.h"

class Button;
class Image;
class Skeleton;
class Text;

// A room's header in the list of furniture: its name, its picture, and the stars it still wants. A room that
// only waits for a tap can be opened here.
class RoomShowInfo : public ListCell {
public:
    void Init(const ItemPtr& data, MyScrollView& view) override;
    void Init(const std::string& roomName);
    void ShowUnlockAnim();

private:
    void OnCreate() override;
    void OnEnable() override { closeMySelfAnim(); }
    void closeMySelfAnim();
    void AnimComplete(int track, const std::string& animation);
    void ShowOpen(bool open);
    void SetRoomTitleText(const std::string& roomName, bool isLocked);
    void SetRoomStateImage(size_t roomIndex, bool isLocked);
    static std::string SetRoomUnLockStarText(const std::string& roomName);

    Ref<Node> roomMask, lockImg;
    Ref<Image> roomImg, titleImg1, titleImg2;
    Ref<Text> titleText, lockText1;
    std::vector<Sprite> title1SpList, title2SpList;  // locked, open
    std::vector<Sprite> roomSpList, roomLockSpList;  // by room
    Ref<Skeleton> anim;
    Ref<Button> unLockButton;
    std::string curRoomName;

    FIELDS(roomMask, lockImg, roomImg, titleImg1, titleImg2, titleText, lockText1, title1SpList, title2SpList,
           roomSpList, roomLockSpList, anim, unLockButton)
    CALLS(ShowUnlockAnim)
};
