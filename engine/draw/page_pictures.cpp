#include "engine/draw/page_pictures.h"

#include <memory>
#include <vector>

#include "engine/draw/graphic.h"
#include "engine/draw/texture_data.h"
#include "engine/scene/node.h"

namespace {

std::vector<std::weak_ptr<TextureData>>& prepared = *new std::vector<std::weak_ptr<TextureData>>;

template <class Call>
void ForEachPicture(const Node& node, bool inactiveToo, const Call& call) {
    for (const auto& component : node.Components())
        if (component->GetLook() == Component::Look::Graphic)
            static_cast<const Graphic&>(*component).ForEachPicture([&](const Texture& texture) {
                if (texture) call(*texture.data);
            });
    for (const auto& child : node.Children())
        if (inactiveToo || child->IsActiveSelf()) ForEachPicture(*child, inactiveToo, call);
}

}  // namespace

void PagePictures::Prepare(const Node& page) {
    ForEachPicture(page, false, [](TextureData& picture) {
        picture.Prepare();
        prepared.push_back(picture.weak_from_this());
    });
    prepared.push_back(TextureSheets::First());  // the card takes long to find room for the first one
}

void PagePictures::Release(const Node& page) {
    ForEachPicture(page, true, [](TextureData& picture) { picture.Release(); });
}

void PagePictures::SendWithin(size_t& bytesLeft) {
    std::erase_if(prepared, [&](const std::weak_ptr<TextureData>& each) {
        const std::shared_ptr<TextureData> picture = each.lock();
        return !picture || picture->SendAhead(bytesLeft);
    });
}
