#pragma once
#include "game/core/widgets/list_cell.h"

class Text;

// The name of a suit, over its styles in the list of furniture.
class DecorateTitleCell : public ListCell {
public:
    static std::string TitleOf(const std::string& room, const std::string& suit);

    void Init(const ItemPtr& data, MyScrollView& view) override;

private:
    Ref<Text> title;
    FIELDS(title)
};
