#pragma once
#include "engine/scene/scenes.h"
#include "game/level/props/panels.h"

class Button;
class ClipPlayer;
class Image;

// "How do you like the game?" Five stars lead to the store, fewer to the form for advice.
class CommentDialog : public RatingPanel {
public:
    void OnTapStarClick(int starIndex);
    void OnGradeButtonClick();
    void OnFeedbackButtonClick();
    void OnCloseButtonClick();

private:
    void OnStart() override;
    Routine WaitForNewItem();
    void InitStat();
    void LightStars(int count);
    void Close();

    Ref<Button> gradeButton;
    std::vector<Ref<Image>> stars;
    Ref<ClipPlayer> selfAnim;
    Template commonTips;
    int evaluateStarNum = 0;
    bool closing = false;

    FIELDS(gradeButton, stars, selfAnim, commonTips)
    CALLS(OnTapStarClick, OnGradeButtonClick, OnFeedbackButtonClick, OnCloseButtonClick)
};
