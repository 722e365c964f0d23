#include "game/core/texts/text_under_line.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/text.h"
#include "engine/scene/node.h"

// The line is a text of its own that looks like the words above it.
static Ref<Text> MakeTwin(Text& original, const std::string& font) {
    const Ref<Node> place = Node::Make("Underline", original.node);
    const Vec2 clear{0, original.FontSize() * -0.07f};  // of the letters' feet
    place->SetAnchors({0, 0}, {1, 1});
    place->SetOffsets(clear, clear);
    const Ref<Text> twin = place->Add<Text>();
    Fields from, to;
    original.DescribeFields(from);
    twin->DescribeFields(to);
    for (size_t i = 0; i < to.all.size(); i++) to.all[i].kind->copy(to.all[i].place, from.all[i].place, {});
    twin->SetFont(font);
    twin->SetBold();  // dashes of the usual weight leave gaps
    twin->SetCatchesTouches(false);
    return twin;
}

void TextUnderLine::OnFrame() {
    if (underlineState) return;
    underlineState = true;
    if (targetText) Draw();
}

void TextUnderLine::Draw() {
    const Ref<Text> line = MakeTwin(*targetText, font);
    line->SetText("_");
    const float dash = line->PreferredSize().x, width = targetText->PreferredSize().x;
    const int count = dash > 0 ? static_cast<int>(std::lround(width / dash)) : 1;
    line->SetText(std::string(static_cast<size_t>(std::max(count, 1)), '_'));
}
