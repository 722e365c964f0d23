#pragma once
#include <string>

#include "engine/scene/component.h"

class Text;

// "Really?", before the player logs out or deletes the account.
class UILogoutDialog : public Component {
public:
    Event<> OnClickLogoutCallback;  // the player said yes; forgotten after each answer

    void Init(int type);  // 0 logging out, 1 deleting the account

    void OnClickBtnOKCallback();
    void OnClickBtnCancelCallback();

    CALLS(Init, OnClickBtnOKCallback, OnClickBtnCancelCallback)

private:
    void Close();

    Ref<Text> titleText, contentText;
    std::string title1 = "退出登录", content1 = "退出登录后将不会保存你的游戏进度，确认退出登录吗？";
    std::string title2 = "注销账号", content2 = "注销用户后将删除您所有的记录和个人信息！是否注销账号？";
    bool isDeleting = false;

    FIELDS(titleText, contentText, title1, content1, title2, content2)
};
