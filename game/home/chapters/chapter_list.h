/*
 * Declares a component that owns no chapters itself: it looks them up by kind and draws them
 * through a list view.
 */
#pragma once
#include "engine/core/event.h"
#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "game/home/lists/list_rise.h"
#include "game/story/catalogue/chapter_item_data.h"

class ListView;

// The chapters of one kind, a card each.
class ChapterList : public Component {
public:
    Ref<ListView> chapterListView;
    // Raised by the rise's callback, or at the start of the first travel scroll.
    Event<> onInPlace;

    void CreateChapterGallery();
    void CreateGame1SpecialChapterGallery();
    void RefreshUI();
    void ListPosUp();

private:
    void OnCreate() override;
    Ref<Node> OnGetChapterByIndex(ListView& view, int index);
    Ref<Node> OnGetSpecialByIndex(ListView& view, int index);
    Routine moveToIndex(int index);
    const Chapters& chapterList() const;

    contentType kind = contentType::story;
    ListRise rise;
    FIELDS(kind, chapterListView)
};
