#pragma once
#include <vector>

#include "engine/scene/component.h"

class Particles;
class Text;

// The heart beside a friend who has grown fonder: it fills like a glass, and a "+5" floats away from it.
class HeartProgressBubble : public Component {
public:
    void Init(int role);  // and hides
    // Prepares the rise by `amount` to `cur` of `max` in this level.
    void Upgrade(int amount, int cur, int max, int level);
    void ShowUpAnim();  // a small heart has arrived; the first one starts the rise
    void SetTextDir(bool isFaceLeft);
    void setWaterYpos(float yPercent);  // from 1 on it fills from the bottom again

private:
    void OnFrame() override;

    Ref<Node> targetParent;  // as high as the water gets
    std::vector<Ref<Node>> waterWaves;
    Ref<Text> upText, lvText;
    Ref<Particles> lvUpParticle;

    int roleID = 0;
    Vec2 originTextPos;
    float originWavePosY = 0;
    float lastWavePosY = 0, targetWavePosY = 0;  // shares of the height
    bool UpGrade = false;                        // it is rising
    float alpha = 1, showTimer = 2, speedTimer = 0;

    FIELDS(targetParent, waterWaves, upText, lvText, lvUpParticle)
};

// A piece of the water in that heart. Two of them follow each other to the left, without end.
class HeartWaterMove : public Component {
public:
    float EmptyY() const;  // just below the heart

private:
    void OnFrame() override;

    Ref<Node> targetParent;
    float XLimit = 220;
    FIELDS(targetParent, XLimit)
};
