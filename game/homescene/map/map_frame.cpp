#include "game/homescene/map/map_frame.h"

#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/core/tools/screen_tools.h"

float MapFrame::scaleFactor() const { return Screen::PixelsPerUnit() * frame->Scale().y; }

void MapFrame::Fit() {
    const float scale = node->Size().y / height;
    frame->SetScale(scale);
    frame->SetSize(node->Size() / scale);
    content->SetScale(SAUtil::CalcPopUpAreaScale());
}
