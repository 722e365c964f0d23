/*
 * Dresses the bar over a chapter's levels and fades it with the scroll. SetUI takes over the
 * phone's back key and stores the kind and title colour that OnBackButton and Fade use later. Each
 * frame then turns the list's height and scroll into an opacity.
 */
#include "game/home/chapters/content_stage_title.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/ui/list_view.h"
#include "game/core/seams/home_controller.h"
#include "game/home/chapters/chapter_list_controller.h"
#include "game/home/chapters/content_list.h"
#include "game/home/chapters/content_list_controller.h"
#include "game/home/chapters/content_title.h"
#include "game/platform/phone/native_app.h"

void ContentStageTitle::SetUI(contentType listKind, int chapter, const std::string& name) {
    AndroidPluginsMrg::OnBackClickEvent.Set(this, &ContentStageTitle::OnBackButton);
    AndroidPluginsMrg::SetLocatedType(true);
    kind = listKind;
    titleText->SetText(SetContentTitle::Numbered(chapter, name));
    // Must be set before Fade, which tints the title with it.
    defaultColor = SetContentTitle::ColourOf(kind, chapter, StoryLoader::title);
    BGImage->SetColour(SetContentTitle::ColourOf(kind, chapter, StoryLoader::background));
    Fade(0);
}

// A list that scrolls only a little gets there sooner.
float ContentStageTitle::Opacity(float contentHeight, float scrolled) {
    constexpr float screen = 2560, usualWay = 400;
    const float beyond = contentHeight - screen;
    // Content 2760 high has 200 to scroll, so 100 gives 0.5; at 4000 the usual 400 applies and 100
    // gives 0.25. Content that fits the screen uses 400 too, which avoids dividing by zero.
    const float share = scrolled / (beyond > 0 && beyond < usualWay ? beyond : usualWay);
    // Both ends snap, so a scroll above the top gives 0 as well.
    return share < 0.1f ? 0 : share > 0.9f ? 1 : share;
}

void ContentStageTitle::OnFrame() {
    const Ref<Node> content = currentListRect->Content();
    Fade(Opacity(content->Size().y, content->AnchoredPosition().y));
}

void ContentStageTitle::Fade(float opacity) {
    titleImage->SetColour(defaultColor.Faded(opacity));
    outlineImage->SetColour({1, 1, 1, opacity});
    titleText->SetColour({1, 1, 1, opacity});
}

// Not while the guide points at the first level: it would point at nothing.
void ContentStageTitle::OnBackButton() {
    if (HomeController::isInTutorial) return;
    node->GetInParents<ContentList>()->Reward505ErrorCodeMD();
    ContentListController::Instance->BackToChapters(kind);
    if (kind == contentType::story) ChapterListController::Instance->OpenLastUsedList();
}
