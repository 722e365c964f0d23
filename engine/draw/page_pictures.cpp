#include "engine/draw/page_pictures.h"

#include "engine/draw/image.h"
#include "engine/draw/texture_data.h"
#include "engine/scene/node.h"

namespace {

template <class Call>
void ForEachPicture(const Node& node, bool inactiveToo, const Call& call) {
    const auto tell = [&](const Texture& texture) {
        if (texture) call(*texture.data);
    };
    for (const auto& component : node.Components()) {
        if (const auto* const image = dynamic_cast<const Image*>(component.get()))
            tell(image->GetSprite().texture);
        if (const auto* const image = dynamic_cast<const RawImage*>(component.get()))
            tell(image->GetTexture());
    }
    for (const auto& child : node.Children())
        if (inactiveToo || child->IsActiveSelf()) ForEachPicture(*child, inactiveToo, call);
}

}  // namespace

void PagePictures::Prepare(const Node& page) {
    ForEachPicture(page, false, [](TextureData& picture) { picture.Prepare(); });
}

void PagePictures::Release(const Node& page) {
    ForEachPicture(page, true, [](TextureData& picture) { picture.Release(); });
}
