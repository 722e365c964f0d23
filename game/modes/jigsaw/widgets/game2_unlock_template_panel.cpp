/*
 * Fills a panel with an enlarged copy of a list card and reacts to the outcome of the video. A
 * click on unlock disables the button, and a failed or closed video enables it again. A completed
 * one with the right reward stores the lock state as 0, destroys the panel and loads the jigsaw
 * scene. SetProperty has to run before the click, since it names this panel as the one that hears
 * of the video.
 */
#include "game/modes/jigsaw/widgets/game2_unlock_template_panel.h"

#include "engine/draw/image.h"
#include "engine/motion/clip_player.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/core/board/numberings.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/modes/jigsaw/game2_data_manager.h"
#include "game/modes/jigsaw/widgets/game2_reward_video_button.h"

void Game2UnlockTemplatePanel::SetProperty(const Node& listCell) {
    // The background becomes the largest square that fits: a middle area of 600 by 800 gives a
    // side of 600.
    const float side = std::min(middleAreaRT->Size().x, middleAreaRT->Size().y);
    textureBgRT->SetSize({side, side});
    ShowCopyOf(listCell);
    unlockTemplateButton->node->Get<Game2RewardVideoButton>()->targetRewardVideoHandle = this;
}

// Only to look at: its picture fills it, in full colour and without the marks that lie on it in the list.
void Game2UnlockTemplatePanel::ShowCopyOf(const Node& listCell) {
    const Ref<Node> copy = listCell.Copy(listItemCellParentRT);
    // The copy brings its placing in the list along; with anchors and pivot in the middle,
    // position zero centres it in its new parent.
    copy->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    copy->SetPivot({0.5f, 0.5f});
    copy->SetAnchoredPosition({});
    copy->Get<Button>()->SetEnabled(false);
    // Only the widths are compared: a card 200 wide in a parent of 500 gets 2.5, and its height
    // grows by the same factor.
    copy->SetScale(listItemCellParentRT->Size().x / copy->Size().x);

    const Ref<RawImage> picture = copy->GetInChildren<RawImage>();
    picture->node->SetAnchors({0, 0}, {1, 1});
    picture->node->SetOffsets({}, {});
    // As the last sibling it is drawn over the rest of the card.
    picture->node->SetAsLastSibling();
    picture->SetAlpha(1);
    picture->SetGrey(0);
    for (const auto& mark : picture->node->Children()) mark->SetActive(false);
}

void Game2UnlockTemplatePanel::OnCloseButtonClick() {
    constexpr float leaving = 0.1f;
    selfAnim->Trigger("Close");
    // The delay leaves the Close animation a tenth of a second to show.
    node->DestroyAfter(leaving);
}

void Game2UnlockTemplatePanel::OnUnlockButtonClick() { unlockTemplateButton->SetInteractable(false); }

void Game2UnlockTemplatePanel::RewardVideoFailed() { unlockTemplateButton->SetInteractable(true); }

void Game2UnlockTemplatePanel::RewardVideoCompleted(RewardType type) {
    if (videoLoadingGo) videoLoadingGo->Destroy();
    if (type != RewardType::Template) return;
    // The key is built from the shared currentTemplateName, which must still name the jigsaw
    // offered here.
    GameDataManager::SetIntToPrefs(
        Game2PrefsKey::templateLockedStateKey + Game2DataManager::currentTemplateName, 0);
    node->Destroy();
    Scenes::Load(SceneName::jigsaw);
}

void Game2UnlockTemplatePanel::RewardVideoClosed(RewardType type) {
    if (videoLoadingGo) videoLoadingGo->Destroy();
    if (type == RewardType::Template) unlockTemplateButton->SetInteractable(true);
}

// The logo is remembered so that a completed or closed video can remove it.
Ref<Node> Game2UnlockTemplatePanel::CreatRewardVideoLogo() {
    return videoLoadingGo = Template("Prefab/VideoLoadingLogo").Make(bottomArea);
}

void Game2UnlockTemplatePanel::CreatADSNotReadyDialog() { Template("Prefab/ADSNotReadyDialog").Make(mask); }
