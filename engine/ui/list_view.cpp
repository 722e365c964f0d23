#include "engine/ui/list_view.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/draw/canvas_group.h"
#include "engine/scene/stage.h"

namespace {

// Rows are made a little before they show: what moves the content after the lists' turn in a frame, such as a
// tween, then uncovers no gap.
constexpr float margin = 200;

}  // namespace

void ListView::Init(int count, GetRow with) {
    PutAllAway();
    all.clear();
    getRow = std::move(with);
    PrepareContent();
    SetCount(count, true);
}

// The content hangs from the window's upper edge and grows downwards.
void ListView::PrepareContent() {
    if (!content) {
        content = Node::Make("Content", node);
        content->SetAnchors({0, 1}, {1, 1});
        content->SetSizeDelta({0, 0});
    }
    content->SetAnchors({content->AnchorMin().x, 1}, {content->AnchorMax().x, 1});
    content->SetPivot({content->Pivot().x, 1});
    Node& window = *content->Parent();
    if (!window.Get<Mask>()) window.Add<Mask>();  // rows are alive a little beyond it
}

void ListView::SetCount(int count, bool toTop) {
    if (asking) return After(0, [this, count, toTop] { SetCount(count, toTop); });
    if (!content) return;
    PutAllAway();
    all.resize(static_cast<size_t>(std::max(count, 0)), {0, guess});
    PlaceAll();
    if (toTop) {
        Stop();
        ScrollTo(0);
    } else if (WayBack().y < 0) {  // the end came nearer than the window is
        ScrollTo(Scrolled() + WayBack().y);
    }
    ShowRows();
}

void ListView::RefreshShown() {
    if (asking) return After(0, [this] { RefreshShown(); });
    PutAllAway();
    ShowRows();
}

// ---- rows from their templates and back

std::string ListView::FullPath(const std::string& name) const {
    for (const Template& row : rows)
        if (row.Path() == name || row.Path().ends_with("/" + name)) return row.Path();
    return name;
}

Ref<Node> ListView::NewRow(const std::string& templatePath) {
    const std::string path = FullPath(templatePath);
    std::vector<Ref<Node>>& used = spare[path];
    Ref<Node> row;
    while (!row && !used.empty()) {
        row = used.back();
        used.pop_back();
    }
    if (!row) row = Template(path).Make(content);
    if (row) made.emplace_back(path, row);
    return row;
}

void ListView::PutAway(Row& row) {
    row.asked = false;
    if (!row.node) return;
    row.node->SetActive(false);
    spare[row.kind].push_back(row.node);
    row.node = nullptr;
}

// Last row first: asked for again, each row gets the node back that showed it.
void ListView::PutAllAway() {
    for (int i = end; i-- > first;) PutAway(all[static_cast<size_t>(i)]);
    first = end = 0;
}

bool ListView::Ask(int index) {
    Row& row = all[static_cast<size_t>(index)];
    row.asked = true;
    asking = true;
    Ref<Node> answer;
    Guarded([&] { return node->Path() + Format(" row {}", index); }, [&] { answer = getRow(*this, index); });
    asking = false;
    for (const auto& [path, node] : std::exchange(made, {})) {
        if (node == answer) {
            row.kind = path;
        } else if (node) {
            node->SetActive(false);
            spare[path].push_back(node);
        }
    }
    row.node = answer;
    if (answer) answer->SetActive(true);
    Stage::FlushLayout();
    return Measure(index);
}

// ---- places

// A row that turns out higher or lower than believed moves what lies below it; above the window that would
// move what the player looks at, so the content goes the other way.
bool ListView::Measure(int index) {
    Row& row = all[static_cast<size_t>(index)];
    const float height = row.node ? row.node->Size().y * std::abs(row.node->Scale().y) : 0;
    const float more = height - row.height;
    const bool above = row.top + row.height <= Scrolled();
    row.seen = true;
    row.height = height;
    if (guess == 0 && height > 0) {
        guess = height;
        for (Row& other : all)
            if (!other.seen) other.height = guess;
    } else if (more == 0) {
        PlaceNode(row);
        return false;
    }
    PlaceAll();
    if (above) ScrollTo(Scrolled() + more);
    return true;
}

void ListView::PlaceAll() {
    float top = headRoom;
    for (Row& row : all) {
        row.top = top;
        if (row.height > 0) top += row.height + gap;
    }
    const float length = std::max(0.f, top - (top > headRoom ? gap : 0) + footRoom);
    content->SetSizeDelta({content->SizeDelta().x, length});
    for (int i = first; i < end; i++) PlaceNode(all[static_cast<size_t>(i)]);
}

// Across, a row lies as its template says.
void ListView::PlaceNode(const Row& row) const {
    if (!row.node) return;
    Node& at = *row.node;
    const float height = at.Size().y;
    at.SetAnchors({at.AnchorMin().x, 1}, {at.AnchorMax().x, 1});
    at.SetSizeDelta({at.SizeDelta().x, height});
    at.SetAnchoredPosition({at.AnchoredPosition().x, -row.top - row.height * (1 - at.Pivot().y)});
}

float ListView::Scrolled() const { return content->AnchoredPosition().y; }
void ListView::ScrollTo(float distance) {
    content->SetAnchoredPosition({content->AnchoredPosition().x, distance});
}

int ListView::RowAt(float top) const {
    const auto after = std::upper_bound(all.begin(), all.end(), top,
                                        [](float place, const Row& row) { return place < row.top; });
    return std::max(0, static_cast<int>(after - all.begin()) - 1);
}

void ListView::ShowRows() {
    if (asking || !getRow || !content || !IsActive()) return;
    const float window = content->Parent()->Size().y;
    bool changed = true;
    for (int turn = Count() + 1; changed && turn > 0; turn--) {
        changed = false;
        const int from = RowAt(Scrolled() - margin);
        int to = from;
        while (to < Count() && all[static_cast<size_t>(to)].top < Scrolled() + window + margin) to++;
        for (int i = first; i < end; i++)
            if (i < from || i >= to) PutAway(all[static_cast<size_t>(i)]);
        first = from;
        end = to;
        for (int i = first; i < end && !changed; i++)
            if (!all[static_cast<size_t>(i)].asked) changed = Ask(i);
    }
}

void ListView::OnFrame() {
    for (int i = first; i < end; i++)  // a row may have grown since, say with a text that came late
        if (all[static_cast<size_t>(i)].node) Measure(i);
    ScrollArea::OnFrame();
    ShowRows();
}

// ---- jumps: rows that come into sight may be higher than believed, so the aim is taken again

void ListView::MoveTo(int index, float offset) {
    if (!content || all.empty()) return;
    const size_t row = static_cast<size_t>(std::clamp(index, 0, Count() - 1));
    Stop();
    for (int turn = 0; turn < 4; turn++) {
        ScrollTo(all[row].top - offset);
        ScrollTo(Scrolled() + WayBack().y);
        ShowRows();
    }
}

void ListView::SetPosition(Vec2 shares) {
    for (int turn = 0; turn < 4; turn++) ScrollArea::SetPosition(shares);
}

float ListView::TopOf(int index) const {
    return all.empty() ? headRoom : all[static_cast<size_t>(std::clamp(index, 0, Count() - 1))].top;
}
float ListView::OffsetOf(int index) const { return TopOf(index) - Scrolled(); }

int ListView::IndexOf(const Node* row) const {
    for (int i = first; i < end; i++)
        if (row && all[static_cast<size_t>(i)].node == row) return i;
    return -1;
}
Ref<Node> ListView::ShownRow(int index) const {
    return index >= first && index < end ? all[static_cast<size_t>(index)].node : nullptr;
}
int ListView::FirstShown() const { return all.empty() ? -1 : RowAt(Scrolled()); }
