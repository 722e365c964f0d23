#pragma once
#include "game/core/widgets/list_cell.h"

class RawImage;
class Text;

// A row of the guide table; its id is the travel chapter.
struct TravelGuideData : ItemData {
    std::string descrption1, descrption2;  // keys of texts
};

// One destination in the travel guide: how to get there, and how many of its levels are open.
class TravelGuideCell : public ListCell {
public:
    void Init(const ItemPtr& data, MyScrollView& view) override;

private:
    Ref<RawImage> showImage;
    Ref<Node> loading;
    Ref<Text> description1, description2, title;
    FIELDS(showImage, loading, description1, description2, title)
};
