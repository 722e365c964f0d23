// How an element shows itself: pictures, figures, labels, masks, strips and pop-ups.
#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/files/files.h"
#include "engine/motion/skeleton.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/tools/joined.h"
#include "game/story/elements/endless_strip.h"
#include "game/story/elements/interact_item.h"
#include "game/story/elements/script_text.h"
#include "game/story/player/story_assets.h"
#include "game/story/player/story_picture.h"

namespace {

// A level may ask for one of the friends that come with the app, as "Skeletons/cat" or
// "Skeletons/cat:winter".
constexpr std::string_view friendsFolder = "Skeletons/";
constexpr float friendsScale = 2;  // template pixels for one of their units

// Only the part between the folder and the colon is checked as a file name: "cat" in
// "Skeletons/cat:winter". An asset that fails is looked for among the level's own figures.
bool IsFriend(const std::string& asset) {
    return asset.starts_with(friendsFolder) &&
           Files::IsPlainName(Joined::Split(asset.substr(friendsFolder.size()), ':')[0]);
}

}  // namespace

// ---- pictures

Graphic& InteractItem::Look() const {
    // A figure goes before an image. With neither, the fault ends the script run, so callers that
    // can do without a look test for one first.
    if (mySkg) return *mySkg;
    if (!image) throw ScriptFault(Name() + " has nothing to show");
    return *image;
}

bool InteractItem::TakesHits() const { return (image || mySkg) && Look().CatchesTouches(); }

void InteractItem::SetTakesHits(bool on) {
    if (image || mySkg) Look().SetCatchesTouches(on);
}

void InteractItem::ShowPicture(const std::string& name) {
    if (image) image->SetSprite(picture->Assets().Picture(name));
}

void InteractItem::ShowAtOwnSize(const std::string& name, float scale) {
    ShowPicture(name);
    // A sprite without a name counts as missing, and the node then keeps its size. Otherwise a
    // picture of 40 by 30 at scale 2 makes it 80 by 60.
    const bool exists = image && !image->GetSprite().name.empty();
    if (exists) node->SetSize(image->GetSprite().Size() * scale);
}

// States count from 1 in connectedItems. With the list "a", "", "null", state 1 shows "a", state 2
// calls HidePickFunc, state 3 leaves the picture alone and state 4 does nothing. State 0 goes back
// to the element's own picture, but only if the list isn't empty.
void InteractItem::ShowStatePicture() {
    if (connectedItems.empty() || currentState > std::ssize(connectedItems)) return;
    if (currentState < 1) return ShowPicture(Name());
    const std::string& name = connectedItems[static_cast<size_t>(currentState - 1)];
    if (name.empty())
        HidePickFunc();
    else if (name != "null")
        ShowPicture(name);
}

// ---- figures

void InteractItem::InitAnim(const std::string& assetName) {
    Log::Write("Init Anim asset Name: " + assetName);
    animations = ScriptText::ListOrNone(myinfo.animations);
    animloops = ScriptText::ListOrNone(myinfo.animloops);
    animIndex = 0;
    if (!mySkg) mySkg = node->Add<Skeleton>();
    DressFigure();
    if (IsFriend(assetName)) restingScale *= friendsScale;
    if (myinfo.AnimNeedCompleteEvent) mySkg->onComplete.Set(this, &InteractItem::AnimComplete);
    // Comes last, when the figure has its data and its handler, so that the end of the first
    // animation is reported too.
    if (myinfo.playAnimAuto) PlayAnimation();
}

// A friend is loaded by its path, with an optional skin after the colon; another figure comes from
// the level's assets and is registered under the element's name.
void InteractItem::DressFigure() {
    const std::string& asset = myinfo.animDataAsset;
    if (!IsFriend(asset)) return mySkg->SetData(Name(), picture->Assets().Figure(asset));
    const Names pathAndSkin = Joined::Split(asset, ':');
    mySkg->SetData(pathAndSkin[0]);
    if (pathAndSkin.size() > 1) mySkg->SetSkin(pathAndSkin[1]);
}

// A copy is only a look: it has no actions, and the level doesn't know it.
void InteractItem::OnCopied(const Component& original) {
    const auto& from = static_cast<const InteractItem&>(original);
    // These two come first because DressFigure reads both.
    picture = from.picture;
    myinfo = from.myinfo;
    if (!from.mySkg) return;
    // The copied node brings its own Skeleton, so it is fetched here and not added as in InitAnim.
    mySkg = node->Get<Skeleton>();
    DressFigure();
    if (!from.mySkg->Playing().empty()) Play(from.mySkg->Playing(), from.playsLoop);
}

// animIndex may run past the end, since AnimComplete raises it without a check; this test is what
// stops PlayAnimation there.
bool InteractItem::HasAnimation() const { return animIndex >= 0 && animIndex < std::ssize(animations); }

// animloops runs parallel to animations. Where it is shorter, or holds something other than
// exactly "true", the animation plays once.
bool InteractItem::AnimationLoops() const {
    return animIndex >= 0 && animIndex < std::ssize(animloops) &&
           animloops[static_cast<size_t>(animIndex)] == "true";
}

void InteractItem::Play(const std::string& animation, bool loop) {
    // Kept for AnimComplete, which ignores loops, and for OnCopied, which plays the copy the same
    // way.
    playsLoop = loop;
    mySkg->Play(animation, loop);
}

void InteractItem::PlayAnimation() {
    if (HasAnimation()) Play(animations[static_cast<size_t>(animIndex)], AnimationLoops());
}

void InteractItem::setStartAnim() {
    // The animation is chosen when the delay ends, so a change of animIndex in between counts.
    After(0.02f, [this] { PlayAnimation(); });
}

void InteractItem::AnimComplete(int, const std::string&) {
    // Only an animation that plays once moves the element on to its next state.
    if (playsLoop) return;
    animIndex++;
    setStateInfo();
}

// ---- while it is dragged

void InteractItem::ChangeToDragPic() {
    if (!myinfo.dragPic.empty()) ShowAtOwnSize(myinfo.dragPic, scaleParm);
}

void InteractItem::BackToNormalPic() {
    // An image gets its own picture and size back, as the drag picture may have changed both. A
    // figure goes to its first animation and its resting scale.
    if (!IsFigure(Name())) return ShowAtOwnSize(Name(), scaleParm);
    if (!animations.empty()) Play(animations[0], false);
    node->SetScale(restingScale);
}

// Compares the position with the line where x equals y. With checkType 1, (3, 2) gives the changed
// pose and (2, 3) the base one; with checkType 2 it is the other way round. A point on the line
// gives the base pose in both.
void InteractItem::checkY(Vec2 worldPosition) {
    constexpr int changesBelowDiagonal = 1, changesAboveDiagonal = 2;
    const auto [x, y] = worldPosition;
    if (myinfo.checkType == changesBelowDiagonal) x > y ? BecomeChangeAnim() : BecomeBaseAnim();
    if (myinfo.checkType == changesAboveDiagonal) x < y ? BecomeChangeAnim() : BecomeBaseAnim();
}

void InteractItem::BecomeChangeAnim() {
    // The flag lets only a real change through, so repeated calls on the same side of the line
    // don't restart the animation or the sound. Animation 1 leads to the changed pose and
    // animation 2 back; without them there is still the sound.
    if (std::exchange(changedPose, true)) return;
    if (animations.size() > 1) Play(animations[1], false);
    AudioManager::PlaySwitchPicSound();
}

void InteractItem::BecomeBaseAnim() {
    if (!std::exchange(changedPose, false)) return;
    if (animations.size() > 2) Play(animations[2], false);
    AudioManager::PlaySwitchPicSound();
}

// ---- small motions

// A new shake begins from rest, or the element would keep what is left of the last one.
void InteractItem::Shake() {
    shaking.Kill(true);
    shaking = ShakePosition(node, 0.3f, 10, 10, 90);
    Keep(shaking);
}

// Two low hops, then a high one.
void InteractItem::LoopMove() {
    // Runs through 1, 2, 0, and 0 is the high hop.
    loopTimes = (loopTimes + 1) % 3;
    const bool high = loopTimes == 0;
    const float rise = high ? Random::Range(50.f, 80.f) : Random::Range(30.f, 50.f);
    const float seconds = high ? Random::Range(0.4f, 0.6f) : Random::Range(0.2f, 0.4f);
    // Two yoyo loops go up and back down, so the next hop starts from the same height. With a
    // single loop the element would climb, since the rise is added to where it stands.
    Keep(MoveLocalY(node, node->LocalPosition().y + rise, seconds).SetLoops(2, Loop::Yoyo).OnComplete([this] {
        LoopMove();
    }));
}

// ---- masks and strips

void InteractItem::createMask() {
    if (!myinfo.needMask) return;
    // The band takes over the node's parent, height and place before the node moves into it; from
    // then on the node's parent is the band. Without a parentMaskWidth the band is as wide as the
    // template's background.
    const Ref<Node> band = Node::Make("Band", node->Parent());
    const float width =
        myinfo.parentMaskWidth != 0 ? myinfo.parentMaskWidth : picture->templateBgRT->Size().x;
    band->SetSize({width, node->Size().y});
    band->SetLocalPosition(node->LocalPosition());
    band->Add<Mask>();
    band->SetAsFirstSibling();
    node->SetParent(band);
}

void InteractItem::ScrollMakeCopy() {
    if (!myinfo.needScroll) return;
    const Ref<EndlessStrip> strip = node->Add<EndlessStrip>();
    strip->width = node->Size().x;
    // One width to the left of the start: at x 100 and width 800 checkPos is -700, and the copy
    // below starts at 900, edge to edge with the original.
    strip->checkPos = node->AnchoredPosition().x - strip->width;
    const Ref<Node> copy = picture->Copy(*node);
    copy->SetSiblingIndex(node->SiblingIndex());
    copy->SetAnchoredPosition(node->AnchoredPosition() + Vec2{strip->width, 0});
    // Copied riders are only looks until Init gives them the record of their original. The two are
    // paired by child index, so the copy's children must be in the same order.
    for (int i = 0; i < node->ChildCount(); i++)
        if (const Ref<InteractItem> rider = node->Child(i)->Get<InteractItem>())
            copy->Child(i)->Get<InteractItem>()->Init(picture->RecordOf(rider->Name()), picture);
}

// ---- labels

void InteractItem::AddLabel() {
    // The bubbles of these speakers have their middles elsewhere.
    static constexpr std::pair<std::string_view, Vec2> shifts[] = {
        {"wang", {0, 60}}, {"hong", {0, 33}}, {"tuan", {0, 26}}, {"chun", {-21, 0}}};
    const Ref<Node> label = picture->labelPrefab.Make(node);
    // A part of the name is enough, and the first match in the list wins: a name with both "wang"
    // and "hong" in it gets {0, 60}. Without a match the label stays where the prefab puts it.
    const auto shift =
        std::ranges::find_if(shifts, [&](const auto& it) { return Name().find(it.first) != Name().npos; });
    if (shift != std::end(shifts)) label->SetAnchoredPosition(shift->second);
    label->SetSize(label->Size() * scaleParm);
    showTxt = label->Get<Text>();
}

void InteractItem::ShowWords(const std::string& text) {
    // AddLabel sets showTxt, so it has to run first; otherwise the fault ends the script run.
    if (!showTxt) throw ScriptFault(Name() + " has no label");
    showTxt->SetText(text);
}

// ---- pop-ups

void InteractItem::showDetailObj() { picture->ShowDetail(Name()); }

void InteractItem::ShowLockObj() {
    // The lock is made at the first call and kept, so later calls only switch it on again.
    if (lockObj)
        lockObj->SetActive(true);
    else
        lockObj = picture->MakeLock(*node);
}
