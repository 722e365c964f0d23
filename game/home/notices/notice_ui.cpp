/*
 * Fills the notice board's tiles from the manager's list and takes the player to what a tile tells
 * of. Init decides which notices get a tile, and Fill connects the tap by the notice's type and
 * shows the picture if the notice is current. A tap usually closes the board through Leave,
 * reports the jump and then calls the part of the home screen in question. If nothing is current,
 * two tiles show the network picture instead.
 */
#include "game/home/notices/notice_ui.h"

#include <algorithm>
#include <map>

#include "engine/draw/image.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/characters/roles/role_manager.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/conversions.h"
#include "game/core/widgets/panel_tip.h"
#include "game/home/lists/gallery_list.h"
#include "game/home/notices/notice_manager.h"
#include "game/home/screen/home_buttons.h"
#include "game/home/screen/home_events.h"
#include "game/home/screen/home_tabs.h"
#include "game/platform/phone/native_app.h"
#include "game/platform/reports/tga_event.h"

// The flag is set after the panel is made and ends up in Style, which tells the two ways of
// opening apart in the reports.
Ref<NoticeUI> Panels::ShowNoticeUIPanel(bool skipstyle) {
    const auto panel = Template("NoticeUI").Make()->Get<NoticeUI>();
    panel->isForce = skipstyle;
    return panel;
}

// ---- the tiles

DateTime NoticeUI::ConvertStringToDateTime(const std::string& timeStamp) {
    return PlatformFun::ConvertLongToDateTime(CFunc::ObjToInt64(timeStamp));
}

// Both ends are exclusive: a notice from 100 to 200 is current at 101 and at 199, but not at 100
// or 200.
static bool IsCurrent(const NoticeItem& notice) {
    const DateTime now = Clock::Now();
    return notice.isOpen && NoticeUI::ConvertStringToDateTime(notice.startTime) < now &&
           now < NoticeUI::ConvertStringToDateTime(notice.endTime);
}

static Ref<Image> PictureOn(const Button& tile) { return tile.node->FindDeep("Picture")->Get<Image>(); }

// The table holds the festivals of many years: what isn't current gives up its tile first.
void NoticeUI::Init() {
    // A copy, since the next step may erase from it and the manager's list has to stay whole.
    std::vector<NoticeItem> notices = NoticeManager::Get().noticeItemList;
    // As long as there are tiles enough, notices that aren't current stay in and Fill leaves their
    // tiles hidden. With five notices for three tiles they go first; if four are current, the
    // fourth still finds no tile.
    if (notices.size() > itemBtn.size()) std::erase_if(notices, std::not_fn(IsCurrent));
    for (size_t i = 0; i < std::min(notices.size(), itemBtn.size()); i++) Fill(*itemBtn[i], notices[i]);
    if (std::ranges::none_of(notices, IsCurrent)) ShowNoNetwork();
}

void NoticeUI::Fill(Button& tile, const NoticeItem& notice) {
    static const std::map<std::string, void (NoticeUI::*)()> jumps = {
        {"story", &NoticeUI::UpdateStoryBtnClick},
        {"find", &NoticeUI::UpdateFindBtnClick},
        {"findHole", &NoticeUI::UpdateFindHoleBtnClick},
        {"activity", &NoticeUI::UpdateActivityBtnClick},
        {"room", &NoticeUI::UpdateRoomBtnClick},
        {"fashion", &NoticeUI::UpdateArmoireBtnClick},
        {"appearance", &NoticeUI::UpdateAppearanceBtnClick},
        {"chrismas", &NoticeUI::UpdateChrismasBtnClick},
        {"newYear", &NoticeUI::UpdateNewYearBtnClick},
    };
    if (!notice.isOpen) return tile.node->SetActive(false);
    // An unknown type gets no handler: its picture may show, but a tap does nothing here.
    if (const auto jump = jumps.find(notice.type); jump != jumps.end())
        tile.onClick.Add(this, notice.isSkip ? jump->second : &NoticeUI::NextVersionBtnClick);
    // The tile is hidden from the start, so leaving now keeps it out of sight.
    if (!IsCurrent(notice)) return;
    NoticeManager::LoadGameThumb(notice.imageName, PictureOn(tile));
    tile.node->SetActive(true);
}

void NoticeUI::ShowNoNetwork() {
    // The template needs at least two tiles, as at() throws for a missing one.
    for (const Ref<Button>& tile : {itemBtn.at(0), itemBtn.at(1)}) {
        PictureOn(*tile)->SetSprite(checkNetworkImg);
        // Fill connects the tap before it asks whether the notice is current, so these tiles may
        // already lead somewhere.
        tile->onClick.Clear();
        tile->node->SetActive(true);
    }
}

void NoticeUI::UnlockTipMessage(const std::string& message) { unlockPop->Show(message); }

// ---- where they lead

template <class Part>
static Part& Home() {
    // The part must be somewhere under the home controller's node; the result is used without a
    // check.
    return *HomeController::Instance->node->GetInChildren<Part>();
}

static void Tell(const std::string& message) { HomeController::Instance->ShowUnlockTipPopUp(message); }

void NoticeUI::OnClickJumpBtn() {
    animlock = false;
    AudioManager::PlayBtnSound();
    FadeClose();
}

void NoticeUI::Leave(const std::string& face) {
    OnClickJumpBtn();
    TGAEvent::TrackNoticeSkipNums(face, Style(), "newest_activityt_skip");
}

void NoticeUI::UpdateStoryBtnClick() {
    Leave("story");
    Board().curClickListIndex = 0;
    Home<HomeTabs>().OnClickGame4Button();
}

void NoticeUI::UpdateFindBtnClick() {
    Leave("find");
    Log::Error(Style());
    Home<HomeTabs>().OnClickGame1Button_Notice();
    // Asked for after the tab has been opened, and skipped if no list is open then.
    if (const auto list = Home<HomeTabs>().OpenList()) list->NoticeMoveToGame1IndexPos();
}

void NoticeUI::UpdateFindHoleBtnClick() {
    Leave("findHole");
    Home<HomeTabs>().ClickOnToggleGroupBtn();
}

void NoticeUI::UpdateActivityBtnClick() {
    Home<HomeEvents>().ShowSignView();
    // The view comes first here: if the sign button isn't shown, the board stays open and no jump
    // is reported.
    if (Board().SignBtnShow) Leave("activity");
}

void NoticeUI::UpdateRoomBtnClick() {
    Leave("room");
    HomeController::Instance->OnClickDecorateButton();
}

void NoticeUI::UpdateArmoireBtnClick() {
    Leave("fashion");
    // The board is already closing at this point, so the home screen gives the message and not the
    // board's own tip.
    if (RoleManager::GetRoleUnlockNum() <= 0) return Tell("功能未解锁");
    HomeController::Instance->OnClickDecorateButton();
    Home<HomeButtons>().NoticeOpenArmoire();
}

void NoticeUI::UpdateAppearanceBtnClick() {
    Leave("appearance");
    if (Board().allStarCount < Board().unlockDecorateStarCount) return Tell("功能未解锁");
    HomeController::Instance->OnClickDecorateButton();
    Home<HomeButtons>().NoticeOpenAppearance();
}

void NoticeUI::UpdateChrismasBtnClick() {
    Leave("chrismas");
    Home<HomeEvents>().showChrismasView();
}

void NoticeUI::UpdateNewYearBtnClick() {
    Leave("newYear");
    Home<HomeEvents>().showNewyearView();
}

// Goes past Leave, so the board closes without a report of a jump.
void NoticeUI::NextVersionBtnClick() {
    OnClickJumpBtn();
    Tell("ID_Update_Remind");
}
