#pragma once
#include <functional>
#include <string>

#include "engine/scene/component.h"
#include "game/level/result/finish_msg.h"

class CanvasGroup;
class GiftUI;
class StarTotal;
class TemplateCompleteParticle;

// The result of a level, in whichever of its two looks the remote configuration asks for. The level that
// opened it hears whether the player goes on or home.
class ResultScreen : public Component {
public:
    static inline Ref<ResultScreen> InUse;  // the newest one of the scene

    // The screen that is due, still hidden; `allCountStar` is the total of stars in the level's top bar.
    static Ref<ResultScreen> Make(Ref<Node> parent, Ref<StarTotal> allCountStar);

    Ref<StarTotal> allCountStar;
    std::function<void()> HideComplete;  // once, when the result has gone

    virtual void Show(int starCount, FinisDelegate FDelegate, bool firstPerfectState) = 0;
    // The same for a mode that remembers a level's first three stars under a preference key.
    void ShowRemembered(int starCount, FinisDelegate FDelegate, const std::string& perfectKey);
    virtual void Hide() = 0;
    bool IsShown() const;
    static bool IsUp() { return InUse && InUse->IsShown(); }

    void OnNextBtnPush();
    void OnBackHomeBtnPush();
    void OnCloseButtonClick();  // back to the finished level
    void RestartGame();         // a timed story level that was lost

    // A level's first completion, for analytics; needs no live screen.
    static void TrackModelCompleteEvent(int starCount);

protected:
    void OnCreate() override;

    void Accept(FinisDelegate FDelegate);  // counts the result and keeps the level from taps
    void Release();                        // the level takes taps again, and gets no answer
    void TellHidden();
    void OfferGift();
    float DialogueScale() const;
    static const char* Praise(int starCount);

    // ---- the offer of a question level, every few results
    bool IsSpecialTabDue() const;
    void SlideSpecialTab(float down);
    void HideSpecialTab();

    Ref<CanvasGroup> canvasGroup;
    Ref<GiftUI> giftUI;
    Ref<TemplateCompleteParticle> templateCompleteParticle;
    Ref<Node> specialTab;

private:
    void Answer(FinishMsg message) const;

    FinisDelegate finisDelegate;
    float specialTabRest = 0;

    FIELDS(giftUI, templateCompleteParticle, specialTab)
    CALLS(OnNextBtnPush, OnBackHomeBtnPush, OnCloseButtonClick, RestartGame, Hide)
};
