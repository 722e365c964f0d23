#pragma once
#include "engine/draw/text.h"

// What the jigsaw's tutorial has to say in its second step.
class Game2TutorialWordBubble : public Component {
public:
    void SetTutorialTextContent(std::string content) { tutorialText->SetText(std::move(content)); }

private:
    Ref<Text> tutorialText;
    FIELDS(tutorialText)
};
