#pragma once
#include <deque>
#include <functional>
#include <optional>

#include "game/characters/outfits/armoire_item_info.h"
#include "game/core/seams/new_item_window.h"
#include "game/homescene/rooms/unlock_item_info.h"
#include "game/homescene/themes/appearance_info.h"

class ArmoireListItemCell;
class CanvasGroup;
class DecoratelevelUpItemCell;
class Image;
class Text;

// Makes new things the player's, and shows them: what the stars have opened, what was bought, watched for or
// given. It lies in the home screen and in every level. Callers fill in the thing, unlock, then show.
class GetDecorateWindow : public NewItemWindow {
public:
    static inline Ref<GetDecorateWindow> instance;

    StylePtr unlockItem;                         // to be unlocked or shown
    Ref<DecoratelevelUpItemCell> cell;           // where the player asked for it, if anywhere
    std::optional<armoireItemInfo> armoireItem;  // the same two for an outfit
    Ref<ArmoireListItemCell> armoireCell;

    void UnlockItem(int unlockType, bool checkRole) override;
    void Show(int unlockType) override;
    void WasShown(const NeedUnlockItemInfo& goal) override;
    void ShowAppearance(const ThemePtr& info);
    void ShowArmoire(int unlockType);
    static void ForgetNews() { news.clear(); }          // another player comes
    static bool IsTelling();                            // or will in a moment: guides and greetings wait
    void CoinUnlocktutor() { coinUnlocktutor = true; }  // closing it ends the coin guide

    // ---- its buttons
    void useItem();         // whatever it shows
    void useArmoireItem();  // the last outfit
    void GoGallary();
    void Hide();

    // ---- the picture may breathe
    void Aniamtion();
    void ToBig();
    void ToLittle();

private:
    // What a level has opened, each thing to be shown by itself. It outlives the level's window: the home
    // screen tells what a player who left early hasn't seen.
    struct News {
        StylePtr style;
        std::string room;  // neither: the first friend
    };
    static inline std::deque<News> news;

    void OnCreate() override;

    void CheckFirstRole();
    void OpenNextRoom(bool inLevel);
    void UnlockReachedStyles(bool inLevel);
    void UnlockStyle(int unlockType);
    void UnlockOutfit();

    void ShowNews();
    void ShowFirstRole();
    void ShowStyle(int unlockType);
    void ShowRoom(int unlockType);
    // Pops it up, the picture still to be set. `use` is what the use button does with that thing.
    void Present(const std::string& title, int unlockType, bool mayContinue, std::function<void()> use = {});
    void RealHide();

    Ref<Node> window;  // what pops in
    Ref<CanvasGroup> canvasGroup;
    Ref<Image> showImg;
    Ref<Image> appearanceImg;  // a weather is shown in a frame,
    Ref<Node> appearanceRoot;  // this one
    Ref<Text> titleText, showLbl;
    Ref<Node> goHomeBtn, useItemBtn, continueButtonObj, loading;
    bool isNeedSpecial = false;  // for a canvas of half the usual size

    std::string unlockRoomStr;  // opened and not yet shown
    bool firstUnlock = false;   // the piece was bare: the player is to put the style there, not just go on
    bool coinUnlocktutor = false;
    std::function<void()> useShownThing;

    FIELDS(window, canvasGroup, showImg, appearanceImg, appearanceRoot, titleText, showLbl, goHomeBtn,
           useItemBtn, continueButtonObj, loading, isNeedSpecial)
    CALLS(useItem, useArmoireItem, GoGallary, Hide, Aniamtion, ToBig, ToLittle)
};
