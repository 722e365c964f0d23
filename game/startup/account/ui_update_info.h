#pragma once
#include <string>

#include "engine/scene/component.h"

class Image;
class Text;

// Tells how far a login is: first that it is under way, then level by level.
class UIUpdateInfo : public Component {
public:
    void Init(int totalCount, int currentCount);
    void RefreshProgress(int currentCount);
    void ShowWaiting(const std::string& words);  // for an answer whose progress nobody knows
    void SetShow(bool isShow);

private:
    Ref<Text> text;
    Ref<Image> progressBarFillImage;
    int totalCount = 0, currentCount = 0;

    FIELDS(text, progressBarFillImage)
};
