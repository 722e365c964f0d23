/*
 * Gives PropVideoButton what is particular to hints: how many Seek props are left, and how one is
 * used.
 */
#pragma once
#include "game/core/game_data_manager.h"
#include "game/core/level_in_play.h"
#include "game/level/prop_video_button.h"

// The hint button below a find-items picture.
class BottomProp : public PropVideoButton {
    int Count() const override {
        return GameDataManager::GetTotalPropertyNum(GameDataManager::PropType::Seek);
    }
    void Use() override { LevelInPlay::Instance->OnClickFindTool(); }
};
