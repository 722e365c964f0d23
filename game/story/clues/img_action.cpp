/*
 * Reads the steps of a clue item's lists from scene files and carries them out. Run either hands a
 * copy of the step to the level's timer or goes straight to Perform, which switches on the kind.
 * Some kinds act on the objects the step refers to; the others send an event, through which the
 * level's panel counts finds, moves the progress and plays sounds without the step knowing it.
 */
#include "game/story/clues/img_action.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/story/clues/event_dispatcher.h"
#include "game/story/clues/img_item.h"
#include "game/story/clues/mini_game_timer_mgr.h"
#include "game/story/clues/texture_effects.h"

using Kind = ActionType;

// ---- in scene files

static Fields FieldsOf(ImgAction& step) {
    // The macro uses the member names themselves as the words in scene files, odd spellings
    // included, so renaming a member breaks the scenes that write it. The item is left out because
    // ImgItem sets it when it is created.
    Fields fields;
#define ADD(member) fields.Add(#member, step.member);
    FIELDS_EACH(ADD, Target, Delay, Time, Pos, Size, AudioRes, DesTxt, SkeletonView, AnimationName, IsLoop,
                FlyIconName, IconUIName, TitpId, TitpDes, isRaycast, UpdateProgressVaule,
                UpdateConditionsValue, UpdateSpeedValue, Color, handleType, Image)
#undef ADD
    return fields;
}

bool FieldType<ImgAction>::Read(ImgAction& step, const SceneValue& value, const SceneFinder& finder) {
    const std::vector<SceneValue>& words = value.list;
    // A kind plus pairs makes an odd count: [Move, Target, leaf] passes, [Move, Target] fails. An
    // empty list is even, so it is turned down before words[0] is touched.
    if (words.size() % 2 == 0 || !FieldType<Kind>::Read(step.ActionType, words[0], finder)) return false;
    const Fields fields = FieldsOf(step);
    for (size_t i = 1; i < words.size(); i += 2) {
        const Field* field = fields.Find(words[i].text);
        // One unknown name or bad value fails the whole step, though the fields read before it are
        // already set.
        if (!field || !field->kind->read(field->place, words[i + 1], finder)) return false;
    }
    return true;
}

void FieldType<ImgAction>::Copy(ImgAction& to, const ImgAction& from, const CopyMap& copies) {
    // Plain assignment leaves the references at the original's objects; Repoint then leads them to
    // the copies. A new Ref member has to join this list, or a copied level would act on its
    // template.
    to = from;
    for (AnyRef* reference :
         std::initializer_list<AnyRef*>{&to.item, &to.Target, &to.SkeletonView, &to.Image})
        Repoint(*reference, copies);
}

// ---- running

// What counts is never put off: it could land in the next level.
static bool CanWait(Kind kind) {
    // A Delay on a kind that isn't listed here is ignored and the step runs at once.
    static constexpr Kind kinds[] = {
        Kind::Show, Kind::Hide,          Kind::PlayAudio,  Kind::PlaySkeletonAnimation,
        Kind::Move, Kind::ShowDialogBox, Kind::SetRaycast, Kind::SkeletonColor};
    return std::ranges::count(kinds, kind) > 0;
}

void ImgAction::Run() const {
    if (Delay != 0 && CanWait(ActionType))
        MiniGameTimerMgr::Instance->Delay(Delay, [step = *this] { step.Perform(); });
    else
        Perform();
}

template <class T>
Ref<T> ImgAction::OnTarget() const {
    return Target ? Target->Get<T>() : nullptr;
}

static void CatchTouches(const Ref<Graphic>& picture, bool on) {
    if (picture) picture->SetCatchesTouches(on);
}

void ImgAction::Perform() const {
    switch (ActionType) {
        case Kind::Show:
        case Kind::Hide:
            if (Target) Target->SetActive(ActionType == Kind::Show);
            return;
        case Kind::PlayAudio:
            return EventDispatcher::Send(EventName::PlayAudioAction, AudioRes);
        case Kind::PlaySkeletonAnimation:
            if (!SkeletonView) return;
            // Without this, whatever the last animation changed and the new one doesn't set would
            // stay as it was.
            SkeletonView->ToSetupPose();
            return SkeletonView->Play(AnimationName, IsLoop);
        case Kind::Move:
            if (Target) MoveAnchored(Target, Pos, Time);
            return;
        case Kind::ShowDialogBox:
            return ShowDialogBox();
        case Kind::FindOne:
            Log::Write("通知完成一个");
            if (item) item->isComplete = true;
            return EventDispatcher::Send(EventName::Complete_One);
        case Kind::FlyIcon:
            return FlyIcon();
        case Kind::Titp:
            return EventDispatcher::Send(EventName::UpdateTitpId, TitpId);
        case Kind::SetRaycast:
            return CatchTouches(OnTarget<Graphic>(), isRaycast);
        case Kind::ProgressValue:
            Log::Write(Format("通知进度条数值更新：{}", UpdateProgressVaule));
            return EventDispatcher::Send(EventName::UpdateProgressValue, UpdateProgressVaule);
        case Kind::SkeletonColor:
            if (SkeletonView) SkeletonView->SetColour(Color);
            return;
        case Kind::SetHandleType:
            if (!item) return;
            // This changes the item that owns the step, not Target. The item then stops catching
            // touches, so a later SetRaycast step has to turn them on again if the new gesture
            // needs them.
            item->handleType = handleType;
            return CatchTouches(item->node->Get<Graphic>(), false);
        case Kind::ImageColor:
            if (Image) Image->SetColour(Color);
            return;
        case Kind::Conditions:
            // The counter may reach its goal here and run its own list inside this call, before
            // the next step of the current list.
            if (const auto counter = OnTarget<ImgItem>()) counter->ConditionsRun(UpdateConditionsValue);
            return;
        case Kind::UpdateTextureMove:
            if (const auto effect = OnTarget<TextureMaterialMove>()) effect->UpdateSpeed(UpdateSpeedValue);
            return;
        case Kind::UpdateTextureRotation:
            if (const auto effect = OnTarget<TextureRotation>()) effect->UpdateSpeed(UpdateSpeedValue);
            return;
        case Kind::PlayTextureMove:
            if (const auto effect = OnTarget<TextureMaterialMove>()) effect->Play();
            return;
        case Kind::PlayTextureRotation:
            if (const auto effect = OnTarget<TextureRotation>()) effect->Play();
            return;
        // None and BeginDrag end here without effect.
        default:
            return;
    }
}

void ImgAction::ShowDialogBox() const {
    if (!Target) return;
    Log::Write((Delay != 0 ? "延时播放气泡" : "播放气泡") + Target->name);
    // A pop still under way is brought to its end first. Otherwise the scale read below could be
    // one from halfway, and the bubble would grow back to that smaller size.
    Tweens::Kill(Target.Get(), true);
    Target->SetActive(true);
    Target->SetSize(Size);
    Target->SetLocalPosition(Pos);
    if (const Ref<Node> words = Target->Find("txt"); words && words->Get<Text>())
        words->Get<Text>()->SetText(DesTxt);
    const Vec2 fullScale = Target->Scale();
    Target->SetScale(fullScale * 0.7f);
    ScaleTo(Target, fullScale, 0.25f).SetEase(Ease::OutBack);
    EventDispatcher::Send(EventName::PlayDialogAudioAction, AudioRes);
    // For a bubble, Time is how long it stays, counted from now and not from the end of the pop.
    MiniGameTimerMgr::Instance->Delay(Time, [bubble = Target] {
        if (bubble) bubble->SetActive(false);
    });
}

void ImgAction::FlyIcon() const {
    // The icon starts from Target if there is one, else from the item that owns the step. With
    // neither, or without an icon name, nothing is sent.
    const Ref<Node> start = Target ? Target : item ? item->node : nullptr;
    if (!FlyIconName.empty() && start)
        EventDispatcher::Send(EventName::FlyIcon, FlyIconName, start, IconUIName);
}
