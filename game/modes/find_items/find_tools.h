#pragma once
#include <string>

#include "engine/scene/component.h"
#include "engine/scene/routine.h"

class ScanItem;
class TeachCircle;

// What helps a player who is stuck in a find-items level: the magnifier, which shows one thing in a circle of
// light, and the scan.
class FindTools : public Component {
public:
    void OnClickFindTool();  // spends a hint
    void ScanItemClick();    // a scan was spent

    // Brings a thing onto the screen; true when the picture has to move for it.
    bool MoveChipToViewport(Ref<Node> element, float seconds);
    void MaskHilightRectTransform(Ref<Node> element);
    void HideSpotlight();
    void OnFound(const std::string& name);

private:
    Routine FindRoutine();
    void DealyScan();

    Ref<TeachCircle> teachCircle;
    Ref<ScanItem> scanBar;

    FIELDS(teachCircle, scanBar)
};
