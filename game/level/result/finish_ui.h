#pragma once
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/routine.h"
#include "game/level/result/result_screen.h"

class AudioSource;
class Button;
class CommonWindow;
class NextUnlockCard;
class ReviveOffer;
class Skeleton;
class Text;

// The usual result of a level: its stars land one after the other while the friends cheer, then fly to the
// total.
class FinishUI : public ResultScreen {
public:
    static inline Ref<FinishUI> Instance;

    void Show(int starCount, FinisDelegate FDelegate, bool firstPerfectState) override;
    void Hide() override;

    void ClickRebornBtn();
    void RebornSuccessCallBack() {}  // the tap has put the result away already
    void HideGuoQing();

    static bool CheckUnlockSpecialGame();  // is a question level still closed?

private:
    void OnCreate() override;

    Routine Show2(int starCount, bool firstPerfectState);
    void SetUpWords(int starCount, bool firstPerfectState);
    void SetUpReveal(int starCount);
    Routine Land(Ref<Node> star, int index);
    void StopReveal();
    void GreetGarden();
    void OnGiftGone();
    void Celebrate();

    void CheckStoryGuide();
    void CheckCommentDialogState(bool newUser);
    void OpenSpecialTab();
    void ShowSpecialNextBtn();
    void SetButtons(bool on);

    Ref<Node> moveAbleDialogue;
    Ref<Node> corners;  // clear of notches
    std::vector<Ref<Node>> stars;
    Ref<Text> title;
    Ref<Button> nextButton, backHomeButton, closeButton;
    Ref<Node> nextButton_Special;  // covers the first while the next question level wants a video
    Ref<NextUnlockCard> nextUnlock;
    Ref<ReviveOffer> reviveOffer;
    Ref<CommonWindow> storyGuide;
    std::vector<Ref<Skeleton>> friends;
    Ref<Text> levelText, foundText;  // what was played, and how much of it was found
    Ref<Text> nextText;              // after the last level the button promises no other
    Ref<Node> GardenTipPopPanel;

    // ---- festivals
    Sprite normalStar, normalBgStar, newyearStar, newyearBgStar;
    Ref<Text> chrismasObj;  // the snowmen won
    Sprite chrismasTitleImg;
    std::vector<Ref<Node>> activityTitle;  // the ribbon, its usual words, the festival's
    Ref<Node> guoQingObj;                  // where the festival has added it

    Ref<AudioSource> sound;
    RoutineHandle reveal;
    bool perfect = false;

    FIELDS_WITH(ResultScreen, moveAbleDialogue, corners, stars, title, nextButton, backHomeButton,
                closeButton, nextUnlock, reviveOffer, storyGuide, friends, levelText, foundText, nextText,
                normalStar, normalBgStar, newyearStar, newyearBgStar, chrismasObj, chrismasTitleImg,
                activityTitle, GardenTipPopPanel, guoQingObj, nextButton_Special)
    CALLS_WITH(ResultScreen, ClickRebornBtn, HideGuoQing)
};
