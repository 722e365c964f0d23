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
    bool ScanItemClick();    // false when a scan would show nothing new
    bool IsAtWork() const;   // the light stands on a thing, or the beam is on its way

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
    bool isScanDue = false;  // spent, but the beam hasn't set out yet

    FIELDS(teachCircle, scanBar)
};
