/*
 * Fills the card that tells what comes next on the result. Show picks one of two parts: the next
 * goal that stars open or, without one, the next level. The goal part also works out how much of
 * the goal is reached and leaves the bar empty, so CountUp has to follow for the bar to grow.
 * ShowPicture and NameOf are static and keep no state of the card.
 */
#include "game/level/result/next_unlock_card.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/files/files.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/remote_picture.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/new_item_window.h"
#include "game/core/texts/localize.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/play/level_report.h"

static constexpr Colour missing{0.85f, 0.25f, 0.16f, 1}, open{0.17f, 0.51f, 0.22f, 1};

// The goal that this level has reached is still the first one; after this it is history.
void NextUnlockCard::Show(int starCount) {
    // Only the window for new things keeps what a goal promises.
    const NeedUnlockItemInfo* goal = NewItemWindow::Instance ? FinishUnlockManager::NextGoal() : nullptr;
    goalPart->SetActive(goal != nullptr);
    levelPart->SetActive(!goal);
    if (goal)
        ShowGoal(*goal);
    else
        ShowLevel(starCount);
    FinishUnlockManager::SequenceUnlockList();
}

static std::string PictureOf(const NeedUnlockItemInfo& goal) {
    switch (goal.type) {
        case UnlockItemType::Garden:
            return "Decorate/garden/garden" + goal.name;
        case UnlockItemType::Role:
            return goal.name;
        default:
            return "Decorate/rooms/" + goal.name;
    }
}

void NextUnlockCard::ShowPicture(const NeedUnlockItemInfo& goal, Ref<Image> image,
                                 std::function<void()> complete) {
    const std::string path = PictureOf(goal);
    // A goal without a built-in picture gets the gift, so the image has something to show even
    // before a fetch ends.
    image->SetSprite(Sprite::BuiltIn(Sprite::Exists(path) ? path : "UI/gift_large"));
    // Only furniture is fetched. For a garden, role or room `complete` is dropped without a call,
    // so a caller must not wait for it there.
    if (goal.type == UnlockItemType::Decorate)
        SAUtil::RequestSprit(PictureCache::ServedUrl("UI/" + goal.room + "/" + goal.name + ".png"), image,
                             goal.room, std::move(complete));
}

void NextUnlockCard::ShowGoal(const NeedUnlockItemInfo& goal) {
    ShowPicture(goal, item);
    // The check for the sprite keeps the fallback gift from being shown as a room.
    room->node->SetActive(goal.type == UnlockItemType::Room && Sprite::Exists(PictureOf(goal)));
    room->SetTexture(item->GetSprite().texture);
    nameText->SetText(GPLocalizeMgr::GetLocalizedValue_FinishUI(goal.itemName));

    const int stars = ScenePath::Instance->allStarCount;
    const bool reachedNow = stars >= goal.star;
    const bool upgrade = goal.type == UnlockItemType::Garden && GameDataManager::getGardenLevel() > 0;
    const char* done = upgrade ? "可以升级啦！" : "已解锁！";
    // With 27 stars and a goal of 30 this tells of 3 missing, and the share below becomes 0.9.
    starText->SetText(reachedNow ? done : Format("还差{}颗星", goal.star - stars));
    starText->SetColour(reachedNow ? open : missing);
    // The inner limit avoids a division by zero for a goal of no stars, and the outer one keeps
    // the bar from passing full.
    reached = std::min(1.f, static_cast<float>(stars) / static_cast<float>(std::max(goal.star, 1)));
    fill->SetFill(0);
}

std::string NextUnlockCard::NameOf(const JigSawItemData& level) {
    const std::string title = level.ideaTitle.empty() ? level.Title() : level.ideaTitle;
    // A sequence below 1 is still named as level 1.
    return title.empty() ? Format("第{}关", std::max(level.sequence, 1)) : title;
}

void NextUnlockCard::ShowLevel(int starCount) {
    // A level without stars has opened nothing, so the card then shows that level itself. The same
    // happens after a win when no level is upcoming, and only the text below tells the two apart.
    const LevelPtr next = starCount > 0 ? LevelNavigation::Upcoming() : nullptr;
    const JigSawItemData& level = next ? *next : *ScenePath::Instance->curItemData;
    levelText->SetText(NameOf(level));
    stateText->SetText(next ? "已解锁！" : starCount > 0 ? "已过关！" : "还没过关");
    stateText->SetColour(starCount > 0 ? open : missing);

    const std::string mode = ScenePath::Instance->storyMode ? "g4" : LevelReport::ModeTag();
    const std::string path =
        Format("Game{}Thumbnail/Bright/{}", mode.empty() ? '9' : mode.back(), level.name);
    const bool hasPicture = Files::IsPlainName(level.name) && Sprite::Exists(path);
    picture->node->SetActive(hasPicture);
    // The texture is set only when the sprite exists; otherwise the picture's node stays off.
    if (hasPicture) picture->SetTexture(Sprite::BuiltIn(path).texture);
}

void NextUnlockCard::CountUp() {
    fill->SetFill(0);
    FillTo(fill, reached, 0.6f);
}
