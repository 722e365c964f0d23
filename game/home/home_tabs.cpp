/*
 * Switches between the pages of the home screen and keeps the bar in step. The tab handlers ask
 * CanSwitch and then go to Open, which locks the tabs, stores the page on the board, shows its
 * nodes and starts its list. The lock is lifted by the list's onInPlace event, or at once for a
 * page without a list. OpenList, ShowKind and PlayTabAnim read the page from Board().curGameIndex,
 * so it must be set before they run.
 */
#include "game/home/home_tabs.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "engine/ui/toggle.h"
#include "game/core/home_controller.h"
#include "game/core/localize.h"
#include "game/core/scene_path.h"
#include "game/home/gallery_list.h"
#include "game/home/game_tab_anim_controller.h"
#include "game/level/home_ui_state.h"
#include "game/platform/tga_event.h"

namespace {

// As the board counts them.
enum Page { findItems = 1, jigsaw = 2, difference = 3, story = 4, roomsAndGarden = 7, clues = 9 };

ScenePath& Board() { return *ScenePath::Instance; }

}  // namespace

void HomeTabs::OnCreate() {
    for (const auto& list : {game1List, game2List, game3List, game9List}) {
        list->onInPlace.Add(this, &HomeTabs::delayEnableTab);
        list->onBuilt.Add(Handler<int>(this, [this](int gameIndex) { onListBuilt.Raise(gameIndex); }));
    }
}

bool HomeTabs::CanSwitch() const { return canClickTab && !HomeController::isInTutorial; }

bool HomeTabs::HasPage(int page) const {
    switch (page) {
        case findItems:
            return true;
        case jigsaw:
            return !LevelLists::game2FreeList.empty();
        case difference:
            return !LevelLists::game3FreeList.empty();
        case story:
            return storyChapterObj != nullptr;
        case roomsAndGarden:
            return decoratePage != nullptr;
        case clues:
            // The order of the enum matters here: clue levels need a state of NewUIOldUser or
            // later as well as a filled list.
            return !LevelLists::game9List.empty() && HomeUI::GetUIState() >= HomeUIState::NewUIOldUser;
        default:
            return false;
    }
}

// ---- the bar

void HomeTabs::ShowTabs() {
    const std::pair<Ref<GameTabAnimController>, bool> tabs[] = {
        {game1Button, true},           {game3Button, HasPage(jigsaw) || HasPage(difference)},
        {game4Button, HasPage(story)}, {decorateBtn, HasPage(roomsAndGarden)},
        {game9Button, HasPage(clues)},
    };
    for (const auto& [tab, shows] : tabs) tab->node->SetActive(shows);
    // Who came for the clue levels finds them first.
    game9Button->node->SetSiblingIndex(HomeUI::GetUIState() == HomeUIState::NewUINewUser ? 0 : 2);

    // Jigsaw and difference share one tab, so findItems together with those two counts as 2 and
    // shows the bar.
    const bool several = std::ranges::count_if(tabs, [](const auto& tab) { return tab.second; }) > 1;
    constexpr float roundedCorners = 60;
    bottomRect->SetActive(several);
    // The lists run 60 units into the bar's height because of its rounded corners: a bar 200 high
    // gives a lower offset of 140, no bar gives 0.
    middleAreaRT->SetOffsets({0, several ? bottomRect->Size().y - roundedCorners : 0},
                             middleAreaRT->OffsetMax());
}

void HomeTabs::PlayTabAnim() {
    const int page = Board().curGameIndex;
    game1Button->Play(page == findItems);
    game3Button->Play(page == jigsaw || page == difference);
    game4Button->Play(page == story);
    decorateBtn->Play(page == roomsAndGarden);
    game9Button->Play(page == clues);
}

// ---- pages

void HomeTabs::ShowCurrentView() {
    // Clears a guide that was left unfinished, as a set isInTutorial would keep the tabs locked.
    // If the stored page has nothing to show, the next steps fall back to findItems, which HasPage
    // always grants.
    HomeController::isInTutorial = false;
    ShowTabs();
    Open(HasPage(Board().curGameIndex) ? Board().curGameIndex : findItems);
}

Ref<GalleryList> HomeTabs::OpenList() const {
    switch (Board().curGameIndex) {
        case findItems:
            return game1List;
        case jigsaw:
            return game2List;
        case difference:
            return game3List;
        case clues:
            return game9List;
        default:
            return nullptr;
    }
}

void HomeTabs::Open(int page) {
    canClickTab = false;
    Board().SetCurGameIndex(page);
    Board().curSpecial = false;

    const Ref<GalleryList> open = OpenList();
    for (const auto& list : {game1List, game2List, game3List, game9List}) list->node->SetActive(list == open);
    if (storyChapterObj) storyChapterObj->SetActive(page == story);
    if (decoratePage) decoratePage->SetActive(page == roomsAndGarden);
    difJagSawToggleGroup->SetActive((page == jigsaw || page == difference) && HasPage(jigsaw) &&
                                    HasPage(difference));
    if (page == jigsaw || page == difference) ShowKind();
    PlayTabAnim();
    Board().lastGameIndex = page;

    if (open)
        open->Open();
    else
        delayEnableTab();
}

void HomeTabs::OnClickGame1Button() {
    if (CanSwitch()) Open(findItems);
}

void HomeTabs::ClickOnToggleGroupBtn() {
    // The switch is followed only if that side has levels: on without jigsaw levels goes to
    // difference, off without difference levels goes to jigsaw.
    const bool wantsJigsaw = jigsawToggle->IsOn() ? HasPage(jigsaw) : !HasPage(difference);
    if (CanSwitch())
        Open(wantsJigsaw ? jigsaw : difference);
    else
        ShowKind();  // the switch goes back
}

void HomeTabs::ShowKind() {
    jigsawToggle->SetOn(Board().curGameIndex != difference, false);
    differenceToggle->SetOn(Board().curGameIndex == difference, false);
}

void HomeTabs::OnClickGame4Button() {
    if (!CanSwitch()) return;
    // Done after the check, so a refused tap neither clears the red dot nor counts as a page view.
    Board().clickGame4RedDot = false;
    TGAEvent::TrackGameListShowEvent("g4_page_show");
    Open(story);
}

void HomeTabs::OnClickGame9Button() {
    if (CanSwitch()) Open(clues);
}

// The rooms want stars first.
void HomeTabs::showDecoratePage() {
    if (!CanSwitch()) return;
    // With 10 stars needed and 7 held, missing is 3, and the first # in the tip becomes 3. Zero or
    // less opens the page, as does isFullUnlock.
    const int missing = Board().unlockDecorateStarCount - Board().allStarCount;
    if (missing <= 0 || Board().isFullUnlock) return Open(roomsAndGarden);

    std::string words = GPLocalizeMgr::GetLocalizedValue("ID_Decoration_Tips");
    if (const size_t sign = words.find('#'); sign != words.npos)
        words.replace(sign, 1, Format("{}", missing));
    decorateBtnUnlockTip->SetText(words);
    const Ref<Node> tip = decorateBtnUnlockTip->node->Parent();
    tip->SetActive(true);
    // Drops the timer of an earlier tap, which would otherwise hide the tip before its full second
    // is over.
    CancelAfter("tip");
    After(
        1, [tip] { tip->SetActive(false); }, "tip");
}
