#pragma once
#include "engine/scene/scenes.h"

class Button;
class InputField;
class StoryRespond;
class Text;

// A few lines for the player to say what they think. It thanks for them; they are neither kept nor sent.
class AdvicePanel : public Component {
public:
    void show(Ref<StoryRespond> row);  // none: the question for a rating has led here
    void submit();
    void ClosePanel();
    int Channel() const { return respondChannel; }

private:
    void OnStart() override { EnableSubmit(false); }
    void OnFrame() override;
    void EnableSubmit(bool on);
    void Raise(bool forTyping);
    void ShowFeedBackSubmitTip();

    Ref<Node> form;
    Ref<InputField> inputField;
    Ref<Button> submitBtn;
    Ref<Text> inputLengthLbl;
    Template FeedBackSubmitTipPrefeb;
    Ref<StoryRespond> StoryRespondPanel;
    int respondChannel = 0;
    bool Foucus = false;  // it stands above the keyboard
    bool BtnEnable = false;
    FIELDS(form, inputField, submitBtn, inputLengthLbl, FeedBackSubmitTipPrefeb)
    CALLS(submit, ClosePanel)
};

namespace Panels {
void ShowAdvice();  // made once in a scene, and used again
}
