#pragma once
#include <vector>

#include "engine/scene/component.h"

class RawImage;

// The cells on which the tutorial's piece belongs, lit.
class Game2TutorialRightPositionIndicator : public Component {
public:
    void Init();

private:
    std::vector<Ref<RawImage>> allRawImageList;  // one for each of these cells
    FIELDS(allRawImageList)
};
