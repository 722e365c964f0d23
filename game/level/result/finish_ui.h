#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/routine.h"
#include "game/core/tools/screen_singleton.h"
#include "game/level/result/finish_msg.h"

class AudioSource;
class Button;
class CanvasGroup;
class CommonWindow;
class GiftUI;
class NextUnlockCard;
class ReviveOffer;
class Skeleton;
class StarTotal;
class TemplateCompleteParticle;
class Text;

// The result of a level: its stars land one after the other while the friends cheer, then fly to the total.
// The level that opened it hears whether the player goes on or home.
class FinishUI : public ScreenSingleton<FinishUI> {
public:
    Ref<StarTotal> allCountStar;         // the total of stars, from the level's top bar
    std::function<void()> HideComplete;  // once, when the result has gone

    void Show(int starCount, FinisDelegate FDelegate, bool firstPerfectState);
    void Hide();
    bool IsShown() const;

    void OnNextBtnPush();
    void OnBackHomeBtnPush();
    void OnCloseButtonClick();  // back to the finished level
    void ClickRebornBtn();
    void RestartGame();
    void HideGuoQing();

    // A level's first completion, for analytics; needs no live screen.
    static void TrackModelCompleteEvent(int starCount);
    static bool CheckUnlockSpecialGame();  // is a question level still closed?

private:
    void OnCreate() override;

    Routine Show2(int starCount, bool firstPerfectState);
    void SetUpWords(int starCount, bool firstPerfectState);
    void SetUpReveal(int starCount);
    Routine Land(Ref<Node> star, int index);
    void StopReveal();
    void GreetGarden();
    void OfferGift();
    void OnGiftGone();
    void Celebrate();

    void CheckStoryGuide();
    void CheckCommentDialogState(bool newUser);
    void OpenSpecialTab();
    void HideSpecialTab();
    void ShowSpecialNextBtn();
    void SetButtons(bool on);
    void Answer(FinishMsg message) const;

    Ref<Node> moveAbleDialogue;
    Ref<Node> corners;  // clear of notches
    std::vector<Ref<Node>> stars;
    Ref<Text> title;
    Ref<Button> nextButton, backHomeButton, closeButton;
    Ref<GiftUI> giftUI;
    Ref<NextUnlockCard> nextUnlock;
    Ref<ReviveOffer> reviveOffer;
    Ref<CommonWindow> storyGuide;
    Ref<TemplateCompleteParticle> templateCompleteParticle;
    std::vector<Ref<Skeleton>> friends;
    Ref<Text> levelText, foundText;  // what was played, and how much of it was found
    Ref<Text> nextText;              // after the last level the button promises no other
    Ref<Node> GardenTipPopPanel;

    // ---- festivals
    Sprite normalStar, normalBgStar, newyearStar, newyearBgStar;
    Ref<Text> chrismasObj;  // the snowmen won
    Sprite chrismasTitleImg;
    std::vector<Ref<Node>> activityTitle;                  // the ribbon, its usual words, the festival's
    Ref<Node> guoQingObj, specialTab, nextButton_Special;  // where a feature has added them

    Ref<CanvasGroup> canvasGroup;
    Ref<AudioSource> sound;
    FinisDelegate finisDelegate;
    RoutineHandle reveal;
    bool perfect = false;
    float specialTabRest = 0;

    FIELDS(moveAbleDialogue, corners, stars, title, nextButton, backHomeButton, closeButton, giftUI,
           nextUnlock, reviveOffer, storyGuide, templateCompleteParticle, friends, levelText, foundText,
           nextText, normalStar, normalBgStar, newyearStar, newyearBgStar, chrismasObj, chrismasTitleImg,
           activityTitle, GardenTipPopPanel, guoQingObj, specialTab, nextButton_Special)
    CALLS(OnNextBtnPush, OnBackHomeBtnPush, OnCloseButtonClick, ClickRebornBtn, RestartGame, Hide,
          HideGuoQing)
};
