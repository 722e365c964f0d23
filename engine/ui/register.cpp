/*
 * Adds the gesture, control, scrolling and layout components to the known ones and gives the stage
 * LayoutNode to call; until this has run, the stage lacks that function from here.
 */
#include "engine/ui/register.h"

#include "engine/input/gestures.h"
#include "engine/scene/stage.h"
#include "engine/ui/first_view.h"
#include "engine/ui/layout.h"
#include "engine/ui/list_view.h"
#include "engine/ui/opens_pages.h"
#include "engine/ui/scroll_area.h"
#include "engine/ui/spotlight.h"
#include "engine/ui/widgets.h"

void RegisterUi() {
    Components::Add<GestureArea, ShareTouches>();
    Components::Add<Button, Toggle, Slider, InputField, OpensPages, FirstView>();
    Components::Add<ScrollArea, ListView>();
    Components::Add<LayoutGroup, SizeFitter, Spotlight>();
    Stage::layoutNode = LayoutNode;
}
