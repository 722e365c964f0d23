#pragma once
#include "engine/scene/component.h"

// A row of a level list that is one card from side to side.
class WideRow : public Component {
public:
    static bool IsNarrowScreen();

protected:
    void CheckUIAdaptationState();  // once: on a long phone the card shrinks, and the row with it

private:
    bool hasAdapt = false;  // set by templates that fit every screen as they are

    FIELDS(hasAdapt)
};
