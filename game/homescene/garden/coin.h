#pragma once
#include "engine/scene/routine.h"
#include "game/homescene/garden/base_elements.h"

class AudioSource;
class CoinAnimController;
class Particles;

// A ripe coin: it grows out of its flower, floats there, and flies into the purse when a finger touches it.
// It counts as lying in the garden until it has landed.
class Coin : public BaseElements {
public:
    // With `delay` it grows before the player's eyes, if they are looking. Works on a hidden page too.
    void Init(bool delay, int value, int index, bool isBeeCoin);
    void OpenUIDialog() override { Collect(); }
    void BeeCoin();  // worth more from now on
    bool IsBeeCoin() const { return isBeeCoin; }
    bool IsRipe() const { return !produce; }
    void enableImage();  // a still picture in place of the moving one

private:
    void OnDisable() override;
    void Show();
    void SpawnAtOnce();
    Routine Spawn(float delay);
    void Ripen();
    void IdleAnim();
    void Collect();
    void FlyToLbl();
    void FlyFinish();

    Ref<CoinAnimController> coinAnim;
    Ref<Particles> trail;
    Template starOnAirPrefeb;  // sparks that fly after it
    Ref<AudioSource> produceSound, CollectSound;
    FIELDS(coinAnim, trail, starOnAirPrefeb, produceSound, CollectSound)
    CALLS(enableImage)

    int value = 0, index = 0, flowerID = 0;
    Vec2 origin;  // in its flower
    bool isBeeCoin = false;
    bool produce = false;  // it is still growing
    bool isFlying = false;
};
