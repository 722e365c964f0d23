/*
 * Lays out the tabs at the bottom of the home screen. SetGameEnter hides the slots of pages that
 * aren't there, sizes the bar, sets gap, scale and order by the UI state, and arranges the slots
 * last, when all of that is settled. PlayTabAnim reads the open page from ScenePath, so the page
 * must be set there before the call.
 */
#include "game/home/screen/tab_bar.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/layout.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/screen_tools.h"
#include "game/home/screen/game_tab_anim_controller.h"
#include "game/level/catalogue/home_ui_state.h"

using namespace HomePage;

static Ref<Node> SlotOf(const Ref<GameTabAnimController>& tab) { return tab->node->Parent(); }

void TabBar::SetGameEnter(const std::function<bool(int page)>& hasPage) {
    const std::pair<Ref<GameTabAnimController>, bool> tabs[] = {
        {game1Button, true},           {game3Button, hasPage(jigsaw) || hasPage(difference)},
        {game4Button, hasPage(story)}, {decorateBtn, hasPage(rooms)},
        {game9Button, hasPage(clues)},
    };
    for (const auto& [tab, shows] : tabs) SlotOf(tab)->SetActive(shows);
    SetBottom(std::ranges::count_if(tabs, [](const auto& tab) { return tab.second; }) > 1);

    // The others move together for the clue levels' tab.
    const HomeUIState state = HomeUI::GetUIState();
    // An unknown state leaves gap and scale as they were, but the order below is still set, as for
    // an old user.
    if (state < HomeUIState::None || state > HomeUIState::NewUINewUser) {
        Log::Error("获取UI状态逻辑错误，ScenePath.Instance.GetUIState()中");
    } else {
        const bool crowded = state >= HomeUIState::NewUIOldUser;
        bottomLayoutGroup->gap.x = crowded ? -12 : 50;
        // When crowded, the clue levels' own tab alone keeps its full size.
        for (const auto& [tab, shows] : tabs) tab->node->SetScale(crowded && tab != game9Button ? 0.88f : 1);
    }
    NewOrOldUserBottomBtnSort(state == HomeUIState::NewUINewUser);
    bottomLayoutGroup->Arrange();
}

// Who came for the clue levels finds them first: their tab and the find-items tab change places.
void TabBar::NewOrOldUserBottomBtnSort(bool isNewUser) {
    // Placed from 0 upwards, so that a later move doesn't shift a slot already set.
    SlotOf(isNewUser ? game9Button : game1Button)->SetSiblingIndex(0);
    SlotOf(game3Button)->SetSiblingIndex(1);
    SlotOf(isNewUser ? game1Button : game9Button)->SetSiblingIndex(2);
}

// It reaches down into the rounded corners of a phone; the tabs stay above them.
void TabBar::SetBottom(bool shows) {
    constexpr float roundedCorners = 60;
    const float height = bottomLayoutGroup->node->Size().y + Screen::SafeArea().y;
    bottomRect->Get<Image>()->SetSprite(
        Sprite::BuiltIn(SAUtil::isWidthSreen() ? "Texture/home_bottom_bar" : "Texture/xb_bar_ipad"));
    bottomRect->SetSizeDelta({0, height});
    bottomRect->SetActive(shows);
    // With a bar of 150 and a safe area of 34 the height is 184, and the lists start at 124,
    // reaching 60 under the bar's top; with no bar they start at 0.
    middleAreaRT->SetOffsets({0, shows ? height - roundedCorners : 0}, middleAreaRT->OffsetMax());
}

void TabBar::PlayTabAnim() {
    const int page = ScenePath::Instance->curGameIndex;
    game1Button->Play(page == findItems);
    game3Button->Play(page == jigsaw || page == difference);
    game4Button->Play(page == story);
    decorateBtn->Play(page == rooms);
    game9Button->Play(page == clues);
}
