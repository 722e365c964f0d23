#pragma once
#include "engine/scene/component.h"
#include "game/level/result/finish_msg.h"

class CommonTopBar;

// What stands around a jigsaw or a pair of pictures: the top bar, and at the end the result with its way on.
class PictureLevelUI : public Component {
public:
    Ref<CommonTopBar> topBar;

    void FinishUIInit();
    void ShowTemplateCompletedPanel(int starNum);
    void ReceiveButtonMsgFromTemplateCompletedPanel(FinishMsg buttonMsg);

protected:
    // The mode's ListNumber, and the key under which it remembers a level's first three stars.
    PictureLevelUI(int list, const char* perfectKey) : list(list), perfectKey(perfectKey) {}

    Ref<Node> results;  // above all

    FIELDS(topBar, results)

private:
    const int list;
    const char* const perfectKey;
};
