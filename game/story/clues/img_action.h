/*
 * Defines what a step in a clue level can say: the gestures that start a list, the kinds of step,
 * and one struct with the values for every kind. Each kind uses a few of the fields and ignores
 * the rest. The tables of names and the FieldType specialization let the scene reader turn text
 * into these values, and the reader's copier duplicate them.
 */
#pragma once
#include <string>

#include "engine/core/geometry.h"
#include "engine/scene/fields.h"

class Image;
class ImgItem;
class Skeleton;

// What makes an item run its list.
enum class HandleType {
    None,
    OnClick,
    Drag,
    Slide,
    Drop,
    // The four directions have to stay together, with Slide_Right first and Slide_Up last, because
    // ImgItem recognises a swipe by that range.
    Slide_Right,
    Slide_Left,
    Slide_Down,
    Slide_Up,
    Automatic_Play,
    Conditions_Run
};
// The names match the enumerators by position, so a new one goes into both lists at the same
// place.
template <>
inline constexpr std::string_view EnumNames<HandleType>[] = {
    "None",       "OnClick",    "Drag",     "Slide",          "Drop",          "Slide_Right",
    "Slide_Left", "Slide_Down", "Slide_Up", "Automatic_Play", "Conditions_Run"};

// A new kind needs its name below and a case in Perform; it also needs an entry in CanWait if its
// Delay is to count.
enum class ActionType {
    None,
    Show,
    Hide,
    PlayAudio,
    PlaySkeletonAnimation,
    Move,
    ShowDialogBox,
    FindOne,
    FlyIcon,
    Titp,
    SetRaycast,
    ProgressValue,
    BeginDrag,
    SkeletonColor,
    SetHandleType,
    ImageColor,
    Conditions,
    UpdateTextureMove,
    UpdateTextureRotation,
    PlayTextureMove,
    PlayTextureRotation
};
template <>
inline constexpr std::string_view EnumNames<ActionType>[] = {"None",
                                                             "Show",
                                                             "Hide",
                                                             "PlayAudio",
                                                             "PlaySkeletonAnimation",
                                                             "Move",
                                                             "ShowDialogBox",
                                                             "FindOne",
                                                             "FlyIcon",
                                                             "Titp",
                                                             "SetRaycast",
                                                             "ProgressValue",
                                                             "BeginDrag",
                                                             "SkeletonColor",
                                                             "SetHandleType",
                                                             "ImageColor",
                                                             "Conditions",
                                                             "UpdateTextureMove",
                                                             "UpdateTextureRotation",
                                                             "PlayTextureMove",
                                                             "PlayTextureRotation"};

// One step of an item's list. A scene writes its kind, then names and values by turns:
//
//     [Move, Target, leaf, Pos, "120,-40", Time, 0.3]
//
// A step that misses its object does nothing.
struct ImgAction {
    // Null in the lists for the start and the failed end of a drag. There SetHandleType does
    // nothing, FindOne marks no item, and FlyIcon needs a Target.
    Ref<ImgItem> item;  // whose main list it is in
    ::ActionType ActionType = ActionType::None;
    Ref<Node> Target;
    // Time is how long a Move takes, or how long a bubble stays.
    float Delay = 0, Time = 0;  // seconds
    // Move takes Pos as an anchored position, a bubble as a local one; Size is for bubbles.
    Vec2 Pos, Size;
    std::string AudioRes, DesTxt;
    Ref<Skeleton> SkeletonView;
    std::string AnimationName;
    bool IsLoop = false;
    std::string FlyIconName, IconUIName;
    int TitpId = 0;
    std::string TitpDes;
    bool isRaycast = false;
    // For a progress bar the first is in percent, so 25 adds a quarter. The second is added to the
    // counter on Target.
    float UpdateProgressVaule = 0, UpdateConditionsValue = 0, UpdateSpeedValue = 0;
    Colour Color;
    // The gesture that SetHandleType gives the item. ImgItem also looks at it on start, to learn
    // whether a moving finger will be wanted later.
    HandleType handleType = HandleType::None;
    Ref<::Image> Image;

    void Run() const;  // now, or after its delay if it is of a kind that can wait

private:
    void Perform() const;
    void ShowDialogBox() const;
    void FlyIcon() const;
    template <class T>
    Ref<T> OnTarget() const;
};

template <>
struct FieldType<ImgAction> {
    static constexpr const char* expects = "a step: [Kind, field, value, ...]";
    static bool Read(ImgAction& step, const SceneValue& value, const SceneFinder& finder);
    static void Copy(ImgAction& to, const ImgAction& from, const CopyMap& copies);
};
