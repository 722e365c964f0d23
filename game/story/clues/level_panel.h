#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/scenes.h"
#include "game/story/clues/level_rule.h"

class ClueContent;
class CollectItem;
class Image;
class LayoutGroup;
class Text;

// What stands around a clue level's picture: its task, how far it is, the slots, and the bar's three buttons.
// It counts what the picture's items report.
class LevelPanel : public Component {
public:
    std::vector<LevelProgressTitp> levelProgressTitps;  // the clues not found yet

    bool InitLevel(const std::string& name,
                   std::shared_ptr<const ClueContent> level);  // false: it can't be built
    void ResetLevelPanel();

    void OnClickSettingCallBack();
    void OnClickNextLevelBtnCallBackBtn();
    void OnClickTipCallBack();

private:
    void OnStart() override { UIAdaptation(); }
    void OnDestroy() override { Listen(false); }
    void UIAdaptation();
    void Listen(bool on);
    void SetUpProgress();
    void SetUpSlots();
    void MakeRoomForBanner();
    void GiveRoomToPicture();
    void ShowProgress();
    void ShowNextLevelTip();
    void ScrollTo(const CollectItem& slot);

    // ---- what the items report
    void CompleteOne();
    void FlyIcon(std::string iconName, Ref<Node> start, std::string iconUiName);
    void UpdateProgressValue(float value);
    void UpdateTitpId(int titpId);
    void PlayAudioAction(std::string name);
    void PlayDialogAudioAction(std::string name);

    std::shared_ptr<const ClueContent> content;
    Ref<Node> Target;  // the picture
    int completeNum = 0;
    float progressInitValue = 0;  // a share under a bar, else the number
    bool bannerShowed = false;

    Ref<Text> TitleTxt, ProgressTxt, LeftLabelTxt, LabelTxt, RightLabelTxt;
    Ref<Node> ProgressGoRoot, UiBarGoRoot, LabelBarRoot;
    Ref<Image> UiBarImg, nextImage;
    Sprite nextClosedSprite, nextOpenSprite;
    Ref<Node> nextLevelTip, Window, Collects;
    Template collectTemplate;
    Ref<LayoutGroup> horizontalLayoutGroup;  // the row of slots
    std::vector<Ref<Node>> areaRTArray;      // the bar's four parts
    FIELDS(TitleTxt, ProgressTxt, LeftLabelTxt, LabelTxt, RightLabelTxt, ProgressGoRoot, UiBarGoRoot,
           LabelBarRoot, UiBarImg, nextImage, nextClosedSprite, nextOpenSprite, nextLevelTip, Window,
           Collects, collectTemplate, horizontalLayoutGroup, areaRTArray)
    CALLS(OnClickSettingCallBack, OnClickNextLevelBtnCallBackBtn, OnClickTipCallBack)
};
