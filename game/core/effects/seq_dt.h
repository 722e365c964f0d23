#pragma once
#include <optional>

#include "engine/scene/component.h"
#include "game/core/effects/seq_animation_data.h"

// A small film about one thing on the screen, written in the scene: steps one after the other, maybe again
// and again. Buttons and clips of the scene may start and stop it.
class SeqDt : public Component {
public:
    bool IsPlaying() const;  // also while paused
    void Play();             // from the beginning
    void Kill();             // and back to how it was
    void Pause() {
        if (_seq) _seq->Pause();
    }
    void ContinuePlay() {
        if (_seq) _seq->Resume();
    }
    void ResetInitValue();
    void SetAnimationDatas(int index, const SeqAnimationData& data);

    static Colour HexToColor(const std::string& hex);  // "#FF0000", "0xFF000080"
    static Colour ToAlpha(const Colour& color, float a) { return {color.r, color.g, color.b, a}; }
    // On the curve from `start` to `end` that `control` pulls at; the start itself is left out.
    static std::vector<Vec2> GetBezierPath(Vec2 start, Vec2 control, Vec2 end, int points);
    static Vec2 GetBezierPoint(float t, Vec2 p0, Vec2 p1, Vec2 p2);

    Ref<Node> TargetTra;
    SeqDtAnimationType AnimationType = SeqDtAnimationType::None;  // of all steps
    std::string ID;
    bool PlayAtCreation = false;
    std::string TwID;  // tells this sequence from those of the same ID on other things
    bool IsLoops = false;
    bool IsBezier = false;
    int BezierPointNum = 10;
    Vec3 BezierControlPos;
    int Loops = -1;
    SeqDtAnimaitonLoopType LoopType = SeqDtAnimaitonLoopType::None;
    Vec3 InitV3;
    std::string InitStr;
    float InitFloat = 0;
    std::vector<SeqAnimationData> AnimationDatas;
    BoundEvent<> onStart, onComplete, onStepComplete, onUpdate;

private:
    void OnCreate() override;
    void SetAppend(const SeqAnimationData& data);
    void SetAppendInterval(const SeqAnimationData& data);
    Tween Change(const SeqAnimationData& data) const;  // none when the target lacks what it would change
    Tween Move(const SeqAnimationData& data) const;
    void SetLoop();
    void SetCallBack();

    std::optional<Sequence> _seq;  // none until it first plays
    FIELDS(TargetTra, AnimationType, ID, PlayAtCreation, IsLoops, IsBezier, BezierPointNum, BezierControlPos,
           Loops, LoopType, InitV3, InitStr, InitFloat, AnimationDatas, onStart, onComplete, onStepComplete,
           onUpdate)
    CALLS(Play, Kill, Pause, ContinuePlay, ResetInitValue)
};
