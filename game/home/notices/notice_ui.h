#pragma once
#include "engine/core/clock.h"
#include "engine/draw/sprite.h"
#include "game/core/widgets/sliding_panel.h"

class Button;
class PanelTip;
struct NoticeItem;

// The notice board: pictures of what is new or in season, each a way there.
class NoticeUI : public SlidingPanel {
public:
    bool isForce = false;  // it has opened by itself

    void OnClickJumpBtn();  // closes at once
    void UnlockTipMessage(const std::string& message);
    static DateTime ConvertStringToDateTime(const std::string& timeStamp);

private:
    void OnStart() override { Init(); }
    void Init();
    void Fill(Button& tile, const NoticeItem& notice);
    void ShowNoNetwork();
    void Leave(const std::string& face);
    std::string Style() const { return isForce ? "forceopen" : "open"; }

    // ---- a tap on a tile
    void UpdateStoryBtnClick();
    void UpdateFindBtnClick();
    void UpdateFindHoleBtnClick();
    void UpdateActivityBtnClick();
    void UpdateRoomBtnClick();
    void UpdateArmoireBtnClick();
    void UpdateAppearanceBtnClick();
    void UpdateChrismasBtnClick();
    void UpdateNewYearBtnClick();
    void NextVersionBtnClick();  // whatever it tells of isn't there yet

    std::vector<Ref<Button>> itemBtn;  // hidden, each with an image "Picture"
    Sprite checkNetworkImg;
    Ref<PanelTip> unlockPop;

    FIELDS_WITH(SlidingPanel, itemBtn, checkNetworkImg, unlockPop)
};

namespace Panels {
Ref<NoticeUI> ShowNoticeUIPanel(bool skipstyle);
}
