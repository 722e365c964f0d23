#pragma once
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/scenes.h"

class InteractItem;
class ScrollArea;

// The bar below a story's picture: one chip for each thing to be found.
class BottomScrollView : public Component {
public:
    void AddChipHolders(const std::vector<Ref<InteractItem>>& puzzleElementList, int startIndex);
    void AddChipHolder(const std::string& chipHolderName, const Sprite& sprite, int index, bool highLight);

    // Each is none when there is no such chip.
    Ref<Node> GetItemByName(const std::string& targetName) const;
    Ref<Node> GetItemByIndex(int index) const;

    void ScrollToTarget(const std::string& targetName, float duration);
    bool Contains(const Node& targetRT) const;  // is all of it in view?

    static float GetSelfContentWidth(int itemNum);
    static float GetChipHolderXCoordinateByIndex(int index);

private:
    void RefreshSelfContentSize();

    Template chipTemplate;
    Ref<ScrollArea> selfScrollRect;
    Ref<Node> selfContent;
    std::vector<Ref<Node>> allItemsList;

    FIELDS(chipTemplate, selfScrollRect, selfContent)
};
