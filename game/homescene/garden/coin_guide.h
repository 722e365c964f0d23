#pragma once
#include "engine/scene/component.h"

// The end of the garden's guide: after the first watering it shows the coins, and then what they can buy.
class CoinGuide : public Component {
public:
    static bool HasSomethingToBuy();
    void PointAtCoins();

private:
    void PointAtBedstand(int);

    Ref<Node> coinTutorRect;
    Ref<Node> coinTutorHandStart, coinTutorHandEnd;
    FIELDS(coinTutorRect, coinTutorHandStart, coinTutorHandEnd)
};
