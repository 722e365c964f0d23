#pragma once
#include <vector>

#include "engine/motion/tween.h"
#include "engine/ui/scroll_area.h"

class Game2OperableTextureGroup;

// The row below the board in which the pieces wait. It scrolls sideways, and closes up when one has found its
// place.
class JigsawTray : public ScrollArea {
public:
    std::vector<Ref<Game2OperableTextureGroup>> allOperableTextureGroupList;  // in the order of the pieces

    // Lines the slots up in an order of chance; `keepFirst` leaves the tutorial's piece in front.
    void DisplayAllOperableTextureGroups(bool keepFirst);
    void RemoveTextureGroupFromScrollViewContent(Node& slot);
    void CloseUpAfter(Node& slot);                           // the same, and the others are seen to move up
    void RefreshScrollViewContentPosition();                 // no empty room at its end
    void AdjustScrollViewContentPosition(const Node& slot);  // the slot comes into view

    bool HasWaitingPiece() const;
    void SetAllOperableTextureGroupAnimStateForPropUsing(bool shake);

private:
    void Widen(float by);
    void SlideTo(float left);  // the row's left end, from the window's

    Tween closingUp;
};
