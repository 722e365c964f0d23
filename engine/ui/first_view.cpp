/*
 * Looks for a FirstView on the prepared scene's first child and hands its pages to PagePictures;
 * without one nothing happens.
 */
#include "engine/ui/first_view.h"

#include "engine/draw/page_pictures.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"

void FirstView::Prepare() {
    const Ref<Node> scene = Scenes::Prepared();
    const auto view = scene && scene->ChildCount() > 0 ? scene->Child(0)->Get<FirstView>() : nullptr;
    if (!view) return;
    for (const Ref<Node>& page : view->pages) PagePictures::Prepare(*page);
}
