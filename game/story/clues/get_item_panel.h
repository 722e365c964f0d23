#pragma once
#include "engine/core/event.h"
#include "game/platform/adverts/reward_type.h"
#include "game/story/clues/clue_popup.h"

class Text;

// Too few hints: a video for each one that is missing.
class GetItemPanel : public CluePopup {
public:
    static constexpr const char* videoPlace = "gethint";

    void PayOrOffer(int need, Handler<> use);  // `use` runs at once when the player has enough
    void Show(int need, Handler<> use);        // `use` runs when it closes, and sees for itself
    void OnClickGetItemCallBack();

private:
    void OnClosed() override;
    void OnVideoWatched(RewardType);
    void SetNum();
    void Offer();

    int _needPropNum = 0;
    Event<> _onVideoCompleteAction;
    bool _isMD = false;  // a video is on offer
    Ref<Text> NumTxt;
    FIELDS_WITH(CluePopup, NumTxt)
    CALLS_WITH(CluePopup, OnClickGetItemCallBack)
};
