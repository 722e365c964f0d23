#pragma once
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"
#include "engine/scene/routine.h"

class Image;
class Text;

// The bar below a question level's picture: the riddle, and a dot for each thing that answers it.
class QuestionTip : public Component {
public:
    int MostDots() const { return static_cast<int>(stepGroup.size()); }
    Ref<Node> Dot(int index) const;
    void ShowDots(int count, int full);
    void PlayDialogeAnim(std::string questionInfo);  // after a moment, in the pieces that '|' marks

private:
    Routine showDialogeAnim(std::string info);

    Ref<Text> questionText;
    std::vector<Ref<Image>> stepGroup;
    Sprite emptyImg, finishImg;
    RoutineHandle dialogueAnim;

    FIELDS(questionText, stepGroup, emptyImg, finishImg)
};
