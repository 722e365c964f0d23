/*
 * Opens the level on the board in return for a video. OnCreate makes the panel the button's
 * handler, and RewardVideoCompleted then stores the unlock, enters the level and loads its scene.
 */
#include "game/home/lists/reward_to_unlock_template.h"

#include "engine/draw/image.h"
#include "engine/files/files.h"
#include "engine/scene/scenes.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/level/catalogue/level_entry.h"
#include "game/level/catalogue/level_thumbnail.h"
#include "game/level/props/video_reward.h"
#include "game/platform/adverts/reward_video_button.h"
#include "game/startup/pictures/async_task_loader.h"

void RewardToUnlockTemplate::OnCreate() { rewardButton->targetRewardVideoButtonHandle = this; }

void RewardToUnlockTemplate::SetThumbnail(std::string templateName) {
    // The name becomes part of a file path, so anything but a plain name is turned away and the
    // picture stays as it was.
    if (!Files::IsPlainName(templateName)) return;
    const std::string builtIn = LevelThumbnail::BuiltInPath(ListNumber::findItems, templateName, false);
    const std::string kept = "thumbnail/dark/" + templateName + ".png";
    // The app's own picture comes first, then a copy kept on the device. With neither, the image
    // is left alone.
    if (Sprite::Exists(builtIn))
        thumbnail->SetTexture(Sprite::BuiltIn(builtIn).texture);
    else if (AsyncTaskLoader::inst && Files::Exists(Files::Persistent() + "/" + kept))
        AsyncTaskLoader::inst->pictureLoader(kept, thumbnail, nullptr, "thumbnail/dark");
}

void RewardToUnlockTemplate::OnClickClose() { node->SetActive(false); }

void RewardToUnlockTemplate::RewardVideoCompleted(RewardType rewardType) {
    if (rewardType != RewardType::NormalReward) return;
    VideoReward::Watched("template");
    // Stored before the scene is left, so the level is already open when the new one loads.
    GameDataManager::SetBoolToPrefs(GameDataManager::UnlockKey(Board().templateName), true);
    LevelEntry::Enter(Board().curItemData, LevelEntry::Occasion::Video);
    Scenes::Load(SceneName::findItems);
}
