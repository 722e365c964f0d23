/*
 * Fills the head of a chapter's list and the chapter titles that stand between levels. Both take
 * their wording from the same numbered text keys, and the numbering and colours are static so that
 * the bar over the levels can share them.
 */
#include "game/home/chapters/content_title.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/effects/seq_dt.h"
#include "game/core/texts/localize.h"
#include "game/home/chapters/content_list_controller.h"
#include "game/home/lists/list_picture.h"

// Chapters count from 1 here: chapter 3 with "index" reads "ID_StoryMode_C3_index".
static std::string ChapterText(int chapter, const char* part) {
    return GPLocalizeMgr::GetLocalizedValue(Format("ID_StoryMode_C{}_{}", chapter, part));
}

std::string SetContentTitle::Numbered(int chapter, const std::string& name) {
    return ChapterText(chapter, "index") + " " + name;
}

// A chapter without colours of its own has those of the home screen.
Colour SetContentTitle::ColourOf(contentType kind, int chapter, StoryLoader::ColourOf part) {
    // Without a StoryLoader the string is empty, which leads to the same fallback as a chapter
    // that has no colour.
    const std::string own =
        StoryLoader::Instance ? StoryLoader::Instance->GetTagertColor(kind, chapter, part) : "";
    return SeqDt::HexToColor(!own.empty() ? own : part == StoryLoader::title ? "#F4603F" : "#C4ECE2");
}

void SetContentTitle::SetUI(int chapter, const std::string& description, const std::string& name,
                            contentType listKind) {
    kind = listKind;
    nameText->SetText(Numbered(chapter, name));
    desText->SetText(description);
    loadingPic->SetColour(ColourOf(kind, chapter, StoryLoader::background));
    Log::Write("load chapter image ---- ");
    // The kind's name appears twice, as folder and as prefix: for a name X and chapter 2 it is
    // "ChapterBG/X/Phone/X2".
    const std::string picture = Format("ChapterBG/{0}/Phone/{0}{1}", NameOf(kind), chapter);
    ListPicture::Show(bgImage, loadingPic->node, picture, picture + ".png");
}

void SetContentTitle::OnBackButton() { ContentListController::Instance->BackToChapters(kind); }

void StageTitle::setTitle(int index) {
    title->SetText(ChapterText(index + 1, "index"));
    titleContent->SetText(ChapterText(index + 1, "title"));
}
