#pragma once
#include <string>

#include "engine/core/task.h"
#include "engine/scene/component.h"
#include "engine/scene/scenes.h"

class InputField;
class Text;

// "Who plays?": name and identity number, as the law wants it. Minors outside their hour can only leave the
// game; adults never see it again.
class CertifictionPanel : public Component {
public:
    void Init(bool isHoliday);  // may minors play now? Hides itself from those who need not answer
    void ShowPanel();
    bool IsAsking() const;  // neither hidden nor leaving
    void BeginPlayHour();   // a minor who was told to rest may go on
    void EndPlayHour() { holiday = false; }

    void submit();
    Task<> SendToVerify(std::string name, std::string id);
    void Hide();  // the close button
    void ChildQuit();
    void FirstConfirm();
    void SecondConfirm();
    void NonFinishTipConfirm();
    void OnClickDetailInfo();

private:
    void OnCreate() override;
    void HidePanel();
    void Say(const std::string& words);
    void AttemptFailed();

    Ref<Node> allWinParent, CertifictionWindow;
    Ref<InputField> nameInput, IDInputField;
    Ref<Text> hint;  // under the fields
    Ref<Node> loading, firstTip, SecondTip, NonFinishTip, NonAdultTip, fcmReward;
    Template networkError;

    bool holiday = false;
    bool closing = false;
    int request = 0;  // the last one sent; answers to older ones don't count

    FIELDS(allWinParent, CertifictionWindow, nameInput, IDInputField, hint, loading, firstTip, SecondTip,
           NonFinishTip, NonAdultTip, fcmReward, networkError)
    CALLS(submit, Hide, ChildQuit, FirstConfirm, SecondConfirm, NonFinishTipConfirm, OnClickDetailInfo)
};
