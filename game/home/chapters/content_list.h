#pragma once
#include <string>

#include "engine/scene/component.h"
#include "game/home/lists/list_rise.h"
#include "game/story/catalogue/chapter_item_data.h"

class ContentStageTitle;
class ListView;

// One chapter's levels, two in a row below its picture.
class ContentList : public Component {
public:
    Ref<ListView> chapterListView;

    void InitContentListDate(const ChapterItemData& chapter, contentType listKind);
    void InitSpecialListDate(const ChapterItemData& chapter);  // all levels with questions, a row each
    void BringIntoView(int level);                             // counted from 1
    void Reward505ErrorCodeMD();  // the offer of a video was left unused; told once

private:
    void OnCreate() override;
    void CreateContentGallery();
    void CreateSpecialContent();
    void RewardLocationMD();
    Ref<Node> OnGetContentByIndex(ListView& view, int index);
    Ref<Node> OnGetSpecialByIndex(ListView& view, int index);
    Ref<Node> MakeTitle(ListView& view);

    const ChapterItemData* clickItem = nullptr;
    contentType kind = contentType::story;
    bool OnUnClickedReward = false;  // a video is on offer
    ListRise rise;

    Ref<ContentStageTitle> topTitle;
    std::string titleItemName, listItemName;  // templates of its rows
    FIELDS(chapterListView, topTitle, titleItemName, listItemName)
};
