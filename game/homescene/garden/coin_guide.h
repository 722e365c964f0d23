#pragma once
#include "engine/scene/component.h"
#include "engine/scene/routine.h"

// The end of the garden's guide: after the first watering it shows the coins, and then what they can buy.
class CoinGuide : public Component {
public:
    static bool HasSomethingToBuy();
    void Begin() { StartRoutine(PointAtCoins()); }

private:
    Routine PointAtCoins();
    void PointAtBedstand(int);

    Ref<Node> coinTutorRect;
    Ref<Node> coinTutorHandStart, coinTutorHandEnd;
    FIELDS(coinTutorRect, coinTutorHandStart, coinTutorHandEnd)
};
