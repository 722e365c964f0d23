#pragma once
#include "engine/scene/component.h"

class RawImage;
class Text;

// The account's card in the settings: who is logged in, and what they have done so far.
class UIPlayerInfo : public Component {
public:
    void Init(bool isLogin);
    void OnDownloadSuccuessCallback();  // the account's own picture is there

private:
    Ref<Text> userNameText, userIDText;
    Ref<Text> starNumText, coinNumText, completedGetTheLevelText;
    Ref<Text> completedFindText, completedJigsawText, completedFindTheDifferenceText, completedPlotText,
        completedIdeaLevelText;  // finished levels of each mode
    Ref<RawImage> icon;
    FIELDS(userNameText, userIDText, starNumText, coinNumText, completedGetTheLevelText, completedFindText,
           completedJigsawText, completedFindTheDifferenceText, completedPlotText, completedIdeaLevelText,
           icon)
};
