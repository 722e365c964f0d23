#pragma once
#include "engine/scene/scenes.h"
#include "game/characters/travel/packing/travel_item.h"

class Particles;

// A snack in the list: it says who comes along and how far. When none is left, more can be had here.
class FoodItem : public TravelItem {
public:
    void Fill(int id);
    void OnBuyBtnClick();
    void OnVideoBtnClick();
    void StarParticleObjIns();

private:
    enum PriceType { Coins = 1, Video = 2 };

    void OnEnable() override;
    void OnFrame() override;
    void Pack(int id) override;
    const char* NoneLeftTip() const override;

    Ref<Text> itemPrice;
    Ref<Node> buyBtn, videoBtn;
    std::vector<Ref<Node>> faces;  // of the three friends; those show who come along
    Template StarParticleObj;
    float partcileRatio = 1;
    FIELDS_WITH(TravelItem, itemPrice, buyBtn, videoBtn, faces, StarParticleObj, partcileRatio)
    CALLS_WITH(TravelItem, OnBuyBtnClick, OnVideoBtnClick, StarParticleObjIns)

    int getType = 0;
    Ref<Particles> StarParticle;  // made when first needed
};
