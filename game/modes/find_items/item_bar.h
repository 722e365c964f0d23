#pragma once
#include <string>

#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "engine/scene/scenes.h"

class ScrollArea;
class Sprite;

// The bar below the picture, with a chip for everything to be found.
class ItemBar : public Component {
public:
    void AddGoToBottomBar(const Sprite& picture, bool isFinished, const std::string& name,
                          const std::string& title);
    void SetScrollable(bool on);
    void MakeRoomBelow(float height);  // for a banner

    Ref<Node> FindBottomChip(const std::string& name) const;
    bool IsRtInsideBottomUI(const Node& chip) const;  // wholly
    // Until the chip can be seen; with `wait` it takes that long in any case.
    Routine ScrollToTarget(std::string name, float seconds, bool wait);
    void ShowHintBubble();  // for two seconds from now

private:
    void CentreFewChips();
    Routine ShowBubbleRoutine();

    Ref<ScrollArea> scrollView;
    Ref<Node> scrollContent;
    Template chipTemplate;
    Ref<Node> hintBubble;
    RoutineHandle routine;  // the bubble's

    FIELDS(scrollView, scrollContent, chipTemplate, hintBubble)
};
