/*
 * Fills a list with thirty made-up rows of two kinds and hands them to the scroll view. OnStart
 * makes the data before it calls InitData, which groups it into lines and passes their number on.
 */
#include "game/core/debug/sample_view.h"

#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "engine/ui/list_view.h"

static constexpr int item = 1, title = 2;  // the kinds of rows

void SampleView::OnStart() {
    int inGroup = 0;
    for (int i = 0; i < 30; i++) {
        const ItemPtr& data = datas.emplace_back(std::make_shared<ItemData>());
        data->name = Format("index{}", i);
        // Every fourth is a title: i = 3, 7 and so on up to 27. The last group has only two items,
        // 28 and 29.
        data->type = (i + 1) % 4 == 0 ? title : item;
        if (data->type == title) {
            Log::Write(Format("type2: {}", i));
            inGroup = 0;
        } else {
            // The item's place in its group, 0 to 2; each title starts the count again.
            data->dataGroupIndex = inGroup++ % 3;
        }
    }
    InitData();
}

void SampleView::InitData() {
    // For each kind: the name of its line, then the two numbers MakeLines takes with it.
    MakeLines(datas, {{item, {"SimpleLine", 3, 3}}, {title, {"SimpleLine2", 1, 1}}});
    size_t first = 0;
    for (const lineData& line : lines) {
        // Logged before the addition, so it is the index of the line's first entry: after a line
        // of three the next logs 3.
        Log::Write(Format("data: {}", first));
        first += line.datas.size();
    }
    InitListView(static_cast<int>(lines.size()), collections);
}

void SampleView::refreshList() { collections->RefreshShown(); }

void SimpleCell::Init(const ItemPtr& data, MyScrollView&) { nameLbl->SetText(data->name); }
