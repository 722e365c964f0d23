#pragma once
#include "engine/draw/sprite.h"
#include "engine/input/pointer.h"
#include "game/core/widgets/list_cell.h"
#include "game/homescene/themes/appearance_info.h"

class Image;
class Text;

// One theme in the panel, with its price or the days left of its trial. A tap puts it on the map, or asks
// for its price.
class UIAppearanceListCell : public ListCell, public TouchListener {
public:
    void Init(const ItemPtr& data, MyScrollView& view) override;

private:
    void OnClick(const Pointer&) override;
    void SetItemState();

    Ref<Image> bg, showImage;
    std::vector<Sprite> bgSprites;  // in use, not
    Ref<Node> loadingImage, highLightRoot, coinRoot, couponRoot, experienceRoot;
    Ref<Text> nameText, coinText, couponText, experienceText;

    ThemePtr itemInfo;
    bool isUnLock = false;  // owned, or on a running trial

    FIELDS(bg, showImage, bgSprites, loadingImage, highLightRoot, coinRoot, couponRoot, experienceRoot,
           nameText, coinText, couponText, experienceText)
};
