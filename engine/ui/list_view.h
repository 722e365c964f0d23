#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/scene/scenes.h"
#include "engine/ui/scroll_area.h"

// A list of any length, from the top down, that keeps only its visible rows alive. Rows come from templates
// of different heights and go back to them; `getRow` is asked for row i and answers with NewRow(template)
// made up for it, or none.
class ListView : public ScrollArea {
public:
    using GetRow = std::function<Ref<Node>(ListView& list, int index)>;

    bool IsReady() const { return static_cast<bool>(getRow); }
    void Init(int count, GetRow getRow);
    int Count() const { return static_cast<int>(all.size()); }
    // Keeps the place unless told otherwise; the visible rows are asked for again.
    void SetCount(int count, bool toTop = false);
    // For getRow only: a template's path, or the bare name of one of `rows`. A used row comes back switched
    // off, and is switched on when getRow has made it up.
    Ref<Node> NewRow(const std::string& templatePath);
    void RefreshShown();

    void MoveTo(int index, float offset = 0);  // the row's top edge this far below the window's
    float OffsetOf(int index) const;           // how far below it is now: tween from here with MoveTo
    float TopOf(int index) const;              // of row i, from the content's top
    int IndexOf(const Node* row) const;        // -1 when it isn't shown
    Ref<Node> ShownRow(int index) const;
    int FirstShown() const;  // the uppermost that shows; -1 when the list is empty
    void SetPosition(Vec2 shares) override;

protected:
    void OnEnable() override { ShowRows(); }
    void OnFrame() override;
    void OnScrolled() override { ShowRows(); }

    std::vector<Template> rows;  // what NewRow may name
    float gap = 0;
    float headRoom = 0, footRoom = 0;  // free space above the first and below the last row

    FIELDS_WITH(ScrollArea, rows, gap, headRoom, footRoom)

private:
    struct Row {
        float top = 0, height = 0;  // the height is a guess until the row was seen
        bool seen = false;
        bool asked = false;  // since it came near the window
        std::string kind;    // the template's path
        Ref<Node> node;
    };
    void PrepareContent();
    float Scrolled() const;  // how much of the content lies above the window
    void ScrollTo(float distance);
    int RowAt(float top) const;
    void PlaceAll();
    void ShowRows();
    bool Ask(int index);  // true when the row is not as high as believed
    bool Measure(int index);
    void PlaceNode(const Row& row) const;
    void PutAway(Row& row);
    void PutAllAway();
    std::string FullPath(const std::string& name) const;

    GetRow getRow;
    std::vector<Row> all;
    float guess = 0;         // of the height of rows never seen
    int first = 0, end = 0;  // the rows asked for
    bool asking = false;
    std::vector<std::pair<std::string, Ref<Node>>> made;  // by NewRow, for the row asked for
    std::map<std::string, std::vector<Ref<Node>>> spare;  // by template
};
