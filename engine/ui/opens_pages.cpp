/*
 * Prepares the pictures of inactive pages, and of pages built from templates just for this, as
 * soon as a touch begins.
 */
#include "engine/ui/opens_pages.h"

#include "engine/draw/page_pictures.h"
#include "engine/scene/node.h"

void OpensPages::OnTouchDown(const Pointer&) {
    for (const Ref<Node>& page : pages)
        if (page && !page->IsActive()) PagePictures::Prepare(*page);

    constexpr float longestTap = 1;  // seconds, until the page is there
    expected.clear();
    for (const Template& page : templates)
        if (expected.emplace_back(page.Build())) PagePictures::Prepare(*expected.back());
    // An earlier touch's timer would clear the new pages too soon.
    CancelAfter("tapped");
    After(longestTap, [this] { expected.clear(); }, "tapped");
}
