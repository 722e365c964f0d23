#pragma once
#include <string>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class Image;

// A thing of the story's picture, seen from close by.
class PuzzleDetailItem : public Component {
public:
    virtual void setDetailImage(const Sprite& picture, const std::string& elementName);
    void HidePic();

protected:
    Ref<Image> detalImage;
    std::string interactObjName;  // the element that opened it

    FIELDS(detalImage)
    CALLS(HidePic)
};
