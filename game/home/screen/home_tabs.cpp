/*
 * Switches the home screen from page to page. A tap handler first asks whether it may switch; then
 * Show writes the page to the board, hides the other pages and sets the switches; last, the page's
 * list, chapters or rooms are told to open. The page is kept on the board, and OpenList and
 * ShowKind read it from there. OpenListPage, the story and the rooms lock the tabs with
 * canClickTab, and onInPlace from the lists, the chapters or the rooms frees them.
 */
#include "game/home/screen/home_tabs.h"

#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/ui/toggle.h"
#include "game/characters/missions/mission_bubble.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/home_controller.h"
#include "game/home/chapters/chapter_pages.h"
#include "game/home/chapters/story_tab_hint.h"
#include "game/home/guides/home_guides.h"
#include "game/home/lists/gallery_list.h"
#include "game/home/screen/decorate_page.h"
#include "game/home/screen/home_buttons.h"
#include "game/home/screen/special_title_button.h"
#include "game/home/screen/tab_bar.h"
#include "game/level/catalogue/home_ui_state.h"
#include "game/platform/reports/tga_event.h"

using namespace HomePage;

// The dark shade is 49, 38 and 33 of 255, so about 0.19, 0.15 and 0.13. Dividing by 255.f matters:
// whole numbers would give 0 for all three.
Colour HomeTabs::LabelColour(bool chosen) {
    return chosen ? Colour{1, 1, 1} : Colour{0x31 / 255.f, 0x26 / 255.f, 0x21 / 255.f};
}

void HomeTabs::OnCreate() {
    for (const auto& list : {game1List, game2List, game3List, game9List}) {
        list->onInPlace.Add(this, &HomeTabs::delayEnableTab);
        list->onBuilt.Add(Handler<int>(this, [this](int gameIndex) { onListBuilt.Raise(gameIndex); }));
    }
    chapters->onInPlace.Add(this, &HomeTabs::delayEnableTab);
    decoratePage->onInPlace.Add(this, &HomeTabs::delayEnableTab);
}

bool HomeTabs::CanSwitch() const { return canClickTab && !HomeController::isInTutorial; }

// Rooms count as there even when stars are missing; ShowCurrentView and showDecoratePage ask about
// those themselves. A number not listed here is no page, which sends ShowCurrentView to the
// find-items list.
bool HomeTabs::HasPage(int page) const {
    switch (page) {
        case findItems:
        case rooms:
        case newYear:
            return true;
        case jigsaw:
            return !LevelLists::game2FreeList.empty();
        case difference:
            return !LevelLists::game3FreeList.empty();
        case story:
            return !LevelLists::game4FreeList.empty() && Preferences::GetInt(PrefsKey::storySwitch, 1) != 0;
        case clues:
            return !LevelLists::game9List.empty() && HomeUI::GetUIState() >= HomeUIState::NewUIOldUser;
        default:
            return false;
    }
}

Ref<GalleryList> HomeTabs::OpenList() const {
    switch (Board().curGameIndex) {
        case findItems:
            // The special levels are shown by the chapters, so find items then has no open list.
            return Board().curSpecial ? nullptr : game1List;
        case newYear:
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

// ---- what every page does

// Hides what belongs to the other pages, and shows its own.
void HomeTabs::Show(int page, bool special) {
    // The board is set first, since OpenList, ShowKind and the tab bar read the page from it.
    Board().SetCurGameIndex(page);
    Board().curSpecial = special;
    const Ref<GalleryList> open = OpenList();
    // For the story, the rooms or the special levels open is null, and all four are hidden.
    for (const auto& list : {game1List, game2List, game3List, game9List}) list->node->SetActive(list == open);
    chapters->Show(page == story, special);
    if (page != rooms) decoratePage->Hide();
    buttons->SetSettingState();

    const bool isPicturePage = page == jigsaw || page == difference;
    difJagSawToggleGroup->SetActive(isPicturePage && HasPage(jigsaw) && HasPage(difference));
    if (isPicturePage) ShowKind();
    if (game1ToggleGroup) {
        game1ToggleGroup->node->SetActive(page == findItems && Board().specialTabwitch == 1);
        game1ToggleGroup->Light(special);
    }
    if (page == newYear) return;  // it has no tab, and is no place to come back to
    page == rooms ? MissionBubble::Get().Hide() : MissionBubble::Get().show();
    bar->PlayTabAnim();
    // The new year page doesn't get here: opened from the jigsaw, it leaves jigsaw in
    // lastGameIndex while curGameIndex says new year.
    Board().lastGameIndex = page;
}

void HomeTabs::OpenListPage(int page) {
    // Only for pages with a list: for the story or the rooms OpenList gives null. The lock holds
    // until the list reports onInPlace.
    canClickTab = false;
    Show(page);
    OpenList()->Open();
}

// A page that is gone or closed by now gives way to the find-items list.
void HomeTabs::ShowCurrentView() {
    bar->SetGameEnter([this](int page) { return HasPage(page); });
    // Must come before the branches below: the story and the rooms open through their tap
    // handlers, which do nothing while the tabs are locked.
    canClickTab = true;
    const int page = Board().curGameIndex;
    if (!HasPage(page) || (page == rooms && DecoratePage::MissingStars() > 0))
        OpenListPage(findItems);
    else if (page == story)
        OnClickGame4Button();
    else if (page == rooms)
        showDecoratePage();
    else if (page == newYear)
        ShowNewYearPage();
    else
        OpenListPage(page);
}

// ---- find items

void HomeTabs::OnClickGame1Button() {
    if (CanSwitch()) OpenListPage(findItems);
}

void HomeTabs::OnClickGame1Button_Special() {
    if (HomeController::isInTutorial || Board().specialTabwitch != 1) return;
    Show(findItems, true);
    TGAEvent::TrackCommonEvent("special_level_click");
    chapters->OpenSpecial();
}

void HomeTabs::OnClickGame1Button_Notice() {
    if (HomeController::isInTutorial) return;
    Show(findItems);
    if (!game1List->IsBuilt()) game1List->Open();
}

void HomeTabs::ShowNewYearPage() {
    if (HomeController::isInTutorial) return;
    Show(newYear);
    // A list that is built already is opened again too, unless galleryTutorialEnable says yes.
    if (!game1List->IsBuilt() || !HomeGuides::galleryTutorialEnable()) game1List->Open();
}

// ---- one tab for jigsaw and spot the difference

void HomeTabs::ClickOnToggleGroupBtn() {
    // The half that is on wins if it has levels, else the other is taken: with jigsaw on but no
    // jigsaw levels this is false, and spot the difference opens.
    const bool wantsJigsaw = jigsawToggle->IsOn() ? HasPage(jigsaw) : !HasPage(difference);
    if (CanSwitch()) OpenListPage(wantsJigsaw ? jigsaw : difference);
}

void HomeTabs::OnClickGame2Button() { OnKindToggled(jigsaw, *jigsawToggle); }
void HomeTabs::OnClickGame3Button() { OnKindToggled(difference, *differenceToggle); }

// The half that goes off tells so too.
void HomeTabs::OnKindToggled(int page, const Toggle& toggle) {
    if (!toggle.IsOn()) return;
    if (HomeController::isInTutorial)
        ShowKind();  // the switch goes back
    else
        OpenListPage(page);
}

void HomeTabs::ShowKind() {
    // Goes by the board's page, not by the toggles, so a call after a refused tap undoes it.
    const bool isDifference = Board().curGameIndex == difference;
    jigsawToggle->SetOn(!isDifference, false);
    differenceToggle->SetOn(isDifference, false);
    toggleJagSawText->SetColour(LabelColour(!isDifference));
    toggleDifText->SetColour(LabelColour(isDifference));
}

// ---- the others

void HomeTabs::OnClickGame4Button() {
    if (!CanSwitch()) return;
    canClickTab = false;
    Show(story);
    TGAEvent::TrackGameListShowEvent("g4_page_show");
    chapters->OpenStory();
    storyHint->OnStoryOpened();  // the chapters' titles have just lit the dot
}

void HomeTabs::OnClickGame9Button() {
    if (CanSwitch()) OpenListPage(clues);
}

void HomeTabs::showDecoratePage() {
    if (!canClickTab) return;
    if (HomeController::isInTutorial) {
        const bool isPlaceTaken =
            HomeController::Instance->roleBtn->IsActive();  // maybe by what the guide points at
        if (!isPlaceTaken) buttons->PutNoticeBelowRole(0);
        return;
    }
    // Returns before the tabs are locked: no page slides in here, so no onInPlace would free them.
    if (DecoratePage::MissingStars() > 0) return decoratePage->TellMissingStars();
    canClickTab = false;
    Show(rooms);
    decoratePage->Open();
}
