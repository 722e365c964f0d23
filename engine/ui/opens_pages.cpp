#include "engine/ui/opens_pages.h"

#include "engine/draw/page_pictures.h"
#include "engine/scene/node.h"

void OpensPages::OnTouchDown(const Pointer&) {
    for (const Ref<Node>& page : pages)
        if (page && !page->IsActive()) PagePictures::Prepare(*page);
}
