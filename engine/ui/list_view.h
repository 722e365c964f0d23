#pragma once
#include <functional>
#include <map>
#include <vector>

#include "engine/scene/scenes.h"
#include "engine/ui/scroll_area.h"

// A list of any length that keeps only its visible rows alive. Rows come from templates of different heights
// and go back to them; `getRow` is asked for row i and answers with NewRow(template) made up for it, or none.
class ListView : public ScrollArea {
public:
    using GetRow = std::function<Ref<Node>(ListView& list, int index)>;

    bool IsReady() const { return static_cast<bool>(getRow); }
    void Init(int count, GetRow getRow);
    int Count() const { return count; }
    // Keeps the place unless told otherwise; the visible rows are asked for again.
    void SetCount(int count, bool toTop = false);
    Ref<Node> NewRow(const std::string& templatePath);  // for getRow only
    void RefreshShown();

    void MoveTo(int index, float offset = 0);  // the row's top edge this far below the window's
    float TopOf(int index) const;              // of row i, from the content's top
    int IndexOf(const Node* row) const;        // -1 when it isn't shown
    Ref<Node> ShownRow(int index) const;
    int FirstShown() const;

protected:
    void OnFrame() override;
    std::vector<Template> rows;  // what NewRow may name, with their heights
    float gap = 0;
    float headRoom = 0, footRoom = 0;  // free space above the first and below the last row

    FIELDS_WITH(ScrollArea, rows, gap, headRoom, footRoom)

private:
    struct Row {
        float top = 0, height = 0;
        std::string kind;
        Ref<Node> node;
    };
    GetRow getRow;
    int count = 0;
    std::vector<Row> all;
    std::map<std::string, std::vector<Ref<Node>>> spare;
};
