/*
 * Runs a mission's speech bubble from its first appearance to the reward. setCurMission binds the
 * mission and its callbacks, a tap on the closed bubble opens the panel, and Show moves the talk
 * on until the request and its answers appear. Completion arrives through missionCompleteHandler
 * and opens the panel again; the next tap on it then collects. A set startTime means the panel is
 * open, and a null mission means the bubble is hidden, so handlers that may run late test these
 * first.
 */
#include "game/characters/missions/dialogue.h"

#include <algorithm>
#include <utility>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/characters/missions/dialogue_guide.h"
#include "game/characters/missions/lottery.h"
#include "game/characters/missions/mission_bubble.h"
#include "game/characters/missions/mission_manager.h"
#include "game/characters/missions/mission_store.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/phone/remote_picture.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/platform/reports/tga_event.h"

using MissionManager::missionCompleteHandler;

static constexpr float tutorDelay = 0.1f;

// Indexes beyond the list fall back to its ends: with three sprites, 5 gives the last and -1 the
// first. The list must hold at least one sprite.
static const Sprite& Nearest(const std::vector<Sprite>& sprites, int index) {
    return sprites.at(static_cast<size_t>(std::clamp(index, 0, static_cast<int>(sprites.size()) - 1)));
}

// A Dialogue mission also ends up with the last label, but its buttons stay hidden because
// SetContentImageShow does not count it as asking.
static const char* GoLabel(const Mission& mission) {
    if (mission.Is(MissionType::SpendMoney)) return "去买东西";
    if (mission.Is(MissionType::UseDecorate)) return "换装完成";
    return mission.Is(MissionType::BuyLottery) ? "一定中奖" : "进入关卡";
}

static void Tell(const char* message) { HomeController::Instance->ShowUnlockTipPopUp(message, true); }

// One friend speaks at a time.
void Dialogue::OnCreate() {
    // OpenPanel raises this event with the bubble that opens, so the others fold up while the
    // speaker skips itself.
    onAnyOpened.Add(this, [this](const Dialogue& speaking) {
        if (&speaking != this) SetCurrentContentShrinkShow();
    });
}

// ---- a new mission

void Dialogue::setCurMission(MissionPtr m, std::function<void()> cancel, std::function<void(int)> updateTime,
                             std::function<void(const Mission&)> collect) {
    // Clears whatever mission was bound before, including its completion handler, so the Add
    // further down does not register a second one.
    Hide();
    node->SetActive(true);
    mission = std::move(m);
    cancelCallback = std::move(cancel);
    updateMissionTimeCallback = std::move(updateTime);
    callback = std::move(collect);
    missionCompleteHandler.Add(this, &Dialogue::OnCompleteMissionCallback);

    const float side = mission->currentMissionPosIndex == CharacterPosType::ThirdFloor ? -1 : 1;
    node->SetScale({side, 1});  // in the studio it opens away from the doors that would cover the words
    // The parts get the product of both flips. With side -1 and Facing 1 the node and the text
    // each have an x scale of -1, which cancel out, and the words read normally.
    Mirror(side * static_cast<float>(mission->Facing(mission->Holder())));
    const bool isOnRoof = mission->currentMissionPosIndex == CharacterPosType::Roof;
    contentBGObj->node->SetAnchoredPosition(isOnRoof ? panelPlaceOnRoof : panelPlace);
    btnCancelText->SetText("再等等");
    btnGoText->SetText(GoLabel(*mission));
    ChoosePictures();
    beginImageObj->node->SetActive(true);
    progressBarObj->SetActive(true);
    contentBGObj->node->SetActive(false);
    completedImageObj->node->SetActive(false);

    // A mission may already be complete when it is bound, and then its event will not help this
    // bubble. OnCompleteMissionCallback fetches no line for a Dialogue mission, so its last line
    // is spoken here first.
    if (mission->complete) {
        if (mission->Is(MissionType::Dialogue)) Say(mission->data.dialogueArr().back());
        OnCompleteMissionCallback(*mission);
    }
    if (mission->data.missionid == DialogueGuide::secondMission) After(tutorDelay, [this] { Tutor(); });
}

void Dialogue::Hide() {
    missionCompleteHandler.Remove(this, &Dialogue::OnCompleteMissionCallback);
    mission = nullptr;
    // Must be empty before the node goes inactive: OnDisable calls SetCurrentContentShrinkShow,
    // which would otherwise read the mission that was just cleared. It also means that hiding
    // reports no reading time and raises no Closed.
    startTime.reset();
    isFirstOpen = false;
    currentDialogue.clear();
    node->SetActive(false);
}

// The bubble turns with its friend; what is to be read turns back.
void Dialogue::Mirror(float facing) {
    // abs drops the sign left by an earlier call, so turning the same way twice changes nothing
    // and the size is kept.
    for (Node* part : {beginImageIcon->node, completeImageIcon->node, progressBarObj.Get(), dialogueTxt->node,
                       contentSpendRect.Get(), btnGoText->node, btnCancelText->node, contentImage->node})
        part->SetScale({facing * std::abs(part->Scale().x), part->Scale().y});
    const Vec2 arrow = nextImage->node->AnchoredPosition();
    nextImage->node->SetAnchoredPosition({facing * std::abs(arrow.x), arrow.y});
}

// ---- pictures

void Dialogue::ChoosePictures() {
    // Positions in imageArr, which the sprites set on the component must match.
    enum { conversation = 2, lottery, level };
    loading->SetActive(false);
    BeginLoading->SetActive(false);
    beginImageIcon->node->SetActive(true);
    if (mission->Is(MissionType::SpendMoney))
        currentSprite = Nearest(spendSprites, mission->getNeedMoneyIcon());
    else if (mission->Is(MissionType::Dialogue))
        currentSprite = imageArr.at(conversation);
    else if (mission->Is(MissionType::BuyLottery))
        currentSprite = imageArr.at(lottery);
    else
        currentSprite = mission->Is(MissionType::UseDecorate) ? imageDefaultArr.at(0) : imageArr.at(level);
    SetBeginImage();
    if (mission->Is(MissionType::UseDecorate)) loadThumbil(beginImageIcon);

    const int tier = mission->data.missionstar;
    beginImageObj->SetSprite(Nearest(raritySmallSprites, tier));
    completedImageObj->SetSprite(Nearest(raritySmallSprites, tier));
    contentBGObj->SetSprite(Nearest(rarityBigSprites, tier));
    completeImageIcon->SetSprite(completeSprite);
}

void Dialogue::SetBeginImage() {
    const bool isTalk = mission->Is(MissionType::Dialogue);
    // The wanted thing is shown only when canShowDetail is set; until then a general task picture
    // stands here. A conversation keeps its own picture, index 1, throughout.
    beginImageIcon->SetSprite(mission->canShowDetail && !isTalk ? currentSprite
                                                                : imageDefaultArr.at(isTalk ? 1 : 0));
}

void Dialogue::loadThumbil(const Ref<Image>& target) {
    const std::string room = mission->data.getDecorateRoom();
    target->SetSprite(currentSprite);
    // The target stays hidden behind the loading marks until loadComplete shows it again.
    target->node->SetActive(false);
    loading->SetActive(true);
    BeginLoading->SetActive(true);
    SAUtil::RequestSprit(
        PictureCache::ServedUrl("UI/" + room + "/" + mission->data.getDecorateName() + ".png"), target, room,
        [this, target] { loadComplete(target); });
}

void Dialogue::loadComplete(const Ref<Image>& target) {
    target->node->SetActive(true);
    loading->SetActive(false);
    BeginLoading->SetActive(false);
    // The picture may arrive after Hide has cleared the mission. The target and the loading marks
    // are put right before this test, so they do not stay stuck.
    if (!mission) return;
    // When the mission was completed during loading, contentImage must end with the completion
    // picture. Otherwise the loaded thumbnail becomes currentSprite, which later openings and
    // closings show.
    if (mission->complete)
        contentImage->SetSprite(completeSprite);
    else if (mission->Is(MissionType::UseDecorate))
        currentSprite = target->GetSprite();
}

// ---- time

void Dialogue::SetMissionTime(int role, int total) {
    roleID = role;
    totalMissionTime = total;
    ShowTimeLeft();
}

void Dialogue::ShowTimeLeft() {
    // No time limit, no mission or a finished one all give a full bar.
    if (totalMissionTime <= 0 || !mission || mission->complete) return progressImage->SetFill(1);
    // With 600 seconds in total and 150 gone, 450 are left and the bar stands at 0.75. Without a
    // recorded start nothing counts as gone.
    const int left = totalMissionTime - MissionStore::SecondsSinceStart(roleID).value_or(0);
    progressImage->SetFill(static_cast<float>(left) / static_cast<float>(totalMissionTime));
}

void Dialogue::OnFrame() {
    // The time bar is visible only while the panel is closed, so an open panel counts its idle
    // time instead. The tutorial stops that count, and the panel then stays open until something
    // else closes it.
    if (!IsOpen()) return ShowTimeLeft();
    if (HomeController::isInTutorial) return;
    currentShrinkTime += Clock::FrameTime();
    if (currentShrinkTime >= shrinkTime) SetCurrentContentShrinkShow();
}

// ---- opening and closing

void Dialogue::OpenPanel() {
    // If the mission completes while the panel is open, the first opening time stays, so the
    // reading time covers the whole stretch.
    if (!startTime) startTime = Clock::UnscaledSeconds();
    currentShrinkTime = 0;
    contentBGObj->node->SetActive(true);
    for (Node* part : {beginImageObj->node, completedImageObj->node, progressBarObj.Get()})
        part->SetActive(false);
    onOpened.Raise();
    onAnyOpened.Raise(*this);
}

Rect Dialogue::OpenPlace() const {
    const Node &panel = *contentBGObj->node, &last = *btnCancelText->node->Parent();
    const Vec2 size = panel.Size(), centre = panel.CanvasPosition();
    // Measured from the panel's centre. With buttenRoot at -100 and the button row at -40 and 60
    // high, the lowest edge is -170. A conversation has no answers, so half the panel's height is
    // used instead.
    const float lowestAnswer =
        buttenRoot->AnchoredPosition().y + last.AnchoredPosition().y - last.Size().y / 2;
    const float below = mission->Is(MissionType::Dialogue) ? size.y / 2 : -lowestAnswer;
    // Taken from the parent, since the panel's own scale may still be changing while it springs
    // open.
    const float zoom = panel.Parent()->WorldScale().y * 100;
    return {centre.x - size.x / 2 * zoom, centre.y - below * zoom, size.x * zoom,
            (below + size.y / 2) * zoom};
}

void Dialogue::SetCurrentContentShrinkShow() {
    if (!IsOpen()) return;
    // The exchange marks the bubble closed before the events below go out, so a call that comes
    // back here from a listener returns at once. Part seconds are dropped: 12.7 is reported as 12.
    const int secondsOpen =
        static_cast<int>(Clock::UnscaledSeconds() - *std::exchange(startTime, std::nullopt));
    // The request may have become known while the panel was open, so the closed icon is chosen
    // anew.
    if (!mission->complete) SetBeginImage();
    (mission->complete ? completedImageObj : beginImageObj)->node->SetActive(true);
    contentBGObj->node->SetActive(false);
    progressBarObj->SetActive(true);
    if (IsGuided() && TutorMgr::instance) TutorMgr::instance->Hide();
    onDialogueStateCallback.Raise(Closed);
    updateMissionTimeCallback(secondsOpen);
    mission->hideDialogue();
}

void Dialogue::OnBtnBeginCallback() {
    if (!mission) return;
    const bool isAsked = mission->canShowDetail;
    OpenPanel();
    // Reopening a bubble that already asked keeps its question instead of moving the talk on. The
    // exchange stands left of && so that the flag is set even when isAsked is false.
    if (std::exchange(isFirstOpen, true) && isAsked) return onDialogueStateCallback.Raise(Asking);
    Show();
    if (IsGuided()) DialogueGuide::PointAtSpeech(contentBGObj->node);
}

// The next bubble for this mission is to ask again.
void Dialogue::OnDestroy() {
    missionCompleteHandler.Remove(this, &Dialogue::OnCompleteMissionCallback);
    // Both values live in the mission, not in the bubble, and would outlast it. With hasShowDetail
    // still set, Show would skip setDialogue and a new bubble would have no words.
    if (mission && std::exchange(mission->hasShowDetail, false) && !mission->complete)
        mission->dialogueIndex--;
}

// ---- the talk

void Dialogue::Show() {
    if (!mission) return;
    if (mission->complete) return OnBtnCompletedCallback();
    // Once the request has been shown, further taps fetch no new line and just restart the idle
    // count; a conversation goes on with each tap.
    if (!mission->hasShowDetail || mission->Is(MissionType::Dialogue)) {
        setDialogue();
        // Switched on before SetContentImageShow, which takes the arrow away again when the
        // answers appear.
        nextImage->node->SetActive(true);
        if (IsGuided()) Guide::Answered();
    }
    SetContentImageShow();
    if (mission->canShowDetail) onDialogueStateCallback.Raise(Asking);
    currentShrinkTime = 0;
}

void Dialogue::SetContentImageShow() {
    if (mission->canShowDetail && !mission->complete) mission->hasShowDetail = true;
    // True while an unfinished request other than a conversation awaits an answer. Coins are shown
    // in contentSpendRect, anything else in contentImage, and room beside the words is kept for
    // both.
    const bool isAsking = mission->canShowDetail && !mission->complete && !mission->Is(MissionType::Dialogue);
    const bool wantsCoins = isAsking && mission->data.CostsCoins();
    buttenRoot->SetActive(isAsking);
    contentSpendRect->SetActive(wantsCoins);
    contentImage->node->SetActive(mission->complete || (isAsking && !wantsCoins));
    contentImage->SetSprite(mission->complete ? completeSprite : currentSprite);
    LeaveRoomForPicture(mission->complete || isAsking);
    if (!isAsking) return;

    // Comes after the sprite was set above, because the loaded thumbnail has to replace it.
    if (mission->Is(MissionType::UseDecorate)) loadThumbil(contentImage);
    contentSpendImage->SetSprite(currentSprite);
    spendText->SetText(std::to_string(mission->data.spendvalue));
    nextImage->node->SetActive(false);
}

void Dialogue::LeaveRoomForPicture(bool isShown) {
    Node& words = *dialogueTxt->node;
    // The right margin is derived from the left one, so repeated calls do not add up. A margin of
    // 20 and a picture 120 wide give a right offset of -140, and -20 without the picture.
    const float margin = words.OffsetMin().x, picture = isShown ? contentImage->node->Size().x : 0;
    words.SetOffsets(words.OffsetMin(), {-margin - picture, words.OffsetMax().y});
}

bool Dialogue::setDialogue() {
    Say(mission->getCurDialogue());
    return !currentDialogue.empty();
}

void Dialogue::Say(const std::string& line) {
    // The earlier typing must end first, or two routines would write to the same text in turn.
    dialogueAnim.Stop();
    currentDialogue = line;
    dialogueTxt->SetText("");
    dialogueAnim = StartRoutine(Type());
}

// A letter a frame; a line with a picture in it comes whole.
Routine Dialogue::Type() {
    // A copy, because Hide can clear currentDialogue while the routine waits for a frame.
    const std::string line = currentDialogue;
    const bool hasPicture = line.find("sprite") != std::string::npos;
    for (size_t end = 1; end < line.size() && !hasPicture; end++) {
        // In UTF-8 the bytes after a letter's first have the form 10xxxxxx. 去 takes three bytes,
        // so ends 1 and 2 are skipped and the text is cut at 3, never within a letter.
        const bool isInsideLetter = (line[end] & 0xC0) == 0x80;
        if (isInsideLetter) continue;
        dialogueTxt->SetText(line.substr(0, end));
        co_await NextFrame();
    }
    dialogueTxt->SetText(line);
}

// Typing ends with the page that it was on.
void Dialogue::OnEnable() { dialogueTxt->SetText(currentDialogue); }

// ---- the player's answers

void Dialogue::OnClickBtnGoCallback() {
    if (!mission || mission->complete) return;
    TGAEvent::MissionEvent("click_domission", mission->data.type);
    // The bubble does not mark the mission done here; it waits for missionCompleteHandler.
    if (mission->Is(MissionType::SpendMoney)) {
        mission->Pay();
    } else if (mission->Is(MissionType::UseDecorate)) {
        if (!mission->isUseDecorate()) Tell("还没有换上需求的家具~");
    } else if (mission->Is(MissionType::BuyLottery)) {
        PlaceBet();
    } else {
        mission->PlaySpecialLevel();
    }
}

void Dialogue::PlaceBet() {
    // A stored series, even an empty one, means the bet is paid, so opening the machine again
    // costs nothing. It is stored only after CostCoin succeeds; a failed payment leaves no trace.
    if (!MissionStore::BallsOf(mission->Holder())) {
        if (!CurrencyMgr::CostCoin(mission->data.spendvalue)) return Tell("钱不够");
        MissionStore::SetBalls(mission->Holder(), {});
    }
    HomeController::Instance->Lottery_->Get<Lottery>()->Show(mission);
}

void Dialogue::OnClickBtnCancelCallback() {
    if (!mission) return;
    // Closing comes first, so the reading time is reported before cancelCallback runs.
    SetCurrentContentShrinkShow();
    cancelCallback();
}

// ---- done

void Dialogue::OnCompleteMissionCallback(Mission& completed) {
    // The event is shared by the missions, so completions of others are dropped by comparing
    // addresses.
    if (&completed != mission.get()) return;
    OpenPanel();
    // With no closing line left, the panel folds into the completed picture, ready to be tapped. A
    // conversation keeps the line it has already spoken.
    if (!mission->Is(MissionType::Dialogue) && !setDialogue()) return SetCurrentContentShrinkShow();
    nextImage->node->SetActive(true);
    SetContentImageShow();
}

void Dialogue::OnBtnCompletedCallback() {
    if (!mission || !mission->complete) return;
    // Worked out before Collect, whose call to Hide clears the mission.
    const bool isLastGuidedTalk =
        HomeController::isInTutorial && mission->data.missionid == DialogueGuide::secondMission;
    if (HomeController::isInTutorial || IsGuided()) TutorMgr::Get().Hide();
    Collect();
    if (isLastGuidedTalk) DialogueGuide::WaitForNewLevel();
}

void Dialogue::Collect() {
    // Hide empties the member, so this copy keeps the mission alive for the reward and the
    // callback.
    const MissionPtr done = mission;
    Hide();
    MissionBubble::Get().addOrDelMission(done->roleId, false);
    RewardManager::Get().GetReward(*done);
    callback(*done);
}

// ---- the guide

bool Dialogue::IsGuided() const {
    const int id = mission->data.missionid;
    return DialogueGuide::IsDue() &&
           (id == DialogueGuide::firstMission || id == DialogueGuide::secondMission);
}

void Dialogue::Tutor() {
    if (!mission || !IsGuided() || IsOpen()) return;
    // Looks again every 0.1 seconds until the pop-up is gone. The test above ends the retries if
    // the player has opened the bubble or the mission is over.
    if (DialogueGuide::IsPopUpOpen()) return After(tutorDelay, [this] { Tutor(); });
    if (HomeController::isInTutorial) DialogueGuide::PointAt(beginImageObj->node);
}
