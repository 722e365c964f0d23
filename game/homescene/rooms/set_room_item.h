#pragma once
#include <string>

#include "engine/scene/component.h"

class ProgressBubble;
class Skeleton;
class Text;

// The card over a room that is still closed: the stars it wants, and how close the player is. Its node has
// the room's name.
class SetRoomItem : public Component {
public:
    void Refresh();  // when stars or rooms have changed
    void ShowUnlockAnim(const std::string& roomName);
    void CloseAnim();

    static bool RoomIsLockState(const std::string& roomName);  // true when it is NOT locked
    static std::string ShowUnLockStarNum(const std::string& roomName);

private:
    void OnCreate() override;
    void OnEnable() override { Refresh(); }
    void OnStart() override { Refresh(); }  // by now the stars are counted
    void ShowProgress();
    void AnimComplete(int track, const std::string& animation);

    Ref<Node> unLockMask, Lock;
    Ref<Skeleton> anim;
    Ref<Text> starNumText;
    Ref<ProgressBubble> proBu;
    FIELDS(unLockMask, Lock, anim, starNumText, proBu)
};
