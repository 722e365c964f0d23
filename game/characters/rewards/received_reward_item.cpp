/*
 * Fills one reward card with a count and a picture, either given by the caller or requested from
 * the server. A request shows the loading node until loadComplete hides it and fits the picture to
 * the card.
 */
#include "game/characters/rewards/received_reward_item.h"

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/phone/remote_picture.h"

void ReceivedRewardItem::Show(int count) {
    num->SetText(Format("x{}", count));
    node->SetActive(true);
}

void ReceivedRewardItem::ShowPicture(const Sprite& picture, float scale, bool nativeSize) {
    rewardImg->SetSprite(picture);
    if (nativeSize) rewardImg->SetNativeSize();
    rewardImg->node->SetScale(scale);
    rewardImg->node->SetActive(true);
}

void ReceivedRewardItem::loadThumbil(const std::string& name, const std::string& roomName, Type type) {
    // An Armoire item "winter" of "role1" has the path armoire/role1_winter and the scale 0.4.
    const auto [path, scale] = type == Type::Decorate ? std::pair{Format("{}/{}", roomName, name), 0.5f}
                               : type == Type::Armoire
                                   ? std::pair{Format("armoire/{}_{}", roomName, name), 0.4f}
                                   : std::pair{"appearance/" + name, 0.3f};
    const std::string url = PictureCache::ServedUrl("UI/" + path + ".png");
    loading->SetActive(true);
    Log::Write(url);
    SAUtil::RequestSprit(url, rewardImg, roomName, [this, scale = scale] { loadComplete(scale); });
}

// These pictures come in all sizes, from a hair bow to a wall.
void ReceivedRewardItem::loadComplete(float scale) {
    loading->SetActive(false);
    // Without a picture the card ends up with neither the loading node nor a new image.
    if (!rewardImg->GetSprite()) return;
    ShowPicture(rewardImg->GetSprite(), scale, true);
    const Ref<Node> room = rewardImg->node->Parent();
    const Vec2 size = rewardImg->node->Size() * scale;
    // The smaller ratio makes the picture fit both ways. One of 400 by 200 at scale 0.5 takes 200
    // by 100; in a room of 100 by 100 the ratios are 0.5 and 1, so the room is scaled to 0.5.
    room->SetScale(std::min(room->Size().x / size.x, room->Size().y / size.y));
}
