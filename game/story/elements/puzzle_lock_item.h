#pragma once
#include <vector>

#include "game/story/elements/puzzle_detail_item.h"

class InteractItem;

// A combination lock under a close-up that hints at its digits. Closed unsolved, it keeps its dials.
class PuzzleLockItem : public PuzzleDetailItem {
public:
    void setDetailImage(const Sprite& picture, const std::string& elementName) override;
    void setLockCode(const std::string& digits);
    void touchCodeBtn(int dial);
    void checkUnlock();
    void HideLock();
    void initLock();

private:
    void OnStart() override { initLock(); }
    InteractItem& Opener() const;

    std::vector<Ref<Node>> locks;  // the dials, each with a text below it
    std::vector<int> codes, showCodes;

    FIELDS_WITH(PuzzleDetailItem, locks)
    CALLS(touchCodeBtn, HideLock)
};
