/*
 * Keeps the hint button in step with the number of Seek props. The video offer is enabled at zero
 * or below, set once at start and again whenever the change event fires, and a tap uses a hint
 * only if one is left.
 */
#include "game/level/bottom_prop.h"

#include "game/core/audio_manager.h"
#include "game/core/game_data_manager.h"
#include "game/core/level_in_play.h"
#include "game/platform/reward_video_button.h"

static int Hints() { return GameDataManager::GetTotalPropertyNum(GameDataManager::PropType::Seek); }

void BottomProp::OnStart() {
    OfferVideoAtNone(Hints());
    GameDataManager::OnSeekPropertyNumChanged.Add(this, &BottomProp::OfferVideoAtNone);
}

void BottomProp::OfferVideoAtNone(int num) { selfRewardVideoButton->SetEnabled(num <= 0); }

void BottomProp::OnSeekPropertyButtonClick() {
    if (Hints() <= 0) return;
    AudioManager::PlayPropSound();
    LevelInPlay::Instance->OnClickFindTool();
}
