#pragma once
#include "game/characters/travel/packing/travel_item.h"

// A postcard in the list: it says which way the trip goes.
class PostcardItem : public TravelItem {
public:
    void Fill(int id);

private:
    void Pack(int id) override;
    const char* NoneLeftTip() const override;
};
