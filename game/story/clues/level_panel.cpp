/*
 * Runs the screen around a clue level: title, progress, slots for found things, hints and the way
 * to the next level. InitLevel lays out the bars, then makes the picture and hands it to the
 * HanderMgr. From then on the picture's items report through EventDispatcher, and the handlers
 * here update the display, play sounds from the level's content and count finds until Game9Mgr is
 * told that the level is complete. ResetLevelPanel ends the listening and destroys the picture.
 */
#include "game/story/clues/level_panel.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/screen.h"
#include "engine/ui/layout.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/level/props/panels.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/tga_event.h"
#include "game/story/clues/clue_content.h"
#include "game/story/clues/collect_item.h"
#include "game/story/clues/event_dispatcher.h"
#include "game/story/clues/game9_mgr.h"
#include "game/story/clues/hander_mgr.h"
#include "game/story/clues/mini_game_audio_mgr.h"
#include "game/story/clues/tip_lable_panel.h"
#include "game/story/clues/tip_texture_panel.h"

static constexpr float iconSide = 225;

// Tells whether the current level is already recorded as complete, which opens the way to the next
// one.
static bool HasStars() { return Game9DataManager::GetGame9IsComplete(Board().curItemData->name); }

// ---- setting up

void LevelPanel::UIAdaptation() {
    // Left and right edge of three areas as shares of the parent's width. They go to entries 1 to
    // 3 of the array, so entry 0 is left alone.
    constexpr std::pair<float, float> shares[] = {{0.18f, 0.51f}, {0.51f, 0.825f}, {0.82f, 1}};
    for (size_t i = 0; i < std::size(shares); i++) {
        areaRTArray.at(i + 1)->SetAnchors({shares[i].first, 0}, {shares[i].second, 1});
        // With no offsets the areas fill their anchors exactly, whatever the scene had set.
        areaRTArray.at(i + 1)->SetOffsets({}, {});
    }
}

void LevelPanel::Listen(bool on) {
    // The events carry different arguments, so the handler's type is deduced from the method for
    // each of them.
    const auto set = [this, on]<class... Args>(const char* name, void (LevelPanel::*method)(Args...)) {
        const Handler<Args...> handler(this, method);
        // Taking the handler out first keeps it from being registered twice when a level is set up
        // without a reset before it; one find would then count double.
        EventDispatcher::UnRegister(name, handler);
        if (on) EventDispatcher::Register(name, handler);
    };
    set(EventName::Complete_One, &LevelPanel::CompleteOne);
    set(EventName::FlyIcon, &LevelPanel::FlyIcon);
    set(EventName::UpdateProgressValue, &LevelPanel::UpdateProgressValue);
    set(EventName::PlayAudioAction, &LevelPanel::PlayAudioAction);
    set(EventName::PlayDialogAudioAction, &LevelPanel::PlayDialogAudioAction);
    set(EventName::UpdateTitpId, &LevelPanel::UpdateTitpId);
}

bool LevelPanel::InitLevel(const std::string& name, std::shared_ptr<const ClueContent> level) {
    Board().validOperationCompleted = false;
    content = std::move(level);
    completeNum = 0;
    TGAEvent::Game9StartEvent(Board().curItemData->name);
    // The listening starts before the picture is made, so that nothing its items report is lost.
    // The content has to be in place by then, since the handlers read it.
    Listen(true);

    const LevelRule& rule = content->rule;
    // A copy, because UpdateTitpId strikes clues out and the content is const.
    levelProgressTitps = rule.levelProgressTitps;
    std::ranges::stable_sort(levelProgressTitps, {}, &LevelProgressTitp::titpId);
    TitleTxt->SetText(rule.levelTitle2);
    nextImage->SetSprite(HasStars() ? nextOpenSprite : nextClosedSprite);
    SetUpProgress();
    // The order matters: the slots are raised and then shown or hidden, the picture's room is cut
    // to what they leave, and the HanderMgr measures that room further down.
    MakeRoomForBanner();
    SetUpSlots();
    GiveRoomToPicture();

    Log::Write("CreateLevel:" + name);
    Target = content->MakePicture(Window);
    if (!Target) return false;
    // A level that gives no width takes the picture's own, but at least 1, because Init divides by
    // it.
    const float width = rule.backgroundWidth >= 1 ? rule.backgroundWidth : std::max(Target->Size().x, 1.f);
    Game9Mgr::Instance->hander->Init(rule.scaleInit, width, Target, rule.isCloseHander);
    ADSStateManager::LoadInterstitial();
    return true;
}

void LevelPanel::ResetLevelPanel() {
    // Goes first, so that nothing can report to this panel while the picture is being destroyed.
    Listen(false);
    if (Target) Target->Destroy();
}

void LevelPanel::SetUpProgress() {
    const LevelRule& rule = content->rule;
    const bool isNumber = rule.levelProgressType == LevelProgressType::Txt;
    // The starting value counts for a number that is shown; a bar starts empty.
    progressInitValue = rule.isProgressBar && isNumber ? rule.initValue : 0;
    ProgressGoRoot->SetActive(rule.isProgressBar);
    LabelBarRoot->SetActive(isNumber);
    UiBarGoRoot->SetActive(!isNumber);
    LeftLabelTxt->SetText(rule.leftDes);
    RightLabelTxt->SetText(rule.rightDes);
    // A fill still running from the last level would otherwise move the bar again after it is
    // emptied.
    Tweens::Kill(UiBarImg->node);
    UiBarImg->SetFill(0);
    ShowProgress();
}

// Six slots stand closer together than five, so that all show; more of them scroll.
static float GapBetween(int slots, float slotWidth, float room) {
    constexpr float usual = 60, closest = 30;
    const auto count = static_cast<float>(slots);
    // There is a gap at both ends too, hence count + 1. In a room of 1080 with slots 140 wide,
    // five would get 63 and take the usual 60, six get 34, and seven would get 12.5, which is too
    // close, so they take 60 and scroll.
    const float fitting = (room - count * slotWidth) / (count + 1);
    return fitting < closest ? usual : std::min(fitting, usual);
}

void LevelPanel::SetUpSlots() {
    const bool hasSlots = content->rule.successType == LevelType::Find_Fly;
    // The old slots go first, from the last to the first. The loop counts on Destroy taking a
    // child out of the row at once.
    const Ref<Node> row = horizontalLayoutGroup->node;
    while (row->ChildCount() > 0) row->Child(row->ChildCount() - 1)->Destroy();
    for (int i = 0; hasSlots && i < content->rule.findNum; i++) collectTemplate.Make(row);
    if (row->ChildCount() > 0) {
        // The first slot's width stands for the others, as they come from one template.
        const float gap = GapBetween(row->ChildCount(), row->Child(0)->Size().x, Collects->Size().x);
        horizontalLayoutGroup->gap.x = gap;
        horizontalLayoutGroup->padding = {gap, 0, gap, 0};
    }
    // The row gets its width here, and the view's size below depends on it.
    horizontalLayoutGroup->Arrange();
    // Back to the left end, since the last level may have left the row scrolled.
    row->SetAnchoredPosition({0, row->AnchoredPosition().y});
    const Ref<Node> view = row->Parent();  // around a few slots it shrinks, so that they stand in the middle
    view->SetSize({std::min(row->Size().x, Collects->Size().x), view->Size().y});
    Collects->SetActive(hasSlots);
}

static float BannerHeight() {
    return Board().bannerEnable && Board().allAdsEnableState ? Board().bannerHeight : 0;
}

// Without slots the picture goes down to the banner, or to the screen's edge.
void LevelPanel::GiveRoomToPicture() {
    const float banner = BannerHeight();
    // Visible slots set the limit with their upper edge. Without slots or banner the value is
    // negative, which takes the room past the safe area.
    const float below = Collects->IsActive() ? Collects->OffsetMax().y
                        : banner > 0         ? banner
                                             : -Screen::SafeArea().y;
    const Ref<Node> room = Game9Mgr::Instance->hander->node;
    room->SetOffsets({0, below}, room->OffsetMax());
}

// The slots rise, above the banner if there is one. It covers what is empty below them.
void LevelPanel::MakeRoomForBanner() {
    constexpr float rise = 50, empty = 45;
    // The slots are moved relative to where they stand, so doing this again for the next level
    // would push them higher each time.
    if (std::exchange(bannerShowed, true)) return;
    // A banner of up to 45 is covered by the empty strip and the rise stays 50; one of 145 makes
    // it 150.
    const float up = rise + std::max(0.f, BannerHeight() - empty);
    Collects->SetAnchoredPosition(Collects->AnchoredPosition() + Vec2{0, up});
}

// ---- what the items report

void LevelPanel::CompleteOne() {
    completeNum++;
    Log::Write(Format("completeNum:{} levelRule.findNum:{}", completeNum, content->rule.findNum));
    // An exact match, so a find beyond the goal doesn't complete the level a second time.
    if (completeNum != content->rule.findNum) return;
    Log::Write("通关成功");
    nextImage->SetSprite(nextOpenSprite);
    Game9Mgr::Instance->LevelComplete();
}

void LevelPanel::ShowProgress() {
    ProgressTxt->SetText(Format("{}%", std::round(progressInitValue * 100)));  // a half goes up
    LabelTxt->SetText(Format("{:.7g}", progressInitValue));  // without what a float's sums leave over
}

void LevelPanel::UpdateProgressValue(float value) {
    const bool isBar = content->rule.levelProgressType == LevelProgressType::UiBar;
    // Bars report in percent and keep a share: 25 adds 0.25 and reads as 25%. A number adds the
    // value as it is.
    progressInitValue += isBar ? value / 100 : value;
    ShowProgress();
    // The sum itself isn't limited, just the fill, so the text may go past 100%.
    if (isBar) FillTo(UiBarImg, std::clamp(progressInitValue, 0.f, 1.f), 0.2f);
    // The last punch is brought to its end first, or the new one would start from a swollen scale
    // and the root wouldn't return to its true size.
    Tweens::Kill(ProgressGoRoot.Get(), true);
    PunchScale(ProgressGoRoot, {0.06f, 0.06f}, 0.3f, 5, 0.4f);
}

void LevelPanel::UpdateTitpId(int titpId) {
    std::erase_if(levelProgressTitps,
                  [titpId](const LevelProgressTitp& clue) { return clue.titpId == titpId; });
}

void LevelPanel::PlayAudioAction(std::string name) {
    Log::Write("PlayAudioAction:" + name);
    Game9Mgr::Instance->audio->PlayNoramlAudio(content->Sound(name));
}

void LevelPanel::PlayDialogAudioAction(std::string name) {
    Log::Write("PlayDialogAudioAction:" + name);
    nextLevelTip->SetActive(false);  // somebody speaks, maybe behind it
    Game9Mgr::Instance->audio->PlayDialogAudio(content->Sound(name));
}

void LevelPanel::FlyIcon(std::string iconName, Ref<Node> start, std::string iconUiName) {
    Log::Write("FlyIcon:" + iconName);
    const auto slots = horizontalLayoutGroup->node->GetAllInChildren<CollectItem>();
    // Slots fill from the left, and when none is free the icon doesn't fly at all.
    const auto free = std::ranges::find_if(slots, [](const Ref<CollectItem>& slot) { return !slot->isFind; });
    if (free == slots.end()) return;
    ScrollTo(**free);

    // The icon belongs to the panel and not to the picture, so it has its own fixed size however
    // far the picture is zoomed.
    const Ref<Node> icon = Template("Clues/Icon").Make(node);
    icon->name = iconName;
    icon->Get<Image>()->SetSprite(content->Icon(iconName));
    icon->SetSize({iconSide, iconSide});
    icon->SetWorldPosition(start->WorldPosition());
    (*free)->StartFly(icon, iconUiName);
}

// A slot that is cut off comes to the left end, as far as the row goes.
void LevelPanel::ScrollTo(const CollectItem& slot) {
    const Ref<Node> row = horizontalLayoutGroup->node, view = row->Parent();
    const Rect seen = view->WorldRect(), place = slot.node->WorldRect();
    // A slot that shows in full leaves the row where it is.
    if (place.x >= seen.x && place.Right() <= seen.Right()) return;
    // The position is that of the slot's middle, so half its width leads to its left edge.
    const float slotsLeftEdge = slot.node->LocalPosition().x - slot.node->Size().x / 2;
    // The first value puts the slot one gap from the left end, the second is where the row's right
    // end meets the view's. With a gap of 60, slots 140 wide, a row of 1460 and a view of 1080,
    // the second slot asks for -200 and gets it, while the fifth asks for -800 and stops at -380.
    const float x =
        std::max(horizontalLayoutGroup->padding.x - slotsLeftEdge, view->Size().x - row->Size().x);
    Log::Write(Format("x:{}", x));
    MoveAnchoredX(row, x, 0.2f);
}

// ---- the buttons

void LevelPanel::OnClickSettingCallBack() {
    Log::Write("点击设置按钮");
    AudioManager::PlayBtnSound();
    Panels::ShowPausePanel();
}

void LevelPanel::OnClickNextLevelBtnCallBackBtn() {
    Log::Write("点击下一关按钮");
    // Past the end of the list there is no next level, so the button leads home, whether or not
    // this level is complete. With 20 entries that holds from sequence 21 on.
    if (Board().curItemData->sequence - 1 >= std::ssize(LevelLists::game9List))
        Game9Mgr::Instance->ReceiveButtonMsgFromTemplateCompletedPanel(FinishMsg::BackHome);
    else if (HasStars())
        Game9Mgr::Instance->ShowFinishUI();
    else
        ShowNextLevelTip();
}

// It takes the place of what somebody says there in the picture.
void LevelPanel::ShowNextLevelTip() {
    // A part with a child named txt is taken for a speech bubble. Those that the tip would cover
    // are hidden; PlayDialogAudioAction does the reverse and hides the tip when a bubble speaks.
    if (Target)
        for (const auto& part : Target->Children())
            if (part->Find("txt") && part->WorldRect().Overlaps(nextLevelTip->WorldRect()))
                part->SetActive(false);
    nextLevelTip->SetActive(true);
    // A second press may come while the tip is still unfolding, and two motions would fight over
    // its scale.
    Tweens::Kill(nextLevelTip.Get());
    nextLevelTip->SetScale({1, 0});
    ScaleTo(nextLevelTip, Vec2{1, 1}, 0.3f);
    // The two seconds start again with each press; the timer of an earlier one would hide the tip
    // too soon.
    CancelAfter("tip");
    After(2, [this] { nextLevelTip->SetActive(false); }, "tip");
}

void LevelPanel::OnClickTipCallBack() {
    // Before the first InitLevel there is no content to take a hint from.
    if (!content) return;
    if (content->rule.levelTitpType == LevelTitpType::Titp_Progress)
        return Game9Mgr::Instance->clueList->Show(content->rule.levelProgressTitps);
    // The picture is set before the panel opens, so that it doesn't come up with the last level's
    // hint.
    Game9Mgr::Instance->pictureHint->SetIcon(content->Hint());
    Game9Mgr::Instance->pictureHint->Show();
}
