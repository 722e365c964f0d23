/*
 * Fills one level's card in a chapter and starts the level when the card is tapped. SetItemData
 * stores the level, works out its stars and whether it is open, and then draws the card from those
 * fields, so it has to run before a tap is handled. A tap goes through OnClickSelfItemCell and a
 * short routine to OnGalleryListItemCellClick, which starts an open level at once and shows a
 * reward video for a locked one. isStarting covers the wait in between, and the guide's timer
 * looks at it too.
 */
#include "game/home/chapters/content_list_item_cell.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/scenes.h"
#include "engine/ui/list_view.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/level_progress.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/home/chapters/content_list.h"
#include "game/home/lists/level_start.h"
#include "game/home/lists/list_picture.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/tga_event.h"
#include "game/story/catalogue/game4_story.h"

using GPLocalizeMgr::GetLocalizedValue;

// Answers false while there is no tutor at all, so callers need no check of their own.
static bool GuideIsAt(int step) {
    return TutorMgr::instance && TutorMgr::instance->currentTutorIndex == step;
}

// ---- showing

void ContentListItemCell::SetItemData(contentType listKind, const ChapterItemData& chapter,
                                      const LevelPtr& level) {
    kind = listKind;
    // Only the address is kept, so the chapter must outlive the card's use of it.
    chapterItemData = &chapter;
    itemData = level;
    // The stars and the lock come before the drawing: setstate reads both, and Title reads the
    // lock.
    starNum = Game4DataManager::GetTemplateMaxStarNum(level->name);
    levelIsUnlocked = IsOpen();
    LoadGameThumb();
    setstate();
    // storyGuideTutor moves the tutor on from chapterShown, so a later refill of this first card
    // doesn't start the guide again.
    if (kind == contentType::story && chapter.sortStage == 1 && level->level == 1 &&
        GuideIsAt(TutorMgr::chapterShown))
        storyGuideTutor();
}

// A full unlock outranks the other rules. It is asked again at each fill, and the answer is kept
// in levelIsUnlocked until the next one.
bool ContentListItemCell::IsOpen() const {
    if (Board().isFullUnlock) return true;
    return kind == contentType::story ? GetItemUnlockState()
                                      : Game4Story::IsOpen(kind, chapterItemData->sortStage, *itemData);
}

// The order matters: a level in the update list is open whatever its unlockType, and only then
// does type 1 ask for its advert state. The rest follow the story's own rule.
bool ContentListItemCell::GetItemUnlockState() const {
    const auto isThisOne = [this](const LevelPtr& level) {
        // Compared by sequence and name, not by pointer, so another object for the same level
        // counts as well.
        return level->sequence == itemData->sequence && level->name == itemData->name;
    };
    if (std::ranges::any_of(LevelLists::game1HasUpdateList, isThisOne)) return true;
    if (itemData->unlockType == 1)
        return LevelNavigation::GetAdStoryState(chapterItemData->sortStage, itemData->level);
    return Game4Story::GetItemUnlockState(*itemData);
}

// A locked level keeps its name to itself. Friends' and travel levels build a text key: the third
// level of character chapter 2 gives "ID_Role2Story_mission3_name", and of travel chapter 2
// "ID_TravelStory2_mission3_name".
std::string ContentListItemCell::Title() const {
    if (!levelIsUnlocked) return " ? ? ?";
    if (kind == contentType::story) return itemData->LevelTitle;
    return GetLocalizedValue(Format("ID_{}_mission{}_name",
                                    kind == contentType::character
                                        ? Format("Role{}Story", chapterItemData->sortStage)
                                        : Format("TravelStory{}", chapterItemData->sortStage),
                                    itemData->sequence));
}

void ContentListItemCell::LoadGameThumb() {
    const char* folder = kind == contentType::travel      ? "Travel"
                         : kind == contentType::character ? "Character"
                                                          : "Bright";
    const bool isBuiltIn =
        ListPicture::Show(textureRawImage, loadingPic, Format("Game4Thumbnail/{}/{}", folder, itemData->name),
                          Format("new_thumbnail/light/{}.png", itemData->name));
    if (!isBuiltIn) Log::Write("load game 4");
}

void ContentListItemCell::setstate() {
    // Open but without a star yet. With 0 stars an open card wears currentCard and the play disc;
    // with 2 it wears openCard and no disc.
    const bool waits = levelIsUnlocked && starNum == 0;
    const bool wantsVideo = kind == contentType::story && itemData->unlockType == 1;
    contentBg->SetSprite(waits ? currentCard : levelIsUnlocked ? openCard : lockedCard);
    textureRawImage->SetGrey(levelIsUnlocked ? 0 : 1);
    lockObj->SetActive(!levelIsUnlocked);
    lockImage->SetActive(!wantsVideo);
    // This mark may be absent from a card, unlike the plain lock, hence the check.
    if (adLockImage) adLockImage->SetActive(wantsVideo && !levelIsUnlocked);
    if (roleImage)
        roleImage->SetSprite(Sprite::BuiltIn(Format("ChapterUnlock/role{}", chapterItemData->sortStage)));
    lockObjText->SetText(GetLocalizedValue("ID_NotObtained"));
    playDisc->SetActive(waits);
    starsObj->SetActive(levelIsUnlocked);
    int place = 0;
    for (const Ref<Image>& star : starts) {
        star->SetEnabled(levelIsUnlocked && starNum > 0);
        // With starNum at 2, places 0 and 1 are lit and place 2 is plain. At 0 the stars are
        // disabled altogether.
        star->SetSprite(place++ < starNum ? highLight : normal);
    }
    level_Text->SetText(Format("{}-{}", itemData->level, Title()));
    // Saved progress takes the mark away even before the first star is won.
    newImage->SetActive(waits && Game4DataManager::GetGame4Progress(itemData->name).empty());
}

// A timer, since a used card is filled while it is switched off.
void ContentListItemCell::storyGuideTutor() {
    Log::Write("story guide");
    TutorMgr::Get().Hide();
    // A refill within the wait replaces the earlier timer, so the guide isn't shown twice.
    CancelAfter("guide");
    After(
        0.4f,
        [this] {
            // In 0.4 seconds the card may have been switched off or tapped. Leaving here keeps the
            // tutor at chapterShown, so the next fill can try again.
            if (!node->IsActive() || isStarting) return;
            Guide::HoldList(node->GetInParents<ContentList>()->chapterListView);
            const Ref<Node> card = contentBg->node;
            TutorMgr::Get().Show({.pos = card->WorldPosition(), .size = card->Size(), .thing = card});
            TutorMgr::Get().currentTutorIndex = TutorMgr::storyLevelShown;
        },
        "guide");
}

// ---- playing

void ContentListItemCell::OnPointerClick() {
    node->GetInParents<ContentList>()->Reward505ErrorCodeMD();
    OnClickSelfItemCell();
}

void ContentListItemCell::OnClickSelfItemCell() {
    // Sets the flag and reads its old value in one step. OnClickEvent clears it after the wait,
    // and OnDisable clears it when the card goes off.
    if (std::exchange(isStarting, true)) return;
    if (GuideIsAt(TutorMgr::storyLevelShown)) TutorMgr::instance->Hide();
    StartRoutine(OnClickEvent());
}

Routine ContentListItemCell::OnClickEvent() {
    co_await Seconds(0.2f);
    // Cleared before the scene check, so a tap dropped during a scene change leaves the card ready
    // for another.
    isStarting = false;
    if (!Scenes::IsChanging()) OnGalleryListItemCellClick();
}

void ContentListItemCell::OnGalleryListItemCellClick() {
    HomeController::SaveCountDownTimeWithView();
    Guide::End();
    if (levelIsUnlocked) return StartGame();
    // The handler holds its own copy of the level pointer, since itemData may point to another
    // level by the time the video ends.
    const Handler<RewardType> open(this, [level = itemData](RewardType) {
        MyDataSourceMgr::UnLockMoBan(level);
        LevelStart::StartChapterLevel(level);
    });
    ADSStateManager::ShowRewardAd("", open, {this, [] {}});
}

void ContentListItemCell::OnVideoCompleted() {
    TGAEvent::TrackRewardVideoEvent("reward_show5", "story_unlock");
    // This is what sends the coming OnGalleryListItemCellClick straight to StartGame instead of to
    // another video. The next SetItemData works the lock out afresh.
    levelIsUnlocked = true;
    setstate();
    TGAEvent::TrackRewardVideoEvent("reward_show6", "story_unlock");
    OnClickSelfItemCell();
}

void ContentListItemCell::StartGame() { LevelStart::StartChapterLevel(itemData); }
