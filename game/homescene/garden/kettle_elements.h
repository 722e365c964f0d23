#pragma once
#include <vector>

#include "game/core/tools/json.h"
#include "game/homescene/garden/base_elements.h"

class CoinGuide;
class KettleAnimController;

// The watering can: it fills the garden with coins at once, a few times a day for a video. The first time is
// free and doesn't count.
class KettleElements : public BaseElements {
public:
    void InitKettleElements();
    void PutAway();
    void OnClickKettleCallback();
    void OpenUIDialog() override;
    bool CheckCurrentState() override;  // a use is left today; a new day brings new ones
    void OnCompletedADRewardCallback() override;

    static constexpr const char* debt = "can";
    static void MakeUpForIt(const Json&);  // home was left before the can had poured

private:
    void cancelAction();
    void ResetScaleAndPos();
    void PlayTween();
    void PlayAnim();
    void ShowResting(bool resting);

    Ref<KettleAnimController> kettleAnimController;
    Vec2 startPos, endPos;      // where it rests, and where it begins to pour
    std::vector<Vec2> vectors;  // its way from there; the last point is back home
    float flyTime = 2;
    Ref<Node> shadow, tipsObj;  // below and above it while it rests
    Ref<CoinGuide> coinGuide;
    FIELDS_WITH(BaseElements, kettleAnimController, startPos, endPos, vectors, flyTime, shadow, tipsObj,
                coinGuide)
    CALLS(OnClickKettleCallback)

    int owed = 0;
    bool isPlay = false;    // from the player's yes until the coins come
    bool isGuided = false;  // the coins' guide follows this watering
};
