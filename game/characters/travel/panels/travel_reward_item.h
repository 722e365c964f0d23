#pragma once
#include <string>

#include "engine/scene/component.h"

class RawImage;
class Text;

// One of the things that a trip may bring, on the traveling panel.
class TravelRewardItem : public Component {
public:
    void Init(const std::string& descrption, const std::string& picName);

private:
    Ref<Text> descrptionLbl;
    Ref<RawImage> showImg;
    Ref<Node> loading;
    FIELDS(descrptionLbl, showImg, loading)
};
