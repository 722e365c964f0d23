#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "game/characters/missions/mission.h"

class Image;
class Text;

// The speech bubble over a friend with a mission. Closed, it shows what is wanted and the time left; open,
// the friend's words and the player's answers; and at last the reward to take.
class Dialogue : public Component {
public:
    enum State { Asking, Closed };
    Event<int> onDialogueStateCallback;
    Event<> onOpened;
    static inline Event<const Dialogue&> onAnyOpened;  // whichever friend speaks

    // `cancel`: the player chose to wait. `updateTime`: so many seconds were spent reading. `collect`: the
    // reward is taken.
    void setCurMission(MissionPtr m, std::function<void()> cancel, std::function<void(int)> updateTime,
                       std::function<void(const Mission&)> collect);
    void SetMissionTime(int role, int total);
    bool IsOpen() const { return startTime.has_value(); }
    Rect OpenPlace() const;  // what the words and the answers cover of the canvas, once sprung open
    void Hide();             // the mission is over

    void OnBtnBeginCallback();  // the closed bubble
    void Show();                // the open one: the talk goes on
    void OnClickBtnGoCallback();
    void OnClickBtnCancelCallback();
    void OnBtnCompletedCallback();

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnFrame() override;
    void OnDisable() override { SetCurrentContentShrinkShow(); }
    void OnDestroy() override;

    void Mirror(float facing);
    void ChoosePictures();
    void SetBeginImage();
    void loadThumbil(const Ref<Image>& target);
    void loadComplete(const Ref<Image>& target);
    void ShowTimeLeft();

    void OpenPanel();
    void SetCurrentContentShrinkShow();
    void SetContentImageShow();
    void LeaveRoomForPicture(bool isShown);
    bool setDialogue();  // false when there is no line left
    void Say(const std::string& line);
    Routine Type();

    void PlaceBet();
    void OnCompleteMissionCallback(Mission& completed);
    void Collect();
    void Tutor();
    bool IsGuided() const;

    Ref<Text> dialogueTxt, spendText, btnGoText, btnCancelText;
    Ref<Image> contentBGObj, beginImageObj, completedImageObj;  // the open bubble and the two closed ones
    Ref<Image> beginImageIcon, completeImageIcon, nextImage, contentImage, contentSpendImage, progressImage;
    Ref<Node> contentSpendRect, progressBarObj, buttenRoot, loading, BeginLoading;
    std::vector<Sprite> imageDefaultArr;  // before the request is known: a task, a conversation
    std::vector<Sprite> imageArr;         // 2 conversation, 3 lottery, 4 level
    std::vector<Sprite> spendSprites;     // by Mission::getNeedMoneyIcon
    std::vector<Sprite> raritySmallSprites, rarityBigSprites;  // by tier
    Sprite completeSprite;
    Vec2 panelPlace, panelPlaceOnRoof;  // up there the map ends, and the counters would cover it
    float shrinkTime = 10;              // so long it stays open untouched

    MissionPtr mission;  // none while it is hidden
    std::function<void()> cancelCallback;
    std::function<void(int)> updateMissionTimeCallback;
    std::function<void(const Mission&)> callback;
    int roleID = 0, totalMissionTime = MissionData::noTimeLimit;
    Sprite currentSprite;  // of what is wanted
    std::string currentDialogue;
    RoutineHandle dialogueAnim;
    std::optional<double> startTime;  // when it opened
    float currentShrinkTime = 0;
    bool isFirstOpen = false;  // it has been open for this mission

    FIELDS(dialogueTxt, spendText, btnGoText, btnCancelText, contentBGObj, beginImageObj, completedImageObj,
           beginImageIcon, completeImageIcon, nextImage, contentImage, contentSpendImage, progressImage,
           contentSpendRect, progressBarObj, buttenRoot, loading, BeginLoading, imageDefaultArr, imageArr,
           spendSprites, raritySmallSprites, rarityBigSprites, completeSprite, panelPlace, panelPlaceOnRoof,
           shrinkTime)
    CALLS(OnBtnBeginCallback, Show, OnClickBtnGoCallback, OnClickBtnCancelCallback, OnBtnCompletedCallback)
};
