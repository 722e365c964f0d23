/*
 * Runs the pop-up that announces new levels, one card for each. Callers go through ShownOrNew, so
 * that levels which open together share one pop-up, and then fill cards by index. While it is open
 * it holds the board's isPanelShowing mark. Closing releases the mark and the shared pointer, and
 * may lead the player on to the role panel or the trip's chapter.
 */
#include "game/characters/roles/game_receive_ui.h"

#include <algorithm>
#include <utility>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/characters/missions/dialogue_guide.h"
#include "game/characters/rewards/prize_motion.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/characters/roles/role_level_picture.h"
#include "game/characters/roles/role_manager.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/level/props/panels.h"
#include "game/story/catalogue/game4_story.h"

// Holds the level name from the first pop-up that was closed; that it exists at all means the lead
// to the role panel has had its turn.
static constexpr const char* firstLevelKey = "RoleLevelGet";
static constexpr const char* firstTravelLevel = "g4-43-01";

Ref<GameReceiveUI> Panels::ShowGameReceivedPanel() {
    const Ref<Node> panel = Open("GameReceivedPanel");
    return panel ? panel->Get<GameReceiveUI>() : nullptr;
}

Ref<GameReceiveUI> GameReceiveUI::ShownOrNew() { return shown ? shown : Panels::ShowGameReceivedPanel(); }

void GameReceiveUI::OnStart() {
    Board().isPanelShowing = true;
    PrizeMotion::Swell(moveAbleDialogue);
    AudioManager::PlayNamed("win");
    After(PrizeMotion::blockedSeconds, [this] { invokeMask->SetActive(false); });

    const bool isTravel = RewardManager::Get().isTravelReward;
    // isTravelReward has to be set before this runs. It stays set until the close button clears
    // it.
    rewardTitleGroup.at(isTravel ? 1 : 0)->SetActive(true);

    // The red dots belong to the home scene and are skipped elsewhere.
    if (!HomeController::Instance) return;
    HomeController::Instance->ChangeRoleUIBtnRedDot();
    HomeController::Instance->SetGame4RedDotFun(Game4Story::HasAnyNewLevel());
}

// ---- its cards

Ref<ReceivedGameItem> GameReceiveUI::ShowRow(int index, const std::string& name, const std::string& title) {
    // An index without a card returns null before anything has changed, levelName included.
    if (index < 0 || index >= std::ssize(gameItemGroup)) return nullptr;
    const Ref<ReceivedGameItem> row = gameItemGroup[static_cast<size_t>(index)];
    levelName = name;
    row->node->SetActive(true);
    // Comes after SetActive, so that the new card is counted.
    FitCards();
    row->roleName->SetText(title);
    RoleLevelPicture::ShowInPopUp(name, row->gameImg);
    return row;
}

// By their number: a trip fills the first card last.
void GameReceiveUI::FitCards() {
    const auto cards =
        std::ranges::count_if(gameItemGroup, [](const auto& card) { return card->node->IsActiveSelf(); });
    // One card is shown at 1.2, two at 1, three or more at 0.67.
    constexpr float alone = 1.2f, pair = 1, more = 0.67f;
    gameItemGroup.front()->node->Parent()->SetScale(cards == 1 ? alone : cards == 2 ? pair : more);
}

void GameReceiveUI::LoadThumbnail(const std::string& data, int index, int roleID, int sequence) {
    if (const auto row = ShowRow(index, data, RoleLevelPicture::TitleOf(roleID, sequence)))
        row->roleFavorableLevel->SetText(std::to_string(RoleManager::GetRoleFavorableLevel(roleID)));
}

void GameReceiveUI::LoadTravelThumbnail(const JigSawItemData& data, int index) {
    // Kept for closing, when it decides whether the tip about the story is shown.
    tripLevel = data.name;
    // A trip's level is not earned by favour, so that part of the card is hidden.
    if (const auto row =
            ShowRow(index, data.name, GPLocalizeMgr::GetLocalizedValue_FinishUI(data.LevelTitle)))
        row->favorableImg->SetActive(false);
}

// ---- closing

void GameReceiveUI::OnClickCloseBtn() {
    if (std::exchange(isClosed, true)) return;
    // Runs at the first close only, because LeadToRolePanel stores the key.
    if (!Preferences::Has(firstLevelKey)) LeadToRolePanel();
    Board().isPanelShowing = false;
    AudioManager::PlayBtnSound();
    RoleManager::Get().gameReceivedIndex = 0;
    // The node lingers a little, but from here on ShownOrNew opens a fresh pop-up and does not
    // fill this one.
    shown = nullptr;
    node->SetActive(false);
    // Clears the flag as it reads it, so that the next friend's level does not get the trip title.
    if (std::exchange(RewardManager::Get().isTravelReward, false)) LeadToTravelChapter();
    node->DestroyAfter(PrizeMotion::lingerSeconds);
}

void GameReceiveUI::LeadToRolePanel() {
    // Stored before the checks below, so the chance is used up whichever level came first.
    GameDataManager::SetStringToPrefs(firstLevelKey, levelName);
    const std::string first = Game4Story::GetFirstChapteName();
    // An empty chapter name would be found in any level name, hence the separate test.
    if (first.empty() || levelName.find(first) == std::string::npos) return;
    Guide::End();
    if (DialogueGuide::IsDue()) DialogueGuide::PointAtRoleButton();
}

void GameReceiveUI::LeadToTravelChapter() {
    constexpr int levelsAreInTheStory = 12;
    Guide::End();
    if (tripLevel.find(firstTravelLevel) != std::string::npos)
        TutorMgr::Get().Show({.tipsIndex = levelsAreInTheStory, .fullScreen = true});
}

// Once it is closed, the mark may be another panel's.
void GameReceiveUI::OnDestroy() {
    // Covers a pop-up that is destroyed without its close button.
    if (!isClosed) Board().isPanelShowing = false;
}
