/*
 * Fills a chapter's card and opens the chapter on a tap. SetItemData leads to RefreshUI, which
 * draws the cover, stars and lock by kind, while question chapters come through SetSpecialItemData
 * and skip all that. ShowCover may wait for a download, and the cover field tells a late answer
 * whether the card still wants it. A tap has to pass MayOpen before a routine hands the chapter to
 * the screen for its kind.
 */
#include "game/home/chapters/list_chapter_cell.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/files/built_in.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/list_view.h"
#include "game/characters/roles/role_manager.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/home/chapters/chapter_list.h"
#include "game/home/chapters/chapter_list_controller.h"
#include "game/home/chapters/chapter_notes.h"
#include "game/home/chapters/question_chapters.h"
#include "game/platform/reports/tga_event.h"
#include "game/startup/pictures/web_request_tool.h"
#include "game/story/catalogue/game4_story.h"
#include "game/story/catalogue/story_loader.h"

using GPLocalizeMgr::GetLocalizedValue;

static constexpr float shortestBar = 0.15f;  // one star must show

static bool RoleIsLocked(int role) { return RoleManager::GetRoleLockState(role) == -1; }

// ---- showing

void ListChapterCell::SetItemData(contentType listKind, const ChapterItemData& chapter) {
    // The mark belongs to the chapter, not the card: a card given another chapter forgets it, and
    // a refill with the same one keeps it. Chapters are told apart by address, so they must stay
    // in place while cards show them.
    if (chapterItemData != &chapter) isClickCurChapter = false;
    kind = listKind;
    chapterItemData = &chapter;
    stageIndex = chapter.sortStage;
    RefreshUI();
}

void ListChapterCell::SetSpecialItemData(const ChapterItemData& chapter) {
    kind = contentType::question;
    chapterItemData = &chapter;
    stageIndex = chapter.sortStage;
    RefreshSpecial();
}

void ListChapterCell::RefreshSpecial() {
    for (const Ref<Node>& part : {lockTextureImage, adLockImage, chapterText->node->Parent()})
        part->SetActive(false);
    nameText->SetText(GetLocalizedValue(chapterItemData->name));
}

void ListChapterCell::RefreshUI() {
    adLockImage->SetActive(chapterItemData->isFree == 1);
    // Not awaited, so names, stars and locks don't wait for a download.
    ShowCover(Format("NewChapterAnim/{0}_{1}/{0}_{1}_SkeletonData", NameOf(kind), stageIndex));
    newImage->SetActive(!isClickCurChapter && Game4Story::GetCurListNewState(kind, stageIndex));
    nameText->SetText(GetLocalizedValue(chapterItemData->name));
    ShowStars();

    if (kind == contentType::travel) {
        const bool isOpen = Game4Story::GetItemListState(stageIndex);
        ShowLock(!isOpen, isOpen, Game4Story::GetFinishedLevel(kind, stageIndex));
    } else if (kind == contentType::character) {
        // Favour can grow past the number of levels: level 12 with 10 levels shows 10/10.
        const int open =
            std::min(Game4Story::GetCharacterLevel(stageIndex), Game4Story::GetAllLevel(kind, stageIndex));
        // A full unlock lifts the lock but brings no progress line for a friend who is still
        // locked, so such a card shows neither.
        ShowLock(RoleIsLocked(stageIndex) && !Board().isFullUnlock, !RoleIsLocked(stageIndex), open);
    } else {
        lockTextureImage->SetActive(false);
        chapterText->node->Parent()->SetActive(false);
        // Only the first chapter's card carries the guide on, and only once the story tab has been
        // pointed out.
        if (stageIndex == 1 && TutorMgr::instance &&
            TutorMgr::instance->currentTutorIndex == TutorMgr::storyTabShown)
            storyGuideTutor();
    }
}

void ListChapterCell::ShowStars() {
    const int stars = Game4Story::GetChapterStarCount(kind, stageIndex);
    const int all = Game4Story::GetChapterTotalStarCount(kind, stageIndex);
    star_Scrollbar->SetEnabled(stars != 0);
    // One star of 30 would fill 0.03 and is raised to 0.15, while 15 of 30 fill 0.5. With no stars
    // the division isn't reached, so a total of 0 does no harm.
    star_Scrollbar->SetFill(
        stars > 0 ? std::max(static_cast<float>(stars) / static_cast<float>(all), shortestBar) : 0);
    starText->SetText(Format("{}/{}", stars, all));
}

// Has to follow the line in RefreshUI that sets the name, because a locked card puts question
// marks over it.
void ListChapterCell::ShowLock(bool isLocked, bool hasProgress, int open) {
    chapterText->SetText(Format("{}：{}/{}", GetLocalizedValue("ID_Role_Favorable_unlock"), open,
                                Game4Story::GetAllLevel(kind, stageIndex)));
    lockTextureImage->SetActive(isLocked);
    imageAnim->SetGrey(isLocked ? 1 : 0);
    star_Scrollbar->node->Parent()->SetActive(hasProgress);
    chapterText->node->Parent()->SetActive(hasProgress);
    if (isLocked) nameText->SetText(" ? ? ? ");
}

// A cover that the app doesn't have may be in the server's bundle.
Task<> ListChapterCell::ShowCover(std::string path) {
    const auto show = [this](bool isThere) {
        imageAnim->node->SetActive(isThere);
        loadingImage->SetActive(!isThere);
    };
    // Noted before any wait, so the newest request is known when an older one comes back.
    cover = path;
    // A refill with the figure already loaded shows it at once and doesn't start it over.
    show(imageAnim->Data() == path);
    if (imageAnim->Data() == path) co_return;

    if (!BuiltIn::PathOf(path + ".skeleton").empty()) {
        imageAnim->SetData(path);
    } else {
        Log::Write(path);
        const auto bundle = StoryLoader::Instance ? StoryLoader::Instance->chapterAnimBundle : nullptr;
        const auto fetched =
            co_await WebRequestTool::LoadAssetsContent("resources/" + path + ".skeleton", bundle);
        // The card may have been given another chapter during the download, and the newer call
        // then decides what is shown. A failed download leaves the loading picture up.
        if (cover != path) co_return;
        if (!fetched) co_return Log::Write("local load:  load assets is null! ");
        imageAnim->SetData(path, fetched);
    }
    Log::Write("local load:  load assets success! ");
    imageAnim->Play("animation", true);
    // Comes last, so the figure replaces the loading picture only once it has its data and is
    // moving.
    show(true);
}

// A timer, since a used card is filled while it is switched off.
void ListChapterCell::storyGuideTutor() {
    TutorMgr::Get().Hide();
    Guide::Begin(nullptr, Guide::finger);
    // Drops a timer left from an earlier fill, so only one is waiting.
    CancelAfter("guide");
    After(
        0.6f,
        [this] {
            Log::Write(face->name);
            Guide::HoldList(ChapterListController::Instance->storyChapterList->chapterListView);
            TutorMgr::Get().Show(
                {.pos = face->WorldPosition(), .size = face->Size(), .handDelta = {-150, 50}, .thing = face});
            // This step is the one the first level's card waits for. It is set only after the
            // finger is shown, so the order of the guide holds.
            TutorMgr::Get().currentTutorIndex = TutorMgr::chapterShown;
        },
        "guide");
}

// ---- opening

bool ListChapterCell::MayOpen() const {
    // Question chapters have no lock of their own. The checks below also tell the player why a
    // chapter is refused, so this is to be asked once for a tap and not merely to learn the state.
    if (Board().isFullUnlock || kind == contentType::question) return true;
    if (kind == contentType::character && RoleIsLocked(stageIndex)) {
        ChapterNotes::Refuse("角色等级不够，无法解锁！", "ID_RoleStory_Character_Lock_info");
        return false;
    }
    if (kind == contentType::travel && !Game4Story::GetItemListState(stageIndex)) {
        ChapterNotes::Refuse("旅行解锁状态！", "ID_TravleUnlockHint");
        return false;
    }
    return true;
}

void ListChapterCell::OnClickSelfItemCell() {
    // The guide is about to point at the first chapter.
    const bool guideComes =
        TutorMgr::instance && TutorMgr::instance->currentTutorIndex == TutorMgr::storyTabShown;
    // MayOpen stands last because it can show a refusal: a tap that the guide holds back brings no
    // message.
    if (!chapterItemData || (guideComes && HomeController::isInTutorial) || !MayOpen()) return;
    // Travel and question chapters aren't counted, nor is a player with everything unlocked. Story
    // chapter 3 reports "click_story3", and the second friend "click_role2".
    if (!Board().isFullUnlock && (kind == contentType::story || kind == contentType::character))
        TGAEvent::CommonTrackEvent(
            Format("click_{}{}", kind == contentType::story ? "story" : "role", stageIndex));
    StartRoutine(OnClickEvent());
}

Routine ListChapterCell::OnClickEvent() {
    co_await NextFrame();
    newImage->SetActive(false);
    // Hiding the mark above lasts only until the next refill; this keeps it hidden for the same
    // chapter.
    isClickCurChapter = true;
    if (kind == contentType::question)
        QuestionChapters::Instance->InitContentView(*chapterItemData);
    else
        ChapterListController::Instance->OpenChapter(kind, *chapterItemData);
}
