/*
 * Fills a level's card from its record and handles taps on it. Init copies the stars and works out
 * whether the level is open, and the other steps draw from these two values. Since a card is
 * reused for other levels, each step sets both its states, such as earned and unearned, instead of
 * relying on what was there. A tap plays an open level and shows a tip for a locked one.
 */
#include "game/events/christmas/chrismas_level_cell.h"

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/core/phone/picture_cache.h"
#include "game/core/seams/home_controller.h"
#include "game/events/christmas/chrismas_level_view.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/startup/pictures/async_task_loader.h"

void ChrismasLevelCell::Init(const ItemPtr& record, MyScrollView& list) {
    // Neither this cast nor the one for the list is checked, so the card may only be used for
    // ActivityLevelData in a ChrismasLevelView.
    data = std::static_pointer_cast<ActivityLevelData>(record);
    startCount = data->receivedStar();
    nameLbl->SetText(data->LevelShowName);
    // Must come before setStars and LoadGameThumb, which read `unlock`.
    checkUnlock(static_cast<ChrismasLevelView&>(list).unlockLevelIndex);
    setStars();
    setSnowMan();
    LoadGameThumb();
}

void ChrismasLevelCell::checkUnlock(int unlockLevelIndex) {
    // With an unlockLevelIndex of 4, sequence 4 is open and 5 is locked.
    unlock = unlockLevelIndex >= data->sequence;
    lockImg->SetActive(!unlock);
}

void ChrismasLevelCell::setStars() {
    starsParent->SetActive(unlock);
    // With 2 stars, the first two children get the earned picture and the rest the other one.
    for (int i = 0; i < starsParent->ChildCount(); i++)
        starsParent->Child(i)->Get<Image>()->SetSprite(i < startCount ? receivedStar : UnreceivedStar);
}

void ChrismasLevelCell::setSnowMan() {
    rewardCountLbl->SetText(Format("+{}", data->snowManCount));
    // The reward background changes at exactly 3 stars; 1 or 2 count like none.
    snowManBg->SetSprite(startCount == 3 ? ReceivedRewardBG : UnReceivedRewardBG);
}

void ChrismasLevelCell::LoadGameThumb() {
    levelShowImage->SetGrey(unlock ? 0 : 1);
    const std::string own = "Game1Thumbnail/Bright/" + data->name;
    // A built-in picture is shown at once and ends the method. Only without one does the loading
    // sign appear and the loader get the picture's address, the image and the sign.
    loadingPic->SetActive(!Sprite::Exists(own));
    if (Sprite::Exists(own)) return levelShowImage->SetTexture(Sprite::BuiltIn(own).texture);
    AsyncTaskLoader::inst->pictureLoader(PictureCache::ServedUrl("thumbnail/light/" + data->name + ".png"),
                                         levelShowImage, loadingPic, "thumbnail/light");
}

void ChrismasLevelCell::OnClick() {
    if (!unlock) return HomeController::Instance->ShowUnlockTipPopUp("ID_UNLOCK_AFTER");
    LevelNavigation::PlayChainLevel(data);
}
