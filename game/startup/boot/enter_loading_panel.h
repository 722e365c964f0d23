#pragma once
#include "engine/scene/component.h"

class Image;
class Text;

// The progress bar while the game or a level loads, with a tip to read meanwhile.
class EnterLoadingPanel : public Component {
public:
    void RefreshProgress(float progress);  // 0 to 1; the first call of a loading chooses the tip

private:
    void ChooseTip();

    Ref<Image> progressBarFillImage;
    Ref<Text> tipsLbl;
    bool showTips = false;  // this loading has its tip
    int tipsIndex = 0;

    FIELDS(progressBarFillImage, tipsLbl)
};
