/*
 * Runs the pointing layer: a dark sheet with a bright window, a hand, and bubbles with words.
 * Show, showFocus and showHandMoveTutor each call Begin, which clears what the last guide left,
 * and then place their own parts. `block` stays up until the zoom timer, or Show itself, calls
 * scaleFinish; the hand-move guide lifts it in a timer of its own. currentTutorIndex carries over
 * from one Show to the next and decides what showNext does. Hide ends the guide.
 */
#include "game/core/guide/tutor_mgr.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/core/log.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/teach_circle.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/first_instance.h"

struct TutorTxt {
    const char* words;
    float lettersInLine = 12;  // as many as fit; fewer where a line would end inside a word
};
// tipsIndex counts from 1, so text n is entry n - 1; showNext goes by the same numbers, and moving
// an entry upsets both.
static constexpr TutorTxt tutorTxt[] = {
    {"亲密和角色故事关卡都在这里哦～", 9},
    {"旅行开启了，可以去世界各地旅行，带回特产还有关卡"},
    {"可以点击旅行背包查看旅行任务", 8},
    {"给足路费会让旅行带回来的东西更有价值"},
    {"旅行可以携带零食"},
    {"零食可以决定旅行的距离和参与角色", 9},
    {"旅行还可以携带明信片"},
    {"明信片可以决定旅行的方向"},
    {"出发了"},
    {"因为是第一次旅行所以很快就回来了，耐心等待一下"},
    {"旅行回来了，快看看带回来了什么", 9},
    {"旅行获得的关卡会存放在剧情列表里，记得去看", 11},
};
static constexpr float zoomSeconds = 0.2f;

TutorMgr& TutorMgr::Get() {
    if (!instance) Template("Home/TutorMgr").Make();
    return *instance;
}

void TutorMgr::OnCreate() {
    if (!FirstWins(instance, this)) return;
    node->SurviveScenes();
    node->SetActive(false);
}

// A quick finger opens a pop-up in the moment before a guide begins. The dark would keep it from being
// closed.
void TutorMgr::OnFrame() {
    const Ref<CanvasGroup> look = node->Get<CanvasGroup>();
    look->alpha = Guide::IsCovered() ? 0 : 1;
    look->touchable = !Guide::IsCovered();
}

Vec2 TutorMgr::Place(Vec2 world) const { return node->FromCanvas(world * 100); }

void TutorMgr::Hide() {
    node->SetActive(false);
    // Guide is told only if a guide was showing, so a second Hide leaves it alone.
    if (std::exchange(show, false)) Guide::PointAt(nullptr);
}

// ---- the bright window

void TutorMgr::Begin(const Target& target, bool zoom) {
    show = true;
    node->SetActive(true);
    Guide::PointAt(target.thing);
    // Sets the look now, or the layer could show over a pop-up until the next frame.
    OnFrame();
    // A timer left from the last guide would lift the new block too early.
    CancelAfter("zoom");
    for (const Ref<Node>& part : {hand, tips, tutorShowArea}) Tweens::Kill(part.Get());
    dragTutor = false;
    for (const Ref<Node>& part : {tips, coinTutorTips, hand}) part->SetActive(false);
    for (const Ref<Node>& part : {hand, tips, tutorShowArea}) part->SetScale(1);
    block->SetActive(true);

    const Ref<Image> picture = tutorShowArea->Get<Image>();
    picture->SetSprite(target.targetSp);
    picture->SetEnabled(static_cast<bool>(target.targetSp));
    tutorShowArea->SetSize(target.fullScreen ? Vec2{} : target.size);
    tutorShowArea->SetLocalPosition(Place(target.pos));
    // Measures the window, so its size, place and scale of 1 must be set before, and the blow-up
    // to 5 must come after.
    dark->SetTarget(tutorShowArea, zoom ? zoomSeconds : 0, target.bgTrans);
    // Has to follow SetTarget, which puts the window itself in as the taker of touches.
    dark->LetThrough(target.thing);
    hand->SetLocalPosition(Place(target.pos));
    hand->SetRotation(0);
    if (!zoom) return;
    tutorShowArea->SetScale(5);
    ScaleTo(tutorShowArea, 1, zoomSeconds);
}

bool TutorMgr::IsClosingIn() const { return block->IsActive(); }

void TutorMgr::HandToCorner() {
    const Vec2 half = tutorShowArea->Size() / 2;
    hand->SetLocalPosition(tutorShowArea->LocalPosition() + Vec2{half.x, -half.y});
}

// At the screen's foot a hand from below would lie on what it points at.
void TutorMgr::HandFromAbove() {
    constexpr float reach = 120;
    constexpr Vec2 fromEdge{-40, 85};  // the finger's tip lies just inside, in the middle
    // Counted upwards from the middle: with a height of 1600 and a safe area from 40, foot is -760
    // and the hand turns over below -640.
    const float foot = Screen::SafeArea().y - node->Size().y / 2;
    if (hand->LocalPosition().y - reach >= foot) return;
    hand->SetRotation(180);
    hand->SetLocalPosition(tutorShowArea->LocalPosition() + Vec2{0, tutorShowArea->Size().y / 2} + fromEdge);
}

void TutorMgr::scaleFinish() {
    hand->SetActive(true);
    block->SetActive(false);
    if (dragTutor)
        doDragMove();
    else
        ScaleTo(hand, 1.3f, 0.2f).SetLoops(-1, Loop::Yoyo);
}

void TutorMgr::doDragMove() {
    hand->SetLocalPosition(dragStartPos);
    // Starts itself over at each end, until Begin kills the hand's tweens.
    MoveLocal(hand, dragPos, 2).SetDelay(0.5f).OnComplete([this] { doDragMove(); });
}

// ---- with one of the game's texts

void TutorMgr::Show(const Target& target) {
    Log::Write("TutorMgr show");
    // Read before currentTutorIndex is overwritten: the index left by the last guide helps decide
    // whether this one zooms.
    const bool zoom = !target.fullScreen && currentTutorIndex != storyTabShown;
    Begin(target, zoom);
    currentTutorIndex = target.tipsIndex;
    if (target.dragTarget) {
        dragTutor = true;
        // Taken while the hand still stands on the target's middle, where Begin put it.
        dragStartPos = hand->LocalPosition() + Vec2{70, -50};
        dragPos = Place(target.dragTarget->WorldPosition()) + Vec2{90, -100};
    }
    HandToCorner();
    if (target.tipsIndex > 0)
        ShowText(target);
    else if (!target.dragTarget)
        HandFromAbove();
    hand->SetLocalPosition(hand->LocalPosition() + target.handDelta);
    // A full-screen text gets neither call, so its block stays up.
    if (zoom)
        After(zoomSeconds, [this] { scaleFinish(); }, "zoom");
    else if (!target.fullScreen)
        scaleFinish();
}

// The travel guide has three such texts: before the backpack, during the trip, and at its end.
void TutorMgr::showNext() {
    constexpr int travelOpen = 2, travelling = 10, levelsBrought = 12;
    if (currentTutorIndex == travelOpen && showPackTutor) {
        showPackTutor();
    } else if (currentTutorIndex == travelling) {
        Hide();
    } else if (currentTutorIndex == levelsBrought) {
        const Ref<Node> tab = HomeController::Instance->game4Button;
        Show({.pos = tab->WorldPosition(), .size = tab->Size(), .thing = tab});
        // Show has just set the index to -1, the default tipsIndex, so this must come after it.
        currentTutorIndex = travelDone;
    }
}

// The first text stands beside its target, the others above it.
void TutorMgr::ShowText(const Target& target) {
    constexpr float leftmost = -300, rightmost = 340, besideHand = 130;
    // Needs a tipsIndex of at least 1, as 0 would wrap round; 12 gives entry 11, and so does
    // anything higher.
    const size_t index = std::min<size_t>(static_cast<size_t>(target.tipsIndex), std::size(tutorTxt)) - 1;
    tipTxt->SetText(tutorTxt[index].words);
    // Leaves a tenth of a letter to spare: 9 letters at font size 30 make 273.
    tipTxt->node->SetSize(
        {(tutorTxt[index].lettersInLine + 0.1f) * tipTxt->FontSize(), tipTxt->node->Size().y});
    tips->SetActive(true);
    tapToGoOn->SetActive(target.fullScreen);
    Vec2 place = Place(target.pos);
    if (target.tipsIndex == 1) {
        hand->SetLocalPosition(hand->LocalPosition() + Vec2{40, -40});
        const float towardsMiddle = place.x < 0 ? 1 : -1;
        place.x += towardsMiddle * (target.size.x / 2 + tips->Size().x / 2 + 20);
        // The hand stands at the window's right corner, so only a bubble on that side needs more
        // room.
        if (towardsMiddle > 0) place.x += besideHand;
    } else {
        if (!target.fullScreen) place.y += target.size.y / 2 + tips->Size().y / 2 + 10;
        tips->SetScale(0);
        ScaleTo(tips, 1, 0.3f).SetDelay(0.5f);
    }
    tips->SetLocalPosition({std::clamp(place.x, leftmost, rightmost), place.y});
}

// ---- with words of one's own

// The bubble stays on the screen; its arrow stays where it was asked for.
void TutorMgr::ShowWords(Vec2 place, Vec2 arrowOffset, const std::string& content) {
    constexpr float margin = 16;
    // Not below 0, since clamp needs its lower bound no higher than the upper. A width of 750 and
    // a bubble of 400 give 159: asked for at 200, the bubble moves 41 left and its arrow 41 right
    // within it.
    const float reach = std::max(0.f, (node->Size().x - coinTutorTips->Size().x) / 2 - margin);
    const Vec2 shift{std::clamp(place.x, -reach, reach) - place.x, 0};
    coinTutorTips->SetActive(!content.empty());
    coinTutorText->SetText(content);
    coinTutorTips->SetLocalPosition(place + shift);
    arrow->SetLocalPosition(arrowOffset - shift);
    arrow->SetRotation(arrowOffset.y > 0 ? 180 : 0);
}

void TutorMgr::showFocus(const Target& target, Vec2 offsetPos, Vec2 arrowOffset, const std::string& content) {
    Log::Write("showFocus");
    Begin(target, true);
    HandToCorner();
    ShowWords(Place(target.pos) + offsetPos, arrowOffset, content);
    hand->SetActive(true);
    After(zoomSeconds, [this] { scaleFinish(); }, "zoom");
}

void TutorMgr::showHandMoveTutor(const Target& target, Vec2 startPos, Vec2 endPos, Vec2 offsetPos,
                                 const std::string& content) {
    Log::Write("showHandMoveTutor");
    Begin(target, true);
    ShowWords(Place(target.pos) + offsetPos, {0, -143}, content);
    After(
        1.2f,
        [this, startPos, endPos] {
            // Does without scaleFinish, which would set the hand pulsing. The block goes a second
            // after the window has settled.
            block->SetActive(false);
            hand->SetActive(true);
            hand->SetLocalPosition(Place(startPos));
            MoveLocal(hand, Place(endPos), 3).OnComplete([this] { hand->SetActive(false); });
        },
        "zoom");
}
