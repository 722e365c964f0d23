/*
 * Shows the progress of a login as words and a bar. totalCount picks the mode: above 0 the bar
 * follows the levels, at 0 the waiting words stay under a full bar.
 */
#include "game/startup/account/ui_update_info.h"

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"

void UIUpdateInfo::Init(int total, int current) {
    totalCount = total;
    if (total > 0) return RefreshProgress(current);
    currentCount = current;
    ShowWaiting("正在登录,请稍等～～～");
}

void UIUpdateInfo::ShowWaiting(const std::string& words) {
    // This also turns a negative total from Init into 0, the value at which RefreshProgress leaves
    // the display alone.
    totalCount = 0;
    text->SetText(words);
    progressBarFillImage->SetFill(1);
}

void UIUpdateInfo::RefreshProgress(int current) {
    currentCount = current;
    if (totalCount == 0) return;  // levels that go up unseen
    // 3 of 12 fills a quarter of the bar; from 12 of 12 on, the closing words replace the count.
    const float share = static_cast<float>(current) / static_cast<float>(totalCount);
    progressBarFillImage->SetFill(share);
    text->SetText(share < 1 ? Format("当前同步进度:  {}/{}", current, totalCount)
                            : "同步完成!!!精彩内容即将呈现～～～");
}

void UIUpdateInfo::SetShow(bool isShow) { node->SetActive(isShow); }
