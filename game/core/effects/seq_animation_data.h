#pragma once
#include <string>

#include "engine/motion/tween.h"
#include "game/core/tools/vec3.h"

// What a sequence of a scene changes.
enum class SeqDtAnimationType {
    None,
    Move,
    LocalMove,
    Rotation,
    LocalRotation,
    Scale,
    Color,
    Text,
    AnchoredMove,
    Fade,
    TextNumTo,
    Light2DIntensity
};
template <>
inline constexpr std::string_view EnumNames<SeqDtAnimationType>[] = {
    "None",  "Move", "LocalMove",    "Rotation", "LocalRotation", "Scale",
    "Color", "Text", "AnchoredMove", "Fade",     "TextNumTo",     "Light2DIntensity"};

enum class SeqDtAnimaitonLoopType { None, Restart, Yoyo, Incremental };
template <>
inline constexpr std::string_view EnumNames<SeqDtAnimaitonLoopType>[] = {"None", "Restart", "Yoyo",
                                                                         "Incremental"};

enum class SeqAimationDataType { Append, AppendInterval };
template <>
inline constexpr std::string_view EnumNames<SeqAimationDataType>[] = {"Append", "AppendInterval"};

template <>
inline constexpr std::string_view EnumNames<Ease>[] = {
    "Linear",   "InSine",     "OutSine", "InOutSine", "InQuad",     "OutQuad",  "InOutQuad", "InCubic",
    "OutCubic", "InOutCubic", "InQuint", "OutQuint",  "InOutQuint", "InBack",   "OutBack",   "InOutBack",
    "InCirc",   "OutCirc",    "InExpo",  "OutExpo",   "OutElastic", "OutBounce"};

// One step of a scene's sequence: a change or a pause. A scene writes its values in this order and may leave
// out the last ones: [Append, Scale, 0.5, OutBack, "1.2,1.2"], [AppendInterval, None, 1].
struct SeqAnimationData {
    SeqAnimationData() = default;
    SeqAnimationData(SeqAimationDataType dataType, SeqDtAnimationType animationType)
        : DataType(dataType), AnimationType(animationType) {}

    SeqAimationDataType DataType = SeqAimationDataType::Append;
    SeqDtAnimationType AnimationType = SeqDtAnimationType::None;  // a note: the sequence's own kind counts
    float Interval = 0;                                           // seconds
    ::Ease Ease = ::Ease::Linear;
    Vec3 Vector3;     // where a move, turn or scale ends
    std::string Str;  // the last colour or text
    float Float = 0;  // the last alpha or number
};
PLAIN_FIELD(SeqAnimationData, "a step: [Append, Scale, 0.5, Linear, \"1.2,1.2\"]");
