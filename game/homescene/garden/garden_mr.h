#pragma once
#include <functional>
#include <vector>

#include "engine/motion/tween.h"
#include "engine/scene/component.h"

class BeeElements;
class Button;
class FlowerBeds;
class GardenUpgradeFailedTip;
class HuapaiSignAnimController;
class Image;
class KettleElements;
class Particles;
class Text;
class UITravelingBackpack;

// The garden below the house: closed at first, then growing level by level with the player's stars.
class GardenMr : public Component {
public:
    static inline Ref<GardenMr> Instance;

    int gardenLevel = 0;              // as last read; 0: closed
    bool gardenUpingFlag = true;      // a tap on the sign counts
    Ref<Node> huapaiObj, huapaiSign;  // the sign: plain, and when the next level can be had

    void InitGarden();  // whenever its page opens
    int GetCurGardenLevel();
    void OnUpgradeGardenClick();
    void SetLevelTextAnimState(bool isPlay);
    void SetTravelingbackpackState();

    // Zooms the map out and goes down to the garden; calls back when the player has had time to see it.
    void ResetScaleAndPos(std::function<void()> callback = {});
    bool IsZoomingBack() const { return canScale; }
    void ControlTouchMask(float delayTime);  // no touches for so many seconds; the latest call counts

    void PlayBeeTween();
    void PauseBeeTween();

private:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;
    void OnAccountReplaced();

    void SetUpOnce();
    void OpenGarden();
    void LevelUpGarden();
    void ShowLevel();
    void GardenLevelProssInit();
    void setProgressImg();
    void SetHuapaiState();
    void ShowSign(bool canUpgrade);
    void SetControls(bool on);
    void EndZoomBack();

    Ref<FlowerBeds> flowers;
    Ref<BeeElements> beeElements;
    Ref<KettleElements> kettle;
    Ref<UITravelingBackpack> travelingBackpack;
    Ref<Text> gardenLevelText;
    Ref<Image> gardenProssImg;
    Ref<Node> huapaiProssObj;
    Ref<HuapaiSignAnimController> huapaiSignAnimController;
    Ref<Particles> leftParticle, rightParticle;
    Ref<Button> beeBtn, shuihuBtn, huapaiBtn;
    Ref<GardenUpgradeFailedTip> failedTip;
    Ref<Node> touchMaskObj;
    float scaleY = 0.9f, scaleTime = 0.18f;      // the label ducks ...
    float scaleYY = 1.1f, scaleTimeTime = 0.5f;  // ... and then stretches again and again
    FIELDS(huapaiObj, huapaiSign, flowers, beeElements, kettle, travelingBackpack, gardenLevelText,
           gardenProssImg, huapaiProssObj, huapaiSignAnimController, leftParticle, rightParticle, beeBtn,
           shuihuBtn, huapaiBtn, failedTip, touchMaskObj, scaleY, scaleTime, scaleYY, scaleTimeTime)

    bool created = false;  // flowers, bee and can are there
    float progress = 0;    // towards the next level
    Tween tween;           // of the label
    bool canScale = false;
    float timeGo = 0;  // of the zoom so far
    std::vector<std::function<void()>> zoomBackActions;
};
