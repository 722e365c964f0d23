/*
 * Fills a level's card and answers its tap. SetItemData stores the level and whether it is open,
 * and the helpers that draw the name, stars and picture read both from there. Cards are filled
 * again with other levels, so each fill sets parts on as well as off. A tap saves the countdown
 * and the list's place, then starts the level or offers a video that unlocks it.
 */
#include "game/home/lists/list_item_cell.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/device/device.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/seams/home_controller.h"
#include "game/home/chapters/story_cell_layout.h"
#include "game/home/lists/gallery_list.h"
#include "game/home/lists/level_start.h"
#include "game/home/lists/level_state.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/level/play/level_loading.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/startup/pictures/async_task_loader.h"

void ListItemCell::SetItemData(const LevelPtr& level) {
    // Both fields have to be set before the helpers below, which read them instead of taking the
    // level along.
    itemData = level;
    levelIsUnlocked = LevelState::GetItemUnlockState(gameIndex, level);
    const int best = LevelState::GetItemMaxStarNum(gameIndex, level);
    // Open but without stars: this is a level still to be played, and it gets the card and the
    // disc that say so.
    const bool waits = levelIsUnlocked && best == 0;

    card->SetSprite(waits ? currentCard : levelIsUnlocked ? openCard : lockedCard);
    ShowName();
    playDisc->SetActive(waits);
    lockImage->SetActive(!levelIsUnlocked);
    unlock_Text->SetActive(ScenePath::Instance->allAdsEnableState);
    for (const Ref<Node>& part : openParts) part->SetActive(levelIsUnlocked);
    ShowStars(best);
    if (storyLayout) storyLayout->Show(level, levelIsUnlocked);
    // Mirrors the cloud on odd levels, so neighbours differ: sequence 3 is flipped, 4 is not.
    if (cloudObj) cloudObj->SetScale({level->sequence % 2 ? -1.f : 1.f, 1});
    LoadThumbnail();
    Appear();
}

// A level without a name of its own is called by its number.
void ListItemCell::ShowName() {
    const std::string caption = LevelState::Caption(gameIndex, itemData), name = itemData->Title();
    level_Text->SetText(caption);
    // With a name, the number has its own label beside it. Without one the label is hidden, since
    // the title already shows the number.
    level_Text->node->Parent()->SetActive(!name.empty());
    LevelTitle->SetText(name.empty() ? caption : name);
}

void ListItemCell::ShowStars(int best) {
    int place = 0;
    for (const Ref<Image>& star : starts) {
        // An open story level hides its stars until one is earned; in other modes an open level
        // shows them empty. With a best of 2, places 0 and 1 light up and the rest stay plain.
        star->SetEnabled(levelIsUnlocked && (gameIndex != HomePage::story || best > 0));
        star->SetSprite(place++ < best ? highLight : normal);
    }
}

// A picture that has just arrived pops up, once. Whoever fills the card again meanwhile finds it at rest.
void ListItemCell::Appear() {
    const Ref<Node> face = card->node;
    // An earlier pop-up may still be running on this card. It is stopped and the full size
    // restored before the check, or a card refilled halfway would stay small.
    Tweens::Kill(face.Get());
    face->SetScale(1);
    // The mark belongs to the level, not to the card, and is cleared as it is read.
    // GalleryList::ResetCountDown sets it for a picture just taken.
    if (!std::exchange(itemData->needScale, false)) return;
    face->SetScale(0);
    ScaleTo(face, 1, 0.35f).SetDelay(0.2f).SetEase(Ease::OutBack);
}

// The picture that came with the app shows at once; a newer one from the server replaces it.
void ListItemCell::LoadThumbnail() {
    const Sprite builtIn = Sprite::BuiltIn(Format("Game{}Thumbnail/Bright/{}", gameIndex, itemData->name));
    textureRawImage->SetTexture(builtIn.texture);
    textureRawImage->SetGrey(levelIsUnlocked ? 0 : 1);
    // The spinner shows only if no picture came with the app.
    loadingPic->SetActive(!builtIn);
    if (rewardIcon) rewardIcon->SetActive(false);
    if (NewPicImg && ScenePath::Instance->curGameIndex == HomePage::findItems) NewPicImg->SetActive(false);

    const std::string host = Settings::Get("thumbnails");
    // Clue pictures have an address of their own and don't need the host from the settings. For
    // the other modes an empty host leaves the address empty, and nothing is loaded.
    const std::string address =
        gameIndex == HomePage::clues ? LevelLoading::GetTextureUrl(itemData->name + ".png", "ListIcons")
        : host.empty()               ? ""
                       : Format("{}/resource/iorbisk/thumbnail/light/{}.png", host, itemData->name);
    if (!address.empty() && AsyncTaskLoader::inst)
        AsyncTaskLoader::inst->pictureLoader(address, textureRawImage, loadingPic, "");
}

// ---- playing

void ListItemCell::OnGalleryListItemCellClick() {
    if (ScenePath::Instance->ShowIDFAInGallery) return;
    HomeController::SaveCountDownTimeWithView();
    // Saved before the scene changes, whether the level starts now or after a video. Cards that
    // stand outside a GalleryList have no place to save.
    if (const auto list = node->GetInParents<GalleryList>()) list->SaveScrollPostions();
    if (!levelIsUnlocked) return UnlockByVideo();
    LevelStart::StartGame(gameIndex, itemData);
}

// The card may show another level by the time the video ends.
void ListItemCell::UnlockByVideo() {
    const LevelPtr level = itemData;
    const int mode = gameIndex;
    // The reward type isn't looked at: the call itself is what counts. The level is unlocked first
    // and started after that.
    const Handler<RewardType> open(this, [level, mode](RewardType) {
        MyDataSourceMgr::UnLockMoBan(level);
        LevelStart::StartGame(mode, level);
    });
    ADSStateManager::ShowRewardAd("", open, {this, [] {}});
}
