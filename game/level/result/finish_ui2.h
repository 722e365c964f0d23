#pragma once
#include <functional>
#include <vector>

#include "engine/core/geometry.h"
#include "engine/scene/routine.h"
#include "game/level/result/result_screen.h"

class BackdropBlur;
class Button;
class RawImage;
class Skeleton;
class Text;
class UnlockCard;
struct NeedUnlockItemInfo;

// The other result of a level: over the dimmed picture the stars appear, and then a card with what they
// have opened or will open next.
class FinishUI2 : public ResultScreen {
public:
    static inline Ref<FinishUI2> Instance;

    void Show(int starCount, FinisDelegate FDelegate, bool firstPerfectState) override;
    void Hide() override;
    void Test();       // the present is over: on to the card
    void GoGallary();  // to see what was opened

private:
    using Buttons = std::vector<Ref<Button>>;

    void OnCreate() override;

    Routine ShowGiftUI(int starCount, bool firstPerfectState);
    Routine Show2();
    void RevealStars();
    void RevealCard();
    void RevealNothingMore();
    void OpenBtnEvent();
    void OpenCloseBtn();
    void OpenSpecialTab();
    void StopReveal();
    void Reset();
    void TestFunc();  // ready for the next result

    Buttons AllButtons() const;
    Buttons ButtonsOfCard() const;

    Ref<Node> moveAbleDialogue;    // the light behind the card; the present hides it
    Ref<Node> moveAbleDialogue_2;  // stars, card and buttons
    Ref<Node> corners;             // clear of notches
    Ref<RawImage> rawImage;        // dims the level
    Ref<BackdropBlur> blur;
    Ref<Skeleton> backgroundAnim;
    Ref<Text> title;
    Ref<UnlockCard> card;
    Ref<Button> nextButton_lock, backButton_lock;  // while nothing was opened
    Ref<Button> nextButton, goButton, backButton;  // else
    Ref<Button> closeButton;

    int curStarCount = 0;
    bool show2Lock = true;          // a result may be shown
    std::function<void()> waiting;  // one that came while the last was still going away
    bool isUnLock = false;          // the card's goal is reached
    float unlockTime = 0.9f;        // from the first star to the card

    FIELDS_WITH(ResultScreen, moveAbleDialogue, moveAbleDialogue_2, corners, rawImage, blur, backgroundAnim,
                title, card, nextButton_lock, backButton_lock, nextButton, goButton, backButton, closeButton)
    CALLS_WITH(ResultScreen, GoGallary, Test)
};
