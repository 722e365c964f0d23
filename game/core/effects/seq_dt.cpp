/*
 * Builds and runs one tween sequence on TargetTra from the steps in AnimationDatas. Play names it,
 * ends what runs under that name, puts the target back to its Init values, then turns each step
 * into a tween or a pause and sets loops and events last. The component's AnimationType decides
 * what changes, on reset and in each step alike, so the Init values also serve as the starting
 * point of curves and counted numbers.
 */
#include "game/core/effects/seq_dt.h"

#include <cmath>
#include <cstring>
#include <numbers>
#include <stdexcept>

#include "engine/core/format.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"

namespace {

// Tells things apart for the whole run, also those that are made and gone.
class Numbered : public Component {
public:
    static int Of(Node& node) {
        const Ref<Numbered> known = node.Get<Numbered>();
        return (known ? known : node.Add<Numbered>())->number;
    }

private:
    static inline int last = 0;
    const int number = ++last;
};

Ref<Graphic> Picture(const Node& node) {
    if (const Ref<Image> image = node.Get<Image>()) return image;
    return node.Get<RawImage>();
}

// What a fade acts on: the whole figure counts as one picture.
Ref<Graphic> Visible(const Node& node) {
    // The first match wins: a node with both an Image and a Text fades only the Image.
    if (const Ref<Graphic> picture = Picture(node)) return picture;
    if (const Ref<Skeleton> figure = node.Get<Skeleton>()) return figure;
    return node.Get<Text>();
}

// The angle of the node's x axis on the canvas, in degrees from -180 to 180. No node counts as
// unturned, for a target without a parent.
float WorldRotation(const Node* node) {
    if (!node) return 0;
    const Matrix& place = node->ToCanvas();
    return std::atan2(place.b, place.a) * 180 / std::numbers::pi_v<float>;
}

// A turn on the screen, as the target's own coordinates have it.
float OwnRotation(const Node& target, float onScreen) {
    // With the parent at 30 degrees, 90 on the screen is 60 in the target's own terms.
    return onScreen - WorldRotation(target.Parent().Get());
}

}  // namespace

void SeqDt::OnCreate() {
    if (PlayAtCreation) Play();
}

bool SeqDt::IsPlaying() const { return !TwID.empty() && Tweens::Find(TwID).IsRunning(); }

void SeqDt::Play() {
    TwID = ID + std::to_string(Numbered::Of(*TargetTra));
    // This comes after the name is set, so that a former run under it ends, and before the new
    // sequence exists, which would otherwise be killed too.
    Kill();
    _seq.emplace().SetOwner(this).SetId(TwID);
    for (const SeqAnimationData& data : AnimationDatas) {
        SetAppend(data);
        SetAppendInterval(data);
    }
    SetLoop();
    SetCallBack();
}

// Works before the first Play as well: without a name there is no tween to end, and only the reset
// happens. TargetTra must be set.
void SeqDt::Kill() {
    if (!TwID.empty()) Tweens::Kill(TwID);
    ResetInitValue();
}

void SeqDt::ResetInitValue() {
    Node& target = *TargetTra;
    switch (AnimationType) {
        case SeqDtAnimationType::Move:
            return target.SetWorldPosition(InitV3.Flat());
        case SeqDtAnimationType::LocalMove:
            return target.SetLocalPosition(InitV3.Flat());
        case SeqDtAnimationType::AnchoredMove:
            return target.SetAnchoredPosition(InitV3.Flat());
        case SeqDtAnimationType::Rotation:
            return target.SetRotation(OwnRotation(target, InitV3.z));
        case SeqDtAnimationType::LocalRotation:
            return target.SetRotation(InitV3.z);
        case SeqDtAnimationType::Scale:
            return target.SetScale(InitV3.Flat());
        case SeqDtAnimationType::Color:
            if (const Ref<Graphic> picture = Picture(target)) picture->SetColour(HexToColor(InitStr));
            return;
        case SeqDtAnimationType::Fade:
            if (const Ref<Graphic> graphic = Visible(target)) graphic->SetAlpha(InitFloat);
            return;
        case SeqDtAnimationType::Text:
            if (const Ref<Text> text = target.Get<Text>()) text->SetText(InitStr);
            return;
        case SeqDtAnimationType::TextNumTo:
            if (const Ref<Text> text = target.Get<Text>()) text->SetText(Format("{}", InitFloat));
            return;
        case SeqDtAnimationType::None:
        case SeqDtAnimationType::Light2DIntensity:
            return;
    }
}

void SeqDt::SetAppend(const SeqAnimationData& data) {
    if (data.DataType != SeqAimationDataType::Append) return;
    // A target that lacks the needed part gives an empty tween. The step is then dropped together
    // with its seconds, and the next one moves up.
    if (Tween tween = Change(data); tween.state) _seq->Append(tween.SetEase(data.Ease));
}

void SeqDt::SetAppendInterval(const SeqAnimationData& data) {
    if (data.DataType == SeqAimationDataType::AppendInterval) _seq->Wait(data.Interval);
}

Tween SeqDt::Change(const SeqAnimationData& data) const {
    const float seconds = data.Interval;
    Node& target = *TargetTra;
    switch (AnimationType) {
        case SeqDtAnimationType::Move:
        case SeqDtAnimationType::LocalMove:
            return Move(data);
        case SeqDtAnimationType::AnchoredMove:
            return MoveAnchored(TargetTra, data.Vector3.Flat(), seconds);
        case SeqDtAnimationType::Rotation:
            return RotateTo(TargetTra, OwnRotation(target, data.Vector3.z), seconds);
        case SeqDtAnimationType::LocalRotation:
            return RotateTo(TargetTra, data.Vector3.z, seconds);
        case SeqDtAnimationType::Scale:
            return ScaleTo(TargetTra, data.Vector3.Flat(), seconds);
        case SeqDtAnimationType::Color:
            if (const Ref<Graphic> picture = Picture(target))
                return ColourTo(picture, HexToColor(data.Str), seconds);
            return {};
        case SeqDtAnimationType::Fade:
            if (const Ref<Graphic> graphic = Visible(target)) return FadeTo(graphic, data.Float, seconds);
            // A CanvasGroup is faded only when the node has no picture, figure or text of its own.
            if (const Ref<CanvasGroup> group = target.Get<CanvasGroup>())
                return FadeTo(group, data.Float, seconds);
            return {};
        case SeqDtAnimationType::Text:
            if (const Ref<Text> text = target.Get<Text>()) return TypeText(text, data.Str, seconds);
            return {};
        case SeqDtAnimationType::TextNumTo:
            // Rounding down shows whole numbers: on the way from 0 to 10, a value of 5.7 reads 5.
            if (const Ref<Text> text = target.Get<Text>())
                return TweenNumber(
                    InitFloat, data.Float, seconds,
                    [text](float number) { text->SetText(Format("{}", std::floor(number))); }, text.Get());
            return {};
        case SeqDtAnimationType::None:
        case SeqDtAnimationType::Light2DIntensity:
            return {};
    }
    return {};
}

Tween SeqDt::Move(const SeqAnimationData& data) const {
    const Vec2 to = data.Vector3.Flat();
    const bool inWorld = AnimationType == SeqDtAnimationType::Move;
    if (!IsBezier) return (inWorld ? MoveWorld : MoveLocal)(TargetTra, to, data.Interval);
    // The curve starts at InitV3, in world or local coordinates as the kind of move asks, because
    // the reset in Play has just put the target there.
    std::vector<Vec2> path = GetBezierPath(InitV3.Flat(), BezierControlPos.Flat(), to, BezierPointNum);
    return (inWorld ? MoveAlong : MoveAlongLocal)(TargetTra, std::move(path), data.Interval);
}

void SeqDt::SetLoop() {
    if (!IsLoops) return;
    // None and Restart both end up as Restart.
    _seq->SetLoops(Loops, LoopType == SeqDtAnimaitonLoopType::Yoyo          ? Loop::Yoyo
                          : LoopType == SeqDtAnimaitonLoopType::Incremental ? Loop::Incremental
                                                                            : Loop::Restart);
}

void SeqDt::SetCallBack() {
    _seq->OnStart([this] { onStart.Raise(); })
        .OnComplete([this] { onComplete.Raise(); })
        .OnLoop([this] { onStepComplete.Raise(); })
        .OnUpdate([this] { onUpdate.Raise(); });
}

// Replaces an existing step and never adds one. A negative index becomes huge in the cast, so at()
// throws for it as for one past the end.
void SeqDt::SetAnimationDatas(int index, const SeqAnimationData& data) {
    AnimationDatas.at(static_cast<size_t>(index)) = data;
}

// "0xFF000080" loses its mark and keeps all 8 digits. Any other length is cut to at most 6, and
// what then can't be parsed throws.
Colour SeqDt::HexToColor(const std::string& hex) {
    std::string digits = hex;
    for (const char* mark : {"0x", "#"})
        for (size_t at; (at = digits.find(mark)) != digits.npos;) digits.erase(at, std::strlen(mark));
    Colour colour;
    if (!colour.Parse("#" + digits.substr(0, digits.size() == 8 ? 8 : 6)))
        throw std::runtime_error("\"" + hex + "\" is no colour");
    return colour;
}

// The three weights add up to 1. Halfway they are 0.25, 0.5 and 0.25, so (0,0), (10,20) and (20,0)
// give (10,10).
Vec2 SeqDt::GetBezierPoint(float t, Vec2 p0, Vec2 p1, Vec2 p2) {
    const float left = 1 - t;
    return p0 * (left * left) + p1 * (2 * left * t) + p2 * (t * t);
}

std::vector<Vec2> SeqDt::GetBezierPath(Vec2 start, Vec2 control, Vec2 end, int points) {
    std::vector<Vec2> path;
    // With 10 points t runs 0.1, 0.2 and so on to exactly 1, which lands on `end`. With 0 points
    // or fewer the path is empty.
    for (int i = 1; i <= points; i++)
        path.push_back(
            GetBezierPoint(static_cast<float>(i) / static_cast<float>(points), start, control, end));
    return path;
}
