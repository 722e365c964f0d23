/*
 * Walks the nodes of a page and hands on the texture data behind its graphics, to be prepared
 * before the page shows or released afterwards. Preparing skips children that are switched off;
 * releasing takes them too, since they may have been on earlier.
 */
#include "engine/draw/page_pictures.h"

#include <algorithm>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/draw/graphic.h"
#include "engine/draw/pictures_ahead.h"
#include "engine/draw/texture_data.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"

namespace {

bool IsInView(const Node& node) {
    constexpr float unitsPerWorld = 100;
    // The canvas lies around the world's origin: 1920 by 1080 units span 19.2 by 10.8.
    return node.WorldRect().Overlaps(Rect::Around({0, 0}, Screen::CanvasSize() / unitsPerWorld));
}

template <class Call>
void ForEachPicture(const Node& node, bool inactiveToo, const Call& call) {
    for (const auto& component : node.Components())
        if (component->GetLook() == Component::Look::Graphic)
            static_cast<const Graphic&>(*component).ForEachPicture([&](const Texture& texture) {
                if (texture) call(*texture.data, node);
            });
    // The start node's own switch isn't asked, so a page that is still off gets walked.
    for (const auto& child : node.Children())
        if (inactiveToo || child->IsActiveSelf()) ForEachPicture(*child, inactiveToo, call);
}

}  // namespace

void PagePictures::Prepare(const Node& page) {
    struct Picture {
        std::shared_ptr<TextureData> data;
        bool isInView;
        float area;
    };
    std::vector<Picture> pictures;
    ForEachPicture(page, false, [&](TextureData& each, const Node& node) {
        // Shared ownership keeps the data alive until the loop below is through with it.
        pictures.push_back({each.shared_from_this(), IsInView(node), each.size.x * each.size.y});
    });
    // What will show comes first, and of that the largest: whoever decodes the last one should soon be done.
    std::ranges::stable_sort(pictures, std::ranges::greater(),
                             [](const Picture& each) { return std::pair(each.isInView, each.area); });
    for (const Picture& picture : pictures) picture.data->Prepare();
    PicturesAhead::Add(TextureSheets::First());  // the card takes long to find room for the first one
}

void PagePictures::Release(const Node& page) {
    ForEachPicture(page, true, [](TextureData& picture, const Node&) { picture.Release(); });
}
