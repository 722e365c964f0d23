/*
 * Gives a flower its look and lets it answer to touches and to coins on their way.
 * CoinProduceCallBack reaches all flowers alike, so each compares the id with its own.
 */
#include "game/homescene/garden/flower_elements.h"

#include "engine/core/format.h"
#include "game/core/effects/audio_manager.h"
#include "game/homescene/garden/coin_produce_mgr.h"
#include "game/homescene/garden/flower_anim_controller.h"

void FlowerElements::OnCreate() {
    CoinProduceMgr::CoinProduceCallBack.Add(this, &FlowerElements::playProductAnim);
}

void FlowerElements::OnDestroy() {
    CoinProduceMgr::CoinProduceCallBack.Remove(this, &FlowerElements::playProductAnim);
}

void FlowerElements::Init(const std::string& name) {
    curFlowerName = name;
    // The look fills both places: "rose" gives Garden/Flower/FlowerAnim/rose/rose_SkeletonData.
    animController->InitAnim(Format("Garden/Flower/FlowerAnim/{0}/{0}_SkeletonData", name));
    animController->DoClickAnim();
    animController->DoIdleAnim(name);
}

void FlowerElements::OpenUIDialog() {
    // Taps during a running punch stay silent, as DoClickAnim then returns false.
    if (animController->DoClickAnim()) AudioManager::PlayClickFlowerSound();
}

void FlowerElements::playProductAnim(int producingID) {
    if (producingID == flowerID) animController->DoGrowUpAnim(curFlowerName);
}
